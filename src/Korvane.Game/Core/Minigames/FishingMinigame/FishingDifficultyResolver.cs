/*
 * Turns a fish's speed, a player's skill and a rod into the numbers of one fight. The rod's
 * reduction comes off the speed first, and every gate reads that lowered speed, so a good rod also
 * tames darting, edges, shunning and current.
 */
using Korvane.Game.Core.Inventory;
using Quillon.Maths;

namespace Korvane.Game.Core.Minigames.FishingMinigame;

public sealed class FishingDifficultyResolver(FishingDifficultyConfig config)
{
    /// <param name="rod">Null for the plainest.</param>
    public FishingDifficulty Resolve(float fishSpeed, int skillLevel, FishingRodInventoryItemConfig? rod)
    {
        var speed = Math.Max(fishSpeed - (rod?.SpeedReduction ?? 0), config.MinSpeed);
        // Level 1 and below add nothing; level 4 gives 3 steps.
        var steps = Math.Max(skillLevel - 1, 0);
        // With the default config, speed 95, level 1 and no rod: 0.21 - 0.13 = 0.08, which the
        // clamp below lifts to 0.1.
        var width = config.BaseHookWidth + (rod?.HookWidthBonus ?? 0) + config.WidthPerSkill * steps
            - config.WidthSpeedPenalty * Gate(speed, new(config.EasySpeed, config.HardSpeed));
        return new(
            speed,
            Math.Clamp(width, config.MinHookWidth, config.MaxHookWidth),
            config.BaseGrip + (rod?.GripBonus ?? 0) + config.GripPerSkill * steps,
            config.MaxDashChance * Gate(speed, config.DashGate),
            config.DashSmoothCoef,
            config.MaxEdgeBias * Gate(speed, config.EdgeGate),
            config.MaxAvoidDistance * Gate(speed, config.AvoidGate),
            config.MaxFlowStrength * Gate(speed, config.FlowGate),
            config.FlowFrequency);
    }

    /// <summary>0 for an empty gate.</summary>
    public static float Gate(float speed, Vector2 gate) => gate.X == gate.Y ? 0 : Smooth.InverseLerp(gate.X, gate.Y, speed);
}
