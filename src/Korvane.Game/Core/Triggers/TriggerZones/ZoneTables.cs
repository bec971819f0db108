using System.Numerics;
using Korvane.Game.Core.Data;
using Quillon.Assets;

namespace Korvane.Game.Core.Triggers.TriggerZones;

public sealed record ClientZoneData(uint Id, string Name, PointData Point, Vector3 Scale);

/// <summary>Zones of one kind. Their ids are unique in the table.</summary>
public record TriggerZonesTable(AssetReference Prefab, IReadOnlyList<ClientZoneData> ZonesData)
{
    public ClientZoneData? FindZone(uint id) => ZonesData.FirstOrDefault(zone => zone.Id == id);
}

/// <summary>All beds, benches and the like. Their ids are unique over all tables.</summary>
public sealed record FurnitureList(TriggerZonesTable HospitalBedsTable, IReadOnlyList<TriggerZonesTable> Furniture)
{
    public IEnumerable<TriggerZonesTable> All => [HospitalBedsTable, .. Furniture];

    public ClientZoneData? FindZone(uint id) => All.Select(table => table.FindZone(id)).FirstOrDefault(static zone => zone is not null);
}
