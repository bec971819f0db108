/*
 * Compares CityBounds, which judges whether a position is possible, with the solid city itself.
 * Load builds the solids around a place in a test host, StandsAround searches them with rays for
 * spots to stand or swim, and none of these may be judged below or above the city. A second test
 * gives heights over the land that have to be refused or accepted. The built city is a class
 * fixture, so its plan is made once for all cases.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Traffic;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Content.Tests.City;

public sealed class CityBoundsTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private const float Reach = 60, Step = 1.7f, Swims = 1.4f; // metres; the last from the water to the feet

    /// <summary>On, in and beside whatever is solid there, from the top of it down into the water.</summary>
    [Theory]
    [InlineData(-2821, -1791, Label = "the ferry and its quay")]
    [InlineData(-2872, -2387, Label = "the mole")]
    [InlineData(-2690, -2800, Label = "a lighthouse")]
    [InlineData(-4460, -2280, Label = "a pier")]
    [InlineData(-5600, -2600, Label = "the beach")]
    [InlineData(-2100, -400, Label = "the river and its walls")]
    [InlineData(-2500, 3550, Label = "the shore of the lake")]
    [InlineData(-4700, -100, Label = "long stairs")]
    [InlineData(-50, 2600, Label = "a tunnel")]
    [InlineData(-150, -2250, Label = "docks and cranes")]
    [InlineData(1220, -2900, Label = "silos")]
    [InlineData(-330, -2600, Label = "one end of a freighter")]
    [InlineData(-190, -2520, Label = "the other end")]
    [InlineData(-1150, 1250, Label = "the highest tower")]
    [InlineData(1750, 5350, Label = "a hill")]
    public void Wherever_somebody_can_stand_or_swim_they_are_believed(float x, float z)
    {
        using var test = Load(new(x, z), out var world);
        var stands = StandsAround(world, new(x, z)).ToArray();
        var faults = stands.Where(place => CityBounds.IsBelow(city.Plan.Terrain, place) || CityBounds.IsAbove(city.Plan, place)).ToArray();

        // Guards against passing because nothing was loaded. The grid has about 71 by 71 columns,
        // so some 5000 rays go down and well under half of them have to find a place.
        Assert.True(stands.Length > 2000, $"Only {stands.Length} places to stand");
        Assert.True(faults.Length == 0, $"{faults.Length} places, such as {string.Join(' ', faults.Take(5))}");
    }

    [Theory]
    [InlineData(-2620, -600, -18, true, Label = "below a street")]
    [InlineData(-2620, -600, 1, false)]
    [InlineData(-2620, -600, 70, true, Label = "in the air above the roofs")]
    [InlineData(-2800, -1650, 60, true, Label = "in the air above the square")]
    [InlineData(-6400, 3000, 40, true, Label = "in the air above the fields")]
    public void Nobody_is_in_the_ground_or_in_the_air(float x, float z, float height, bool isImpossible)
    {
        // The height counts from the land at that spot, so −18 is under the ground wherever the
        // land lies.
        var place = new Vector3(x, city.Plan.Terrain.LandAt(new(x, z)) + height, z);
        Assert.Equal(isImpossible, CityBounds.IsBelow(city.Plan.Terrain, place) || CityBounds.IsAbove(city.Plan, place));
    }

    /// <summary>
    /// Yields lazily and casts its rays while being enumerated, so the world has to live until the
    /// caller has finished.
    /// </summary>
    private IEnumerable<Vector3> StandsAround(PhysicsWorld world, Vector2 middle)
    {
        const float Highest = 250, Thick = 0.3f;
        for (var x = middle.X - Reach; x < middle.X + Reach; x += Step)
        {
            for (var z = middle.Y - Reach; z < middle.Y + Reach; z += Step)
            {
                var top = new Vector3(x, Highest, z);
                // Goes on downwards from each hit until nothing is left, so floors under roofs and
                // bridges are found as well. The length reaches to 20 metres below zero from any
                // height: 270 from the top.
                while (world.Ray(top, -Vector3.UnitY, out var hit, top.Y + 20, LayerMask.All))
                {
                    // A normal of 0.6 upwards is a slope of about 53 degrees; steeper surfaces
                    // aren't for standing. A bed under deep water is replaced by the height of a
                    // swimmer's feet.
                    if (hit.Normal.Y > 0.6f)
                        yield return hit.Point with { Y = Math.Max(hit.Point.Y, Waters.LevelAt(new(x, z)) - Swims) };
                    // Starts the next ray a little below the surface, or it would hit the same one
                    // again without end.
                    top = hit.Point - Vector3.UnitY * Thick;
                }
            }
        }
    }

    /// <summary>
    /// The walker stands in the middle because the solids are built around it, with the same Reach
    /// that the rays cover. Frames run until all is complete, and some more afterwards. The caller
    /// has to dispose of the host.
    /// </summary>
    private TestHost Load(Vector2 place, out PhysicsWorld world)
    {
        var test = new TestHost();
        test.Host.Add(world = new PhysicsWorld(test.Host));
        var walker = new GameObject("Walker") { Transform = { LocalPosition = new(place.X, 0, place.Y) } };
        var solids = walker.Add(new CitySolids(city.Plan) { Reach = Reach });
        test.Scene.Add(walker);
        test.RunUntil(() => solids.IsComplete);
        test.Frames();
        return test;
    }
}
