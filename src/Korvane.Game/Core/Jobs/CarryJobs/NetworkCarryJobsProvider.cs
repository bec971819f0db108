using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Jobs where something is carried.</summary>
public interface INetworkCarryJobsProvider : INetworkProvider;

public sealed partial class NetworkCarryJobsProvider : NetworkComponent, INetworkCarryJobsProvider;
