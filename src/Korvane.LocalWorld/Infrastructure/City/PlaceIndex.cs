using System.Numerics;
using Quillon.Maths;

namespace Korvane.LocalWorld.Infrastructure.City;

/// <summary>
/// Finds what is near a place on the map without asking all there is. The cells that lie beside each other do so in memory,
/// too, since most are empty. What has been taken out leaves its room to others, so that it makes no garbage.
/// </summary>
/// <param name="edge">Metres of a cell: about as far as most questions reach.</param>
internal sealed class PlaceIndex<T>(float edge)
{
    private const float Farthest = 1e6f, Widest = 2000; // metres
    private const int Side = 128; // cells that are so far apart share a row of items

    private static readonly Cell Nowhere = new(int.MinValue, int.MinValue);

    private readonly (int First, int Last)[] _rows = new (int, int)[Side * Side]; // 0 for none
    private Item[] _items = new Item[32]; // the first is never used
    private int _end = 1, _free; // _free leads on to others that are free as well

    public void Clear()
    {
        for (var i = 1; i < _end; i++)
            _rows[RowOf(_items[i].Cell)] = default;
        Array.Clear(_items, 0, _end);
        (_end, _free) = (1, 0);
    }

    public void Add(T item, Vector2 place) => Add(item, Cell.At(place.X, place.Y, edge));

    /// <summary>For those who stay in the index while they move.</summary>
    /// <param name="before">What the last call returned; null at first.</param>
    public Cell Move(T item, Cell? before, Vector2 place)
    {
        var now = Cell.At(place.X, place.Y, edge);
        if (now == before)
            return now;

        Remove(item, before);
        Add(item, now);
        return now;
    }

    public void Remove(T item, Cell? cell)
    {
        if (cell is not { } known)
            return;

        ref var row = ref _rows[RowOf(known)];
        for (var (i, before) = (row.First, 0); i != 0; (before, i) = (i, _items[i].Next))
        {
            if (_items[i].Cell != known || !EqualityComparer<T>.Default.Equals(_items[i].Value, item))
                continue;

            (before == 0 ? ref row.First : ref _items[before].Next) = _items[i].Next;
            row.Last = row.Last == i ? before : row.Last;
            (_items[i], _free) = (new Item { Cell = Nowhere, Next = _free }, i); // somebody may be walking past it
            return;
        }
    }

    /// <summary>All within so many metres, and some that are a little farther.</summary>
    public Surroundings Around(Vector2 place, float metres)
    {
        // However wild the place is, the walk through the cells has an end.
        (place, metres) = (Vector2.Clamp(place, new(-Farthest), new(Farthest)), Math.Clamp(metres, 0, Widest));
        return new(this, Cell.At(place.X - metres, place.Y - metres, edge), Cell.At(place.X + metres, place.Y + metres, edge));
    }

    private static int RowOf(Cell cell) => (cell.Z & Side - 1) * Side + (cell.X & Side - 1);

    private void Add(T item, Cell cell)
    {
        var index = _free == 0 ? _end++ : _free;
        if (index == _items.Length)
            Array.Resize(ref _items, 2 * index);
        _free = _items[index].Next;
        _items[index] = new Item { Value = item, Cell = cell };
        ref var row = ref _rows[RowOf(cell)];
        (row.Last == 0 ? ref row.First : ref _items[row.Last].Next) = index;
        row.Last = index;
    }

    private struct Item
    {
        public T Value;
        public Cell Cell;
        public int Next;
    }

    public struct Surroundings
    {
        private readonly PlaceIndex<T> _index;
        private readonly Cell _from, _to;
        private Cell _cell, _next;
        private int _item, _following;

        internal Surroundings(PlaceIndex<T> index, Cell from, Cell to) => (_index, _from, _to, _next) = (index, from, to, from);

        public readonly T Current => _index._items[_item].Value;

        public readonly Surroundings GetEnumerator() => this;

        public bool MoveNext()
        {
            while (true)
            {
                for (var items = _index._items; _following != 0;)
                {
                    _item = _following;
                    _following = items[_item].Next;
                    if (items[_item].Cell == _cell)
                        return true;
                }

                if (_next.Z > _to.Z)
                    return false;

                (_cell, _following) = (_next, _index._rows[RowOf(_next)].First);
                _next = _next.X < _to.X ? _next with { X = _next.X + 1 } : new Cell(_from.X, _next.Z + 1);
            }
        }
    }
}
