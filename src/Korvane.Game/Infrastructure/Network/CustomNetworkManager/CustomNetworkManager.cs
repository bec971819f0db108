using Korvane.Game.Infrastructure.Factory;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.CustomNetworkManager;

/// <summary>Never makes a player object by itself: that follows from the talk about the place of spawning.</summary>
public sealed class CustomNetworkManager : NetworkManager
{
    protected override void OnServerDisconnect(ClientConnection connection)
    {
        try
        {
            Host.Bus.Publish(new PlayerDisconnectedMessage(connection));
        }
        catch (Exception e)
        {
            Log.Error($"A listener failed when {connection} left", e);
        }

        base.OnServerDisconnect(connection);
    }
}
