/*
 * Connects the controls page to the sensitivity service for as long as the settings view is
 * attached.
 */
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings.Views.Controls;

public sealed class ControlsSettingsPresenter(IControlsSettingsService settings, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        // Loading comes before subscribing, so nothing the page raises while it loads reaches the
        // service as the player's choice.
        view.Controls.Load(settings.GetValue);
        view.Controls.ValueChanged += settings.SetSensitivity;
    }

    protected override void Detach(SettingsView view) => view.Controls.ValueChanged -= settings.SetSensitivity;
}
