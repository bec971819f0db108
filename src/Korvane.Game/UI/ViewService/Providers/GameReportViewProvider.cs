/*
 * Has GameReportView loaded, shown and closed by the base class.
 */
using Korvane.Game.UI.GameReport;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class GameReportViewProvider : BaseViewProvider<GameReportView>;
