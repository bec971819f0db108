/*
 * Checks how graphics settings are chosen, changed, saved and loaded again. The services of one
 * Start share the host's preferences, so a second Start stands for a restart that knows only what
 * SaveSettings has written. The effect is read from the Quality of the one RenderWorld, which
 * outlives these restarts.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Quillon.Rendering;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class GraphicsSettingsTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly RenderWorld _world;

    /// <summary>
    /// Begins with Medium, so that a quality nobody has touched can be told from one that was
    /// applied.
    /// </summary>
    public GraphicsSettingsTests() => _world = _test.Host.Add(new RenderWorld(_test.Host) { Quality = QualitySettings.Medium });

    public void Dispose() => _test.Dispose();

    [Fact]
    public void What_was_set_by_hand_lies_over_the_preset_also_after_a_restart()
    {
        var (saved, other, graphics) = Start();
        graphics.ChangeGeneralGraphics((int)EGraphicsStateType.High);
        Assert.Equal((EGraphicsStateType.High, "2"), (graphics.CurrentState, graphics.GetSettings()));

        graphics.ChangeShadowDistance(1.5f);
        graphics.ChangeTextureQuality(0);
        saved.SaveSettings();
        // Wipes what the first round applied, so that the quality checked below must come from the
        // saved settings.
        _world.Quality = QualitySettings.Medium;
        graphics = Start().Graphics;

        Assert.Equal(EGraphicsStateType.Custom, graphics.CurrentState);
        // The slider's 1.5 becomes 150, and texture quality 0, the lowest, skips 3 mips. All else
        // stays as in High.
        Assert.Equal(QualitySettings.High with { ShadowDistance = 150, SkippedMips = 3 }, _world.Quality);

        other.SetShadowsEnabled(false);
        Assert.Equal(0, _world.Quality.ShadowMapSize);
    }

    /// <summary>
    /// The first text isn't JSON, the next two are JSON but no object, and the last is well formed
    /// with values out of range: a preset 12 and a scale of -1.
    /// </summary>
    [Theory]
    [InlineData("{broken")]
    [InlineData("7")]
    [InlineData("null")]
    [InlineData("""{"Button":"{\"GeneralGraphics\":12}","Slider":"{\"RenderScale\":-1}"}""")]
    public void Damaged_settings_leave_the_choice_for_this_machine(string damaged)
    {
        // The entry is nested: a dictionary of texts by service name, each of which is JSON in
        // itself.
        _test.Host.Preferences.Set("Settings", Json.Write(new Dictionary<string, string> { [nameof(GraphicsSettingsService)] = damaged }));
        Start();
        Assert.Equal(QualitySettings.Medium, _world.Quality);
    }

    /// <summary>
    /// 4096 MB is still Low and one more is Medium. The name llvmpipe, a renderer that runs on the
    /// processor, gives Low whatever the memory.
    /// </summary>
    [Theory]
    [InlineData(4096, "card", EGraphicsStateType.Low)]
    [InlineData(4097, "card", EGraphicsStateType.Medium)]
    [InlineData(16384, "card", EGraphicsStateType.High)]
    [InlineData(32768, "card", EGraphicsStateType.Ultra)]
    [InlineData(32768, "llvmpipe (LLVM 19)", EGraphicsStateType.Low)]
    public void The_first_start_goes_by_the_memory_and_later_ones_by_what_was_saved(int megabytes, string card, EGraphicsStateType expected)
    {
        _test.Host.App.Device = new() { MemoryMegabytes = megabytes, GraphicsName = card };
        var configs = new ReadyConfigs([new GraphicsSettingsServiceConfig(), new OtherSettingsServiceConfig()]);
        var (saved, other, detector) = Start();
        // The short world distance is on below High only. Reflections start switched off even for
        // Ultra, which is why turning them on below shows that the saved value wins over the
        // detected one.
        var isHigh = expected >= EGraphicsStateType.High;
        Assert.Equal((true, expected), (detector.NeedDetectStartupGraphics, detector.StartupState));
        Assert.Equal((!isHigh, false, true), (other.GetValue(EOtherSettingsToggleType.UseShortWorldDistance),
            other.GetValue(EOtherSettingsToggleType.UseVehicleReflective), other.GetValue(EOtherSettingsToggleType.Shadows)));

        new GraphicsSettingsService(saved, other, _test.Host).OnScopeStart();
        other.SetUseVehicleReflective(true);
        saved.SaveSettings();
        (_, other, detector) = Start();
        Assert.False(detector.NeedDetectStartupGraphics);
        Assert.True(other.GetValue(EOtherSettingsToggleType.UseVehicleReflective));

        (SaveSettingsService, OtherSettingsService, GraphicsAutoDetector) Start()
        {
            // Hides the class's own Start, as this one also needs a detector. The settings are
            // started before the detector is built on them.
            var settings = new SaveSettingsService(_test.Host.Preferences);
            settings.OnScopeStart();
            var found = new GraphicsAutoDetector(_test.Host.App, settings, configs);
            var switches = new OtherSettingsService(settings, _test.Host.Scenes, found, configs);
            switches.OnScopeStart();
            return (settings, switches, found);
        }
    }

    private (SaveSettingsService Saved, OtherSettingsService Other, GraphicsSettingsService Graphics) Start()
    {
        var saved = new SaveSettingsService(_test.Host.Preferences);
        var other = new OtherSettingsService(saved, _test.Host.Scenes);
        var graphics = new GraphicsSettingsService(saved, other, _test.Host);
        // The saved settings are started first, then the two services that were given them.
        saved.OnScopeStart();
        other.OnScopeStart();
        graphics.OnScopeStart();
        return (saved, other, graphics);
    }
}
