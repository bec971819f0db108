/*
 * Shows the player's bag with a category filter, worn clothes, weapon slots, weight and satiety,
 * and turns what the pointer does into requests. Refresh pours the current stacks into the cells,
 * then reapplies what depends on them: totals, filter and the hovered name. Drops come through the
 * shared CellDrag to TryDrop, which offers them to ViewActions in a fixed order; clicks go to
 * ContextViewActions. Nothing is moved locally, so a changed bag is seen only after another
 * Refresh. Construct must come before the first one.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Inventory.ViewActions;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.Inventory;

/// <summary>A player's bag, with what is worn and at hand. It changes nothing itself.</summary>
public sealed class PlayerInventoryView : BaseView
{
    private const int Columns = 8, WornColumns = 3;

    // From head to foot. Faces and hair can't be taken off.
    private static readonly (EGeometry Type, MaterialIconKind Sign)[] Places =
    [
        (EGeometry.Hat, MaterialIconKind.HatFedora), (EGeometry.Glasses, MaterialIconKind.Glasses), (EGeometry.Mask, MaterialIconKind.DominoMask),
        (EGeometry.Tors, MaterialIconKind.Hanger), (EGeometry.Shirt, MaterialIconKind.TshirtCrew), (EGeometry.Armor, MaterialIconKind.Shield),
        (EGeometry.Leg, MaterialIconKind.HumanMale), (EGeometry.Feet, MaterialIconKind.ShoeSneaker), (EGeometry.Gloves, MaterialIconKind.HandBackRight),
        (EGeometry.Accessories, MaterialIconKind.BagPersonal), (EGeometry.Watches, MaterialIconKind.Watch), (EGeometry.Bracelet, MaterialIconKind.CircleOutline),
    ];

    private readonly DragLayer _dragLayer = new();
    private readonly CellDrag _drag;
    private readonly CellGrid _cells;
    private readonly ClothesInventoryUIElement[] _clothes = [.. Places.Select(static place => new ClothesInventoryUIElement(place.Type, place.Sign))];
    private readonly WeaponInventoryUIElement[] _weapons = [new(), new(), new()];
    private readonly StatBar _weight = new(MaterialIconKind.WeightKilogram, Palette.Accent), _satiety = new(MaterialIconKind.FoodApple, Palette.Good);
    private readonly Label _cellsCount = new() { Role = TextRole.Number, Size = 13, Color = Palette.Dim };
    private readonly Label _name = new() { Role = TextRole.Caption, MaxLines = 1, Grow = 1 };
    private readonly SortButton _sort = new();
    private InventoryItemUIElement? _hovered; // null while the pointer and the keys are elsewhere
    private readonly Tab _general;
    /// <summary>
    /// Written only by SelectCategory; kept so that Refresh can dim the newly filled cells by the
    /// same choice.
    /// </summary>
    private EInventoryCategoryFilter _selectedFilter;
    private AccountPersistentService _account = null!; // Construct fills it before the view is shown

    public PlayerInventoryView()
    {
        FreesCursor = true;
        // The list of cells is put together when the lambda runs, because _cells is assigned only
        // on the next line.
        _drag = new CellDrag(_dragLayer, () => [.. _cells!.Cells, .. _clothes, .. _weapons], TryDrop);
        // Listen reads ContextViewActions, which is set two lines below, so it can't be run for a
        // cell before that.
        _cells = new CellGrid(Columns, _dragLayer, Listen);
        var (split, drop, kinds) = (new InventorySubWindowView("_bagSplit"), new InventorySubWindowView("_bagDrop"), new ToggleGroup());
        // Both windows report through ViewActions, whose initializer has run before this body.
        ContextViewActions = new PlayerInventoryViewContextActions(ViewActions, split, drop);
        _sort.Chosen += ViewActions.Sort;

        Content = new Window("_bagTitle", () => CloseRequested?.Invoke(), openedBy: "Shared/Inventory", beside: _sort)
        {
            new Row(gap: 26, items: Align.Start)
            {
                new Column(gap: 16)
                {
                    GridOf(_clothes),
                    new Label("_bagWeapons", TextRole.Caption),
                    GridOf(_weapons),
                },
                new Column(gap: 10)
                {
                    new Row(gap: 20)
                    {
                        (_general = Category("_bagAll", EInventoryCategoryFilter.General, isChecked: true)),
                        Category("_bagFood", EInventoryCategoryFilter.Food),
                        Category("_bagWeapons", EInventoryCategoryFilter.Weapon),
                        Category("_bagClothes", EInventoryCategoryFilter.Clothes),
                        Category("_bagOther", EInventoryCategoryFilter.Other),
                        new Spacer(),
                        _cellsCount,
                    },
                    _cells,
                    new Row(gap: 24) { _weight.Growing(), _satiety.Growing() },
                    new Row { _name, CellGrid.CreateHint() }.Sized(height: 24),
                },
            },
        };
        Add(Content);
        Add(split);
        Add(drop);
        Add(_dragLayer);

        Tab Category(string key, EInventoryCategoryFilter filter, bool isChecked = false) =>
            new(key, kinds, () => SelectCategory(filter), isChecked) { IsAside = true };
    }

    public event Action? CloseRequested;

    public PlayerInventoryViewActions ViewActions { get; } = new();
    public PlayerInventoryViewContextActions ContextViewActions { get; }

    public void Construct(AccountPersistentService account) => _account = account;

    /// <param name="stacks">One for each cell.</param>
    /// <param name="weapons">One for each slot.</param>
    /// <param name="weightLimit">Kilograms.</param>
    public void Refresh(
        InventoryStack?[] stacks, InventoryStack?[] clothes, InventoryStack?[] weapons, float weightLimit, EGender gender, ItemIconsLoader icons)
    {
        // Each place looks for the first garment of its own type, so the order of the array
        // doesn't matter and nulls are skipped. Without a match Find returns null and the place is
        // shown empty. The index is -1 because a worn thing has no bag cell, and later checks such
        // as SwapCells rely on that sign.
        foreach (var place in _clothes)
            _cells.Fill(place, -1, Array.Find(clothes, worn => (worn?.Item as ClothesInventoryItemConfig)?.ClothesType == place.Type), gender, _account.PlayerId, icons);
        // Runs to the shorter of the two lengths: a fourth weapon gets no slot, and with two
        // entries the third slot keeps what it showed. The index here counts slots, not bag cells.
        for (var i = 0; i < Math.Min(weapons.Length, _weapons.Length); i++)
            _cells.Fill(_weapons[i], i, weapons[i], gender, _account.PlayerId, icons);
        _cells.Fill(stacks, gender, _account.PlayerId, icons);

        // Weapons at hand count towards the limit, worn clothes don't. With 12.5 kg in the cells,
        // a 3 kg weapon and a limit of 50, the bar gets 0.31 and the text "15.5 / 50".
        var weight = stacks.Concat(weapons).Sum(static stack => stack?.TotalWeight ?? 0);
        _weight.Show(weight / weightLimit, string.Create(Host.Texts.Culture, $"{weight:0.##} / {weightLimit:0.##}"));
        _cellsCount.Text = $"{stacks.Count(static stack => stack is not null)}/{stacks.Length}";
        // The split and drop questions close on every refresh, even if their own stack is
        // unchanged, so an answer can't refer to a cell that now holds something else.
        ContextViewActions.CloseSubWindows();
        // Dimming belongs to the cell and not to its stack, so it has to be worked out again after
        // the cells were filled.
        ApplyFilter();
        // The pointer may rest on a cell whose thing has just changed, with no new hover event to
        // tell of it.
        ShowName();
    }

    /// <param name="percent">0 to 1.</param>
    public void SetSatiety(float percent) => _satiety.Show(percent, percent.ToString("P0", Host.Texts.Culture));

    public override void Activate()
    {
        base.Activate();
        _general.Checked = true;
        _sort.Close();
        ContextViewActions.CloseSubWindows();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Clothes and weapon places aren't made by the grid, which passes its own cells to Listen,
        // so they are wired here. Do it once for each place: a second subscription would handle
        // every click twice.
        foreach (var place in (InventoryItemUIElement[])[.. _clothes, .. _weapons])
            Listen(place);
    }

    private static Grid GridOf(IEnumerable<InventoryItemUIElement> places)
    {
        var grid = new Grid(WornColumns, CellGrid.Gap, aspect: 1) { Width = CellGrid.WidthOf(WornColumns) };
        grid.Add(places);
        return grid;
    }

    private void Listen(InventoryItemUIElement cell)
    {
        _drag.Listen(cell);
        cell.Click += ContextViewActions.TryShowContextMenu;
        cell.Hovered += (hovered, isHovered) =>
        {
            // Keeps the cell rather than its stack, so ShowName reads whatever lies there at the
            // time.
            _hovered = isHovered ? hovered : null;
            ShowName();
        };
    }

    private void ShowName()
    {
        if (_hovered?.Data is { } stack)
            _name.SetKey(stack.Item.LocalizedKeyName);
        else
            _name.Text = "";
    }

    private void SelectCategory(EInventoryCategoryFilter filter)
    {
        _selectedFilter = filter;
        ApplyFilter();
    }

    private void ApplyFilter()
    {
        // General is tested first because empty cells have no category to match and would
        // otherwise be dimmed under it. With Food chosen, a food cell stays bright while a weapon
        // and an empty cell are dimmed. Worn clothes and weapon slots are left out of the filter.
        foreach (var cell in _cells.Cells)
            cell.SetDimmed(_selectedFilter != EInventoryCategoryFilter.General && !(cell.Data is { } stack && _selectedFilter.Matches(stack.Item.Category)));
    }

    private void TryDrop(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        // The first action to return true ends the chain, so the order is a rule. Weapon slots
        // come first because their indices number slots, which a merge or swap would take for bag
        // cells. A worn hat dropped on empty cell 4 passes the first three and raises
        // RequestUnequipCloth(4, Hat). On a cell holding a different thing it falls through to
        // SwapCells, which ignores the -1 and asks for nothing.
        if (!ViewActions.TryToSwapInventoryAndWeapon(from, to) && !ViewActions.TryToMerge(from, to)
            && !ViewActions.TryToEquipCloth(from, to) && !ViewActions.TryToUnequipCloth(from, to))
            ViewActions.SwapCells(from, to);
    }
}
