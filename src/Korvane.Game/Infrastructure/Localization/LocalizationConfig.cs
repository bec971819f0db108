namespace Korvane.Game.Infrastructure.Localization;

/// <summary>Which languages the game speaks and where their texts are.</summary>
public sealed record LocalizationConfig
{
    /// <summary>Names of the text tables.</summary>
    public IReadOnlyList<string> LocalizedStringTable { get; init; } = [];

    /// <summary>Saved settings name a language by its place here.</summary>
    public IReadOnlyList<LocalesData> LocalesDates { get; init; } = [];
}

/// <param name="Code">As the system names it, such as "en".</param>
/// <param name="Name">As its speakers call it.</param>
public sealed record LocalesData(string Code, string Name);
