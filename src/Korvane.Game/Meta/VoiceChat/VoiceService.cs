using Korvane.Game.Core.Player;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>Who nearby is talking, and whether this player may.</summary>
public abstract class VoiceService
{
    public abstract event Action<IPlayer>? StartSpeaking;
    public abstract event Action<IPlayer>? StopSpeaking;
    public abstract event Action<bool>? VoiceBlockedChanged;

    public abstract bool IsVoiceBlocked { get; }
}
