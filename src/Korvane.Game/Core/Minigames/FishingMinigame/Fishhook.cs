namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>Glides along the track, pulled by the player and by the current.</summary>
public sealed class Fishhook(FishingDifficulty difficulty, HookParameters parameters)
{
    public float Width => difficulty.HookWidth;

    /// <summary>Of its middle, 0 to 1.</summary>
    public float PositionNormalized { get; private set; } = 0.5f;

    /// <summary>Track lengths a second.</summary>
    public float Velocity { get; private set; }

    /// <param name="direction">-1 to 1 by hand, more with the current.</param>
    public void AddVelocity(float direction, float delta) =>
        Velocity += parameters.PullPower * parameters.PullpowerMultiplier * delta * direction;

    public void Move(float delta)
    {
        if (MathF.Abs(Velocity) < parameters.VelocityCutoff)
        {
            Velocity = 0;
            return;
        }

        PositionNormalized = Math.Clamp(PositionNormalized + Velocity * delta, Width / 2, 1 - Width / 2);
        Velocity -= Velocity * difficulty.HookGrip * delta;
    }
}
