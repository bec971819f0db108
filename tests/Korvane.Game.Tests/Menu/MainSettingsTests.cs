/*
 * Runs the main settings service against preferences in a temporary folder and a test host. Start
 * plants a saved text under the service's own name, starts the save service and then the settings
 * service, and the tests read the outcome from the getters or from the host's frame cap.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Views.Main;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class MainSettingsTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly TestHost _host = new();

    public void Dispose()
    {
        _host.Dispose();
        _folder.Dispose();
    }

    [Fact]
    public void The_menu_holds_its_frame_rate_whatever_the_player_chooses_for_the_city()
    {
        var settings = Start("");
        // The lock outranks the choice: Forty is remembered while the cap stays 60, and unlocking
        // applies it as 40.
        settings.LockTargetFrameRate(60);
        settings.OnFPSLimitChanged((int)EFpsLimitType.Forty);
        Assert.Equal(60, _host.Host.App.FrameCap);

        settings.UnlockTargetFrameRate();
        Assert.Equal(40, _host.Host.App.FrameCap);
    }

    /// <summary>
    /// The text is JSON whose values are JSON again, one per kind of control. An unreadable whole
    /// gives the defaults, while a FOV of 0 falls back to 60 alone and InvertInput stays true.
    /// </summary>
    [Theory]
    [InlineData("{broken", 60, false)]
    [InlineData("""{"Slider":"{\"FOV\":75}"}""", 75, false)]
    [InlineData("""{"Slider":"{\"FOV\":0}","Toggle":"{\"InvertInput\":true}"}""", 60, true)]
    public void What_is_damaged_has_its_default_and_the_rest_stays(string saved, float fov, bool isInverted)
    {
        var settings = Start(saved);
        Assert.Equal(fov, settings.GetValue(EMainSettingsSliderType.FOV));
        Assert.Equal(isInverted, settings.GetValue(EMainSettingsToggleType.InvertInput));
        Assert.Equal((int)ECameraPosition.Right, settings.GetValue(EMainSettingsButtonType.CameraPosition));
    }

    private MainSettingsService Start(string saved)
    {
        // Closed as Start returns, so the tests see what the services hold by then.
        using var preferences = new Preferences(Path.Combine(_folder.Path, "preferences"));
        preferences.Set("Settings", Json.Write(new Dictionary<string, string> { [nameof(MainSettingsService)] = saved }));
        var save = new SaveSettingsService(preferences);
        save.OnScopeStart();
        var settings = new MainSettingsService(_host.Host.App, save, new(new ReadyConfigs()));
        settings.OnScopeStart();
        return settings;
    }
}
