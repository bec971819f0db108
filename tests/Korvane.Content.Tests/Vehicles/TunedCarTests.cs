/*
 * Checks the tuned cars of the fleet: that their part types are configured, have a place on the
 * body or the wheel and lie close to the hull, and that the choice of parts depends on a number in
 * a repeatable way. The names of the tuned models feed the first test, which looks the car up
 * again by name.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Content.Vehicles.Shaping;
using Korvane.Game.Core.Vehicle.Parts;

namespace Korvane.Content.Tests.Vehicles;

public sealed class TunedCarTests
{
    private static readonly VehicleMeshes Meshes = new();

    public static TheoryData<string> Names => [.. Fleet.All.Where(TunedCars.IsTuned).Select(static car => car.Model.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_part_has_its_place_on_the_car(string name)
    {
        var car = Fleet.All.First(car => car.Model.Name == name && TunedCars.IsTuned(car));
        var design = car.Model.Car!;
        // Inactive children count too, since a place may belong to a part that isn't shown. One
        // wheel is enough, as the set keeps just the types.
        var places = TunedCars.BuildBody(Meshes, car.Model).FindAllInChildren<CarPartPlace>(includeInactive: true)
            .Concat(TunedCars.BuildWheel(Meshes, car.Model, "FFFFFF").FindAllInChildren<CarPartPlace>(includeInactive: true))
            .Select(static place => place.PartType).ToHashSet();
        var (low, high) = (VehicleMeshes.HullOf(car.Model).Aggregate(Vector3.Min), VehicleMeshes.HullOf(car.Model).Aggregate(Vector3.Max));

        Assert.Empty(Enum.GetValues<ECarPartType>().Except(TunedCars.ConfigOf(car).ModelParts.Keys).Except([ECarPartType.None]));
        Assert.All(BoltOns.For(design), part =>
        {
            Assert.True(part.Type == ECarPartType.Interior || places.Contains(part.Type), $"{part.Name} has no place");
            if (part.Type is ECarPartType.Disk or ECarPartType.NumberPlate)
                return; // these are drawn around their own middle

            var bounds = TunedCars.Draw(part, design).Bounds;
            var margin = new Vector3(0.12f, 0.5f, 0.4f); // the hull ends well above the street
            // The smaller of two corners equals the hull's widened corner only if the part stays
            // inside it on all three axes; the larger corner works the same way. With a hull that
            // ends at 0.3 m, a part may reach down to -0.2 m.
            Assert.True(Vector3.Min(bounds.Min, low - margin) == low - margin && Vector3.Max(bounds.Max, high + margin) == high + margin,
                $"{part.Name} hangs in the air, from {bounds.Min} to {bounds.Max}");
        });
    }

    [Fact]
    public void Cars_of_a_model_differ_but_each_stays_as_it_is()
    {
        var model = TunedCars.ConfigOf(Fleet.All.First(TunedCars.IsTuned));

        Assert.Equal(TunedCars.PartsOf(model, 7), TunedCars.PartsOf(model, 7));
        // At least 16 of the 20 numbers must give different parts, so a few chance repeats are
        // allowed.
        Assert.True(Enumerable.Range(1, 20).Select(number => TunedCars.PartsOf(model, (uint)number)).Distinct().Count() > 15);
    }
}
