using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The towers once more, for whoever doesn't see that far. Their feet are lost in the haze, and some windows shine at night.</summary>
internal static class Skyline
{
    private const float LeastHeight = 34, InHaze = 75;

    /// <summary>Metres from one row of windows to the next, and how far above the ground and below the roof there are none.</summary>
    private const float Rows = 13, Bare = 12;

    public static void AddTo(MeshBuilder mesh, CityPlan plan)
    {
        foreach (var house in plan.Houses.SelectMany(static houses => houses).Where(static house => house.Height > LeastHeight))
            AddTower(mesh, house.Outline, house.Ground, house.Top, Color.Lerp(house.Look.Tint, Color.White, 0.2f), house.Seed);

        foreach (var (id, wide) in (ReadOnlySpan<(string, float)>)[("mark_6", 24), ("mark_7", 34)])
        {
            var (place, foot) = (Places.Named(id), plan.ArrivalAt(Places.Named(id).Position).Y);
            AddTower(mesh, Outlines.Oval(place.Position.X, place.Position.Y, wide / 2, wide / 2, 8), foot, foot + place.Height * 0.86f, Color.FromHex("F0D8A8"), 0);
            AddTower(mesh, Outlines.Oval(place.Position.X, place.Position.Y, wide / 6, wide / 6, 6), foot, foot + place.Height, Color.FromHex("E8735A"), 0);
        }
    }

    private static void AddTower(MeshBuilder mesh, Vector2[] outline, float ground, float top, Color tint, int seed)
    {
        mesh.Tint = tint;
        var clear = Terrain.Ease((top - ground) / InHaze);
        var (lowest, highest) = (-Bare / Rows, MathF.Floor((top - ground - Bare) / Rows));
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            if (a == b) // a corner that is listed twice has no side
                continue;

            var outward = Pen.At(-Polygon.LeftOf(Vector2.Normalize(b - a)), 0);
            var windows = new Chance(a, seed).Below(999); // backdrop.frag puts them where this number says
            mesh.Openness = 0;
            var (lowA, lowB) = (mesh.Vertex(Pen.At(a, ground), outward, new(windows, lowest)), mesh.Vertex(Pen.At(b, ground), outward, new(windows + 0.999f, lowest)));
            mesh.Openness = clear;
            var (highA, highB) = (mesh.Vertex(Pen.At(a, top), outward, new(windows, highest)), mesh.Vertex(Pen.At(b, top), outward, new(windows + 0.999f, highest)));
            mesh.Triangle(lowA, highA, highB);
            mesh.Triangle(lowA, highB, lowB);
        }
    }
}
