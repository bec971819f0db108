using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Vehicle.RadialMenu;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.VoiceChat;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>
/// Signs over those who talk, and the player's own voice controls: gone while the player may not talk, and with a megaphone
/// for an officer on duty in a police car.
/// </summary>
/// <param name="voice">Null in a game without voices.</param>
public sealed class VoiceChatPresenter(IViewService views, IVehicleInteractionService vehicles, ILocalPlayerProvider players, VoiceService? voice = null)
    : Presenter<VoiceInputView>(views.GetViewProvider<VoiceInputViewProvider>())
{
    private static readonly PoliceWorkVisibleHandler OnDuty = new();
    private static readonly VehiclePoliceVisibleHandler PoliceCar = new();

    private readonly VoiceIndicatorsViewProvider _signs = views.GetViewProvider<VoiceIndicatorsViewProvider>();

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        vehicles.Entered += ShowMegaphone;
        vehicles.Exited += HideMegaphone;
        voice?.StartSpeaking += OnStartSpeaking;
        voice?.StopSpeaking += OnStopSpeaking;
        voice?.VoiceBlockedChanged += OnVoiceBlockedChanged;
    }

    public override void Dispose()
    {
        vehicles.Entered -= ShowMegaphone;
        vehicles.Exited -= HideMegaphone;
        voice?.StartSpeaking -= OnStartSpeaking;
        voice?.StopSpeaking -= OnStopSpeaking;
        voice?.VoiceBlockedChanged -= OnVoiceBlockedChanged;
        base.Dispose();
    }

    protected override void Attach(VoiceInputView view)
    {
        if (voice is { IsVoiceBlocked: true })
            OnVoiceBlockedChanged(true);
    }

    protected override void Detach(VoiceInputView view)
    {
    }

    private void ShowMegaphone() => View?.ShowMegaphoneButton(
        players.Player is { } player && vehicles.Vehicle is { } vehicle && OnDuty.IsVisible(player) && PoliceCar.IsVisible(player, vehicle));

    private void HideMegaphone() => View?.ShowMegaphoneButton(false);

    private void OnVoiceBlockedChanged(bool isBlocked)
    {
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

    private void OnStartSpeaking(IPlayer player)
    {
        if (player.SyncClientData.IsMicrophoneEnabled)
            _signs.View?.AddSpeaker(HeadOf(player));
    }

    private void OnStopSpeaking(IPlayer player) => _signs.View?.RemoveSpeaker(HeadOf(player));

    private static Quillon.Transform HeadOf(IPlayer player) => player.NetworkProviders.Get<INetworkNicknameProvider>()!.FollowTransform;
}
