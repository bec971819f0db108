using Korvane.Game.UI.AdminPanel.Widgets;
using Quillon.Interface;

namespace Korvane.Game.UI.AdminPanel.Tabs;

/// <summary>A page for developers, which its presenter fills with controls each time it is opened.</summary>
public abstract class AdminWidgetsPageView : AdminTabPageView
{
    private readonly Column _widgets = new(gap: 8, padding: new Edges(0, 0, 12, 12));

    protected AdminWidgetsPageView() => Add(new ScrollView { _widgets }.Growing());

    /// <param name="parent">A row of the page; by default it gets one of its own.</param>
    public T SpawnWidget<T>(AdminHorizontalGroupWidget? parent = null) where T : AdminWidget, new()
    {
        var widget = new T();
        if (parent is null)
            _widgets.Add(widget);
        else
            parent.Add(widget.Growing());
        return widget;
    }

    public void ClearWidgets() => _widgets.Object.DestroyChildren();
}

public sealed class AdminCodePageView : AdminWidgetsPageView;

public sealed class AdminTestPageView : AdminWidgetsPageView;
