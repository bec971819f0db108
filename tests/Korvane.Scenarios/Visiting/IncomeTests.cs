/*
 * Measures what four kinds of work earn in an hour and compares it with an expected income. Each
 * test prepares the job first and then hands its rounds to Measure, which reads cash, fuel and
 * time before and after, so the preparation costs nothing. The pauses for thinking, noticing and
 * aiming stand for a person's pace and weigh directly on the result. Since the tests are explicit,
 * they run only when asked for.
 */
using System.Numerics;
using Korvane.Content.Farm;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Farm;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Minigames.DropboxMinigame;
using Korvane.Game.Core.Minigames.FarmMinigame;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map.PathService;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Korvane.Visitors;

namespace Korvane.Scenarios.Visiting;

/// <summary>What an hour of work brings to somebody who knows it, after fuel. Each is played for some rounds, which takes minutes.</summary>
public sealed class IncomeTests(ITestOutputHelper output)
{
    /// <summary>
    /// FuelPrice is what one burnt unit takes off the income. A Tolerance of 0.2 accepts 4,720 to
    /// 7,080 where 5,900 is expected.
    /// </summary>
    private const float FuelPrice = 20, Tolerance = 0.2f;
    private const double Thinking = 3; // seconds for each choice
    private const double Noticing = 0.5, Aiming = 0.6; // seconds

    /// <summary>
    /// Measure adds this to the fuel at the start, or filling up would hide what was burnt. The
    /// test framework makes a new instance for each test, so it begins at zero.
    /// </summary>
    private float _filled; // units of fuel, on the way

    [Fact(Explicit = true)]
    public void An_hour_in_the_port()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("meet 2");
        visit.Read();
        Measure(visit, 5_900, () =>
        {
            visit.Say("job porter");
            visit.RunUntil(() => Ring() is not null);
            visit.Read();
            for (var load = 0; load < 8; load++)
            {
                // The ring is looked up anew for each walk, because the active one is first where
                // the load is picked up and then where it is set down.
                visit.WalkTo(Ring()!.Position);
                visit.RunUntil(() => visit.Player!.SyncClientData.CarryState == ECarryState.Hold);
                visit.WalkTo(Ring()!.Position);
                visit.RunUntil(() => visit.Host.Scenes.Find<DropboxMinigameView>() is not null);
                visit.SetDownLoad();
            }

            visit.Say("job off");
            visit.RunUntil(() => visit.Reads("Shift over"));
            visit.Run(1); // the purse shows it a moment later
        });

