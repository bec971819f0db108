/*
 * Stands between the player's network line for quests and the presenters. Initialize ties the
 * line's events to Changed and ClothesOffered, while Nodes and ActiveNodeKey ask the line at each
 * read, so no quest state is kept here. Requests go the other way over the same line and do
 * nothing while there is none. BuildActiveRows joins the states from the line with the definitions
 * in Table to make the HUD rows.
 */
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest.Handler;
using Korvane.Game.Meta.Quest.Tree;
using Korvane.Game.UI.Quests;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Quest;

/// <summary>What the server tells of the player's quests, in the shape that screens show.</summary>
public sealed class QuestService(
    IViewService views, Own<INetworkQuestProvider> quests, RadialMenuService rings, TriggerInteractionService interactions,
    GameConfig<QuestServiceConfig> config)
    : IQuestService, IGameScopeInitializable
{
    /// <summary>Steps, the present one, or the texts that go with them.</summary>
    public event Action? Changed;

    public event Action<QuestClothesOption[], uint>? ClothesOffered;

    public QuestsTable Table => config.Value.QuestsTable;
    /// <summary>
    /// Null without a line, whereas ActiveNodeKey is then an empty string, so readers of Nodes have
    /// to allow for null.
    /// </summary>
    public IReadOnlyDictionary<string, QuestNodeState>? Nodes => quests.Value?.Nodes;
    public string ActiveNodeKey => quests.Value?.ActiveNodeKey ?? "";

    public void Initialize()
    {
        interactions.Answer<StartQuestCarTriggerMarker>(_ => rings.ShowMenu(typeof(StartQuestCarRadialMenuButtonsHandler)));
        quests.Follow(line => line.QuestsChanged += OnQuestsChanged, line => line.QuestsChanged -= OnQuestsChanged);
        quests.Follow(line => line.SelectClothesReceived += OnSelectClothesReceived, line => line.SelectClothesReceived -= OnSelectClothesReceived);
        quests.Follow(_ => OnQuestsChanged());
    }

    /// <summary>Null for a key that no story has.</summary>
    public Quest? Find(string nodeKey)
    {
        // For "first_day/arrival/vera" the walk starts at the story first_day in the table, takes
        // its part arrival and then that one's part vera. Once a step finds nothing, null is
        // carried on to the end.
        var path = nodeKey.Split(QuestNodeKey.Separator);
        return path.Skip(1).Aggregate(Table.QuestsById.GetValueOrDefault(path[0]), static (quest, id) => quest?.SubQuests.FirstOrDefault(part => part?.Id == id));
    }

    public void ShowQuestsView() => views.GetViewProvider<QuestsViewProvider>().Show();

    public void OpenStartQuestCarInventory() => quests.Value?.OpenStartQuestCar();

    public void RequestGps(string nodeKey) => quests.Value?.RequestGps(nodeKey);

    public void SelectClothes(QuestClothesOption[] chosen) => quests.Value?.SelectClothes(chosen);

    /// <summary>What there is to do now, story by story.</summary>
    public List<QuestHudRow> BuildActiveRows()
    {
        List<QuestHudRow> rows = [];
        // Sorted by key, so that the rows don't change places with the order of the dictionary.
        foreach (var (key, node) in (Nodes ?? new Dictionary<string, QuestNodeState>()).OrderBy(static node => node.Key, StringComparer.Ordinal))
        {
            // Only roots start a walk. Deeper nodes are reached from their story, and starting
            // from them as well would list them twice.
            if (node.State == EQuestState.InProgress && QuestNodeKey.IsRoot(key) && Table.TryGetQuest(key, out var story))
                CollectObjectives(story, key, story.Color, rows);
        }

        return rows;
    }

    /// <summary>
    /// Adds the rows below one node, depth first. The colour is that of the story all the way down,
    /// so rows of one story look alike.
    /// </summary>
    private void CollectObjectives(Quest quest, string nodeKey, Quillon.Color color, List<QuestHudRow> rows)
    {
        // A node that is missing or not in progress ends the branch, even if parts of it are in
        // progress.
        if (!Nodes!.TryGetValue(nodeKey, out var state) || state.State != EQuestState.InProgress)
            return;

        // A quest with parts gives way to their rows and has none of its own. One with
        // AnySubQuestHandlerConfig is the exception: it shows as a single row, and its parts don't
        // show.
        if (quest.SubQuests is { Length: > 0 } parts && quest.HandlerConfig is not AnySubQuestHandlerConfig)
        {
            foreach (var part in parts.OfType<Quest>())
                CollectObjectives(part, QuestNodeKey.Combine(nodeKey, part.Id), color, rows);
            return;
        }

        var target = QuestTarget.Resolve(quest, state);
        rows.Add(new(quest.NameLocalizeKey, quest.DescriptionLocalizeKey, quest.KeyAction, target, BuildProgressText(state, target), color));
    }

    /// <summary>
    /// Progress is held between 0 and the target: 7 of 5 reads "5/5", and -1 reads "0/5". A target
    /// below 1 gives no text at all.
    /// </summary>
    private static string? BuildProgressText(QuestNodeState state, long target) =>
        target < 1 ? null : $"{Math.Clamp(state.Progress, 0, target)}/{target}";

    private void OnQuestsChanged() => Changed?.Invoke();

    private void OnSelectClothesReceived(QuestClothesOption[] options, uint money) => ClothesOffered?.Invoke(options, money);
}
