using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Gangs and their fights for the city.</summary>
public interface INetworkGangFractionProvider : INetworkProvider;

public sealed partial class NetworkGangFractionProvider : NetworkComponent, INetworkGangFractionProvider;
