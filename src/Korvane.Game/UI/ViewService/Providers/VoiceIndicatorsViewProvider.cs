using Korvane.Game.UI.VoiceChat;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class VoiceIndicatorsViewProvider : BaseViewProvider<VoiceIndicatorsView>;
