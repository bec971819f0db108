/*
 * Holds a table of boxes, each with position, rotation and scale, and tells whether a place lies
 * inside one.
 */
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Player.Network;

/// <summary>Where nobody can be hurt. Clients and servers read the same table.</summary>
public sealed record SafeZonesConfig
{
    public TriggerZonesTable Zones { get; init; } = new(default, []);

    public NotificationConfig BlockedHitNotification { get; init; } = NotificationConfig.Warning("_safeZoneNoFight");

    public bool Contains(Vector3 place)
    {
        // The first match ends the search, so overlapping zones need no order; without zones the
        // answer is false.
        foreach (var zone in Zones.ZonesData)
        {
            if (place.IsPointInsideCube(zone.Point.Position, zone.Point.Rotation, zone.Scale))
                return true;
        }

        return false;
    }
}
