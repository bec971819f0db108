using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.PopUp;

/// <summary>A window over everything else. It is answered once, however often a button is pressed, and then goes away.</summary>
public class PopUp : Canvas
{
    private const float WindowWidth = 420, ButtonHeight = 46, FadeSeconds = 0.15f, SettleSeconds = 0.3f;

    private readonly Label _headerText = new() { Role = TextRole.Title, Wraps = true };
    private readonly Label _contentText = new() { Color = Palette.Dim, Wraps = true, Visible = false };
    private readonly Column _window;
    private double _openSince;
    private bool _isAnswered;

    /// <summary>One that only tells something.</summary>
    public PopUp() : this("_popUpClose") => AddButtons(CloseButton);

    protected PopUp(string closeKey)
    {
        (FreesCursor, IsUnasked) = (true, true);
        CloseButton = new Button(closeKey, () => Answer(Decline)) { Shortcut = "escape" };
        Add(Pieces.Shade(0.5f));
        Add(_window = new Column(gap: 14, padding: 28) { _headerText, _contentText, new Spacer(2f) }
            .Painted(Surfaces.Glass).At(Place.Center()).Sized(WindowWidth));
    }

    /// <summary>After the answer. Not when another one takes its place.</summary>
    public event Action? Closing;

    protected Button CloseButton { get; }

    public void SetHeader(string text) => _headerText.Text = text;

    public void SetContent(string text) => (_contentText.Text, _contentText.Visible) = (text, text.Length > 0);

    public virtual void Close()
    {
        Closing?.Invoke();
        Closing = null;
        Object.Destroy();
    }

    /// <summary>What the close button and Escape say.</summary>
    protected virtual void Decline() { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (_openSince, Alpha) = (Host.Time.RealTime, 0);
        this.FadeTo(1, FadeSeconds);
        _window.Transform.LocalScale = new(0.96f);
        _window.Transform.ScaleTo(1, FadeSeconds).With(Ease.OutCubic).Unscaled();
    }

    protected void AddBody(Widget body) => _window.Add(body);

    protected void AddButtons(params ReadOnlySpan<Button> buttons)
    {
        var row = new Grid(buttons.Length, gap: 12);
        foreach (var button in buttons)
            row.Add(button.Sized(height: ButtonHeight));
        AddBody(row);
    }

    protected void Answer(Action answer)
    {
        // It may have come up below a click that was meant for something else.
        if (_isAnswered || Host.Time.RealTime < _openSince + SettleSeconds)
            return;

        _isAnswered = true;
        try
        {
            answer();
        }
        finally
        {
            Close();
        }
    }
}
