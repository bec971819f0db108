using System.Numerics;

namespace Quillon.Interface;

/// <summary>
/// A list whose rows are as high as their content, such as a chat. Like <see cref="ListView{TRow}"/> it makes only the rows
/// one can see; each item is measured once. Whoever looks at the end keeps seeing the newest, whoever reads further up
/// keeps their line.
/// </summary>
public sealed class FeedView<TRow> : ScrollView where TRow : Widget
{
    private readonly Func<TRow> _create;
    private readonly Action<TRow, int> _bind;
    private readonly float _gap;
    private readonly Rows _rows = new();
    private readonly List<float> _tops = [0]; // of each measured item, and of the next
    private readonly List<(TRow Row, int Index)> _pool = []; // the index is -1 while a row shows nothing
    private float _width, _dropped;

    public FeedView(Func<TRow> create, Action<TRow, int> bind, float gap = 0)
    {
        (_create, _bind, _gap) = (create, bind, gap);
        Add(_rows);
    }

    /// <summary>More means that items were added at the end. After any other change call <see cref="Refresh"/>.</summary>
    public int Count
    {
        get;
        set
        {
            if (value < _tops.Count - 1)
                Refresh();
            SetLayout(ref field, value);
        }
    }

    /// <summary>The oldest items are gone, and the others have moved up in their numbers.</summary>
    public void DropFirst(int count)
    {
        var measured = Math.Min(count, _tops.Count - 1);
        var height = _tops[measured];
        _tops.RemoveRange(0, measured);
        for (var i = 0; i < _tops.Count; i++)
            _tops[i] -= height;
        for (var i = 0; i < _pool.Count; i++)
            _pool[i] = (_pool[i].Row, Math.Max(_pool[i].Index - count, -1));
        _dropped += height;
        Count = Math.Max(Count - count, 0);
    }

    /// <summary>Measures and shows all items anew.</summary>
    public void Refresh()
    {
        _tops.RemoveRange(1, _tops.Count - 1);
        for (var i = 0; i < _pool.Count; i++)
            _pool[i] = (_pool[i].Row, -1);
        InvalidateLayout();
    }

    /// <summary>The row that shows an item now; null when it is out of sight.</summary>
    public TRow? FindRow(int index)
    {
        foreach (var (row, shown) in _pool)
        {
            if (shown == index)
                return row;
        }

        return null;
    }

    public void ScrollToIndex(int index)
    {
        LayoutNow();
        Jump(new Vector2(0, _tops[Math.Clamp(index, 0, _tops.Count - 1)]));
    }

    protected override void OnArrange(Vector2 size)
    {
        var (wasAtEnd, dropped) = (IsAtEnd, _dropped);
        // The bar has its room even while it isn't needed, or its coming would break all lines anew.
        var width = size.X - (Bar == BarMode.Never ? 0 : BarWidth);
        if (width != _width)
            Refresh();
        (_width, _dropped) = (width, 0);
        for (var index = _tops.Count - 1; index < Count; index++)
        {
            var probe = Bind(FreeSlot(), index, isKept: false);
            probe.Sync();
            _tops.Add(_tops[^1] + probe.Measure(width).Y + _gap);
        }

        _rows.Height = Math.Max(_tops[^1] - _gap, 0);
        _rows.Sync();
        var top = Offset.Y - dropped;
        base.OnArrange(size);
        if (wasAtEnd || dropped > 0)
            Jump(new Vector2(0, wasAtEnd ? Range.Y : top));
    }

    protected override void OnMoved()
    {
        if (_tops.Count - 1 != Count)
            return; // the next layout measures them

        // One more on each side, so that keys find the next row before it comes into sight.
        var (first, last) = (Math.Max(IndexAt(Offset.Y) - 1, 0), Math.Min(IndexAt(Offset.Y + Rect.Size.Y) + 1, Count - 1));
        for (var i = 0; i < _pool.Count; i++)
        {
            if (_pool[i].Index < first || _pool[i].Index > last)
                _pool[i] = (_pool[i].Row, -1);
        }

        for (var index = first; index <= last; index++)
            _rows.Put(FindRow(index) ?? Bind(FreeSlot(), index, isKept: true), _tops[index], _width, _tops[index + 1] - _tops[index] - _gap);
        foreach (var (row, index) in _pool)
            row.Visible = index >= 0;
    }

    private int IndexAt(float top) => _tops.BinarySearch(top) is var found && found < 0 ? ~found - 1 : found;

    private int FreeSlot()
    {
        if (_pool.FindIndex(static slot => slot.Index < 0) is var free and >= 0)
            return free;

        _pool.Add((_create(), -1));
        _rows.Add(_pool[^1].Row);
        return _pool.Count - 1;
    }

    private TRow Bind(int slot, int index, bool isKept)
    {
        var row = _pool[slot].Row;
        _pool[slot] = (row, isKept ? index : -1);
        _bind(row, index);
        return row;
    }

    private sealed class Rows : Widget
    {
        public void Put(Widget row, float top, float width, float height) => Put(row, 0, top, width, height);

        protected override Vector2 OnMeasure(float room) => new(float.IsFinite(room) ? room : 200, 0);

        protected override void OnArrange(Vector2 size) { }
    }
}
