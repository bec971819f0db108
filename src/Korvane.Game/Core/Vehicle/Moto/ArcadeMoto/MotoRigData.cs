using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>What is left of a motorcycle's rig when only its frame is simulated: the parts that are seen to move, and where.</summary>
/// <param name="WheelColliders">Off while it stands on its springs.</param>
/// <param name="FrontLocalAnchor">Middle of the wheel when the motorcycle stands, in its own space; like the next.</param>
/// <param name="AbsorbedMass">Of wheels and arms, which the frame carries now.</param>
public readonly record struct MotoRigData(Transform FrontWheel, Transform RearWheel, Transform? Handlebar, Transform? Fork,
    Collider[] WheelColliders, float FrontWheelRadius, float RearWheelRadius, Vector3 FrontLocalAnchor, Vector3 RearLocalAnchor,
    float AbsorbedMass)
{
    public bool IsValid => WheelColliders is not null;
}
