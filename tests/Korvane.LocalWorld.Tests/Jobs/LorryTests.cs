/*
 * Lets players work as lorry drivers in a simulated city and checks what their clients are told
 * and what the server allows. Each test makes one or more Driver helpers, whose constructor enters
 * a citizen, starts the job and puts them at the wheel of a lorry by a store. The helper's event
 * handlers keep the latest orders, goal and ways, and the tests poll these with RunUntil while the
 * city's clock runs on.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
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
        // Picks a business that stands in at least two drivers' lists, since only then can one
        // take it from another. If no list overlapped, First would throw here.
        var wanted = drivers.SelectMany(static driver => driver.Orders).Where(static order => !order.IsGovernment)
            .GroupBy(static order => order.BusinessId).First(static same => same.Count() > 1).Key;
        var (first, second) = drivers.Where(driver => driver.Waits(wanted)).ToArray() is [var one, var other, ..] ? (one, other) : default;

        first.Work.SelectOrder(wanted);
        _city.RunUntil(() => drivers.All(driver => driver == first || !driver.Waits(wanted)));
        // By now the second driver's list has lost this order, so sending it anyway plays the late
        // click. It has to be refused with a notice, and the next lines show that the refused
        // driver can still take another order.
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
        // The refusal holds as soon as orders are there, before one is chosen; a null from Check
        // means that nothing stands against a loan.
        Assert.Equal("_truckLoaded", loans.Check(player)?.Key);
        _city.Say("job off");
        _city.RunUntil(() => loans.Check(player) is null);
    }

    [Fact]
    public void Whoever_drives_past_the_goal_is_led_back_but_not_to_a_store_where_they_have_loaded()
    {
        var driver = new Driver(_city, 1);
        _city.RunUntil(() => driver.Orders.Length > 0);
        var store = driver.Lorry.Position;
        Assert.Equal(0, DrivePast(store));
        driver.Work.SelectOrder(driver.Orders[0].BusinessId);
        _city.RunUntil(() => driver.IsUnderWay);
        Assert.Equal(1, DrivePast(driver.Goal));

        // Jumps the lorry from 40 before the place to 40 beyond it along X, with a matching speed
        // set at each stop, and counts the ways shown since then that lead exactly to that place.
        // The store has to give 0 and the goal 1.
        int DrivePast(Vector3 place)
        {
            var before = driver.Ways.Count;
            foreach (var metres in (ReadOnlySpan<float>)[-40, 0, 40])
            {
                driver.Lorry.Networked.Object.Get<CarInputSync>().Server.Velocity = new(15, 0, 0);
                driver.Lorry.Networked.Object.Transform.Position = place + Vector3.UnitX * metres;
                _city.Run(0.3);
            }

            return driver.Ways.Skip(before).Count(way => way == place);
        }
    }

    private sealed class Driver
    {
        public Driver(TestCity city, uint number)
        {
            var citizen = city.Enter(number);
            Heard = citizen.HearNotices();
            Work = citizen.Client.LocalPlayer!.Object.Get<NetworkTruckJobProvider>();
            // The handlers are attached before the job starts below, so the first list can't be
            // missed. Both events replace the whole array.
            Work.OrdersReceived += orders => Orders = orders;
            Work.OrdersChanged += orders => Orders = orders;
            Work.RideStarted += goal => (IsUnderWay, Goal) = (true, goal);
            citizen.Client.LocalPlayer.Object.Get<NetworkCommonProvider>().NavigationPathChanged += way => Ways.Add(way);
            var player = city.Resolve<WorldPlayers>().FindCharacter(number)!;
            city.Say($"as {player.OrderedId} agl 3");
            city.Say($"as {player.OrderedId} job lorry");
            city.Run(0.2);
            using (city.World.Host.Enter())
            {
                // Each driver brings a lorry into the same city, so this takes the last in the
                // list; that fits only while drivers are made one after another.
                Lorry = city.Resolve<WorldVehicles>().All.Last(static vehicle => vehicle.Config.Ref.Id == Fleet.Lorry.Id);
                Assert.True(city.Resolve<Seating>().TryPutIn(player, Lorry, Lorry.Config.Layout.DriverSeat));
                city.Resolve<Seating>().Follow(player, EVehicleSeatState.GotIn);
                Lorry.Networked.Object.Transform.Position = city.Resolve<Kerbs>().Near(Places.Named("store_1").Position).Road;
            }
        }

        public NetworkTruckJobProvider Work { get; }
        public List<string> Heard { get; }
        public SupplyOrderData[] Orders { get; private set; } = [];
        public WorldVehicle Lorry { get; }
        public List<Vector3?> Ways { get; } = [];
        public Vector3 Goal { get; private set; }
        public bool IsUnderWay { get; private set; }

        public bool Waits(uint business) => Array.Exists(Orders, order => order.BusinessId == business);
    }
}
