/*
 * Gives both gang fight notices an action that finds the territory named in the notice and adds a
 * path to it on the map.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Gang;

/// <summary>Whoever is called to a fight gets the way there by the notice's button.</summary>
public sealed class CaptureAlarm(GameNotificationService notices, GangService gangs, MapSystem maps) : IScopeStart
{
    public void OnScopeStart()
    {
        notices.Offer("_gangFightBegins", LeadThere);
        notices.Offer("_gangFightOurs", LeadThere);
    }

    private void LeadThere(NotificationData alarm)
    {
        // The first parameter has to equal the NameKey of a known region, such as _territory7 for
        // Id 7; without a match nothing happens.
        if (gangs.Regions.FirstOrDefault(region => alarm.Parameters is [var name, ..] && name == region.NameKey) is { } territory)
            maps.AddChosenPath(territory.Position);
    }
}
