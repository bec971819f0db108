using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.Infrastructure.Bootstrap.Benchmark;

/// <summary>Tries one graphics preset after the other and stays with the highest that this machine draws smoothly.</summary>
public sealed class BenchmarkController(BenchmarkConfig config) : Component
{
    private const int SmoothFrameRate = 30;

    private GameObject? _environment; // both are there while it measures
    private GameObject? _graphicsView;

    /// <summary>Names the preset of <see cref="EGraphicsStateType"/> to apply now.</summary>
    public event Action<string>? OnBenchmarkStep;

    public event Action? OnBenchmarkEnd;

    public void StartBenchmark()
    {
        if (_graphicsView is not null)
            return;

        _environment = config.Environment.Spawn();
        _graphicsView = config.GraphicsView.Spawn(Object);
        MeasureAsync(Object.LifeToken).Forget();
    }

    private async Task MeasureAsync(CancellationToken token)
    {
        var highest = EGraphicsStateType.Custom;
        for (var preset = EGraphicsStateType.Low; preset <= highest; preset++)
        {
            Announce(preset);
            if (await MeasureFrameRateAsync(token) >= SmoothFrameRate)
                continue;

            Announce(preset == EGraphicsStateType.Low ? preset : preset - 1);
            break;
        }

        _environment?.Destroy();
        _graphicsView?.Destroy();
        (_environment, _graphicsView) = (null, null);
        OnBenchmarkEnd?.Invoke();
    }

    private void Announce(EGraphicsStateType preset) => OnBenchmarkStep?.Invoke(preset.ToString());

    /// <summary>The average, or 0 when there was no time for any frame.</summary>
    private async Task<int> MeasureFrameRateAsync(CancellationToken token)
    {
        var (sum, frames) = (0, 0);
        for (var elapsed = 0f; elapsed < config.StepDuration; await Host.Tasks.NextFrame(token: token))
        {
            elapsed += Host.Time.Delta;
            if (Host.Time.UnscaledDelta <= 0) // nothing has passed since the host began
                continue;

            sum += (int)MathF.Round(1 / Host.Time.UnscaledDelta);
            frames++;
        }

        return frames == 0 ? 0 : sum / frames;
    }
}
