/*
 * Builds one pop-up headlamp as a part that turns about its rear edge. The corners of the flap are
 * found on the body's skin and taken relative to a pivot midway along that edge, so the mesh has
 * its hinge at the origin. The walls and the glass hang from those corners. A pair takes two
 * calls, with hinges on either side of x = 0.
 */
using System.Numerics;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Shaping;

/// <summary>A flap that lies flush on the wing, with a lamp below it that looks ahead when the flap is raised.</summary>
internal static class PopUpLamp
{
    private const float HalfWidth = 0.15f, Length = 0.24f, Depth = 0.16f, Proud = 0.011f, Gap = 0.008f, Frame = 0.018f; // metres

    /// <param name="hinge">From above.</param>
    public static VehiclePart Build(Hull body, Vector2 hinge)
    {
        var pivot = OnSkin(0, 0);
        var (rearLeft, rearRight) = (OnSkin(-HalfWidth, 0) - pivot, OnSkin(HalfWidth, 0) - pivot);
        var (left, right) = (OnSkin(-HalfWidth, Length) - pivot, OnSkin(HalfWidth, Length) - pivot);
        var down = Vector3.Transform(-Vector3.UnitY, Rotations.FromEuler(40, 0, 0));
        var (lowLeft, lowRight) = (left + down * Depth, right + down * Depth);

        var mesh = new MeshBuilder { Slot = (int)VehicleSlot.Paint };
        mesh.Quad(rearLeft, left, right, rearRight, uvMax: default(Vector2));
        mesh.Slot = (int)VehicleSlot.Trim;
        // This dark sheet is 8 mm larger all round and 2 mm lower, so it shows as a line round the
        // flap.
        var (wider, longer, below) = (Vector3.UnitX * Gap, Vector3.UnitZ * Gap, Vector3.UnitY * -0.002f);
        mesh.Quad(rearLeft - wider - longer + below, left - wider + longer + below, right + wider + longer + below, rearRight + wider - longer + below);
        mesh.Quad(lowRight, right, left, lowLeft);
        mesh.Quad(lowLeft, left, rearLeft, rearLeft + down * Frame);
        mesh.Quad(rearRight + down * Frame, rearRight, right, lowRight);

        mesh.Slot = (int)VehicleSlot.HeadLight;
        // Keeps the glass 4 mm off the front wall; in one plane the two would flicker.
        var ahead = Vector3.Cross(down, Vector3.UnitX) * 0.004f;
        var (glassLeft, glassRight) = (left + (Vector3.UnitX + down) * Frame + ahead, right + (down - Vector3.UnitX) * Frame + ahead);
        mesh.Quad(glassRight + down * (Depth * 0.6f), glassRight, glassLeft, glassLeft + down * (Depth * 0.6f));

        var name = hinge.X < 0 ? "PopUpLampLeft" : "PopUpLampRight";
        return new(name, mesh.ToMesh(name), pivot);

        Vector3 OnSkin(float aside, float forward)
        {
            var (x, z) = (hinge.X + aside, hinge.Y + forward);
            return body.Settle(new(x, body.Top.At(z) - body.Crown * x * x, z)) + Vector3.UnitY * Proud;
        }
    }
}
