using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.Truck;

/// <summary>Orders for truck drivers.</summary>
public interface INetworkTruckJobProvider : INetworkProvider;

public sealed partial class NetworkTruckJobProvider : NetworkComponent, INetworkTruckJobProvider;
