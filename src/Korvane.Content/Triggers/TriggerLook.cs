/*
 * Builds the amber marker from a flat band on the ground and a low wall of light that fades out.
 * Each call of Build makes a new object, but the mesh and the two materials are made once, at
 * first use, and shared, so a change to them shows on every marker. The outer radius is 1, so a
 * caller sets the real size by scaling, as LocalTriggers does.
 */
using System.Numerics;
using Korvane.Game;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Triggers;

/// <summary>A ring of light on the ground that says "something begins here". It is 1 m wide in each direction.</summary>
public static class TriggerLook
{
    private const int Sides = 40;
    private const float WallHeight = 0.8f, RingWidth = 0.09f;

    private static readonly Color Amber = Color.FromHex("FFAA33");

    private static readonly Lazy<Mesh> Shape = new(BuildShape);
    /// <summary>
    /// The order matches the slots in BuildShape: 0 is the band, 1 the see-through wall.
    /// </summary>
    private static readonly Lazy<Material[]> Materials = new(() =>
    [
        new Material("TriggerRing") { BaseColor = Amber, Emission = Amber * 0.7f },
        new Material("TriggerGlow")
        {
            Kind = SurfaceKind.Transparent, BaseColor = Amber, BaseMap = BuildFade(),
            Emission = Amber * 0.7f,
        },
    ]);

    public static GameObject Build()
    {
        var look = new GameObject("TriggerLook") { Layer = Layers.Trigger };
        look.Add(new MeshRenderer(Shape.Value, Materials.Value) { CastsShadow = false, DrawDistance = 90 });
        // Looks for ground every half second, lays the ring along its slope and then switches
        // itself off, so a ring moved later isn't laid down again by itself.
        look.Add(new GroundSeeker { Above = Constants.GameWorld.HeightOfMarks });
        return look;
    }

    private static Mesh BuildShape()
    {
        var builder = new MeshBuilder();
        for (var i = 0; i < Sides; i++)
        {
            var (from, to) = (At(i), At(i + 1));
            builder.Slot = 0;
            // The band grows inwards, from radius 1 to 0.91, so RingWidth doesn't change the outer
            // size.
            builder.Quad(from * (1 - RingWidth), from, to, to * (1 - RingWidth));
            builder.Slot = 1;
            AddWall(builder, from, to, (float)i / Sides, (i + 1f) / Sides);
        }

        return builder.ToMesh("Trigger");
    }

    // Seen from both sides.
    private static void AddWall(MeshBuilder builder, Vector3 from, Vector3 to, float u, float nextU)
    {
        foreach (var isInner in (ReadOnlySpan<bool>)[false, true])
        {
            // The ring lies round the origin, so the sum of two neighbours points straight out
            // through the middle of their side.
            var normal = Vector3.Normalize(from + to) * (isInner ? -1 : 1);
            var (a, b) = (builder.Vertex(from, normal, new(u, 0)), builder.Vertex(Up(from, WallHeight), normal, new(u, 1)));
            var (c, d) = (builder.Vertex(Up(to, WallHeight), normal, new(nextU, 1)), builder.Vertex(to, normal, new(nextU, 0)));
            // Swapping these two turns the winding round, so that the inner face looks towards the
            // middle.
            if (isInner)
                (b, d) = (d, b);
            builder.Triangle(a, b, c);
            builder.Triangle(a, c, d);
        }
    }

    private static Vector3 At(int side)
    {
        var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
        return new(sin, 0, cos);
    }

    private static Vector3 Up(Vector3 point, float height) => point + Vector3.UnitY * height;

    /// <summary>The light fades upwards.</summary>
    private static Texture BuildFade()
    {
        const int Height = 32;
        var fade = new Texture("TriggerFade", 1, Height);
        for (var y = 0; y < Height; y++)
        {
            // Squared, so most of the light stays low: row 0 gets an alpha of 203, row 16 gets 49
            // and row 31 gets 0.
            var strength = MathF.Pow(1 - (y + 0.5f) / Height, 2);
            fade.Pixels.AsSpan(y * 4, 3).Fill(255);
            fade.Pixels[y * 4 + 3] = (byte)(strength * 210);
        }

        return fade;
    }
}
