/*
 * Plays scenarios with two visits in one city, the second being built from the first, to test
 * watching another player and being thrown down in flight. Orders go in as spoken words, links or
 * keys, and RunUntil then runs the game until positions, shown texts and the current action state
 * agree. DoingOf reads that state, so a step counts as done only once the player has really
 * changed what he does.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Interiors;

namespace Korvane.Scenarios.Visiting;

public sealed class WatchingTests
{
    [Fact]
    public void A_watcher_comes_along_into_rooms_and_far_away_and_is_back_when_the_watched_has_left()
    {
        using var visit = new Visit();
        visit.Enter();
        var start = visit.Player!.Position;
        using (var friend = new Visit(visit))
        {
            friend.Enter();
            visit.Say($"re {friend.Player!.OrderedPlayerId}");
            // The order matters: street to room, room to room, room to street, and street to room
            // again, so the watcher has to follow through each kind of change.
            foreach (var (order, isIndoors) in new[] { ("enter cafe_1", true), ("enter shop_1", true), ("tp far", false), ("enter cafe_1", true) })
            {
                // Taken before the order is given. Between cafe_1 and shop_1 an interior is loaded
                // before and after, so only the 50 metres show that the friend has moved.
                var place = friend.Player.Position;
                friend.Say(order);
                friend.RunUntil(() => Vector3.Distance(friend.Player.Position, place) > 50 && friend.Get<InteriorService>().IsInteriorLoaded == isIndoors);
                visit.RunUntil(() => !visit.Host.App.IsBusy && visit.Get<InteriorService>().IsInteriorLoaded == isIndoors
                    && Vector3.Distance(visit.Player.Position, friend.Player.Position) < 6 && Doing() == typeof(SpectateState));
            }
        }

        // The friend's visit has been disposed of by now, which is what ends the watching.
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get("_watchedLeft")));
        visit.RunUntil(() => Vector3.Distance(visit.Player.Position, start) < 1 && Doing() == typeof(IdleState));
        Assert.False(visit.Get<InteriorService>().IsInteriorLoaded);

        Type Doing() => DoingOf(visit);
    }

    [Fact]
    public void Whoever_follows_a_link_into_the_city_watches_the_player_whom_it_names()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        friend.Say("tp far");
        visit.Say("drop Lunch");
        visit.See("_lobbyPlay");
        using (visit.Host.Enter())
            visit.Host.App.ReportLink($"korvane://spectate?server=1&order={friend.Player!.OrderedPlayerId}");
        visit.See("_spawnHere");
        visit.ClickText(visit.Host.Texts.Get("_spawnStarted"));
        visit.Run(1);
        visit.Hands.Key("enter");
        // There is no player until the spawn is through, and DoingOf needs one, so the null check
        // has to come first.
        visit.RunUntil(() => visit.Player is not null && DoingOf(visit) == typeof(SpectateState));
        visit.RunUntil(() => Vector3.Distance(visit.Player!.Position, friend.Player.Position) < 6);
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get("_watching"))); // and the way back
    }

    [Fact]
    public void Whoever_says_yes_to_watching_somebody_over_the_menu_sees_them()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        visit.Read();
        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
        using (visit.Host.Enter())
            visit.Host.App.ReportLink($"korvane://spectate?server=1&order={friend.Player!.OrderedPlayerId}");
        visit.RunUntil(() => visit.Reads("Watch player"));
        visit.Read();
        visit.Hands.Key("enter");
        visit.RunUntil(() => DoingOf(visit) == typeof(SpectateState) && visit.Hands.Find("_pauseContinue") is null);
    }

    [Theory]
    [InlineData("fly", "knock")]
    [InlineData("fly", "shock 2")]
    [InlineData("re near", "knock")]
    public void Staff_who_are_thrown_down_in_the_air_lie_on_the_ground_and_fly_again_afterwards(string word, string blow)
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        // Measured before taking off, as the height that the fallen body is compared with.
        var ground = visit.Player!.Position.Y;
        visit.Say(word);
        visit.RunUntil(() => DoingOf(visit) != typeof(IdleState));
        // Only "fly" climbs by itself with the space key; with "re near" the blow falls wherever
        // that order has put the player.
        if (word == "fly")
        {
            visit.Hands.Input.State.Key("space", true, default);
            visit.RunUntil(() => visit.Player.Position.Y > ground + 50);
            visit.Hands.Input.State.Key("space", false, default);
        }

        visit.Say(blow);
        visit.RunUntil(() => DoingOf(visit) == typeof(RagdollState));
        visit.Run(1);
        // Someone thrown down from more than 50 metres up has to be within a metre of the starting
        // height after this short run, so a slow fall would fail here.
        Assert.InRange(visit.Player.Position.Y, ground - 1, ground + 1);
        visit.Say("revive");
        visit.RunUntil(() => DoingOf(visit) == typeof(IdleState));
        visit.Say("fly");
        visit.RunUntil(() => DoingOf(visit) == typeof(GodModeState));
    }

    /// <summary>
    /// Without a current state this gives void, which equals no state's type, so waits for a
    /// certain state go on instead of throwing.
    /// </summary>
    private static Type DoingOf(Visit visit) => visit.Player!.ActionStateMachine!.TryGetCurrentState(out var state) ? state.GetType() : typeof(void);
}
