using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.WrittenExam;

namespace Korvane.Game.Core.GameplayQuests.Conditions;

/// <summary>For quests of the content that any faction gives its members.</summary>
public sealed record HasFractionConditionAsset : BaseConditionAsset
{
    public override ICondition GetCondition() => new HasFractionCondition();
}

/// <summary>For quests of the content that only one kind of faction gives.</summary>
public sealed record FractionFeatureConditionAsset(EFractionFeature Feature) : BaseConditionAsset
{
    public override ICondition GetCondition() => new FractionFeatureCondition(Feature);
}

/// <summary>For quests of the content that need a licence's theory.</summary>
public sealed record HasPassedWrittenExamConditionAsset(ELicenseExamType RequiredWrittenExam) : BaseConditionAsset
{
    public override ICondition GetCondition() => new HasPassedWrittenExamCondition(RequiredWrittenExam);
}

/// <summary>The player belongs to a faction.</summary>
public sealed class HasFractionCondition : ICondition
{
    public string NotificationLocalizationKey => "_factionNone";

    public bool IsAvailable(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>()!.Fraction.HasFraction;
}

/// <summary>The player's faction can do that.</summary>
public sealed class FractionFeatureCondition(EFractionFeature feature) : ICondition
{
    public string NotificationLocalizationKey => "_factionNone";

    public bool IsAvailable(IPlayer player) => player.NetworkProviders.Get<INetworkFractionProvider>()!.HasFeature(feature);
}

public sealed class HasPassedWrittenExamCondition(ELicenseExamType requiredWrittenExam) : ICondition
{
    public string NotificationLocalizationKey => "_questExamNeeded";

    public bool IsAvailable(IPlayer player) => player.Info.PassedWrittenExams.IsPassed(requiredWrittenExam);
}
