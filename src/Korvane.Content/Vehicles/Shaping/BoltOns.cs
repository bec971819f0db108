/*
 * Lists the extra parts that can be fitted to a car and draws each to suit its shape. For picks
 * the set: the Usual ones come with any car, then Sturdy or Sporty by whether it has a bed. A
 * BoltOn holds a delegate that fills the caller's MeshBuilder, and nothing is drawn until that
 * delegate runs. Most drawing methods read the profiles of the CarDesign, so that their shapes
 * follow the bodywork, with x across, y up and z to the front.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle.Parts;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Shaping;

/// <summary>Something that an owner can add to a car of any shape.</summary>
/// <param name="Draw">In the space of the car; brake discs in that of a wheel, frames in that of a number plate.</param>
internal sealed record BoltOn(ECarPartType Type, string Name, Action<MeshBuilder, CarDesign> Draw, string? RimColor = null);

/// <summary>Scoops, bars, wings, lamps and lemons. Pick-ups get the sturdy ones.</summary>
internal static class BoltOns
{
    private static readonly int[] Sides = [-1, 1];

    private static readonly BoltOn[] Usual =
    [
        new(ECarPartType.Interior, "Lemon", Lemon), new(ECarPartType.Interior, "Dice", Dice),
        new(ECarPartType.Hood, "Scoop", Scoop), new(ECarPartType.Hood, "Louvres", Louvres),
        new(ECarPartType.Trunk, "Chrome strip", Strip), new(ECarPartType.RearBumper, "Tow bar", TowBar),
        new(ECarPartType.Disk, "Steel", Disc, "B9BDC2"), new(ECarPartType.Disk, "Copper", Disc, "B4653A"),
        new(ECarPartType.Exhaust, "Drainpipe", Exhausts), new(ECarPartType.NumberPlate, "Chrome frame", PlateFrame),
        new(ECarPartType.FenderSkirt, "Mud flaps", MudFlaps), new(ECarPartType.FrontWindowAttachment, "Sun strip", SunStrip),
        new(ECarPartType.RearWindowAttachment, "Slats", Slats),
    ];

    private static readonly BoltOn[] Sporty =
    [
        new(ECarPartType.FrontBumper, "Lip", Lip), new(ECarPartType.FrontBumper, "Fog lamps", FogLamps),
        new(ECarPartType.Spoiler, "Wing", Wing), new(ECarPartType.Skirt, "Side skirts", Skirts), new(ECarPartType.RoofAttachment, "Fin", Fin),
    ];

    private static readonly BoltOn[] Sturdy =
    [
        new(ECarPartType.FrontBumper, "Bull bar", BullBar), new(ECarPartType.FrontBumper, "Fog lamps", FogLamps),
        new(ECarPartType.Spoiler, "Roll bar", RollBar), new(ECarPartType.Skirt, "Steps", Steps), new(ECarPartType.RoofAttachment, "Searchlights", Searchlights),
    ];

    /// <summary>
    /// Bed at its default marks a car without one. RollBar measures from Bed.Front, so it belongs
    /// only in the set for cars that have a bed.
    /// </summary>
    public static IEnumerable<BoltOn> For(CarDesign car) => [.. Usual, .. IsPickUp(car) ? Sturdy : Sporty];

    private static bool IsPickUp(CarDesign car) => car.Bed != default;

    /// <summary>
    /// The slot stays set for the shapes that follow, so a method that changes material must call
    /// this again, also on each turn of a loop.
    /// </summary>
    private static void On(this MeshBuilder mesh, VehicleSlot slot) => mesh.Slot = (int)slot;

    private static void Lemon(MeshBuilder mesh, CarDesign car)
    {
        var mirror = Mirror(car);
        mesh.On(VehicleSlot.Trim);
        // The string ends 0.1 below the knot and the lemon begins at 0.125 - 0.03 = 0.095, so they
        // overlap by 5 mm.
        mesh.Pipe(0.002f, 3, mirror, mirror - new Vector3(0, 0.1f, 0));
        mesh.On(VehicleSlot.TaxiSign);
        mesh.Ellipsoid(mirror - new Vector3(0, 0.125f, 0), new(0.022f, 0.03f, 0.022f), 5, 8);
    }

    private static void Dice(MeshBuilder mesh, CarDesign car)
    {
        // side lengthens one string and shortens the other: the dice hang 0.11 and 0.14 below
        // their knots. Their middles are 0.06 apart and they are 0.046 wide, which leaves 14 mm
        // between them.
        foreach (var side in Sides)
        {
            var knot = Mirror(car) + new Vector3(side * 0.03f, 0, 0);
            mesh.On(VehicleSlot.Trim);
            mesh.Pipe(0.002f, 3, knot, knot - new Vector3(0, 0.1f + side * 0.015f, 0));
            mesh.On(VehicleSlot.Sign);
            mesh.Cushion(knot - new Vector3(0, 0.125f + side * 0.015f, 0), new(0.046f), 0.008f);
        }
    }

    private static Vector3 Mirror(CarDesign car)
    {
        var height = car.Cabin.Top.At(0) - 0.17f;
        return new(0, height, car.Cabin.Nose.At(height) - 0.12f);
    }

    private static void Scoop(MeshBuilder mesh, CarDesign car)
    {
        var (z, y) = BonnetOf(car);
        mesh.On(VehicleSlot.Paint);
        // The box is 0.1 high about y + 0.02, so its lowest 3 cm are sunk in the bonnet and no gap
        // shows where that curves.
        mesh.Cushion(new(0, y + 0.02f, z), new(0.44f, 0.1f, 0.46f), 0.036f);
        mesh.On(VehicleSlot.Trim);
        mesh.Cushion(new(0, y + 0.035f, z + 0.225f), new(0.34f, 0.04f, 0.03f), 0.012f);
    }

    private static void Louvres(MeshBuilder mesh, CarDesign car)
    {
        var (z, _) = BonnetOf(car);
        mesh.On(VehicleSlot.Trim);
        for (var i = -2; i <= 2; i++)
        {
            // The bonnet drops by Crown * x * x away from its middle, and 0.09 is the square of
            // the 0.3 at which the slats sit. Change one and the other must follow.
            foreach (var side in Sides)
                mesh.Cushion(new(side * 0.3f, car.Body.Top.At(z + i * 0.08f) - car.Body.Crown * 0.09f + 0.006f, z + i * 0.08f), new(0.24f, 0.016f, 0.04f), 0.006f);
        }
    }

    private static (float Z, float Y) BonnetOf(CarDesign car)
    {
        var z = (car.Bonnet.Front + car.Bonnet.Rear) / 2;
        return (z, car.Body.Top.At(z));
    }

    private static void Strip(MeshBuilder mesh, CarDesign car)
    {
        var height = car.RearPlate + 0.13f;
        mesh.On(VehicleSlot.Chrome);
        mesh.Cushion(new(0, height, car.Body.Tail.At(height) - 0.002f), new(0.6f, 0.028f, 0.03f), 0.012f);
    }

    private static void TowBar(MeshBuilder mesh, CarDesign car)
    {
        // Two lookups: the tail at a height of 0.4 tells where to read the underside, and the
        // height found there tells where the tail ends. The bar starts 0.15 ahead of that point,
        // under the car.
        var height = car.Body.Bottom.At(car.Body.Tail.At(0.4f)) + 0.05f;
        var end = car.Body.Tail.At(height);
        mesh.On(VehicleSlot.Trim);
        mesh.Pipe(0.022f, 6, new(0, height, end + 0.15f), new(0, height, end - 0.12f), new(0, height + 0.08f, end - 0.14f));
        mesh.On(VehicleSlot.Chrome);
        mesh.Ellipsoid(new(0, height + 0.11f, end - 0.14f), new(0.03f), 5, 8);
    }

    private static void Disc(MeshBuilder mesh, CarDesign car)
    {
        // With a wheel radius of 0.3 and a TyreShare of 0.4, the disc gets 0.3 * 0.6 * 0.74 =
        // 0.133, well inside what the tyre leaves free.
        var (half, radius) = (car.WheelWidth / 2, car.WheelRadius * (1 - car.TyreShare) * 0.74f);
        mesh.On(VehicleSlot.Rim);
        mesh.Lathe(default, 18, (half * 0.1f, radius), (half * 0.2f, radius), (half * 0.2f, radius), (half * 0.2f, radius * 0.4f), (half * 0.2f, radius * 0.4f), (half * 0.3f, 0));
    }

    private static void Exhausts(MeshBuilder mesh, CarDesign car)
    {
        for (var i = 0; i < car.Exhausts; i++)
        {
            var end = Fittings.ExhaustAt(car, i);
            mesh.On(VehicleSlot.Chrome);
            // Has no caps, so that the dark cylinder inside it can be seen. That one fits with its
            // radius of 0.052, as the pipe has widened to about 0.055 there, and it stops 3 cm
            // short of the mouth.
            mesh.Cylinder(end + new Vector3(0, 0, 0.16f), end - new Vector3(0, 0, 0.05f), 0.05f, 0.058f, 12, caps: false);
            mesh.On(VehicleSlot.Trim);
            mesh.Cylinder(end + new Vector3(0, 0, 0.03f), end - new Vector3(0, 0, 0.02f), 0.052f, 0.052f, 10);
        }
    }

    private static void PlateFrame(MeshBuilder mesh, CarDesign car)
    {
        const float half = NumberPlate.Width / 2 + 0.016f, high = 0.074f;
        mesh.On(VehicleSlot.Chrome);
        // The path ends where it began, which closes the frame.
        mesh.Pipe(0.009f, 5, new(-half, -high, 0.008f), new(-half, high, 0.008f), new(half, high, 0.008f), new(half, -high, 0.008f), new(-half, -high, 0.008f));
    }

    private static void MudFlaps(MeshBuilder mesh, CarDesign car)
    {
        // Half the wheelbase, the arch and 2 cm more put the flaps just behind the rear arches.
        // With a wheel radius of 0.32 they hang from about 0.41 down to 0.17.
        var z = -car.WheelBase / 2 - car.ArchRadius - 0.02f;
        mesh.On(VehicleSlot.Rubber);
        foreach (var side in Sides)
            mesh.Cushion(new(side * car.Track / 2, car.WheelRadius * 0.9f, z), new(car.WheelWidth + 0.03f, car.WheelRadius * 0.75f, 0.018f), 0.006f);
    }

    private static void SunStrip(MeshBuilder mesh, CarDesign car)
    {
        const int steps = 8;
        var top = car.Cabin.Top.At(car.Cabin.Nose.At(car.Cabin.Top.At(0))) - 0.07f;
        var half = car.Cabin.HalfWidth(top, car.Cabin.Nose.At(top) - 0.1f) - 0.16f;
        mesh.On(VehicleSlot.SecondPaint);
        // Eight flat pieces follow the bend of the glass; a single quad would cut through it in
        // the middle.
        for (var i = 0; i < steps; i++)
        {
            var (right, left) = (half * (2f * i / steps - 1), half * (2f * (i + 1) / steps - 1));
            mesh.Quad(At(left, top - 0.1f), At(left, top), At(right, top), At(right, top - 0.1f), uvMax: default(Vector2));
        }

        // y is the height at x = 0, so Nose is read before the crown is taken off. The last 0.012
        // keeps the strip in front of the glass.
        Vector3 At(float x, float y) => new(x, y - car.Cabin.Crown * x * x, car.Cabin.Nose.At(y) - car.Cabin.NoseBend * x * x + 0.012f);
    }

    private static void Slats(MeshBuilder mesh, CarDesign car)
    {
        var belt = car.Body.Waist.At(car.Cabin.Tail.At(1.1f));
        var roof = car.Cabin.Top.At(car.Cabin.Tail.At(belt + 0.3f));
        mesh.On(VehicleSlot.Trim);
        for (var i = 1; i <= 4; i++)
        {
            // i / 5 runs from 0.2 to 0.8, so no slat lies on the edge of the window.
            var height = float.Lerp(belt + 0.04f, roof - 0.06f, i / 5f);
            mesh.Cushion(new(0, height, car.Cabin.Tail.At(height) - 0.012f), new(0.86f, 0.012f, 0.05f), 0.005f);
        }
    }

    private static void Lip(MeshBuilder mesh, CarDesign car)
    {
        var height = car.Body.Bottom.At(car.Body.Nose.At(0.3f)) + 0.03f;
        Span<Vector3> edge = stackalloc Vector3[9];
        for (var i = 0; i < edge.Length; i++)
        {
            // Width gives half a width, so x runs from side to side and stops 0.16 short of each.
            // NoseBend then pulls the ends back round the corners.
            var x = (i - 4) / 4f * (car.Body.Width.At(1) - 0.16f);
            edge[i] = new(x, height, car.Body.Nose.At(height + 0.05f) - car.Body.NoseBend * x * x + 0.015f);
        }

        mesh.On(VehicleSlot.Trim);
        mesh.Pipe(0.03f, 6, edge);
    }

    private static void FogLamps(MeshBuilder mesh, CarDesign car)
    {
        var height = car.FrontBumper - 0.1f;
        foreach (var side in Sides)
        {
            var x = side * 0.46f;
            // The front of the lamp is 5 cm ahead of the skin and the housing is 9 cm long, so 4
            // cm of it stay buried.
            var lamp = new Vector3(x, height, car.Body.Nose.At(height) - car.Body.NoseBend * x * x + 0.05f);
            mesh.On(VehicleSlot.Trim);
            mesh.Cylinder(lamp - new Vector3(0, 0, 0.09f), lamp, 0.05f, 0.07f, 12);
            mesh.On(VehicleSlot.TaxiSign);
            mesh.Ellipsoid(lamp, new(0.062f, 0.062f, 0.018f), 4, 12);
        }
    }

    private static void Wing(MeshBuilder mesh, CarDesign car)
    {
        // With a hatch the wing sits at the rear edge of the roof, otherwise on the boot lid. All
        // three values must make the same choice, since foot and half are read near the z found
        // first.
        var z = car.HasHatch ? car.Cabin.Tail.At(car.Cabin.Top.At(car.Boot.Front)) + 0.02f : car.Body.Tail.At(1) + 0.16f;
        var foot = car.HasHatch ? car.Cabin.Top.At(z + 0.12f) - 0.02f : car.Body.Top.At(z);
        var half = car.HasHatch ? car.Cabin.HalfWidth(foot, z + 0.12f) - 0.08f : car.Body.Width.At(z) - 0.08f;
        mesh.On(VehicleSlot.Trim);
        foreach (var side in Sides)
            mesh.Cushion(new(side * half * 0.72f, foot + 0.07f, z + 0.06f), new(0.022f, 0.17f, 0.15f), 0.01f);
        mesh.On(VehicleSlot.Paint);
        mesh.Cushion(new(0, foot + 0.16f, z), new(half * 2, 0.028f, 0.26f), 0.013f, 0, Quaternion.CreateFromAxisAngle(Vector3.UnitX, 0.14f));
        foreach (var side in Sides)
            mesh.Cushion(new(side * half, foot + 0.15f, z), new(0.02f, 0.12f, 0.28f), 0.009f);
    }

    private static void Skirts(MeshBuilder mesh, CarDesign car)
    {
        // The space between the arches, less 5 cm at each end: a wheelbase of 2.6 with arches of
        // 0.38 gives 1.74.
        var (length, height) = (car.WheelBase - 2 * car.ArchRadius - 0.1f, car.Body.Bottom.At(0) + 0.045f);
        mesh.On(VehicleSlot.Trim);
        foreach (var side in Sides)
            mesh.Cushion(new(side * (car.Body.HalfWidth(height + 0.04f, 0) + 0.005f), height, 0), new(0.07f, 0.07f, length), 0.022f);
    }

    private static void Fin(MeshBuilder mesh, CarDesign car)
    {
        var z = car.Cabin.Tail.At(car.Cabin.Top.At(car.Boot.Front)) + 0.34f;
        mesh.On(VehicleSlot.Paint);
        // About 1 cm of the fin lies below the roof (0.0375 - 0.028), which hides the joint.
        mesh.Cushion(new(0, car.Cabin.Top.At(z) + 0.028f, z), new(0.04f, 0.075f, 0.15f), 0.018f, taper: 0.5f);
    }

    private static void BullBar(MeshBuilder mesh, CarDesign car)
    {
        var (low, high) = (car.FrontBumper - 0.22f, car.FrontBumper + 0.26f);
        var z = car.Body.Nose.At(car.FrontBumper) + 0.09f;
        mesh.On(VehicleSlot.Chrome);
        mesh.Pipe(0.032f, 8, new(-0.42f, low, z - 0.1f), new(-0.42f, low + 0.1f, z), new(-0.42f, high - 0.08f, z), new(-0.34f, high, z),
            new(0.34f, high, z), new(0.42f, high - 0.08f, z), new(0.42f, low + 0.1f, z), new(0.42f, low, z - 0.1f));
        mesh.Pipe(0.024f, 6, new(-0.42f, (low + high) / 2 + 0.04f, z), new(0.42f, (low + high) / 2 + 0.04f, z));
    }

    private static void RollBar(MeshBuilder mesh, CarDesign car)
    {
        // The hoop stands 0.16 behind the front of the bed. Its feet go 5 cm below the rim, and
        // its top stays 2 cm under the roof of the cabin.
        var (z, rim, roof) = (car.Bed.Front - 0.16f, car.Body.Top.At(car.Bed.Front - 0.16f), car.Cabin.Top.At(0) - 0.02f);
        var half = car.Body.Width.At(z) - 0.12f;
        mesh.On(VehicleSlot.Trim);
        mesh.Pipe(0.034f, 8, new(-half, rim - 0.05f, z), new(-half + 0.05f, roof - 0.1f, z), new(-half + 0.14f, roof, z),
            new(half - 0.14f, roof, z), new(half - 0.05f, roof - 0.1f, z), new(half, rim - 0.05f, z));
        foreach (var side in Sides)
            mesh.Pipe(0.028f, 6, new(side * (half - 0.06f), roof - 0.12f, z), new(side * half, rim - 0.05f, z - 0.6f));
    }

    private static void Steps(MeshBuilder mesh, CarDesign car)
    {
        var length = car.WheelBase - 2 * car.ArchRadius - 0.1f;
        var height = car.Body.Bottom.At(0) - 0.02f;
        mesh.On(VehicleSlot.Chrome);
        foreach (var side in Sides)
        {
            var x = side * (car.Body.HalfWidth(height + 0.1f, 0) + 0.03f);
            // Both ends turn in by 0.12 towards the underside; side mirrors that turn, so one
            // formula serves left and right.
            mesh.Pipe(0.036f, 8, new(x - side * 0.12f, height, length / 2), new(x, height, length / 2 - 0.12f), new(x, height, 0.12f - length / 2), new(x - side * 0.12f, height, -length / 2));
        }
    }

    private static void Searchlights(MeshBuilder mesh, CarDesign car)
    {
        var z = car.Cabin.Nose.At(car.Cabin.Top.At(0)) - 0.2f;
        var roof = car.Cabin.Top.At(z);
        mesh.On(VehicleSlot.Trim);
        mesh.Pipe(0.018f, 6, new(-0.5f, roof - 0.02f, z), new(-0.5f, roof + 0.04f, z), new(0.5f, roof + 0.04f, z), new(0.5f, roof - 0.02f, z));
        for (var i = 0; i < 4; i++)
        {
            // i - 1.5 centres the four lamps at -0.39, -0.13, 0.13 and 0.39. A housing of radius
            // 0.08 reaches down to roof + 0.04, where the bar runs.
            var lamp = new Vector3(0.26f * (i - 1.5f), roof + 0.12f, z + 0.04f);
            mesh.On(VehicleSlot.Trim);
            mesh.Cylinder(lamp - new Vector3(0, 0, 0.09f), lamp, 0.05f, 0.08f, 12);
            mesh.On(VehicleSlot.TaxiSign);
            mesh.Ellipsoid(lamp, new(0.07f, 0.07f, 0.018f), 4, 12);
        }
    }
}
