/*
 * Turns quest callback configurations into messages for one player. For picks the class that fits
 * a configuration, and Start and End then get that same configuration with each call. The classes
 * hold no state and send through the player's network providers, which have to be there. A new
 * kind of configuration needs its own arm in For, or it yields null.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.References;

namespace Korvane.Game.Meta.Quest.Callback;

/// <summary>Does what a <see cref="QuestCallbackConfig"/> says; one of another kind it leaves alone.</summary>
public abstract class QuestCallback
{
    /// <summary>Null for a configuration that nobody runs.</summary>
    public static QuestCallback? For(QuestCallbackConfig config) => config switch
    {
        AlertCallbackConfig => new AlertCallback(),
        NotificationCallbackConfig => new NotificationCallback(),
        RemoteNpcDialogCallbackConfig => new RemoteNpcDialogCallback(),
        _ => null,
    };

    /// <summary>
    /// Empty rather than abstract, so a kind that acts at one end only overrides just that one.
    /// </summary>
    public virtual void Start(IPlayer player, Quest quest, QuestCallbackConfig config)
    {
    }

    public virtual void End(IPlayer player, Quest quest, EQuestState state, QuestCallbackConfig config)
    {
    }
}

public sealed class AlertCallback : QuestCallback
{
    public override void Start(IPlayer player, Quest quest, QuestCallbackConfig config) =>
        Show(player, (config as AlertCallbackConfig)?.StartQuestAlertReference);

    /// <summary>
    /// The state isn't looked at: a broken quest shows the same alert as a finished one.
    /// </summary>
    public override void End(IPlayer player, Quest quest, EQuestState state, QuestCallbackConfig config) =>
        Show(player, (config as AlertCallbackConfig)?.EndQuestAlertReference);

    private static void Show(IPlayer player, AlertReference? alert)
    {
        // Null for a configuration of another kind as well as for an alert left out, so a quest
        // can have one at its start only.
        if (alert is not null)
            player.NetworkProviders.Get<INetworkNotificationProvider>()!.Alert(alert.Id);
    }
}

/// <summary>For those who write quests: tells their ids.</summary>
public sealed class NotificationCallback : QuestCallback
{
    public override void Start(IPlayer player, Quest quest, QuestCallbackConfig config) => Tell(player, $"Quest started: {quest.Id}");

    public override void End(IPlayer player, Quest quest, EQuestState state, QuestCallbackConfig config) => Tell(player, $"Quest finished: {quest.Id}");

    /// <summary>
    /// The text is already a finished sentence and no key, hence isLocalized is false.
    /// </summary>
    private static void Tell(IPlayer player, string text) =>
        player.NetworkProviders.Get<INetworkNotificationProvider>()!.Notify(new NotificationData(ENotificationType.Success, text, isLocalized: false));
}

public sealed class RemoteNpcDialogCallback : QuestCallback
{
    public override void Start(IPlayer player, Quest quest, QuestCallbackConfig config)
    {
        // The pattern checks the kind and takes both parts out at once; any other configuration
        // sends nothing.
        if (config is RemoteNpcDialogCallbackConfig { Npc: var npc, Dialog: var dialog })
            player.NetworkProviders.Get<INetworkNpcProvider>()!.SendRemoteDialog(npc.Id, dialog.IdRef.Id, npc.NameLocalizeKey);
    }
}
