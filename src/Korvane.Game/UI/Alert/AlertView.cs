using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Alert;

/// <summary>Shows announcements one after the other. While a window hides them, they wait, and none loses any of its time.</summary>
public sealed class AlertView : BaseView, IUpdate
{
    private const float FadeSeconds = 0.35f, Rise = 20;

    private readonly Queue<Template> _queue = new();
    private AlertElement? _shown; // null while there is none
    private float _timeLeft;

    public void Show(Template prefab)
    {
        _queue.Enqueue(prefab);
        ShowNext();
    }

    public void Update(float delta)
    {
        if (_shown is null)
        {
            ShowNext();
            return;
        }

        _timeLeft -= delta;
        if (_timeLeft <= 0 || _shown.IsDestroyed)
            Close();
        else // two of them never show at once, so it fades within its own time
            _shown.Alpha = Math.Min(1, Math.Min(_timeLeft, _shown.ShowTime - _timeLeft) / FadeSeconds);
    }

    private void Close()
    {
        _shown?.Object.Destroy();
        _shown = null;
        ShowNext();
    }

    private void ShowNext()
    {
        while (Enabled && _shown is null && _queue.TryDequeue(out var prefab))
        {
            try
            {
                Open(prefab.Build().Get<AlertElement>());
            }
            catch (Exception e) // or none would ever show again
            {
                Log.Error($"The announcement {prefab.Name} could not be built", e);
            }
        }
    }

    private void Open(AlertElement alert)
    {
        (_shown, _timeLeft) = (alert, alert.ShowTime);
        alert.Add(new Button(Icons.Get(MaterialIconKind.Close), Close, Tone.Quiet).Floating(Place.TopRight(6, 6)));
        Add(alert.At(HudPlaces.Announcement).Faded(0));
        var place = HudPlaces.Announcement.Place.Offset;
        alert.Rect.AnchoredPosition = place - new Vector2(0, Rise);
        alert.SlideTo(place, FadeSeconds).With(Ease.OutCubic);
        Host.Audio?.PlayInstanceOnce("event:/UI/Notice");
    }
}
