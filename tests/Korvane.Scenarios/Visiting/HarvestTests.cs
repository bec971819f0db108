/*
 * Plays farming and fishing the way a player does, from the rent or licence to the money, and
 * checks what others see meanwhile. Console words bring the player to a place, and Press, Walk,
 * GrowAndPick and Land do the handiwork through keys. GrowAndPick stops when the picking game is
 * open, and the tests click the plants themselves, so that they can try out interruptions in
 * between. Tests with a friend run a second visit in the same world.
 */
using System.Numerics;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FarmMinigame;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Phone;

namespace Korvane.Scenarios.Visiting;

public sealed class HarvestTests
{
    private const uint PlainRod = 501;
    private const int OwnCell = 12; // where the player keeps the rod, behind free ones

    [Fact]
    public void Strawberries_are_rented_dug_watered_picked_and_paid_for()
    {
        using var visit = new Visit();
        visit.Enter();
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;
        // Rent is paid in cash below, so the money has to be there first.
        visit.Say("money 1000");
        visit.Say("meet 7");
        visit.RunUntil(() => visit.Reads("free")); // the signs of the fields
        Press(visit, "_offerTalk");
        visit.Click("_jobBegin");
        visit.Click("_popUpCash");
        visit.Click("_crop1");
        visit.RunUntil(() => visit.Player.NetworkProviders.Get<Game.Core.Teleport.INetworkCommonProvider>()!.WorkData.IsWorking);
        // Read after the rent has been paid, so that the later difference is the wage alone.
        var cash = money.GetMoney(EBalanceType.Cash);

        visit.Say("field");
        GrowAndPick(visit);
        visit.Run(1.5);
        foreach (var plant in visit.Host.Scenes.FindAll<FarmMinigamePlant>())
            visit.Hands.Click(plant);
        // The sum must be exactly 30 more; any other amount lets the wait run out.
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) == cash + 30);

        visit.Say("meet 7");
        Press(visit, "_offerTalk");
        visit.Click("_jobEnd");
        visit.RunUntil(() => !visit.Player.NetworkProviders.Get<Game.Core.Teleport.INetworkCommonProvider>()!.WorkData.IsWorking);

        visit.Say("field");
        // After the job has ended, a field is taken again without a talk, so that the picking can
        // be broken off.
        visit.Click("_crop1");
        GrowAndPick(visit);
        visit.Say("knock"); // nobody picks on while lying there
        visit.RunUntil(() => visit.Hands.Find("_farmPick") is null);
    }

    [Fact]
    public void A_fish_is_hooked_landed_and_sold_while_a_friend_sees_the_line()
    {
        using var visit = new Visit();
        visit.Enter();
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;
        visit.Say("money 1000");
        visit.Say("meet 6");
        Press(visit, "_offerTalk");
        visit.Click("_fishingLicence");
        visit.Click("_popUpCash");
        visit.RunUntil(() => visit.Reads("Licence printed"));

        visit.Say("spot 1");
        visit.See("_offerFish");
        Walk(visit, "d", 0.75); // as far as the next spot, and back to the first one
        Walk(visit, "a", 0.75);
        Walk(visit, "w", 0.45);
        // Casting and reeling in at once must lead back to the first offer, with no fish needed.
        Press(visit, "_offerFish");
        Press(visit, "_offerReelIn");
        visit.See("_offerFish");

        using var friend = new Visit(visit);
        friend.Enter();
        visit.Say("spot 1");
        var bag = visit.Get<IPlayerInventoryService>();
        // The index is -1 until the rod is in the bag, and a swap needs a real cell.
        visit.RunUntil(() => CellOfRod() >= 0);
        bag.SwapCells(CellOfRod(), OwnCell);
        Press(visit, "_offerFish");
        visit.See("_offerReelIn");
        var place = visit.Player.Position;
        friend.Say("spot 1"); // right onto the angler's toes
        // Looked up in the friend's scene: the angler is the fishing system there that isn't the
        // local player's.
        visit.RunUntil(() => friend.Host.Scenes.FindAll<NetworkFishingSystem>().Any(static other => !other.IsLocalPlayer && other.CurrentState == EInteractionState.Idle));
        Land(visit);
        visit.RunUntil(() => visit.Reads("Landed"));
        // The newcomer must not push the angler at all, and is himself set down about half a unit
        // beside him.
        Assert.Equal(place, visit.Player.Position);
        Assert.InRange(Vector3.Distance(friend.Player!.Position, place), 0.4f, 0.7f);
        visit.Run(1);
        // After fishing the rod must be back in cell 12, although there are free cells before it.
        Assert.Equal(OwnCell, CellOfRod());

        var cash = money.GetMoney(EBalanceType.Cash);
        visit.Say("buyer fishmarket_1");
        // Ids 401 to 415 count as fish here; First throws if the bag holds none.
        var fish = bag.PlayerInventory!.Data.Cells!.First(static cell => cell.Id is >= 401 and <= 415).Id;
        visit.Click($"_item{fish}");
        visit.Click("_sell");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) > cash);

        int CellOfRod() => Array.FindIndex(bag.PlayerInventory!.Data.Cells!, static cell => cell.Id == PlainRod);
    }

    [Fact]
    public void Whoever_picks_sees_the_phone_and_the_street_only_afterwards_but_a_friend_at_once()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        visit.Say("meet 7");
        visit.RunUntil(() => visit.Reads("free"));
        visit.Say("field");
        visit.Click("_crop1");
        // The friend is fetched near before the picking starts, for the trade later on.
        visit.Say($"gethere {friend.Player!.OrderedPlayerId}");
        visit.RunUntil(() => Vector3.Distance(friend.Player.Position, visit.Player!.Position) < 3);
        GrowAndPick(visit);
        visit.Say("sms Hello");
        visit.Click("_noticeOpen");
        visit.Say("ring 555101");
        visit.RunUntil(() => visit.Host.Scenes.Find<CallView>() is { Alpha: 1 });
        visit.Run(1);
        // During the picking the chat is hidden, while the notice that was clicked stays unopened.
        Assert.Null(visit.Hands.Find("_chatTalk"));
        Assert.NotNull(visit.Hands.Find("_noticeOpen"));
        visit.Hands.Key("backspace");

        friend.Say($"trade {visit.Player!.OrderedPlayerId}");
        visit.Click("_popUpYes");
        visit.See("_tradeTitle");
        visit.Run(0.5);
        visit.Hands.Key("escape");
        // Closing the trade must leave the picking game open, since the plants are clicked after
        // it.
        visit.RunUntil(() => visit.Hands.Find("_tradeTitle") is null);
        visit.Run(0.5);
        foreach (var plant in visit.Host.Scenes.FindAll<FarmMinigamePlant>())
            visit.Hands.Click(plant);
        // Only now, with the plants picked, do the phone open and the notice go.
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 } && visit.Hands.Find("_noticeOpen") is null);
        visit.Run(0.5);
        visit.Hands.Key("escape");
        visit.See("_chatTalk");
    }

    [Fact]
    public void Who_was_elsewhere_when_the_rent_ended_reads_that_the_field_is_somebody_elses()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        visit.Say("field");
        Vector3 sign;
        // Read from the world rather than from the client. Single demands that exactly one field
        // is taken, so this comes before the friend rents one.
        using (visit.World.Enter())
            sign = visit.World.Scopes.Newest.Resolve<LocalWorld.Farm.FarmKeeper>().Fields.Single(static field => field.IsTaken).Sign;
        // The invariant culture keeps the decimal point that the command is written with. The
        // place is 5 units from the sign, near enough to read it.
        var there = FormattableString.Invariant($"tp {sign.X:0.0} {sign.Z - 5:0.0}");
        visit.Say(there);
        visit.RunUntil(() => visit.Reads("yours"));

        // He must be out of sight of the sign before the rent ends, as that is the case in
        // question.
        visit.Say("tp shop_1");
        visit.RunUntil(() => !visit.Reads("yours"));
        visit.Say("job porter");
        friend.Say(there);
        // Seeing "free" proves that the other job has ended the rent, and only then does the
        // friend take a field.
        friend.RunUntil(() => friend.Reads("free"));
        friend.Say("field");
        visit.Say(there);
        visit.RunUntil(() => visit.Reads("rented"));
    }

    /// <summary>
    /// The key is held for the given time and then let go; the half second lets the player come to
    /// a stop.
    /// </summary>
    private static void Walk(Visit visit, string key, double seconds)
    {
        visit.Hands.Input.State.Key(key, true, default);
        visit.Run(seconds);
        visit.Hands.Input.State.Key(key, false, default);
        visit.Run(0.5);
    }

    /// <summary>
    /// The offer must be on show before the key is pressed, or the press would go to nothing.
    /// </summary>
    private static void Press(Visit visit, string offer)
    {
        visit.See(offer);
        visit.Read();
        visit.Hands.Key("e");
    }

    internal static void GrowAndPick(Visit visit)
    {
        Press(visit, "_offerDig");
        // Each step waits for the state that the one before leads to, since the next offer depends
        // on it.
        visit.RunUntil(() => State() == EFarmPointState.Planted);
        Press(visit, "_offerWater");
        visit.RunUntil(() => State() == EFarmPointState.Grown);
        Press(visit, "_offerHarvest");
        visit.RunUntil(() => visit.Hands.Find("_farmPick") is not null);

        // The furthest state among the points of all farms in the scene. Without points it is
        // null, which equals no state, so the wait goes on.
        EFarmPointState? State() => visit.Host.Scenes.FindAll<NetworkFarm>().SelectMany(static farm => farm.PointVisuals).Select(static point => (EFarmPointState?)point.Value.State).Max();
    }

    /// <summary>As somebody does who has done it before; with a boot on the hook as well.</summary>
    private static void Land(Visit visit)
    {
        visit.RunUntil(() => visit.Host.Scenes.Find<FishingMinigame>()?.Fight is not null);
        var (held, keys) = (default(string), visit.Hands.Input.State);
        visit.RunUntil(() =>
        {
            // The fight vanishes when it is decided, either way, and that ends the steering.
            if (visit.Host.Scenes.Find<FishingMinigame>()?.Fight is not { } fight)
                return true;

            // Aims at where the hook will be in a quarter of a second, to brake in time. With the
            // fish at 0.60 and the hook at 0.50 moving at 0.5, the result is -0.025, so "a" is
            // pressed although the fish is still ahead.
            var way = fight.Fish.PositionNormalized - fight.Hook.PositionNormalized - fight.Hook.Velocity * 0.25f;
            var key = way > 0.02f ? "d" : way < -0.02f ? "a" : null;
            // Keys are sent only on a change, and the old one is let go before the new one goes
            // down, so both are not held together.
            if (key != held)
            {
                if (held is not null)
                    keys.Key(held, false, default);
                if (key is not null)
                    keys.Key(key, true, default);
                held = key;
            }

            return false;
        });
        // The fight can end with a key down, which would otherwise stay pressed and make the
        // player walk.
        if (held is not null)
            keys.Key(held, false, default);
    }
}
