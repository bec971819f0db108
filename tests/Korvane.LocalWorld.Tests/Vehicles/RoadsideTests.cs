/*
 * Checks where cars come to stand in the city: those called up by a chat command, the kerb places
 * that Roadside finds for a lorry, cars near rentable lots, and the narrow places of the parking
 * plan. The live checks run a StreetWatch or a TestCity, while streets, props and lanes come from
 * SharedCity. Overlap is judged on the ground plane, with X and Z as the two axes, by Footprint
 * rectangles that take half a length and half a width.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.LocalWorld.Tests.Inhabitants;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class RoadsideTests
{
    [Theory]
    [InlineData("spawn_1", 60, Label = "a square")]
    [InlineData("cafe_1", 60, Label = "narrow lanes")]
    [InlineData("shop_2", 60, Label = "a market among houses")]
    [InlineData("shop_4", 60, Label = "a street full of parked cars")]
    [InlineData("farm_1", 250, Label = "fields with a dust road")]
    [InlineData("store_4", 250, Label = "the open country")]
    public void Vehicles_that_somebody_wishes_for_stand_in_the_next_street_and_touch_nothing(string place, float farthest)
    {
        using var watch = new StreetWatch(seed: 41);
        watch.MoveTo(Places.Named(place).Position);
        watch.Run(5);
        var vehicles = watch.City.Resolve<WorldVehicles>();
        foreach (var model in (string[])["cauldron", "kettle", "skewer", "cauldron"])
        {
            // The new car is found by comparing with this snapshot, since the model can't tell it
            // apart: "cauldron" is asked for twice. The same set then serves as the obstacles,
            // which keeps the new car from being compared with itself.
            var before = vehicles.All.ToHashSet();
            watch.City.Say($"car {model}");
            var brought = vehicles.All.Single(vehicle => !before.Contains(vehicle));
            var middle = new Vector2(brought.Position.X, brought.Position.Z);

            Assert.InRange(Vector2.Distance(middle, watch.Player.Place), 0.9f, farthest);
            Assert.DoesNotContain(before, other => Ground(other).IsWithin(0, Ground(brought)));
        }
    }

    [Fact]
    public void A_lorry_is_parked_where_cars_before_and_behind_it_would_have_room_too()
    {
        using var city = new TestCity();
        city.Enter(1);
        // LocalBounds.Scale is the full size, so half of it gives the half length in Z and the
        // half width in X that Footprint.Along is fed below.
        var (plan, lorry) = (SharedCity.GetPlanAsync().Result, WorldVehicles.ConfigOf(114).LocalBounds.Scale / 2);
        for (var i = 0; i < 8; i++)
        {
            var point = city.Resolve<Roadside>().FindKerb(Places.Named("shop_4").Position, 114);
            var (ahead, middle) = (Vector3.Transform(Vector3.UnitZ, point.Rotation), new Vector2(point.Position.X, point.Position.Z));
            var ground = Footprint.Along(middle, Vector2.Normalize(new(ahead.X, ahead.Z)), lorry.Z, lorry.X);
            // Only props of the block whose centre is nearest to the kerb place are looked at. A
            // parked car counts as 4 m by 1.6 m, given as the halves 2 and 0.8.
            Assert.DoesNotContain(plan.Props[plan.Streets.Blocks.MinBy(block => Vector2.Distance(block.Centre, middle))!.Number],
                prop => prop.Kind == PropKind.Car && ground.IsWithin(0, Footprint.Along(prop.Place, prop.Facing, 2, 0.8f)));
        }
    }

    [Fact]
    public void No_stranger_parks_on_a_place_that_somebody_can_rent()
    {
        using var watch = new StreetWatch(seed: 41);
        var lots = watch.City.Resolve<ParkingLots>().All;
        // Several lots can share one parking, so Distinct saves a second visit to the same place.
        foreach (var parking in lots.Select(static lot => lot.Parking).Distinct())
        {
            watch.MoveTo(parking.Position);
            watch.Run(2);
            Assert.DoesNotContain(watch.City.Resolve<WorldVehicles>().All, vehicle =>
                !vehicle.Streaming.HasStreamer && lots.Any(lot => Vector3.Distance(lot.Point.Position, vehicle.Position) < 3));
        }
    }

    [Fact]
    public void Nobody_parks_on_a_tree_or_a_flower_box()
    {
        var (plan, lanes) = (SharedCity.GetPlanAsync().Result, SharedCity.GetLanesAsync().Result);
        var places = ParkingPlan.PlacesIn(plan, lanes).Where(static place => place.IsNarrow).ToList();

        // Without this count an empty list would let the next assertion pass without checking a
        // single place.
        Assert.InRange(places.Count, 1_000, int.MaxValue);
        // A place outside every block passes. The other props count as points, which must lie
        // outside a rectangle of 4 m by 1.8 m; ParkingPlace props are left out.
        Assert.DoesNotContain(places, place => plan.BlockAt(place.Place) is { } block && plan.Props[block.Number].Any(prop =>
            prop.Kind != PropKind.ParkingPlace && Footprint.Along(place.Place, place.Facing, 2, 0.9f).IsWithin(0, prop.Place)));
    }

    /// <summary>
    /// Lays a live vehicle flat on the ground. Dropping Y shortens the forward vector on a slope,
    /// hence the normalizing; it needs a forward that isn't vertical.
    /// </summary>
    private static Footprint Ground(WorldVehicle vehicle)
    {
        var (forward, size) = (vehicle.Networked.Object.Transform.Forward, vehicle.Config.LocalBounds.Scale / 2);
        return Footprint.Along(new(vehicle.Position.X, vehicle.Position.Z), Vector2.Normalize(new(forward.X, forward.Z)), size.Z, size.X);
    }
}
