namespace Korvane.Game.Infrastructure.Network;

/// <summary>What a server can put into the city. The numbers are the protocol: add new ones, never reuse old ones.</summary>
public enum ENetworkObject : uint
{
    Player = 1,
    NetworkTime = 2,
    ExitMarker = 3,
}
