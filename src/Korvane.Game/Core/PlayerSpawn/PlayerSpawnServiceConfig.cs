using Korvane.Game.UI.Design;

namespace Korvane.Game.Core.PlayerSpawn;

/// <summary>How the places to begin are shown, and how long the server may take. Titles are text keys.</summary>
public sealed record PlayerSpawnServiceConfig
{
    public string LastExitTitleLocalizationKey { get; init; } = "_spawnLastExit";
    public string HouseTitleLocalizationKe { get; init; } = "_spawnHouse";
    public string StartedTitleLocalizationKey { get; init; } = "_spawnStarted";

    /// <summary>In real time.</summary>
    public uint TimeoutSeconds { get; init; } = 10;

    /// <summary>Null leaves the card without a title or a picture; it can be chosen all the same.</summary>
    internal (string? TitleKey, MaterialIconKind? Icon) Describe(SuggestSpawnPlayerOption option) => option.Type switch
    {
        EPlayerSpawnPositionType.LastExit => (LastExitTitleLocalizationKey, MaterialIconKind.MapMarkerRadius),
        EPlayerSpawnPositionType.Started => (StartedTitleLocalizationKey, MaterialIconKind.Ferry),
        EPlayerSpawnPositionType.Fraction => (option.TitleLocalizationKey, MaterialIconKind.ShieldHome),
        EPlayerSpawnPositionType.House => (HouseTitleLocalizationKe, MaterialIconKind.Home),
        _ => (null, null),
    };
}
