/*
 * Lets a player browse what the faction's workshop makes and order a thing for themselves or for
 * the store. Initialize turns the workshop's categories into tabs and opens the first;
 * OpenCategory fills the grid with that category's cards. Pressing a card remembers the item and
 * brings up a question, whose answer leaves through CreateRequested with the category and item
 * numbers. Pictures load in the background and reach their cards later.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction.Workshop;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Fraction.Workshop;

/// <summary>Loads the picture of a thing in one of its colours.</summary>
public delegate Task<Picture?> CraftPictures(InventoryItemConfig item, uint materialIndex);

/// <summary>Kinds of things that the faction can make, and the question for whom.</summary>
public sealed class FractionWorkshopView : BaseView
{
    private readonly Window _window;
    private readonly Column _categories = new(gap: 6) { Width = 170 };
    private readonly Grid _items = new(4, gap: 12, padding: new Edges(2));
    private readonly EmptyNote _empty = new(MaterialIconKind.HammerWrench, "_workshopEmpty");
    private readonly Widget _counter, _confirmation;
    private readonly Label _confirmationText = new() { Wraps = true, Grow = 1 };
    /// <summary>
    /// The categories that got a tab, in the workshop's order. OpenCategory finds its crafts here,
    /// so one that was skipped can't be opened.
    /// </summary>
    private readonly List<(SwitchTabButton Tab, WorkshopCraftCategoryData Category)> _tabs = [];
    private string _selectedCategoryId = "";
    /// <summary>
    /// Set when a card is pressed, and meaningful only while the question is showing.
    /// </summary>
    private uint _selectedItem;
    private CustomizationBehaviour.EGender _gender;
    private Func<uint, InventoryItemConfig?> _find = null!; // Initialize sets both
    private CraftPictures _pictures = null!;

    public FractionWorkshopView()
    {
        FreesCursor = true;
        var shelf = new ScrollView { Grow = 1 };
        shelf.Add(_items);
        _counter = new Row(gap: 20, items: Align.Stretch) { _categories, shelf }.At(Place.Fill());
        _confirmation = new Row(gap: 10, padding: new Edges(16, 10))
        {
            _confirmationText, new Button("_bagCancel", () => Ask(false)), new Button("_workshopForStore", () => Create(isSelf: false)),
            new Button("_workshopForMe", () => Create(isSelf: true), tone: Tone.Accent),
        }.Painted(Surfaces.Card);
        _window = new Window("_workshopEmpty", () => CloseRequested?.Invoke())
        {
            new Panel { _counter, _empty }.Growing(), _confirmation,
        };
        Content = _window.Sized(860, 440);
        Add(Content);
    }

    public event Action? CloseRequested;

    /// <summary>For the player or for the store, of which category, which item.</summary>
    public event Action<bool, string, uint>? CreateRequested;

    public void Initialize(FractionWorkshop workshop, IReadOnlyDictionary<string, WorkshopCategory> categories, CustomizationBehaviour.EGender gender,
        Func<uint, InventoryItemConfig?> find, CraftPictures pictures)
    {
        (_gender, _find, _pictures) = (gender, find, pictures);
        // Replaces the key that the window was built with.
        _window.Title.SetKey(workshop.NameKey);
        Ask(false);
        _categories.Object.DestroyChildren();
        _tabs.Clear();
        foreach (var category in workshop.Categories)
        {
            // A category without a known name and icon gets no tab, and its crafts aren't shown.
            if (!categories.TryGetValue(category.CategoryId, out var look))
                continue;

            var tab = new SwitchTabButton(look.NameKey, look.Icon);
            tab.Click += _ => OpenCategory(category.CategoryId);
            _tabs.Add((tab, category));
            _categories.Add(tab);
        }

        _counter.Visible = _tabs.Count > 0;
        // With no tabs the empty id matches none, so OpenCategory clears the old cards and shows
        // the empty note.
        OpenCategory(_tabs.Count > 0 ? _tabs[0].Category.CategoryId : "");
    }

    public void OpenCategory(string categoryId)
    {
        _selectedCategoryId = categoryId;
        _items.Object.DestroyChildren();
        // The question was about a card that has just been destroyed. Closing it also keeps the
        // chosen item and the selected category together, as Create sends both.
        Ask(false);
        _empty.Visible = !_tabs.Exists(tab => tab.Category.CategoryId == categoryId);
        foreach (var (tab, category) in _tabs)
        {
            // Only the matching tab is lit and gives its crafts; the others loop over an empty
            // list.
            tab.IsActive = category.CategoryId == categoryId;
            foreach (var craft in tab.IsActive ? category.Data : [])
                AddItem(craft);
        }
    }

    private void AddItem(WorkshopCraftData craft)
    {
        // A craft whose item can't be found is left out without a word.
        if (_find(craft.ItemId) is not { } item)
            return;

        var card = new ItemCard(() => NewCraftOnCreateRequested(item)) { Item = item };
        card.Show(null, item.LocalizedKeyName, craft.Price, PriceKind.Material);
        card.Count = craft.Count;
        // Only a warning by colour: the card can still be pressed, and the thing may be meant for
        // somebody else.
        if (item.IsWrongGenderClothes(_gender))
            card.Tone = Tone.Danger;
        _items.Add(card);
        // Not awaited, so the cards stand in the grid at once and a slow picture holds up none of
        // them.
        ShowPictureAsync().Forget();

        async Task ShowPictureAsync()
        {
            var picture = await _pictures(item, craft.MaterialIndex);
            // Another category may have been opened during the wait, which destroys this card; a
            // late picture is then dropped.
            if (!card.IsDestroyed)
                card.ShowPicture(picture);
        }
    }

    private void NewCraftOnCreateRequested(InventoryItemConfig item)
    {
        _selectedItem = item.Id;
        _confirmationText.SetKey("_workshopAsk", Host.Texts.Get(item.LocalizedKeyName));
        Ask(true);
    }

    private void Ask(bool isAsking) => _confirmation.Visible = isAsking;

    /// <summary>
    /// Sends the order and closes the question without waiting for an outcome. The listener learns
    /// of success or failure by itself.
    /// </summary>
    private void Create(bool isSelf)
    {
        CreateRequested?.Invoke(isSelf, _selectedCategoryId, _selectedItem);
        Ask(false);
    }
}
