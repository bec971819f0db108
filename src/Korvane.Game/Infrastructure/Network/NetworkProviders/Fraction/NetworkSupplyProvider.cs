/*
 * Tells the local player how a supply run is going and lets them ask for one. SupplyOrder sends a
 * command if the client is active, and the server's messages come back as events or as a progress
 * display. No stage of the run is remembered and no order is checked here: each message is passed
 * on as it arrives, so listeners have to keep track of the stage themselves.
 */
using Korvane.Game.UI.Progress;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Supply runs: what is offered, where it is fetched, and where it belongs.</summary>
public interface INetworkSupplyProvider : INetworkProvider
{
    event Action<FractionSupplyOrderData>? SupplyOrderSuggested;
    event Action<Vector3[]>? SupplyCollectStarted;
    event Action? SupplyCollectFinished;
    event Action<Vector3[]>? SupplyUnloadStarted;
    event Action? SupplyUnloadFinished;

    void SupplyOrder();
}

/// <inheritdoc cref="INetworkSupplyProvider"/>
public sealed partial class NetworkSupplyProvider : NetworkComponent, INetworkSupplyProvider
{
    private ProgressService? _progress; // null for others and on servers

    public event Action<FractionSupplyOrderData>? SupplyOrderSuggested;
    public event Action<Vector3[]>? SupplyCollectStarted;
    public event Action? SupplyCollectFinished;
    public event Action<Vector3[]>? SupplyUnloadStarted;
    public event Action? SupplyUnloadFinished;

    /// <summary>
    /// Until this has run, the two progress messages are ignored, while the events work without it.
    /// </summary>
    public void Construct(ProgressService progressService) => _progress = progressService;

    public void SupplyOrder()
    {
        if (ClientActive())
            CmdSupplyOrder();
    }

    [Command] private partial void CmdSupplyOrder();

    [TargetRpc] private void TargetLoadingSupplyProgress(float seconds, string textKey) => _progress?.Show(seconds, textKey);
    [TargetRpc] private void TargetStopLoadingSupplyProgress() => _progress?.Hide();
    [TargetRpc] private void TargetSuggestSupplyOrder(FractionSupplyOrderData data) => SupplyOrderSuggested?.Invoke(data);
    /// <summary>
    /// A missing array becomes an empty one, so listeners can loop over it without a null check:
    /// null arrives as length 0. Unloading does the same.
    /// </summary>
    [TargetRpc] private void TargetSupplyCollectStart(Vector3[]? position) => SupplyCollectStarted?.Invoke(position ?? []);
    [TargetRpc] private void TargetSupplyCollectFinish() => SupplyCollectFinished?.Invoke();
    [TargetRpc] private void TargetSupplyUnloadStart(Vector3[]? position) => SupplyUnloadStarted?.Invoke(position ?? []);
    [TargetRpc] private void TargetSupplyUnloadFinish() => SupplyUnloadFinished?.Invoke();
}
