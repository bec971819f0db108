using System.Globalization;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Quillon;
using Quillon.Storage;

namespace Korvane.Game.Infrastructure.DeviceInfo;

public sealed class DeviceGraphicsService(
    IClientNetAdapter netAdapter, IGraphicsSettingsService graphics, IOtherSettingsService other,
    GraphicsAutoDetector detector, ISaveSettingsService settings, Preferences preferences, Application app)
    : IDeviceGraphicsService
{
    private const string Detected = Constants.PlayerPrefsNames.DeviceGraphicsDetected;

    private bool _isDue;
    private Task<DeviceGraphicsResponse?>? _request; // null once its answer was taken

    public void StartRequest()
    {
        if (preferences.Has(Detected))
            return;

        _isDue = true;
        _request = RequestAsync();
    }

    public async Task ApplyAsync()
    {
        if (!_isDue)
            return;

        var request = _request ?? RequestAsync();
        _request = null;
        var response = await request
            ?? throw new InvalidOperationException("Device graphics are not received from the api");
        Apply(ResolveState(response.Graphics), response.Shadows);
    }

    public void ApplyRamDetection()
    {
        try
        {
            Apply(detector.DetectByRam(), shadows: null);
        }
        finally
        {
            MarkDetected(); // a machine that fails here would fail at every start
        }
    }

    private async Task<DeviceGraphicsResponse?> RequestAsync()
    {
        try
        {
            return await netAdapter.SendDeviceInfoAsync(DeviceInfoCollector.Collect(app));
        }
        catch (Exception e)
        {
            Log.Warning("The back end did not answer the report about this device", e);
            return null;
        }
    }

    private EGraphicsStateType ResolveState(EGraphicsStateType state) =>
        state is >= EGraphicsStateType.Low and <= EGraphicsStateType.Ultra ? state : detector.DetectByRam();

    private void Apply(EGraphicsStateType state, string? shadows)
    {
        graphics.ChangeGeneralGraphics((int)state);
        graphics.ChangePostProcessingPreset(0);
        if (bool.TryParse(shadows, out var isEnabled))
            other.SetShadowsEnabled(isEnabled);
        else if (int.TryParse(shadows, CultureInfo.InvariantCulture, out var number))
            other.SetShadowsEnabled(number != 0);
        else
            other.ApplyGraphicsPreset(state);
        settings.SaveSettings();
        MarkDetected();
    }

    private void MarkDetected()
    {
        preferences.Set(Detected, 1);
        preferences.Save();
    }
}
