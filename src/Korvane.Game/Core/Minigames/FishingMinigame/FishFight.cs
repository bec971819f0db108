using Quillon.Maths;

namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>One fish on one hook: who gets tired first.</summary>
public sealed class FishFight(FishingMinigameConfig config, FishingDifficulty difficulty, float fishWidth, RandomSource random)
{
    private readonly float _flowSeed = random.Value * 100;
    private float _seconds;

    public Fishhook Hook { get; } = new(difficulty, config.HookParameters);
    public MinigameFish Fish { get; } = new(difficulty, config.FishParameters, fishWidth, random);

    /// <summary>1 has landed it, 0 has lost it.</summary>
    public float Progress { get; private set; } = config.Progress;

    /// <summary>All of it; rim on rim doesn't count.</summary>
    public bool IsFishOnHook => MathF.Abs(Fish.PositionNormalized - Hook.PositionNormalized) < (Hook.Width - Fish.Width) / 2;

    public bool IsOver => Progress is <= 0 or >= 1;

    /// <param name="direction">Where the player pulls, -1 to 1.</param>
    public void Step(float direction, float delta)
    {
        _seconds += delta;
        Fish.Move(Hook.PositionNormalized, delta);
        Hook.AddVelocity(direction + Flow(), delta);
        Hook.Move(delta);
        Progress = Math.Clamp(Progress + (IsFishOnHook ? config.ProgressIncreaseRate : -config.ProgressDecreaseRate) * delta, 0, 1);
    }

    private float Flow() => difficulty.FlowStrength <= 0 ? 0
        : difficulty.FlowStrength * 2 * (Noise.At(_seconds * difficulty.FlowFrequency + _flowSeed, 0) - 0.5f);
}
