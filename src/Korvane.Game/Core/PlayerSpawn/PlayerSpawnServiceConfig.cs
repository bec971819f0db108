namespace Korvane.Game.Core.PlayerSpawn;

/// <summary>How the places to begin are shown, and how long the server may take. Titles are text keys.</summary>
public sealed record PlayerSpawnServiceConfig
{
    public string LastExitTitleLocalizationKey { get; init; } = "_spawnLastExit";
    public string HouseTitleLocalizationKe { get; init; } = "_spawnHouse";
    public string StartedTitleLocalizationKey { get; init; } = "_spawnStarted";

    public SpawnSpritesConfig Sprites { get; init; } = new();

    /// <summary>In real time.</summary>
    public uint TimeoutSeconds { get; init; } = 10;

    /// <summary>Null leaves the card without a title or a picture; it can be chosen all the same.</summary>
    internal (string? TitleKey, MaterialIconKind? Icon) Describe(SuggestSpawnPlayerOption option) => option.Type switch
    {
        EPlayerSpawnPositionType.LastExit => (LastExitTitleLocalizationKey, Sprites.LastExitIcon),
        EPlayerSpawnPositionType.Started => (StartedTitleLocalizationKey, Sprites.StartedIcon),
        EPlayerSpawnPositionType.Fraction => (option.TitleLocalizationKey, Sprites.FractionIcon),
        EPlayerSpawnPositionType.House => (HouseTitleLocalizationKe, Sprites.HouseIcon),
        _ => (null, null),
    };
}

/// <summary>The pictures on the cards of places to begin.</summary>
public sealed record SpawnSpritesConfig
{
    public MaterialIconKind LastExitIcon { get; init; } = MaterialIconKind.MapMarkerRadius;
    public MaterialIconKind StartedIcon { get; init; } = MaterialIconKind.Ferry;
    public MaterialIconKind FractionIcon { get; init; } = MaterialIconKind.ShieldHome;
    public MaterialIconKind HouseIcon { get; init; } = MaterialIconKind.Home;
}
