using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

public sealed class GraphicsSettingsPresenter(IGraphicsSettingsService settings, IOtherSettingsService other, IViewService views)
    : Presenter<SettingsView>(views.GetViewProvider<SettingsViewProvider>())
{
    protected override void Attach(SettingsView view)
    {
        Load();
        view.Graphics.ButtonChanged += Change;
        view.Graphics.SliderChanged += Change;
        view.Graphics.ShadowsEnabledSet += other.SetShadowsEnabled;
    }

    protected override void Detach(SettingsView view)
    {
        view.Graphics.ButtonChanged -= Change;
        view.Graphics.SliderChanged -= Change;
        view.Graphics.ShadowsEnabledSet -= other.SetShadowsEnabled;
    }

    private void Change(EGraphicsSettingsButtonType item, int step)
    {
        switch (item)
        {
            case EGraphicsSettingsButtonType.GeneralGraphics when step < (int)EGraphicsStateType.Custom:
                settings.ChangeGeneralGraphics(step);
                other.ApplyGraphicsPreset((EGraphicsStateType)step);
                break;
            case EGraphicsSettingsButtonType.ShadowQuality:
                settings.ChangeShadowQuality(step);
                break;
            case EGraphicsSettingsButtonType.TextureQuality:
                settings.ChangeTextureQuality(step);
                break;
            case EGraphicsSettingsButtonType.CameraFarClip:
                settings.ChangeCameraFarClip(step);
                break;
            case EGraphicsSettingsButtonType.Postprocessing:
                settings.ChangePostProcessingPreset(step);
                break;
        }

        Load();
    }

    private void Change(EGraphicsSettingsSliderType item, float value)
    {
        Action<float> change = item switch
        {
            EGraphicsSettingsSliderType.RenderScale => settings.ChangeRenderScale,
            EGraphicsSettingsSliderType.ShadowDistance => settings.ChangeShadowDistance,
            _ => settings.ChangeDetailing,
        };
        change(value);
        Load(); // a preset that no longer holds says so
    }

    private void Load() => View?.Graphics.Load(
        settings.CurrentState, other.GetValue(EOtherSettingsToggleType.Shadows), settings.GetValue, settings.GetValue);
}
