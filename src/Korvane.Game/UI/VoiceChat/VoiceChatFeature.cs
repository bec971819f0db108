using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.VoiceChat;
using Quillon.Audio.Voice;
using Quillon.Scopes;
using VoiceComms = Quillon.Audio.Voice.VoiceChat;

namespace Korvane.Game.UI.VoiceChat;

/// <summary>Voices of people nearby and on the phone, and what the HUD says about them.</summary>
public sealed class VoiceChatFeature : Feature
{
    public override IEnumerable<PlayerPart> PlayerParts => [PlayerPart.Of<NetworkVoicePlayer>(58)];

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterType<VoiceTransport>().As<IVoiceTransport>().InstancePerLifetimeScope();
        builder.Register(static context => new VoiceComms(context.Resolve<Host>(), context.Resolve<IVoiceTransport>(),
            context.Resolve<Host>().TryGet<IMicrophone>(out var microphone) ? microphone : new SilentMicrophone())).InstancePerLifetimeScope();
        builder.RegisterService<ChanelService>();
        builder.RegisterService<VoiceService>();
        builder.RegisterService<MicrophoneSignPresenter>();
        builder.RegisterService<VoiceChatPresenter>();
    }
}
