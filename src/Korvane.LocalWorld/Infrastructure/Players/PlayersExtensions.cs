using Korvane.Game.Infrastructure.Network.Disconnect;
using Quillon.Network;

namespace Korvane.LocalWorld.Infrastructure.Players;

public static class PlayersExtensions
{
    private const double LongestGoodbye = 5; // seconds

    /// <summary>Who sent a command. Only players who stand in the city can send any.</summary>
    public static WorldPlayer Player(this ClientConnection sender) => (WorldPlayer)sender.Account!;

    /// <summary>Tells a client why it has to go, then closes the line.</summary>
    /// <param name="patience">The most seconds for which it stays meanwhile.</param>
    public static void Dismiss(
        this NetworkServer server, ClientConnection client, EDisconnectReason reason, string? details = null, double patience = LongestGoodbye)
    {
        client.Send(new DisconnectReasonMessage(reason, details));
        server.Disconnect(client, patience);
    }
}
