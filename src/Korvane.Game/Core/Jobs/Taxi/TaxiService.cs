/*
 * Keeps the driver's side of the taxi job between INetworkTaxiProvider and the screens. Attach
 * subscribes to the provider once the player has spawned; its events change the state here first
 * and are then passed on, so listeners read the new state. A call goes from _callsData through
 * RequestApplyCall and OnCallApplied to AppliedCallData, and leaves by ReleaseAppliedCall. A ride
 * has its own flag and destination, set by OnRideStarted and cleared by OnRideFinished. Call and
 * ride share one navigation path and one ring.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>
/// What a driver knows: the open calls, the one that was taken, and the way. One call at a time; it stays taken until the
/// guest has arrived or it is given back. Guests are asked where to, whatever they work.
/// </summary>
public sealed class TaxiService(ILocalPlayerProvider players, GameConfig<TaxiServiceConfig> config, ILoaderViewService loader, LoaderViewService? loaderTime,
    MapSystem mapSystem, INotificationService notices, IFactory factory, FrameTasks tasks) : IScopeStart, IDisposable
{
    private readonly List<TaxiCallData> _callsData = []; // in the order of their coming
    private readonly DestinationRing _triggerVisual = new(factory);
    private INetworkTaxiProvider? _taxiProvider; // null before the spawn, like the player
    private IPlayer? _player;
    /// <summary>
    /// True from RequestApplyCall until the answer or ForgetRequest; it blocks a second request and
    /// tells whether an answer is still awaited.
    /// </summary>
    private bool _applyCallRequested;

    public event Action? ShowCallsViewRequested;
    public event Action<IReadOnlyList<TaxiCallData>>? CallsReceived;
    public event Action<TaxiCallData>? CallAdded;
    public event Action<uint>? CallRemoved;
    public event Action<TaxiCallData>? CallApplied;
    public event Action? DestinationRequested;
    public event Action<Vector3>? PriceRequested;

    /// <summary>Also when it is broken off before the guest has said where to.</summary>
    public event Action? RideFinished;

    /// <summary>The player no longer drives for the taxis, and no answer will come to what they were asked.</summary>
    public event Action? ShiftEnded;

    public bool HasAppliedCall { get; private set; }

    /// <summary>Zeros without one.</summary>
    public TaxiCallData AppliedCallData { get; private set; }

    public bool HasActiveRide { get; private set; }

    /// <summary>Of the ride that is priced or driven.</summary>
    public Vector3 RideDestination { get; private set; }

    /// <summary>
    /// Read anew at each use, and the zero vector before the spawn.
    /// </summary>
    public Vector3 PlayerPosition => _player?.Position ?? default;

    public void OnScopeStart()
    {
        loaderTime?.GaveUp += ForgetRequest;
        players.GetPlayerOnSpawned(Attach);
    }

    public void Dispose()
    {
        loaderTime?.GaveUp -= ForgetRequest;
        _triggerVisual.Hide();
    }

    public void ShowCallsView() => ShowCallsViewRequested?.Invoke();
    public void RequestCalls() => _taxiProvider?.RequestCalls();
    public void StopListenCalls() => _taxiProvider?.StopListenCalls();
    /// <summary>
    /// A copy, so a screen can walk through it while calls come and go.
    /// </summary>
    public IReadOnlyList<TaxiCallData> GetCallsData() => [.. _callsData];
    /// <summary>
    /// An unknown id gives a zeroed TaxiCallData, not null or an exception.
    /// </summary>
    public TaxiCallData GetCallData(uint id) => _callsData.Find(call => call.Id == id);
    public void SendDestination(bool isAccepted, Vector3 destination) => _taxiProvider?.SendDestination(isAccepted, destination);
    public void SendPrice(bool isAccepted, uint price) => _taxiProvider?.SendPrice(isAccepted, price);

    public void RequestApplyCall(uint id)
    {
        // One request, call or ride at a time: a second click before the answer ends here and
        // shows no second loader.
        if (_applyCallRequested || HasAppliedCall || HasActiveRide)
            return;

        _applyCallRequested = true;
        loader.Show();
        _taxiProvider?.RequestApplyCall(id, OnCallApplied);
    }

    public void CancelAppliedCall(uint id)
    {
        if (!HasAppliedCall || AppliedCallData.Id != id)
            return;

        // Released before the server is told, so a CallRemoved for this id coming back finds
        // nothing taken and brings no cancellation notice.
        ReleaseAppliedCall();
        _taxiProvider?.CancelAppliedCall(id);
    }

    private void Attach(IPlayer player)
    {
        (_player, _taxiProvider) = (player, player.NetworkProviders.Get<INetworkTaxiProvider>());
        if (_taxiProvider is not { } taxi)
            return;

        taxi.CallsReceived += OnCallsReceived;
        taxi.CallAdded += OnCallAdded;
        taxi.CallRemoved += OnCallRemoved;
        taxi.CallCompleted += OnCallCompleted;
        taxi.RideStarted += OnRideStarted;
        taxi.RideFinished += OnRideFinished;
        taxi.DestinationRequested += () => DestinationRequested?.Invoke();
        taxi.PriceRequested += OnPriceRequested;
        var jobs = player.NetworkSystems.Get<INetworkJobsSystem>();
        // A player without a jobs system counts as no taxi driver, since the pattern fails on
        // null.
        tasks.Observe(() => jobs is { CurrentJobType: EJobType.Taxi }, OnShiftChanged, player.Transform.Object.LifeToken);
    }

    private void OnShiftChanged(bool isDriver)
    {
        if (isDriver)
            return;

        // Cleared before ShiftEnded, so a listener that asks for the calls gets an empty list.
        _callsData.Clear();
        ShiftEnded?.Invoke();
    }

    private void OnCallsReceived(TaxiCallData[] calls)
    {
        _callsData.Clear();
        // The new list replaces the old one, and the first call of an id stays: ids 4, 7, 4 become
        // 4, 7. That keeps ids unique for GetCallData.
        _callsData.AddRange(calls.DistinctBy(static call => call.Id));
        CallsReceived?.Invoke(GetCallsData());
    }

    private void OnCallAdded(TaxiCallData call)
    {
        // A call that is known already is neither replaced nor announced again.
        if (_callsData.Exists(known => known.Id == call.Id))
            return;

        _callsData.Add(call);
        CallAdded?.Invoke(call);
    }

    private void OnCallRemoved(uint id)
    {
        // The taken call is checked first: only its loss ends the way and notifies the driver,
        // while an open one just leaves the list.
        if (HasAppliedCall && AppliedCallData.Id == id)
        {
            ReleaseAppliedCall();
            notices.AddNotification(config.Value.ActiveCallCancelled);
        }
        else if (_callsData.RemoveAll(call => call.Id == id) > 0)
        {
            CallRemoved?.Invoke(id);
        }
    }

    private void OnCallCompleted(uint id)
    {
        // Ends the taken call like a removal but without the notice; another id changes nothing.
        if (HasAppliedCall && AppliedCallData.Id == id)
            ReleaseAppliedCall();
    }

    private void OnCallApplied(bool isApplied, TaxiCallData data)
    {
        // An answer after ForgetRequest is ignored.
        if (!_applyCallRequested)
            return;

        _applyCallRequested = false;
        loader.Hide();
        if (!isApplied)
            return;

        (AppliedCallData, HasAppliedCall) = (data, true);
        LeadTo(data.Destination);
        CallApplied?.Invoke(data);
    }

    private void ReleaseAppliedCall()
    {
        // The id is kept before the reset, which zeroes it. CallRemoved comes last, as
        // TaxiPricePresenter reads HasAppliedCall in its handler.
        var id = AppliedCallData.Id;
        (HasAppliedCall, AppliedCallData) = (false, default);
        LeadNowhere();
        CallRemoved?.Invoke(id);
    }

    private void OnPriceRequested(Vector3 destination)
    {
        // Stored first, since a price screen that opens later reads it from here.
        RideDestination = destination;
        PriceRequested?.Invoke(destination);
    }

    private void OnRideStarted(Vector3 destination)
    {
        (HasActiveRide, RideDestination) = (true, destination);
        LeadTo(destination);
        notices.AddNotification(config.Value.RideStarted);
    }

    private void OnRideFinished()
    {
        (HasActiveRide, RideDestination) = (false, default);
        LeadNowhere();
        notices.AddNotification(config.Value.RideFinished);
        RideFinished?.Invoke();
    }

    /// <summary>The answer never came, as when the job ended meanwhile.</summary>
    private void ForgetRequest() => _applyCallRequested = false;

    private void LeadTo(Vector3 place)
    {
        mapSystem.AddNavigationMarkerPath(place);
        _triggerVisual.Show(config.Value.TriggerVisualPrefab, place);
    }

    private void LeadNowhere()
    {
        mapSystem.RemoveNavigationPath();
        _triggerVisual.Hide();
    }
}
