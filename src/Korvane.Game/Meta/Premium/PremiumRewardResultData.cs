/*
 * Pairs the outcome of claiming a reward with its id; a default value reads as Success.
 */
namespace Korvane.Game.Meta.Premium;

public enum EPremiumRewardResult : byte
{
    Success = 0,
    Failure = 1,
    UnknownReward = 2,
    NotEnoughDays = 3,
    AlreadyClaimed = 4,
    PremiumRequired = 5,
    ConfigNotReady = 6,
}

public readonly record struct PremiumRewardResultData(EPremiumRewardResult Result, uint RewardId);
