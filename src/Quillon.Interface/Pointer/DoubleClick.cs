namespace Quillon.Interface.Pointer;

/// <summary>
/// Many people click twice where once is enough, so the second half is about what the first has clicked. What has come up in its
/// place since, such as the question whether one is sure, nobody can have read.
/// </summary>
internal sealed class DoubleClick
{
    private const double Seconds = 0.3; // from the first click to the second press

    private readonly List<Widget> _clicked = []; // the widget, and then all that it lies in
    private object? _subject;
    private double _end = double.NegativeInfinity;

    public void Begin(Widget clicked, double now)
    {
        (_subject, _end) = ((clicked as Control)?.Subject, now + Seconds);
        _clicked.Clear();
        for (var widget = clicked; widget is not null; widget = widget.ParentWidget)
            _clicked.Add(widget);
    }

    /// <summary>A key that is held goes on with it.</summary>
    public void GoOn(double now) => _end = now + Seconds;

    public bool IsOver(double now) => now >= _end;

    /// <summary>Whether this is what was clicked. Where a list was filled anew, it is what has the same place in it.</summary>
    public bool IsAbout(Widget? widget)
    {
        if (!Equals((widget as Control)?.Subject, _subject))
            return false;

        foreach (var clicked in _clicked)
        {
            if (!clicked.IsDestroyed)
                return widget == clicked;
            widget = widget?.ParentWidget;
        }

        return false;
    }
}
