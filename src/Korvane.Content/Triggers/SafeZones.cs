using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Triggers;

/// <summary>Where nobody in the city fights: where one arrives, eats, is healed or complains.</summary>
public static class SafeZones
{
    public const string Template = "SafeZone";

    /// <summary>From under the ground to above all roofs.</summary>
    private const float Height = 600;

    /// <summary>No border runs where people stroll, as round the fountain: everybody would read of it all the time.</summary>
    private static readonly (string Place, float Reach)[] Around = [("spawn_1", 60), ("cafe_1", 20), ("hospital_1", 60), ("townhall_1", 60)];

    public static SafeZonesConfig Config { get; } = new()
    {
        Zones = new TriggerZonesTable(AssetKeys.Of(Template), [.. Around.Select(static (zone, index) => new ClientZoneData(
            (uint)index + 1, zone.Place, new PointData(CentreOf(zone.Place), Quaternion.Identity),
            new Vector3(2 * zone.Reach, Height, 2 * zone.Reach)))]),
    };

    public static GameObject Build()
    {
        var zone = new GameObject(Template) { Layer = Layers.Trigger };
        zone.Add(new BoxCollider { IsTrigger = true });
        zone.Add<SafeTriggerZone>();
        return zone;
    }

    private static Vector3 CentreOf(string place)
    {
        var position = Places.All.First(known => known.Id == place).Position;
        return new Vector3(position.X, 0, position.Y);
    }
}
