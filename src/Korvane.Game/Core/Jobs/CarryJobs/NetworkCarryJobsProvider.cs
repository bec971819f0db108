using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Jobs where something is carried.</summary>
public interface INetworkCarryJobsProvider : INetworkProvider
{
    /// <summary>What the player carries, as the server says.</summary>
    uint ItemId { get; }
}

/// <inheritdoc cref="INetworkCarryJobsProvider"/>
public sealed partial class NetworkCarryJobsProvider : NetworkComponent, INetworkCarryJobsProvider
{
    private VisualCarryJobSystem? _visual; // null where players have no body

    [SyncVar] public partial uint ItemId { get; private set; }

    protected override void OnStartClient()
    {
        if (Object.Find<CarryState>() is not null)
            _visual = new VisualCarryJobSystem(Object.Get<IPlayer>(), this);
    }

    protected override void OnStopClient() => _visual?.Dispose();

    [TargetRpc] private void TargetTriggerStartPoint(uint itemId) => _visual?.PlayPickAnimation(itemId);
    [TargetRpc] private void TargetResultJob(ulong earned) => _visual?.PlayDropAnimation();
}
