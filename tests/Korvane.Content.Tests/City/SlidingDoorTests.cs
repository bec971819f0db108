/*
 * Makes sure that hosts with a fixed post near a sliding door stand clear of its sensor, for all
 * houses of the plan that have a place and such a door.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.NPC;

namespace Korvane.Content.Tests.City;

public sealed class SlidingDoorTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    [Fact]
    public void Nobody_who_always_stands_beside_a_door_keeps_it_open()
    {
        const float Shoulder = 0.35f;
        var hosts = HostTable.Create(city.Plan).NpcConfigs.Select(static host => new Vector2(host.Point.Position.X, host.Point.Position.Z)).ToArray();
        var beside = 0;
        var houses = city.Plan.Houses.SelectMany(static block => block).Where(static house => house.Place is not null && DoorShapes.Slides(house));
        foreach (var (middle, facing) in houses.Select(static house => house.Doorway))
        {
            foreach (var host in hosts.Where(host => Vector2.Distance(host, middle) < 5))
            {
                beside++;
                // Measures along the wall, at a right angle to the way the door faces, so stepping
                // back from the door does not help. Half the sensor and a shoulder must fit
                // between.
                Assert.InRange(MathF.Abs(Vector2.Dot(host - middle, new(facing.Y, -facing.X))), SlidingDoors.SensorWidth / 2 + Shoulder, 5);
            }
        }

        // Fails if no host is near any such door, as nothing would have been measured.
        Assert.NotEqual(0, beside);
    }
}
