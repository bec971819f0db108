namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <param name="PullPower">Track lengths a second squared.</param>
/// <param name="VelocityCutoff">Below it the hook rests.</param>
public sealed record HookParameters(float PullPower = 1.9f, float VelocityCutoff = 0.004f, float PullpowerMultiplier = 1);

/// <param name="DefaultSpeed">Of a fish that has none.</param>
/// <param name="TimerMultiplierCoef">Divided by the speed it is the longest time, in seconds, for which a fish stays with one goal.</param>
/// <param name="SmoothMotionCoef">Divided by the speed it is how long, in seconds, a fish takes to get there.</param>
public sealed record FishParameters(float DefaultSpeed = 25, float TimerMultiplierCoef = 200, float SmoothMotionCoef = 40);

public sealed record FishingMinigameConfig
{
    /// <summary>At the start. 1 lands the fish, 0 loses it.</summary>
    public float Progress { get; init; } = 0.3f;

    /// <summary>Per second, while the whole fish is over the hook.</summary>
    public float ProgressIncreaseRate { get; init; } = 0.2f;

    public float ProgressDecreaseRate { get; init; } = 0.135f;
    public HookParameters HookParameters { get; init; } = new();
    public FishParameters FishParameters { get; init; } = new();
}
