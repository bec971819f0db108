using Autofac;
using Korvane.Game.Infrastructure.Interfaces;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Lives as long as the menu is shown.</summary>
public sealed class MenuScope : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        builder.RegisterViews(EScope.Menu);
        RegisterScopeInitializables<IMenuScopeInitializable>(builder, EScope.Menu);
    }
}
