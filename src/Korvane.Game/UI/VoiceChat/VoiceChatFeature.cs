using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>What the HUD says about voices.</summary>
public sealed class VoiceChatFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<MicrophoneSignPresenter>();
        builder.RegisterService<VoiceChatPresenter>();
    }
}
