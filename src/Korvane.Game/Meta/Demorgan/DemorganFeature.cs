using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.Meta.Nickname;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Demorgan;

/// <summary>Time in a cell, and the new name that some have to choose there.</summary>
public sealed class DemorganFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<DemorganService>();
        builder.RegisterService<NicknameChangePresenter>();
    }
}
