/*
 * Turns a few measures and six colours into the moving meshes of a four-legged animal. Moving
 * makes three flips, standing, feeding and walking, and each calls Draw with the turn of the round
 * in radians to get one pose. Draw puts trunk, tail, legs, neck and mane into one MeshBuilder,
 * then changes its Place to that of the head and draws the head last. Measures are shares of the
 * height at the back, and the scale by Height in Place makes metres of them.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Smooth is the default. It shades from the coat to the belly colour, Patched mixes the two by
/// position, Woolly alternates them with bumps, and Spiny adds separate spines.
/// </summary>
internal enum Pelt : byte { Smooth, Patched, Woolly, Spiny }

/// <summary>An animal on four legs. All are drawn alike, a metre high at the back and with z ahead, and differ in build and colours.</summary>
/// <param name="Height">Of the back, in metres. All other measures are shares of it.</param>
/// <param name="Trunk">Its radius, half its length, and how much thinner it is at the waist.</param>
/// <param name="Colors">Coat, belly or patches, head, shanks, nose and hooves, tail.</param>
internal sealed record BeastShapes(string Name, float Height, (float Girth, float Length, float Waist) Trunk, string Colors)
{
    private const int Poses = 8, WalkingPoses = 14, TrunkRings = 11, Spines = 56;
    /// <summary>
    /// How far a foot swings ahead and back of its hip. It also sets the walking rate, speed /
    /// (Height * Stride * 4.5) rounds a second, or 12 in place of 4.5 for those that hop, cut off
    /// at 3.5. A cow at 0.75 m/s gets 0.75 / 1.305 = 0.57; a rat would get 9.4 and is held at 3.5.
    /// </summary>
    private const float Stride = 0.2f;

    /// <summary>
    /// Read once at construction, in the order given for Colors; all six are needed, as the tail
    /// uses the last one. A copy made by "with" and other Colors would keep the old paints.
    /// </summary>
    private readonly Color[] _paints = Hues.List(Colors);

    public Pelt Pelt { get; init; }

    /// <summary>From the chest to the head: up and ahead.</summary>
    public Vector2 Neck { get; init; } = new(0.25f, 0.15f);

    /// <summary>
    /// Size enlarges the whole head, and the other two are measured before that. A cow's nose has a
    /// radius of 0.082 * 1.05 * 1.45, about 0.12 m.
    /// </summary>
    public (float Size, float Muzzle, float Nose) Head { get; init; } = (1, 0.2f, 0.06f);

    /// <summary>Radius at the knee.</summary>
    public float Leg { get; init; } = 0.05f;

    /// <summary>From its root to the tip of the right one, and its width.</summary>
    public (Vector3 Way, float Wide) Ear { get; init; } = (new(0.16f, 0.03f, -0.02f), 0.045f);

    /// <summary>Up and back, and its radius where it is thickest.</summary>
    public (Vector2 Way, float Thick) Tail { get; init; } = (new(-0.2f, 0.08f), 0.04f);

    /// <summary>To the tip of the right one, and how many branches it has.</summary>
    public (Vector3 Way, int Tines)? Horn { get; init; }

    /// <summary>
    /// Besides the crest on the neck, this paints most of the tail in its own colour, tips the
    /// raised head further down and keeps the lips in the colour of the head.
    /// </summary>
    public bool HasMane { get; init; }
    /// <summary>
    /// Makes the standing and feeding rounds faster and the tail swing more than twice as wide.
    /// </summary>
    public bool Wags { get; init; }
    /// <summary>
    /// Moves the legs in pairs instead of one by one, lifts and tilts the body with each leap, and
    /// rounds the trunk off more.
    /// </summary>
    public bool Hops { get; init; }

    /// <summary>
    /// Height of the trunk's axis. With the girth on top of it the back comes out at exactly 1,
    /// whatever the girth.
    /// </summary>
    private float Middle => 1 - Trunk.Girth;

    /// <param name="speed">Metres a second.</param>
    public BeastMoves Moving(float speed) => new(
        Flip.Of($"Standing {Name}", Poses, Wags ? 2.5f : 0.7f, turn => Draw(0.03f + 0.02f * MathF.Cos(turn), null, MathF.Sin(turn))),
        Flip.Of($"Feeding {Name}", Poses, Wags ? 2 : 0.9f, turn => Draw(0.97f + 0.03f * MathF.Sin(2 * turn), null, MathF.Cos(turn))),
        Flip.Of($"Walking {Name}", WalkingPoses, Math.Min(speed / (Height * Stride * (Hops ? 12 : 4.5f)), 3.5f), turn => Draw(0.16f + 0.04f * MathF.Sin(2 * turn), turn, MathF.Cos(turn))), speed)
    {
        // Goats at 0.75 m still get a box, dogs at 0.55 m don't. For a cow it is 0.87 m wide, 1.45
        // m high and 2.23 m long; the extra 0.3 makes room beyond the trunk.
        Bulk = Height > 0.7f ? new Vector3(Trunk.Girth * 2, 1, Trunk.Length * 2 + 0.3f) * Height : null,
    };

    /// <param name="bow">1 has the muzzle on the ground.</param>
    /// <param name="step">Radians of the round of its legs; null while it stands.</param>
    private Mesh Draw(float bow, float? step, float wag)
    {
        // In the first half of the round the body is in the air, at most half its height up. It
        // starts with the nose up by 0.15 radians, is level at the top and lands with the nose
        // down by as much.
        var (rise, tilt) = Hops && step is { } hop ? (Math.Max(MathF.Sin(hop), 0) * 0.5f, -0.3f * MathF.Cos(hop) * Math.Max(MathF.Sin(hop) + 0.5f, 0)) : (0, 0);
        // Applied from left to right: tilt about the ground, then rise, then scale. With the scale
        // last, the rise is a share of the height too.
        var place = Matrix4x4.CreateRotationX(tilt) * Matrix4x4.CreateTranslation(0, rise, 0) * Matrix4x4.CreateScale(Height);
        var mesh = new MeshBuilder { Place = place };
        DrawTrunk(mesh);
        DrawTail(mesh, wag);
        // The first two legs are the front ones. Walking, the four are at 0, half, a quarter and
        // three quarters of a round, so one follows another; hopping, both front legs are at 0 and
        // both hind legs at half. A null step stays null in the sum, which DrawLeg takes for
        // standing.
        for (var leg = 0; leg < 4; leg++)
            DrawLeg(mesh, leg % 2 * 2 - 1, isFront: leg < 2, step + (Hops ? leg / 2 * MathF.PI : leg % 2 * MathF.PI + leg / 2 * MathF.PI / 2));

        var (girth, length, _) = Trunk;
        // The head moves on a straight line between its raised place and one close to the ground.
        // The lower end grows with the muzzle and the size of the head, so that a long face has
        // room, and stays at least 0.1 ahead of the trunk.
        var head = Vector3.Lerp(new(0, Middle + Neck.X, length + Neck.Y), new(0, (0.14f + Head.Muzzle) * Head.Size * 0.9f, length + Math.Max(Neck.Y, 0.1f)), bow);
        var (chest, thin) = (new Vector3(0, Middle + girth * 0.12f, length * 0.6f), 0.095f * Head.Size);
        // Rises as the head goes down, so the neck arches instead of running straight to the
        // ground.
        var nape = Vector3.Lerp(chest, head, 0.55f) + Vector3.UnitY * (bow * 0.1f);
        Tube.Draw(mesh, 8, [new(chest, girth * 0.66f, girth * 0.82f, _paints[0]), new(nape, girth * 0.24f + thin * 0.5f, girth * 0.33f + thin * 0.6f, _paints[0]), new(head, thin, Pelt == Pelt.Woolly ? _paints[0] : _paints[2])]);
        if (HasMane)
        {
            // At right angles to the neck in the plane of symmetry, which is its upper, rear side;
            // it turns along when the head bows.
            var crest = Vector3.Normalize(Vector3.Cross(head - chest, Vector3.UnitX));
            Tube.Draw(mesh, 4, [new(chest + crest * girth * 0.75f, 0.01f, _paints[5]), new(nape + crest * girth * 0.55f, 0.04f, 0.085f, _paints[5]), new(head + crest * 0.1f, 0.035f, 0.07f, _paints[5]), new(head + crest * 0.08f + Vector3.UnitZ * 0.1f, 0.005f, _paints[5])]);
        }

        // The head has its own frame: size, nod, position, then the frame of the body, so that it
        // joins in a hop. The nod goes from 0.25, or 0.7 with a mane, to 1.1 radians downward when
        // grazing. Place stays changed, so parts measured from the body must be drawn before this.
        mesh.Place = Matrix4x4.CreateScale(Head.Size) * Matrix4x4.CreateRotationX((HasMane ? 0.7f : 0.25f) * (1 - bow) + bow * 1.1f) * Matrix4x4.CreateTranslation(head) * place;
        DrawHead(mesh, wag);
        return mesh.ToMesh(Name);
    }

    private void DrawTrunk(MeshBuilder mesh)
    {
        var (girth, length, waist) = Trunk;
        Span<Tube.Ring> rings = stackalloc Tube.Ring[TrunkRings];
        for (var i = 0; i < TrunkRings; i++)
        {
            // From -1 at the rear to 1 at the chest. Mixing cosine with even steps crowds the
            // rings at the ends, where the outline bends most: the first gap is 0.10, those at the
            // middle 0.27.
            var along = float.Lerp(-MathF.Cos(i * MathF.PI / (TrunkRings - 1)), i * 2f / (TrunkRings - 1) - 1, 0.35f);
            // The higher power gives a barrel, the lower one an egg. The floor of 1e-4 leaves the
            // end rings a hundredth of the girth instead of nothing. The tuck is a bell curve
            // around -0.4, behind the middle, where it reaches the full Waist.
            var (round, tuck) = (MathF.Sqrt(Math.Max(1 - MathF.Pow(MathF.Abs(along), Pelt == Pelt.Spiny || Hops ? 2.2f : 3.5f), 1e-4f)), waist * MathF.Exp(-MathF.Pow((along + 0.4f) * 2, 2)));
            // The axis rises as the ring shrinks, so the waist is taken mostly from below. With a
            // tuck of 0.25 and round near 1, the belly comes up from -1 to -0.575 girths while the
            // back sinks just to 0.925.
            rings[i] = new(new(0, Middle + girth * tuck * 0.7f, along * length), girth * round * (0.88f - tuck * 0.6f), girth * round * (1 - tuck), _paints[0]);
        }

        // Patches and wool get more sides, as their colours change from one corner to the next.
        // The wool's chequer also needs an even number of sides to close around the trunk. On a
        // smooth pelt the belly colour starts where the outward direction points down by 0.3 and
        // is full at 0.8.
        Tube.Draw(mesh, Pelt is Pelt.Patched or Pelt.Woolly ? 16 : 10, rings, (ring, side, at, outward) => Pelt switch
        {
            Pelt.Patched => (MathF.Sin(at.Z * 8.5f + at.X * 5 + 1) + MathF.Sin(at.Y * 9 + at.Z * 3 - at.X * 6) > 0.15f ? _paints[1] : _paints[0], 0),
            Pelt.Woolly => (ring + side) % 2 == 0 ? (_paints[0], 0.07f) : (_paints[1], -0.04f),
            Pelt.Spiny => (_paints[0], 0),
            _ => (Color.Lerp(_paints[0], _paints[1], Math.Clamp(-outward.Y * 2 - 0.6f, 0, 1)) * (1 - 0.12f * Math.Max(outward.Y, 0)), 0),
        });
        for (var spine = 0; spine < Spines && Pelt == Pelt.Spiny; spine++)
        {
            // Evenly over the back, like the seeds of a sunflower.
            var up = 1 - 1.25f * (spine + 0.5f) / Spines;
            // Up runs from 0.99 to -0.24, so the spines reach a little below the widest part and
            // leave the belly bare. The square root is the radius of the unit sphere at that
            // height.
            var way = Pen.At(Outlines.Around(spine * 137.5f) * MathF.Sqrt(1 - up * up), up);
            var root = new Vector3(0, Middle, 0) + way * new Vector3(girth * 0.8f, girth * 0.9f, length * 0.85f);
            Tube.Draw(mesh, 3, [new(root, 0.13f, _paints[0]), new(root + way * 0.3f - Vector3.UnitZ * 0.17f, 0.002f, _paints[1])]);
        }
    }

    private void DrawLeg(MeshBuilder mesh, int side, bool isFront, float? step)
    {
        // The lift is the cosine where the swing is the sine, so a foot is raised just while it
        // moves ahead and is on the ground on its way back. Standing legs are set slightly apart,
        // so that left and right don't cover each other from the side.
        var (swing, lift) = step is { } turn ? (MathF.Sin(turn) * Stride, Math.Max(MathF.Cos(turn), 0) * 0.09f) : (side * (isFront ? 0.03f : -0.05f), 0);
        // Animals of up to 0.4 m have their legs set lower on the trunk and closer to its middle.
        var hip = new Vector3(side * Trunk.Girth * 0.46f, Middle + Trunk.Girth * (Height > 0.4f ? 0.3f : 0), Trunk.Length * (isFront ? 0.6f : -0.64f) * (Height > 0.4f ? 1 : 0.75f));
        // The floor keeps some leg under a low trunk: a hedgehog's would come to 0.195 and is
        // raised to 0.2.
        var (foot, belly) = (new Vector3(hip.X, lift, hip.Z + swing), Math.Max(Middle - Trunk.Girth * 0.75f, 0.2f));
        var thigh = new Vector3(hip.X * 1.05f, belly, hip.Z + swing * 0.4f + (isFront ? 0 : 0.02f));
        // A lifted front knee goes ahead, while the hind joint always points back and does so more
        // when lifted.
        var knee = new Vector3(hip.X, belly * 0.58f + lift * 0.6f, hip.Z + swing * 0.7f + (isFront ? lift : -0.07f - lift * 0.6f));
        var muscle = Trunk.Girth * (isFront || Pelt == Pelt.Spiny ? 0.42f : 0.62f);
        Tube.Draw(mesh, 6,
        [
            new(hip, Trunk.Girth * 0.36f, muscle, _paints[0]), new(thigh, Leg * 1.45f, Leg + muscle * 0.35f, _paints[0]), new(knee, Leg, _paints[3]),
            new(foot + Vector3.UnitY * 0.06f, Leg * 0.8f, _paints[3]), new(foot + new Vector3(0, 0.05f, 0.005f), Leg, _paints[4]), new(foot + Vector3.UnitZ * 0.015f, Leg * 1.15f, _paints[4]),
        ]);
    }

    private void DrawTail(MeshBuilder mesh, float wag)
    {
        var (root, way) = (new Vector3(0, Middle + Trunk.Girth * 0.55f, -Trunk.Length * 0.88f), new Vector3(wag * Tail.Way.Length() * (Wags ? 0.5f : 0.22f), Tail.Way.X, -Tail.Way.Y));
        // The square root makes the tail leave the body backward first, and the squares bend it up
        // or aside later: a quarter along it has gone half the way back but only a sixteenth of
        // the way up.
        Vector3 On(float share) => root + way * new Vector3(share * share, share * share, MathF.Sqrt(share));
        Tube.Draw(mesh, 6, [new(root, Tail.Thick * 0.5f, _paints[0]), new(On(0.45f), Tail.Thick * 0.85f, HasMane ? _paints[5] : _paints[0]), new(On(0.8f), Tail.Thick, HasMane ? _paints[5] : _paints[0]), new(On(0.92f), Tail.Thick * 0.75f, _paints[5]), new(On(1.05f), 0.003f, _paints[5])]);
    }

    private void DrawHead(MeshBuilder mesh, float twitch)
    {
        var (fur, end, nose) = (_paints[2], 0.1f + Head.Muzzle, Head.Nose);
        // Smooth animals without a mane have lips tending to the belly colour. On a patched one
        // that paint is the colour of the patches, so it is left out.
        var lips = Pelt == Pelt.Smooth && !HasMane ? Color.Lerp(fur, _paints[1], 0.6f) : fur;
        Tube.Draw(mesh, 8,
        [
            new(new(0, 0, -0.125f), 0.003f, fur), new(new(0, 0, -0.08f), 0.095f, fur), new(default, 0.12f, 0.125f, fur), new(new(0, -0.012f, 0.09f), 0.1f, 0.105f, fur),
            new(new(0, -0.035f, 0.1f + Head.Muzzle * 0.4f), 0.035f + nose * 0.6f, lips), new(new(0, -0.04f, end - 0.035f), nose, lips), new(new(0, -0.04f, end - 0.025f), nose * 1.04f, _paints[4]),
            new(new(0, -0.04f, end + 0.01f), nose * 0.7f, _paints[4]), new(new(0, -0.04f, end + 0.02f), 0.002f, _paints[4]),
        ]);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var mirror = new Vector3(side, 1, 1);
            // Measures are given for the right side and mirrored in x. The twitch is positive for
            // one ear and negative for the other, so they move ahead in turn.
            var (root, ear) = (new Vector3(side * 0.07f, 0.075f, -0.04f), (Ear.Way + Vector3.UnitZ * (Math.Max(twitch * side, 0) * 0.03f)) * mirror);
            Tube.Draw(mesh, 4, [new(root, Ear.Wide * 0.7f, 0.025f, fur), new(root + ear * 0.5f + Vector3.UnitX * (side * 0.025f), Ear.Wide * 1.3f, 0.025f, fur * 0.85f), new(root + ear * 1.1f, 0.008f, fur * 0.6f)]);
            mesh.Tint = Color.FromHex("14100E");
            mesh.Ellipsoid(new(side * 0.082f, 0.045f, 0.075f), new(0.021f), 3, 4);
            // A null Horn doesn't match the pattern, so hornless animals stop here; what both
            // kinds need has to come before.
            if (Horn is not var (way, tines))
                continue;

            var (foot, bone) = (new Vector3(side * 0.05f, 0.09f, 0), Color.FromHex("E0D0B0"));
            var bend = foot + way * mirror * new Vector3(0.75f, 0.5f, 0.25f);
            Tube.Draw(mesh, 4, [new(foot, 0.028f, bone), new(bend, 0.022f, bone), new(foot + way * mirror, 0.005f, bone)]);
            // The branches start at the bend and go 0.3 of the way to the tip each, so the deer's
            // three sit at 0, 0.3 and 0.6. With none it is a plain horn.
            for (var tine = 0; tine < tines; tine++)
            {
                var fork = Vector3.Lerp(bend, foot + way * mirror, tine * 0.3f);
                Tube.Draw(mesh, 3, [new(fork, 0.018f, bone), new(fork + new Vector3(-side * 0.03f, 0.12f, 0.12f), 0.004f, bone)]);
            }
        }
    }
}
