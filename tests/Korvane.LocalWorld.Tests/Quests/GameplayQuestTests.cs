/*
 * Plays GameplayQuest and RouteQuest with a real player of a TestCity and checks what they
 * announce, whom they reward and when they are open. Listen writes the start and the end of a
 * quest into _events, and _purse counts the rewards. Race gives the data that the tests vary.
 * Quests are started and ended through In, which enters the world, while _city.Run lets their
 * clock go on. xUnit builds a new instance for each test, so events, purse and city start afresh.
 */
using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.GameplayQuests;
using Korvane.Game.Core.GameplayQuests.Conditions;
using Korvane.Game.Core.GameplayQuests.Rewards;
using Korvane.Game.Core.GameplayQuests.Routes;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint.Table;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.References;
using Korvane.Game.Meta.Quest;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.LocalWorld.Tests.Quests;

/// <summary>Tasks of their own: with conditions, a clock and rewards.</summary>
public sealed class GameplayQuestTests : IDisposable
{
    /// <summary>
    /// The time limit of Race. Tests let Seconds + 5 = 35 pass to be certainly beyond it.
    /// </summary>
    private const uint Seconds = 30;

    private readonly TestCity _city = new();
    private readonly Purse _purse = new();
    private readonly List<string> _events = [];

    public GameplayQuestTests() => _city.Enter(1);

    /// <summary>
    /// Looked up at every use; the constructor has brought in the one citizen whom All[0] means.
    /// </summary>
    private IPlayer Ada => _city.Resolve<WorldPlayers>().All[0].Get<IPlayer>();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Whoever_wins_in_time_is_rewarded_and_may_try_again()
    {
        var race = Listen(new GameplayQuest(Race));
        In(() => race.Start(Ada));
        In(() => race.Start(Ada)); // counts for nothing
        In(() => race.Finish(true));
        // Runs past the time limit after the win: a clock still going would add "lost" to the
        // events.
        _city.Run(Seconds + 5);
        Assert.Equal(["started", "won"], _events);
        Assert.Equal(1, _purse.Count);

        In(() => race.Start(Ada));
        Assert.True(race.IsStarted);
        _city.Run(Seconds + 5);
        Assert.Equal(["started", "won", "started", "lost"], _events);
        // The second attempt ran out of time, so the purse keeps the 1 from the first and the
        // quest is open for another start.
        Assert.Equal((1, false), (_purse.Count, race.IsStarted));
    }

    [Fact]
    public void A_cancelled_task_says_nothing_and_its_clock_stops()
    {
        var race = Listen(new GameplayQuest(Race));
        In(() => race.Start(Ada));
        In(race.Cancel);
        // After the cancellation there is no player to win, so neither an event nor a reward may
        // follow.
        In(() => race.Finish(true));
        _city.Run(Seconds + 5);
        Assert.Equal(["started"], _events);
        Assert.Equal((0, null), (_purse.Count, race.Player));
    }

    [Fact]
    public void A_route_is_won_at_its_last_stop()
    {
        var template = new RouteQuest(Race with { TimerData = default }, new LocalTriggerTable(ETriggerType.Default, 3, [Stop("a", 40), Stop("b", 80)]));
        // Race already carries the same purse among its rewards. The count of 1 at the end shows
        // that the asset doesn't pay it a second time.
        var asset = new RouteQuestAsset(template) { Rewards = [new PurseAsset(_purse)] };
        // Two quests from one asset, of which only the first is listened to. The second must stay
        // at "a" while the first moves on to "b".
        var (route, other) = ((RouteQuest)Listen(asset.GetQuest()), (RouteQuest)asset.GetQuest());
        In(() => route.Start(Ada));
        In(() => other.Start(Ada));
        In(() => route.OnTriggered("b")); // not yet
        Assert.Equal("a", route.Point?.Id);
        In(() => route.OnTriggered("a"));
        Assert.Equal(("b", "a"), (route.Point?.Id, other.Point?.Id));
        In(() => route.OnTriggered("b"));
        Assert.Equal(["started", "won"], _events);
        Assert.Equal(1, _purse.Count);

        static LocalTriggerTable.Data Stop(string id, float x) => new(new TriggerIdReference(id), new PointData(new(x, 0, 0), Quaternion.Identity));
    }

    [Fact]
    public void Conditions_combine()
    {
        // An id is enough here, as the conditions ask the player for the state of the quest with
        // that id.
        var day = new Quest { Id = "first_day" };
        var (yes, no) = (new QuestInProgressConditionAsset("", day, EQuestState.InProgress), new QuestInProgressConditionAsset("_no", day, EQuestState.Finished));
        // Until the client's story has begun, "yes" wouldn't hold and the table below would be
        // wrong.
        _city.RunUntil(() => Ada.NetworkProviders.Get<INetworkQuestProvider>()!.GetQuestState(day.Id) == EQuestState.InProgress);
        // Without any parts, And holds and Or doesn't. For several quests at once it is enough
        // that one has the state: first_day is in progress, so the pair with lighthouse holds.
        foreach (var (condition, holds) in (List<(BaseConditionAsset, bool)>)
        [
            (yes, true), (no, false), (new NotConditionAsset("", no), true),
            (new AndConditionAsset(""), true), (new AndConditionAsset("", yes, yes), true), (new AndConditionAsset("", yes, no), false),
            (new OrConditionAsset(""), false), (new OrConditionAsset("", no, yes), true), (new OrConditionAsset("", no, no), false),
            (new AnyQuestsProgressConditionAsset("", EQuestState.None), true), (new AnyQuestsProgressConditionAsset("", EQuestState.Finished, day), false),
            (new AnyQuestsProgressConditionAsset("", EQuestState.InProgress, new Quest { Id = "lighthouse" }, day), true),
            (new HasJobConditionAsset(), false), (new HasFractionConditionAsset(), false),
        ])
        {
            Assert.Equal(holds, condition.GetCondition().IsAvailable(Ada));
            // A quest is open only if all its conditions hold. As "yes" holds, the result depends
            // on the second one alone.
            In(() => Assert.Equal(holds, new GameplayQuest(Race with { Conditions = [yes.GetCondition(), condition.GetCondition()] }).IsAvailable(Ada)));
        }
    }

    /// <summary>
    /// Built anew at each reading, so that a test can change it using "with"; the purse in it is
    /// shared.
    /// </summary>
    private GameplayQuestData Race => new(null, [_purse], new TimerData(HasTimer: true, Seconds, "_raceBegins", "_raceOver"), "_raceWon");

    /// <summary>
    /// Has to come before Start, or "started" would be missing; gives back the same quest so that
    /// it can wrap its creation.
    /// </summary>
    private GameplayQuest Listen(GameplayQuest quest)
    {
        quest.Started += () => _events.Add("started");
        quest.Finished += won => _events.Add(won ? "won" : "lost");
        return quest;
    }

    private void In(Action act)
    {
        using (_city.World.Host.Enter())
            act();
    }

    private sealed class Purse : IReward
    {
        public int Count { get; private set; }

        public void GiveReward(IPlayer player) => Count++;
    }

    private sealed record PurseAsset(IReward Reward) : BaseRewardAsset
    {
        public override IReward GetReward() => Reward;
    }
}
