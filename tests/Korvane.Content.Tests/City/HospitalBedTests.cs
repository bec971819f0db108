using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Triggers;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.Tests.City;

public sealed class HospitalBedTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    [Fact]
    public void Beds_stand_on_free_ground()
    {
        using var host = new Host(new HostOptions());
        using var entered = host.Enter();
        var world = host.Add(new PhysicsWorld(host));
        var beds = HospitalBeds.Config.FurnitureList.HospitalBedsTable.ZonesData;
        var nurse = new GameObject("Nurse");
        nurse.Transform.Position = beds[0].Point.Position;
        var solids = nurse.Add(new CitySolids(city.Plan) { Reach = 60 });
        host.Scenes.Active.Add(nurse);
        do
        {
            host.Frame(0.02);
            Thread.Sleep(1);
        }
        while (!solids.IsComplete);

        foreach (var bed in beds)
        {
            var place = bed.Point.Position;
            Assert.True(world.Ray(place + Vector3.UnitY * 100, -Vector3.UnitY, out var ground));
            Assert.Equal(ground.Point.Y, place.Y, 0.04f);
            Assert.Equal(0, world.OverlapBox(place + new Vector3(0, 1.2f, 0), new(2.2f, 1.8f, 2.4f), Quaternion.Identity, new Collider[1]));
        }
    }
}
