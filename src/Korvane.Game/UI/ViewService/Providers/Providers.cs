using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService.Providers;

// One line for each screen. How it behaves among the others is said in the list of the game's screens.

public sealed class RagdollViewProvider : BaseViewProvider<BaseView>;
