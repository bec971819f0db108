/*
 * Registers what the settings screen needs, split by scope. The services that hold the values and
 * the bus volumes go into the project scope, apart from any screen. The presenters, which tie
 * those services to the view, go into both the menu and the game scope through RegisterSettings,
 * and the game scope also gets the presenter of the pause menu.
 */
using Autofac;
using Korvane.Game.Infrastructure.Scope;
using Korvane.Game.UI.Map.MapPresenters;
using Korvane.Game.UI.Menu.Settings;
using Korvane.Game.UI.Menu.Settings.Views.Controls;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Menu.Settings.Views.Sounds;
using Quillon.Scopes;

namespace Korvane.Game.UI.Menu;

/// <summary>The pause menu, and settings in menu and city.</summary>
public sealed class MenuFeature : Feature
{
    public override void RegisterProject(ContainerBuilder builder)
    {
        builder.RegisterService<MainSettingsService>();
        builder.RegisterService<GraphicsSettingsService>();
        builder.RegisterService<OtherSettingsService>();
        builder.RegisterService<ControlsSettingsService>();
        builder.RegisterService<AudioSettingsService>();
        builder.RegisterService<BusVolumes>();
    }

    public override void RegisterMenu(ContainerBuilder builder) => RegisterSettings(builder);

    public override void RegisterGame(ContainerBuilder builder)
    {
        builder.RegisterService<MenuViewPresenter>();
        RegisterSettings(builder);
    }

    /// <summary>
    /// One list serves both scopes, so a presenter added here works in menu and city alike; added
    /// to one of the callers, it would leave its page without a presenter in the other.
    /// </summary>
    private static void RegisterSettings(ContainerBuilder builder)
    {
        builder.RegisterService<SettingsPresenter>();
        builder.RegisterService<GraphicsSettingsPresenter>();
        builder.RegisterService<MainSettingsPresenter>();
        builder.RegisterService<ControlsSettingsPresenter>();
        builder.RegisterService<AudioSettingsPresenter>();
        builder.RegisterService<OtherSettingsPresenter>();
    }
}
