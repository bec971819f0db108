using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.Notices;

public static class NoticeExtensions
{
    /// <param name="key">A text key; the parameters are shown as they are.</param>
    public static void Notify(this WorldPlayer player, ENotificationType type, string key, params string[] parameters) =>
        player.Notify(new NotificationData(
            type, 0, key, true, parameters, false, NotificationData.AllParametersMask));

    public static void Notify(this WorldPlayer player, NotificationData notice) =>
        player.Get<NetworkNotificationProvider>().Server.TargetNotify(notice);

    /// <summary>A large announcement of the game's own list.</summary>
    public static void Alert(this WorldPlayer player, string id) =>
        player.Get<NetworkNotificationProvider>().Server.TargetAlert(id);
}
