using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>Signs on the HUD while others can hear the player, beside them or in the whole street.</summary>
public sealed class MicrophoneSignPresenter(ILocalPlayerProvider players, IViewService views)
    : Presenter<VoiceInputView>(views.GetViewProvider<VoiceInputViewProvider>()), IUpdate
{
    public void Update(float delta)
    {
        View?.IsHeard = players.Player is { SyncClientData.IsMicrophoneEnabled: true };
        View?.IsMegaphoneOn = players.Player is { SyncDataFromServer.IsCarMegaphoneEnabled: true };
    }

    protected override void Attach(VoiceInputView view) { }

    protected override void Detach(VoiceInputView view) => view.IsHeard = false;
}
