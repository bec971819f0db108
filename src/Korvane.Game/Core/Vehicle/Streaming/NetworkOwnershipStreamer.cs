using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Streaming;

/// <summary>On a player: this client moves the body, so what it touches is this client's to simulate.</summary>
public sealed partial class NetworkOwnershipStreamer : NetworkComponent, IOwnershipStreamer, INetworkSystem
{
    public NetworkOwnershipStreamer() => SyncDirection = SyncDirection.ClientToServer;
}
