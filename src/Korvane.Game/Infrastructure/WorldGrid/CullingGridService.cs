using System.Collections;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Infrastructure.WorldGrid;

public sealed record CullingGridServiceConfig
{
    /// <summary>A bit for each cell of the ground's grid: set where houses hide enough to make the search worth it.</summary>
    public byte[] SerializedGrid { get; init; } = [];
}

/// <summary>Lets the camera leave out what stands behind houses, in the parts of the city that have houses.</summary>
public sealed class CullingGridService(
    ICameraService cameraService, WorldGridService worldGridService, GameConfig<CullingGridServiceConfig> config)
    : IGameScopeInitializable, IDisposable
{
    private BitArray _chunksMask = new(0);
    private WorldGrid? _grid; // null until the grids exist

    public void Initialize()
    {
        _chunksMask = WorldGridUtils.LoadFromBytes(config.Value.SerializedGrid);
        worldGridService.GetInitialized(() =>
        {
            _grid = worldGridService.GetGrid(EWorldGrid.GroundChunks);
            _grid.CellIndexChanged += Apply;
            Apply(-1, _grid.CellIndex);
        });
    }

    public void Dispose() => _grid?.CellIndexChanged -= Apply;

    private void Apply(int old, int cell) => cameraService.Camera?.UsesOcclusionCulling = (uint)cell < _chunksMask.Length && _chunksMask[cell];
}
