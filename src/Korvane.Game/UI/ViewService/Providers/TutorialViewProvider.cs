using Korvane.Game.UI.Tutorial;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class TutorialViewProvider : BaseViewProvider<TutorialView>;
