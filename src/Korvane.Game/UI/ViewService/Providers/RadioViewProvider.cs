using Korvane.Game.UI.GameViews;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class RadioViewProvider : BaseViewProvider<RadioView>;
