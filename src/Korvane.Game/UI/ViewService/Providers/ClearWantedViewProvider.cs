/*
 * Makes ClearWantedView a screen that the view service can show.
 */
using Korvane.Game.UI.Wanted;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ClearWantedViewProvider : BaseViewProvider<ClearWantedView>;
