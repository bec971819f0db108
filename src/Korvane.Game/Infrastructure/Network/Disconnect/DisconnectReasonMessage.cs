using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.Disconnect;

/// <summary>The last word of a server that closes a connection.</summary>
[NetworkMessage]
public readonly partial record struct DisconnectReasonMessage(EDisconnectReason Reason, string? Details);
