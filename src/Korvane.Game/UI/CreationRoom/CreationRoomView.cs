/*
 * Lets the player put together a character on numbered pages, and reports each choice as an event
 * without keeping it. Fill takes the room's settings and the present look, works out which pages
 * there are, and ends in ShowPage, which fills the widgets of the selected page. Tabs and the back
 * link move between pages through Open. A choice becomes visible when the owner calls Fill again
 * with the new look, so Fill has to come before the player can use the page. Only the selected
 * page is state of the view's own.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu;
using Korvane.Game.UI.Shared;
using Korvane.Game.UI.Shop;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.CreationRoom;

/// <summary>
/// Numbered pages at the left: first gender and skin, then one for each place at which something is worn. The person at the
/// right wears each choice at once, and turns when dragged.
/// </summary>
public sealed class CreationRoomView : BaseView
{
    private const float ColumnWidth = 520, CategoriesWidth = 168, PageHeight = 380;
    /// <summary>
    /// The place "None" holds nothing to wear, so it serves as the key of the first page. The
    /// categories must have an entry for it, because ShowPage looks up its names there.
    /// </summary>
    private const EGeometry GenderCategory = EGeometry.None;

    private readonly Tab _man, _woman;
    private readonly ToggleGroup _genders = new();
    private readonly ColorSwatches _skins = new("_creationSkin");
    private readonly Column _categoriesContainer = new(gap: 4) { Width = CategoriesWidth };
    private readonly Dictionary<EGeometry, SwitchTabButton> _categories = [];
    private readonly Label _title = new("", TextRole.Title) { Grow = 1 }, _stage = new() { Role = TextRole.Number, Color = MenuPieces.Soft };
    private readonly Label _description = new("") { Color = MenuPieces.Soft, Wraps = true };
    private readonly Widget _genderPanel, _clothesPanel;
    private readonly ClothesOptions _options = new(columns: 3), _faces = ClothesOptions.ForFaces();
    private readonly ClothesVariants _variants = new("_looksColor");
    private readonly CharacterRotationZone _mirror = new();
    private readonly Button _colorPickerButton;
    /// <summary>
    /// Empty until the first Fill, which replaces this and the three fields below together.
    /// </summary>
    private CreationRoomServiceConfig _room = new();
    private CreationRoomLook _look;
    private ClothesCategoriesUIConfig _config = new();
    private ItemPictures _pictures = static (_, _) => Task.FromResult<Picture?>(null);

    public CreationRoomView()
    {
        FreesCursor = true;
        _man = new Tab("_creationMan", _genders, () => GenderSelected?.Invoke(EGender.Male));
        _woman = new Tab("_creationWoman", _genders, () => GenderSelected?.Invoke(EGender.Female));
        // The swatches are made from this same list in the same order, so their index fits it.
        _skins.Changed += index => SkinColorSelected?.Invoke(_room.SkinColors.SkinColors[index]);
        // A newly chosen item starts with its first colour, index 0.
        _options.Chosen += item => ItemSelected?.Invoke(SelectedCategory, item, 0);
        _faces.Chosen += face => ItemSelected?.Invoke(EGeometry.Head, face, 0);
        // Keeps the item that is worn and changes only its colour, so something must be worn at
        // the selected place.
        _variants.Selected += index => ItemSelected?.Invoke(SelectedCategory, _look.Selection[SelectedCategory].Item, index);
        _colorPickerButton = new Button("_looksHairColor", () => ColorPickerRequested?.Invoke(), Icons.Get(MaterialIconKind.Palette));
        _genderPanel = new Column(gap: 24) { new Row(gap: 26) { _woman, _man }, _skins };
        _clothesPanel = new Column(gap: 14) { _faces, _options, _variants, _colorPickerButton };

        _mirror.Dragged += (x, y) => RotationRequested?.Invoke(new Vector2(x, y));
        Add(_mirror.At(Place.Fill()));
        // Holds all but the mirror, so ShowContent(false) hides the menu and leaves the mirror as
        // it is.
        Content = new Panel
        {
            new SideShade(),
            new Column(gap: 18)
            {
                MenuPieces.Heading("_creationTitle"),
                new Row(gap: 24, items: Align.Start)
                {
                    _categoriesContainer,
                    new Column(gap: 14) { new Row { _title, _stage }, _description, _genderPanel, _clothesPanel }.Growing(),
                }.Sized(height: PageHeight),
                MenuPieces.Next("_creationDone", () => SubmitRequested?.Invoke(), isAside: true),
                MenuPieces.Link("_menuBack", StepBack, "escape"),
            }.Sized(ColumnWidth).At(Place.Left(MenuPieces.Margin)),
        }.At(Place.Fill());
        Add(Content);
    }

    public event Action<EGeometry>? CategorySelected;

    /// <summary>Null for nothing, then which of its colours.</summary>
    public event Action<EGeometry, ClothesInventoryItemConfig?, uint>? ItemSelected;

    public event Action<EGender>? GenderSelected;
    public event Action<SkinColorConfig>? SkinColorSelected;
    public event Action? ColorPickerRequested;

    /// <summary>The person should turn by so many pixels.</summary>
    public event Action<Vector2>? RotationRequested;

    public event Action? SubmitRequested;

    /// <summary>From the first page.</summary>
    public event Action? BackRequested;

    public EGeometry SelectedCategory { get; private set; }

    /// <summary>Back to the first page.</summary>
    public void Clear() => SelectedCategory = GenderCategory;

    /// <summary>
    /// Can be called after each change: the selected page stays open as long as it still exists.
    /// The look's skin must be one of the room's skins, or the search for its index throws.
    /// </summary>
    public void Fill(CreationRoomServiceConfig room, CreationRoomLook look, ClothesCategoriesUIConfig categories, ItemPictures pictures)
    {
        (_room, _look, _config, _pictures) = (room, look, categories, pictures);
        // Keeps the order of the categories and drops places for which this gender is offered
        // nothing. With None, Head and Hair, but no hair on offer, the pages are None and Head,
        // counted "1 / 2" and "2 / 2".
        var pages = categories.Categories.Keys
            .Where(place => place == GenderCategory || room.Wardrobe.Config[look.Gender].Outfits.GetValueOrDefault(place) is { Elements.Count: > 0 }).ToArray();
        // The tabs stay when the pages are the same. The dictionary's keys also serve as the order
        // of the pages; it is only ever cleared and filled anew, so they come in the order in
        // which they were added.
        if (!pages.SequenceEqual(_categories.Keys))
            RebuildCategories(pages);
        // The other gender may lack the page that was open.
        if (!_categories.ContainsKey(SelectedCategory))
            SelectedCategory = GenderCategory;

        // Silent, because this shows a choice already made; an event would send it back to the
        // owner as a new one.
        _man.SetSilently(look.Gender == EGender.Male);
        _woman.SetSilently(look.Gender == EGender.Female);
        var skins = room.SkinColors.SkinColors;
        _skins.Fill([.. skins.Select(static skin => skin.UIColor)], skins.Index().First(skin => skin.Item == look.SkinColor).Index);
        ShowPage();
    }

    /// <summary>Off while there is nobody to turn.</summary>
    public void ShowMirror(bool isShown) => _mirror.Visible = isShown;

    /// <summary>Makes room for the colour picker.</summary>
    public void ShowContent(bool isShown) => Content!.Visible = isShown;

    /// <summary>
    /// Needs _config to be set already, as labels and icons come from it.
    /// </summary>
    private void RebuildCategories(EGeometry[] pages)
    {
        _categoriesContainer.Object.DestroyChildren();
        _categories.Clear();
        foreach (var page in pages)
        {
            var tab = new SwitchTabButton(_config.Categories[page].Label, _config.Categories[page].Icon);
            tab.Click += _ => Open(page);
            _categories.Add(page, tab);
            _categoriesContainer.Add(tab);
        }
    }

    /// <summary>
    /// Used by the tabs and by StepBack, so CategorySelected is raised for both. Clear and Fill
    /// change the page without raising it.
    /// </summary>
    private void Open(EGeometry page)
    {
        SelectedCategory = page;
        ShowPage();
        CategorySelected?.Invoke(page);
    }

    private void StepBack()
    {
        var pages = _categories.Keys.ToList();
        // The pattern always matches and only names the index. From the third page, index 2, it
        // opens index 1; from the first, index 0, it leaves the room.
        if (pages.IndexOf(SelectedCategory) is var index && index > 0)
            Open(pages[index - 1]);
        else
            BackRequested?.Invoke();
    }

    /// <summary>
    /// Brings tabs, headings and panels in line with SelectedCategory. It raises no event, so Fill
    /// can call it freely.
    /// </summary>
    private void ShowPage()
    {
        var (page, names) = (SelectedCategory, _config.Categories[SelectedCategory]);
        foreach (var (place, tab) in _categories)
            tab.IsActive = place == page;
        _title.SetKey(names.Label);
        _description.SetKey(names.Description);
        _stage.Text = $"{_categories.Keys.ToList().IndexOf(page) + 1} / {_categories.Count}";
        (_genderPanel.Visible, _clothesPanel.Visible) = (page == GenderCategory, page != GenderCategory);
        // The first page has no outfits to look up, and its own widgets have been set in Fill.
        if (page == GenderCategory)
            return;

        // Present for this gender, because Fill has kept only pages with something on offer.
        var offered = _room.Wardrobe.Config[_look.Gender].Outfits[page];
        // When nothing is worn here, worn is a default value with colour index 0, and no option is
        // marked. Where a place can stay empty, a null comes first among the options, as the
        // choice of wearing nothing. Faces get their pictures in the colour index that is worn,
        // other items in 0.
        var hasWorn = _look.Selection.TryGetValue(page, out var worn);
        (_faces.Visible, _options.Visible) = (page == EGeometry.Head, page != EGeometry.Head);
        (_faces.Visible ? _faces : _options).Fill((ClothesInventoryItemConfig?[])(offered.CanBeEmpty ? [null, .. offered.Elements] : [.. offered.Elements]),
            hasWorn ? worn.Item : null, _pictures, color: page == EGeometry.Head ? worn.MaterialIndex : 0);
        // Heads and hair get no variants: the head's colour goes with the skin, and hair has the
        // colour picker.
        _variants.Fill(page is EGeometry.Head or EGeometry.Hair ? null : worn.Item, worn.MaterialIndex, _pictures);
        // Without hair there is nothing to colour.
        _colorPickerButton.Visible = hasWorn && page == EGeometry.Hair;
    }
}
