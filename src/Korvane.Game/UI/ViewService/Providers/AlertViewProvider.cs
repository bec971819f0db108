/*
 * Provides AlertView, which GameViewService opens once the player has spawned.
 */
using Korvane.Game.UI.Alert;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class AlertViewProvider : BaseViewProvider<AlertView>;
