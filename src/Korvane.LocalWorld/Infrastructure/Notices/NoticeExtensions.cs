using Korvane.Game.Core.ChatSystem;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Localization;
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

    /// <summary>Such as one of <see cref="Notice.Of"/>.</summary>
    public static void Notify(this Person player, NotificationData notice)
    {
        if (player is WorldPlayer { Object: not null })
            player.Get<NetworkNotificationProvider>().Server.TargetNotify(notice);
    }

    /// <summary>For what comes only once and stands nowhere else: it also stays in the chat.</summary>
    public static void NotifyForGood(this Person player, NotificationData notice)
    {
        player.Notify(notice);
        var keys = notice.IsLocalizedParams ? notice.LocalizedParamsMask : 0;
        player.WriteLine(EChatType.Default, notice.Message,
            [.. (notice.Parameters ?? []).Select((parameter, index) => new Parameter((keys >> index & 1) != 0, parameter))]);
    }

    /// <inheritdoc cref="NotifyForGood(Person, NotificationData)"/>
    public static void NotifyForGood(this Person player, ENotificationType type, string key, params string[] parameters) =>
        player.NotifyForGood(new NotificationData(type, 0, key, true, parameters, false, NotificationData.AllParametersMask));

    /// <summary>A line in somebody's chat.</summary>
    /// <param name="type">The colour of a channel, or the city's own.</param>
    public static void WriteLine(this Person player, EChatType type, string key, params Parameter[] parameters)
    {
        if (player is WorldPlayer { Object: { } body })
            player.Get<ChatNetworkProvider>().Server.TargetAddMessage(new(type, body.Host.Time.UtcNow, key, parameters));
    }

    /// <summary>A large announcement of the game's own list.</summary>
    public static void Alert(this Person player, string id)
    {
        if (player is WorldPlayer { Object: not null })
            player.Get<NetworkNotificationProvider>().Server.TargetAlert(id);
    }
}
