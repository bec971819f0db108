using Quillon.Network;

namespace Korvane.Game.Meta.VoiceChat;

/// <summary>Says which voice belongs to a body.</summary>
public sealed partial class NetworkVoicePlayer : NetworkComponent
{
    /// <summary>The name in the voice chat; null for those who never speak.</summary>
    [SyncVar] public partial string? PlayerId { get; private set; }
}
