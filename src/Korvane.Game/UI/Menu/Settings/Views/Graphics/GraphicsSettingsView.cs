using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Interface;
using static Korvane.Game.UI.Menu.Settings.Views.Graphics.EGraphicsSettingsButtonType;
using static Korvane.Game.UI.Menu.Settings.Views.Graphics.EGraphicsSettingsSliderType;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>A preset at the top, and below it what can be set by hand.</summary>
public sealed class GraphicsSettingsView : Column
{
    private static readonly Choice[] Steps =
        [.. Enum.GetValues<EGraphicsStateType>().Where(static step => step != EGraphicsStateType.Custom).Select(static step => new Choice($"_graphics{step}"))];

    private readonly Dictionary<EGraphicsSettingsButtonType, Dropdown> _buttons = [];
    private readonly Dictionary<EGraphicsSettingsSliderType, SwitchStateSlider> _sliders = [];
    private readonly Switch _shadows = new();

    public GraphicsSettingsView() : base(gap: 11)
    {
        _shadows.Changed += isOn => ShadowsEnabledSet?.Invoke(isOn);
        Add(GeneralGraphics, "_optionGraphics", [.. Steps, new("_graphicsCustom")], hasInfo: true);
        Add(RenderScale, "_optionRenderScale", new SwitchStateSlider(0.4f, 1.5f));
        Add(CameraFarClip, "_optionFarClip", [new("_farClipNear"), new("_farClipTown"), new("_farClipCity"), new("_farClipBay")]);
        Add(DetailingRange, "_optionDetail", new SwitchStateSlider(0.3f, 2));
        Add(TextureQuality, "_optionTextures", Steps);
        Add(new SettingLine("_optionShadows", hasInfo: false) { _shadows });
        Add(ShadowQuality, "_optionShadowQuality", Steps);
        Add(ShadowDistance, "_optionShadowDistance", new SwitchStateSlider(0.5f, 6, suffix: " m"));
        Add(Postprocessing, "_optionColours", [new("_coloursPlain"), new("_coloursVivid"), new("_coloursSoft"), new("_coloursFilm")]);
    }

    public event Action<EGraphicsSettingsButtonType, int>? ButtonChanged;
    public event Action<EGraphicsSettingsSliderType, float>? SliderChanged;
    public event Action<bool>? ShadowsEnabledSet;

    public void Load(EGraphicsStateType state, bool hasShadows, Func<EGraphicsSettingsButtonType, int> getStep, Func<EGraphicsSettingsSliderType, float> getShare)
    {
        foreach (var (item, dropdown) in _buttons)
            dropdown.SetSilently(item == GeneralGraphics ? (int)state : getStep(item));
        foreach (var (item, slider) in _sliders)
            slider.Load(getShare(item));
        _shadows.SetSilently(hasShadows);
    }

    private void Add(EGraphicsSettingsButtonType item, string key, Choice[] choices, bool hasInfo = false)
    {
        var dropdown = new Dropdown(choices) { Width = 190 };
        dropdown.Changed += step => ButtonChanged?.Invoke(item, step);
        _buttons.Add(item, dropdown);
        Add(new SettingLine(key, hasInfo) { dropdown });
    }

    private void Add(EGraphicsSettingsSliderType item, string key, SwitchStateSlider slider)
    {
        slider.ValueChanged += value => SliderChanged?.Invoke(item, value);
        _sliders.Add(item, slider);
        Add(new SettingLine(key, hasInfo: false) { slider });
    }
}
