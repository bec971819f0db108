using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>The premium subscription and its rewards.</summary>
public interface INetworkPremiumProvider : INetworkProvider;

public sealed partial class NetworkPremiumProvider : NetworkComponent, INetworkPremiumProvider;
