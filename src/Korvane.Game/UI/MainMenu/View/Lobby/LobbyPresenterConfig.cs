namespace Korvane.Game.UI.MainMenu.View.Lobby;

public sealed record LobbyPresenterConfig
{
    public IReadOnlyList<ServerRegionData> ServerRegions { get; init; } = [];

    /// <summary>In the premium currency, for one more character than the free ones.</summary>
    public long PaidCharacterPrice { get; init; } = 200;
}

/// <param name="Code">As the back end sends it.</param>
public sealed record ServerRegionData(string Code, string NameKey);
