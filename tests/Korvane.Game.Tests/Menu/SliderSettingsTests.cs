/*
 * Checks that volumes and sensitivities survive a restart and that damaged ones give way to
 * defaults. Open creates preferences on one fixed path in the temporary folder, and Start builds a
 * fresh set of services on them, so calling both again plays the part of a restart. Values reach
 * the preferences through SaveSettings.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Controls;
using Korvane.Game.UI.Menu.Settings.Views.Sounds;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class SliderSettingsTests : IDisposable
{
    private readonly TempFolder _folder = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Volumes_and_sensitivity_are_there_after_a_restart()
    {
        // The first preferences are disposed before the second ones open the same path, so the
        // values can only arrive through what was stored there.
        using (var first = Open())
        {
            var (saved, sounds, controls) = Start(first);
            sounds.SetVolume(EFMODBus.Radio, 0.25f);
            controls.SetSensitivity(EControlsSliderType.SensitivityY, 2);
            saved.SaveSettings();
        }

        using var second = Open();
        var (_, soundsAgain, controlsAgain) = Start(second);
        var told = new Dictionary<EFMODBus, float>();
        // Add throws on a key it already has, so ApplySettings may report a bus only once.
        soundsAgain.VolumeChanged += told.Add;
        soundsAgain.ApplySettings();

        // The change to Radio must leave the other buses at 1, just as SensitivityY leaves
        // SensitivityX at 1.
        Assert.Equal(Enum.GetValues<EFMODBus>().ToDictionary(bus => bus, bus => bus == EFMODBus.Radio ? 0.25f : 1), told);
        Assert.Equal((1, 2), (controlsAgain.GetValue(EControlsSliderType.SensitivityX), controlsAgain.GetValue(EControlsSliderType.SensitivityY)));
    }

    /// <summary>
    /// Covers text that is no JSON, a JSON null, a value of the wrong type and numbers too low and
    /// too high; in each case Master is 1.
    /// </summary>
    [Theory]
    [InlineData("{broken")]
    [InlineData("null")]
    [InlineData("""{"Master":"loud"}""")]
    [InlineData("""{"Master":-3}""")]
    [InlineData("""{"Master":1e30}""")]
    public void Damaged_volumes_give_the_defaults_and_are_kept_again(string damaged)
    {
        using var preferences = Open();
        preferences.Set("Settings", Json.Write(new Dictionary<string, string> { [nameof(AudioSettingsService)] = damaged }));
        var (saved, sounds, _) = Start(preferences);
        Assert.Equal(1, sounds.GetVolume(EFMODBus.Master));

        sounds.SetVolume(EFMODBus.Master, 0.5f);
        saved.SaveSettings();
        // New services on the same preferences must read 0.5, so the damaged entry has been
        // replaced.
        Assert.Equal(0.5f, Start(preferences).Sounds.GetVolume(EFMODBus.Master));
    }

    private Preferences Open() => new(Path.Combine(_folder.Path, "preferences"));

    private static (SaveSettingsService Saved, AudioSettingsService Sounds, ControlsSettingsService Controls) Start(Preferences preferences)
    {
        var configs = new ReadyConfigs([new AudioSettingsServiceConfig(), new ControlsSettingsServiceConfig()]);
        var saved = new SaveSettingsService(preferences);
        var sounds = new AudioSettingsService(saved, new(configs));
        var controls = new ControlsSettingsService(saved, new(configs));
        // The save service starts before the two that take their values from it.
        saved.OnScopeStart();
        sounds.OnScopeStart();
        controls.OnScopeStart();
        return (saved, sounds, controls);
    }
}
