using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Emergency calls and treatment.</summary>
public interface INetworkMedicFractionProvider : INetworkProvider;

public sealed partial class NetworkMedicFractionProvider : NetworkComponent, INetworkMedicFractionProvider;
