/*
 * Composes the menu's container from its entry point, the customization brokers, the views, a few
 * menu services and whatever each feature adds for the menu.
 */
using Autofac;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.UI.MainMenu;
using Korvane.Game.UI.MainMenu.Hints;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>Lives as long as the menu is shown.</summary>
public sealed class MenuScope : BaseScope
{
    protected override void Register(ContainerBuilder builder)
    {
        builder.RegisterService<MenuScopeEntryPoint>();
        builder.RegisterCustomizationBrokers();
        builder.RegisterViews(EScope.Menu);
        RegisterServices(builder);
        foreach (var feature in Features.All)
            feature.RegisterMenu(builder);
        // Only leaves a callback that runs after the container is built, so it also sees the
        // initializables that features have registered.
        RegisterScopeInitializables<IMenuScopeInitializable>(builder, EScope.Menu);
    }

    private static void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterService<HintService>();
        builder.RegisterService<DisconnectNotice>();
        builder.RegisterService<MenuViewService>();
    }
}
