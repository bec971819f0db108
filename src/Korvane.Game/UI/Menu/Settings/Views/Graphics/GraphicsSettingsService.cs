/*
 * Turns the player's graphics choices into the quality, sky and picture colours of the render
 * world. _buttons and _sliders hold only what was chosen; GetValue fills each gap from Base, which
 * is the chosen preset or the quality the world had at first. Each change is stored and then
 * ApplySettings computes everything again from these, so no result builds on an earlier one.
 * OnScopeStart reads the saved choices before it applies them, and GetSettings writes them back.
 */
using System.Globalization;
using System.Text.Json;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Rendering;
using Quillon.Scopes;
using Quillon.Storage;
using static Korvane.Game.UI.Menu.Settings.Views.Graphics.EGraphicsSettingsButtonType;
using static Korvane.Game.UI.Menu.Settings.Views.Graphics.EGraphicsSettingsSliderType;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>
/// A preset, and what the player has changed of it. Until somebody chooses, the program's own choice for this machine stays.
/// </summary>
public sealed class GraphicsSettingsService(
    ISaveSettingsService settings, IOtherSettingsService other, Host host, ProjectConfig<GraphicsSettingsServiceConfig>? config = null)
    : IGraphicsSettingsService, ISavable, IScopeStart
{
    private static readonly GraphicsSettingsServiceConfig Usual = new();

    private const string Sliders = "Slider", Buttons = "Button";
    /// <summary>
    /// Texture quality 3 skips no mips and 0 skips three. Shadow quality doubles the smallest map
    /// per step, from 512 at 0 to 4096 at 3.
    /// </summary>
    private const int TextureSteps = 3, SmallestShadowMap = 512;

    /// <summary>
    /// The order must follow EGraphicsStateType, since a preset's number is used as the index here
    /// and cast to that enum.
    /// </summary>
    private static readonly QualitySettings[] Presets = [QualitySettings.Low, QualitySettings.Medium, QualitySettings.High, QualitySettings.Ultra];

    private Dictionary<EGraphicsSettingsButtonType, int> _buttons = []; // what was set by hand, and the preset below it
    private Dictionary<EGraphicsSettingsSliderType, float> _sliders = [];
    private QualitySettings? _usual; // of this machine; null before anything is applied

    public event Action<float>? CameraFarClipChanged;
    public event Action<int>? GeneralGraphicsChanged;

    /// <summary>
    /// Picture colours don't count against a preset: High with a colour profile is still High, but
    /// High with a sky or a slider set by hand is Custom. Without a chosen preset it is Custom as
    /// well.
    /// </summary>
    public EGraphicsStateType CurrentState =>
        Preset is { } preset && _sliders.Count == 0 && !_buttons.Keys.Any(static item => item is not (GeneralGraphics or Postprocessing))
            ? (EGraphicsStateType)preset : EGraphicsStateType.Custom;

    public float CameraFarClip => Config.GetCameraFarClip(GetValue(EGraphicsSettingsButtonType.CameraFarClip));

    private GraphicsSettingsServiceConfig Config => config?.Value ?? Usual;

    /// <summary>Skies get richer with the two upper presets.</summary>
    private int PresetSky => Base == QualitySettings.High || Base == QualitySettings.Ultra ? Config.SkyProfiles.Count - 1 : 0;

    private int? Preset => _buttons.TryGetValue(GeneralGraphics, out var preset) ? preset : null;

    /// <summary>
    /// High serves only while no preset is chosen and no world has been seen.
    /// </summary>
    private QualitySettings Base => Preset is { } preset ? Presets[preset] : _usual ?? QualitySettings.High;

    public void OnScopeStart()
    {
        if (settings.TryGetSettingsByType(nameof(GraphicsSettingsService), out var saved))
            Read(saved);
        settings.Register(this);
        // The size of the shadow map depends on the shadow toggle, so the quality has to be
        // computed again when it changes.
        other.ShadowsEnabledChanged += _ => ApplySettings();
        ApplySettings();
    }

    /// <summary>
    /// A bare preset is saved as its number, such as 2 for High. Anything else becomes a JSON map
    /// of two texts, each of them JSON itself; Read tells the two forms apart by trying the number
    /// first.
    /// </summary>
    public string GetSettings() => CurrentState != EGraphicsStateType.Custom && GetValue(Postprocessing) == 0
        ? ((int)CurrentState).ToString(CultureInfo.InvariantCulture)
        : Json.Write(new Dictionary<string, string> { [Sliders] = Json.Write(_sliders), [Buttons] = Json.Write(_buttons) });

    public void ChangeGeneralGraphics(int preset)
    {
        if (preset < 0 || preset >= Presets.Length)
            return;

        // The colours are the one choice that outlives a new preset, so they are taken before the
        // map is replaced. Sliders and other buttons go back to what the preset says.
        var colours = GetValue(Postprocessing);
        _sliders.Clear();
        _buttons = new() { [GeneralGraphics] = preset, [Postprocessing] = colours };
        ApplySettings();
        // Listeners are called last, so that they read the values of the new preset.
        CameraFarClipChanged?.Invoke(CameraFarClip);
        GeneralGraphicsChanged?.Invoke(preset);
    }

    public void ChangeShadowQuality(int step) => Change(ShadowQuality, step);
    public void ChangeTextureQuality(int step) => Change(TextureQuality, step);
    public void ChangeScreenResolution(int step) => Change(ScreenResolution, step);
    public void ChangeSkyPreset(int index) => Change(Sky, index);
    public void ChangePostProcessingPreset(int preset) => Change(Postprocessing, preset);
    public void ChangeRenderScale(float share) => Change(RenderScale, share);
    public void ChangeShadowDistance(float hundredsOfMetres) => Change(ShadowDistance, hundredsOfMetres);
    public void ChangeDetailing(float range) => Change(DetailingRange, range);

    public void ChangeCameraFarClip(int step)
    {
        Change(EGraphicsSettingsButtonType.CameraFarClip, step);
        CameraFarClipChanged?.Invoke(CameraFarClip);
    }

    /// <summary>
    /// A value set by hand wins; otherwise the step is worked out from Base. A shadow map of 2048
    /// gives log2(2048 / 512) = 2, and one of 0 counts as 512 and gives 0. A draw distance of 3000
    /// has two shorter clips, so the step is 2, the clip of 4000. A Base that equals no preset
    /// shows as 0.
    /// </summary>
    public int GetValue(EGraphicsSettingsButtonType item) => _buttons.TryGetValue(item, out var value) ? value : item switch
    {
        ShadowQuality => Math.Clamp((int)MathF.Log2(Math.Max(Base.ShadowMapSize, SmallestShadowMap) / (float)SmallestShadowMap), 0, 3),
        TextureQuality => TextureSteps - Base.SkippedMips,
        Postprocessing => 0,
        ScreenResolution => Config.Dividers.Count - 1,
        Sky => PresetSky,
        EGraphicsSettingsButtonType.CameraFarClip =>
            Config.CameraFarClips.Count(clip => clip < Base.DrawDistance),
        _ => Math.Max(0, Array.IndexOf(Presets, Base)),
    };

    /// <summary>
    /// Shadow distance is counted in hundreds of metres here, so 150 metres read as 1.5;
    /// ApplySettings multiplies by 100 again.
    /// </summary>
    public float GetValue(EGraphicsSettingsSliderType item) => _sliders.TryGetValue(item, out var value) ? value : item switch
    {
        RenderScale => Base.RenderScale,
        ShadowDistance => Base.ShadowDistance / 100,
        _ => Base.DetailBias,
    };

    /// <summary>Only what was set by hand differs from the preset.</summary>
    private void ApplySettings()
    {
        if (!host.TryGet<RenderWorld>(out var world)) // nobody looks
            return;

        // Taken only the first time, before the world's quality is overwritten below. Later it
        // would hold this method's own result instead of the machine's quality.
        _usual ??= world.Quality;
        var (quality, divider) = (Base, Math.Max(At(Config.Dividers, GetValue(ScreenResolution)), 1));
        // Only a choice by hand goes through the steps; the preset's own size stays exact even if
        // it lies between two of them.
        if (_buttons.ContainsKey(ShadowQuality))
            quality = quality with { ShadowMapSize = SmallestShadowMap << Math.Clamp(GetValue(ShadowQuality), 0, 3) };
        // Starts from the preset, so what isn't named here passes through. A render scale of 1
        // with a divider of 2.5 becomes 0.4, and the spare scale is dropped once the player has
        // set the scale or a divider shrinks the picture. The draw distance uses the step only if
        // chosen, as the step would round the preset's distance to a listed clip.
        world.Quality = quality with
        {
            ShadowMapSize = other.GetValue(EOtherSettingsToggleType.Shadows) ? quality.ShadowMapSize : 0,
            SkippedMips = Math.Clamp(TextureSteps - GetValue(TextureQuality), 0, TextureSteps),
            DrawDistance = _buttons.ContainsKey(EGraphicsSettingsButtonType.CameraFarClip) ? CameraFarClip : quality.DrawDistance,
            RenderScale = Math.Clamp(GetValue(RenderScale) / divider, 0.1f, 2),
            SpareRenderScale = _sliders.ContainsKey(RenderScale) || divider > 1 ? 0 : quality.SpareRenderScale,
            ShadowDistance = GetValue(ShadowDistance) * 100,
            DetailBias = Math.Clamp(GetValue(DetailingRange), 0, 10),
        };
        world.Sky.Richness = At(Config.SkyProfiles, GetValue(Sky));
        ColourPicture(world.PostEffects, GetValue(Postprocessing));
    }

    private void Change(EGraphicsSettingsButtonType item, int value)
    {
        // A value already in effect is not stored, so choosing what the preset has anyway doesn't
        // turn it into Custom.
        if (value == GetValue(item))
            return;

        _buttons[item] = value;
        ApplySettings();
    }

    private void Change(EGraphicsSettingsSliderType item, float value)
    {
        // Stored without a comparison, so any move of a slider makes the state Custom until a
        // preset is chosen.
        _sliders[item] = value;
        ApplySettings();
    }

    /// <summary>
    /// An index beyond the list takes the nearest end. The list needs at least one entry, because
    /// Math.Clamp throws when the upper bound is -1.
    /// </summary>
    private static float At(IReadOnlyList<float> values, int index) => values[Math.Clamp(index, 0, values.Count - 1)];

    /// <summary>Volumes, such as the one for shade, change this picture and don't replace its colours.</summary>
    private void ColourPicture(PostEffects picture, int preset)
    {
        // Factors apply to a fresh PostEffects, not to the current picture, so repeated calls
        // don't pile up. Preset 1 is the first profile; 0 or a number beyond the list takes an
        // empty one, whose missing values count as 1.
        var (plain, colours) = (new PostEffects(), preset > 0 && preset <= Config.VolumeProfiles.Count ? Config.VolumeProfiles[preset - 1] : new());
        picture.Exposure = plain.Exposure * (colours.Exposure ?? 1);
        picture.Bloom = plain.Bloom * (colours.Bloom ?? 1);
        picture.Contrast = plain.Contrast * (colours.Contrast ?? 1);
        picture.Saturation = plain.Saturation * (colours.Saturation ?? 1);
        picture.Vignette = plain.Vignette * (colours.Vignette ?? 1);
    }

    /// <summary>What makes no sense counts as never set.</summary>
    private void Read(string saved)
    {
        try
        {
            if (int.TryParse(saved, CultureInfo.InvariantCulture, out var preset))
            {
                // A number outside the presets ends the reading with nothing set, as if nothing
                // had been saved.
                if (preset >= 0 && preset < Presets.Length)
                    _buttons[GeneralGraphics] = preset;
                return;
            }

            var maps = SavedValues.ReadTexts(saved);
            // The range 0 to 3 holds for all buttons and also keeps a saved preset a valid index
            // into Presets.
            _buttons = SavedValues.Read<EGraphicsSettingsButtonType, int>(
                maps.GetValueOrDefault(Buttons), static value => value.GetInt32(), static (_, value) => value is >= 0 and < 4);
            // Zero is refused along with negative values, and 10 is the largest slider value
            // accepted.
            _sliders = SavedValues.Read<EGraphicsSettingsSliderType, float>(
                maps.GetValueOrDefault(Sliders), static value => value.GetSingle(), static (_, value) => value is > 0 and <= 10);
        }
        catch (JsonException e)
        {
            Log.Warning("The saved graphics settings are unreadable and start anew", e);
        }
    }
}
