using Korvane.Game.UI.Design;
using Quillon;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.PopUp;

/// <summary>
/// A question over everything else. It is answered once, however often a button is pressed, and then goes away.
/// </summary>
public abstract class PopUp : Canvas
{
    private const float WindowWidth = 420, FadeSeconds = 0.15f, DoubleClickSeconds = 0.3f;

    private readonly Column _window;
    private double _openSince;
    private bool _isAnswered;

    protected PopUp(string header, string content)
    {
        FreesCursor = true;
        Add(Pieces.Shade(0.5f));
        Add(_window = new Column(gap: 14, padding: 28)
        {
            new Label { Text = header, Role = TextRole.Title, Wraps = true },
            new Label { Text = content, Color = Palette.Dim, Wraps = true, Visible = content.Length > 0 },
            new Spacer(2f),
        }.Painted(Surfaces.Glass).At(Place.Center()).Sized(WindowWidth));
    }

    /// <summary>What the close button and Escape say.</summary>
    public abstract void Decline();

    protected override void OnStarted()
    {
        (_openSince, Alpha) = (Host.Time.RealTime, 0);
        this.FadeTo(1, FadeSeconds);
        _window.Transform.LocalScale = new(0.96f);
        _window.Transform.ScaleTo(1, FadeSeconds).With(Ease.OutCubic).Unscaled();
    }

    protected void AddBody(Widget body) => _window.Add(body);

    protected void AddButtons(params ReadOnlySpan<Button> buttons)
    {
        var row = new Row(gap: 12);
        foreach (var button in buttons)
            row.Add(button.Growing().Sized(height: 46));
        AddBody(row);
    }

    protected void Answer(Action answer)
    {
        // The second half of a double click on the question before this one doesn't count.
        if (_isAnswered || Host.Time.RealTime < _openSince + DoubleClickSeconds)
            return;

        _isAnswered = true;
        answer();
        Object.Destroy();
    }
}
