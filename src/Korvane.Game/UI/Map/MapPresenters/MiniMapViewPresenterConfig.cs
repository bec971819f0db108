using Korvane.Game.UI.Notification;

namespace Korvane.Game.UI.Map.MapPresenters;

public sealed record MiniMapViewPresenterConfig
{
    /// <summary>The ground is drawn anew when its edge comes so near.</summary>
    public float MarginMetres { get; init; } = 450;

    /// <summary>Units of the screen for a metre, on foot and in a vehicle.</summary>
    public float DefaultScale { get; init; } = 0.8f;
    public float DecreasedScale { get; init; } = 0.45f;

    public float ScalePerSecond { get; init; } = 0.5f;

    public NotificationConfig EntranceToSafeZone { get; init; } = new();
    public NotificationConfig ExitingSafeZone { get; init; } = new();
}
