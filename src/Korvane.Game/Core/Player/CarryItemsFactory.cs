using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.CarryJobs;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;

namespace Korvane.Game.Core.Player;

public sealed record CarryItemsFactoryConfig(ItemsTable ItemsTable);

/// <summary>Makes what porters carry.</summary>
public sealed class CarryItemsFactory
{
    private readonly IFactory _factory;
    private ItemsTable _items = new();

    public CarryItemsFactory(IFactory factory, IConfigService configs)
    {
        _factory = factory;
        configs.GetOnGameScopeLoaded<CarryItemsFactoryConfig>(config => _items = config.ItemsTable);
    }

    /// <summary>Null for what nobody carries.</summary>
    public async Task<IPortable?> CreateItemAsync(uint itemId) => _items.FindItemInfo(itemId) is { } item
        ? await _factory.InstantiateAndInjectAsync<IPortable>(item.Asset, parent: null)
        : null;
}
