using Autofac;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Shop;

/// <summary>Counters at which people buy and sell.</summary>
public sealed class ShopFeature : WorldFeature
{
    public override void Register(ContainerBuilder builder) => builder.RegisterService<ShopKeeper>();
}
