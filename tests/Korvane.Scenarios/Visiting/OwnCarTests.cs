using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.Shop;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Scenarios.Visiting;

public sealed class OwnCarTests
{
    [Fact]
    public void Somebody_paints_tries_buys_finds_and_fills_a_car()
    {
        using var visit = new Visit();
        visit.Enter();
        var ownership = visit.Player!.NetworkProviders.Get<INetworkVehicleOwnershipProvider>()!;
        var money = visit.Player.NetworkProviders.Get<INetworkMoneyProvider>()!;
        visit.Say("money 20000");
        visit.Say("tp cars_1");
        visit.RunUntil(() => IsNear("cars_1"));
        visit.Say("park parking_1");
        visit.RunUntil(() => ownership.ParkingLotSyncData.Count == 1);

        visit.Say("dealer cars_1");
        visit.Click("_carPaint");
        visit.Click("_colorApply");
        visit.Click("_carTry");
        var vehicles = visit.Get<IVehicleInteractionService>();
        visit.RunUntil(() => vehicles.InVehicle);
        visit.Run(1);
        visit.Hands.Key("f"); // brought back early
        visit.RunUntil(() => visit.Get<VehicleShopService>() is { CurrentShopId: "cars_1", Interior: not null });
        visit.Click("_carBuy");
        visit.Click("_popUpCash");
        visit.RunUntil(() => ownership.VehiclesSyncData.Count == 1 && visit.Hands.Find("_carBuy") is null);
        Assert.Equal(500ul + 20_000 - 250 - 12_000, money.GetMoney(EBalanceType.Cash));

        visit.Say("drive kettle");
        visit.RunUntil(() => vehicles.InVehicle);
        visit.Say("fuel 10");
        var station = Places.Named("gas_station_1").Position;
        visit.Say($"tp {station.X} {station.Y} car");
        visit.See("_offerRefuel");
        visit.Hands.Key("e");
        visit.Click("_pumpFull");
        visit.Click("_popUpCash");
        visit.RunUntil(() => vehicles.Vehicle!.Fuel.LabelAmount > 40);

        bool IsNear(string place) => Vector2.Distance(new(visit.Player!.Position.X, visit.Player.Position.Z), Places.Named(place).Position) < 80;
    }
}
