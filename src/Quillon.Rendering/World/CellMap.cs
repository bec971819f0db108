using System.Numerics;

namespace Quillon.Rendering.World;

/// <summary>Remembers parts of a square picture, in 64 rows of 64 cells.</summary>
internal sealed class CellMap
{
    public const int Side = 64;

    private readonly ulong[] _rows = new ulong[Side];

    public void MarkAll() => _rows.AsSpan().Fill(ulong.MaxValue);

    /// <summary>All cells that a rectangle touches. The picture reaches from (0, 0) to (1, 1).</summary>
    public void Mark(Vector2 min, Vector2 max)
    {
        min = Vector2.Clamp(min * Side, Vector2.Zero, new(Side));
        max = Vector2.Clamp(max * Side, Vector2.Zero, new(Side));
        var (left, count) = ((int)min.X, (int)MathF.Ceiling(max.X) - (int)min.X);
        if (count <= 0)
            return;

        for (var y = (int)min.Y; y < max.Y; y++)
            _rows[y] |= ulong.MaxValue >> Side - count << left;
    }

    /// <summary>Forgets all marks, and lists them as rectangles that don't overlap: one corner as X and Y, the other as Z and W.</summary>
    public void TakeAreas(List<Vector4> areas)
    {
        areas.Clear();
        for (var y = 0; y < Side; y++)
        {
            while (_rows[y] != 0)
            {
                var left = BitOperations.TrailingZeroCount(_rows[y]);
                var count = BitOperations.TrailingZeroCount(~(_rows[y] >> left));
                var top = Take(ulong.MaxValue >> Side - count << left, y);
                areas.Add(new Vector4(left, y, left + count, top) / Side);
            }
        }
    }

    /// <summary>The same cells of as many rows as have them all. Tells the first row that hasn't.</summary>
    private int Take(ulong cells, int y)
    {
        for (; y < Side && (_rows[y] & cells) == cells; y++)
            _rows[y] &= ~cells;
        return y;
    }
}
