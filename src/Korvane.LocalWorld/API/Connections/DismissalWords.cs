/*
 * Registers three console words at scope start, each of which dismisses the caller's own
 * connection with its own reason and with details made from the arguments.
 */
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.API.Connections;

/// <summary>Ends connections by hand, to see what the menu says about it.</summary>
public sealed class DismissalWords(ConsoleWords words, NetworkServer server) : IScopeStart
{
    public void OnScopeStart()
    {
        Add("drop", EDisconnectReason.Kicked);
        Add("restart", EDisconnectReason.ServerRestarting);
        Add("afk", EDisconnectReason.Afk);
    }

    private void Add(string word, EDisconnectReason reason) =>
        words.Add(word, $"{word} [text, or a text's _key and what to fill in]: ends the connection", call =>
            server.Dismiss(call.Player.Connection, reason, Details(call)));

    /// <summary>
    /// A first argument that begins with an underscore is taken as a text's key and the others fill
    /// it in: "_late 5" gives the key "_late" and the filling "5". Anything else is passed on as
    /// plain text.
    /// </summary>
    private static string Details(ConsoleCall call) => call.Arguments is [['_', ..] key, .. var filling]
        ? DisconnectDetails.Encode(key, filling)
        : call.Rest(0);
}
