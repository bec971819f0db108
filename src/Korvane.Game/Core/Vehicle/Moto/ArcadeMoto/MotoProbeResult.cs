using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>What a wheel found below it in this step.</summary>
/// <param name="Anchor">Where the wheel hangs on the frame, in the world.</param>
/// <param name="Length">Metres from there down to the ground.</param>
/// <param name="Compression">Of the spring, in metres; negative while the wheel hangs.</param>
/// <param name="Force">Of the spring, in newtons.</param>
/// <param name="NormalizedLoad">The force as a share of what rests on the wheel when it stands.</param>
public readonly record struct MotoProbeResult(bool HasContact, Vector3 Anchor, Vector3 Point, Vector3 Normal,
    Body? Body, PhysicsMaterial? Material, float Length, float Compression, float Force, float NormalizedLoad);
