/*
 * Drops inactive servers and sorts the rest by a chain of rules, each deciding only between those
 * the earlier ones left equal.
 */
using Korvane.Game.API.Response;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Puts the server that a player most likely wants first.</summary>
public static class ServerOrder
{
    /// <summary>
    /// False sorts before true, so a disabled server comes after the enabled ones even if it was
    /// played last.
    /// </summary>
    public static IEnumerable<ServerResponse> Sort(IEnumerable<ServerResponse> servers, int lastServerId) => servers
        .Where(static server => server.IsActive)
        .OrderBy(static server => server.IsDisabled)
        .ThenByDescending(server => ServerData.IdOf(server) == lastServerId)
        .ThenByDescending(static server => server.PlayerCount > 0)
        .ThenBy(static server => server.Position);
}
