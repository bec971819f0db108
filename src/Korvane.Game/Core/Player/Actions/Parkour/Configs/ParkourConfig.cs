using Korvane.Game.Core.Player.Actions.Parkour.Actions;

namespace Korvane.Game.Core.Player.Actions.Parkour.Configs;

/// <summary>For which obstacles one way of climbing is, in metres. The bounds themselves don't belong to it.</summary>
public sealed record ParkourConfig(EParkourType Type)
{
    public float MaxDistance { get; init; } = 1.2f;
    public float MinHeight { get; init; } = 0.5f;
    public float MaxHeight { get; init; } = 2;

    /// <summary>How far behind the edge the way onto an obstacle ends.</summary>
    public float LandOffset { get; init; } = 0.35f;

    /// <summary>The share of the clip by which the player stands right in front of the obstacle.</summary>
    public float StartTargetMatchingTime { get; init; } = 0.14f;

    public IKData RightHandData { get; init; } = new(new(0.2f, 0, 0), 1, 0);
    public IKData LeftHandData { get; init; } = new(new(-0.2f, 0, 0), 1, 0);

    /// <param name="HandOffset">From the middle of the edge, as the player sees it.</param>
    public readonly record struct IKData(Vector3 HandOffset, float PositionWeight, float RotationWeight);
}
