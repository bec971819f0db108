/*
 * Fills the volume sliders from the current settings when the settings view is attached, then
 * passes what the player moves to SetVolume until the view is detached.
 */
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings.Views.Sounds;

public sealed class AudioSettingsPresenter(IAudioSettingsService settings, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        view.Sounds.Load(settings.GetVolume);
        view.Sounds.ValueChanged += settings.SetVolume;
    }

    protected override void Detach(SettingsView view) => view.Sounds.ValueChanged -= settings.SetVolume;
}
