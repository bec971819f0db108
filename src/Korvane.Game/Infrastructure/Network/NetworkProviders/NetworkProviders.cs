using Korvane.Game.Core.Player;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>One feature's line to the server. Each is found by the interface that derives from this one.</summary>
public interface INetworkProvider;

/// <summary>The lines that a player's features have to the server.</summary>
public sealed class NetworkProviders : BasePlayerComponentsContainer<INetworkProvider>;
