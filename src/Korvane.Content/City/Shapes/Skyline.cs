using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The towers once more, for whoever doesn't see that far. Their feet are lost in the haze, and some windows shine at night.</summary>
internal static class Skyline
{
    private const float LeastHeight = 34, InHaze = 75, WindowsApart = 13;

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
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            if (a == b) // a corner that is listed twice has no side
                continue;

            var outward = Pen.At(-Polygon.LeftOf(Vector2.Normalize(b - a)), 0);
            mesh.Openness = 0;
            var (lowA, lowB) = (mesh.Vertex(Pen.At(a, ground), outward), mesh.Vertex(Pen.At(b, ground), outward));
            mesh.Openness = clear;
            var (highA, highB) = (mesh.Vertex(Pen.At(a, top), outward), mesh.Vertex(Pen.At(b, top), outward));
            mesh.Triangle(lowA, highA, highB);
            mesh.Triangle(lowA, highB, lowB);
            AddWindows(mesh, a, b, outward, ground, top, new(a, seed));
        }
    }

    /// <summary>What has no direction shines by itself when it is dark.</summary>
    private static void AddWindows(MeshBuilder mesh, Vector2 a, Vector2 b, Vector3 outward, float ground, float top, Chance chance)
    {
        var wall = mesh.Tint;
        for (var y = ground + 12; y + 4 < top; y += WindowsApart)
        {
            var from = chance.Range(0, 0.6f);
            if (!chance.Is(0.6f))
                continue;

            (mesh.Tint, mesh.Openness) = (Color.Lerp(Color.FromHex("FFC070"), Color.FromHex("E8ECFF"), chance.Range(0, 0.6f)), Terrain.Ease((y - ground) / InHaze) * 0.7f + 0.3f);
            var (left, right) = (Pen.At(Vector2.Lerp(a, b, from), y) + outward, Pen.At(Vector2.Lerp(a, b, from + chance.Range(0.2f, 0.4f)), y) + outward);
            var (p, q, r, s) = (mesh.Vertex(left, default), mesh.Vertex(left + Vector3.UnitY * 3, default), mesh.Vertex(right + Vector3.UnitY * 3, default), mesh.Vertex(right, default));
            mesh.Triangle(p, q, r);
            mesh.Triangle(p, r, s);
        }

        mesh.Tint = wall;
    }
}
