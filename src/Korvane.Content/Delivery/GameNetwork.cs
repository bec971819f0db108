using Korvane.Content.People.Players;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.Authentication;
using Korvane.Game.Infrastructure.Network.CustomNetworkManager;
using Quillon;
using Quillon.Network;

namespace Korvane.Content.Delivery;

/// <summary>The game's line to a server.</summary>
public static class GameNetwork
{
    /// <param name="transport">UDP by default. It is encrypted in any case.</param>
    /// <param name="isSeen">Without a picture, as in tests, people need no skin.</param>
    public static void AddTo(Host host, ITransport? transport = null, bool isSeen = true)
    {
        var stock = DeliveredStock.Of(host);
        var looks = new NetworkedLooks(isSeen ? host.Add(new PlayerWardrobe(host.Tasks, stock)) : null, stock);
        host.Add(new NetworkClient(host, new SecureTransport(transport ?? new UdpTransport()), NetworkObjects.CreateTemplates(looks.Dress)));
        host.Assets.Register(AssetKeys.Of<CustomNetworkManager>().Id, new Template("Network", BuildManager));
    }

    private static GameObject BuildManager()
    {
        var manager = new GameObject("Network");
        var authenticator = manager.Add<ServerAuthenticator>();
        manager.Add(new CustomNetworkManager { Authenticator = authenticator });
        return manager;
    }
}
