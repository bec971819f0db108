using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Businesses, their auctions and supplies.</summary>
public interface INetworkBusinessProvider : INetworkProvider;

public sealed partial class NetworkBusinessProvider : NetworkComponent, INetworkBusinessProvider;
