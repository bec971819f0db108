using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What a house puts before its walls, and people walk around: steps, pots and wares.</summary>
internal static class Doorsteps
{
    private const float Rise = 0.2f, Tread = 0.2f;

    /// <summary>What is solid of them, on all sides of some houses, and of what those are known for.</summary>
    public static List<Obstacle> ObstaclesOf(IEnumerable<Building> houses, Terrain land)
    {
        var sketch = Sketch.Blind(land);
        foreach (var house in houses)
        {
            HouseFeatures.Draw(sketch, house);
            foreach (var side in Frontage.OnStreets(house))
                Draw(sketch, sketch, house, side);
        }

        return sketch.Obstacles;
    }

    /// <param name="wall">For the steps, which belong to the house.</param>
    /// <param name="s">For what stands beside them.</param>
    public static void Draw(Sketch wall, Sketch s, Building house, Frontage side)
    {
        if (house.Place is not null || side.Length < 3)
            return;

        foreach (var front in side.Fronts)
        {
            var chance = new Chance(side.At(front.First), 63);
            if (front.Door >= 0)
                DrawSteps(side.Stand(wall, front.Door + (front.DoorSkin == Skin.Shop ? 0.76f : 0.5f)), side.BayWidth * 0.26f);
            if (front is { Door: >= 0, DoorSkin: Skin.Entrance } && house.Look.HasFlowers && chance.Is(0.7f))
                side.Stand(s, front.Door + 0.12f).Beside(0, 0, 0, pots => DrawPots(pots, chance));
            if (front is { Shop: { } shop, Bays: > 1 })
                side.Stand(s, (front.Door == front.First ? front.End - 1 : front.First) + 0.5f).Beside(0, 0, 0, wares => ShopFronts.PutOut(wares, shop, chance));
        }
    }

    /// <summary>As many as the slope of the street asks for. They are steep, since the pavement is narrow.</summary>
    private static void DrawSteps(Sketch s, float half)
    {
        var ground = s.GroundAt(0, 0.4f);
        var steps = Math.Clamp((int)(-ground / Rise) + 1, 1, 10);
        s.Small(Skin.Stone, "E4DCCC");
        for (var step = 0; step < steps; step++)
        {
            var (top, deep) = (0.04f - step * Rise, 0.3f + step * Tread);
            s.Relief(-half, half, ground - 0.3f, top, deep);
            if (top - ground > Rise / 2)
                s.Barrier(0, ground - 0.3f, deep / 2, half * 2, top - ground + 0.3f, deep);
        }
    }

    private static void DrawPots(Sketch s, Chance chance)
    {
        s.Small(Skin.Plaster, "C0744C").Post(0, -0.2f, 0.26f, 0.13f, 0.62f, 0.22f).Post(0.42f, -0.2f, 0.2f, 0.1f, 0.45f, 0.16f).Barrier(0.18f, -0.2f, 0.22f, 0.8f, 1.1f, 0.44f).Leafy();
        s.Small(Skin.LimeCrown, Color.White).Tuft(0, 0.66f, 0.3f, 0.7f).Tuft(0, 0.98f, 0.3f, 0.55f);
        GardenThings.Flowers(s, 0.42f, 0.38f, 0.24f, 0.22f, chance.Below(6));
    }
}
