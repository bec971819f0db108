/*
 * Runs the voice chat over two pairs of broadcast and receipt, one for talking nearby and one for
 * car megaphones. The talk key, the own megaphone and the jail state decide which broadcast is
 * unmuted. Update starts the chat after the spawn, keeps the microphone flag current and switches
 * listening to megaphones on and off. Voices are matched by name with _speakers, which holds one
 * MegaphoneVoiceService for each player nearby, so that a voice sounds from its body. Voice and
 * body may arrive in either order.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Players;
using Quillon.Audio;
using Quillon.Audio.Voice;
using Quillon.Network;
using Quillon.Scopes;
using VoiceComms = Quillon.Audio.Voice.VoiceChat;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>
/// Lets people who are near each other talk: the own voice goes out while its key is held, those of others come from their
/// mouths. Only people of the same dimension hear each other.
/// </summary>
public sealed class VoiceService(
    VoiceComms comms, IChanelService channel, NetworkClient network, IInputService input, ILocalPlayerProvider players,
    NearbyPlayersService nearby, AccountPersistentService account, IAudioService audio,
    GameConfig<VoiceServiceConfig> config, GameConfig<MegaphoneVoiceServiceConfig> megaphoneConfig)
    : IScopeStart, IGameScopeInitializable, IUpdate, IDisposable
{
    private readonly IVoiceInputMap _keys = input.GetInputMap<IVoiceInputMap>();
    /// <summary>
    /// Only ApplyTransmission unmutes it. Its range comes from Initialize and its room from
    /// ApplyVoiceDimension.
    /// </summary>
    private readonly VoiceBroadcast _proximity = new("", 1) { IsMuted = true };
    private readonly VoiceReceipt _near = new("", 1);
    private readonly VoiceBroadcast _megaphone = new("", 1) { IsMuted = true };
    private readonly VoiceReceipt _megaphones = new("", 1) { IsEnabled = false };
    private readonly List<MegaphoneVoiceService> _speakers = []; // all who are near, whether they speak or not
    private SoundInstance _megaphoneSound; // while a megaphone can be heard
    private IPlayer? _player; // null before the spawn, like the next one
    private INetworkCommonProvider? _state;
    /// <summary>
    /// Remembered so that transmission can be worked out again when the megaphone or the jail state
    /// changes.
    /// </summary>
    private bool _isKeyHeld;
    /// <summary>
    /// Seconds left of listening to megaphones; zero or less means off.
    /// </summary>
    private float _linger;

    /// <summary>Somebody nearby.</summary>
    public event Action<IPlayer>? StartSpeaking;
    /// <summary>
    /// May come without a StartSpeaking before it, since going out of range raises it too.
    /// </summary>
    public event Action<IPlayer>? StopSpeaking;
    public event Action<bool>? VoiceBlockedChanged;

    public VoiceComms VoiceComms => comms;
    public IChanelService ChanelService => channel;

    /// <summary>Nobody in the jail of the administrators may talk.</summary>
    public bool IsVoiceBlocked { get; private set; }

    public void OnScopeStart()
    {
        input.ToggleInputMap<IVoiceInputMap>(true);
        // Passed on within the handler, as the bytes are valid only while it runs.
        network.Handle<VoicePacketMessage>(message => comms.Receive(message.Packet.Bytes));
        comms.StartedSpeaking += OnStartedSpeaking;
        comms.StoppedSpeaking += OnStoppedSpeaking;
        comms.Joined += OnJoined;
        _keys.VoicePerformed += OnKey;
        _keys.CarMegaphonePerformed += OnMegaphoneKey;
        players.GetPlayerOnSpawned(OnPlayerSpawned);
    }

    public void Initialize()
    {
        (_proximity.Range, _near.Range) = (config.Value.ProximityRange, config.Value.ProximityRange);
        (_megaphone.Range, _megaphones.Range) = (config.Value.RoomRange, config.Value.RoomRange);
        ApplyVoiceDimension(_player?.SyncDataFromServer.VoiceDimension ?? "");
        // PlayerAdded tells only of those who come after the subscription, so those already near
        // are added by hand.
        foreach (var player in nearby.GetPlayers())
            OnPlayerAdded(player);
        nearby.PlayerAdded += OnPlayerAdded;
        nearby.PlayerRemoved += OnPlayerRemoved;
        comms.Add(_proximity);
        comms.Add(_near);
        comms.Add(_megaphone);
        comms.Add(_megaphones);
    }

    public void Dispose()
    {
        network.Unhandle<VoicePacketMessage>();
        comms.StartedSpeaking -= OnStartedSpeaking;
        comms.StoppedSpeaking -= OnStoppedSpeaking;
        comms.Joined -= OnJoined;
        nearby.PlayerAdded -= OnPlayerAdded;
        nearby.PlayerRemoved -= OnPlayerRemoved;
        _keys.VoicePerformed -= OnKey;
        _keys.CarMegaphonePerformed -= OnMegaphoneKey;
        input.ToggleInputMap<IVoiceInputMap>(false);
        input.RemoveInputBlock(this);
        audio.StopAndRelease(_megaphoneSound);
        // Each speaker listens to its player's megaphone state, and lets go of it only when
        // disposed.
        _speakers.ForEach(static speaker => speaker.Dispose());
        _player?.SyncDataFromServer.CarMegaphoneStateChanged -= OnOwnMegaphone;
        _player?.SyncDataFromServer.VoiceDimensionChanged -= ApplyVoiceDimension;
        _state?.DemorganChanged -= OnDemorganChanged;
    }

    public void Update(float delta)
    {
        // Needs both the body and the character's number. Number 7 gives the name "character_7",
        // and names are what Find compares with a player's Voice.
        if (!comms.IsStarted && _player is not null && account.ConnectedPlayerId != 0)
        {
            // Not before the spawn: until then no place is near.
            comms.LocalName = VoicePlayerName.FromCharacterId(account.ConnectedPlayerId);
            comms.Speaker = _player.Transform;
            comms.Start();
        }

        // Asked each frame, because nothing here reports a change of the microphone, the line or
        // the right to write.
        ShowMicrophone();
        // One megaphone that is on refills the time. With 30 seconds configured, 10 seconds after
        // the last went off 20 remain and listening goes on; at 0 it ends.
        if (_speakers.Exists(static speaker => speaker.IsOn))
            _linger = config.Value.MegaphoneLingerSeconds;
        else
            _linger -= delta;
        // Acts only on a change, or the snapshot would start anew each frame.
        if (_megaphones.IsEnabled != _linger > 0)
            HearMegaphones(_linger > 0);
    }

    private void HearMegaphones(bool isOn)
    {
        _megaphones.IsEnabled = isOn;
        // Let go before the field is overwritten, or the old instance could no longer be stopped.
        audio.StopAndRelease(_megaphoneSound);
        _megaphoneSound = isOn ? audio.CreateInstance("snapshot:/Megaphone") : default;
        _megaphoneSound.Start();
    }

    private void OnPlayerSpawned(IPlayer player)
    {
        (_player, _state) = (player, player.NetworkProviders.Get<INetworkCommonProvider>()!);
        player.SyncDataFromServer.CarMegaphoneStateChanged += OnOwnMegaphone;
        player.SyncDataFromServer.VoiceDimensionChanged += ApplyVoiceDimension;
        _state.DemorganChanged += OnDemorganChanged;
        // The events bring only later changes, so the handlers are called once with the present
        // values.
        OnOwnMegaphone(player.SyncDataFromServer.IsCarMegaphoneEnabled);
        ApplyVoiceDimension(player.SyncDataFromServer.VoiceDimension ?? "");
        OnDemorganChanged(_state.Demorgan);
    }

    private void ApplyVoiceDimension(string dimension)
    {
        // A broadcast and its receipt need the same room. With the default names, dimension "42"
        // gives "Voice@42" here and "CarMegaphone@42" below.
        _proximity.Room = _near.Room = VoiceRoomName.ForDimension(config.Value.ProximityRoomName, dimension);
        _megaphone.Room = _megaphones.Room = VoiceRoomName.ForDimension(config.Value.RoomName, dimension);
    }

    private void OnKey(bool isHeld)
    {
        _isKeyHeld = isHeld;
        ApplyTransmission();
    }

    /// <summary>
    /// Only passes the wish on; the megaphone is unmuted when its changed state reaches
    /// OnOwnMegaphone.
    /// </summary>
    private void OnMegaphoneKey(bool isHeld) => _state?.EnableCarMegaphone(isHeld);

    private void OnOwnMegaphone(bool isEnabled)
    {
        // Set first, because ApplyTransmission reads it.
        _megaphone.IsMuted = !isEnabled || IsVoiceBlocked;
        ApplyTransmission();
    }

    private void OnDemorganChanged(DemorganState state)
    {
        // An unchanged state must not add the input block or raise the event again.
        if (IsVoiceBlocked == state.IsActive)
            return;

        IsVoiceBlocked = state.IsActive;
        if (IsVoiceBlocked)
            input.AddInputBlock(this, [typeof(IVoiceInputMap)]);
        else
            input.RemoveInputBlock(this);
        // The key counts as released after either change, so talking takes a new press.
        _isKeyHeld = false;
        // Mutes or unmutes both broadcasts under the new block. The player is known here, as the
        // spawn stores it before this handler is used.
        OnOwnMegaphone(_player!.SyncDataFromServer.IsCarMegaphoneEnabled);
        VoiceBlockedChanged?.Invoke(IsVoiceBlocked);
    }

    private void ApplyTransmission()
    {
        // An open megaphone mutes the nearby broadcast, so the voice goes out one way only. Key
        // held and megaphone off: nearby talk. Key held and megaphone on: megaphone alone.
        // Blocked: neither.
        var isTransmitting = _isKeyHeld && !IsVoiceBlocked && _megaphone.IsMuted;
        _proximity.IsMuted = !isTransmitting;
        ShowMicrophone();
    }

    /// <summary>Lips move with it, also during a call. Whoever may not write isn't heard either.</summary>
    private void ShowMicrophone()
    {
        if (_player is not { } player)
            return;

        var isHeard = ((comms.HasMicrophone && !_proximity.IsMuted) || comms.IsTalkingOnLine) && player.Possibility.HasPossibility(EPossibility.ChatWrite);
        // Written only when it differs, since this runs each frame.
        if (player.SyncClientData.IsMicrophoneEnabled != isHeard)
            player.SyncClientData.IsMicrophoneEnabled = isHeard;
    }

    private void OnPlayerAdded(IPlayer player)
    {
        var speaker = new MegaphoneVoiceService(player, config.Value, megaphoneConfig.Value);
        _speakers.Add(speaker);
        // A voice that joined before its body came near found no speaker in OnJoined, so it is
        // picked up here.
        foreach (var voice in comms.Voices)
        {
            if (voice.Name == player.Voice)
                speaker.Take(voice);
        }
    }

    private void OnPlayerRemoved(IPlayer player)
    {
        if (_speakers.Find(speaker => speaker.Player == player) is not { } speaker)
            return;

        _speakers.Remove(speaker);
        speaker.Dispose();
        // Raised by hand: once the speaker is off the list, OnStoppedSpeaking can't find it.
        StopSpeaking?.Invoke(player);
    }

    private void OnJoined(RemoteVoice voice) => Find(voice)?.Take(voice);

    private void OnStartedSpeaking(RemoteVoice voice)
    {
        if (Find(voice) is { } speaker)
            StartSpeaking?.Invoke(speaker.Player);
    }

    private void OnStoppedSpeaking(RemoteVoice voice)
    {
        if (Find(voice) is { } speaker)
            StopSpeaking?.Invoke(speaker.Player);
    }

    private MegaphoneVoiceService? Find(RemoteVoice voice) => _speakers.Find(speaker => speaker.Player.Voice == voice.Name);
}
