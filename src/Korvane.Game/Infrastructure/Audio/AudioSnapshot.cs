/*
 * Moves the intensity parameter of one sound instance, which is itself the store of the current
 * strength: ramps read their start from it and write each step back. IncreaseIntensity and
 * DecreaseIntensity run MoveAsync, and whatever comes next cancels it through _ramp. A ramp
 * doesn't start the sound; that takes Start.
 */
using Quillon.Audio;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.Audio;

/// <summary>One change of the whole mix, between not there (0) and full (1).</summary>
public sealed class AudioSnapshot(ESnapshot type, SoundInstance instance, SnapSettings settings, string parameter, FrameTasks tasks, Clock clock)
{
    private CancellationTokenSource _ramp = new();

    public ESnapshot Type => type;
    public float Intensity => instance.GetParameter(parameter);

    public void Start() => instance.Start();
    public void SetIntensity(float value) => instance.SetParameter(parameter, value);

    public void IncreaseIntensity()
    {
        if (!IsAt(1))
            MoveAsync(1, null).Forget();
    }

    /// <param name="onComplete">Isn't called when something else happens on the way.</param>
    public void DecreaseIntensity(Action? onComplete = null)
    {
        if (IsAt(0))
            onComplete?.Invoke();
        else
            MoveAsync(0, onComplete).Forget();
    }

    public void StopImmediately()
    {
        // Without this a running ramp would write its next step over the 0 below.
        _ramp.Cancel();
        instance.Stop(fade: false);
        SetIntensity(0);
    }

    public void Release()
    {
        StopImmediately();
        instance.Release();
    }

    private bool IsAt(float goal) => MathF.Abs(Intensity - goal) < 1e-6f;

    private async Task MoveAsync(float goal, Action? onComplete)
    {
        _ramp.Cancel();
        var token = (_ramp = new()).Token;
        var from = Intensity;
        // A ramp that begins midway takes only its share of the time: from 0.25 to 1 with a
        // duration of 1.2 it is 0.9 seconds.
        var seconds = settings.TransitionDuration * MathF.Abs(goal - from);
        for (var time = 0f; time < seconds; time += clock.Delta)
        {
            SetIntensity(float.Lerp(from, goal, time / seconds));
            // A cancelled ramp leaves here, with neither its goal set nor its callback called.
            if (!await tasks.NextFrame(token: token).Quietly())
                return;
        }

        SetIntensity(goal);
        onComplete?.Invoke();
    }
}
