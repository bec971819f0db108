/*
 * Settings that MediaFractionService reads: the notices for a wrong place or a missing right, the
 * right needed to edit, and the zones that make up the office.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Fraction.Media;

public sealed record MediaFractionServiceConfig
{
    public NotificationConfig NotInOfficeNotification { get; init; } = new();
    public NotificationConfig NotEnoughRankToEditNotification { get; init; } = new();
    public EPossibility PossibilityToEditAd { get; init; } = EPossibility.MediaEdit;
    public string TriggersParentName { get; init; } = "Media office";
    /// <summary>
    /// The default lists no zones, so without a configured table there is no office to stand in.
    /// </summary>
    public TriggerZonesTable TriggerZonesTable { get; init; } = new(default, []);
}

/// <summary>A room in which adverts are edited.</summary>
public sealed class MediaOfficeTriggerMarker : TriggerZone;
