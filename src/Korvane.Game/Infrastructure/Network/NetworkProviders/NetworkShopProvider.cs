using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Buying and selling in shops.</summary>
public interface INetworkShopProvider : INetworkProvider;

public sealed partial class NetworkShopProvider : NetworkComponent, INetworkShopProvider;
