/*
 * Passes mass, tuning and physics parts from a motorcycle's model to the motorcycle that carries
 * it. Setup chooses what to hand over by the kind of controller, while OnCreated freezes the
 * physics rig if an arcade controller sits above the model.
 */
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>On the root of a motorcycle's model; hands its parts to the motorcycle.</summary>
public sealed class MotoModel : Component
{
    public required MotoPhysics Physics { get; init; }

    /// <summary>Of the frame with its rider.</summary>
    public required float Mass { get; init; }

    public MotoTuning Tuning { get; init; } = new();
    public CrashBehaviourConfig Crash { get; init; } = new();
    public GroundTable Grounds { get; init; } = GroundTable.AsphaltOnly;

    public void Setup(Motorcycle motorcycle)
    {
        motorcycle.Rigidbody.Mass = Mass;
        // The arcade controller takes the tuning and the ground table whole; the jointed one gets
        // just the buoyancy force.
        if (motorcycle.Controller is ArcadeMotoController arcade)
            (arcade.Tuning, arcade.Grounds) = (Tuning, Grounds);
        else if (motorcycle.Controller is CustomMotoController jointed)
            jointed.BuoyancyForce = Tuning.BuoyancyForce;

        motorcycle.Controller.SetComponents(Physics);
        foreach (var headlight in Object.FindAllInChildren<VehicleHeadlight>())
            headlight.Follow(motorcycle.Lights);
    }

    protected override void OnCreated()
    {
        if (Object.FindInParent<ArcadeMotoController>() is not null)
            MotoRigNeutralizer.Freeze(Physics);
    }
}
