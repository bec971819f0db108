using System.Numerics;

namespace Quillon.Interface;

/// <summary>
/// Where panels lie on the screen, so that words and signs which hang in the world don't lie on each other with them. Looked up a
/// few times a second.
/// </summary>
internal sealed class PanelsAbove
{
    private const int FramesBetweenLooks = 6;
    private const float LeastAlpha = 0.3f, Touch = 0.01f;

    private readonly List<(Area Area, int Order)> _panels = [];
    private int _frames;

    public void Look(List<Canvas> canvases, Vector2 screen)
    {
        if (_frames++ % FramesBetweenLooks != 0)
            return;

        _panels.Clear();
        foreach (var canvas in canvases)
        {
            if (canvas is { IsInWorld: false, IsRoot: true })
                Collect(canvas, canvas.Order, screen);
        }
    }

    public bool Cover(Area words, int order)
    {
        foreach (var panel in _panels)
        {
            if (panel.Order > order && panel.Area.Overlaps(words))
                return true;
        }

        return false;
    }

    /// <summary>Where something that takes so much room around it lies on no panel: as near as can be on the way to a goal.</summary>
    public Vector2 FindClear(Area room, Vector2 from, Vector2 goal)
    {
        var share = 0f; // of the way
        for (var i = 0; i < _panels.Count; i++)
        {
            // The panel grown by the room is what the point itself must leave.
            var place = Vector2.Lerp(from, goal, share);
            var (min, max) = (_panels[i].Area.Min - room.Max, _panels[i].Area.Max - room.Min);
            if (!new Area(min, max).Grow(-Touch).Contains(place))
                continue;

            share = Math.Min(Leave(from.X, goal.X, min.X, max.X), Leave(from.Y, goal.Y, min.Y, max.Y));
            if (share >= 1)
                return from; // it covers the goal as well
            i = -1; // another one may lie there
        }

        return Vector2.Lerp(from, goal, share);

        static float Leave(float from, float goal, float min, float max) =>
            goal > from ? (max - from) / (goal - from) : goal < from ? (from - min) / (from - goal) : float.MaxValue;
    }

    /// <summary>A shade over the whole screen is no panel, but what stands on it is.</summary>
    private void Collect(Widget widget, int order, Vector2 screen)
    {
        if (!widget.IsOn || widget.Alpha < LeastAlpha || widget is WorldPin)
            return;

        if (widget.IsPanel && widget.Rect.World is var area && area.Width < screen.X)
        {
            _panels.Add((area, order));
            return;
        }

        var children = widget.Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Transform is RectTransform rect)
                Collect(rect.Widget, order, screen);
        }
    }
}
