using System.Numerics;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Alert;

/// <summary>Shows announcements one after the other.</summary>
public sealed class AlertView : BaseView, IUpdate
{
    private const float Top = 96, FadeSeconds = 0.35f;

    private readonly Queue<Template> _queue = new();
    private AlertElement? _shown;
    private float _timeLeft;

    public void Show(Template prefab)
    {
        _queue.Enqueue(prefab);
        if (_shown is null)
            ShowNext();
    }

    public void Update(float delta)
    {
        if (_shown is not null && (_timeLeft -= delta) <= 0)
            Close();
    }

    private void Close()
    {
        if (_shown is not { } leaving)
            return;

        _shown = null;
        leaving.FadeTo(0, FadeSeconds).OnEnd(leaving.Object.Destroy);
        ShowNext();
    }

    private void ShowNext()
    {
        if (!_queue.TryDequeue(out var prefab))
            return;

        _shown = prefab.Build().Get<AlertElement>();
        _shown.Add(new Button(Icons.Get(MaterialIconKind.Close), Close, Tone.Quiet).Floating(Place.TopRight(6, 6)));
        _timeLeft = _shown.ShowTime;
        Add(_shown.At(Place.Top(Top)).Faded(0));
        _shown.Rect.AnchoredPosition = new Vector2(0, 20 - Top);
        _shown.FadeTo(1, FadeSeconds);
        _shown.SlideTo(new Vector2(0, -Top), FadeSeconds).With(Ease.OutCubic);
        Host.PlaySound("event:/UI/Notice");
    }
}
