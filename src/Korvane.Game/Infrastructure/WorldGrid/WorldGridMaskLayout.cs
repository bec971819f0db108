using System.Collections;

namespace Korvane.Game.Infrastructure.WorldGrid;

/// <summary>The cells of a mask over the city, for whoever makes one.</summary>
public sealed record WorldGridMaskLayout(int CellSize = 200, int CellsPerRow = 50)
{
    /// <param name="isMarked">Is asked for the middle of each cell: x and z.</param>
    public byte[] Serialize(Func<Vector2, bool> isMarked) => WorldGridUtils.SaveChunksToBytes(new BitArray(
    [
        .. Enumerable.Range(0, CellsPerRow * CellsPerRow).Select(cell =>
            isMarked(Constants.GameWorld.WorldOrigin + new Vector2(cell % CellsPerRow + 0.5f, cell / CellsPerRow + 0.5f) * CellSize)),
    ]));
}
