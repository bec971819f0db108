/*
 * Builds the solid parts of the city around the hospital beds in a test world, then checks that
 * each bed's point is level with the ground below and has room around it.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Triggers;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Content.Tests.City;

public sealed class HospitalBedTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    [Fact]
    public void Beds_stand_on_free_ground()
    {
        using var test = new TestHost();
        var world = test.Host.Add(new PhysicsWorld(test.Host));
        var beds = HospitalBeds.Config.FurnitureList.HospitalBedsTable.ZonesData;
        var nurse = new GameObject("Nurse");
        nurse.Transform.Position = beds[0].Point.Position;
        var solids = nurse.Add(new CitySolids(city.Plan) { Reach = 60 });
        test.Scene.Add(nurse);
        test.Frames();
        // The solids are not all there after the first frame. A ray cast before they are complete
        // could miss the ground, and an overlap could miss a wall.
        test.RunUntil(() => solids.IsComplete);

        foreach (var bed in beds)
        {
            var place = bed.Point.Position;
            Assert.True(world.Ray(place + Vector3.UnitY * 100, -Vector3.UnitY, out var ground));
            Assert.Equal(ground.Point.Y, place.Y, 0.04f);
            // Room for one collider is enough, since a single hit already fails.
            Assert.Equal(0, world.OverlapBox(place + new Vector3(0, 1.2f, 0), new(2.2f, 1.8f, 2.4f), Quaternion.Identity, new Collider[1]));
        }
    }
}
