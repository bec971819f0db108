/*
 * Moves a car on its driver's client in ways that driving does not allow and checks what the
 * others get to see. The yard gives out the parked vehicle, the driver's copy of it and, in the
 * first test, a friend's copy, and the tests compare their positions. The second test covers the
 * counterpart: a jump that was announced beforehand must be accepted.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Network;

namespace Korvane.Scenarios.Driving;

/// <summary>What a driver's client makes up stays with that client, and not for long.</summary>
public sealed class CheatingTests : IDisposable
{
    private const uint Walnut = 3;

    /// <summary>
    /// xUnit creates the class anew for each case, so no two cases share a yard.
    /// </summary>
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(400, 0, 0, 0)]
    [InlineData(0, 900, 0, 0)]
    [InlineData(50_000, 0, 0, 0)]
    [InlineData(0, 0, 400, 2_000)]
    public void A_leap_or_a_mad_speed_is_taken_back(float aside, float up, float ahead, float speed)
    {
        var driver = _yard.Invite(default);
        var friend = _yard.Invite(new(-5, 0, 0));
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(driver, parked);
        var seen = _yard.Find<Car>(friend, parked);
        _yard.Run(1);
        var place = parked.Position;

        // Only the driver's copy is moved; the other two may learn of it solely through the
        // network.
        using (driver.Client.Host.Enter())
        {
            car.Rigidbody.Teleport(place + new Vector3(aside, up, ahead), Quaternion.Identity);
            car.Rigidbody.Velocity = new(0, 0, speed);
        }

        // Fifty steps of 0.02 make one second. Checking after each one also catches a leap that
        // shows only for a moment.
        for (var i = 0; i < 50; i++)
        {
            _yard.Run(0.02);
            Assert.InRange(Vector3.Distance(place, parked.Position), 0, 6);
            Assert.InRange(Vector3.Distance(place, seen.Transform.Position), 0, 6);
            Assert.InRange(parked.SpeedKmh, 0, 320);
        }

        // The driver's own copy may stray for a while, but must be back after that second.
        Assert.InRange(Vector3.Distance(place, car.Transform.Position), 0, 6);
        driver.Input = new() { Throttle = 1 };
        _yard.RunUntil(() => parked.Position.Z > place.Z + 20); // honest again, it drives
    }

    [Fact]
    public void Whom_the_city_sends_a_few_metres_on_arrives_there()
    {
        var driver = _yard.Invite(default);
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(driver, parked);
        driver.Input = new(0.2f, 0, 0); // so that it goes on telling where it is
        _yard.Run(1);
        var goal = parked.Position + new Vector3(9.5f, 0, 0);
        // The goal has to be announced before the car jumps: 9.5 m is more than the 6 m within
        // which the other test wants a car kept.
        parked.Networked.Object.Get<ReconcilingVehicleNetworkTransform>().Expect(goal);
        _yard.Run(0.3); // behind the curtain
        driver.Input = default;

        using (driver.Client.Host.Enter())
        {
            car.Rigidbody.Velocity = Vector3.Zero;
            car.Rigidbody.Teleport(goal, Quaternion.Identity);
        }

        _yard.Run(1);
        Assert.All([parked.Position, car.Transform.Position], place => Assert.InRange(Vector3.Distance(goal, place), 0, 1));
    }
}
