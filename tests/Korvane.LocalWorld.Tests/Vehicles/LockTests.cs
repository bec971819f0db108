/*
 * Checks who may lock, open and enter a car, and what the people around it are told. Calls to the
 * world's services are made inside World.Host.Enter(), while requests through a client need Run
 * afterwards before an answer can be read. A refusal comes back as the key of a notice, and null
 * means that it was allowed.
 */
using System.Numerics;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.VehicleSystem;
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

        // Ada is the first to lock a car that has no owner, and this gives her the key. Bob's
        // attempt right after it must change nothing, or the car would be open again.
        locks.Toggle(ada, car, EVehicleOutsideRadialMenuButtonType.Lock);
        locks.Toggle(bob, car, EVehicleOutsideRadialMenuButtonType.Lock);
        Assert.True(car.State.IsLocked);
        Assert.Equal("_vehicleIsLocked", seating.TryKeep(bob, car, car.Config.Layout.DriverSeat));
        Assert.Null(seating.TryKeep(ada, car, car.Config.Layout.DriverSeat));

        locks.Toggle(ada, car, EVehicleOutsideRadialMenuButtonType.Lock);
        // Once she has unlocked it, anybody may get in, and so Bob gets a passenger seat.
        Assert.Null(seating.TryKeep(bob, car, seating.FindPassengerSeat(car, bob)));
    }

    [Fact]
    public void Two_with_a_key_who_lock_a_car_at_once_want_the_same()
    {
        using var city = new TestCity();
        Citizen[] family = [city.Enter(1), city.Enter(2)];
        var heard = family[1].HearNotices();
        WorldVehicle car;
        using (city.World.Host.Enter())
        {
            // Character 1 owns the car and character 2 holds a key to it, so both may lock it.
            car = city.Resolve<WorldVehicles>().Spawn(3, city.Resolve<WorldPlayers>().FindCharacter(1)!.Position, Quaternion.Identity,
                prepare: car => car.GiveTo(OwnerData.CreatePrivateData(1, 2)));
        }

        city.Run(0.5);
        // Both requests are sent before time goes on. If each simply switched the lock, the second
        // would undo the first and the car would end as it began; the two have to count as one
        // wish. The second round checks the same for unlocking.
        foreach (var (isLocked, answer) in (ReadOnlySpan<(bool, string)>)[(true, "_vehicleLocked"), (false, "_vehicleUnlocked")])
        {
            foreach (var citizen in family)
                citizen.Client.LocalPlayer!.Object.Get<NetworkVehicleInteractionProvider>().SendToggleLock(car.NetId);
            city.Run(1);
            Assert.Equal((isLocked, answer), (car.State.IsLocked, heard[^1]));
        }
    }

    [Fact]
    public void Who_sits_in_a_locked_car_is_told_once_of_a_friend_at_its_door()
    {
        using var city = new TestCity();
        var heard = city.Enter(1).HearNotices();
        city.Enter(2);
        var (players, seating, keeper) = (city.Resolve<WorldPlayers>(), city.Resolve<Seating>(), (INetworkVehicleInteractionProviderCommands)city.Resolve<VehicleKeeper>());
        var (ada, bob) = (players.FindCharacter(1)!, players.FindCharacter(2)!);
        using (city.World.Host.Enter())
        {
            var car = city.Resolve<WorldVehicles>().Spawn(3, ada.Position, Quaternion.Identity, prepare: car => car.GiveTo(OwnerData.CreatePrivateData(ada.CharacterId)));
            car.State.Server.IsLocked = true;
            city.Resolve<Travels>().Put(bob, car.Position + Vector3.UnitX * 2);
            // TryPutIn gives her the seat and Follow reports that she has got in; only then does
            // she sit in the car for the others.
            seating.TryPutIn(ada, car, car.Config.Layout.DriverSeat);
            seating.Follow(ada, EVehicleSeatState.GotIn);
            // Bob asks twice without any time between, and she may hear only one knock.
            for (var i = 0; i < 2; i++)
                keeper.CmdRequestGetInNearest(bob.Get<NetworkVehicleInteractionProvider>(), car.NetId, bob.Connection);
        }

        city.Run(0.5);
        Assert.Single(heard, "_vehicleKnock");
    }
}
