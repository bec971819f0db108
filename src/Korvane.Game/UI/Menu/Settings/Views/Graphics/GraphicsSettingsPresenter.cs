/*
 * Connects the graphics page to the graphics service, and to the other settings, which own the
 * shadow toggle. Clicks and slider moves go through the two Change methods to the matching method
 * of the service. In return, a new preset reloads the whole page, and a shadow toggle changed
 * elsewhere is shown here as well.
 */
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
        // Duration 0 shows the values without an animation when the page opens; a change of preset
        // uses BorderDuration instead. The two equal arguments are different overloads, one for
        // buttons and one for sliders.
        view.Graphics.Load(settings.GetValue, settings.GetValue, duration: 0);
        view.Graphics.LoadShadows(other.GetValue(EOtherSettingsToggleType.Shadows));
        view.Graphics.ButtonChanged += Change;
        view.Graphics.SliderChanged += Change;
        view.Graphics.ShadowsEnabledSet += other.SetShadowsEnabled;
        settings.GeneralGraphicsChanged += OnGeneralGraphicsChanged;
        other.ShadowsEnabledChanged += view.Graphics.LoadShadows;
    }

    /// <summary>
    /// Undoes each subscription of Attach; one left behind would act twice after the next Attach.
    /// </summary>
    protected override void Detach(SettingsView view)
    {
        view.Graphics.ButtonChanged -= Change;
        view.Graphics.SliderChanged -= Change;
        view.Graphics.ShadowsEnabledSet -= other.SetShadowsEnabled;
        settings.GeneralGraphicsChanged -= OnGeneralGraphicsChanged;
        other.ShadowsEnabledChanged -= view.Graphics.LoadShadows;
    }

    /// <summary>
    /// The number is not needed, because a preset alters nearly all values and the page reads them
    /// anew.
    /// </summary>
    private void OnGeneralGraphicsChanged(int preset) => View?.Graphics.Load(settings.GetValue, settings.GetValue, GraphicsSettingsView.BorderDuration);

    private void Change(EGraphicsSettingsButtonType item, int step)
    {
        // What is not listed, such as Postprocessing, falls to the last arm, so a new button type
        // needs an arm of its own.
        Action<int> change = item switch
        {
            EGraphicsSettingsButtonType.GeneralGraphics => ChangeGeneralGraphics,
            EGraphicsSettingsButtonType.ShadowQuality => settings.ChangeShadowQuality,
            EGraphicsSettingsButtonType.TextureQuality => settings.ChangeTextureQuality,
            EGraphicsSettingsButtonType.ScreenResolution => settings.ChangeScreenResolution,
            EGraphicsSettingsButtonType.Sky => settings.ChangeSkyPreset,
            EGraphicsSettingsButtonType.CameraFarClip => settings.ChangeCameraFarClip,
            _ => settings.ChangePostProcessingPreset,
        };
        change(step);
    }

    private void ChangeGeneralGraphics(int preset)
    {
        // Must be read before the change, as afterwards GetValue already gives the new preset.
        // Going from 1 to 3 counts as raised, from 3 to 1 or from 2 to 2 does not.
        var isRaised = preset > settings.GetValue(EGraphicsSettingsButtonType.GeneralGraphics);
        settings.ChangeGeneralGraphics(preset);
        other.ApplyGraphicsPreset(isRaised);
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
    }
}
