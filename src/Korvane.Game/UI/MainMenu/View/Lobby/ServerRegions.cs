namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <param name="NameKey">A text key, or the code itself when nobody has named the region yet.</param>
public readonly record struct ServerRegionOption(string Code, string NameKey, bool IsNamed, MaterialIconKind? Icon = null);

/// <summary>The regions of a list of servers, and the one a player most likely wants.</summary>
public static class ServerRegions
{
    /// <summary>Known regions in the order of the configuration, then the others.</summary>
    public static IReadOnlyList<ServerRegionOption> Collect(IEnumerable<ServerData> servers, LobbyPresenterConfig config)
    {
        var codes = servers.Select(static server => server.Region).Where(static code => code.Length > 0)
            .Distinct(StringComparer.OrdinalIgnoreCase).ToList();
        return
        [
            .. config.ServerRegions.Where(region => codes.Exists(code => IsSame(code, region.Code)))
                .Select(static region => new ServerRegionOption(region.Code, region.NameKey, IsNamed: true, region.Icon)),
            .. codes.Where(code => !config.ServerRegions.Any(region => IsSame(code, region.Code)))
                .Select(static code => new ServerRegionOption(code, code, IsNamed: false)),
        ];
    }

    /// <summary>The one chosen before, else that of the last server, else one that speaks the player's language.</summary>
    public static string? Preselect(
        IReadOnlyList<ServerRegionOption> options, IReadOnlyList<ServerData> servers, string saved, int lastServerId, string language)
    {
        string?[] wishes =
        [
            saved,
            servers.FirstOrDefault(server => server.Id == lastServerId)?.Region,
            options.FirstOrDefault(option => servers.Any(server =>
                IsSame(server.Region, option.Code) && IsSame(server.Language, language))).Code,
        ];
        return wishes.FirstOrDefault(wish => options.Any(option => IsSame(option.Code, wish))) ?? options.FirstOrDefault().Code;
    }

    /// <param name="region">Null where no server names one.</param>
    public static bool Shows(string? region, ServerData server) => server.IsHardcoded || region is null || IsSame(server.Region, region);

    public static bool IsSame(string? a, string? b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
}
