using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings.Views.Main;

public sealed class MainSettingsPresenter(IMainSettingsService settings, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        var page = view.Main;
        page.Load((ECameraPosition)settings.GetValue(EMainSettingsButtonType.CameraPosition),
            settings.GetValue(EMainSettingsButtonType.FPSLimit), settings.GetValue(EMainSettingsSliderType.CameraView),
            settings.GetValue(EMainSettingsSliderType.FOV), settings.GetValue(EMainSettingsToggleType.InvertInput));
        page.CameraPositionChanged += settings.OnCameraPositionChanged;
        page.FPSLimitChanged += settings.OnFPSLimitChanged;
        page.CameraViewChanged += settings.OnCameraViewChanged;
        page.FOVChanged += settings.OnFOVChanged;
        page.InputInverted += settings.OnInputInverted;
    }

    protected override void Detach(SettingsView view)
    {
        var page = view.Main;
        page.CameraPositionChanged -= settings.OnCameraPositionChanged;
        page.FPSLimitChanged -= settings.OnFPSLimitChanged;
        page.CameraViewChanged -= settings.OnCameraViewChanged;
        page.FOVChanged -= settings.OnFOVChanged;
        page.InputInverted -= settings.OnInputInverted;
    }
}
