using Korvane.Game.API.Response;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The characters on a server, and the places that are left for new ones.</summary>
public sealed class CharacterSelectView : Column
{
    private readonly List<CharacterViewItem> _items = [];

    public CharacterSelectView() : base(gap: 8)
    {
    }

    public event Action<PlayerResponseBase>? CharacterSelected;

    public event Action? CreateSelected;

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
        Add(new Row(gap: 8) { CharacterSlots.Beside(characters.Count).Select((slot, place) => Create(slot, place == 0, paidSlotPrice)) });
    }

    private Button Create(CharacterSlot slot, bool isFirst, long price)
    {
        var button = new CharacterCreateItem(isFirst ? "_characterCreate" : "", slot, price);
        button.Clicked += () => CreateSelected?.Invoke();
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
