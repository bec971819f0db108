using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>What people do on the sand, and what the sea does.</summary>
internal static class BeachThings
{
    public static void Towels(Sketch s, Chance chance)
    {
        for (var x = -1.1f; x < 1.2f; x += 1.1f)
        {
            var z = chance.Range(-0.4f, 0.4f);
            s.Small(Skin.RoadPaint, Hues.Cloth(chance.Below(7))).Patch(x, z, 0.8f, 1.7f).Small(Skin.RoadPaint, Color.White).Patch(x, z - 0.55f, 0.8f, 0.14f, 0.04f).Patch(x, z + 0.55f, 0.8f, 0.14f, 0.04f);
        }

        s.Small(Skin.Paint, Hues.Cloth(chance.Below(7))).Ball(2.1f, 0.2f, 0.6f, 0.22f, 4);
        if (chance.Is(0.6f))
            return;

        s.Small(Skin.Sand, "E8DCC8").Box(-2.8f, -0.1f, 1, 0.8f, 0.35f, 0.8f).Post(-2.8f, 0.2f, 1, 0.22f, 0.5f, 0.14f);
        foreach (var tower in Outlines.Oblong(-2.8f, 1, 0.8f, 0.8f))
            s.Post(tower.X, -0.1f, tower.Y, 0.17f, 0.55f, 0.11f);
    }

    /// <summary>Around a rug with cushions, for those who stay after dark.</summary>
    public static void Torches(Sketch s, Chance chance)
    {
        s.Small(Skin.RoadPaint, Hues.Cloth(chance.Below(7))).Patch(Outlines.Oval(0, 0, 1.5f, 1.5f, 8)).Light(LampKind.Lantern, 0, 3, 0);
        for (var i = 0; i < 3; i++)
        {
            var (torch, cushion) = (Outlines.Around(i * 120) * 2.2f, Outlines.Around(i * 120 + 60));
            s.Large(Skin.Planks, Hues.Wood).Post(torch.X, -0.2f, torch.Y, 0.03f, 2.1f, 0.08f, 4).Large(Skin.Glow, "FF9A3A").Post(torch.X, 1.9f, torch.Y, 0.11f, 0.38f, 0.01f, 5);
            s.Small(Skin.Paint, Hues.Cloth(chance.Below(7))).Ball(cushion.X, 0.12f, cushion.Y, new Vector3(0.36f, 0.15f, 0.36f), 3);
        }
    }

    public static void Volleyball(Sketch s)
    {
        s.Large(Skin.Paint, Hues.White).Post(-4, -0.3f, 0, 0.05f, 2.7f).Solid().Post(4, -0.3f, 0, 0.05f, 2.7f).Solid().Rod(new(-4, 2.35f, 0), new(4, 2.35f, 0), 0.035f);
        s.Small(Skin.Fence, Color.White).Panel(new(-4, 1.5f, 0), new(4, 1.5f, 0), 0.85f, 1).Small(Skin.RoadPaint, Hues.Coral).Patch(-3.8f, 0, 0.08f, 11).Patch(3.8f, 0, 0.08f, 11).Patch(0, -5.5f, 7.6f, 0.08f).Patch(0, 5.5f, 7.6f, 0.08f);
    }

    /// <summary>Round, thatched and open late.</summary>
    public static void Bar(Sketch s, Chance chance)
    {
        s.Large(Skin.Planks, Hues.White).Patch(Outlines.Oval(0, 0, 5, 5, 10), 0.05f).Large(Skin.Container, Hues.Cloth(chance.Below(7))).Post(0, -0.2f, 0, 1.8f, 1.3f, sides: 10).Solid();
        s.Large(Skin.Wheat, "E8D8C0").Turn(0, 0, 10, 0, 2.9f, 3.3f, 2.45f, 1.2f, 3.7f, 0, 4.8f).Large(Skin.Glow, "8A6A40").Post(0, 1.1f, 0, 0.6f, 1.8f, sides: 8).Light(LampKind.Lantern, 0, 2.4f, 0);
        s.Small(Skin.Planks, Hues.Wood).Post(0, 1.1f, 0, 2.05f, 0.06f, sides: 10);
        for (var i = 0; i < 10; i++)
        {
            var way = Outlines.Around(i * 36);
            s.Small(Skin.Paint, Hues.White).Post(way.X * 2.5f, 0, way.Y * 2.5f, 0.06f, 0.72f, 0.2f, 5).Large(Skin.Glow, Color.Lerp(Hues.Cloth(i), Color.White, 0.2f)).Box(way.X * 3.2f, 2.2f, way.Y * 3.2f, 0.16f, 0.2f, 0.16f);
        }

        for (var board = 0; board < 3; board++)
            s.Small(Skin.Paint, Hues.Cloth(chance.Below(7))).Ball(3.9f + board * 0.1f, 0.8f, board * 0.7f - 0.7f, new Vector3(0.05f, 1.15f, 0.28f));
    }

