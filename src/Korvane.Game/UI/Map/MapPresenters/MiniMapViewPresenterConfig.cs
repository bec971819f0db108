using Korvane.Game.UI.Notification;

namespace Korvane.Game.UI.Map.MapPresenters;

public sealed record MiniMapViewPresenterConfig
{
    /// <summary>The ground is drawn anew when its edge comes so near.</summary>
    public float MarginMetres { get; init; } = 450;

    public NotificationConfig EntranceToSafeZone { get; init; } = new();
    public NotificationConfig ExitingSafeZone { get; init; } = new();
}
