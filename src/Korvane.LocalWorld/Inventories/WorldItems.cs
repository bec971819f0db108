/*
 * Builds the configs of the whole item catalogue once, keyed by id, and serves them to whoever
 * asks for IInventoryItemsConfigService.
 */
using System.Collections.Frozen;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;

namespace Korvane.LocalWorld.Inventories;

/// <summary>The same items as the clients have.</summary>
public sealed class WorldItems : IInventoryItemsConfigService
{
    private static readonly FrozenDictionary<uint, InventoryItemConfig> ById =
        ItemCatalogue.All.Select(static item => item.ToConfig()).ToFrozenDictionary(static item => item.Id);

    /// <summary>
    /// An unknown id gives null, which UsableItemKeeper takes as nothing to use.
    /// </summary>
    public InventoryItemConfig? GetInventoryItemConfig(uint id) => ById.GetValueOrDefault(id);

    public IReadOnlyCollection<InventoryItemConfig> GetAllInventoryItemConfigs() => ById.Values;
}
