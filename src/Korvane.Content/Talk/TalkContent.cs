using Korvane.Content.Delivery;
using Korvane.Game.Meta.VoiceChat;

namespace Korvane.Content.Talk;

/// <summary>What people say, and how far it is heard.</summary>
public sealed class TalkContent : FeatureContent
{
    public override IEnumerable<object> Tuning => [new VoiceServiceConfig(), new MegaphoneVoiceServiceConfig()];
}
