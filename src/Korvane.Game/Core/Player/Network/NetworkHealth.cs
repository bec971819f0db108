using Quillon.Network;

namespace Korvane.Game.Core.Player.Network;

/// <summary>How well a player is.</summary>
public interface INetworkHealth : INetworkSystem;

public sealed partial class NetworkHealth : NetworkComponent, INetworkHealth;
