using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Demorgan;

/// <summary>Time in a cell.</summary>
public sealed class DemorganFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder) => builder.RegisterService<DemorganService>();
}
