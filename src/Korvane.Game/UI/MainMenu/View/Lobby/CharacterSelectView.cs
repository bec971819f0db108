using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The characters on a server, and the places that are left for new ones.</summary>
public sealed class CharacterSelectView : Column
{
    private readonly List<CharacterViewItem> _items = [];

    public CharacterSelectView() : base(gap: 10)
    {
    }

    public event Action<PlayerResponseBase>? CharacterSelected;

    /// <summary>True for the paid slot.</summary>
    public event Action<bool>? CreateSelected;

    /// <summary>A click on the one that is chosen already.</summary>
    public event Action? CharacterConfirmed;

    /// <summary>Null while nobody is there.</summary>
    public PlayerResponseBase? Selected { get; private set; }

    public bool IsEmpty => _items.Count == 0;

    public void Initialize(IReadOnlyList<PlayerResponseBase> characters, PlayerResponseBase? selected, long paidSlotPrice)
    {
        Object.DestroyChildren();
        _items.Clear();
        foreach (var character in characters)
        {
            var item = new CharacterViewItem(character);
            item.Clicked += () => Click(character);
            _items.Add(item);
            Add(item);
        }

        Select(selected);
        Add(new Row(gap: 10) { CharacterSlots.Beside(characters.Count).Select((slot, place) => Create(slot, place == 0, paidSlotPrice)) });
    }

    private Button Create(CharacterSlot slot, bool isFirst, long price)
    {
        var icon = Icons.Get(slot.IsOpen ? MaterialIconKind.Plus : MaterialIconKind.LockOutline);
        var button = new Button(isFirst ? "_characterCreate" : "", () => CreateSelected?.Invoke(slot.IsPaid), icon)
        {
            Look = Cards.Look(isChosen: false),
            Interactable = slot.IsOpen,
        }.Sized(height: 48);
        if (slot.IsPaid)
            button.Add(Pieces.Pill(HardCurrencyFormatter.Format(price), Palette.Accent, isKey: false));
        return isFirst ? button.Growing() : button;
    }

    private void Click(PlayerResponseBase character)
    {
        if (Selected == character)
        {
            CharacterConfirmed?.Invoke();
            return;
        }

        Select(character);
        CharacterSelected?.Invoke(character);
    }

    private void Select(PlayerResponseBase? character)
    {
        Selected = character;
        foreach (var item in _items)
            item.SetSelected(item.Character == character);
    }
}
