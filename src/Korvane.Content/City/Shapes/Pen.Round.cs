/*
 * Adds rounded and soft shapes to a pen's mesh: lumps, turned profiles, bodies of oval rings,
 * tufts and cloth. Vertices go in through Vertex and are joined by arithmetic on their indices, so
 * the order in which they are added must match that arithmetic. The hull methods need no pen and
 * return corners only; they share ShapeLump and SideOfLathe with the drawing, so that hull and
 * picture agree. A dry pen gets nothing from lumps, lathes, bodies or cloth.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon.Rendering;

namespace Korvane.Content.City;

internal sealed partial class Pen
{
    private const float Golden = 1.618034f;

    /// <summary>The wind moves what sees more sky than this; see the shader of surfaces.</summary>
    public const float Pinned = 0.6f;

    /// <summary>
    /// The corners of a regular icosahedron, brought to length 1. LumpFaces names them by position,
    /// three to a triangle, so their order is fixed.
    /// </summary>
    private static readonly Vector3[] LumpCorners = [.. ((Vector3[])
    [
        new(-1, Golden, 0), new(1, Golden, 0), new(-1, -Golden, 0), new(1, -Golden, 0), new(0, -1, Golden), new(0, 1, Golden),
        new(0, -1, -Golden), new(0, 1, -Golden), new(Golden, 0, -1), new(Golden, 0, 1), new(-Golden, 0, -1), new(-Golden, 0, 1),
    ]).Select(Vector3.Normalize)];

    private static ReadOnlySpan<byte> LumpFaces =>
    [
        0, 11, 5, 0, 5, 1, 0, 1, 7, 0, 7, 10, 0, 10, 11, 1, 5, 9, 5, 11, 4, 11, 10, 2, 10, 7, 6, 7, 1, 8,
        3, 9, 4, 3, 4, 2, 3, 2, 6, 3, 6, 8, 3, 8, 9, 4, 9, 5, 2, 4, 11, 6, 2, 10, 8, 6, 7, 9, 8, 1,
    ];

    /// <summary>A ball of twelve corners, none like the next.</summary>
    public void Lump(Vector3 centre, Vector3 radii, float tile, float dark = 0.55f)
    {
        if (IsDry)
            return;

        Span<Vector3> ways = stackalloc Vector3[LumpCorners.Length];
        ShapeLump(centre, radii, ways);
        var first = (uint)_vertices.Count;
        foreach (var way in ways)
        {
            // Dividing by the radii undoes the stretch and leaves the turned corner's own
            // direction; a radius of 0 would give NaN. Straight down is lit with "dark", straight
            // up with 1, and level with the middle: 0.775 for 0.55.
            var direction = Vector3.Normalize(way / radii);
            Vertex(centre + way, direction, new Vector2(way.X + way.Z * 0.7f, way.Y + way.Z * 0.5f - way.X * 0.3f) / tile, float.Lerp(dark, 1, direction.Y / 2 + 0.5f));
        }

        for (var i = 0; i < LumpFaces.Length; i += 3)
            Triangle(first + LumpFaces[i], first + LumpFaces[i + 1], first + LumpFaces[i + 2]);
    }

    /// <summary>The corners of a lump.</summary>
    public static Vector3[] HullOfLump(Vector3 centre, Vector3 radii)
    {
        // The chance in ShapeLump is seeded by the centre, so the same centre and radii give the
        // corners that Lump draws.
        var corners = new Vector3[LumpCorners.Length];
        ShapeLump(centre, radii, corners);
        return Array.ConvertAll(corners, way => centre + way);
    }

    /// <summary>The corners of what a lathe turns.</summary>
    public static Vector3[] HullOfLathe(Vector3 foot, Vector2 ahead, int sides, ReadOnlySpan<float> profile)
    {
        // Ring after ring, without the repeated corner that closes a ring in Lathe. With 6 sides,
        // corner 8 is side 2 of ring 1 and reads profile[2] and profile[3].
        var corners = new Vector3[profile.Length / 2 * sides];
        for (var i = 0; i < corners.Length; i++)
            corners[i] = foot + At(SideOfLathe(ahead, sides, i % sides) * profile[i / sides * 2], profile[i / sides * 2 + 1]);
        return corners;
    }

    /// <summary>A picture with holes that is always seen from the front: a cloud of leaves, a bunch of grass.</summary>
    /// <param name="outward">Where its middle faces for the light.</param>
    /// <param name="below">How much sky its lower edge sees.</param>
    public void Tuft(Vector3 centre, float size, Vector3 outward, float lean = 0, float below = 0.75f)
    {
        // All four vertices lie at the centre, so the mesh itself holds no area; corner, size and
        // lean travel in what MeshVertex.Tuft returns.
        var a = Vertex(centre, outward, MeshVertex.Tuft(new(0, 0), size, lean), below);
        Vertex(centre, outward, MeshVertex.Tuft(new(0, 1), size, lean), 1);
        Vertex(centre, outward, MeshVertex.Tuft(new(1, 1), size, lean), 1);
        Vertex(centre, outward, MeshVertex.Tuft(new(1, 0), size, lean), below);
        Triangle(a, a + 1, a + 2);
        Triangle(a, a + 2, a + 3);
    }

    /// <summary>Pairs of radius and height, turned about the upright. With few sides, a flat one looks ahead.</summary>
    public void Lathe(Vector3 foot, Vector2 ahead, int sides, ReadOnlySpan<float> profile, float tile = 3)
    {
        for (var i = 2; i < profile.Length && !IsDry; i += 2)
        {
            var (low, high) = (new Vector2(profile[i - 2], profile[i - 1]), new Vector2(profile[i], profile[i + 1]));
            // The surface faces to the right of the way from one pair to the next, so a profile in
            // reverse order is turned inside out. Equal neighbours have no direction and would
            // make the normal NaN.
            var (length, outward) = (Vector2.Distance(low, high), -Polygon.LeftOf(Vector2.Normalize(high - low)));
            // A whole number of pictures goes round, so the last side meets the first without a
            // seam: radius 1 and a tile of 3 give 2.09, rounded up to 3.
            var round = MathF.Ceiling(MathF.Tau * Math.Max(low.X, high.X) / tile);
            for (var side = 0; side <= sides; side++)
            {
                var way = Way(side);
                if (sides <= 8)
                {
                    if (side > 0)
                        Face(On(low, Way(side - 1)), On(high, Way(side - 1)), On(high, way), On(low, way), tile);
                    continue;
                }

                var (normal, u) = (At(way * outward.X, outward.Y), round * side / sides);
                var at = Vertex(On(low, way), normal, new(u, low.Y / tile));
                Vertex(On(high, way), normal, new(u, (low.Y + length) / tile));
                if (side == 0)
                    continue;

                Triangle(at - 2, at - 1, at + 1);
                Triangle(at - 2, at + 1, at);
            }
        }

        Vector2 Way(int side) => SideOfLathe(ahead, sides, side);
        Vector3 On(Vector2 point, Vector2 way) => foot + At(way * point.X, point.Y);
    }

    /// <summary>A smooth skin over oval rings that follow a line in one upright plane.</summary>
    /// <param name="rings">Four numbers each: height, distance ahead, half the width and half the thickness.</param>
    public void Body(Vector3 foot, Vector2 ahead, int sides, ReadOnlySpan<float> rings)
    {
        var (forward, aside) = (At(ahead, 0), At(Polygon.LeftOf(ahead), 0));
        for (var i = 0; i < rings.Length && !IsDry; i += 4)
        {
            // The direction at a ring comes from its neighbours on both sides, at the ends from
            // one. There must be at least two rings, and the two compared must not share a place,
            // or the length is 0.
            var (before, after) = (Math.Max(i - 4, 0), Math.Min(i + 4, rings.Length - 4));
            var way = Vector3.UnitY * (rings[after] - rings[before]) + forward * (rings[after + 1] - rings[before + 1]);
            var (along, narrowing) = (Vector3.Normalize(way), (rings[before + 2] + rings[before + 3] - rings[after + 2] - rings[after + 3]) / 2 / way.Length());
            var (middle, up) = (foot + Vector3.UnitY * rings[i] + forward * rings[i + 1], Vector3.Cross(along, aside));
            for (var side = 0; side <= sides; side++)
            {
                var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
                var at = Vertex(middle + aside * (cos * rings[i + 2]) + up * (sin * rings[i + 3]), Vector3.Normalize(aside * cos + up * sin + along * narrowing));
                if (i == 0 || side == 0)
                    continue;

                // A ring has sides + 1 vertices, as the last repeats the first. With 8 sides,
                // vertex 20 has vertex 11 behind it.
                var behind = at - (uint)sides - 1;
                Triangle(behind - 1, at, at - 1);
                Triangle(behind - 1, behind, at);
            }
        }
    }

    /// <summary>Hangs or flies from an edge. "taper" 1 makes a pennant of it.</summary>
    public void Cloth(Vector3 from, Vector3 to, Vector3 loose, float taper, int pieces)
    {
        if (IsDry || !TryNormal(Vector3.Cross(to - from, loose), out var normal))
            return;

        for (var i = 0; i <= pieces; i++)
        {
            // The held edge has share 0: no wave, and the openness Pinned, so the wind leaves it
            // in place. "pieces" must be at least 1, or this divides 0 by 0.
            var share = (float)i / pieces;
            var (way, open) = (loose * share + normal * (MathF.Sin(share * 7) * loose.Length() * (pieces > 1 ? 0.05f : 0)), float.Lerp(Pinned, 1, share));
            var fold = Vector3.Normalize(normal + Vector3.Normalize(loose) * MathF.Cos(share * 7) * 0.35f + Vector3.UnitY * 0.4f);
            // Both ends move in by half of share * taper. At the free edge a taper of 1 leaves a
            // point, and 0.5 leaves half the width.
            var at = Vertex(Vector3.Lerp(from, to, share * taper / 2) + way, fold, default, open);
            Vertex(Vector3.Lerp(to, from, share * taper / 2) + way, fold, default, open);
            if (i == 0)
                continue;

            Triangle(at - 2, at - 1, at + 1);
            Triangle(at - 2, at + 1, at);
        }
    }

    /// <summary>
    /// Half a side is added so that a flat side, not a corner, looks ahead: 4 sides have corners
    /// 45, 135, 225 and 315 degrees from it. Only the direction of "ahead" counts, not its length.
    /// </summary>
    private static Vector2 SideOfLathe(Vector2 ahead, int sides, int side)
    {
        var (sin, cos) = MathF.SinCos(MathF.Atan2(ahead.Y, ahead.X) + MathF.PI / sides + side * MathF.Tau / sides);
        return new(cos, sin);
    }

    /// <param name="ways">From its centre to its corners.</param>
    private static void ShapeLump(Vector3 centre, Vector3 radii, Span<Vector3> ways)
    {
        var chance = new Chance((int)(centre.X * 37 + centre.Y * 91), (int)(centre.Z * 37));
        var turn = Quaternion.CreateFromYawPitchRoll(chance.Range(0, 6), chance.Range(0, 6), 0);
        // Stretched after the turn, so the radii stay along the world's axes whichever way the
        // corners lie.
        for (var i = 0; i < ways.Length; i++)
            ways[i] = Vector3.Transform(LumpCorners[i], turn) * radii * chance.Range(0.94f, 1.14f);
    }
}
