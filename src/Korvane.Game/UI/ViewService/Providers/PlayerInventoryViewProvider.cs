using Korvane.Game.UI.Inventory;

namespace Korvane.Game.UI.ViewService.Providers;

public sealed class PlayerInventoryViewProvider : BaseViewProvider<PlayerInventoryView>;
