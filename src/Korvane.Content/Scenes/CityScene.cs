using Korvane.Content.City;
using Quillon;
using Quillon.Network;
using Quillon.Rendering;

namespace Korvane.Content.Scenes;

/// <summary>What the game's scene holds before the first player stands in it.</summary>
public static class CityScene
{
    public static async Task BuildAsync(Scene scene, CityStock stock)
    {
        var (plan, art) = await stock.GetAsync();
        scene.Add(CityWorld.Build(plan, art));
        if (!scene.Host.TryGet<RenderWorld>(out var world))
            return;

        world.Sky.Profile = CitySky.Profile;
        var air = new GameObject("Air");
        var around = air.Add(new Surroundings(plan, scene.Host.Get<NetworkClient>()));
        air.Add(new CityAir(around, air.Add(new CityWeather(around))));
        air.Add(new CityCreatures(around));
        scene.Add(air);
    }
}
