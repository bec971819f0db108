// Only a server that several worlds share asks for these.
using Korvane.Game.Core.PlayerSpawn;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Factory;

/// <summary>On a server: a client has chosen where to begin.</summary>
public readonly record struct ServerAddPlayerMessage(
    ClientConnection Conn, Vector3 StartPosition, Quaternion StartRotation, EPlayerSpawnPositionType SelectedType);
