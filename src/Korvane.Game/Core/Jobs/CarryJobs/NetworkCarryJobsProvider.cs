using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.CarryJobs;

/// <summary>Jobs where something is carried.</summary>
public interface INetworkCarryJobsProvider : INetworkProvider
{
    /// <summary>What the player carries, as the server says.</summary>
    uint ItemId { get; }

    event Action<EJobType>? ClientJobStarted;

    /// <summary>The server hands over this load.</summary>
    event Action<uint>? ClientStartPointTriggered;

    /// <summary>With all that was earned.</summary>
    event Action<ulong>? ClientJobFinished;

    /// <summary>The player has come to a point.</summary>
    void CheckPointTriggering(ECarryTriggerType triggerType, int id);
}

/// <inheritdoc cref="INetworkCarryJobsProvider"/>
public sealed partial class NetworkCarryJobsProvider : NetworkComponent, INetworkCarryJobsProvider
{
    public event Action<EJobType>? ClientJobStarted;
    public event Action<uint>? ClientStartPointTriggered;
    public event Action<ulong>? ClientJobFinished;

    [SyncVar] public partial uint ItemId { get; private set; }

    /// <summary>What is to be seen of it, on every client. Null where players have no body.</summary>
    public VisualCarryJobSystem? Visual { get; private set; }

    public void CheckPointTriggering(ECarryTriggerType triggerType, int id)
    {
        if (ClientActive())
            CmdCheckPointTriggering(triggerType, id);
    }

    protected override void OnStartClient()
    {
        if (Object.Find<CarryState>() is not null)
            Visual = new VisualCarryJobSystem(Object.Get<IPlayer>(), this);
    }

    protected override void OnStopClient() => Visual?.Dispose();

    [Command] private partial void CmdCheckPointTriggering(ECarryTriggerType triggerType, int id);

    [TargetRpc] private void TargetStartJob(EJobType jobType) => ClientJobStarted?.Invoke(jobType);

    [TargetRpc]
    private void TargetTriggerStartPoint(uint itemId)
    {
        Visual?.PlayPickAnimation(itemId);
        ClientStartPointTriggered?.Invoke(itemId);
    }

    [TargetRpc]
    private void TargetResultJob(ulong earned)
    {
        Visual?.DropItem();
        ClientJobFinished?.Invoke(earned);
    }
}
