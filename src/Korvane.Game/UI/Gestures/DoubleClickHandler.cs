using System.Numerics;
using Quillon;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Gestures;

/// <summary>
/// Two presses soon after each other and close together. Fingers that pinch never count. With a listener for single
/// clicks, those are told as soon as no second press can follow.
/// </summary>
public sealed class DoubleClickHandler
{
    private readonly Widget _widget;
    private float _threshold = 0.7f; // seconds of game time
    private float _distance = 30; // pixels
    private Vector2? _first; // null while no first press waits for its second
    private CancellationTokenSource? _wait;

    public DoubleClickHandler(Widget widget)
    {
        _widget = widget;
        widget.On(PointerKind.Down, OnDown);
    }

    /// <summary>With the place of the press.</summary>
    public event Action<Vector2>? Clicked;

    /// <summary>With the place of the second press.</summary>
    public event Action<Vector2>? DoubleClick;

    public void Initialize(float doubleClickThreshold, float distanceBetweenClick) =>
        (_threshold, _distance) = (doubleClickThreshold, distanceBetweenClick);

    private void OnDown(PointerEvent data)
    {
        var isSecond = _first is { } first && Vector2.Distance(first, data.Position) < _distance;
        Forget();
        if (IsPinching())
            return;

        if (isSecond)
            DoubleClick?.Invoke(data.Position);
        else
            WaitForSecondAsync(data.Position, _wait = new CancellationTokenSource()).Forget();
    }

    private async Task WaitForSecondAsync(Vector2 position, CancellationTokenSource wait)
    {
        _first = position;
        if (!await _widget.Host.Tasks.Delay(_threshold, wait.Token).Quietly() || _widget.IsDestroyed)
            return;

        Forget();
        Clicked?.Invoke(position);
    }

    private void Forget()
    {
        _first = null;
        _wait?.Cancel();
        _wait = null;
    }

    private bool IsPinching() => _widget.Host.Get<InputSystem>().State.Fingers.Count(finger => finger.Phase != FingerPhase.Ended) > 1;
}
