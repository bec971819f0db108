using System.Numerics;
using System.Runtime.InteropServices;
using Quillon.Maths;

namespace Korvane.LocalWorld.Infrastructure.City;

/// <summary>Finds what is near a place on the map without asking all there is. Emptied cells are kept, so that it leaves no garbage.</summary>
/// <param name="edge">Metres of a cell: about as far as most questions reach.</param>
internal sealed class PlaceIndex<T>(float edge)
{
    private const float Farthest = 1e6f, Widest = 2000; // metres

    private readonly Dictionary<Cell, List<T>> _cells = new(256);
    private readonly List<List<T>> _filled = [];

    public void Clear()
    {
        foreach (var items in _filled)
            items.Clear();
        _filled.Clear();
    }

    public void Add(T item, Vector2 place)
    {
        var items = ItemsOf(Cell.At(place.X, place.Y, edge));
        if (items.Count == 0)
            _filled.Add(items);
        items.Add(item);
    }

    /// <summary>For those who stay in the index while they move. Nothing else may be in it.</summary>
    /// <param name="before">What the last call returned; null at first.</param>
    public Cell Move(T item, Cell? before, Vector2 place)
    {
        var now = Cell.At(place.X, place.Y, edge);
        if (now == before)
            return now;

        Remove(item, before);
        ItemsOf(now).Add(item);
        return now;
    }

    public void Remove(T item, Cell? cell)
    {
        if (cell is { } known)
            ItemsOf(known).Remove(item);
    }

    /// <summary>All within so many metres, and some that are a little farther.</summary>
    public Surroundings Around(Vector2 place, float metres)
    {
        // However wild the place is, the walk through the cells has an end.
        (place, metres) = (Vector2.Clamp(place, new(-Farthest), new(Farthest)), Math.Clamp(metres, 0, Widest));
        return new(_cells, Cell.At(place.X - metres, place.Y - metres, edge), Cell.At(place.X + metres, place.Y + metres, edge));
    }

    private List<T> ItemsOf(Cell cell)
    {
        ref var items = ref CollectionsMarshal.GetValueRefOrAddDefault(_cells, cell, out _);
        return items ??= [];
    }

    public struct Surroundings
    {
        private readonly Dictionary<Cell, List<T>> _cells;
        private readonly Cell _from, _to;
        private Cell _next;
        private List<T>? _items;
        private int _index;

        internal Surroundings(Dictionary<Cell, List<T>> cells, Cell from, Cell to) => (_cells, _from, _to, _next) = (cells, from, to, from);

        public readonly T Current => _items![_index];

        public readonly Surroundings GetEnumerator() => this;

        public bool MoveNext()
        {
            _index++;
            while (_items is null || _index >= _items.Count)
            {
                if (_next.Z > _to.Z)
                    return false;

                (_items, _index) = (_cells.GetValueOrDefault(_next), 0);
                _next = _next.X < _to.X ? _next with { X = _next.X + 1 } : new Cell(_from.X, _next.Z + 1);
            }

            return true;
        }
    }
}
