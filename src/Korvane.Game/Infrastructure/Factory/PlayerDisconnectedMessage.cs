using Quillon.Network;

namespace Korvane.Game.Infrastructure.Factory;

/// <summary>On a server: a client has left; its objects still stand.</summary>
public readonly record struct PlayerDisconnectedMessage(ClientConnection Conn);
