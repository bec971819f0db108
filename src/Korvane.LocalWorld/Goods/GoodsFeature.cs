/*
 * Registers a single WorldItems instance as the item configuration that other services ask for.
 */
using Autofac;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Goods;

public sealed class GoodsFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder)
    {
        builder.RegisterInstance<IInventoryItemsConfigService>(new WorldItems());
    }
}
