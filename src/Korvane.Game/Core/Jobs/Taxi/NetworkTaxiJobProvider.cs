/*
 * Carries taxi messages between the local player and the server. The public methods check that the
 * client is active, all but SendDestination and SendPrice also that the player is a taxi driver,
 * and then send a command; what the server sends arrives in the Target methods and is passed on as
 * events. Only RequestApplyCall takes a callback, kept in _onCallApplyCallback until
 * TargetApplyCall completes it. ForDriver drops messages meant for drivers when the player isn't
 * one.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>Taxi calls, for drivers and guests. What concerns drivers passes only while the player is one.</summary>
public interface INetworkTaxiProvider : INetworkProvider
{
    event Action<TaxiCallData[]>? CallsReceived;
    event Action<TaxiCallData>? CallAdded;
    event Action<uint>? CallRemoved;
    event Action<uint>? CallCompleted;

    /// <summary>Somebody asks this guest where to.</summary>
    event Action? DestinationRequested;

    /// <summary>A guest asks this driver what it costs to go there.</summary>
    event Action<Vector3>? PriceRequested;

    /// <summary>
    /// Both ride events are passed on whatever job the player has.
    /// </summary>
    event Action<Vector3>? RideStarted;
    event Action? RideFinished;

    void RequestCalls();

    /// <summary>An older request that still waits is answered with a no.</summary>
    void RequestApplyCall(uint id, Action<bool, TaxiCallData> callback);

    void CancelAppliedCall(uint id);
    void StopListenCalls();
    void SendDestination(bool isAccepted, Vector3 destination);
    void SendPrice(bool isAccepted, long price);
}

/// <inheritdoc cref="INetworkTaxiProvider"/>
public sealed partial class NetworkTaxiJobProvider : NetworkComponent, INetworkTaxiProvider
{
    private readonly PendingCallback<(bool, TaxiCallData)> _onCallApplyCallback = new();

    public event Action<TaxiCallData[]>? CallsReceived;
    public event Action<TaxiCallData>? CallAdded;
    public event Action<uint>? CallRemoved;
    public event Action<uint>? CallCompleted;
    public event Action? DestinationRequested;
    public event Action<Vector3>? PriceRequested;
    public event Action<Vector3>? RideStarted;
    public event Action? RideFinished;

    /// <summary>
    /// Read anew at each use, because the job can change while this component lives on.
    /// </summary>
    private bool IsDriver => Object.Get<NetworkJobsSystem>().CurrentJobType == EJobType.Taxi;

    public void RequestCalls()
    {
        if (ClientActive() && IsDriver)
            CmdRequestCalls();
    }

    public void RequestApplyCall(uint id, Action<bool, TaxiCallData> callback)
    {
        // Without an active client or the taxi job nothing is sent, and the callback isn't called.
        if (!ClientActive() || !IsDriver)
            return;

        // Stored before the command goes out, so that the answer finds it. An older callback gets
        // false with a default call, whose data means nothing.
        _onCallApplyCallback.FailAndReplace(answer => callback(answer.Item1, answer.Item2), (false, default));
        CmdRequestApplyCall(id);
    }

    public void CancelAppliedCall(uint id)
    {
        if (ClientActive() && IsDriver)
            CmdCancelAppliedCall(id);
    }

    public void StopListenCalls()
    {
        if (ClientActive() && IsDriver)
            CmdStopListenCalls();
    }

    public void SendDestination(bool isAccepted, Vector3 destination)
    {
        // The job isn't checked, since the one who answers is a guest and may have any job.
        if (ClientActive())
            CmdSendDestination(isAccepted, destination);
    }

    public void SendPrice(bool isAccepted, long price)
    {
        if (ClientActive())
            CmdSendPrice(isAccepted, price);
    }

    [Command] private partial void CmdRequestCalls();
    [Command] private partial void CmdRequestApplyCall(uint id);
    [Command] private partial void CmdCancelAppliedCall(uint id);
    [Command] private partial void CmdStopListenCalls();
    [Command] private partial void CmdSendDestination(bool isAccepted, Vector3 destination);
    [Command] private partial void CmdSendPrice(bool isAccepted, long price);

    /// <summary>
    /// A null array becomes an empty one, so that subscribers can go through it without a check.
    /// </summary>
    [TargetRpc] private void TargetSendCalls(TaxiCallData[] calls) => ForDriver(() => CallsReceived?.Invoke(calls ?? []));
    [TargetRpc] private void TargetCallAdded(TaxiCallData call) => ForDriver(() => CallAdded?.Invoke(call));
    [TargetRpc] private void TargetCallRemoved(uint id) => ForDriver(() => CallRemoved?.Invoke(id));
    [TargetRpc] private void TargetCallCompleted(uint id) => ForDriver(() => CallCompleted?.Invoke(id));
    [TargetRpc] private void TargetApplyCall(bool isApplied, TaxiCallData data) => ForDriver(() => _onCallApplyCallback.Complete((isApplied, data)));
    [TargetRpc] private void TargetSetDestination() => DestinationRequested?.Invoke();
    [TargetRpc] private void TargetSetPrice(Vector3 destination) => ForDriver(() => PriceRequested?.Invoke(destination));
    [TargetRpc] private void TargetStartRide(Vector3 destination) => RideStarted?.Invoke(destination);
    [TargetRpc] private void TargetStopRide() => RideFinished?.Invoke();

    /// <summary>
    /// The job is checked on arrival, so a message sent while the player was a driver is dropped if
    /// the job has changed since.
    /// </summary>
    private void ForDriver(Action tell)
    {
        if (IsDriver)
            tell();
    }
}
