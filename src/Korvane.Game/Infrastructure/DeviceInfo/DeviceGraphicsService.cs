/*
 * Picks the first graphics settings from the back end's answer or from the machine's memory, and
 * marks the machine as done in the preferences. StartRequest sends the device report early, and
 * ApplyAsync later awaits that answer and applies it. When ApplyAsync throws, a caller can try it
 * again or settle for ApplyRamDetection. Without a StartRequest that found the mark missing,
 * ApplyAsync does nothing.
 */
using System.Globalization;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.Save;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Graphics;
using Korvane.Game.UI.Menu.Settings.Views.Other;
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
        {
            Log.Message("Device graphics are already detected on this device");
            return;
        }

        _isDue = true;
        _request = RequestAsync();
    }

    public async Task ApplyAsync()
    {
        if (!_isDue)
            return;

        // The first call takes the request begun by StartRequest. A call after a failed one finds
        // the field empty and sends a new request, so an old null is not awaited twice.
        var request = _request ?? RequestAsync();
        _request = null;
        var response = await request
            ?? throw new InvalidOperationException("Device graphics are not received from the api");
        Apply(ResolveState(response.Graphics), ReadShadows(response.Shadows));
    }

    public void ApplyRamDetection()
    {
        try
        {
            Apply(detector.DetectByRam(), hasShadows: null);
        }
        finally
        {
            MarkDetected(); // a machine that fails here would fail at every start
        }
    }

    /// <summary>
    /// A failure and an empty answer both come back as null, so a request that nobody awaits yet
    /// doesn't end in an exception. ApplyAsync turns the null into one.
    /// </summary>
    private async Task<DeviceGraphicsResponse?> RequestAsync()
    {
        try
        {
            var report = DeviceInfoCollector.Collect(app);
            Log.Message($"Device info: {Json.Write(report)}");
            DeviceGraphicsResponse? response = await netAdapter.SendDeviceInfoAsync(report);
            if (response is null)
                Log.Warning("Device graphics response is empty");
            return response;
        }
        catch (Exception e)
        {
            Log.Warning("Device info request failed", e);
            return null;
        }
    }

    private EGraphicsStateType ResolveState(EGraphicsStateType state)
    {
        // Relies on the states from Low to Ultra being numbered in a row. Any other number from
        // the back end leads to the guess by memory.
        if (state is >= EGraphicsStateType.Low and <= EGraphicsStateType.Ultra)
            return state;

        var guess = detector.DetectByRam();
        Log.Message($"Api returned {state}, the state is detected by ram: {guess}");
        return guess;
    }

    /// <summary>Null when the text says neither yes nor no.</summary>
    private static bool? ReadShadows(string? text)
    {
        // Reads "True" as yes, "0" as no and "2" as yes; null or an empty text ends in the
        // warning.
        if (bool.TryParse(text, out var isEnabled))
            return isEnabled;
        if (int.TryParse(text, CultureInfo.InvariantCulture, out var number))
            return number != 0;

        Log.Warning($"Device graphics response has an unexpected shadows value: '{text}'");
        return null;
    }

    private void Apply(EGraphicsStateType state, bool? hasShadows)
    {
        graphics.ChangeGeneralGraphics((int)state);
        graphics.ChangePostProcessingPreset(0);
        // A known answer sets the shadows directly; without one the preset call takes its place.
        if (hasShadows is { } isEnabled)
            other.SetShadowsEnabled(isEnabled);
        else
            other.ApplyGraphicsPreset(isRaised: false);
        // Saved before the mark is set: if saving throws on the way from ApplyAsync, the machine
        // stays unmarked and is asked about again at the next start.
        settings.SaveSettings();
        MarkDetected();
    }

    private void MarkDetected()
    {
        preferences.Set(Detected, 1);
        preferences.Save();
    }
}
