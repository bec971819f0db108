using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Supply;

public sealed class SupplyFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<SupplyOrderService>();
}
