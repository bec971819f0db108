using Korvane.Game.Infrastructure.Extensions;

namespace Korvane.Game.Infrastructure.Timer;

public interface ITimer
{
    event Action? Elapsed;

    void Start();
    void Stop();
}

/// <summary>Counts down in game time, so it rests while the game is paused. A new start begins the whole interval again.</summary>
public sealed class Timer(float intervalSeconds) : ITimer
{
    private CancellationTokenSource? _cancellationTokenSource; // null while it stands still
    private double _endTime;
    private float _timeRemaining;

    public event Action? Elapsed;

    /// <summary>Keeps its value when the timer is stopped.</summary>
    public float TimeRemaining => _cancellationTokenSource is null
        ? _timeRemaining
        : (float)Math.Max(_endTime - Host.Current.Time.ScaledTime, 0);

    public void Start()
    {
        _cancellationTokenSource = _cancellationTokenSource.CancelToNew();
        _endTime = Host.Current.Time.ScaledTime + intervalSeconds;
        Host.Current.Tasks.Detach(RunAsync(_cancellationTokenSource.Token));
    }

    public void Stop()
    {
        _timeRemaining = TimeRemaining;
        _cancellationTokenSource = _cancellationTokenSource.CancelToNull();
    }

    private async Task RunAsync(CancellationToken token)
    {
        if (!await Host.Current.Tasks.Delay(intervalSeconds, token).Quietly())
            return;

        Stop();
        _timeRemaining = 0;
        Elapsed?.Invoke();
    }
}
