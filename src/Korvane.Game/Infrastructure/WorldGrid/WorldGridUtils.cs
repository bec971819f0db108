using System.Collections;
using Korvane.Game.Infrastructure.Extensions;
using GameWorld = Korvane.Game.Constants.GameWorld;

namespace Korvane.Game.Infrastructure.WorldGrid;

/// <summary>Cells of square grids over the city, numbered column + row × columns from the south-west.</summary>
public static class WorldGridUtils
{
    private static readonly Vector3 Lowest = new(
        GameWorld.WorldOrigin.X - GameWorld.PositionMargin, GameWorld.MinHeight, GameWorld.WorldOrigin.Y - GameWorld.PositionMargin);

    private static readonly Vector3 Highest = new(
        GameWorld.WorldOrigin.X + GameWorld.Size + GameWorld.PositionMargin, GameWorld.MaxHeight,
        GameWorld.WorldOrigin.Y + GameWorld.Size + GameWorld.PositionMargin);

    /// <summary>-1 outside the grid.</summary>
    public static int GetCellIndexByInversedCellSize(float inverseCellSize, int cellsPerRow, Vector2 worldOrigin, Vector3 position)
    {
        var column = MathF.Floor((position.X - worldOrigin.X) * inverseCellSize);
        var row = MathF.Floor((position.Z - worldOrigin.Y) * inverseCellSize);
        return column >= 0 && column < cellsPerRow && row >= 0 && row < cellsPerRow ? (int)column + (int)row * cellsPerRow : -1;
    }

    /// <summary>Metres east and north of the city's corner.</summary>
    public static Vector2 ToWorldPosition(Vector3 position) => new Vector2(position.X, position.Z) - GameWorld.WorldOrigin;

    /// <summary>Both count from 1.</summary>
    public static (int Column, int Row) WorldToCell(Vector2 worldPosition, float cellSize) =>
        ((int)MathF.Floor(worldPosition.X / cellSize) + 1, (int)MathF.Floor(worldPosition.Y / cellSize) + 1);

    /// <summary>The same cell found the long way, to check a grid against. It doesn't know the city's edge.</summary>
    public static int TestGetCellIndex(int cellSize, Vector3 position)
    {
        var (column, row) = WorldToCell(ToWorldPosition(position), cellSize);
        return (int)MathF.Round((float)GameWorld.Size / cellSize) * (row - 1) + (column - 1);
    }

    /// <summary>A bit for each cell, the lowest bit of each byte first.</summary>
    public static BitArray LoadFromBytes(byte[] bytes) => bytes.ToBitArray();

    public static byte[] SaveChunksToBytes(BitArray chunks) => chunks.ToBytes();

    /// <summary>The cells whose distance from another, counted from corner to corner, is at most the radius.</summary>
    public static void GetCellsInRadius(int centerIndex, int cellsPerRow, int chunkSize, float radius, BitArray result)
    {
        result.SetAll(false);
        foreach (var cell in CellsInRadius(centerIndex, cellsPerRow, chunkSize, radius))
            result[cell] = true;
    }

    /// <inheritdoc cref="GetCellsInRadius(int, int, int, float, BitArray)"/>
    public static void GetCellsInRadius(int centerIndex, int cellsPerRow, int chunkSize, float radius, ISet<int> result)
    {
        result.Clear();
        result.UnionWith(CellsInRadius(centerIndex, cellsPerRow, chunkSize, radius));
    }

    /// <summary>The nearest place in or just around the city. What is no number becomes 0.</summary>
    public static Vector3 ClampToWorld(Vector3 position) => new(
        ClampAxis(position.X, Lowest.X, Highest.X),
        ClampAxis(position.Y, Lowest.Y, Highest.Y),
        ClampAxis(position.Z, Lowest.Z, Highest.Z));

    /// <summary>True when the position had to change.</summary>
    public static bool TryClampToWorld(Vector3 position, out Vector3 clamped) =>
        (clamped = ClampToWorld(position)) != position;

    public static float ClampAxis(float value, float min, float max) => Math.Clamp(float.IsFinite(value) ? value : 0, min, max);

    private static IEnumerable<int> CellsInRadius(int centerIndex, int cellsPerRow, int chunkSize, float radius)
    {
        var (centerRow, centerColumn) = Math.DivRem(centerIndex, cellsPerRow);
        var reach = (int)MathF.Ceiling(radius / chunkSize);
        for (var row = Math.Max(centerRow - reach, 0); row <= Math.Min(centerRow + reach, cellsPerRow - 1); row++)
        {
            for (var column = Math.Max(centerColumn - reach, 0); column <= Math.Min(centerColumn + reach, cellsPerRow - 1); column++)
            {
                if ((new Vector2(column - centerColumn, row - centerRow) * chunkSize).LengthSquared() <= radius * radius)
                    yield return column + row * cellsPerRow;
            }
        }
    }
}
