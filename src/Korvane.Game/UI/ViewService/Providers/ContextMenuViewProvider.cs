/*
 * Leaves the loading and hiding of ContextMenuView to BaseViewProvider.
 */
using Korvane.Game.UI.ContextMenu;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ContextMenuViewProvider : BaseViewProvider<ContextMenuView>;
