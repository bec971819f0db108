/*
 * Lists the characters as buttons, followed by a button for each place that is left, and builds
 * all of it anew on every Initialize. The first click on a character selects it and raises
 * CharacterSelected, while a click on the selected one raises CharacterConfirmed. Selected and the
 * highlight of the items change together in Select, so they cannot drift apart.
 */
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
        // The list is emptied along with the children, or Select would go on marking items that
        // are no longer shown.
        _items.Clear();
        foreach (var character in characters)
        {
            var item = new CharacterViewItem(character);
            item.Clicked += () => Click(character);
            _items.Add(item);
            Add(item);
        }

        // Goes past Click, so the choice that the caller passes in raises no event.
        Select(selected);
        // One character leaves three places: a free one on its own line, then a free one and the
        // locked paid one sharing a row. Three characters leave only the paid one, now open, which
        // fills the row alone.
        var places = CharacterSlots.Beside(characters.Count).Select(slot => Create(slot, paidSlotPrice)).ToArray();
        Add(places.SkipLast(2)); // a line for each, and the locked one beside the last
        Add(new Row(gap: 8) { places.TakeLast(2).Select(static (place, i) => i == 0 ? place.Growing() : place) });
    }

    private Button Create(CharacterSlot slot, long price)
    {
        var button = new CharacterCreateItem(slot.IsOpen ? "_characterCreate" : "", slot, price);
        button.Clicked += () => CreateSelected?.Invoke();
        return button;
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
