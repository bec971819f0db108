/*
 * Registers the services for items, bags and dropped things with the container. UsableItemKeeper
 * gets the handlers as a collection and builds its table from them, so an item kind has an effect
 * only if its handler is registered.
 */
using Autofac;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Vehicles;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inventories;

public sealed class InventoriesFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        // Registered under the interface, because that is what UsableItemKeeper asks for.
        builder.RegisterInstance<IInventoryItemsConfigService>(new WorldItems());
        builder.RegisterService<Drops>();
        builder.RegisterService<BagKeeper>();
        builder.RegisterService<StoreKeeper>();
        builder.RegisterService<BagWords>();
        builder.RegisterService<Boots>();
        builder.RegisterService<FoodUsableItemHandler>();
        builder.RegisterService<MedicKitUsableItemHandler>();
        builder.RegisterService<CashUsableItemHandler>();
        builder.RegisterService<FuelSourceUsableItemHandler>();
        builder.RegisterService<PlayerWeaponUsableItemHandler>();
        builder.RegisterService<UsableItemKeeper>();
    }
}
