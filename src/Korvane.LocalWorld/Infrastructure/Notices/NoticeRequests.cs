using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;

namespace Korvane.LocalWorld.Infrastructure.Notices;

/// <summary>Sends what the game's own code tells a player while it runs here.</summary>
public sealed class NoticeRequests : INetworkNotificationProviderRequests
{
    public void Notify(NetworkNotificationProvider provider, NotificationConfig config) => Notify(provider, config.CreateData());

    public void Notify(NetworkNotificationProvider provider, NotificationData data) => provider.Server.TargetNotify(data);

    public void Alert(NetworkNotificationProvider provider, string id) => provider.Server.TargetAlert(id);
}
