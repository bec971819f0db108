/*
 * Fills the game's scene: the city goes in first, then one "Air" object with the surroundings,
 * weather, creatures and sounds that play over it. Plan and art come from the shared CityStock, so
 * a menu that asked earlier has already paid for the wait.
 */
using Korvane.Content.City;
using Korvane.Content.People.Players;
using Quillon;
using Quillon.Network;
using Quillon.Rendering;
using Quillon.Streaming;

namespace Korvane.Content.Scenes;

/// <summary>What the game's scene holds before the first player stands in it.</summary>
public static class CityScene
{
    public static async Task BuildAsync(Scene scene, CityStock stock)
    {
        var (plan, art) = await stock.GetAsync();
        var city = CityWorld.Build(plan, art);
        scene.Add(city);
        if (scene.Host.TryGet<PlayerWardrobe>(out var wardrobe))
            WaitForPeople(city.Get<StreamingManager>(), wardrobe);
        // Without a renderer the scene ends here, with the city but no sky, weather or creatures.
        if (!scene.Host.TryGet<RenderWorld>(out var world))
            return;

        world.Sky.Profile = art?.Sky ?? CitySky.Profile;
        var (air, client, animals) = (new GameObject("Air"), scene.Host.Get<NetworkClient>(), art?.Animals ?? new());
        // Built first, because weather, air, creatures and thief are handed this same instance.
        var around = air.Add(new Surroundings(plan, client));
        air.Add(new CityAir(around, air.Add(new CityWeather(around))));
        air.Add(new CityCreatures(around, animals, art?.Stock));
        air.Add(new PieThief(around, animals, client));
        air.Add(RoadWorks.GallerySound(plan.Terrain));
        scene.Add(air);
    }

    /// <summary>The curtain rises on a street that is full already, unless that takes too long.</summary>
    private static void WaitForPeople(StreamingManager city, PlayerWardrobe wardrobe)
    {
        const float Metres = 30, MostSeconds = 5;
        double? since = null;
        // The clock starts at the first question, not at this assignment: asked first at 12.0, it
        // stops waiting at 17.0 or once nobody within 30 metres is still dressing.
        city.WaitsWhile = () => city.Host.Time.RealTime < (since ??= city.Host.Time.RealTime) + MostSeconds && wardrobe.IsDressingWithin(Metres);
    }
}
