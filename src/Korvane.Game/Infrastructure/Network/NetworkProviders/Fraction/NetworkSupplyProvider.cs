using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Supply runs of the fractions.</summary>
public interface INetworkSupplyProvider : INetworkProvider;

public sealed partial class NetworkSupplyProvider : NetworkComponent, INetworkSupplyProvider;
