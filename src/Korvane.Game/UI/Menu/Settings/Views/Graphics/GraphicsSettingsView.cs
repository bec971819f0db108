/*
 * Builds the graphics page and reports what the player does on it through three events, keeping no
 * chosen value of its own. The constructor makes the rows, mostly through the Add overloads, which
 * file a control under its enum item and forward its changes together with that item. Load later
 * walks the same two dictionaries and fills the controls from the functions it is given. The
 * shadow switch stands outside them, with its own event and LoadShadows.
 */
using Korvane.Game.UI.Menu.Settings.Configs;
using Quillon.Interface;
using static Korvane.Game.UI.Menu.Settings.Views.Graphics.EGraphicsSettingsButtonType;
using static Korvane.Game.UI.Menu.Settings.Views.Graphics.EGraphicsSettingsSliderType;

namespace Korvane.Game.UI.Menu.Settings.Views.Graphics;

/// <summary>A preset at the top, and below it what can be set by hand. A preset stays marked when something of it was changed.</summary>
public sealed class GraphicsSettingsView : Column
{
    /// <summary>While the frames move to the values of another preset.</summary>
    public const float BorderDuration = 0.3f;

    /// <summary>
    /// Enum.GetValues sorts by number, so a choice's index follows the order of the presets. Custom
    /// is left out because it results from changes by hand and is not a step to pick.
    /// </summary>
    private static readonly Choice[] Steps =
        [.. Enum.GetValues<EGraphicsStateType>().Where(static step => step != EGraphicsStateType.Custom).Select(static step => new Choice($"_graphics{step}"))];

    private readonly Dictionary<EGraphicsSettingsButtonType, SwitchStateButtons> _buttons = [];
    private readonly Dictionary<EGraphicsSettingsSliderType, SwitchStateSlider> _sliders = [];
    private readonly Switch _shadows = new();

    public GraphicsSettingsView() : base(gap: 8)
    {
        _shadows.Changed += isOn => ShadowsEnabledSet?.Invoke(isOn);
        Add(GeneralGraphics, "_optionGraphics", Steps, hasInfo: true);
        // Only the index of a choice travels in ButtonChanged: picking 67 percent sends 2. A new
        // choice in the middle would shift the meaning of those after it.
        Add(ScreenResolution, "_optionResolution", Percent(40), Percent(50), Percent(67), Percent(100));
        Add(RenderScale, "_optionRenderScale", new SwitchStateSlider(0.4f, 1.5f));
        Add(CameraFarClip, "_optionFarClip", "_farClipNear", "_farClipTown", "_farClipCity", "_farClipBay");
        Add(DetailingRange, "_optionDetail", new SwitchStateSlider(0.3f, 2));
        Add(TextureQuality, "_optionTextures", Steps);
        Add(new SettingLine("_optionShadows", hasInfo: false) { _shadows });
        Add(ShadowQuality, "_optionShadowQuality", Steps);
        // In hundreds of metres, so 0.5 to 6 is 50 to 600 metres. The lower end stays above zero,
        // as ChangeShadowDistance demands.
        Add(ShadowDistance, "_optionShadowDistance", new SwitchStateSlider(0.5f, 6, key: "_optionMetres"));
        Add(Sky, "_optionSky", "_skyNatural", "_skyRich");
        Add(Postprocessing, "_optionColours", "_coloursPlain", "_coloursVivid", "_coloursSoft", "_coloursFilm");
    }

    public event Action<EGraphicsSettingsButtonType, int>? ButtonChanged;
    public event Action<EGraphicsSettingsSliderType, float>? SliderChanged;
    public event Action<bool>? ShadowsEnabledSet;

    /// <param name="duration">0 for a page that has just opened.</param>
    public void Load(Func<EGraphicsSettingsButtonType, int> getStep, Func<EGraphicsSettingsSliderType, float> getShare, float duration)
    {
        foreach (var (item, row) in _buttons)
            row.SetStateType(getStep(item), duration);
        foreach (var (item, slider) in _sliders)
            slider.Load(getShare(item));
    }

    /// <summary>
    /// Load does not reach this switch, so whoever refreshes the page has to call this as well.
    /// </summary>
    public void LoadShadows(bool isOn) => _shadows.SetSilently(isOn);

    private static Choice Percent(int share) => new("_percentFormatted", Number: share);

    private void Add(EGraphicsSettingsButtonType item, string key, params Choice[] choices) => Add(item, key, choices, hasInfo: false);

    private void Add(EGraphicsSettingsButtonType item, string key, Choice[] choices, bool hasInfo)
    {
        var row = new SwitchStateButtons(choices);
        row.SwitchState += step => ButtonChanged?.Invoke(item, step);
        // Dictionary.Add throws on a second row for the same item, so an item can have only one
        // control.
        _buttons.Add(item, row);
        Add(new SettingLine(key, hasInfo) { row });
    }

    private void Add(EGraphicsSettingsSliderType item, string key, SwitchStateSlider slider)
    {
        slider.ValueChanged += value => SliderChanged?.Invoke(item, value);
        _sliders.Add(item, slider);
        Add(new SettingLine(key, hasInfo: false) { slider });
    }
}
