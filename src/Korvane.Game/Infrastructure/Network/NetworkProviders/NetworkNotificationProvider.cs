using Korvane.Game.UI.Alert;
using Korvane.Game.UI.Notification;
using Quillon.Messaging;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Notices and alerts from the server.</summary>
public interface INetworkNotificationProvider : INetworkProvider;

public sealed partial class NetworkNotificationProvider : NetworkComponent, INetworkNotificationProvider
{
    private IPublisher<NotificationMessage>? _notifications; // both are null for others, and on a client without screens
    private IPublisher<AlertMessage>? _alerts;

    public void Construct(IPublisher<NotificationMessage> notifications, IPublisher<AlertMessage> alerts) =>
        (_notifications, _alerts) = (notifications, alerts);

    [TargetRpc] private void TargetNotify(NotificationData data) => _notifications?.Publish(new NotificationMessage(data));
    [TargetRpc] private void TargetAlert(string id) => _alerts?.Publish(new AlertMessage(id));
}
