/*
 * Builds the network side of a host in one call. Start wraps a transport in SecureTransport with
 * the host's kept identity, adds the server, and then puts an object with authenticator and
 * manager into the active scene. StartServer comes last, when all of these are in place.
 */
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Korvane.LocalWorld.API.Connections;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld;

/// <summary>Makes a host the one that clients play on, over encrypted UDP.</summary>
internal static class GameServer
{
    /// <summary>
    /// Used as the send rate: 20 a second is one every 50 ms.
    /// </summary>
    private const int TicksPerSecond = 20;

    /// <summary>How far people see each other, in metres.</summary>
    private const int VisibleRange = 200;

    public static void Start(Host host, LocalWorldOptions options)
    {
        // A transport from the options is used as it is. Otherwise UDP is opened, and without a
        // door key it listens on the loopback only.
        var transport = options.GameTransport ?? new UdpTransport { IsLoopbackOnly = options.Door?.Key is null };
        var identity = host.Add(KeptIdentity.Of(host));
        var server = new NetworkServer(host, new SecureTransport(transport, identity), NetworkObjects.CreateTemplates())
        {
            Interest = new CustomTeamInterestManagement(static client => client.Player().AdminLevel) { VisRange = VisibleRange },
        };
        host.Add(server);

        var manager = new GameObject("Network");
        var authenticator = host.Add(manager.Add<ServerAuthenticator>());
        host.Scenes.Active.Add(manager);
        manager.Add(new CustomNetworkManager
        {
            Port = options.GamePort,
            SendRate = TicksPerSecond,
            Authenticator = authenticator,
        }).StartServer();
    }
}
