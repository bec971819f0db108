/*
 * Joins the main settings page to the service while a view is attached. Attach fills the page from
 * the service and then forwards its events to it; Detach takes the same handlers off again, so
 * each one added in Attach needs its counterpart there.
 */
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings.Views.Main;

/// <param name="camera">Null in the lobby, where nothing moves with the sliders.</param>
public sealed class MainSettingsPresenter(IMainSettingsService settings, IViewService views, ICameraService? camera = null)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        var page = view.Main;
        // Filled before the handlers are added, so nothing the controls raise meanwhile is stored
        // as a choice of the player.
        page.Load((ECameraPosition)settings.GetValue(EMainSettingsButtonType.CameraPosition),
            settings.GetValue(EMainSettingsButtonType.FPSLimit), settings.GetValue(EMainSettingsSliderType.CameraView),
            settings.GetValue(EMainSettingsSliderType.FOV), settings.GetValue(EMainSettingsToggleType.InvertInput));
        page.CameraPositionChanged += settings.OnCameraPositionChanged;
        page.FPSLimitChanged += settings.OnFPSLimitChanged;
        page.CameraViewChanged += settings.OnCameraViewChanged;
        page.FOVChanged += settings.OnFOVChanged;
        page.InputInverted += settings.OnInputInverted;
        if (camera is not null)
            page.CameraHeld += view.ShowOnly;
    }

    protected override void Detach(SettingsView view)
    {
        var page = view.Main;
        page.CameraPositionChanged -= settings.OnCameraPositionChanged;
        page.FPSLimitChanged -= settings.OnFPSLimitChanged;
        page.CameraViewChanged -= settings.OnCameraViewChanged;
        page.FOVChanged -= settings.OnFOVChanged;
        page.InputInverted -= settings.OnInputInverted;
        // Needs no check for the camera: removing a handler that was not added does nothing.
        page.CameraHeld -= view.ShowOnly;
    }
}
