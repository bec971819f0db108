/*
 * Gives a built car its behaviour: the body and interior on the root, then wheels, exhausts, and
 * each named part. What a part becomes depends on its name alone, so renaming one in the builder
 * changes or removes its function here. Doors, lids and bumpers all pass through MakeDetachable,
 * which needs a mesh on the part to size its collider.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles.Driving;
using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.Trunk;
using Korvane.Game.Core.Weapon.System;
using Quillon;
using Quillon.Physics;
using Quillon.Physics.Joints;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;
using Quillon.Tweens;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Wheels that roll, doors that swing, metal that bends and parts that fall off.</summary>
internal static class CarFitter
{
    private const float DoorStrength = 26_000, LidStrength = 22_000, BumperStrength = 12_000;
    private const float LeastLidAngle = 70, GreatestLidAngle = 175; // degrees
    private const float Headroom = 1.9f, Beyond = 0.12f; // metres: above whoever stands behind a car, and as far as a lid may reach towards them

    private static readonly VehicleDoorData Slide = new(0.7f, 0.6f, Ease.OutQuad, Ease.InQuad, 0.85f);

    /// <summary>
    /// Needs a model with a Car and a Handling, and a vehicle with at least two grips.
    /// </summary>
    public static void Fit(GameObject root, Vehicle vehicle)
    {
        var car = vehicle.Model.Car!;
        root.Add(new CarBody
        {
            Collider = root.Add(VehicleCollider.Of(vehicle)),
            Handling = vehicle.Model.Handling!,
            Grounds = Ground.Grips,
            Traces = CarTraceLooks.Config,
        });
        root.Add(new CarInterior { SteeringWheel = vehicle.Steering, LeftIK = vehicle.Grips[0], RightIK = vehicle.Grips[1] });
        foreach (var wheel in vehicle.Wheels)
        {
            // Set before the check below, so that an empty hub too is known as a place for a
            // wheel.
            wheel.Object.Add(new CarPartPlace { PartType = ECarPartType.Wheel });
            if (wheel.Object.Children.Count == 0)
                continue; // it will be mounted

            wheel.Object.Add(new CarWheel
            {
                Enabled = false, Radius = car.WheelRadius, Model = wheel.Object.Children[0].Transform,
            });
        }

        foreach (var exhaust in vehicle.Exhausts)
            exhaust.Object.Add<CarExhaust>();
        var bounds = VehicleFitter.BoundsOf(vehicle.Model);
        foreach (var (name, part) in vehicle.Parts)
            Fit(part, name, car, bounds.Min.Z);

        // It looks up the DentedPanel of each part when it is created, so it comes after the loop
        // that adds them.
        root.Add<MovedPartsDetail>();
        root.Add(CreateHitTarget(bounds));
    }

    /// <summary>Bullets pass doors and glass, but not the engine.</summary>
    private static PartiallyPenetrableHitTarget CreateHitTarget(Bounds car) => new()
    {
        PenetrableBoxes = [new(car.Center, car.Size + new Vector3(0.1f))],
        ArmorBoxes = [new(new(0, 0.55f, car.Max.Z - 0.7f), new(0.8f, 0.6f, 0.7f))],
    };

    private static void Fit(GameObject part, string name, CarDesign car, float rear)
    {
        // The first match wins. A part that matches none, such as a lamp, can't come off by this,
        // but still gets its DentedPanel below.
        if (name.Contains("Door"))
            FitDoor(part, name, car);
        else if (name == "Bonnet")
            FitLid<HoodDoor>(part, new SwingDoor { Axis = -Vector3.UnitX, Arm = new(0, 0, 0.5f), MaxAngle = 55 });
        else if (name == "Boot")
            FitLid<TrunkDoor>(part, new SwingDoor { Axis = Vector3.UnitX, MaxAngle = FindLidAngle(part, rear) });
        else if (name.Contains("Bumper"))
            MakeDetachable(part, BumperStrength, 9).Sags = true;

        part.Add<DentedPanel>();
    }

    private static void FitDoor(GameObject part, string name, CarDesign car)
    {
        var side = name.EndsWith("Left") ? -1 : 1;
        // Front left is 0, front right 1, rear left 2 and rear right 3. A name that doesn't end in
        // "Left" counts as right.
        var index = (name.StartsWith("Rear") ? 2 : 0) + (side > 0 ? 1 : 0);
        MakeDetachable(part, DoorStrength, 22);
        if (car.HasPanelSides && name.StartsWith("Rear")) // vans
        {
            // The door moves 0.07 m outwards, to negative X on the left, and 0.95 m back. It
            // returns here, so that it gets no hinge as well.
            part.Add(new VehicleSlidingDoor { Index = index, Way = new(side * 0.07f, 0, -0.95f), Data = Slide });
            return;
        }

        // The axes are opposite, so that one and the same angle swings left and right doors as
        // mirror images.
        part.Add(new SwingDoor { Axis = side < 0 ? Vector3.UnitY : -Vector3.UnitY });
        part.Add(new VehicleDoor { Index = index });
    }

    private static void FitLid<T>(GameObject part, SwingDoor hinge) where T : VehicleJointDoor, new()
    {
        MakeDetachable(part, LidStrength, 14);
        part.Add(hinge);
        part.Add<T>();
    }

    /// <summary>So far that it leaves room for whoever stands there: over their head, or not beyond the car.</summary>
    private static float FindLidAngle(GameObject lid, float rear)
    {
        var (low, high) = (lid.Get<MeshRenderer>().Mesh!.Bounds.Min, lid.Get<MeshRenderer>().Mesh!.Bounds.Max);
        var angle = LeastLidAngle;
        // Opens in steps of 2 degrees from 70 until none of three corners is in the way. A lid
        // that never gets clear stops at 176, as 174 is still below the limit.
        while (angle < GreatestLidAngle && (Hits(low.Y, low.Z) || Hits(low.Y, high.Z) || Hits(high.Y, low.Z)))
            angle += 2;
        return angle;

        bool Hits(float y, float z)
        {
            // The lid turns about X, so a corner's X doesn't matter and is left at 0. The angle is
            // the loop's own variable, read anew at each call.
            var corner = lid.Transform.LocalPosition + Vector3.Transform(new(0, y, z), Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(angle)));
            // A corner is in the way if it is both too far back and too low. With the rear at
            // -2.2, one at Z -2.5 and 1.6 m up hits, but at 2 m up, or at Z -2.3, it doesn't.
            return corner.Z < rear - Beyond && corner.Y < Headroom;
        }
    }

    /// <summary>
    /// The box fits the mesh and starts disabled. The part is returned for callers that set more on
    /// it, as bumpers do with Sags.
    /// </summary>
    private static DetachablePart MakeDetachable(GameObject part, float strength, float mass)
    {
        var bounds = part.Get<MeshRenderer>().Mesh!.Bounds;
        part.Add(new BoxCollider { Enabled = false, Center = bounds.Center, Size = bounds.Size });
        return part.Add(new DetachablePart { Strength = strength, Mass = mass });
    }
}
