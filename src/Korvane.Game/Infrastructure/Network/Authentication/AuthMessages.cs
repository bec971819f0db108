using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.Authentication;

/// <summary>The client says who it is.</summary>
[NetworkMessage]
public readonly partial record struct AuthRequestMessage(
    ushort ProtocolVersion, uint PlayerId, string? Token, int ClientVersion, RuntimePlatform Platform);

/// <summary>The server lets it in as this character.</summary>
[NetworkMessage]
public readonly partial record struct AuthResponseMessage(uint PlayerId);
