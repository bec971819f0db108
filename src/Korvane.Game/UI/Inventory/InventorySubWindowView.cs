using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Inventory;

/// <summary>Asks how many pieces of a stack are meant. It lies over its screen, which hears nothing meanwhile.</summary>
public sealed class InventorySubWindowView : Panel
{
    private readonly Label _itemName = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Slider _countSlider = new(1, 2) { WholeNumbers = true };
    private readonly AmountPicker _count = new();
    private int _currentIndex;
    private InventoryStack? _asked; // null before the first opening

    /// <param name="acceptKey">Says what happens to them.</param>
    public InventorySubWindowView(string acceptKey)
    {
        (Place, CatchesPointer, Visible) = (Place.Fill(), true, false);
        _countSlider.Changed += value => _count.Value = (int)value;
        _count.Changed += value => _countSlider.SetSilently(value);
        Add(new Column(gap: 16, padding: 24)
        {
            _itemName,
            _countSlider,
            new Row(justify: Justify.Center) { _count },
            new Row(gap: 10)
            {
                new Button("_bagCancel", Close) { Shortcut = "escape" }.Growing(),
                new Button(acceptKey, Accept, tone: Tone.Accent) { Shortcut = "enter" }.Growing(),
            },
        }.Painted(Surfaces.Solid).Sized(340).At(Place.Center()));
    }

    /// <summary>The cell, and how many of its pieces.</summary>
    public event Action<int, uint>? Confirm;

    public void Open(int index, InventoryStack stack, uint maxCount)
    {
        var most = (int)Math.Min(maxCount, int.MaxValue);
        (_currentIndex, _asked) = (index, stack);
        _itemName.SetKey(stack.Item.LocalizedKeyName);
        _countSlider.Max = most;
        _count.SetLimits(1, most);
        _countSlider.SetSilently(most);
        _count.Value = most;
        Visible = true;
        Interface.SetFocus(null); // it was on the cell
    }

    public void Close() => Visible = false;

    /// <summary>It stays as long as the stack does that it asks about, whatever else is moved.</summary>
    public void Refresh(InventoryStack?[] stacks)
    {
        if (Visible && (stacks.ElementAtOrDefault(_currentIndex) is not { } stack || (stack.Item.Id, stack.Count) != (_asked!.Item.Id, _asked.Count)))
            Close();
    }

    private void Accept()
    {
        Close();
        Confirm?.Invoke(_currentIndex, (uint)_count.Value);
    }
}
