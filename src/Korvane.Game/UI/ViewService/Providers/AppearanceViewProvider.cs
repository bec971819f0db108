/*
 * Lets AppearanceView be opened and closed by its provider type.
 */
using Korvane.Game.UI.Appearance;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class AppearanceViewProvider : BaseViewProvider<AppearanceView>;
