/*
 * Runs the stories of each player, from the saved log to the reward. Begin builds the trees from
 * Stories.Table, lays the saved rows over them, and GoOn follows the first story that is not
 * finished, down through RowHandler to a StepHandler. Facts from the chronicle are added to the
 * deeds in the QuestLog at once, while Update has the present step look at them twice a second at
 * most. Changes of a node come in through ChangeNodeState and NotifyNodeSettled, which rewrite the
 * log, run the callbacks and pay. A step must have been added before a player reaches its leaf.
 */
using System.Numerics;
using Korvane.Content.Quests;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Quest;
using Korvane.Game.Meta.Quest.Callback;
using Korvane.Game.Meta.Quest.Handler;
using Korvane.Game.Meta.Quest.Tree;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Quests;

/// <summary>
/// Lets each player live the stories, one after the other. What they have done is counted at once, but looked at only every
/// now and then: by then it lies on the disk, or has been taken back.
/// </summary>
public sealed class QuestKeeper(WorldPlayers players, WorldState state, Chronicle chronicle, Deals deals, Purses purses, ConsoleWords words, StaffRights rights, FrameTasks tasks)
    : INetworkQuestProviderCommands, INetworkQuestProviderRequests, IScopeStart, IUpdate
{
    private const float SecondsBetweenLooks = 0.5f;

    /// <summary>
    /// By step id, which is also the quest id of the leaf and the key in Deeds. A second step with
    /// the same id throws in Add.
    /// </summary>
    private readonly Dictionary<string, QuestStep> _steps = [];
    private float _toLook = SecondsBetweenLooks;

    /// <summary>Somebody wants to look into the boot that the first story begins with.</summary>
    public event Action<WorldPlayer>? CarOpened;

    /// <summary>
    /// Carries what the client sent, with null turned into an empty array; whoever listens has to
    /// check the choice.
    /// </summary>
    public event Action<WorldPlayer, QuestClothesOption[]>? ClothesChosen;

    public void OnScopeStart()
    {
        players.Entered += Begin;
        // Only a save that was written gives refused rewards another try.
        state.Saved += isWritten =>
        {
            foreach (var player in players.All)
            {
                if (isWritten && player.Object is not null)
                    RewardLate(player);
            }
        };
        chronicle.Told += fact => Count(fact, 1);
        // The same fact goes through the same Counts with the other sign, so a step's Counts must
        // give the same number both times.
        chronicle.TakenBack += fact => Count(fact, -1);
        words.Add("quest", $"quest done: the present step is over; quest pie: goes to that one; there are {string.Join(", ", Leaves.Select(static step => step.Id))}", call =>
        {
            // "done" ends the step through its handler, so the usual path of reward and next step
            // follows; GoTo sets states by hand instead.
            if (call.Text(0) == "done")
                call.Player.Visit<PresentStep>().Handler?.InvokeEnd(EQuestState.Finished);
            else
                GoTo(call.Player, call.Text(0));
        });
    }

    /// <summary>Once, by the class that tells the story.</summary>
    public void Add(QuestStep step) => _steps.Add(step.Id, step);

    /// <summary>
    /// False between steps and after the last story, when there is no handler.
    /// </summary>
    public bool IsAt(WorldPlayer player, string step) => player.Visit<PresentStep>().Handler?.Step.Id == step;

    public void Update(float delta)
    {
        // The rest is dropped, not carried over: with frames of 0.2 s the look comes after 0.6 s,
        // yet the step is told 0.5.
        if ((_toLook -= delta) > 0)
            return;

        _toLook = SecondsBetweenLooks;
        // Backwards, so that if the player looked at drops out of the list, only those already
        // seen move up.
        for (var i = players.All.Count - 1; i >= 0; i--)
        {
            if (players.All[i] is { Object: not null, HasEntered: true } player)
                player.Visit<PresentStep>().Handler?.Look(SecondsBetweenLooks);
        }
    }

    public void CmdRequestGps(NetworkQuestProvider provider, string nodeKey, ClientConnection sender)
    {
        // A key of any other node than the present one is passed over in silence.
        if (sender.Player().Visit<PresentStep>().Handler is { } present && present.Node.Key == nodeKey)
            sender.Player().Notify(ENotificationType.Log, present.TryLead() ? "_questWay" : "_questNoWay");
    }

    public void CmdOpenStartQuestCar(NetworkQuestProvider provider, ClientConnection sender) => CarOpened?.Invoke(sender.Player());

    public void CmdSelectClothes(NetworkQuestProvider provider, QuestClothesOption[] options, ClientConnection sender) =>
        ClothesChosen?.Invoke(sender.Player(), options ?? []);

    public void CmdResetQuest(NetworkQuestProvider provider, string questId, ClientConnection sender)
    {
        // The id is that of a whole story, by which Trees is keyed. Null is replaced because a
        // dictionary throws on a null key, and the right is asked for only once the story is
        // found.
        if (provider.Trees.TryGetValue(questId ?? "", out var story) && rights.TryUse(sender, "quest reset", questId!))
            Restart(sender.Player(), [story]);
    }

    public void CmdResetAllQuests(NetworkQuestProvider provider, ClientConnection sender)
    {
        if (rights.TryUse(sender, "quest reset", "all"))
            Restart(sender.Player(), provider.Trees.Values);
    }

    public void ChangeNodeState(NetworkQuestProvider provider, QuestNode node)
    {
        var player = PlayerOf(provider);
        // Has to be read before Write, which builds the rows anew from the trees and may put this
        // very node among them.
        var isNew = player.State.Get<QuestLog>().Rows.All(row => row.Id != node.Key);
        ProjectNode(provider, node);
        Write(player, provider);
        // A node resumed from the log has its row already, so its callbacks and Began don't run a
        // second time.
        if (!isNew || node.State != EQuestState.InProgress)
            return;

        foreach (var callback in node.Quest.Callbacks)
            QuestCallback.For(callback)?.Start(player.Get<IPlayer>(), node.Quest, callback);
        if (node.IsLeaf)
            _steps[node.Quest.Id].Began?.Invoke(player);
    }

    public void ProjectNode(NetworkQuestProvider provider, QuestNode node)
    {
        provider.States[node.Key] = NetworkQuestProvider.BuildNodeState(node);
        // Any change may move the active node, so it is resolved anew over all the trees.
        SetActiveNode(provider, QuestActiveNode.Resolve(provider.Trees.Values));
    }

    public void SetProgress(NetworkQuestProvider provider, QuestNode node) => ProjectNode(provider, node);

    public void NotifyNodeSettled(NetworkQuestProvider provider, QuestNode node)
    {
        var player = PlayerOf(provider);
        // Written before the reward is begun, so the log holds the end of the node even if the
        // payment is refused.
        Write(player, provider);
        foreach (var callback in node.Quest.Callbacks)
            QuestCallback.For(callback)?.End(player.Get<IPlayer>(), node.Quest, node.State, callback);
        if (node.State == EQuestState.Finished && node.Quest.Reward != default)
            tasks.Detach(RewardAsync(player, node));
    }

    public void SetActiveNode(NetworkQuestProvider provider, string nodeKey) => provider.Server.ActiveNodeKey = nodeKey;

    public void ShowDisplayQuest(NetworkQuestProvider provider, Quest root, IReadOnlyDictionary<string, EQuestState> children)
    {
        // Put into States alone and not into Trees: such a quest is neither saved nor followed,
        // and ShowAll wipes it.
        provider.States[root.Id] = new(EQuestState.InProgress, 0, 0);
        foreach (var (id, state) in children)
            provider.States[QuestNodeKey.Combine(root.Id, id)] = new(state, 0, 0);
        SetActiveNode(provider, root.Id);
    }

    public void HideDisplayQuest(NetworkQuestProvider provider, Quest root)
    {
        // Copied to an array first, since the loop removes from the collection that it reads the
        // keys of.
        foreach (var key in provider.States.Keys.Where(key => QuestNodeKey.GetRootId(key) == root.Id).ToArray())
            provider.States.Remove(key);
        ServerResolve(provider);
    }

    public void ServerResolve(NetworkQuestProvider provider) => SetActiveNode(provider, QuestActiveNode.Resolve(provider.Trees.Values));

    public void SendStartQuestSelectClothes(NetworkQuestProvider provider, QuestClothesOption[] options, uint money) =>
        provider.Server.TargetSendStartQuestSelectClothes(options, money);

    public void AddQuestGpsTarget(NetworkQuestProvider provider, Vector3 position) => provider.Server.TargetAddQuestGpsTarget(position);

    public void RemoveQuestGpsTarget(NetworkQuestProvider provider) => provider.Server.TargetRemoveQuestGpsTarget();

    /// <summary>
    /// Builds fresh trees at each call, so its nodes carry no player's state; only the quests and
    /// their order are of use.
    /// </summary>
    private static IEnumerable<Quest> Leaves => Stories.Table.Quests.SelectMany(static story => QuestTreeFactory.Build(story).Nodes)
        .Where(static node => node.IsLeaf).Select(static node => node.Quest);

    private WorldPlayer PlayerOf(NetworkQuestProvider provider) => players.FindObject(provider.NetId)!;

    /// <summary>
    /// The trees must stand before the saved rows are applied, and GoOn comes last because it
    /// starts handlers on the states found there.
    /// </summary>
    private void Begin(WorldPlayer player)
    {
        var provider = player.Get<NetworkQuestProvider>();
        foreach (var story in Stories.Table.Quests)
            provider.Trees[story!.Id] = QuestTreeFactory.Build(story);
        foreach (var saved in QuestSnapshotReader.Read(player.State.Get<QuestLog>().Rows, Stories.Table))
            provider.Trees[saved.RootId].Apply(saved);
        ShowAll(provider);
        RewardLate(player);
        GoOn(player);
    }

    /// <summary>With the first story that has not been lived yet.</summary>
    private void GoOn(WorldPlayer player)
    {
        // Trees keep the order of the table. When all are finished, nothing is started and the
        // player has no present step.
        if (player.Get<NetworkQuestProvider>().Trees.Values.FirstOrDefault(static story => story.Root.State != EQuestState.Finished)?.Root is not { } next)
            return;

        next.Handler = Follow(player, next);
        // Each finished story starts the next through the same method; any other end stops the
        // chain.
        next.Handler.Ended += (_, _, state) =>
        {
            if (state == EQuestState.Finished)
                GoOn(player);
        };
        if (next.State == EQuestState.InProgress)
            next.Handler.ResumeTrack(player.Get<IPlayer>());
        else
            next.Handler.StartTrack(player.Get<IPlayer>());
    }

    private QuestHandler Follow(WorldPlayer player, QuestNode node)
    {
        // The row handler gets this method back for its parts, so rows may lie within rows to any
        // depth.
        if (!node.IsLeaf)
            return new RowHandler(node, part => Follow(player, part));

        var step = new StepHandler(node, _steps[node.Quest.Id], player);
        step.Ended += (_, _, state) =>
        {
            // A step that was fulfilled when it began gives this notice in place of its Ended
            // action. The reward doesn't depend on that: NotifyNodeSettled pays it either way.
            if (state == EQuestState.Finished && step.WasDoneBefore)
                player.Notify(new NotificationData(ENotificationType.Log, 0, "_questAlready", true, [node.Quest.NameLocalizeKey], true, NotificationData.AllParametersMask));
            else if (state == EQuestState.Finished)
                step.Step.Ended?.Invoke(player);
        };
        return step;
    }

    private void Count(Fact fact, int sign)
    {
        if (fact.Who.Kind != HolderKind.Character)
            return;

        // Counted for each step that wants the fact, not just the present one; that is how
        // CountsEarlier can find deeds from before the step.
        foreach (var step in _steps.Values)
        {
            if (step.Counts?.Invoke(fact) is { } done and not 0)
            {
                var deeds = state.Of(fact.Who).Get<QuestLog>().Deeds;
                // A fact worth 2 takes 5 to 7, and back to 5 when it is taken back.
                deeds[step.Id] = deeds.GetValueOrDefault(step.Id) + sign * done;
            }
        }
    }

    private void Write(WorldPlayer player, NetworkQuestProvider provider)
    {
        // The whole list is replaced from the trees, and a negative start value is stored as null.
        player.State.Get<QuestLog>().Rows =
        [
            .. provider.Trees.Values.SelectMany(static story => story.ToSnapshot().Nodes!).Select(static node => new QuestsResponse
            {
                Id = node.Key, Status = node.State, Value = node.StartValue < 0 ? null : node.StartValue,
            }),
        ];
        state.Keep(player.Holder);
    }

    /// <summary>There may be room now for what the disk has refused.</summary>
    private void RewardLate(WorldPlayer player)
    {
        var unpaid = player.State.Get<QuestLog>().Unpaid;
        // Remove picks the node and strikes its key in one go, so another save during the payment
        // doesn't pay twice. RewardAsync puts the key back if it is refused again.
        foreach (var node in player.Get<NetworkQuestProvider>().Trees.Values.SelectMany(static story => story.Nodes).Where(node => unpaid.Remove(node.Key)))
            tasks.Detach(RewardAsync(player, node));
    }

    /// <summary>A present, not a wage: or accounts that live nothing but their first day would make somebody rich.</summary>
    private async Task RewardAsync(WorldPlayer player, QuestNode node)
    {
        var (money, experience) = node.Quest.Reward;
        var refusal = await deals.CloseAsync(
            new(player.Holder, Verb.Finished, $"quest {node.Quest.Id}", experience, money), purses.Pay(Holder.City, player.Holder, money));
        // The node stays finished; only its key is kept, and RewardLate tries again after a
        // written save or when the player enters. A reward of experience alone is given without a
        // notice.
        if (player.Answer(refusal) != EResult.Success)
            player.State.Get<QuestLog>().Unpaid.Add(node.Key);
        else if (money > 0)
            player.Notify(ENotificationType.Success, "_questReward", MoneyFormatter.Format(money));
    }

    private void Restart(WorldPlayer player, IEnumerable<QuestTree> stories) => Rewrite(player, () =>
    {
        foreach (var story in stories)
        {
            story.Reset();
            // Otherwise a step that counts earlier deeds would be done again the moment it began.
            foreach (var node in story.Nodes)
                player.State.Get<QuestLog>().Deeds.Remove(node.Quest.Id);
        }
    });

    /// <summary>All before it counts as lived, without its rewards.</summary>
    private void GoTo(WorldPlayer player, string step)
    {
        // Asked before anything is changed, so a misspelt step leaves the player where they were.
        if (Leaves.All(leaf => leaf.Id != step))
            throw new ConsoleException($"There is no step {step}");

        var stories = player.Get<NetworkQuestProvider>().Trees.Values;
        Rewrite(player, () =>
        {
            foreach (var story in stories)
                story.Reset();
            // With leaves a, b and c, going to c finishes a and b and leaves c at None.
            foreach (var leaf in stories.SelectMany(static story => story.Nodes).Where(static node => node.IsLeaf).TakeWhile(leaf => leaf.Quest.Id != step))
                leaf.State = EQuestState.Finished;
            // Backwards, so that an inner part has its state before the outer one asks for
            // AllChildrenFinished. A part only half done gets None and is started, not resumed.
            foreach (var part in stories.SelectMany(static story => story.Nodes).Where(static node => !node.IsLeaf).Reverse())
                part.State = part.AllChildrenFinished ? EQuestState.Finished : EQuestState.None;
            // The step itself and all after it lose their deeds, or old ones could end them at
            // once.
            foreach (var leaf in stories.SelectMany(static story => story.Nodes).Where(static node => node is { IsLeaf: true, State: EQuestState.None }))
                player.State.Get<QuestLog>().Deeds.Remove(leaf.Quest.Id);
        });
    }

    private void Rewrite(WorldPlayer player, Action change)
    {
        // The old handler lets go first: it clears the present step and its line on the map while
        // the tree still fits it. GoOn comes last, once the new states are written and shown.
        player.Visit<PresentStep>().Handler?.EndTrack();
        change();
        Write(player, player.Get<NetworkQuestProvider>());
        ShowAll(player.Get<NetworkQuestProvider>());
        GoOn(player);
    }

    private static void ShowAll(NetworkQuestProvider provider)
    {
        // Emptied first, because nodes that have gone back to None are not written below and would
        // otherwise stay on show.
        provider.States.Clear();
        foreach (var node in provider.Trees.Values.SelectMany(static story => story.Nodes).Where(static node => node.State != EQuestState.None))
            provider.States[node.Key] = NetworkQuestProvider.BuildNodeState(node);
    }
}
