/*
 * Carries the premium standing together with its rewards. The list of rewards can be null, which a
 * reader has to tell from an empty one.
 */
namespace Korvane.Game.Meta.Premium;

public readonly record struct PremiumCatalogData(PremiumStateData State, PremiumRewardData[]? Rewards);

public readonly record struct PremiumStateData(bool IsActive, long ExpiresAtUtcTicks, uint StreakDays);

public enum EPremiumRewardState : byte
{
    Locked = 0,
    Available = 1,
    Claimed = 2,
    PremiumRequired = 3,
}

/// <summary>For so many premium days in a row.</summary>
public readonly record struct PremiumRewardData(
    uint Id, uint RequiredDays, EPremiumRewardState State, string? NameKey, string? DescriptionKey, int IconIndex);
