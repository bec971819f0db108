using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs;

/// <summary>The job that a player has at the moment.</summary>
public interface INetworkJobsSystem : INetworkSystem
{
    EJobType CurrentJobType { get; }
}

public sealed partial class NetworkJobsSystem : NetworkComponent, INetworkJobsSystem
{
    [SyncVar] public partial EJobType CurrentJobType { get; private set; }
}
