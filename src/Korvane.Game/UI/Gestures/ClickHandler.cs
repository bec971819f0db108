using Quillon.Interface;

namespace Korvane.Game.UI.Gestures;

/// <summary>Tells a quick click from a drag or a long press, more strictly than buttons do.</summary>
public sealed class ClickHandler
{
    private readonly Widget _widget;
    private float _distance = 10; // pixels
    private float _duration = 0.1f; // seconds of game time
    private float _downTime;
    private Vector2 _downPosition;

    public ClickHandler(Widget widget)
    {
        _widget = widget;
        widget.On(PointerKind.Down, OnDown);
        widget.On(PointerKind.Up, OnUp);
    }

    public event Action? Pressed;
    public event Action? Clicked;

    /// <summary>After every press, with the place where it ended.</summary>
    public event Action<Vector2>? Released;

    public void Initialize(float clickDistance, float clickDuration) => (_distance, _duration) = (clickDistance, clickDuration);

    public void Enable() => _widget.BlocksPointer = true;

    /// <summary>The pointer passes through the widget.</summary>
    public void Disable() => _widget.BlocksPointer = false;

    private void OnDown(PointerEvent data)
    {
        (_downTime, _downPosition) = (Host.Current.Time.Now, data.Position);
        Pressed?.Invoke();
    }

    private void OnUp(PointerEvent data)
    {
        if (Host.Current.Time.Now - _downTime < _duration && Vector2.Distance(_downPosition, data.Position) < _distance)
            Clicked?.Invoke();
        Released?.Invoke(data.Position);
    }
}
