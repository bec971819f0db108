using Korvane.Content.City.Maps;
using Korvane.Plan;
using Quillon;
using Quillon.Streaming;

namespace Korvane.Content.City;

/// <summary>What the game's scene holds of the city. It stands still until somebody has its manager begin.</summary>
public static class CityWorld
{
    /// <param name="art">Null when nobody looks, as in a test.</param>
    public static GameObject Build(CityPlan plan, CityArt? art)
    {
        var world = new GameObject("City");
        world.Add<StreamingManager>();
        world.Add(new CitySolids(plan));
        world.Add(new CityMapWays(plan));
        world.Add(CityWaters.Build());
        if (art is not null)
        {
            world.Add(new CityScenery(art) { FollowsQuality = true });
            world.Add(new CityCloseUps(art) { HasLooseThings = false });
            world.Add(new CityTrim(art));
            world.Add(new CityFixtures(art));
            world.Add(new CityCars(art, isNear: false));
            world.Add(new CityCars(art, isNear: true));
            world.Add(new CityProps(art));
            world.Add(new CityMapPainter(plan, new(plan, art.Stock)));
        }

        return world;
    }
}
