/*
 * Makes a configured faction into a condition that compares its code with that of the player's own
 * faction.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

public sealed record FractionConditionAsset(FractionConfig Fraction) : BaseConditionAsset
{
    public override ICondition GetCondition() => new FractionCondition(Fraction);
}

/// <summary>The player belongs to this faction.</summary>
public sealed class FractionCondition(FractionConfig config) : ICondition
{
    public string NotificationLocalizationKey => "_factionNone";

    /// <summary>
    /// Null and a faction without HasFraction both fail the pattern, before any codes are compared.
    /// </summary>
    public bool IsAvailable(IPlayer player) => FractionPermissions.GetFraction(player) is { HasFraction: true } fraction && fraction.Code == config.Code;
}
