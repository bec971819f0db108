/*
 * Names AdminPanelView as the screen that BaseViewProvider loads and closes.
 */
using Korvane.Game.UI.AdminPanel;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class AdminPanelViewProvider : BaseViewProvider<AdminPanelView>;
