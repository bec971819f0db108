using System.Numerics;
using Quillon.Input;

namespace Quillon.Interface.Keys;

/// <summary>
/// The right stick of a gamepad drags what <see cref="Widget.FollowsStick"/>, such as a map, else the list that has the focus, else
/// any other one. Whoever pushes it down sees what lies below.
/// </summary>
internal sealed class StickPointer(InterfaceSystem system, InputState input)
{
    private const float UnitsPerSecond = 900, WheelStepsPerSecond = 6;

    private readonly InputControl _stick = input.Control("gamepad/rightStick");
    private readonly InputControl _nearer = input.Control("gamepad/rightTrigger"), _farther = input.Control("gamepad/leftTrigger");
    private readonly PointerEvent _drag = new(pointer: 0) { IsFromKeys = true };
    private Widget? _dragged; // null while the stick rests

    /// <param name="screen">Null while no screen has the keys.</param>
    public void Update(Canvas? screen, float seconds)
    {
        var way = _stick.Value;
        if (_dragged is not null && (way == default || screen is null || !_dragged.IsOn))
        {
            _dragged.Handle(PointerKind.EndDrag, _drag);
            _dragged = null;
        }

        if (screen is null)
            return;

        if (way != default && _dragged is null && (_dragged = Find(screen, way)) is not null)
            _dragged.Handle(PointerKind.BeginDrag, _drag);
        _drag.Delta = -way * UnitsPerSecond * system.Scale * seconds;
        _dragged?.Handle(PointerKind.Drag, _drag);

        var turn = _nearer.Value.X - _farther.Value.X;
        if (turn == 0 || FindBelow(screen, static widget => widget.FollowsStick) is not { } turned)
            return;
        _drag.Delta = new Vector2(0, turn * WheelStepsPerSecond * seconds);
        turned.Handle(PointerKind.Scroll, _drag);
    }

    private Widget? Find(Canvas screen, Vector2 way)
    {
        if (FindBelow(screen, widget => widget.FollowsStick && widget.FollowsDrag(way)) is { } found)
            return found;

        for (var widget = system.Focus; widget is not null; widget = widget.ParentWidget)
        {
            if (widget is ScrollView && widget.FollowsDrag(way))
                return widget;
        }

        for (Widget? widget = screen; widget is not null; widget = widget.ParentWidget) // lists around a layer, too
        {
            if (FindBelow(widget, part => part is ScrollView && part.FollowsDrag(way)) is { } list)
                return list;
        }

        return null;
    }

    private static Widget? FindBelow(Widget widget, Func<Widget, bool> isIt)
    {
        foreach (var child in widget)
        {
            if (!child.IsOn || !child.BlocksPointer)
                continue;
            if ((isIt(child) ? child : FindBelow(child, isIt)) is { } found)
                return found;
        }

        return null;
    }
}
