namespace Korvane.Game.Core.Player.Network;

/// <summary>Part of a player that all machines share. Each is found by the interface that derives from this one.</summary>
public interface INetworkSystem;
