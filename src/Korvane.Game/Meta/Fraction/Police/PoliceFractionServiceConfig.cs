using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Fraction.Police;

/// <summary>What an officer reads when something can't be done.</summary>
public sealed record PoliceFractionServiceConfig
{
    public NotificationConfig YouAreTooFarAwayNotify { get; init; } = new();
    public NotificationConfig YouHandcuffedNotify { get; init; } = new();
    public NotificationConfig CitizenAlreadyArrested { get; init; } = new();
    public NotificationConfig ActionNotAvailable { get; init; } = new();

    /// <summary>For the one who refuses.</summary>
    public NotificationConfig TargetRefusedToPayTicketNotification { get; init; } = new();
}
