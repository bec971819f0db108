/*
 * Registers the voice keeper together with the room rules that it asks for in its constructor.
 */
using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.VoiceChat;

/// <summary>Who hears whom talk.</summary>
public sealed class VoiceChatFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<VoiceRoomAccess>();
        builder.RegisterService<VoiceKeeper>();
    }
}
