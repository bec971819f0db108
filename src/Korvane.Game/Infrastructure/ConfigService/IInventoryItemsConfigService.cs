using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Infrastructure.ConfigService;

/// <summary>All items by their ids.</summary>
public interface IInventoryItemsConfigService
{
    /// <summary>Null for an id without an item.</summary>
    InventoryItemConfig? GetInventoryItemConfig(uint id);

    IReadOnlyCollection<InventoryItemConfig> GetAllInventoryItemConfigs();
}