        // Gives null while no ring is active, which is why the shift waits for one before the
        // first walk.
        CarryJobTrigger? Ring() => visit.Host.Scenes.FindAll<CarryJobTrigger>().FirstOrDefault(static ring => ring.Object.ActiveInHierarchy);
    }

    /// <summary>All of it: now and then a guest waits where the last one gets out, and the next one a kilometre away.</summary>
    [Fact(Explicit = true)]
    public void An_hour_of_taxi_driving()
    {
        const int Tank = 58, Low = 20; // a long ride takes 13
        using var visit = new Visit();
        visit.Enter();
        visit.Say("agl 2");
        GoToStreet(visit, "taxi_1", "");
        visit.Read();
        visit.Say("job taxi");
        visit.Say("drive walnut");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        var (taxi, wheel) = (visit.Get<TaxiService>(), new Wheel(visit, kmh: 70));
        // Asks 250 and 220 more for each 1,000 units in a straight line from the player to the
        // goal: 2,000 units make 690. The cast drops any fraction.
        taxi.PriceRequested += goal => taxi.SendPrice(true, (uint)(250 + 220 * Vector3.Distance(taxi.PlayerPosition, goal) / 1000));
        Measure(visit, 8_400, () =>
        {
            // The time is looked at only between rides, so a ride begun just before the end is
            // still finished. Measure divides by the seconds really spent, which keeps the longer
            // run comparable.
            for (var end = visit.Host.Time.RealTime + 3600; visit.Host.Time.RealTime < end;)
            {
                // The pattern both compares the amount and keeps it in left. With 15 units left,
                // the command fills to 58 and 43 are noted as filled.
                if (((Car)visit.Get<IVehicleInteractionService>().Vehicle!).Fuel.LabelAmount is var left and < Low)
                {
                    visit.Say($"fuel {Tank}"); // the way to the pumps is spared, and not the price
                    _filled += Tank - left;
                }

                // The pause for thinking also gives the calls time to arrive; at least one must be
                // there when the nearest is chosen.
                taxi.RequestCalls();
                visit.Run(Thinking);
                taxi.RequestApplyCall(taxi.GetCallsData().MinBy(call => Vector3.Distance(call.Destination, taxi.PlayerPosition)).Id);
                visit.RunUntil(() => taxi.HasAppliedCall);
                wheel.DriveTo(taxi.AppliedCallData.Destination, () => HasStopped(visit, taxi.AppliedCallData.Destination));
                visit.RunUntil(() => taxi.HasActiveRide);
                visit.Run(Thinking); // to name the price
                wheel.DriveTo(taxi.RideDestination, () => !taxi.HasActiveRide);
                // Without this wait the finished call could still count as applied in the next
                // round, and the wait for the new one would end at once.
                visit.RunUntil(() => !taxi.HasAppliedCall);
            }

            visit.Run(2); // the last fare comes a moment later
        });
    }

    [Fact(Explicit = true)]
    public void An_hour_at_the_wheel_of_a_lorry()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("agl 4");
        visit.Say("meet 4");
        visit.Read();
        visit.Say("job lorry");
        visit.Read();
        visit.Say("jobstop");
        visit.See("_offerBoard");
        visit.Read();
        visit.Hands.Key("f");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        GoToStreet(visit, "truck_1", " car");
        visit.Read();
        var (truck, wheel, orders, isRiding) = (visit.Player!.NetworkProviders.Get<INetworkTruckJobProvider>()!, new Wheel(visit, kmh: 65), Array.Empty<SupplyOrderData>(), false);
        // These handlers only note what the provider reports; the loop below reads orders and
        // isRiding to know when to stop driving and when to go on.
        truck.OrdersReceived += received => orders = received;
        truck.RideStarted += _ => isRiding = true;
        truck.RideStopped += () => isRiding = false;
        Measure(visit, 11_500, () =>
        {
            for (var run = 0; run < 3; run++)
            {
                // Emptied before each run, or the list from the last one would end the drive to
                // the board at once.
                orders = [];
                visit.Run(1);
                wheel.DriveTo(visit.Get<MapPathService>().GetPath<NavigationPath>()!.TargetPosition, () => orders.Length > 0);
                visit.Run(Thinking);
                // Takes the order in the middle of the list, neither the first nor the last when
                // there are three or more: index 2 of five, index 0 of one.
                truck.SelectOrder(orders[orders.Length / 2].BusinessId);
                visit.RunUntil(() => isRiding);
                // The path is asked for again, since its target is a different one once the ride
                // has started.
                wheel.DriveTo(visit.Get<MapPathService>().GetPath<NavigationPath>()!.TargetPosition, () => !isRiding);
            }

            visit.Run(1);
        });
    }

    [Fact(Explicit = true)]
    public void An_hour_among_strawberries()
    {
        const int Plants = 6, Rounds = 4;
        using var visit = new Visit();
        visit.Enter();
        visit.Say("money 1000");
        visit.Say("meet 7");
        visit.See("_offerTalk");
        visit.Read();
        visit.Hands.Key("e");
        visit.Click("_jobBegin");
        visit.Click("_popUpCash");
        visit.Click("_crop1");
        visit.Say("field");
        visit.See("_offerDig");
        visit.Read();
        // Takes the six points nearest to the player from all farms. The sum below is divided by
        // Plants, so at least that many points must exist.
        var bed = visit.Host.Scenes.FindAll<NetworkFarm>().SelectMany(static farm => farm.PointVisuals).Select(static point => point.Value.Position)
            .OrderBy(place => Vector3.Distance(place, visit.Player!.Position)).Take(Plants).ToArray();
        var middle = bed.Aggregate(Vector3.Add) / Plants;
        // Sorting by the angle around the middle makes the walk a loop instead of a zigzag. A bed
        // straight along X from the middle has angle 0, one straight along Z a quarter turn.
        bed = [.. bed.OrderBy(place => MathF.Atan2(place.Z - middle.Z, place.X - middle.X))]; // once round
        // The first planting lies outside the measured time. Each round then harvests and plants
        // again, so four rounds hold four full cycles.
        PlantAll();
        Measure(visit, 6_400, () =>
        {
            for (var round = 0; round < Rounds; round++)
            {
                foreach (var place in bed)
                {
                    WorkAt(place, "_offerHarvest");
                    visit.RunUntil(() => visit.Hands.Find("_farmPick") is not null);
                    visit.Run(Noticing);
                    foreach (var fruit in visit.Host.Scenes.FindAll<FarmMinigamePlant>())
                    {
                        visit.Run(Aiming);
                        visit.Hands.Click(fruit);
                    }
                }

                PlantAll();
            }
        }, FarmTable.RentPerHour);

        void PlantAll()
        {
            foreach (var place in bed)
            {
                WorkAt(place, "_offerDig");
                WorkAt(place, "_offerWater");
                // Waits until the bed offers nothing more, so that the watering is over before the
                // walk to the next one.
                visit.RunUntil(() => Offer() is null);
            }
        }

        // Names the action that the interaction key would trigger now, or null when no button is
        // there or none is selected.
        string? Offer() => visit.Get<TriggerInteractionService>().TryGetInteractionButtonController(EInteractionController.Player, out var button)
            ? button.Selected?.OfferKey : null;

        // Walks only when the bed is more than 1.5 units away, so watering follows digging on the
        // spot. The key is pressed only after the wanted action is the one offered, or it could
        // trigger another.
        void WorkAt(Vector3 place, string offer)
        {
            if (Vector3.Distance(place, visit.Player!.Position) > 1.5f)
                visit.WalkTo(place);
            visit.RunUntil(() => Offer() == offer);
            visit.Run(Noticing);
            visit.Hands.Key("e");
        }
    }

    private static void GoToStreet(Visit visit, string place, string how)
    {
        // Picks the nearest lane that is wide and longer than 60. A start 30 along it leaves more
        // than 30 of road ahead.
        var lane = SharedCity.GetLanesAsync().Result.All.Where(static lane => lane is { Length: > 60, IsNarrow: false }).MinBy(lane => lane.DistanceTo(Places.Named(place).Position))!;
        // The invariant format keeps a decimal point in the command whatever the machine's
        // culture. The ending " car" is added by the lorry test, which is already at the wheel;
        // the taxi test passes nothing.
        visit.Say(FormattableString.Invariant($"tp {lane.At(30).X:0.0} {lane.At(30).Y:0.0}{how}"));
    }

    /// <summary>
    /// True within 9 units of the place and below 2 km/h, so driving past doesn't count. The player
    /// must be in a car when the place is near, because the speed is read from it.
    /// </summary>
    private static bool HasStopped(Visit visit, Vector3 place) =>
        Vector3.Distance(visit.Player!.Position, place) < 9 && ((Car)visit.Get<IVehicleInteractionService>().Vehicle!).Controller.SpeedKmh < 2;

    /// <param name="rent">An hour.</param>
    private void Measure(Visit visit, double expected, Action work, uint rent = 0)
    {
        var money = visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!;
        // Only cash is compared; money that reaches the bank doesn't count as earned.
        var (cash, fuel, start) = (money.GetMoney(EBalanceType.Cash), Fuel(), visit.Host.Time.RealTime);
        work();
        var (earned, burnt, seconds) = ((double)(money.GetMoney(EBalanceType.Cash) - cash), fuel + _filled - Fuel(), visit.Host.Time.RealTime - start);
        // Scales the gain to an hour and takes the hourly rent off afterwards. 3,000 earned with
        // 10 units burnt in 1,800 s is 2,800 in half an hour, thus 5,600 an hour before rent.
        var income = (earned - burnt * FuelPrice) / seconds * 3600 - rent;
        output.WriteLine($"${earned:0} and {burnt:0.0} units of fuel in {seconds:0} s: ${income:0} an hour");
        Assert.InRange(income, expected * (1 - Tolerance), expected * (1 + Tolerance));

        // Sums the fuel of all the world's vehicles, so nobody has to know which one was driven.
        // Those that stand still cancel out in the difference.
        float Fuel() => visit.World.Scopes.Newest.Resolve<WorldVehicles>().All.Sum(static vehicle => vehicle.Fuel);
    }
}
