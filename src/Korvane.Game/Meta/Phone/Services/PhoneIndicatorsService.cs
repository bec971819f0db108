/*
 * Raises Changed with the time and the battery level, once a minute and whenever the network clock
 * changes. Start runs the minute loop and Stop cancels it; the clock is looked up only when the
 * time is read, and Stop lets go of it.
 */
using Korvane.Game.Meta.TimeSynchronization;
using Korvane.Game.UI.Phone.Plugins;

namespace Korvane.Game.Meta.Phone.Services;

/// <param name="BatteryLevel">0 to 1.</param>
public readonly record struct PhoneIndicatorsData(DateTime DateTime, float BatteryLevel);

/// <summary>The city's time, or the device's where there is none, and the battery of the device.</summary>
public sealed class PhoneIndicatorsService(Host host)
{
    private const float MinuteSeconds = 60;

    private readonly BatteryStatus _batteryStatus = new(host);
    private CancellationTokenSource? _cts; // null while nobody looks
    private NetworkTime? _networkTime; // null until it is found

    public event Action<PhoneIndicatorsData>? Changed;

    public void Start()
    {
        // A second Start replaces the running loop, so two never tick side by side.
        _cts?.Cancel();
        _cts?.Dispose();
        _cts = new CancellationTokenSource();
        RunAsync(_cts.Token).Forget();
    }

    public void Stop()
    {
        if (_networkTime is { IsDestroyed: false })
            _networkTime.TimeChanged -= OnServerTimeChanged;
        _networkTime = null;
        _cts?.Cancel();
        _cts?.Dispose();
        _cts = null;
    }

    public PhoneIndicatorsData GetData() => new(GetServerTime(), _batteryStatus.GetLevel());

    private async Task RunAsync(CancellationToken token)
    {
        // The first wait lasts only to the full minute: at second 42 it is 18 seconds, then 60
        // each time.
        for (var wait = MinuteSeconds - host.Time.UtcNow.Second; await host.Tasks.Delay(wait, token).Quietly(); wait = MinuteSeconds)
            UpdateIndicators();
    }

    private void UpdateIndicators() => Changed?.Invoke(GetData());

    private DateTime GetServerTime()
    {
        // Searched again while none is found or after the old one was destroyed, so each clock is
        // subscribed to when it is found, not at every reading.
        if (_networkTime is not { IsDestroyed: false })
        {
            _networkTime = host.Scenes.Find<NetworkTime>();
            _networkTime?.TimeChanged += OnServerTimeChanged;
        }

        return _networkTime?.Time ?? host.Time.UtcNow.ToLocalTime();
    }

    private void OnServerTimeChanged(DateTime time) => UpdateIndicators();
}
