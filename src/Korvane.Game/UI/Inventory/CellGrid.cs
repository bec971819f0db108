using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.Inventory;

/// <summary>All cells of one inventory. They stay and are filled anew, so that news from the server neither flicker nor end a drag.</summary>
public sealed class CellGrid : Grid
{
    public const float Gap = 6, HeadHeight = 24;

    private readonly List<InventoryItemUIElement> _cells = [];
    private readonly DragLayer? _dragLayer;
    private readonly Action<InventoryItemUIElement> _listen;

    /// <param name="dragLayer">Null for cells that only show.</param>
    /// <param name="listen">Called once for each new cell.</param>
    public CellGrid(int columns, DragLayer? dragLayer, Action<InventoryItemUIElement> listen) : base(columns, Gap, aspect: 1)
    {
        (_dragLayer, _listen) = (dragLayer, listen);
        Width = WidthOf(columns);
    }

    public IReadOnlyList<InventoryItemUIElement> Cells => _cells;

    /// <summary>Tells how a gamepad drags things.</summary>
    public static DeviceHint CreateHint() => new("", "UI/Carry", "_bagCarry");

    /// <summary>Its name, and that hint.</summary>
    public static Widget CreateHead(string titleKey) =>
        new Row { new Label(titleKey, TextRole.Strong) { Grow = 1 }, CreateHint() }.Sized(height: HeadHeight);

    public static float WidthOf(int columns) => columns * (InventoryItemUIElement.Size + Gap) - Gap;

    public void Fill(InventoryStack?[] stacks, EGender gender, uint playerId, ItemIconsLoader icons)
    {
        while (_cells.Count > stacks.Length)
        {
            _cells[^1].Object.Destroy();
            _cells.RemoveAt(_cells.Count - 1);
        }

        for (var i = 0; i < stacks.Length; i++)
        {
            if (i == _cells.Count)
            {
                _cells.Add(new InventoryItemUIElement());
                Add(_cells[i]);
                _listen(_cells[i]);
            }

            Fill(_cells[i], i, stacks[i], gender, playerId, icons);
        }
    }

    public void Fill(InventoryItemUIElement cell, int index, InventoryStack? stack, EGender gender, uint playerId, ItemIconsLoader icons)
    {
        cell.Fill(index, stack, _dragLayer, icons);
        cell.SetWrongGender(stack.IsWrongGenderClothes(gender));
        cell.SetPersonal(playerId);
    }

    /// <summary>The one below a point; of equally near ones the first. Null when none is near enough.</summary>
    public static InventoryItemUIElement? FindNearest(IEnumerable<InventoryItemUIElement> cells, Vector2 point) =>
        cells.MinBy(cell => Vector2.Distance(cell.Center, point)) is { } nearest && Vector2.Distance(nearest.Center, point) < nearest.DropRadius
            ? nearest
            : null;
}
