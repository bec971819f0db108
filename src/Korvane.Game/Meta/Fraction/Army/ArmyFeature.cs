using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Army;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Fraction.Army;

public sealed class ArmyFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<ArmyGuardService>();
        builder.RegisterService<ArmyGuardReportViewPresenter>();
    }
}
