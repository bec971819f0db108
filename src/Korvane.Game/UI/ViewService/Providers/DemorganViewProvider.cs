/*
 * Provides DemorganView with the base class's loading and plain closing.
 */
using Korvane.Game.UI.Demorgan;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class DemorganViewProvider : BaseViewProvider<DemorganView>;
