/*
 * Plays one lorry job from the offer to the wages and on to the quest that follows. The test talks
 * to the world with spoken commands, works the screens with keys and clicks, and compares the cash
 * at the end with the sum noted at the start.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map.PathService;

namespace Korvane.Scenarios.Visiting;

public sealed class LorryTests
{
    [Fact]
    public void A_borrowed_lorry_is_loaded_and_brings_its_driver_wages_at_the_place_of_their_choice()
    {
        using var visit = new Visit();
        visit.Enter();
        var (money, vehicles) = (visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!, visit.Get<IVehicleInteractionService>());
        var cash = money.GetMoney(EBalanceType.Cash);
        visit.Say("agl 3");
        visit.Say("job lorry");
        visit.Read();
        // The same command serves three stages: here it leads to the offer, in the lorry to the
        // loading and the orders, and after the choice to the pay.
        visit.Say("jobstop");
        visit.See("_offerBoard");
        visit.Read();
        visit.Run(1); // nobody gets in before they have landed on their feet
        visit.Hands.Key("f");
        visit.RunUntil(() => vehicles.InVehicle);
        visit.Run(1);

        visit.Say("jobstop");
        visit.See("_truckLoading");
        visit.See("_truckOrders");
        visit.Read();
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Hands.Find("_truckOrders") is null);
        visit.Hands.Key("m"); // where do those places lie?
        visit.See("_mapStreet");
        visit.Run(15);
        // The orders were left open to look at the map, and the map must still be there after this
        // long run.
        Assert.NotNull(visit.Hands.Find("_mapStreet"));
        visit.Hands.Key("m");
        visit.See("_truckOrders");
        visit.Read();
        visit.Hands.Key("tab"); // over the cross, which comes last
        visit.Run(15); // the question comes once more
        visit.Hands.Key("enter");
        visit.Click("_truckGo");
        visit.RunUntil(() => visit.Hands.Find("_truckGo") is null);

        visit.Say("jobstop");
        // Measured against the cash from before the job: whoever began with 200 must reach 1,200.
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) >= cash + 1_000);

        visit.Say("job off");
        visit.RunUntil(() => visit.Reads("Curtain"));
        visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>() is not null); // the quest leads on
    }
}
