namespace Korvane.Game.Infrastructure.WorldGrid;

public enum EWorldGrid
{
    Default = 0,
    GroundChunks = 1,
}

/// <param name="CellSize">Metres.</param>
/// <param name="CellsPerRow">The grid is as high as it is wide.</param>
public readonly record struct GridConfiguration(EWorldGrid GridName, int CellSize, int CellsPerRow)
{
    public float InverseCellSize => 1f / CellSize;
}

public sealed record WorldGridServiceConfig
{
    public float UpdateCooldownSeconds { get; init; } = 2;

    /// <summary>Metres that the player has to move before anybody looks again.</summary>
    public float CheckDistanceThreshold { get; init; } = 15;

    /// <summary>One for each name.</summary>
    public IReadOnlyList<GridConfiguration> Configurations { get; init; } =
        [new(EWorldGrid.Default, 100, 100), new(EWorldGrid.GroundChunks, 200, 50)];
}
