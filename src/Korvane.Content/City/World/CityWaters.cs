/*
 * Builds one object that holds three bodies of water: the sea under the whole terrain, the lake,
 * and the river above the weir. Each is a trigger box with a solid box of the same size as its
 * child, on the layer that stops the camera.
 */
using System.Numerics;
using Korvane.Game.Core.WaterSystem;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;

namespace Korvane.Content.City;

/// <summary>Where people swim and cars drown: boxes up to the surface of sea, lake and river.</summary>
internal static class CityWaters
{
    private const float ToLake = 50; // metres that the box of the upper river reaches into the lake

    public static GameObject Build()
    {
        var waters = new GameObject("Waters");
        var (from, size) = (Terrain.Origin, new Vector2(Terrain.Size));
        Add(waters, from, from + size, 0, Waters.SeaDepth);
        Add(waters, Waters.LakeCentre - Waters.LakeRadii, Waters.LakeCentre + Waters.LakeRadii, Waters.LakeLevel, Waters.LakeDepth);

        // At least one point of the river must lie above the weir, as Aggregate throws on an empty
        // array.
        var upper = Waters.River.Where(Waters.IsAboveWeir).ToArray();
        var half = new Vector2(Waters.RiverWidth / 2, 0);
        // The box spans those points, widened by half the river on either side, but begins exactly
        // at the weir.
        Add(waters, (upper.Aggregate(Vector2.Min) - half) with { Y = Waters.WeirAt }, upper.Aggregate(Vector2.Max) + half + new Vector2(0, ToLake), Waters.LakeLevel, Waters.LakeDepth);
        return waters;
    }

    private static void Add(GameObject waters, Vector2 from, Vector2 to, float level, float depth)
    {
        var water = new GameObject("Water") { Layer = Layers.Water };
        var (middle, size) = ((from + to) / 2, new Vector3(to.X - from.X, depth, to.Y - from.Y));
        // The box hangs from its surface: level 2 and depth 6 put its centre at -1, so it reaches
        // from -4 to 2.
        water.Transform.LocalPosition = new(middle.X, level - depth / 2, middle.Y);
        water.Add(new BoxCollider { IsTrigger = true, Size = size });
        water.Add<WaterTrigger>();
        waters.Add(water);

        var surface = new GameObject("Surface") { Layer = Layers.CameraCollider };
        surface.Add(new BoxCollider { Size = size });
        water.Add(surface);
    }
}
