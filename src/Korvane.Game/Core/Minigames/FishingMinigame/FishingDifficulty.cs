using Korvane.Game.Core.Minigames.MinigamesService;

namespace Korvane.Game.Core.Minigames.FishingMinigame;

/// <summary>How hard one fish is to land for one player with one rod. Lengths are shares of the track.</summary>
/// <param name="HookGrip">Share of its speed that the hook loses in a second.</param>
/// <param name="DashChance">That the fish darts to its next goal.</param>
/// <param name="DashSmoothCoef">Times its usual slowness, while it darts.</param>
/// <param name="EdgeBias">How much it likes the ends of the track.</param>
/// <param name="AvoidDistance">That it keeps from the hook when it chooses a goal.</param>
/// <param name="FlowStrength">Of the current, against a player's pull of 1.</param>
public readonly record struct FishingDifficulty(
    float FishSpeed, float HookWidth, float HookGrip, float DashChance, float DashSmoothCoef, float EdgeBias, float AvoidDistance,
    float FlowStrength, float FlowFrequency);

public interface IFishingMinigameParameters : IMinigameParameters
{
    FishingDifficulty Difficulty { get; }
}

public readonly record struct FishingMinigameParameters(FishingDifficulty Difficulty) : IFishingMinigameParameters;
