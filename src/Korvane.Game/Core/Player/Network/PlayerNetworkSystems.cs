namespace Korvane.Game.Core.Player.Network;

/// <summary>Health, hits, weapons and the like, on every machine.</summary>
public sealed class PlayerNetworkSystems : BasePlayerComponentsContainer<INetworkSystem>;
