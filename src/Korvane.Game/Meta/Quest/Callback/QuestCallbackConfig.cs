using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.NPC;

namespace Korvane.Game.Meta.Quest.Callback;

/// <summary>What the server does when a quest begins and ends.</summary>
public abstract record QuestCallbackConfig;

public sealed record AlertCallbackConfig(AlertReference? StartQuestAlertReference = null, AlertReference? EndQuestAlertReference = null) : QuestCallbackConfig;

public sealed record NotificationCallbackConfig : QuestCallbackConfig;

/// <summary>Somebody speaks to the player, wherever that is.</summary>
public sealed record RemoteNpcDialogCallbackConfig(NpcConfig Npc, NpcDialogConfig Dialog) : QuestCallbackConfig;
