namespace Korvane.Game.Core.Vehicle.Moto;

/// <summary>The places on a motorcycle that its rider is drawn to. The head's is the one that it looks at.</summary>
public sealed record MotoIKTargets
{
    public required Transform Head { get; init; }
    public required Transform Chest { get; init; }
    public required Transform Hip { get; init; }
    public required Transform LeftFoot { get; init; }
    public required Transform LeftFootHint { get; init; }
    public required Transform RightFoot { get; init; }
    public required Transform RightFootHint { get; init; }
    public required Transform LeftHand { get; init; }
    public required Transform RightHand { get; init; }
}
