using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.Notification;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Design;

/// <summary>
/// A window over the darkened world: its name, the cross that Escape presses, and below them whatever is added. As the
/// content of a view it also sounds when it comes and goes.
/// </summary>
public sealed class Window : Column
{
    private const float Beyond = 4_000; // further than any screen reaches, also while the window is still small

    private readonly float _shade;

    /// <param name="close">Null for one that its player may not leave.</param>
    /// <param name="openedBy">The action whose key opens this window, such as "Shared/Phone". It closes it as well.</param>
    /// <param name="beside">Stands between the name and the cross, such as a search.</param>
    /// <param name="shade">How dark the world becomes. At 0 the pointer reaches it.</param>
    public Window(string titleKey, Action? close = null, string? openedBy = null, Widget? beside = null, float shade = 0.55f)
        : base(gap: 16, padding: new Edges(28, 22, 28, 26))
    {
        (Surface, Place, LeastMargin, _shade) = (Surfaces.Glass, Place.Center(), 10, shade);
        Title = new Label(titleKey, TextRole.Heading) { MaxLines = 1, Grow = 1 };
        var top = new Row(gap: 16) { Title };
        if (beside is not null)
            top.Add(beside);
        if (close is not null)
            top.Add(new Cross(close, openedBy));
        Add(top);
        Object.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow));
    }

    /// <summary>For a name that is no key, such as that of a family.</summary>
    public Label Title { get; }

    public static void PlaySound(Host host, bool isOpening) =>
        host.Audio?.PlayInstanceOnce(isOpening ? "event:/UI/Open" : "event:/UI/Close");

    protected override bool Hits(System.Numerics.Vector2 local) => _shade > 0 || base.Hits(local);

    protected override void OnPaint(DrawList list)
    {
        if (_shade > 0)
            list.Box(Rect.Local.Grow(Beyond), Palette.Night.WithAlpha(_shade));
        base.OnPaint(list);
    }

    /// <summary>Silent, because the window itself is heard.</summary>
    internal sealed class Cross : Button
    {
        public Cross(Action close, string? openedBy) : base(Icons.Get(MaterialIconKind.Close), close, Tone.Quiet) =>
            (Shortcut, ActionShortcut, IsAside) = ("escape", openedBy, true);
    }
}
