using Korvane.Game.API.Response;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>A game server as the lobby shows it.</summary>
public sealed record ServerData
{
    private const int LanguageTagLength = 2, LanguageGradientCount = 4;

    public int Id { get; init; }
    public string Ip { get; init; } = "";
    public int Port { get; init; }

    /// <summary>By which it proves who it is; null when nobody vouches for it.</summary>
    public string? PublicKey { get; init; }

    public string Name { get; init; } = "";
    public EServerLoad Load { get; init; }

    /// <summary>Those of the player's own account.</summary>
    public int CharacterCount { get; init; }

    public string Region { get; init; } = "";
    public string Language { get; init; } = "";
    public MaterialIconKind? LanguageIcon { get; init; }

    /// <summary>The colours of the tag, 1 to 4.</summary>
    public int LanguageGradientIndex { get; init; } = 1;

    public string BackgroundUrl { get; init; } = "";

    /// <summary>It shows in every region.</summary>
    public bool IsHardcoded { get; init; }

    /// <summary>It is listed but can't be chosen now.</summary>
    public bool IsDisabled { get; init; }

    /// <summary>The language in two letters.</summary>
    public string LanguageTag => Language.Length == 0 ? "" : Language.ToUpperInvariant().PadRight(LanguageTagLength)[..LanguageTagLength];

    public string LoadKey => Load switch
    {
        EServerLoad.Free => LobbyKeys.ServerLoadFree,
        EServerLoad.Medium => LobbyKeys.ServerLoadMedium,
        _ => LobbyKeys.ServerLoadHigh,
    };

    public static ServerData Of(ServerResponse server, LobbyPresenterConfig config)
    {
        var language = config.ServerLanguages.ToList().FindIndex(known => ServerRegions.IsSame(known.Code, server.Lang));
        return new()
        {
            Id = IdOf(server),
            Ip = server.Ip ?? "",
            Port = server.Port,
            PublicKey = string.IsNullOrEmpty(server.PublicKey) ? null : server.PublicKey,
            Name = server.Name ?? "",
            Load = server.Load,
            CharacterCount = server.PlayerCount,
            Region = server.Region ?? "",
            Language = server.Lang ?? "",
            LanguageIcon = language < 0 ? null : config.ServerLanguages[language].Icon,
            LanguageGradientIndex = Math.Max(language, 0) % LanguageGradientCount + 1,
            BackgroundUrl = server.ImageLink ?? "",
            IsDisabled = server.IsDisabled,
        };
    }

    public static int IdOf(ServerResponse server) => server.ServerId >= 1 ? server.ServerId : server.Id;
}
