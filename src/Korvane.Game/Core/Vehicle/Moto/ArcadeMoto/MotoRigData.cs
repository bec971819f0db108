using System.Numerics;
using Quillon;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>What moves on a motorcycle's model, and where.</summary>
public sealed class MotoRigData : Component
{
    public required Transform FrontWheel { get; init; }
    public required Transform RearWheel { get; init; }

    /// <summary>Turns with the handlebar about its own y axis.</summary>
    public required Transform Fork { get; init; }

    public required float FrontWheelRadius { get; init; }
    public required float RearWheelRadius { get; init; }

    /// <summary>Middle of the wheel when the motorcycle stands, in its own space.</summary>
    public required Vector3 FrontLocalAnchor { get; init; }

    public required Vector3 RearLocalAnchor { get; init; }
    public Vector3 CenterOfMassOffset { get; init; }

    /// <summary>With its rider.</summary>
    public float Mass { get; init; } = 250;
}
