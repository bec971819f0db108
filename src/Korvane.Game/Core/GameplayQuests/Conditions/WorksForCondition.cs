/*
 * Lets a quest be open only to a player who is on duty in one given kind of work; the asset
 * creates the condition that checks it.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Meta.Work;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

public sealed record WorksForConditionAsset(EWorkType Work) : BaseConditionAsset
{
    public override ICondition GetCondition() => new WorksForCondition(Work);
}

/// <summary>The player is on duty there.</summary>
public sealed class WorksForCondition(EWorkType work) : ICondition
{
    public string NotificationLocalizationKey => "_jobNone";

    /// <summary>
    /// Without a provider or work data the pattern fails, so the answer is false.
    /// </summary>
    public bool IsAvailable(IPlayer player) =>
        player.NetworkProviders.Get<INetworkCommonProvider>()?.WorkData is { IsWorking: true } duty && duty.WorkType == work;
}
