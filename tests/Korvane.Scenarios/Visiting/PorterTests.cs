/*
 * Plays a carrying job from the first talk to the pay, while a friend's client shows whether
 * others see the loads come and go. Begin takes the job, Fetch picks up a load, and Ring finds the
 * trigger that is active now, which is the pick-up or the set-down place in turn and null without
 * a shift. One load is lost on purpose, two are delivered and paid for, and a second shift ends
 * when the carrier is thrown down.
 */
using System.Numerics;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Minigames.DropboxMinigame;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Phone;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Visitors;

namespace Korvane.Scenarios.Visiting;

public sealed class PorterTests
{
    [Fact]
    public void A_newcomer_carries_two_loads_and_is_paid_for_them_while_a_friend_looks_on()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;
        var cash = money.GetMoney(EBalanceType.Cash);
        // Moves the friend, the second to enter, from the world's side, so that no walk is needed.
        using (visit.World.Enter())
            visit.World.Scopes.Newest.Resolve<Travels>().SendToStreet(visit.World.Scopes.Newest.Resolve<WorldPlayers>().All[1], new(-990, -2045));

        Begin();
        Fetch();
        // Goes a fifth of the way to the set-down place: with the ring 30 away, that is 6.
        visit.WalkTo(Vector3.Lerp(visit.Player.Position, Ring()!.Position, 0.2f)); // else the next load may be taken at once
        using (visit.Host.Enter())
            Assert.True(visit.Get<ScriptedAnimationService>().TryPlay("hail", returnToMotionOnEnd: true, null)); // which takes a hand, and so costs the load
        // A lost load leads back to the pick-up ring; the shift itself goes on, or Ring would be
        // null.
        visit.RunUntil(() => visit.Player.SyncClientData.CarryState == ECarryState.None && Ring()?.TriggerType == ECarryTriggerType.Start);
        visit.RunUntil(() => !friend.Host.Scenes.FindAll<PortableItem>().Any());
        using (visit.Host.Enter())
            visit.Get<ScriptedAnimationService>().Stop();
        for (var load = 0; load < 2; load++)
        {
            Fetch();
            // Goes on when the guide shows no path, or only the last stretch on foot.
            visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>() is null or { IsLastWalk: true }); // between the containers, as the sign leads
            friend.RunUntil(() => friend.Host.Scenes.FindAll<PortableItem>().Any(static load => load.View.Active));
            visit.WalkTo(Ring()!.Position);
            visit.RunUntil(() => visit.Host.Scenes.Find<DropboxMinigameView>() is not null);
            visit.Say("sms Hello");
            visit.Click("_noticeOpen"); // in the middle of it: the phone comes once the hands are free
            visit.SetDownLoad();
            visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 });
            visit.Hands.Key("escape");
        }

        visit.Say("meet 2");
        visit.Read();
        visit.Hands.Key("e");
        visit.Click("_jobEnd");
        // The pay comes with the end of the job, not with each load. At least 140 has to be added
        // to the cash noted at the start.
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) >= cash + 140);
        Assert.Null(Ring());
        visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>() is not null); // the quest leads on

        Begin();
        Fetch();
        visit.Say("shock 1"); // whoever is thrown down loses the load, and the shift ends
        // Unlike the load lost by the gesture, this one leaves no ring behind.
        visit.RunUntil(() => visit.Player.SyncClientData.CarryState == ECarryState.None && Ring() is null);
        visit.RunUntil(() => !friend.Host.Scenes.FindAll<PortableItem>().Any());

        void Begin()
        {
            visit.Say("meet 2");
            visit.See("_offerTalk"); // not the door behind him
            visit.Read();
            visit.Hands.Key("e");
            visit.See("_jobBegin");
            var toby = visit.Host.Scenes.FindAll<NetworkNpc>().MinBy(person => Vector3.Distance(person.Transform.Position, visit.Player.Position))!;
            // A dot product above 0.9 means that the player faces the nearest character within
            // about 26 degrees.
            Assert.True(Vector3.Dot(Vector3.Normalize(toby.Transform.Position - visit.Player.Position), visit.Player.Forward) > 0.9f, "talks with their back");
            visit.Click("_jobBegin");
            visit.RunUntil(() => Ring() is not null);
            // A missing path gives null, which equals no position, so this also waits for the
            // guide to appear.
            visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition == Ring()!.Position); // only one guide at a time
            visit.Read(); // until all of them stand and one is left
        }

        // Needs a running shift, as without one there is no ring to walk to.
        void Fetch()
        {
            visit.WalkTo(Ring()!.Position);
            visit.RunUntil(() => visit.Player.SyncClientData.CarryState == ECarryState.Hold);
        }

        CarryJobTrigger? Ring() => visit.Host.Scenes.FindAll<CarryJobTrigger>().FirstOrDefault(static ring => ring.Object.ActiveInHierarchy);
    }
}
