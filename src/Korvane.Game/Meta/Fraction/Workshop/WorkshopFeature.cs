using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Workshop;

public sealed class WorkshopFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<FractionWorkshopService>();
}
