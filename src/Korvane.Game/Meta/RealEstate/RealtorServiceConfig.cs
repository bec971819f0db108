/*
 * Holds the notice that RealtorService shows when it sets a route.
 */
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.RealEstate;

public sealed record RealtorServiceConfig
{
    public NotificationConfig RouteSetNotification { get; init; } = new();
}
