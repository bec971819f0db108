/*
 * Puts a player with a lorry into an inhabited city and checks how cars driven by the world give
 * way when they are pushed or struck. A test picks a lane by its shape, fetches the lorry through
 * chat commands, clears away the other drivers and sets the lorry against those that are left. It
 * then holds the key or gives the lorry a speed, and measures how far a driver's place moves from
 * where it was. World objects are changed with the world entered, the player's lorry with the
 * visitor's host entered.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Korvane.Scenarios.Visiting;
using Quillon.Maths;

namespace Korvane.Scenarios.Driving;

/// <summary>Cars that the world itself drives, as a player meets them.</summary>
public sealed class TrafficTests : IDisposable
{
    private const uint Walnut = 3, Lorry = 114;

    private readonly Visit _visit = new(isInhabited: true);

    /// <summary>
    /// Both are looked up at each use and not kept, so they come from whichever scope is the newest
    /// at that moment.
    /// </summary>
    private Roadway Roadway => _visit.World.Scopes.Newest.Resolve<Roadway>();
    private WorldVehicles Vehicles => _visit.World.Scopes.Newest.Resolve<WorldVehicles>();

    public void Dispose() => _visit.Dispose();

    [Fact]
    public void A_lorry_shoves_a_car_out_of_its_way()
    {
        // Two lanes further in leave room on the left for the lorry, and the length leaves room
        // around the 60 m mark for the parked car as well.
        var lane = SharedCity.GetLanesAsync().Result.All.First(static lane => lane is { InnerLanes: 2, Length: > 120, Turns.Count: > 0 });
        var lorry = BringLorry(lane.At(60));
        var driver = StopCar(lane, lane.Along(Flat(lorry.Transform.Position)));
        var (place, left) = (driver.Place, new Vector3(lane.Left.X, 0, lane.Left.Y));
        // The lorry stands 6.5 m to the left of the car and faces it, so it hits its side. It is
        // set down from 0.2 m above its present height, so as not to start within the road.
        PutAt(lorry, new Vector3(place.X, lorry.Transform.Position.Y + 0.2f, place.Y) + left * 6.5f, -left);

        _visit.Hands.Input.State.Key("w", true, default);
        var end = _visit.Host.Time.RealTime + 10;
        // The clock ends the wait too, so a car that doesn't budge is reported by the assertion
        // below, with the distance it did move.
        _visit.RunUntil(() => Vector2.Dot(place - driver.Place, lane.Left) > 2 || _visit.Host.Time.RealTime > end);

        // The car is pushed away from the lane's left, so old place minus new one, taken along the
        // left, is positive. The wait ends just past 2 m, and anything above 3 would be a leap.
        Assert.InRange(Vector2.Dot(place - driver.Place, lane.Left), 2, 3);
        Assert.InRange(Vector2.Dot(Flat(lorry.Transform.Position) - place, lane.Left), 0, 4);
    }

    [Fact]
    public void A_car_that_is_struck_gives_way_at_once_by_its_weight()
    {
        const float Speed = 12;
        var lane = SharedCity.GetLanesAsync().Result.All.First(static lane => lane is { InnerLanes: 2, Length: > 120, Turns.Count: > 0 });
        var lorry = BringLorry(lane.At(60));
        var driver = StopCar(lane, lane.Along(Flat(lorry.Transform.Position)));
        var (place, left) = (driver.Place, new Vector3(lane.Left.X, 0, lane.Left.Y));
        PutAt(lorry, new Vector3(place.X, lorry.Transform.Position.Y + 0.2f, place.Y) + left * 6.5f, -left);
        using (_visit.Host.Enter())
            lorry.Rigidbody.Velocity = -left * Speed;

        var least = Speed;
        // The lowest speed within 0.7 s is kept, which covers the blow itself. A car that stood
        // like a wall would bring the lorry near 0; at least 6 of its 12 m/s must remain.
        for (var end = _visit.Host.Time.RealTime + 0.7; _visit.Host.Time.RealTime < end; _visit.Run(0.02))
            least = Math.Min(least, lorry.Rigidbody.Velocity.Length());
        Assert.InRange(least, Speed / 2, Speed);
        _visit.RunUntil(() => Vector2.Dot(place - driver.Place, lane.Left) > 3);
    }

    [Theory]
    [InlineData(8, Label = "by a blow")]
    [InlineData(0, Label = "by pressing on")]
    public void A_lorry_moves_a_whole_queue_whose_cars_touch(float speed)
    {
        const float Overlap = 0.03f;
        var lane = SharedCity.GetLanesAsync().Result.All.First(static lane => lane is { InnerLanes: 0, Length: > 120, Turns.Count: > 0, Street.Lanes: 2 });
        var lorry = BringLorry(lane.At(80));
        var (ahead, place) = (new Vector3(lane.Direction.X, 0, lane.Direction.Y), lane.At(80));
        // The lorry faces against the lane's direction, 6 m ahead of the front of the queue that
        // is set up below.
        PutAt(lorry, new Vector3(place.X, lorry.Transform.Position.Y + 0.2f, place.Y), -ahead);
        _visit.Run(1);

        LaneDriver[] queue;
        using (_visit.World.Enter())
        {
            // Three drivers stay and make up the queue.
            foreach (var other in Roadway.Drivers[3..])
                Vehicles.Remove(other.Vehicle);
            queue = [.. Roadway.Drivers];
            var front = 74f;
            foreach (var driver in queue)
            {
                var bounds = driver.Vehicle.Config.LocalBounds;
                // The origin of a car needn't be its middle, so centre and half length are taken
                // off to bring its nose to the front line. With a length of 4.5 m and a centre at
                // 0, the first is at 71.75 and the next at 67.28, 3 cm into the first.
                driver.Appear(lane, front - bounds.Center.Z - bounds.Scale.Z / 2);
                front -= bounds.Scale.Z - Overlap;
            }
        }

        _visit.Run(1);
        // The last car is the furthest from the lorry, so it moves only if the push goes through
        // those before it.
        var last = queue[^1].Place;
        using (_visit.Host.Enter())
            lorry.Rigidbody.Velocity = -ahead * speed;
        // The key is held only in the case without a starting speed; after a blow the lorry has
        // nothing but its momentum.
        _visit.Hands.Input.State.Key("w", speed == 0, default);
        for (var end = _visit.Host.Time.RealTime + 8; _visit.Host.Time.RealTime < end && Moved() < 0.5f;)
            _visit.Run(0.1);
        Assert.InRange(Moved(), 0.5f, 3);

        float Moved() => Vector2.Dot(last - queue[^1].Place, lane.Direction);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    private Car BringLorry(Vector2 place)
    {
        _visit.Enter();
        // The place is rounded to whole metres and written the same way under any culture; the
        // wait below allows 15 m of difference.
        _visit.Say(FormattableString.Invariant($"tp {place.X:0} {place.Y:0}"));
        _visit.RunUntil(() => Vector2.Distance(Flat(_visit.Player!.Position), place) < 15);
        _visit.Read();
        _visit.Say($"drive {Lorry}");
        _visit.RunUntil(() => _visit.Get<IVehicleInteractionService>().InVehicle);
        _visit.Run(1);
        // This is the player's own copy of the lorry, not the world's record of it, which PutAt
        // finds by the network id.
        return (Car)_visit.Get<IVehicleInteractionService>().Vehicle!;
    }

    /// <summary>In the innermost lane, behind a parked one. Nobody else is near.</summary>
    private LaneDriver StopCar(Lane lane, float along)
    {
        using var entered = _visit.World.Enter();
        // The first driver is kept for the test; the rest go with their vehicles, so that nobody
        // else can block or push.
        foreach (var other in Roadway.Drivers[1..])
            Vehicles.Remove(other.Vehicle);
        var (driver, inner) = (Roadway.Drivers[0], lane.Left * (lane.InnerLanes * Lane.Width));
        // The parked car stands 10 m further along the innermost lane and gives the driver a
        // reason to stay put behind it.
        var (position, rotation) = SharedCity.GetPlanAsync().Result.Terrain.PoseAt(lane.At(along + 10) + inner, lane.Direction);
        Vehicles.Spawn(Walnut, position, rotation);
        for (var frame = 0; frame < 2; frame++)
            Roadway.Update(0); // in a full city each second one must do
        // Each try may land in another lane, so it is repeated until the driver is within 1 m of
        // the innermost one, at most 100 times.
        for (var tries = 0; tries < 100 && Vector2.Distance(driver.Place, lane.At(along) + inner) > 1; tries++)
            driver.Appear(lane, along); // in any of its lanes
        return driver;
    }

    private void PutAt(Car car, Vector3 place, Vector3 facing)
    {
        // The world's side is told of the new place before the player's body jumps there; in the
        // opposite order the jump would reach it unannounced.
        using (_visit.World.Enter())
            Vehicles.Find(car.NetworkVehicle.NetId)!.Networked.Object.Get<ReconcilingVehicleNetworkTransform>().Expect(place);
        using (_visit.Host.Enter())
            car.Rigidbody.Teleport(place, Rotations.Look(facing));
    }
}
