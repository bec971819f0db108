using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.VoiceChat;
using Quillon.Scopes;
using Quillon.Storage;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>Says to the server what the player does with a call, and follows what the server makes of it.</summary>
public sealed class CallService : ICallService, IScopeStart, IDisposable
{
    private readonly AccountPersistentService _account;
    private readonly ILocalPlayerProvider _players;
    private readonly IChanelService? _channel;
    private readonly CallStorage _storage;
    private readonly CallViewUpdater _updater;
    private ICallNetworkProvider? _network; // null before the spawn

    public CallService(AccountPersistentService account, ILocalPlayerProvider players, IContactsService contacts,
        Preferences preferences, Host host, IChanelService? channel = null)
    {
        (_account, _players, _channel) = (account, players, channel);
        _storage = new CallStorage(preferences);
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

    public void OnScopeStart()
    {
        _storage.Initialize();
        _channel?.IsMutedChanged += OnMutedChanged;
        _players.GetPlayerOnSpawned(OnPlayerSpawned);
    }

    public void Dispose()
    {
        _network?.CallStarted -= StartCall;
        _network?.CallStopped -= StopCall;
        _network?.CallRequested -= OnCallRequested;
        _network?.CallRequestCancelled -= OnCallRequestCancelled;
        _channel?.LeavePrivateChannel();
        _channel?.IsMutedChanged -= OnMutedChanged;
        _storage.Dispose();
        _updater.Dispose();
    }

    public void RequestCall(uint number)
    {
        Cancel(); // else the microphone would stay open to the one before
        Target = number;
        _network?.RequestPhoneCall(number);
        AddToHistory(ECallType.Outcoming, number);
        SetCallState(ECallState.Requesting);
    }

    public void Cancel()
    {
        Target = 0;
        switch (CallState)
        {
            case ECallState.Active:
                _network?.CancelPhoneCall();
                StopCall();
                break;
            case ECallState.Requesting:
                _network?.CancelPhoneCallRequest();
                SetCallState(ECallState.None);
                break;
        }
    }

    public void ResponsePhoneCall(bool isAccepted)
    {
        _network?.ResponsePhoneCall(isAccepted);
        if (isAccepted)
            return;

        AddToHistory(ECallType.Missed, Target);
        StopCall();
    }

    public void SetMute(bool isMuted) => _channel?.SetMute(isMuted);

    private void OnPlayerSpawned(IPlayer player)
    {
        _network = player.NetworkProviders.Get<INetworkPhoneProvider>();
        _network?.CallStarted += StartCall;
        _network?.CallStopped += StopCall;
        _network?.CallRequested += OnCallRequested;
        _network?.CallRequestCancelled += OnCallRequestCancelled;
    }

    private void OnCallRequested(uint number)
    {
        Target = number;
        SetCallState(ECallState.Requested);
    }

    private void OnCallRequestCancelled()
    {
        AddToHistory(ECallType.Missed, Target);
        Target = 0;
        SetCallState(ECallState.None);
    }

    private void StartCall(string channelName, uint number)
    {
        if (CallState != ECallState.Requesting)
            AddToHistory(ECallType.Incoming, number);
        StartTime = DateTimeOffset.Now;
        if (CallState == ECallState.Active)
            _channel?.LeavePrivateChannel(); // in an old one, entering the new one would do nothing
        _channel?.JoinPrivateChannel(channelName);
        SetCallState(ECallState.Active);
    }

    private void StopCall()
    {
        _channel?.LeavePrivateChannel();
        SetCallState(ECallState.None);
    }

    private void OnMutedChanged(bool isMuted) => IsMutedChanged?.Invoke(isMuted);

    private void AddToHistory(ECallType type, uint number)
    {
        _storage.Add(_account.PlayerId, new(number, DateTimeOffset.UtcNow.ToUnixTimeSeconds(), type));
        HistoryChanged?.Invoke();
    }

    private void SetCallState(ECallState state)
    {
        CallState = state;
        StateChanged?.Invoke(state);
    }
}
