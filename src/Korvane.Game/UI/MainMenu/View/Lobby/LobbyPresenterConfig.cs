namespace Korvane.Game.UI.MainMenu.View.Lobby;

public sealed record LobbyPresenterConfig
{
    public IReadOnlyList<ServerRegionData> ServerRegions { get; init; } = [];

    /// <summary>Their order gives the colours of their tags.</summary>
    public IReadOnlyList<ServerLanguageData> ServerLanguages { get; init; } = [];

    /// <summary>In the premium currency, for one more character than the free ones.</summary>
    public long PaidCharacterPrice { get; init; } = 200;
}

/// <param name="Code">As the back end sends it, in any case.</param>
public sealed record ServerRegionData(string Code, string NameKey, MaterialIconKind? Icon = null);

/// <inheritdoc cref="ServerRegionData"/>
public sealed record ServerLanguageData(string Code, string NameKey, MaterialIconKind? Icon = null);
