using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings;

/// <summary>The same in the lobby and in the city. Closing the screen saves; each page has a presenter of its own.</summary>
public sealed class SettingsPresenter(ISaveSettingsService saved, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        view.ShowSubView(SettingsView.DefaultSubView);
        view.CloseButtonClicked += Screen.Hide;
    }

    protected override void Detach(SettingsView view)
    {
        view.CloseButtonClicked -= Screen.Hide;
        saved.SaveSettings();
    }
}
