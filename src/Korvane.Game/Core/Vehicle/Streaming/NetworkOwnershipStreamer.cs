using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Streaming;

/// <summary>Tells whether this client moves the player's body.</summary>
public interface IOwnershipStreamer : INetworkSystem;

public sealed partial class NetworkOwnershipStreamer : NetworkComponent, IOwnershipStreamer;
