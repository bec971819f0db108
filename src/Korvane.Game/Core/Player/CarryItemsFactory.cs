/*
 * Looks an item up by its id in the configured table and creates its asset, without a parent, as
 * something portable; for an id that isn't found, nothing is instantiated.
 */
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;

namespace Korvane.Game.Core.Player;

public sealed record CarryItemsFactoryConfig
{
    public ItemsTable ItemsTable { get; init; } = new();
}

/// <summary>Makes what porters carry.</summary>
public sealed class CarryItemsFactory(IFactory factory, GameConfig<CarryItemsFactoryConfig> config)
{
    /// <summary>Null for what nobody carries.</summary>
    public async Task<IPortable?> CreateItemAsync(uint itemId) => config.Value.ItemsTable.FindItemInfo(itemId) is { } item
        ? await factory.InstantiateAndInjectAsync<IPortable>(item.Asset, parent: null)
        : null;
}
