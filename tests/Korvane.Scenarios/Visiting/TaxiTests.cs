using System.Numerics;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Scenarios.Visiting;

public sealed class TaxiTests
{
    [Fact]
    public void Whoever_takes_a_call_by_gamepad_has_the_handbrake_again()
    {
        using var visit = new Visit();
        visit.Enter();
        var taxi = visit.Get<TaxiService>();
        BeginShift(visit);
        visit.See("_taxiApply");
        visit.Hands.Pad("dpadDown");
        visit.Hands.Pad("south");
        visit.RunUntil(() => taxi.HasAppliedCall);
        visit.Run(1);
        visit.Hands.Pad("south");
        visit.Run(1);
        Assert.True(taxi.HasAppliedCall);

        // The price is written with it too, also by whoever was steering when the guest asked.
        visit.Hands.Input.State.Write("gamepad/leftStick", new Vector2(0.1f, -0.9f));
        visit.Say("jobstop");
        visit.See("_taxiOffer");
        visit.Run(1);
        visit.Hands.Input.State.Write("gamepad/leftStick", default(Vector2));
        foreach (var button in (string[])["south", "dpadRight", "south", "dpadLeft", "dpadLeft", "south", "south", "start"])
            visit.Hands.Pad(button);
        visit.RunUntil(() => taxi.HasActiveRide);
    }

    [Fact]
    public void A_driver_fetches_a_guest_agrees_on_a_price_and_is_paid_at_the_goal()
    {
        using var visit = new Visit();
        visit.Enter();
        var (money, taxi) = (visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!, visit.Get<TaxiService>());
        var cash = money.GetMoney(EBalanceType.Cash);
        visit.Say("quest wages"); // to the nearest cash machine, which is another one after each street
        BeginShift(visit);
        visit.Click("_taxiApply");
        visit.RunUntil(() => taxi.HasAppliedCall);
        visit.Hands.Key("escape");
        visit.Read();
        visit.Say("jobstop");
        Offer("9999");
        visit.RunUntil(() => visit.Hands.Find("_taxiOffer") is null);
        Offer("600");
        visit.RunUntil(() => taxi.HasActiveRide);
        Assert.Equal(2, visit.Get<IVehicleInteractionService>().Vehicle!.Transform.Object.Get<NetworkSeatsController>().SeatsSyncData.Count);

        visit.Run(2);
        Assert.Equal(taxi.RideDestination, visit.Get<MapPathService>().GetPath<NavigationPath>()!.TargetPosition);
        visit.Say("jobstop");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) >= cash + 600);
        visit.RunUntil(() => taxi is { HasActiveRide: false, HasAppliedCall: false });
        visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>() is not null); // the quest leads on

        void Offer(string price)
        {
            visit.See("_taxiOffer");
            visit.Read();
            visit.Hands.Type(price);
            visit.Hands.Key("enter");
        }
    }

    [Fact]
    public void The_list_of_calls_goes_with_the_job()
    {
        using var visit = new Visit();
        visit.Enter();
        BeginShift(visit);
        visit.See("_taxiApply");
        visit.Say("job off");
        visit.RunUntil(() => visit.Hands.Find("_taxiCalls") is null);
    }

    /// <summary>At the wheel, with the list of calls open.</summary>
    private static void BeginShift(Visit visit)
    {
        visit.Say("agl 2");
        visit.Say("job taxi");
        visit.Say("drive walnut");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Get<TaxiService>().ShowCallsView();
    }
}
