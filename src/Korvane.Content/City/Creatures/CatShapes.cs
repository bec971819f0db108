/*
 * Models a cat from ellipsoids and cylinders, as one looping flip for sitting and one for walking.
 * The constructor sets the two colours before it makes the flips, whose poses read them. Sit and
 * Walk build the mesh for one moment of the loop and share Leg, Tail and Head. Forward is +Z, and
 * the builder's Place and Tint hold until they are set again, so the order of the parts matters.
 */
using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>A cat of one colour in all that it does.</summary>
internal sealed class CatShapes
{
    private const int Poses = 12;

    private readonly Color _fur, _bib;

    public CatShapes(string fur, string bib)
    {
        (_fur, _bib) = (Color.FromHex(fur), Color.FromHex(bib));
        // Both poses use turn only inside sines and cosines of whole multiples of it, so a full
        // turn ends where it began. A factor such as 1.5 would make the loop jump.
        Sitting = Flip.Of("Sitting cat", Poses * 2, 0.3f, Sit);
        Walking = Flip.Of("Walking cat", Poses, 1.5f, Walk);
    }

    public Flip Sitting { get; }
    public Flip Walking { get; }

    private Mesh Sit(float turn)
    {
        var mesh = new MeshBuilder { Tint = _fur };
        mesh.Ellipsoid(new(0, 0.085f, -0.05f), new(0.095f, 0.09f, 0.115f), 4, 8);
        // Near the root the tail points backwards; at the tip -cos(2.2) is about +0.59, so it has
        // curled round to the front. The sway changes only how far it goes sideways.
        Tail(mesh, new(0, 0.025f, -0.14f), along => new(MathF.Sin(along * (1.9f + 0.7f * MathF.Sin(2 * turn))),
            along * along * 0.5f, -MathF.Cos(along * 2.2f)));
        // Legs come before Place is tilted for the chest, or they would lean with it.
        foreach (var side in (int[])[-1, 1])
            Leg(mesh, new(side * 0.033f, 0.17f, 0.05f), new(side * 0.028f, 0.012f, 0.075f));
        (mesh.Place, mesh.Tint) = (Matrix4x4.CreateRotationX(0.4f) * Matrix4x4.CreateTranslation(0, 0.165f, 0.005f), _fur);
        mesh.Ellipsoid(default, new(0.068f, 0.12f, 0.072f), 4, 8);
        mesh.Tint = _bib;
        mesh.Ellipsoid(new(0, 0.02f, 0.035f), new(0.045f, 0.075f, 0.045f), 3, 6);
        // The clamp holds the head still at each side while the sine is beyond 0.5, which is a
        // third of the loop either way.
        Head(mesh, new(0, 0.305f, 0.065f), Math.Clamp(MathF.Sin(turn) * 1.2f, -0.6f, 0.6f));
        return mesh.ToMesh("Cat");
    }

    private Mesh Walk(float turn)
    {
        var mesh = new MeshBuilder { Tint = _fur };
        // Two small rises in each full turn, one for each half of the stride.
        var bob = MathF.Sin(2 * turn) * 0.004f;
        mesh.Ellipsoid(new(0, 0.19f + bob, -0.06f), new(0.066f, 0.07f, 0.135f), 4, 8);
        mesh.Ellipsoid(new(0, 0.195f + bob, 0.07f), new(0.062f, 0.072f, 0.125f), 4, 8);
        Tail(mesh, new(0, 0.22f, -0.18f), along => new(MathF.Sin(turn) * along * 0.35f, 0.7f + along, -0.9f + along * 1.3f));
        for (var leg = 0; leg < 4; leg++)
        {
            // Even legs are at x -0.035 and odd ones at 0.035; 0 and 1 are in front, 2 and 3
            // behind.
            var (x, z) = (leg % 2 * 0.07f - 0.035f, leg < 2 ? 0.12f : -0.13f);
            // Phases are 0, 1, 0.6 and 1.6 half turns, so the two legs of a pair are opposite. The
            // sine moves the paw, and the cosine is positive just while it goes forward, so it
            // lifts then and stays down on the way back.
            var (sin, cos) = MathF.SinCos(turn + (leg % 2 + (leg < 2 ? 0 : 0.6f)) * MathF.PI);
            Leg(mesh, new(x, 0.19f, z), new(x, 0.012f + Math.Max(cos, 0) * 0.03f, z + sin * 0.075f));
        }

        Head(mesh, new(0, 0.255f + bob, 0.215f), 0);
        return mesh.ToMesh("Cat");
    }

    /// <summary>
    /// Leaves the bib's tint behind, so set the fur again before drawing more of the body.
    /// </summary>
    private void Leg(MeshBuilder mesh, Vector3 hip, Vector3 paw)
    {
        mesh.Tint = _fur;
        mesh.Cylinder(hip, paw, 0.028f, 0.015f, 5, caps: false);
        mesh.Tint = _bib;
        mesh.Ellipsoid(paw + Vector3.UnitZ * 0.008f, new(0.019f, 0.014f, 0.026f), 2, 5);
    }

    /// <param name="direction">Of the piece at a share of its length.</param>
    private static void Tail(MeshBuilder mesh, Vector3 root, Func<float, Vector3> direction)
    {
        const int Pieces = 5;
        // A float count keeps the division from being whole: the shares are 0.2, 0.4 and so on to
        // 1.
        for (var piece = 1f; piece <= Pieces; piece++)
        {
            var next = root + Vector3.Normalize(direction(piece / Pieces)) * 0.055f;
            // Starts 12% back inside the piece before, to close the gap at the bend. The last one
            // tapers and is capped.
            mesh.Cylinder(root - (next - root) * 0.12f, next, 0.016f, piece < Pieces ? 0.015f : 0.008f, 5, caps: piece == Pieces);
            root = next;
        }
    }

    /// <summary>
    /// Turns about its own middle by look radians. It replaces Place and leaves it so, which is why
    /// both poses draw it last.
    /// </summary>
    private void Head(MeshBuilder mesh, Vector3 middle, float look)
    {
        (mesh.Place, mesh.Tint) = (Matrix4x4.CreateRotationY(look) * Matrix4x4.CreateTranslation(middle), _fur);
        mesh.Ellipsoid(default, new(0.06f, 0.052f, 0.054f), 4, 8);
        foreach (var side in (int[])[-1, 1])
        {
            mesh.Tint = _fur;
            mesh.Cylinder(new(side * 0.031f, 0.028f, -0.004f), new(side * 0.046f, 0.085f, 0), 0.024f, 0.001f, 4, caps: false);
            mesh.Tint = Color.FromHex("B9C94A");
            mesh.Ellipsoid(new(side * 0.024f, 0.01f, 0.044f), new(0.011f, 0.009f, 0.007f), 2, 6);
        }

        mesh.Tint = _bib;
        mesh.Ellipsoid(new(0, -0.018f, 0.042f), new(0.026f, 0.019f, 0.02f), 3, 6);
        mesh.Tint = Color.FromHex("C97B7B");
        mesh.Ellipsoid(new(0, -0.007f, 0.06f), new(0.006f, 0.005f, 0.004f), 2, 4);
    }
}
