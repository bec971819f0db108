using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Gestures;

/// <summary>Two presses soon after each other and close together. Fingers that pinch never count.</summary>
public sealed class DoubleClickHandler
{
    private const int AmountClicks = 2;

    private readonly Widget _widget;
    private float _threshold = 0.7f; // seconds of game time
    private float _distance = 30; // pixels
    private int _presses; // since the first one, as long as its time runs
    private float _firstTime;
    private Vector2 _firstPosition;

    public DoubleClickHandler(Widget widget)
    {
        _widget = widget;
        widget.On(PointerKind.Down, OnDown);
    }

    /// <summary>With the place of the second press.</summary>
    public event Action<Vector2>? DoubleClick;

    public void Initialize(float doubleClickThreshold, float distanceBetweenClick) =>
        (_threshold, _distance) = (doubleClickThreshold, distanceBetweenClick);

    /// <summary>The press before has become something else, such as a drag.</summary>
    public void Forget() => _presses = 0;

    private void OnDown(PointerEvent data)
    {
        var now = _widget.Host.Time.Now;
        if (_widget.Host.Get<InputSystem>().State.GetPinch() > 0)
        {
            _presses = 0;
        }
        else if (_presses == 0 || now - _firstTime >= _threshold)
        {
            (_presses, _firstTime, _firstPosition) = (1, now, data.Position);
        }
        else if (++_presses == AmountClicks && Vector2.Distance(_firstPosition, data.Position) < _distance)
        {
            _presses = 0;
            DoubleClick?.Invoke(data.Position);
        }
    }
}
