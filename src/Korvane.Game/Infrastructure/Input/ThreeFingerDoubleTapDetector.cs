/*
 * Raises Performed when two short taps with at least three fingers follow each other closely. A
 * tap runs from the moment the third finger is down until fewer than three remain, and the two
 * nullable times hold the state between the finger events. The constructor switches touch on and
 * Dispose switches it off again, so the owner has to dispose of it.
 */
using Quillon.Input;

namespace Korvane.Game.Infrastructure.Input;

/// <summary>Two quick taps with three fingers or more.</summary>
public sealed class ThreeFingerDoubleTapDetector : IDisposable
{
    private const int RequiredFingers = 3;
    private const double LongestTapSeconds = 0.5, LongestGapSeconds = 0.8;

    private readonly InputState _input;
    private readonly Clock _clock;
    private bool _isEnabled = true;
    private double? _tapStart; // null while no tap is going on
    private double? _firstTapEnd; // null until a first tap waits for its second

    public ThreeFingerDoubleTapDetector(InputState input, Clock clock)
    {
        (_input, _clock) = (input, clock);
        input.EnableTouch();
        input.FingerDown += OnFingerDown;
        input.FingerUp += OnFingerUp;
    }

    public event Action? Performed;

    public void Dispose()
    {
        if (!_isEnabled)
            return;

        _isEnabled = false;
        _input.FingerDown -= OnFingerDown;
        _input.FingerUp -= OnFingerUp;
        _input.DisableTouch();
    }

    private void OnFingerDown(Finger finger)
    {
        if (_tapStart is not null || FingersDown() < RequiredFingers)
            return;

        _tapStart = _clock.RealTime;
        // The gap runs from the end of the first tap to the start of this one: 0.2 to 0.9 is 0.7
        // seconds and still counts. With no first tap waiting the comparison with null is false.
        if (_tapStart - _firstTapEnd > LongestGapSeconds)
            _firstTapEnd = null;
    }

    private void OnFingerUp(Finger finger)
    {
        if (_tapStart is not { } start || FingersDown() >= RequiredFingers)
            return;

        _tapStart = null;
        var now = _clock.RealTime;
        if (now - start > LongestTapSeconds)
        {
            _firstTapEnd = null;
        }
        else if (_firstTapEnd is null)
        {
            _firstTapEnd = now;
        }
        else
        {
            // Cleared before the event, so a third tap begins a new pair.
            _firstTapEnd = null;
            Performed?.Invoke();
        }
    }

    private int FingersDown()
    {
        var count = 0;
        foreach (var finger in _input.Fingers)
            count += finger.Phase == FingerPhase.Ended ? 0 : 1;
        return count;
    }
}
