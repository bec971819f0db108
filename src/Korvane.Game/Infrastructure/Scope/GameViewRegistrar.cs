/*
 * Registers what the city's features share for showing things, such as pop-ups, the cursor lock,
 * progress and the context menu. GameScope passes it to BaseScope, which calls Register and then
 * RegisterMessages.
 */
using Autofac;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.Progress;
using Korvane.Game.UI.ViewService;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.Scope;

/// <summary>What every feature may use to show something.</summary>
public sealed class GameViewRegistrar : IRegistrar
{
    public void Register(ContainerBuilder builder)
    {
        RegisterServices(builder);
        RegisterPresenters(builder);
    }

    /// <summary>
    /// Has to exist because BaseScope calls it on every registrar; this group has no message of its
    /// own to register a broker for.
    /// </summary>
    public void RegisterMessages(ContainerBuilder builder)
    {
    }

    private static void RegisterServices(ContainerBuilder builder)
    {
        builder.RegisterScoped<PopUpService>();
        builder.RegisterScoped<TogglePlayerViewsService>();
        builder.RegisterService<CursorLockService>();
        builder.RegisterService<GameViewService>();
        builder.RegisterScopedService<ScreenKeys>();
    }

    private static void RegisterPresenters(ContainerBuilder builder)
    {
        builder.RegisterService<ProgressService>();
        builder.RegisterService<ContextMenuService>();
    }
}
