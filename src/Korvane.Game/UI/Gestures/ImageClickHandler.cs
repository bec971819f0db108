using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Gestures;

/// <summary>Tells a single click from a double one, so a single one is told only when no second press can follow.</summary>
public sealed class ImageClickHandler
{
    private readonly Widget _widget;
    private float _threshold = 0.7f; // seconds of game time
    private float _distance = 30; // pixels
    private Vector2 _firstPosition;
    private Tween _wait; // alive while a first press waits for its second

    public ImageClickHandler(Widget widget)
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
        var isSecond = _wait.IsAlive && Vector2.Distance(_firstPosition, data.Position) < _distance;
        _wait.Kill();
        if (isSecond)
        {
            DoubleClick?.Invoke(data.Position);
            return;
        }

        _firstPosition = data.Position;
        _wait = _widget.Host.Tweens.Call(() => Clicked?.Invoke(_firstPosition)).Delay(_threshold).BoundTo(_widget.Object);
    }
}
