using System.Numerics;

namespace Quillon.Interface.Keys;

/// <summary>How controls lie to each other, for keys that lead from one to the next.</summary>
internal static class Neighbours
{
    /// <summary>
    /// The nearest one that way; inside a list first, so that it scrolls before the focus leaves it. Where none lies straight ahead,
    /// what is beside the way in the same panel goes before the next panel. Who goes sideways from a grid's last line, which may be
    /// short, means the lines above only if nothing else lies there.
    /// </summary>
    public static Widget? FindNext(List<Widget> controls, Widget focus, Vector2 way)
    {
        if (way.X == 0 || focus.ParentWidget is not Grid grid)
            return FindNear(controls, focus, way);

        return FindNear([.. controls.Where(widget => widget.ParentWidget != grid || SharedWidth(focus, widget, way) >= 1)], focus, way)
            ?? FindNear(controls, focus, way);
    }

    /// <summary>The one in sight that is nearest to a place, of those in a row, column or list.</summary>
    public static Widget? FindNearest(List<Widget> controls, Widget? around, Vector2 place)
    {
        var (best, least) = ((Widget?)null, float.MaxValue);
        if (around is null)
            return best;

        foreach (var widget in controls)
        {
            var distance = Vector2.Distance(widget.Rect.World.Center, place);
            if (distance < least && (widget.ParentWidget == around || FindList(widget) == around) && IsInSight(widget))
                (best, least) = (widget, distance);
        }

        return best;
    }

    public static (Vector2 Center, Widget? Around, ScrollView? List) PlaceOf(Widget widget) => (widget.Rect.World.Center, widget.ParentWidget, FindList(widget));

    /// <summary>No list has scrolled it away.</summary>
    public static bool IsInSight(Widget widget)
    {
        var center = widget.Rect.World.Center;
        for (var list = FindList(widget); list is not null; list = FindList(list))
        {
            if (!list.Rect.Contains(center))
                return false;
        }

        return true;
    }

    /// <summary>The one around it; null for none.</summary>
    public static ScrollView? FindList(Widget widget)
    {
        var parent = widget.ParentWidget;
        while (parent is not null and not ScrollView)
            parent = parent.ParentWidget;
        return (ScrollView?)parent;
    }

    public static bool IsPartOf(Widget panel, Widget? widget)
    {
        while (widget is not null && widget != panel)
            widget = widget.ParentWidget;
        return widget is not null;
    }

    private static Widget? FindNear(List<Widget> controls, Widget focus, Vector2 way)
    {
        if (FindList(focus) is { } list && FindNext(controls, focus, way, widget => FindList(widget) == list) is { } listed)
            return listed;

        var next = FindNext(controls, focus, way, IsInSight);
        if (next is null || SharedWidth(focus, next, way) >= 1)
            return next;

        for (var panel = focus.ParentWidget; panel is not null && !IsPartOf(panel, next); panel = panel.ParentWidget)
        {
            if (FindNext(controls, focus, way, widget => IsPartOf(panel, widget) && IsInSight(widget)) is { } near)
                return near;
        }

        return FindNext(controls, focus, way, widget => IsInSight(widget) && !IsAlongside(focus, widget, way)) ?? next;
    }

    /// <summary>In a panel beside the one of the focus, and not beyond it.</summary>
    private static bool IsAlongside(Widget focus, Widget widget, Vector2 way)
    {
        var panel = focus;
        while (panel.ParentWidget is { } around && !IsPartOf(around, widget))
            panel = around;
        var (area, center) = (panel.Rect.World, widget.Rect.World.Center);
        return Vector2.Dot(center - area.Center, way) < Math.Abs(Vector2.Dot(area.Max - area.Min, way)) / 2;
    }

    private static Widget? FindNext(List<Widget> controls, Widget focus, Vector2 way, Func<Widget, bool> isAllowed)
    {
        var from = focus.Rect.World;
        var (best, least) = ((Widget?)null, float.MaxValue);
        foreach (var widget in controls)
        {
            var to = widget.Rect.World;
            var along = Vector2.Dot(to.Center - from.Center, way);
            if (widget == focus || along < 1 || !isAllowed(widget))
                continue;

            // One that lies beside the way has to be much nearer, and farther that way than the edge that is left.
            var shared = SharedWidth(focus, widget, way);
            var (isBeside, size) = (shared < 1, Math.Abs(Vector2.Dot(from.Max - from.Min, way)));
            if (isBeside && along < size / 2)
                continue;

            // Below a wide one lies all that it covers, so the first of them is as near as the one in its middle.
            var (apart, wider) = (Vector2.Abs(to.Center - from.Center), Vector2.Abs(to.Max - to.Min - from.Max + from.Min) / 2);
            var aside = Vector2.Dot(Vector2.Max(apart - wider, Vector2.Zero), new(Math.Abs(way.Y), Math.Abs(way.X)));
            var cost = along + 0.2f * aside + (isBeside ? along * 0.5f + size - 4 * shared : 0);
            if (cost < least)
                (best, least) = (widget, cost);
        }

        return best;
    }

    /// <summary>How much of it lies straight ahead; below zero it is the gap beside the way.</summary>
    private static float SharedWidth(Widget focus, Widget other, Vector2 way)
    {
        var (from, to) = (focus.Rect.World, other.Rect.World);
        var overlap = Vector2.Min(from.Max, to.Max) - Vector2.Max(from.Min, to.Min);
        return overlap.X * Math.Abs(way.Y) + overlap.Y * Math.Abs(way.X);
    }
}
