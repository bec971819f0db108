using System.Numerics;

namespace Quillon.Interface;

/// <summary>
/// Where panels lie on the screen, so that words which hang in the world don't run below them. Looked up a few times a second.
/// </summary>
internal sealed class PanelsAbove
{
    private const int FramesBetweenLooks = 6;
    private const float LeastAlpha = 0.3f;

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

    /// <summary>A shade over the whole screen is no panel, but what stands on it is.</summary>
    private void Collect(Widget widget, int order, Vector2 screen)
    {
        if (!widget.IsOn || widget.Alpha < LeastAlpha || widget is WorldPin)
            return;

        if (widget.Surface is not null && widget.Rect.World is var area && area.Width < screen.X)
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
