using Korvane.Game.Infrastructure.WorldGrid;

namespace Korvane.Game.Infrastructure.WorldDistricts;

/// <summary>The parts of the city and the places in them, over the same cells as the default world grid.</summary>
public sealed record WorldDistrictsConfig
{
    public float UpdateCooldownSeconds { get; init; } = 0.35f;

    /// <summary>Metres that the player has to move before anybody looks again.</summary>
    public float CheckDistanceThreshold { get; init; } = 3;

    public int CellsPerRow { get; init; } = 100;

    /// <summary>Metres.</summary>
    public float CellSize { get; init; } = 100;

    public WorldDistrictsLayer Districts { get; init; } = new();
    public WorldDistrictsLayer Locations { get; init; } = new();

    /// <summary>The district of each location.</summary>
    public IReadOnlyList<int> LocationParents { get; init; } = [];

    public int GetCellIndex(Vector3 position) => WorldGridUtils.GetCellIndexByInversedCellSize(
        1 / CellSize, CellsPerRow, Constants.GameWorld.WorldOrigin, position);

    public string GetDistrictId(int index) => Districts.GetId(index);

    public string GetDistrictId(Vector3 position) => GetDistrictId(GetDistrictIndex(GetCellIndex(position), position));

    public string GetLocationId(int locationIndex) => Locations.GetId(locationIndex);

    /// <summary>-1 for no location.</summary>
    public int GetLocationParent(int locationIndex) => (uint)locationIndex < LocationParents.Count ? LocationParents[locationIndex] : -1;

    public int GetDistrictIndex(int cellIndex, Vector3 position) => Districts.GetIndex(cellIndex, position);

    /// <summary>Only a location of that district counts.</summary>
    public int GetLocationIndex(int cellIndex, Vector3 position, int districtIndex)
    {
        var location = Locations.GetIndex(cellIndex, position);
        return GetLocationParent(location) == districtIndex ? location : -1;
    }
}
