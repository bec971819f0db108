using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Membership in a fraction.</summary>
public interface INetworkFractionProvider : INetworkProvider;

public sealed partial class NetworkFractionProvider : NetworkComponent, INetworkFractionProvider;
