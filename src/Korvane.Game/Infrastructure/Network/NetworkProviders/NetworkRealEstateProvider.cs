using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Houses and flats.</summary>
public interface INetworkRealEstateProvider : INetworkProvider;

public sealed partial class NetworkRealEstateProvider : NetworkComponent, INetworkRealEstateProvider;
