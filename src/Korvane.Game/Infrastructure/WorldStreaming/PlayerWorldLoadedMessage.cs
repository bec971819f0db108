using Quillon.Network;

namespace Korvane.Game.Infrastructure.WorldStreaming;

/// <summary>The city around the new player stands; now they can be greeted and sent about.</summary>
[NetworkMessage]
public readonly partial record struct PlayerWorldLoadedMessage;
