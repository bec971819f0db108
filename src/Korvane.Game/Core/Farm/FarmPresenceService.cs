using System.Collections;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.WorldGrid;

namespace Korvane.Game.Core.Farm;

/// <param name="Id">Of the farm.</param>
/// <param name="SerializedGrid">A bit for each cell of the grid, the lowest of each byte first.</param>
public sealed record FarmZoneData(string Id, byte[] SerializedGrid);

public sealed record FarmZonesConfig
{
    public EWorldGrid Grid { get; init; } = EWorldGrid.GroundChunks;

    /// <summary>A cell belongs to the first that claims it.</summary>
    public IReadOnlyList<FarmZoneData> Zones { get; init; } = [];
}

/// <summary>Knows on whose land the player is, by one look into a table whenever they come into another cell of the city.</summary>
public sealed class FarmPresenceService(GameConfig<FarmZonesConfig> config, WorldGridService worldGridService) : IGameScopeInitializable, IDisposable
{
    private WorldGrid? _grid; // null before the grids are there
    private string?[] _cellFarmIds = [];

    public event Action<string>? FarmEntered;
    public event Action<string>? FarmExited;

    /// <summary>Null on nobody's.</summary>
    public string? CurrentFarmId { get; private set; }

    public void Initialize() => worldGridService.GetInitialized(SetUp);

    public void Dispose()
    {
        _grid?.CellIndexChanged -= OnCellChanged;
        (_grid, CurrentFarmId) = (null, null);
    }

    private void SetUp()
    {
        _grid = worldGridService.GetGrid(config.Value.Grid);
        _cellFarmIds = new string?[_grid.Configuration.CellsPerRow * _grid.Configuration.CellsPerRow];
        foreach (var zone in config.Value.Zones)
        {
            var cells = new BitArray(zone.SerializedGrid);
            for (var cell = 0; cell < Math.Min(cells.Length, _cellFarmIds.Length); cell++)
            {
                if (cells[cell])
                    _cellFarmIds[cell] ??= zone.Id;
            }
        }

        _grid.CellIndexChanged += OnCellChanged;
    }

    private void OnCellChanged(int before, int cell)
    {
        var id = (uint)cell < (uint)_cellFarmIds.Length ? _cellFarmIds[cell] : null;
        if (id == CurrentFarmId)
            return;

        if (CurrentFarmId is { } left)
        {
            CurrentFarmId = null;
            FarmExited?.Invoke(left);
        }

        if (id is not null)
        {
            CurrentFarmId = id;
            FarmEntered?.Invoke(id);
        }
    }
}
