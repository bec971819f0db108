using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>Taxi calls, for drivers and guests.</summary>
public interface INetworkTaxiProvider : INetworkProvider;

public sealed partial class NetworkTaxiJobProvider : NetworkComponent, INetworkTaxiProvider;
