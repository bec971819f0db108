/*
 * Checks how high the city's water stands, for swimmers and for cameras. Swimmers' levels come
 * from LevelAt, which builds the waters, picks the boxes around a point and takes the highest
 * surface among them. Cameras are tested in a real physics world, which needs a frame to pass
 * after the waters are added. Minus infinity stands for no water.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.WaterSystem;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Content.Tests.City;

public class CityWatersTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    [Theory]
    [InlineData(-2500, 4150, 6, Label = "in the lake")]
    [InlineData(-2700, -3900, 0, Label = "at sea")]
    [InlineData(-2511, 3034, 6, Label = "above the weir")]
    [InlineData(-2511, 3015, 0, Label = "below the weir")]
    public void Water_reaches_up_to_its_surface(float x, float z, float level)
    {
        // The point is lifted a metre off the ground so that it lies within the water and not on
        // the edge of its box.
        var place = new Vector3(x, city.Plan.Terrain.GroundAt(new(x, z)), z);

        Assert.Equal(level, LevelAt(place with { Y = place.Y + 1 }), 0.01f);
    }

    [Fact]
    public void Nobody_swims_on_land()
    {
        var random = new Random(1);
        for (var i = 0; i < 20_000; i++)
        {
            var place = Terrain.Origin + new Vector2(random.NextSingle(), random.NextSingle()) * Terrain.Size;
            var land = city.Plan.Terrain.LandAt(place);
            // Only places where ground and land are equally high are tested. Where there is no
            // water the level is minus infinity, which passes.
            if (city.Plan.Terrain.GroundAt(place) == land)
                Assert.True(LevelAt(new(place.X, land, place.Y)) - land < 1.4f, $"water stands over the land at {place}");
        }
    }

    [Theory]
    [InlineData(-2661, -11, -2836, 0, Label = "at the bottom of the sea")]
    [InlineData(-2500, -2, 4150, 6, Label = "in the lake")]
    [InlineData(-2661, -300, -2836, float.NegativeInfinity, Label = "in a room below the city")]
    public void Cameras_find_the_surface_and_stay_above_it(float x, float y, float z, float level)
    {
        using var test = new TestHost();
        ICameraObstacles world = test.Host.Add(new PhysicsWorld(test.Host));
        test.Scene.Add(CityWaters.Build());
        test.Frames();

        Assert.Equal(level, world.WaterLevelAt(new(x, y, z)));
        // A ball of radius 0.2 falls from 2 metres above the surface, or above the camera if that
        // is higher, and stops after 2 - 0.2 = 1.8. Without water it falls the full 5.
        Assert.Equal(float.IsFinite(level) ? 1.8f : 5, world.Sweep(new(x, Math.Max(level, y) + 2, z), -Vector3.UnitY, 5, 0.2f, null), 0.01f);
    }

    /// <summary>Of the highest water around a place, or minus infinity.</summary>
    private static float LevelAt(Vector3 place) => CityWaters.Build().Children
        .Where(water => IsInside(water.Get<BoxCollider>(), place))
        .Select(water => water.Get<WaterTrigger>().CalculateWaterLevel(place))
        .DefaultIfEmpty(float.NegativeInfinity).Max();

    /// <summary>
    /// Compares each axis with half the size, edges included. The box's rotation and centre offset
    /// are not taken into account, so it holds for boxes set straight on their position.
    /// </summary>
    private static bool IsInside(BoxCollider box, Vector3 place)
    {
        var way = Vector3.Abs(place - box.Transform.Position);
        return way.X <= box.Size.X / 2 && way.Y <= box.Size.Y / 2 && way.Z <= box.Size.Z / 2;
    }
}
