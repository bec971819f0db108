/*
 * Tracks which district and location the player is in and raises an event when either changes.
 * Once the player has spawned and the grids are ready, Follow takes the default grid and the
 * player's transform, and SetCell does the first look. From then on a new cell leads to a look at
 * once, while Update looks again only inside cells where the answer can change. Look finds both
 * indices; Set stores them and raises the events.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldGrid;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.WorldDistricts;

/// <summary>Knows what the place is called where the player is, or any other.</summary>
public sealed class WorldDistrictsService(
    GameConfig<WorldDistrictsConfig> config, ILocalPlayerProvider players, WorldGridService worldGridService)
    : IScopeStart, IUpdate, IDisposable
{
    private WorldGrid.WorldGrid? _grid; // null before the spawn, like the target
    private Transform? _target;
    private bool _isShared; // several names meet in the cell
    private float _updateTime;
    private Vector3 _lastCheckPosition;

    /// <summary>Old and new; -1 for none. It comes before the location's.</summary>
    public event Action<int, int>? DistrictChanged;

    public event Action<int, int>? LocationChanged;

    /// <summary>
    /// Keeps the last cell when the player is destroyed, while the two indices below go back to -1.
    /// </summary>
    public int CellIndex { get; private set; } = -1;
    public int DistrictIndex { get; private set; } = -1;
    public int LocationIndex { get; private set; } = -1;
    public string DistrictId => config.Value.GetDistrictId(DistrictIndex);
    public string LocationId => config.Value.GetLocationId(LocationIndex);

    /// <summary>The location, or else the district; empty at sea.</summary>
    public string DisplayName => GetDisplayName(LocationIndex, DistrictIndex);

    /// <summary>
    /// Looks the place up afresh and leaves the player's own indices as they are.
    /// </summary>
    public string GetDisplayName(Vector3 position)
    {
        var cell = config.Value.GetCellIndex(position);
        var district = config.Value.GetDistrictIndex(cell, position);
        return GetDisplayName(config.Value.GetLocationIndex(cell, position, district), district);
    }

    public void OnScopeStart() =>
        players.GetPlayerOnSpawned(player => worldGridService.GetInitialized(() => Follow(player)));

    public void Dispose() => _grid?.CellIndexChanged -= OnCellChanged;

    public void Update(float delta)
    {
        _updateTime += delta;
        if (!_isShared || _target is null || _updateTime < config.Value.UpdateCooldownSeconds)
            return;

        _updateTime = 0;
        // The distance runs from the last look, not the last check, so short steps add up. With
        // 0.35 seconds and 3 metres, a player walking straight at 2 metres per second has gone 0.7
        // metres at the first check and 3.5 at the fifth, which is the first to look.
        if (Vector3.Distance(_target.Position.X0Z(), _lastCheckPosition) >= config.Value.CheckDistanceThreshold)
            Look(_target.Position);
    }

    private void Follow(IPlayer player)
    {
        // The grid's cells are used as the map's own, so they have to be the same.
        if (!worldGridService.TryGetGrid(EWorldGrid.Default, out var grid) || grid.Configuration.CellsPerRow != config.Value.CellsPerRow)
            return;

        (_grid, _target) = (grid, player.Transform);
        player.Destroying += OnPlayerDestroying;
        grid.CellIndexChanged += OnCellChanged;
        // Sets the first cell at once, without waiting for the grid to report a change.
        SetCell(config.Value.GetCellIndex(_target.Position));
    }

    private void OnCellChanged(int old, int cell) => SetCell(cell);

    private void SetCell(int cell)
    {
        // The grid's event stays hooked up after the player is destroyed, so a cell may come in
        // without a target.
        if (_target is null)
            return;

        CellIndex = cell;
        // One layer is enough: a cell that a single district fills still needs repeated looks when
        // a location covers only part of it.
        _isShared = config.Value.Districts.IsShared(cell) || config.Value.Locations.IsShared(cell);
        _updateTime = 0;
        Look(_target.Position);
    }

    private void Look(Vector3 position)
    {
        _lastCheckPosition = position.X0Z();
        // The district has to be known first, because a location counts only if its parent is that
        // district.
        var district = config.Value.GetDistrictIndex(CellIndex, position);
        Set(district, config.Value.GetLocationIndex(CellIndex, position, district));
    }

    private void Set(int district, int location)
    {
        var (oldDistrict, oldLocation) = (DistrictIndex, LocationIndex);
        DistrictIndex = district;
        if (district != oldDistrict)
            DistrictChanged?.Invoke(oldDistrict, district);
        // Set only after DistrictChanged, so its handlers see the new district together with the
        // old location, and DisplayName may still name that location.
        LocationIndex = location;
        if (location != oldLocation)
            LocationChanged?.Invoke(oldLocation, location);
    }

    private void OnPlayerDestroying(IPlayer player)
    {
        player.Destroying -= OnPlayerDestroying;
        (_target, _isShared) = (null, false);
        // Raises the events for whatever the player was in, with -1 as the new index.
        Set(-1, -1);
    }

    /// <summary>
    /// With -1 for both, GetDistrictId gives an empty text.
    /// </summary>
    private string GetDisplayName(int location, int district) =>
        location >= 0 ? config.Value.GetLocationId(location) : config.Value.GetDistrictId(district);
}
