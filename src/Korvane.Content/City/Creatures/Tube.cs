using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>One smooth skin over a row of rings: a trunk, a leg, an ear.</summary>
internal static class Tube
{
    /// <param name="Wide">Radius from left to right, and <paramref name="Thick"/> across that.</param>
    internal readonly record struct Ring(Vector3 Middle, float Wide, float Thick, Color Tint)
    {
        public Ring(Vector3 middle, float radius, Color tint) : this(middle, radius, radius, tint) { }
    }

    /// <summary>Gives a point its own colour, and moves it out by a share of the radius.</summary>
    internal delegate (Color Tint, float Bump) Hide(int ring, int side, Vector3 place, Vector3 outward);

    public static void Draw(MeshBuilder mesh, int sides, ReadOnlySpan<Ring> rings, Hide? hide = null)
    {
        for (var ring = 0; ring < rings.Length; ring++)
        {
            var (before, here, after) = (rings[Math.Max(ring - 1, 0)], rings[ring], rings[Math.Min(ring + 1, rings.Length - 1)]);
            var axis = Vector3.Normalize(after.Middle - before.Middle);
            var right = Vector3.Normalize(Vector3.UnitX - axis * axis.X);
            var (across, slope) = (Vector3.Cross(right, axis), (before.Thick - after.Thick) / Vector3.Distance(before.Middle, after.Middle));
            for (var side = 0; side < sides; side++)
            {
                var (sin, cos) = MathF.SinCos((side + 0.5f) * MathF.Tau / sides + MathF.PI / 2);
                var (offset, outward) = (right * (cos * here.Wide) + across * (sin * here.Thick), right * cos + across * sin);
                (mesh.Tint, var bump) = hide?.Invoke(ring, side, here.Middle + offset, outward) ?? (here.Tint, 0);
                var vertex = mesh.Vertex(here.Middle + offset * (1 + bump), outward + axis * slope);
                var next = vertex - side + (side + 1) % sides;
                if (ring == 0)
                    continue;

                mesh.Triangle(vertex - sides, vertex, next);
                mesh.Triangle(vertex - sides, next, next - sides);
            }
        }
    }
}
