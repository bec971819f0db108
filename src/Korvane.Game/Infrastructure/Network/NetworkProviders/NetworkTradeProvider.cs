using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Trade between two players.</summary>
public interface INetworkTradeProvider : INetworkProvider;

public sealed partial class NetworkTradeProvider : NetworkComponent, INetworkTradeProvider;
