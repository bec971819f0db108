namespace Korvane.Game.Core.Player.Actions.Movement;

/// <summary>How people on foot move, in metres, seconds and degrees.</summary>
public sealed record MovementConfig
{
    public float MaxSpeed { get; set; } = 8;
    public float Acceleration { get; init; } = 6;
    public float Deceleration { get; init; } = 6;

    /// <summary>At full speed.</summary>
    public float MinTurnSpeed { get; init; } = 400;

    /// <summary>From a stand.</summary>
    public float MaxTurnSpeed { get; init; } = 1200;

    public float AimTurnSpeed { get; init; } = 300;
    public float Gravity { get; init; } = 10;

    /// <summary>Vertical speed of somebody who stands.</summary>
    public float StickingGravity { get; init; } = -3;

    public float GodModeHorizontalSpeed { get; init; } = 150;
    public float GodModeHorizontalSprintSpeed { get; init; } = 300;
    public float GodModeVerticalSpeed { get; init; } = 50;
    public float GodModeVerticalSprintSpeed { get; init; } = 100;

    /// <summary>How quickly the body leans into a new direction; higher is quicker. Much less than 10 swings past it.</summary>
    public float TurnLerpSpeed { get; init; } = 15;

    /// <summary>Speed that momentum loses in a second.</summary>
    public float InertiaDamping { get; init; } = 0.3f;

    /// <summary>Share of the speed on the ground that a jump or a fall keeps.</summary>
    public float InertiaSpeedFactor { get; init; } = 0.7f;
}
