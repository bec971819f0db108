using Korvane.Game.UI.PopUp;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class PopUpViewProvider : BaseViewProvider<PopUpView>;
