using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Lies on lake and river every morning, whatever the weather. All its measures are 0 to 1.</summary>
internal static class DawnMist
{
    private const float From = 0.17f, Until = 0.34f, Rising = 0.05f; // parts of a day
    private const float LakeReach = 1.7f, RiverReach = 260; // of the lake's radii; metres

    public static float At(float timeOfDay) => Terrain.Ease(Math.Min(timeOfDay - From, Until - timeOfDay) / Rising);

    public static float At(float timeOfDay, Vector2 place) => At(timeOfDay) is > 0 and var share
        ? share * Math.Max(Terrain.Ease((LakeReach - ((place - Waters.LakeCentre) / Waters.LakeRadii).Length()) * 2), 0.5f * Terrain.Ease(1 - Waters.DistanceToRiver(place) / RiverReach))
        : 0;
}
