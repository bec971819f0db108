using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Takes the joints and loose bodies out of a motorcycle that rides as one body.</summary>
public static class MotoRigNeutralizer
{
    /// <summary>Wheels and arms stay where they are built.</summary>
    public static void Freeze(MotoPhysics? physics)
    {
        foreach (var body in physics?.Bodies ?? [])
        {
            foreach (var collider in body.Object.FindAll<Collider>())
                collider.Enabled = false;

            body.Enabled = false;
        }
    }

    /// <summary>For good. Without both wheels nothing is touched, and the answer isn't valid.</summary>
    public static MotoRigData Neutralize(MotoPhysics? physics, Body? chassis)
    {
        if (chassis is null || physics is not { FrontWheel: { } front, RearWheel: { } rear })
            return default;

        var bodies = physics.Bodies.ToArray();
        var rig = new MotoRigData(front.Transform, rear.Transform, physics.Handlebar, physics.FrontSuspention?.Transform,
            [.. front.Object.FindAll<Collider>(), .. rear.Object.FindAll<Collider>()],
            MotoPhysics.RadiusOf(front), MotoPhysics.RadiusOf(rear),
            chassis.Transform.ToLocalPoint(front.Transform.Position), chassis.Transform.ToLocalPoint(rear.Transform.Position),
            bodies.Sum(static body => body.Mass));

        Freeze(physics);
        Component?[] parts = [physics.FrontWheelJoint, physics.RearWheelJoint, physics.FrontSuspention, physics.RearSuspention, .. bodies];
        foreach (var part in parts)
            part?.Destroy();

        chassis.Mass += rig.AbsorbedMass;
        chassis.CenterOfMass = physics.CenterOfMassOffset;
        return rig;
    }
}
