/*
 * Follows the ways that lead an officer and his companion from the doors of the city, and from one
 * spot beside a wall, and checks that two people fit along them. The way is walked in half-metre
 * steps between its corners, and each step is looked up in the furnishing of its block.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Extras;

namespace Korvane.LocalWorld.Tests.Extras;

public sealed class ErrandsTests
{
    [Fact]
    public void Who_is_led_away_from_a_door_has_room_beside_the_officer()
    {
        const float Metres = 14, FromDoor = 3, TwoPeople = 0.55f, Step = 0.5f;
        using var city = new TestCity();
        using var entered = city.World.Host.Enter();
        var (errands, plan, blocks) = (city.Resolve<Errands>(), city.Resolve<CitySurvey>().Plan, new Dictionary<Block, Furnishing>());
        Vector3 besideWall = new(-2998, 6, -696);
        foreach (var start in Places.All.Where(place => place.Kind is not ("gas_station" or "townhall")).Select(place => plan.FindDoor(place)?.Step).OfType<Vector3>().Prepend(besideWall))
        {
            var (from, walked) = (start, 0f);
            foreach (var corner in errands.FindWayAlong(start, Metres))
            {
                for (; Vector3.Distance(from, corner) > Step; walked += Step)
                {
                    from += Vector3.Normalize(corner - from) * Step;
                    // The first three metres are exempt, as a walk begins right at the door.
                    Assert.True(walked < FromDoor || IsFree(new(from.X, from.Z)), $"{from} on the way from {start}");
                }
            }

            Assert.InRange(walked, start == besideWall ? FromDoor : 0, Metres); // far out there is no pavement
        }

        // Ground outside any block counts as free. Furnishings are kept by block, so each is built
        // once.
        bool IsFree(Vector2 place) => plan.BlockAt(place) is not { } block
            || (blocks.TryGetValue(block, out var known) ? known : blocks[block] = new(plan, block)).IsFree(place, TwoPeople);
    }
}
