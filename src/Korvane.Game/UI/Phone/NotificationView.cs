using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Phone;

/// <summary>A line that slides in below the phone's status bar, and out again by itself.</summary>
public sealed class NotificationView : Row
{
    private const float SourceYPosition = 60, TargetYPosition = -48; // hidden above the edge, and shown
    private const float Aside = 54; // what leads back and away stays in reach
    private const float AnimationDuration = 0.25f, ShowingDuration = 2;

    private readonly Label _text = new() { Role = TextRole.Strong, Size = 13, Wraps = true, MaxLines = 2, Grow = 1 };
    private CancellationTokenSource? _cts; // null unless it waits to leave

    public NotificationView() : base(gap: 10, padding: new Edges(14, 10))
    {
        (Surface, Place) = (Surfaces.Solid, Place.TopEdge(new Edges(Aside, -SourceYPosition, Aside, 0)));
        Add(Pieces.Icon(MaterialIconKind.CheckCircle, 18, Palette.Good));
        Add(_text);
    }

    public void Show(string text)
    {
        Hide();
        _text.Text = text;
        _cts = new CancellationTokenSource();
        ShowAsync(_cts.Token).Forget();
    }

    public void Hide()
    {
        _cts?.Cancel();
        _cts?.Dispose();
        _cts = null;
        Host.Tweens.Kill(this);
        Rect.AnchoredPosition = new Vector2(Rect.AnchoredPosition.X, SourceYPosition);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Hide();
    }

    private async Task ShowAsync(CancellationToken token)
    {
        this.SlideTo(new Vector2(Rect.AnchoredPosition.X, TargetYPosition), AnimationDuration).With(Ease.OutCubic);
        if (await Host.Tasks.Delay(AnimationDuration + ShowingDuration, token).Quietly())
            this.SlideTo(new Vector2(Rect.AnchoredPosition.X, SourceYPosition), AnimationDuration).With(Ease.InCubic);
    }
}
