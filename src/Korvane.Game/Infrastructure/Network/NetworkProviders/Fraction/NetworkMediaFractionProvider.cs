using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Adverts and those who check them.</summary>
public interface INetworkMediaFractionProvider : INetworkProvider;

public sealed partial class NetworkMediaFractionProvider : NetworkComponent, INetworkMediaFractionProvider;