    /// <summary>Lines of foam that run in from the sea, which lies ahead, and sink into the sand. The foot is at the water's edge.</summary>
    public static void Surf(Sketch s, float length, Chance chance)
    {
        const float Period = 9, Run = 17;
        var start = chance.Next();
        WetSand(s, length + 1.5f, chance); // they overlap where the coast bends
        for (var wave = 0; wave < 2 && length > 8; wave++)
        {
            var phase = start + wave * 0.5f;
            s.Moving(0, 0, 0, (seconds, _) =>
            {
                // It rises out of the sea, and slows down before it sinks again.
                var share = (float)((seconds / Period + phase) % 1);
                return (new(0, Math.Min(Math.Min(share, 1 - share) * 0.8f - 0.1f, 0.02f), Run * (1 - share) * (1 - share) - 0.6f), Quaternion.Identity);
            }, foam =>
            {
                foam.Large(Skin.Foam, "BCC4C8");
                var piece = length / MathF.Ceiling(length / 8);
                for (var x = -length / 2; x < length / 2 - 1; x += piece)
                {
                    // Cut so that at each end the edge towards the sea is as clear as elsewhere.
                    var (a, b, c, d) = (Put(x, 0), Put(x, 1), Put(x + piece, 1), Put(x + piece, 0));
                    foam.LargePen.Triangle(a, b, x < 0 ? d : c);
                    foam.LargePen.Triangle(x < 0 ? b : a, c, d);
                }

                uint Put(float x, float back) => foam.LargePen.Vertex(On(x, back), Vector3.UnitY, new(x / 9, 0.01f + back * 0.98f));

                // Towards its ends a wave runs out.
                Vector3 On(float x, float back)
                {
                    var slim = 1 - MathF.Pow(Math.Min(MathF.Abs(x) * 2 / length, 1), 6);
                    return new(x, 0.05f - back * 0.05f, MathF.Sin(x * 0.17f + phase * 9) * 0.6f + (0.6f + (back - 0.6f) * slim) * 3.4f);
                }
            });
        }
    }

    /// <summary>In tongues as far as the waves have come, with what the longest of them left behind.</summary>
    private static void WetSand(Sketch s, float length, Chance chance)
    {
        var pieces = (int)(length / 1.6f) + 1;
        for (var i = 0; i < pieces; i++)
        {
            var (left, right) = (length * ((float)i / pieces - 0.5f), length * ((i + 1f) / pieces - 0.5f));
            s.Large(Skin.Sand, "ACA090").Patch([new(left, -Reach(left, 1)), new(right, -Reach(right, 1)), new(right, 5), new(left, 5)], 0.03f, 6);
            s.Small(Skin.Sand, "D4CABC").Patch([new(left, -Reach(left, 1) - Reach(left, 1.7f) * 0.6f), new(right, -Reach(right, 1) - Reach(right, 1.7f) * 0.6f), new(right, -Reach(right, 1)), new(left, -Reach(left, 1))], 0.015f, 6);
            var (z, isWeed) = (-Reach(left, 1) - chance.Range(0, 2), chance.Is(0.4f));
            if (chance.Is(0.5f))
                s.Small(Skin.Paint, isWeed ? "5A6A3C" : chance.Is(0.2f) ? Hues.Coral : Hues.White).Lump(left, s.GroundAt(left, z) + 0.02f, z, isWeed ? chance.Range(0.15f, 0.3f) : 0.07f, isWeed ? 0.15f : 0.5f);
        }

        // From the place on the map, so that neighbours meet.
        float Reach(float x, float haste) => s.At(x, 0, 0).X * haste is var east ? 2.2f + 3.6f * MathF.Abs(MathF.Sin(east * 0.16f)) + 1.3f * MathF.Sin(east * 0.047f) : 0;
    }
}
