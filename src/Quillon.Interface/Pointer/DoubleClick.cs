namespace Quillon.Interface.Pointer;

/// <summary>
/// Many people click twice where once is enough, so the second half is about what the first has clicked. What has come up in its
/// place since, such as the question whether one is sure, nobody can have read.
/// </summary>
internal sealed class DoubleClick
{
    private const double Seconds = 0.3; // from the first click to the second press
    private const double RowSeconds = 0.45; // from a press that wasn't heard to the end of the next click

    private readonly List<Widget> _clicked = []; // the widget, and then all that it lies in
    private object? _subject;
    private double _end = double.NegativeInfinity, _rowEnd = double.NegativeInfinity;
    private bool _isRow; // of clicks, one soon after the other

    public void Begin(Widget clicked, double now)
    {
        _isRow = now < _rowEnd && IsAbout(clicked);
        (_subject, _end, _rowEnd) = ((clicked as Control)?.Subject, now + Seconds, _isRow ? now + RowSeconds : double.NegativeInfinity);
        _clicked.Clear();
        for (var widget = clicked; widget is not null; widget = widget.ParentWidget)
            _clicked.Add(widget);
    }

    /// <summary>Somebody still clicks on, or holds the key.</summary>
    public void GoOn(double now) => (_end, _isRow) = (now + Seconds, false);

    /// <summary>
    /// Who hears a press that comes before the end. The second half pays nothing, but whoever clicks on and on after it buys several, and
    /// each further click counts. What has come up since hears nothing until they pause.
    /// </summary>
    /// <param name="widget">Null for nothing that can be clicked, such as what covers a screen until the server has answered.</param>
    /// <param name="wasThere">When the first one came.</param>
    public bool IsHeardBy(Widget? widget, bool wasThere, double now)
    {
        if (IsAbout(widget))
        {
            if (widget is not Control { ClicksOnce: true } || _isRow)
                return true;

            _rowEnd = now + RowSeconds;
            return false;
        }

        if (!wasThere && widget is not null)
            GoOn(now);
        return wasThere;
    }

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
