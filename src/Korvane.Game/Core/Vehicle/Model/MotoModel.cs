using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;
using Quillon;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Model;

/// <summary>On the root of a motorcycle's model; hands its parts to the motorcycle.</summary>
public sealed class MotoModel : Component
{
    public required MotoRigData Rig { get; init; }
    public required MotoTuning Tuning { get; init; }
    public GroundTable Grounds { get; init; } = GroundTable.AsphaltOnly;

    public void Connect(Motorcycle motorcycle)
    {
        motorcycle.Controller.SetComponents(Rig, Tuning, Grounds);
        foreach (var headlight in Object.FindAllInChildren<VehicleHeadlight>())
            headlight.Follow(motorcycle.Lights);
    }
}
