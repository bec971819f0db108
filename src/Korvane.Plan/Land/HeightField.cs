/*
 * Stores heights row by row in one array and reads them between grid points in two ways. At gives
 * the exact height on the triangles, and SupportAt gives the same surface as three indices and
 * weights, through which Terraces moves the ground. Smooth blends sixteen points into a soft
 * surface, which Terrain uses to carry its coarse cloth over to the finer grid. These reads go
 * through Locate, which pulls outside places to the border.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Heights on a regular grid. Between them the ground is made of triangles with the diagonal from first to last corner.</summary>
internal sealed class HeightField(int columns, int rows, float spacing, Vector2 origin)
{
    public int Columns => columns;
    public int Rows => rows;
    public float Spacing => spacing;
    public Vector2 Origin => origin;
    public float[] Heights { get; } = new float[columns * rows];

    /// <summary>
    /// Returns a reference, so it also writes. A column equal to the column count isn't caught and
    /// lands on the start of the next row.
    /// </summary>
    public ref float this[int column, int row] => ref Heights[column + row * columns];

    public Vector2 PositionOf(int column, int row) => origin + new Vector2(column, row) * spacing;

    /// <summary>On the surface; places outside take the border's height.</summary>
    public float At(Vector2 position)
    {
        var (u, v) = Locate(position);
        // On the far border the cell before it is used with a fraction of 1, so that the corners
        // at + 1 and at + columns exist. This needs at least two columns and two rows.
        var (column, row) = (Math.Min((int)u, columns - 2), Math.Min((int)v, rows - 2));
        (u, v) = (u - column, v - row);
        var at = column + row * columns;
        var (low, high) = (Heights[at], Heights[at + columns + 1]);
        return u > v
            ? low + (Heights[at + 1] - low) * u + (high - Heights[at + 1]) * v
            : low + (high - Heights[at + columns]) * u + (Heights[at + columns] - low) * v;
    }

    public Support SupportAt(Vector2 position)
    {
        var (u, v) = Locate(position);
        var (column, row) = (Math.Min((int)u, columns - 2), Math.Min((int)v, rows - 2));
        (u, v) = (u - column, v - row);
        var at = column + row * columns;
        // The weights add up to 1 and match At: u = 0.75 and v = 0.25 give 0.25, 0.5 and 0.25.
        // Both must split the cell along the same diagonal.
        return new(at, u > v ? at + 1 : at + columns, at + columns + 1, new(1 - Math.Max(u, v), MathF.Abs(u - v), Math.Min(u, v)));
    }

    /// <summary>A rounder surface through the same heights, for finer grids.</summary>
    public float Smooth(Vector2 position)
    {
        var (u, v) = Locate(position);
        var (column, row) = ((int)u, (int)v);
        Span<float> across = stackalloc float[4];
        for (var i = 0; i < 4; i++)
        {
            var y = Math.Clamp(row + i - 1, 0, rows - 1);
            float H(int x) => Heights[Math.Clamp(column + x, 0, columns - 1) + y * columns];
            across[i] = Spline(H(-1), H(0), H(1), H(2), u - column);
        }

        return Spline(across[0], across[1], across[2], across[3], v - row);
    }

    public Vector3 NormalAt(Vector2 position)
    {
        var step = new Vector2(spacing, 0);
        // Slopes come from the heights one spacing to either side, so a rise of 2 m over 20 m
        // eastwards gives (-2, 20, 0) before normalizing.
        var (dx, dz) = (At(position + step) - At(position - step), At(position + new Vector2(0, spacing)) - At(position - new Vector2(0, spacing)));
        return Vector3.Normalize(new(-dx, 2 * spacing, -dz));
    }

    private (float U, float V) Locate(Vector2 position)
    {
        var at = (position - origin) / spacing;
        return (Math.Clamp(at.X, 0, columns - 1), Math.Clamp(at.Y, 0, rows - 1));
    }

    /// <summary>
    /// A cubic B-spline whose weights add up to 1. At t = 0 they are 1/6, 4/6, 1/6 and 0, so a lone
    /// height of 36 among zeros becomes 16 after both directions.
    /// </summary>
    private static float Spline(float a, float b, float c, float d, float t) =>
        ((1 - t) * (1 - t) * (1 - t) * a + (3 * t * t * t - 6 * t * t + 4) * b + (-3 * t * t * t + 3 * t * t + 3 * t + 1) * c + t * t * t * d) / 6;
}
