/*
 * Brings notices and alerts from the server to the player's screens by way of message publishers.
 * A Target method wraps what it gets in a message and publishes it. Without the publishers from
 * Construct it is dropped, not kept for later.
 */
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.Notification;
using Quillon.Messaging;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Notices and alerts from the server.</summary>
public interface INetworkNotificationProvider : INetworkProvider
{
    /// <summary>
    /// TargetNotify takes NotificationData and not a config, so a config has to be turned into data
    /// before it can go to the client.
    /// </summary>
    void Notify(NotificationConfig config);
    void Notify(NotificationData data);
    void Alert(string id);
}

public sealed partial class NetworkNotificationProvider : NetworkComponent, INetworkNotificationProvider
{
    private IPublisher<NotificationMessage>? _notifications; // both are null for others, and on a client without screens
    private IPublisher<AlertMessage>? _alerts;

    public void Construct(IPublisher<NotificationMessage> notifications, IPublisher<AlertMessage> alerts) =>
        (_notifications, _alerts) = (notifications, alerts);

    [ServerOnly] public partial void Notify(NotificationConfig config);
    [ServerOnly] public partial void Notify(NotificationData data);
    [ServerOnly] public partial void Alert(string id);

    [TargetRpc] private void TargetNotify(NotificationData data) => _notifications?.Publish(new NotificationMessage(data));
    [TargetRpc] private void TargetAlert(string id) => _alerts?.Publish(new AlertMessage(id));
}
