using Korvane.Game.Infrastructure.Network.Disconnect;
using Quillon.Network;

namespace Korvane.LocalWorld.Infrastructure.Players;

public static class PlayersExtensions
{
    /// <summary>Who sent a command. Only players who stand in the city can send any.</summary>
    public static WorldPlayer Player(this ClientConnection sender) => (WorldPlayer)sender.Account!;

    /// <summary>Tells a client why it has to go, then closes the line.</summary>
    public static void Dismiss(
        this NetworkServer server, ClientConnection client, EDisconnectReason reason, string? details = null)
    {
        client.Send(new DisconnectReasonMessage(reason, details));
        server.Disconnect(client);
    }
}
