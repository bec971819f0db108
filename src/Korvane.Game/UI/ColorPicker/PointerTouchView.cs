/*
 * Turns presses, drags and arrow keys into a point inside the unit square and reports it through
 * PointerMoved. Follow and OnKey both go through MoveTo, which speaks up only when the point has
 * changed. The owner places the marker with SetPointerNormalizedPosition and gives the background
 * as Fill; what the two axes mean is left to it.
 */
using Quillon.Input;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.ColorPicker;

/// <summary>A square on which two values are chosen at once: (0, 0) is its lower left corner, (1, 1) the upper right one.</summary>
public sealed class PointerTouchView : Widget, IKeyTarget
{
    private const float KeyStep = 0.05f;

    private static readonly Surface Marker = new()
    {
        Border = Color.White, BorderWidth = 2.5f, Corners = Corners.Round, Shadow = new Shadow(Color.Black.WithAlpha(0.5f), 5),
    };

    private Vector2 _point;

    public PointerTouchView()
    {
        (CatchesPointer, PointerShape) = (true, PointerShape.Move);
        On(PointerKind.Down, Follow);
        On(PointerKind.Drag, Follow);
        On(PointerKind.Up, Follow);
    }

    public event Action<Vector2>? PointerMoved;

    /// <summary>What the square shows below the marker.</summary>
    public Fill Fill
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    /// <summary>Tells nobody.</summary>
    public void SetPointerNormalizedPosition(Vector2 point) => Set(ref _point, Vector2.Clamp(point, Vector2.Zero, Vector2.One));

    public bool OnKey(string key, KeyModifiers modifiers)
    {
        var way = key.ToLowerInvariant() switch
        {
            "left" => -Vector2.UnitX,
            "right" => Vector2.UnitX,
            "up" => Vector2.UnitY,
            "down" => -Vector2.UnitY,
            _ => default,
        };
        var before = _point;
        // Other keys leave the way at zero, so the point stays and the key counts as unused. From
        // x = 0.98, "right" still moves to 1; the next press doesn't.
        MoveTo(_point + way * KeyStep);
        return _point != before; // beyond the rim lies the next control
    }

    protected override void OnPaint(DrawList list)
    {
        var area = Rect.Local;
        list.Box(area, Fill, 12);
        var (middle, half) = (area.Min + _point * area.Size, new Vector2(9));
        list.Box(new Area(middle - half, middle + half), Marker);
    }

    private void Follow(PointerEvent data)
    {
        var area = Rect.Local;
        // The size counts as at least 1 each way, so an empty area can't divide by zero. In a
        // square 190 high, 95 above the lower edge gives 0.5.
        MoveTo((data.LocalTo(this) - area.Min) / Vector2.Max(area.Size, Vector2.One));
    }

    private void MoveTo(Vector2 point)
    {
        var before = _point;
        // Clamps before the comparison, so dragging on beyond a corner repeats the same point and
        // tells nobody.
        SetPointerNormalizedPosition(point);
        if (_point != before)
            PointerMoved?.Invoke(_point);
    }
}
