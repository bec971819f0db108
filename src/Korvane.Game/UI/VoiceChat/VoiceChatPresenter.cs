using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Meta.Fraction.Police;
using Korvane.Game.Meta.VoiceChat;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>
/// Signs over those who talk, and the player's own voice controls: gone while the player may not talk, and with a megaphone
/// for an officer on duty in a police car.
/// </summary>
public sealed class VoiceChatPresenter(
    IViewService views, IVehicleInteractionService vehicles, PoliceFractionService police, IInputService input, VoiceService voice,
    GameConfig<VoiceChatPresenterConfig> config)
    : Presenter<VoiceInputView>(views.GetViewProvider<VoiceInputViewProvider>()), IUpdate
{
    private readonly VoiceIndicatorsViewProvider _signs = views.GetViewProvider<VoiceIndicatorsViewProvider>();
    private readonly ChatViewProvider _chat = views.GetViewProvider<ChatViewProvider>();
    private readonly HashSet<IPlayer> _speakers = [];

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _signs.Ready += PrepareSigns;
        _chat.Ready += OfferToTalk;
        vehicles.Entered += ShowMegaphone;
        vehicles.Exited += HideMegaphone;
        voice.StartSpeaking += OnStartSpeaking;
        voice.StopSpeaking += OnStopSpeaking;
        voice.VoiceBlockedChanged += OnVoiceBlockedChanged;
    }

    public override void Dispose()
    {
        _signs.Ready -= PrepareSigns;
        _chat.Ready -= OfferToTalk;
        vehicles.Entered -= ShowMegaphone;
        vehicles.Exited -= HideMegaphone;
        voice.StartSpeaking -= OnStartSpeaking;
        voice.StopSpeaking -= OnStopSpeaking;
        voice.VoiceBlockedChanged -= OnVoiceBlockedChanged;
        base.Dispose();
    }

    protected override void Attach(VoiceInputView view)
    {
        if (voice.IsVoiceBlocked)
            OnVoiceBlockedChanged(true);
    }

    protected override void Detach(VoiceInputView view)
    {
    }

    /// <summary>The first packets of a voice overtake the news that its microphone is on, and before a mirror there are no signs.</summary>
    public void Update(float delta)
    {
        if (_signs.View is not { } view)
            return;

        foreach (var speaker in _speakers)
        {
            if (speaker.SyncClientData.IsMicrophoneEnabled)
                view.AddSpeaker(HeadOf(speaker));
        }
    }

    private void PrepareSigns() => _signs.View!.Initialize(config.Value.VoiceIndicatorsViewConfig);

    private void ShowMegaphone() => ToggleMegaphone(
        vehicles.Vehicle is { } vehicle && police.IsWorking() && police.IsPoliceCar(vehicle.NetworkVehicle.FractionId));

    private void HideMegaphone() => ToggleMegaphone(false);

    private void ToggleMegaphone(bool isThere)
    {
        View?.ShowMegaphoneButton(isThere);
        if (isThere)
            input.GetInputMap<IVoiceInputMap>().EnableCarAction();
        else
            input.GetInputMap<IVoiceInputMap>().DisableCarAction();
    }

    /// <summary>The chat names the key, and there is none in prison.</summary>
    private void OfferToTalk() => _chat.View?.OffersToTalk = !voice.IsVoiceBlocked;

    private void OnVoiceBlockedChanged(bool isBlocked)
    {
        OfferToTalk();
        if (isBlocked)
        {
            HideMegaphone();
            Screen.Hide();
        }
        else
        {
            Screen.Show();
        }
    }

    private void OnStartSpeaking(IPlayer player) => _speakers.Add(player);

    private void OnStopSpeaking(IPlayer player)
    {
        _speakers.Remove(player);
        _signs.View?.RemoveSpeaker(HeadOf(player));
    }

    private static Quillon.Transform HeadOf(IPlayer player) => player.NetworkProviders.Get<INetworkNicknameProvider>()!.FollowTransform;
}
