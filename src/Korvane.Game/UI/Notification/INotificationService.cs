using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.UI.Notification;

/// <summary>Shows short notices, one after the other. One that says the same as a waiting one is dropped.</summary>
public interface INotificationService
{
    void AddNotification(NotificationConfig notification);
    void AddNotification(NotificationMessage notificationMessage);
    void AddNotification(NotificationData data);

    /// <summary>What is shown or waits is about something that is over.</summary>
    void Dismiss();
}
