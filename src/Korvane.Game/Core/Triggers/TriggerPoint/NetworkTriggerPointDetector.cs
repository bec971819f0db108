using Korvane.Game.Core.Player.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Triggers.TriggerPoint;

/// <summary>Triggers that the server gives to one player only.</summary>
public interface INetworkTriggerProvider
{
    event Action<TriggerNetworkData>? TriggerAdded;

    /// <summary>With the id of the trigger.</summary>
    event Action<string>? TriggerRemoved;

    void TriggerEntered(string triggerId);
}

/// <summary>What the server tells a player about triggers, and hears from them.</summary>
public interface INetworkTriggerPointDetector : INetworkSystem, INetworkTriggerProvider
{
    /// <summary>Whether it is hidden now, and its id.</summary>
    event Action<bool, string>? HiddenTriggersChanged;

    /// <summary>The place exists, but not for this player.</summary>
    bool IsTriggerHidden(string id);
}

/// <inheritdoc cref="INetworkTriggerPointDetector"/>
public sealed partial class NetworkTriggerPointDetector : NetworkComponent, INetworkTriggerPointDetector
{
    public readonly SyncList<string> HiddenTriggers = new();

    public NetworkTriggerPointDetector() => HiddenTriggers.Changed += OnHiddenChanged;

    public event Action<TriggerNetworkData>? TriggerAdded;
    public event Action<string>? TriggerRemoved;
    public event Action<bool, string>? HiddenTriggersChanged;

    public bool IsTriggerHidden(string id) => HiddenTriggers.IndexOf(id) >= 0;

    public void TriggerEntered(string triggerId) => CmdTriggered(triggerId);

    [Command] private partial void CmdTriggered(string triggerId);
    [TargetRpc] private void TargetAddLocalTrigger(TriggerNetworkData trigger) => TriggerAdded?.Invoke(trigger);
    [TargetRpc] private void TargetRemoveLocalTrigger(string triggerId) => TriggerRemoved?.Invoke(triggerId);

    private void OnHiddenChanged(SyncListOperation operation, int index, string? old, string? id)
    {
        if (operation == SyncListOperation.OP_ADD)
            HiddenTriggersChanged?.Invoke(true, id!);
        else if (operation == SyncListOperation.OP_REMOVEAT)
            HiddenTriggersChanged?.Invoke(false, old!);
    }
}
