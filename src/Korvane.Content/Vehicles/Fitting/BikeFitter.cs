/*
 * Turns a built motorcycle into a chain of bodies and places its rider. Fit makes an arm with a
 * strut for each wheel, then gives the wheel a body and a hinge to that arm, and hands it all to
 * one MotoModel on the root. The arms must come first, because each hinge looks up its arm's Body.
 * AddRider works apart from this, on a seat, and needs the vehicle's two grips.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Moto;
using Quillon;
using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Content.Vehicles.Fitting;

/// <summary>Hangs a motorcycle's wheels on arms and joints, and says where its rider holds on.</summary>
internal static class BikeFitter
{
    private const float WheelMass = 12, ArmMass = 8; // kilograms
    private const float Sag = 0.07f; // metres that the springs give under the standing motorcycle

    /// <summary>Metres per second that a blow may take before the rider falls: a nudge at walking pace is none.</summary>
    private const float CrashSpeed = 3.5f;

    /// <summary>
    /// With the Maximum rule the higher friction of the two surfaces counts, so a tyre never has
    /// less than 1.1, however slippery the ground's own material is.
    /// </summary>
    private static readonly PhysicsMaterial Tyre = new("Tyre") { Friction = 1.1f, FrictionRule = CombineRule.Maximum };

    public static void Fit(GameObject root, Vehicle vehicle)
    {
        var model = vehicle.Model;
        // Arms and wheels weigh on their own, so their 40 kg come off the frame and the total
        // stays that of the model: 200 kg leave 160 for the frame. A model of 40 kg or less would
        // leave nothing.
        var frameMass = model.Mass - 2 * (WheelMass + ArmMass);
        var (front, rear) = (vehicle.Wheels[0], vehicle.Wheels[1]);
        // The fork takes its height from the front wheel but its Z from the steering, which
        // therefore must exist.
        var fork = AddArm(root, front.LocalPosition with { Z = vehicle.Steering!.LocalPosition.Z }, frameMass);
        var swingArm = AddArm(root, rear.LocalPosition, frameMass);
        // The crash threshold uses the whole mass, not the frame's: 3.5 m/s at 200 kg make an
        // impulse of 700.
        root.Add(new MotoModel
        {
            Physics = new()
            {
                Handlebar = vehicle.Steering,
                Collider = root.Add(new MeshCollider { Vertices = vehicle.Hull }),
                FrontWheel = AddWheel(front.Object, model.WheelRadius),
                RearWheel = AddWheel(rear.Object, model.WheelRadius),
                FrontSuspention = fork,
                RearSuspention = swingArm,
                FrontWheelJoint = AddHub(front.Object, fork),
                RearWheelJoint = AddHub(rear.Object, swingArm),
                CenterOfMassOffset = model.Bike!.CenterOfMass,
            },
            Mass = frameMass,
            Tuning = MotoHandlings.TuningOf(model),
            Crash = new() { ImpactThreshold = CrashSpeed * model.Mass },
            Grounds = Ground.Grips,
        });
    }

    /// <summary>One sits bolt upright on a scooter, and lies on the tank of a racer. All from the floor below the hips.</summary>
    public static void AddRider(GameObject seat, Vehicle vehicle)
    {
        // The peg is the right foot's, and the left one mirrors its X. Kinds without a case of
        // their own get the racer's crouch.
        var (peg, chest) = vehicle.Model.Bike!.Kind switch
        {
            BikeKind.Scooter => (new Vector3(0.13f, 0.42f, 0.27f), new Vector3(0, 1.5f, 0.08f)),
            BikeKind.Trail => (new Vector3(0.2f, 0.33f, 0.02f), new Vector3(0, 1.45f, 0.26f)),
            _ => (new Vector3(0.2f, 0.42f, -0.1f), new Vector3(0, 1.3f, 0.52f)),
        };
        seat.Add(new MotoIKController
        {
            Config = new() { IKLeanMultiplier = 0.04f, EnableFootLeanOut = vehicle.Model.Bike.Kind == BikeKind.Trail,
                LeftFootPositionOffset = new(-0.2f, -0.02f, 0.5f), RightFootPositionOffset = new(0.2f, -0.02f, 0.5f) },
            Targets = new()
            {
                Head = Point(new(0, 1.2f, 6)), Chest = Point(chest), Hip = Point(new(0, 0.83f, -0.02f)),
                LeftFoot = Point(peg with { X = -peg.X }), LeftFootHint = Point(new(-0.4f, 0.9f, 0.9f)),
                RightFoot = Point(peg), RightFootHint = Point(new(0.4f, 0.9f, 0.9f)),
                LeftHand = vehicle.Grips[0], RightHand = vehicle.Grips[1],
            },
        });
        seat.Add<MotoDriverAnimator>();

        Transform Point(Vector3 place) => Child(seat, "Rider", place).Transform;
    }

    private static Strut AddArm(GameObject root, Vector3 place, float frameMass)
    {
        // Two arms share the frame's weight, and the spring is as stiff as gives that load at the
        // sag: 160 kg make 784.8 N for each arm, and 784.8 / 0.07 is about 11,200 N/m. A heavier
        // motorcycle thus sinks no deeper.
        var (arm, load) = (Child(root, "Arm", place), frameMass * 9.81f / 2);
        arm.Add(new Body { Mass = ArmMass, Inertia = Vector3.One });
        // The strut starts disabled, as the hubs do, and nothing in this class enables it.
        return arm.Add(new Strut { Enabled = false, Preload = load, Spring = load / Sag, Damper = 350 });
    }

    private static Body AddWheel(GameObject wheel, float radius)
    {
        wheel.Add(new SphereCollider { Radius = radius, Material = Tyre });
        return wheel.Add(new Body { Mass = WheelMass });
    }

    private static Hinge AddHub(GameObject wheel, Strut arm) =>
        wheel.Add(new Hinge { Enabled = false, Axis = Vector3.UnitX, Connected = arm.Object.Get<Body>() });

    private static GameObject Child(GameObject parent, string name, Vector3 place)
    {
        var child = new GameObject(name) { Layer = parent.Layer };
        child.Transform.LocalPosition = place;
        parent.Add(child);
        return child;
    }
}
