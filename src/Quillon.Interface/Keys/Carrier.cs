namespace Quillon.Interface.Keys;

/// <summary>Carries a thing from one widget to another by buttons, as a pointer drags it: it follows the focus.</summary>
internal sealed class Carrier
{
    private readonly PointerEvent _drag = new(pointer: 0) { IsFromKeys = true };
    private Widget? _carried; // null while the hand is empty

    public bool IsCarrying => _carried is { IsOn: true };

    /// <summary>False for what can't be dragged, or is moved by keys of its own.</summary>
    public bool Take(Widget widget)
    {
        if (widget is IKeyTarget || !widget.Handles(PointerKind.BeginDrag) || !widget.Handles(PointerKind.Drag))
            return false;

        _carried = widget;
        _drag.Position = _drag.PressPosition = CenterOf(widget);
        widget.Handle(PointerKind.BeginDrag, _drag);
        return true;
    }

    public void MoveTo(Widget widget)
    {
        var place = CenterOf(widget);
        (_drag.Delta, _drag.Position) = (place - _drag.Position, place);
        _carried!.Handle(PointerKind.Drag, _drag);
    }

    public void Drop(Widget onto)
    {
        MoveTo(onto);
        onto.Handle(PointerKind.Drop, _drag);
        _carried!.Handle(PointerKind.EndDrag, _drag);
        _carried = null;
    }

    public void PutBack() => Drop(_carried!);

    private static System.Numerics.Vector2 CenterOf(Widget widget) => widget.Rect.ToWorld(widget.Rect.Local.Center);
}
