using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>What administrators see and do. The server decides who may; only the player's own client learns the level.</summary>
public interface INetworkAdminProvider : INetworkProvider
{
    bool IsAdmin { get; }
    EAdminLevel Level { get; }

    event Action<EAdminLevel>? LevelChanged;

    bool HasLevel(EAdminLevel required);

    /// <summary>Only the last one who asked hears the answer.</summary>
    void ExecuteConsoleCommand(string input, Action<EAdminCommandResult>? callback);
}

/// <inheritdoc cref="INetworkAdminProvider"/>
public sealed partial class NetworkAdminProvider : NetworkComponent, INetworkAdminProvider
{
    private readonly PendingCallback<EAdminCommandResult> _execute = new();

    public NetworkAdminProvider() => SyncMode = SyncMode.Owner;

    public event Action<EAdminLevel>? LevelChanged;

    [SyncVar(nameof(OnLevelChanged))] public partial EAdminLevel Level { get; private set; }

    public bool IsAdmin => Level != EAdminLevel.None;

    private PlayerActionStateMachine? Actions => Object.Get<IPlayer>().ActionStateMachine;

    public bool HasLevel(EAdminLevel required) => Level >= required;

    public void ExecuteConsoleCommand(string input, Action<EAdminCommandResult>? callback)
    {
        if (!ClientActive())
            return;

        _execute.Replace(callback);
        CmdExecuteConsoleCommand(input);
    }

    [Command] private partial void CmdExecuteConsoleCommand(string input);

    [TargetRpc] private void TargetExecuteResult(EAdminCommandResult result) => _execute.Complete(result);

    [TargetRpc]
    private void TargetBeginSpectateFollow(uint targetNetId)
    {
        if (Actions is not { } actions || !actions.TryGetState<SpectateState>(out var spectate))
            return;

        spectate.SetTarget(targetNetId);
        if (!actions.CurrentStateIs(typeof(SpectateState)))
            actions.Enter<SpectateState>();
    }

    [TargetRpc]
    private void TargetStopSpectate()
    {
        if (Actions is { } actions && actions.CurrentStateIs(typeof(SpectateState)) && !actions.TryEnterMotionStates())
            actions.Enter<IdleState>();
    }

    [TargetRpc]
    private void TargetSetFly(bool enabled)
    {
        if (Actions is not { } actions || actions.CurrentStateIs(typeof(GodModeState)) == enabled)
            return;

        if (enabled)
            actions.Enter<GodModeState>();
        else
            actions.TryEnterMotionStates();
    }

    private void OnLevelChanged(EAdminLevel old, EAdminLevel level) => LevelChanged?.Invoke(level);
}
