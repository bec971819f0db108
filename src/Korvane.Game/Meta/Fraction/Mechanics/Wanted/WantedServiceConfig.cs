using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Fraction.Mechanics.Wanted;

/// <summary>An article of the law, and how many stars it costs.</summary>
public sealed record WantedSection(uint Id, string NameKey, uint IncreaseWantedLevel);

public sealed record WantedCategory(string NameKey, params IReadOnlyList<WantedSection> Sections);

/// <summary>The law book, as officers leaf through it.</summary>
public sealed record WantedSectionsConfig(params IReadOnlyList<WantedCategory> Categories);

public sealed record WantedServiceConfig
{
    public WantedSectionsConfig Sections { get; init; } = new();
    public NotificationConfig CitizenAlreadyArrested { get; init; } = new();

    /// <summary>With the citizen's name.</summary>
    public string ClearWantedDescriptionHintKey { get; init; } = "_wantedClearAsk";
}
