/*
 * Shows two bags side by side and turns drags and clicks on their cells into events. Both panes
 * share one DragLayer and one CellDrag, so a drag can begin in one grid and end in the other, and
 * TryDrop then compares the sides. Moves within a side go out through that pane's
 * InventoryViewActions, moves across through the view's own events. Construct has to come before
 * Refresh, which reads the player's id and fills one side per call.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Inventory.ViewActions;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.Inventory;

/// <summary>The player's bag beside a boot or a store. It changes nothing itself.</summary>
public sealed class ExternalInventoryView : BaseView
{
    private readonly DragLayer _dragLayer = new();
    private readonly CellDrag _drag;
    private readonly Pane[] _panes; // by EInventoryType
    private readonly Label _title = new() { Role = TextRole.Strong, MaxLines = 1 };
    private AccountPersistentService _account = null!; // Construct fills it before the view is shown

    public ExternalInventoryView()
    {
        FreesCursor = true;
        // The panes need this drag in their constructor, so it is made first; the lambda looks
        // _panes up when it is run, which must not be before the assignment below.
        _drag = new CellDrag(_dragLayer, () => _panes!.SelectMany(static pane => pane.Cells.Cells), TryDrop);
        _panes =
        [
            new Pane(_dragLayer, _drag, new(MaterialIconKind.ArrowRightBold, "_storePut"), MoveAcross),
            new Pane(_dragLayer, _drag, new(MaterialIconKind.ArrowLeftBold, "_storeTake"), MoveAcross),
        ];
        Content = new Window("_storeTitle", () => CloseRequested?.Invoke())
        {
            new Row(gap: 28, items: Align.Start)
            {
                new Column(gap: 10) { CellGrid.CreateHead("_bagTitle"), _panes[0].Cells, _panes[0].Weight },
                new Column(gap: 10) { _title.Sized(height: CellGrid.HeadHeight), _panes[1].Cells, _panes[1].Weight },
            },
        };
        Add(Content);
        foreach (var pane in _panes)
            Add(pane.SplitWindow);
        Add(_dragLayer);
    }

    public event Action? CloseRequested;
    public event Action<MoveBetweenInventoriesData>? MoveBetweenInventoriesRequested;

    /// <summary>From this side and cell, to wherever there is room on the other.</summary>
    public event Action<EInventoryType, int>? MoveAcrossRequested;

    public void Construct(AccountPersistentService account) => _account = account;

    public override void Activate()
    {
        // A split question left open when the view was last used must not greet the player again.
        base.Activate();
        foreach (var pane in _panes)
            pane.SplitWindow.Close();
    }

    /// <param name="stacks">One for each cell.</param>
    /// <param name="weight">Kilograms, with the weapons that the player has at hand.</param>
    public void Refresh(
        EInventoryType inventoryType, InventoryStack?[] stacks, float weight, float weightLimit, EGender gender, ItemIconsLoader icons)
    {
        // The enum's number is the position in _panes, so 0 is the left pane and 1 the right one;
        // another value throws.
        var pane = _panes[(int)inventoryType];
        pane.Cells.Fill(stacks, gender, _account.PlayerId, icons);
        // The bar takes a fraction and a text: 15 kg of 60 gives 0.25 and "15 / 60". The limit has
        // to be above zero.
        pane.Weight.Show(weight / weightLimit, string.Create(Host.Texts.Culture, $"{weight:0.##} / {weightLimit:0.##}"));
        pane.SplitWindow.Refresh(stacks);
    }

    public InventoryViewActions GetActions(EInventoryType inventoryType) => _panes[(int)inventoryType].Actions;
    public InventoryViewContextActions GetContextActions(EInventoryType inventoryType) => _panes[(int)inventoryType].ContextActions;
    public void SetExternalInventoryTitle(string titleKey) => _title.SetKey(titleKey);

    private void TryDrop(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        // Index alone is ambiguous here, since both grids number their own cells, so the side has
        // to be found from the element itself.
        var (source, target) = (PaneOf(from), PaneOf(to));
        // Across sides there is a single request with both cells, and merging or swapping is not
        // decided here. Within one side a merge is tried first: equal stackable things in cells 2
        // and 5 raise RequestMerge(2, 5), others RequestSwapCells(2, 5).
        if (source != target)
            MoveBetweenInventoriesRequested?.Invoke(new((EInventoryType)source, from.Index, to.Index));
        else if (!_panes[source].Actions.TryToMerge(from, to))
            _panes[source].Actions.SwapCells(from, to);
    }

    private void MoveAcross(InventoryItemUIElement cell) => MoveAcrossRequested?.Invoke((EInventoryType)PaneOf(cell), cell.Index);

    /// <summary>
    /// Searches by the element, not by its contents, so empty cells are found too. A cell of
    /// neither grid gives -1, which the callers don't expect.
    /// </summary>
    private int PaneOf(InventoryItemUIElement cell) => Array.FindIndex(_panes, pane => pane.Cells.Cells.Contains(cell));

    private sealed class Pane
    {
        private const int Columns = 6;

        public Pane(DragLayer dragLayer, CellDrag drag, ContextMenuAction across, Action<InventoryItemUIElement> moveAcross)
        {
            SplitWindow = new InventorySubWindowView("_bagSplit");
            // Order matters: the menu actions need the split window, and the cell callback below
            // needs the menu actions. Actions has its initializer and so exists before this body
            // runs.
            ContextActions = new InventoryViewContextActions(Actions, SplitWindow) { Across = (across, moveAcross) };
            Cells = new CellGrid(Columns, dragLayer, cell =>
            {
                drag.Listen(cell);
                cell.Click += ContextActions.TryShowContextMenu;
            });
        }

        public CellGrid Cells { get; }
        public InventoryViewActions Actions { get; } = new();
        public InventoryViewContextActions ContextActions { get; }
        public InventorySubWindowView SplitWindow { get; }
        public StatBar Weight { get; } = new(MaterialIconKind.WeightKilogram, Palette.Accent);
    }
}
