namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>Where each trick of the fish begins. A gate is the range of speeds in which it grows from nothing to all of it.</summary>
public sealed record FishingDifficultyConfig
{
    public float MinSpeed { get; init; } = 18;
    public float EasySpeed { get; init; } = 20;
    public float HardSpeed { get; init; } = 95;

    public float BaseHookWidth { get; init; } = 0.21f;
    public float WidthSpeedPenalty { get; init; } = 0.13f;
    public float WidthPerSkill { get; init; } = 0.01f;
    public float MinHookWidth { get; init; } = 0.1f;
    public float MaxHookWidth { get; init; } = 0.22f;

    public float BaseGrip { get; init; } = 3;
    public float GripPerSkill { get; init; } = 0.25f;

    public Vector2 DashGate { get; init; } = new(33, 70);
    public float MaxDashChance { get; init; } = 0.45f;
    public float DashSmoothCoef { get; init; } = 0.3f;

    public Vector2 EdgeGate { get; init; } = new(40, 72);
    public float MaxEdgeBias { get; init; } = 0.35f;

    public Vector2 AvoidGate { get; init; } = new(52, 82);
    public float MaxAvoidDistance { get; init; } = 0.2f;

    public Vector2 FlowGate { get; init; } = new(70, 95);
    public float MaxFlowStrength { get; init; } = 0.3f;
    public float FlowFrequency { get; init; } = 0.55f;
}
