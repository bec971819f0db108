namespace Korvane.Game.UI.Notification;

public sealed record NotificationServiceConfig
{
    /// <summary>Seconds of a notice that doesn't say how long it wants to be read.</summary>
    public float DefaultShowTime { get; init; } = 4;
}
