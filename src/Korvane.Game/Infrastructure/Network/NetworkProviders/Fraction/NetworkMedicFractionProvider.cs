/*
 * Carries a medic's requests to the server and the server's answers back to that player's client.
 * Requests go out as commands only while ClientActive() holds; otherwise they are dropped and the
 * callback is not kept. The list of calls comes back through a PendingCallback, while the
 * confirmation of an accepted call runs a stored callback that stays in place. CallsChanged
 * carries no data, so a listener that wants the new list has to call RequestCalls again.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Fraction.Medic;
using Korvane.Game.UI.Map;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Emergency calls and treatment.</summary>
public interface INetworkMedicFractionProvider : INetworkProvider
{
    /// <summary>The list is worth asking for again.</summary>
    event Action? CallsChanged;

    /// <param name="callback">A newer request takes its place.</param>
    void RequestCalls(Action<MedicCallData[]?> callback);

    void AcceptCall(uint senderId, Action? callback = null);
    void SuggestPill(IPlayer targetPlayer);

    void SendCallsChanged();
    void SetCallTarget(Vector3 position);
    void RemoveCallTarget();
}

/// <inheritdoc cref="INetworkMedicFractionProvider"/>
public sealed partial class NetworkMedicFractionProvider : NetworkComponent, INetworkMedicFractionProvider
{
    private readonly PendingCallback<MedicCallData[]?> _calls = new();
    private Action? _accepted; // stays, since a call can be confirmed more than once
    private MapSystem? _map; // null for others and on servers

    public event Action? CallsChanged;

    public void Construct(MapSystem mapSystem) => _map = mapSystem;

    public void RequestCalls(Action<MedicCallData[]?> callback)
    {
        if (!ClientActive())
            return;

        // Stored before the command goes out, so the answer finds its callback however soon it
        // comes.
        _calls.Replace(callback);
        CmdRequestCalls();
    }

    public void AcceptCall(uint senderId, Action? callback = null)
    {
        if (!ClientActive())
            return;

        // Overwritten even with null, so accepting call 7 without a callback also silences the one
        // left from call 5.
        _accepted = callback;
        CmdAcceptCall(senderId);
    }

    public void SuggestPill(IPlayer targetPlayer)
    {
        if (ClientActive())
            CmdGivePill(targetPlayer.NetworkIdentity.NetId);
    }

    [ServerOnly] public partial void SendCallsChanged();
    [ServerOnly] public partial void SetCallTarget(Vector3 position);
    [ServerOnly] public partial void RemoveCallTarget();

    [Command] private partial void CmdRequestCalls();
    [Command] private partial void CmdGivePill(uint targetNetId);
    [Command] private partial void CmdAcceptCall(uint senderId);

    [TargetRpc] private void TargetRequestCalls(MedicCallData[]? calls) => _calls.Complete(calls);
    [TargetRpc] private void TargetCallsChanged() => CallsChanged?.Invoke();
    [TargetRpc] private void TargetAcceptCall() => _accepted?.Invoke();
    /// <summary>
    /// Without a map the position is dropped and not kept for later.
    /// </summary>
    [TargetRpc] private void TargetSetCallTarget(Vector3 position) => _map?.AddTaskPath(position);
    [TargetRpc] private void TargetRemoveCallTarget() => _map?.RemoveTaskPath();
}
