using System.Diagnostics.CodeAnalysis;
using System.Text.Json.Serialization;
using Korvane.Game.Core.Data;
using Quillon.Assets;

namespace Korvane.Game.Core.Triggers.TriggerZones;

public sealed record ClientZoneData(uint Id, string Name, PointData Point, Vector3 Scale);

/// <summary>Zones that are made from one template.</summary>
public record TriggerZoneData(AssetReference Prefab, IReadOnlyList<ClientZoneData> ZonesData)
{
    public bool TryGetZoneById(uint id, [NotNullWhen(true)] out ClientZoneData? zone) =>
        (zone = ZonesData.FirstOrDefault(known => known.Id == id)) is not null;

    /// <summary>A line for each id that occurs more than once.</summary>
    internal static IEnumerable<string> FindDuplicates(IEnumerable<ClientZoneData> zones) =>
        zones.CountBy(static zone => zone.Id).Where(static id => id.Value > 1).Select(static id => $"Duplicate id in zone: {id.Key}");
}

/// <summary>Zones of one kind. Their ids are unique in the table.</summary>
public sealed record TriggerZonesTable(AssetReference Prefab, IReadOnlyList<ClientZoneData> ZonesData) : TriggerZoneData(Prefab, ZonesData)
{
    /// <summary>What is wrong with it.</summary>
    public IEnumerable<string> Validate() => FindDuplicates(ZonesData);
}

/// <summary>All beds, benches and the like. Their ids are unique over all tables.</summary>
public sealed record FurnitureList(TriggerZonesTable HospitalBedsTable, IReadOnlyList<TriggerZoneData> Furniture)
{
    [JsonIgnore] public IEnumerable<TriggerZoneData> All => [HospitalBedsTable, .. Furniture];

    public bool TryGetZoneById(uint id, [NotNullWhen(true)] out ClientZoneData? zone) =>
        (zone = All.SelectMany(static table => table.ZonesData).FirstOrDefault(known => known.Id == id)) is not null;

    /// <inheritdoc cref="TriggerZonesTable.Validate"/>
    public IEnumerable<string> Validate() => TriggerZoneData.FindDuplicates(All.SelectMany(static table => table.ZonesData));
}
