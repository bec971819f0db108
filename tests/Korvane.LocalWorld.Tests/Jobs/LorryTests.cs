using Korvane.Content.Vehicles;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Jobs;

public sealed class LorryTests : IDisposable
{
    private readonly TestCity _city = new() { ThrowsOnFault = false }; // these clients see no vehicles

    public void Dispose() => _city.Dispose();

    [Fact]
    public void An_order_that_somebody_has_taken_leaves_the_lists_of_the_others()
    {
        var drivers = Enumerable.Range(1, 6).Select(number => new Driver(_city, (uint)number)).ToArray();
        _city.RunUntil(() => drivers.All(static driver => driver.Orders.Length > 0));
        var wanted = drivers.SelectMany(static driver => driver.Orders).Where(static order => !order.IsGovernment)
            .GroupBy(static order => order.BusinessId).First(static same => same.Count() > 1).Key;
        var (first, second) = drivers.Where(driver => driver.Waits(wanted)).ToArray() is [var one, var other, ..] ? (one, other) : default;

        first.Work.SelectOrder(wanted);
        _city.RunUntil(() => drivers.All(driver => driver == first || !driver.Waits(wanted)));
        second.Work.SelectOrder(wanted); // chosen before the news came
        _city.RunUntil(() => second.Heard.Contains("_truckTaken"));
        second.Work.SelectOrder(second.Orders[0].BusinessId);
        _city.RunUntil(() => second.IsUnderWay);
    }

    [Fact]
    public void Nobody_gets_another_vehicle_for_a_loaded_lorry()
    {
        var driver = new Driver(_city, 1);
        var (player, loans) = (_city.Resolve<WorldPlayers>().FindCharacter(1)!, _city.Resolve<Loans>());
        _city.RunUntil(() => driver.Orders.Length > 0);
        Assert.Equal("_truckLoaded", loans.Check(player)?.Key);
        _city.Say("job off");
        _city.RunUntil(() => loans.Check(player) is null);
    }

    private sealed class Driver
    {
        public Driver(TestCity city, uint number)
        {
            var citizen = city.Enter(number);
            Heard = citizen.HearNotices();
            Work = citizen.Client.LocalPlayer!.Object.Get<NetworkTruckJobProvider>();
            Work.OrdersReceived += orders => Orders = orders;
            Work.OrdersChanged += orders => Orders = orders;
            Work.RideStarted += _ => IsUnderWay = true;
            var player = city.Resolve<WorldPlayers>().FindCharacter(number)!;
            city.Say($"as {player.OrderedId} agl 3");
            city.Say($"as {player.OrderedId} job lorry");
            city.Run(0.2);
            using (city.World.Host.Enter())
            {
                var lorry = city.Resolve<WorldVehicles>().All.Last(static vehicle => vehicle.Config.Ref.Id == Fleet.Lorry.Id);
                Assert.True(city.Resolve<Seating>().TryPutIn(player, lorry, lorry.Config.Layout.DriverSeat));
                city.Resolve<Seating>().Follow(player, EVehicleSeatState.GotIn);
                lorry.Networked.Object.Transform.Position = city.Resolve<Kerbs>().Near(Places.Named("store_1").Position).Road;
            }
        }

        public NetworkTruckJobProvider Work { get; }
        public List<string> Heard { get; }
        public SupplyOrderData[] Orders { get; private set; } = [];
        public bool IsUnderWay { get; private set; }

        public bool Waits(uint business) => Array.Exists(Orders, order => order.BusinessId == business);
    }
}
