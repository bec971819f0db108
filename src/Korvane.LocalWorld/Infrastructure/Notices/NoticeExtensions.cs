using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Infrastructure.Notices;

public static class NoticeExtensions
{
    /// <summary>Silent for inhabitants, and for those who have left.</summary>
    /// <param name="key">A text key; the parameters are shown as they are.</param>
    public static void Notify(this Person player, ENotificationType type, string key, params string[] parameters) =>
        player.Notify(new NotificationData(
            type, 0, key, true, parameters, false, NotificationData.AllParametersMask));

    public static void Notify(this Person player, NotificationData notice)
    {
        if (player is WorldPlayer { Object: not null })
            player.Get<NetworkNotificationProvider>().Server.TargetNotify(notice);
    }

    /// <summary>A large announcement of the game's own list.</summary>
    public static void Alert(this Person player, string id)
    {
        if (player is WorldPlayer { Object: not null })
            player.Get<NetworkNotificationProvider>().Server.TargetAlert(id);
    }
}
