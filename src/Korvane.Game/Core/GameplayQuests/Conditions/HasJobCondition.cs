/*
 * Holds while the player has a job, either the one configured or any at all.
 */
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Player;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

/// <param name="Job">Null for any.</param>
public sealed record HasJobConditionAsset(EJobType? Job = null) : BaseConditionAsset
{
    public override ICondition GetCondition() => new HasJobCondition(Job);
}

/// <summary>The player works.</summary>
public sealed class HasJobCondition(EJobType? job) : ICondition
{
    public string NotificationLocalizationKey => "_jobNone";

    /// <summary>
    /// A missing jobs system and EJobType.None fail the pattern. With job null, now is compared
    /// with itself, so any job passes.
    /// </summary>
    public bool IsAvailable(IPlayer player) =>
        player.NetworkSystems.Get<INetworkJobsSystem>()?.CurrentJobType is { } now and not EJobType.None && (job ?? now) == now;
}
