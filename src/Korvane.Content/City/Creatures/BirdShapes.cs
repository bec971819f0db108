/*
 * Builds the five flips of a bird, three on the ground and two in the air, from a size, a wing
 * span, a beat and six colours. OnGround and InAir each draw one pose and share Trunk and Head.
 * Both helpers leave Place and Tint changed in the MeshBuilder: the wings rely on the Place set by
 * Trunk, and Head must come last because it moves on to a frame of its own. The static methods at
 * the middle list the kinds.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>One kind of bird in all that it does. Drawn as a pigeon of 30 cm, with its feet at the origin.</summary>
internal sealed class BirdShapes
{
    private const int Poses = 8;

    /// <summary>
    /// Picks out the parts that scaling can't give: the hen's trunk, raised tail and comb, the
    /// duck's broad bill, the goose's long neck in flight and the owl's round head.
    /// </summary>
    private enum Build : byte { Plain, Hen, Duck, Goose, Owl }

    private readonly Build _build;
    /// <summary>
    /// Size scales the whole bird. Span lengthens the wings beyond that, and the beak as well.
    /// </summary>
    private readonly float _size, _span;
    private readonly Color _body, _head, _wing, _tip, _beak, _legs;

    /// <param name="span">How much longer its wings are than a pigeon's of its size.</param>
    /// <param name="colors">Body, head, wings, their tips, beak and legs.</param>
    private BirdShapes(string name, float size, float span, float beatsPerSecond, string colors, Build build = Build.Plain)
    {
        _build = build;
        // Six colours in a fixed order; a shorter list fails here. The fields are filled before
        // the flips are made, as the drawing lambdas read them.
        var paints = Array.ConvertAll(colors.Split(' '), Color.FromHex);
        (_size, _span, _body, _head, _wing, _tip, _beak, _legs) = (size, span, paints[0], paints[1], paints[2], paints[3], paints[4], paints[5]);
        // Rounding the sine leaves just -1, 0 and 1, so the head snaps from side to side with
        // rests between, instead of gliding.
        Standing = Flip.Of($"Standing {name}", Poses, 0.25f, turn => OnGround(0, MathF.Round(MathF.Sin(turn)) * 0.8f, 0));
        // The sum runs from 0.15 to 1.35 and is cut at 1, so the beak stays on the ground for part
        // of each round.
        Pecking = Flip.Of($"Pecking {name}", Poses, 1.4f, turn => OnGround(Math.Clamp(0.75f + 0.6f * MathF.Sin(turn), 0, 1), 0, 0));
        // The head nods twice a round, once for each step.
        Walking = Flip.Of($"Walking {name}", Poses, 2.6f, turn => OnGround(0.1f + 0.08f * MathF.Sin(2 * turn), 0, MathF.Sin(turn)));
        // The outer wing follows the inner one by 0.9 radians, which makes the wing bend through
        // the beat. The inner one goes from -0.55 to 0.85, more up than down.
        Flapping = Flip.Of($"Flying {name}", Poses, beatsPerSecond, turn => InAir(0.15f + 0.7f * MathF.Sin(turn), 0.8f * MathF.Sin(turn - 0.9f)));
        // A single pose: inner wings raised, outer ones slightly lowered.
        Gliding = Flip.Of($"Gliding {name}", 1, 1, _ => InAir(0.28f, -0.2f));
    }

    public Flip Standing { get; }
    public Flip Pecking { get; }
    public Flip Walking { get; }
    public Flip Flapping { get; }
    public Flip Gliding { get; }
    /// <summary>
    /// Makes a new array at each read. A further flip must be added here to be put away by Beasts.
    /// </summary>
    public Flip[] All => [Standing, Pecking, Walking, Flapping, Gliding];

    /// <summary>Its sound event; null for the silent ones.</summary>
    public string? Voice { get; private init; }

    /// <summary>For those that never take off.</summary>
    public BeastMoves OnFoot => new(Standing, Pecking, Walking, Speed: 0.35f) { Voice = Voice };

    /// <summary>
    /// The first two numbers are size and span, the third the wing beats a second. At 1.5 the crow
    /// is 45 cm long.
    /// </summary>
    public static BirdShapes Crow() => new("crow", 1.5f, 1.2f, 3.6f, "2C2E36 22242A 343844 1C1E24 3A3A3C 2A2A2C") { Voice = CountrySounds.Crow };
    public static BirdShapes Hen() => new("hen", 2.1f, 0.4f, 6, "C8803C D89850 A86030 3A4038 E8C050 E0B050", Build.Hen) { Voice = CountrySounds.Hen };
    public static BirdShapes Duck() => new("duck", 1.9f, 1.4f, 6, "B8AC9C 2C6A48 8A7660 3C3C48 E8C040 E89040", Build.Duck) { Voice = CountrySounds.Duck };
    public static BirdShapes Sparrow() => new("sparrow", 0.72f, 0.7f, 10, "D0BC9C 7A5238 A0744A 5A4030 4A4038 B08868") { Voice = CountrySounds.Sparrow };
    public static BirdShapes Kestrel() => new("kestrel", 2, 1.35f, 3.4f, "E0C8A0 8890A0 B86C3C 3A3028 E0B040 E0B040") { Voice = CountrySounds.Kestrel };
    public static BirdShapes Owl() => new("owl", 2.2f, 1.2f, 2, "FFFCF4 FFFFFF F8ECD4 D8B888 D8C8A8 D8C8A8", Build.Owl) { Voice = CountrySounds.Owl };
    /// <summary>
    /// The one kind here without a Voice.
    /// </summary>
    public static BirdShapes WildGoose() => new("geese", 2.8f, 1, 2.2f, "C8C0B4 5A544C 8A8074 4A4640 E89040 E89040", Build.Goose);
    public static BirdShapes Swallow() => new("swallow", 0.9f, 1.5f, 7, "E8E4DC 202838 283048 1C2030 2A2A2C 2A2A2C") { Voice = StreetSounds.Swallow };
    public static BirdShapes Pigeon() => new("pigeon", 1.1f, 1, 6, "8E96A6 4F6470 A9B0BD 3F4552 D9C9B0 C9605A") { Voice = StreetSounds.Pigeon };
    public static BirdShapes Gull() => new("gull", 1.7f, 1.3f, 2.4f, "FAFAF6 FFFFFF B4BEC8 2A2E35 F2B630 E9A64A") { Voice = StreetSounds.Gull };

    /// <param name="bow">1 has the beak on the ground.</param>
    /// <param name="look">Radians to the side.</param>
    private Mesh OnGround(float bow, float look, float step)
    {
        var mesh = new MeshBuilder { Place = Matrix4x4.CreateScale(_size), Tint = _legs };
        foreach (var side in (int[])[-1, 1])
        {
            // The side also turns the sign of the step, so one foot is ahead while the other is
            // behind. The top of the leg stays where it is.
            var foot = new Vector3(side * 0.022f, 0.004f, side * step * 0.03f);
            mesh.Cylinder(foot, new(side * 0.022f, 0.075f, 0), 0.004f, 0.005f, 3, caps: false);
            mesh.Ellipsoid(foot + Vector3.UnitZ * 0.012f, new(0.012f, 0.004f, 0.02f), 2, 3);
        }

        // Hen and duck stand level and tip by up to 0.7. The others stand with the breast raised
        // by 0.35 and end at 0.6 downward. The turn comes before the shift, so the trunk tips
        // about its own middle while the feet stay put.
        var trunk = Matrix4x4.CreateRotationX(_build is Build.Hen or Build.Duck ? bow * 0.7f : -0.35f + bow * 0.95f) * Matrix4x4.CreateTranslation(0, 0.115f, 0) * Matrix4x4.CreateScale(_size);
        Trunk(mesh, trunk);
        foreach (var side in (int[])[-1, 1])
        {
            mesh.Tint = _wing;
            mesh.Ellipsoid(new(side * 0.032f, 0.016f, -0.022f), new(0.026f, 0.04f, 0.095f), 3, 6);
            mesh.Tint = _tip;
            if (_build != Build.Hen)
                mesh.Ellipsoid(new(side * 0.016f, 0.016f, -0.125f), new(0.012f, 0.014f, 0.055f), 2, 4);
        }

        // Bowing lowers the head and moves it ahead, on top of the tipping of the trunk. The nod
        // of 0.45 for plain birds makes up for their raised breast: -0.35 + 0.45 leaves the beak
        // 0.1 downward.
        Head(mesh, trunk, new(0, (_build == Build.Plain ? 0.078f : 0.1f) * (1 - bow) - bow * 0.007f, 0.075f + bow * 0.055f), _build == Build.Plain ? 0.45f : 0.1f, look);
        return mesh.ToMesh("Bird");
    }

    /// <param name="arm">Radians by which the wings rise from the shoulder, and <paramref name="hand"/> from their middle.</param>
    private Mesh InAir(float arm, float hand)
    {
        var mesh = new MeshBuilder();
        var trunk = Matrix4x4.CreateTranslation(0, 0.115f, 0) * Matrix4x4.CreateScale(_size);
        Trunk(mesh, trunk);
        foreach (var side in (int[])[-1, 1])
        {
            var shoulder = new Vector3(side * 0.03f, 0.02f, 0.01f);
            // The wing goes out and a little ahead to the wrist, then out and back from there.
            // Both parts are stretched by the span.
            var wrist = shoulder + new Vector3(side * MathF.Cos(arm), MathF.Sin(arm), 0.2f) * (0.13f * _span);
            var way = new Vector3(side * MathF.Cos(hand), MathF.Sin(hand), -0.3f) * (0.17f * _span);
            // Three pieces, each starting with the point and width at which the last one ends, so
            // the wing has no gaps.
            Feathers(mesh, _wing, shoulder, 0.06f, wrist, 0.05f);
            Feathers(mesh, _wing, wrist, 0.05f, wrist + way * 0.62f, 0.034f);
            Feathers(mesh, _tip, wrist + way * 0.62f, 0.034f, wrist + way * 1.05f, 0.004f);
        }

        Head(mesh, trunk, new(0, 0.018f, _build == Build.Goose ? 0.22f : 0.12f), 0.1f, 0);
        return mesh.ToMesh("Bird");
    }

    private void Trunk(MeshBuilder mesh, Matrix4x4 place)
    {
        (mesh.Place, mesh.Tint) = (place, _body);
        mesh.Ellipsoid(default, _build == Build.Hen ? new(0.058f, 0.064f, 0.095f) : new(0.05f, 0.052f, 0.1f), 5, 8);
        // The hen's tail rises in a narrow, upright curve; the others have a flat one straight
        // behind.
        if (_build == Build.Hen)
            Tube.Draw(mesh, 5, [new(new(0, 0, -0.05f), 0.04f, _body), new(new(0, 0.06f, -0.11f), 0.018f, 0.04f, _wing), new(new(0, 0.115f, -0.13f), 0.002f, 0.012f, _tip)]);
        else
            mesh.Ellipsoid(new(0, 0.004f, -0.115f), new(0.03f, 0.01f, 0.06f), 2, 6);
    }

    private void Head(MeshBuilder mesh, Matrix4x4 trunk, Vector3 middle, float nod, float look)
    {
        mesh.Tint = _head;
        // The neck is drawn while Place is still that of the trunk, since both its ends are
        // measured there.
        mesh.Cylinder(new(0, 0.005f, 0.055f), middle, 0.038f, 0.022f, 6, caps: false);
        // Looking aside and nodding turn the head about its own middle, before it is moved onto
        // the trunk.
        mesh.Place = Matrix4x4.CreateRotationY(look) * Matrix4x4.CreateRotationX(nod) * Matrix4x4.CreateTranslation(middle) * trunk;
        mesh.Ellipsoid(default, _build == Build.Owl ? new(0.045f) : new(0.025f, 0.026f, 0.031f), 4, 6);
        // The beak reaches 0.036 + 0.024 * span ahead, 0.06 for a span of 1. The duck's stays wide
        // and flat to the end, the others' runs to a point.
        Tube.Draw(mesh, 4, [new(new(0, -0.003f, 0.024f), 0.009f, _beak), new(new(0, -0.008f, 0.036f + 0.024f * _span), _build == Build.Duck ? 0.015f : 0.002f, 0.002f, _beak)]);
        if (_build == Build.Hen)
        {
            mesh.Tint = Color.FromHex("E0382C");
            mesh.Ellipsoid(new(0, 0.028f, 0.006f), new(0.005f, 0.016f, 0.024f), 3, 4);
            mesh.Ellipsoid(new(0, -0.024f, 0.022f), new(0.006f, 0.014f, 0.008f), 2, 4);
        }

        mesh.Tint = Color.Black;
        foreach (var side in (int[])[-1, 1])
            mesh.Ellipsoid(new(side * 0.019f, 0.007f, 0.012f), new(0.0045f), 2, 4);
    }

    /// <summary>A piece of a wing, from both sides. Both are lit from above, as light shines through feathers.</summary>
    private static void Feathers(MeshBuilder mesh, Color color, Vector3 from, float fromWidth, Vector3 to, float toWidth)
    {
        mesh.Tint = color;
        // Corners are numbered from here, as the mesh already holds other parts.
        var first = mesh.VertexCount;
        foreach (var corner in (Vector3[])[from + Vector3.UnitZ * fromWidth, to + Vector3.UnitZ * toWidth,
            to - Vector3.UnitZ * toWidth, from - Vector3.UnitZ * fromWidth])
            mesh.Vertex(corner, Vector3.UnitY);
        // Two triangles make the piece, and the same two in the opposite order make its underside,
        // all on four shared corners.
        foreach (var (b, c) in ((int, int)[])[(1, 2), (2, 3), (2, 1), (3, 2)])
            mesh.Triangle(first, first + b, first + c);
    }
}
