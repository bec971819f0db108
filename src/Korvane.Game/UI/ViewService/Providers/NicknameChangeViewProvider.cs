using Korvane.Game.UI.Nickname;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class NicknameChangeViewProvider : BaseViewProvider<NicknameChangeView>;
