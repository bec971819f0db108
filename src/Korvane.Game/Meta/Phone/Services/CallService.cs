using Korvane.Game.API;
using Korvane.Game.Core.Phone;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.VoiceChat;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>Says to the server what the player does with a call, and follows what the server makes of it.</summary>
public sealed class CallService : ICallService, IScopeStart, IDisposable
{
    private const double LongestWaySeconds = 2; // to the server and back; one of an older build says nothing to whoever has hung up

    private readonly AccountPersistentService _account;
    private readonly Own<INetworkPhoneProvider> _phone;
    private readonly IChanelService? _channel;
    private readonly CallStorage _storage;
    private readonly CallViewUpdater _updater;
    private readonly Clock _clock;
    private int _left; // calls that this phone has hung up, and of which the server hasn't said yet that they are over
    private double _leftAt; // the last of them

    public CallService(AccountPersistentService account, Own<INetworkPhoneProvider> phone, IContactsService contacts,
        Preferences preferences, ServiceAddresses addresses, Host host, IChanelService? channel = null)
    {
        (_account, _phone, _channel, _clock) = (account, phone, channel, host.Time);
        _storage = new CallStorage(preferences, addresses.World);
        _updater = new CallViewUpdater(contacts, this, host);
    }

    public event Action<ECallState>? StateChanged;
    public event Action<bool>? IsMutedChanged;
    public event Action? HistoryChanged;
    public event Action? IsInPhoneChanged;

    public ECallState CallState { get; private set; }
    public uint Target { get; private set; }
    public DateTimeOffset StartTime { get; private set; }
    public bool IsMuted => _channel?.IsMuted ?? false;
    public ICallViewUpdater CallViewUpdater => _updater;

    public bool IsInPhone
    {
        get;
        set
        {
            field = value;
            IsInPhoneChanged?.Invoke();
        }
    }

    public IReadOnlyCollection<CallData> History => _storage.GetHistory(_account.PlayerId);

    /// <summary>What the server says now, it has said before it heard of the last hanging up. The next call may have begun here.</summary>
    private bool IsOfOldCall => _left > 0 && _clock.RealTime < _leftAt + LongestWaySeconds;

    public void OnScopeStart()
    {
        _storage.Initialize();
        _channel?.IsMutedChanged += OnMutedChanged;
        _phone.Follow(line => line.CallStarted += StartCall, line => line.CallStarted -= StartCall);
        _phone.Follow(line => line.CallStopped += OnCallStopped, line => line.CallStopped -= OnCallStopped);
        _phone.Follow(line => line.CallRequested += OnCallRequested, line => line.CallRequested -= OnCallRequested);
        _phone.Follow(line => line.CallRequestCancelled += OnCallRequestCancelled, line => line.CallRequestCancelled -= OnCallRequestCancelled);
    }

    public void Dispose()
    {
        _channel?.LeavePrivateChannel();
        _channel?.IsMutedChanged -= OnMutedChanged;
        _storage.Dispose();
        _updater.Dispose();
    }

    public void RequestCall(uint number)
    {
        Cancel(); // else the microphone would stay open to the one before
        Target = number;
        _phone.Value?.RequestPhoneCall(number);
        AddToHistory(ECallType.Outcoming, number);
        SetCallState(ECallState.Requesting);
    }

    public void Cancel()
    {
        Target = 0;
        switch (CallState)
        {
            case ECallState.Active:
                _phone.Value?.CancelPhoneCall();
                CountLeft();
                StopCall();
                break;
            case ECallState.Requesting:
                _phone.Value?.CancelPhoneCallRequest();
                CountLeft();
                SetCallState(ECallState.None);
                break;
        }
    }

    public void ResponsePhoneCall(bool isAccepted)
    {
        if (CallState != ECallState.Requested)
            return; // it has just ended

        _phone.Value?.ResponsePhoneCall(isAccepted);
        if (isAccepted)
            return;

        AddToHistory(ECallType.Missed, Target);
        StopCall();
    }

    public void SetMute(bool isMuted) => _channel?.SetMute(isMuted);

    private void OnCallRequested(uint number)
    {
        if (CallState is ECallState.Requesting or ECallState.Active)
            return; // has crossed a call of this phone, for which the server declines it, or makes one of both

        _left = 0; // it only rings at phones that it knows to be free
        Target = number;
        SetCallState(ECallState.Requested);
    }

    private void OnCallRequestCancelled()
    {
        if (CallState != ECallState.Requested)
            return;

        AddToHistory(ECallType.Missed, Target);
        Target = 0;
        SetCallState(ECallState.None);
    }

    private void StartCall(string channelName, uint number)
    {
        if (IsOfOldCall || CallState == ECallState.None)
            return; // has been hung up while the other answered

        if (CallState != ECallState.Requesting)
            AddToHistory(ECallType.Incoming, number);
        StartTime = _clock.UtcNow;
        _channel?.JoinPrivateChannel(channelName);
        SetCallState(ECallState.Active);
    }

    private void OnCallStopped()
    {
        if (IsOfOldCall)
            _left--;
        else
            StopCall();
    }

    private void StopCall()
    {
        _channel?.LeavePrivateChannel();
        SetCallState(ECallState.None);
    }

    private void CountLeft() => (_left, _leftAt) = (IsOfOldCall ? _left + 1 : 1, _clock.RealTime);

    private void OnMutedChanged(bool isMuted) => IsMutedChanged?.Invoke(isMuted);

    private void AddToHistory(ECallType type, uint number)
    {
        _storage.Add(_account.PlayerId, new(number, new DateTimeOffset(_clock.UtcNow).ToUnixTimeSeconds(), type));
        HistoryChanged?.Invoke();
    }

    private void SetCallState(ECallState state)
    {
        CallState = state;
        StateChanged?.Invoke(state);
    }
}
