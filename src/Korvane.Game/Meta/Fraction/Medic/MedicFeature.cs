using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Medic;

public sealed class MedicFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<MedicFractionService>();
}
