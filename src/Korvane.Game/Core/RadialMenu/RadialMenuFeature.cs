using Autofac;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Scopes;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>The ring of things to do with somebody or something.</summary>
public sealed class RadialMenuFeature : Feature
{
    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterScoped<SubAnimationRadialMenuButtonsHandler>();
        builder.RegisterScoped<DefaultRadialMenuButtonsHandler>();
        builder.RegisterScoped<InteractWithPlayerRadialMenuButtonsHandler>();
        builder.RegisterService<RadialMenuService>();
        builder.RegisterService<PlayerRadialMenu>();
    }
}
