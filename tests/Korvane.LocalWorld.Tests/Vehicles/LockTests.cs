using System.Numerics;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class LockTests
{
    [Fact]
    public void Whoever_locks_a_car_of_the_city_has_its_only_key()
    {
        using var city = new TestCity();
        city.Enter(1);
        city.Enter(2);
        var (players, seating, locks) = (city.Resolve<WorldPlayers>(), city.Resolve<Seating>(), city.Resolve<VehicleLocks>());
        var (ada, bob) = (players.FindCharacter(1)!, players.FindCharacter(2)!);
        using var entered = city.World.Host.Enter();
        var car = city.Resolve<WorldVehicles>().Spawn(3, ada.Position, Quaternion.Identity);

        locks.Toggle(ada, car, EVehicleOutsideRadialMenuButtonType.Lock);
        locks.Toggle(bob, car, EVehicleOutsideRadialMenuButtonType.Lock);
        Assert.True(car.State.IsLocked);
        Assert.Equal("_vehicleIsLocked", seating.TryKeep(bob, car, car.Config.Layout.DriverSeat));
        Assert.Null(seating.TryKeep(ada, car, car.Config.Layout.DriverSeat));

        locks.Toggle(ada, car, EVehicleOutsideRadialMenuButtonType.Lock);
        Assert.Null(seating.TryKeep(bob, car, seating.FindPassengerSeat(car, bob)));
    }
}
