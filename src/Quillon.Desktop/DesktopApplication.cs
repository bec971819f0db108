/*
 * Joins an application to its window: Connect hands over what opens addresses and reads the
 * battery, then adds a step to the input phase of the loop. That step compares remembered values
 * with the current ones each time, so the system is called only on a change.
 */
using static SDL.SDL3;

namespace Quillon.Desktop;

/// <summary>Lets a host's <see cref="Application"/> know of window and system, and them of its wishes.</summary>
public static class DesktopApplication
{
    public static unsafe void Connect(Host host, DesktopWindow window)
    {
        var app = host.App;
        app.AddressOpener = DesktopWindow.OpenAddress;
        app.BatteryMeter = ReadBattery;
        if (SDL_GetCurrentDisplayMode(SDL_GetPrimaryDisplay()) is var mode && mode != null && mode->refresh_rate > 0)
            app.Device = app.Device with { RefreshRate = (int)MathF.Round(mode->refresh_rate) };

        // Null equals neither answer, so the first frame tells the system in either case.
        bool? keepsAwake = null;
        var (isFilling, shouldFill) = (false, false);
        host.Loop.Add(FramePhase.Input, () =>
        {
            // The window is asked first, so its change wins if both changed within one frame.
            app.ReportFocus(window.HasFocus);
            if (window.Fullscreen != isFilling)
                app.IsFullscreen = shouldFill = isFilling = window.Fullscreen; // by a key, or by the system
            else if (app.IsFullscreen != shouldFill)
                window.Fullscreen = shouldFill = app.IsFullscreen;
            if (keepsAwake != app.KeepsAwake)
                _ = (keepsAwake = app.KeepsAwake).Value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
        }, order: -20);
    }

    private static unsafe float ReadBattery()
    {
        // SDL writes -1 when the charge is unknown, which counts as full; 40 becomes 0.4.
        var percent = -1;
        SDL_GetPowerInfo(null, &percent);
        return percent < 0 ? 1 : percent / 100f;
    }
}
