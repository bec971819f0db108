/*
 * Ties ItemManagementView to the common steps, with the plain hide manner.
 */
using Korvane.Game.UI.ItemViewManagement;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class ItemManagementViewProvider : BaseViewProvider<ItemManagementView>;
