using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Notification;

/// <summary>The place for notices, at the upper edge. The next one may come while the last is still leaving.</summary>
public sealed class NotificationView : BaseView
{
    private const float Margin = 12;

    public NotificationView() => SharesKeys = true;

    private NotificationUI? _newest; // null until there was one

    public event Action? NotificationClosed;

    /// <summary>See <see cref="NotificationUI.IsBusy"/>.</summary>
    public Func<bool> IsBusy { get; set; } = static () => false;

    /// <param name="waits">Its time begins when somebody is there to read it, who may have been away for hours.</param>
    public void ShowNotification(ENotificationType type, float seconds, string message, Action? callback, bool waits = false)
    {
        var notice = new NotificationUI(type, message, callback) { IsBusy = IsBusy };
        notice.Closing += () => NotificationClosed?.Invoke();
        _newest = notice;
        Add(notice.At(Place.Top()));
        notice.Show(FindRoom(notice));
        notice.CountDownAsync(seconds, waits).Forget();
        Host.Audio?.PlayInstanceOnce(type == ENotificationType.Error ? "event:/UI/Error" : "event:/UI/Notice");
    }

    /// <summary>Something has opened that the notice would lie on, or closed.</summary>
    public void MakeRoom()
    {
        if (_newest is { IsDestroyed: false } notice)
            notice.MoveTo(FindRoom(notice));
    }

    private Vector2 FindRoom(NotificationUI notice)
    {
        var (left, right) = NoticeCeiling.FindSides(Host);
        var tops = Host.Scenes.FindAll<NoticeCeiling>().Select(static ceiling => ceiling.Top).DefaultIfEmpty(HudPlaces.NoticeTop).ToArray();
        var screen = Interface.ScreenSize.X / Interface.Scale;
        notice.Width = Math.Min(HudPlaces.Notice.Width, screen - left - right - 2 * Margin);
        // On a narrow screen it would lie on what there is to do, which only a window hides.
        var beyond = tops.Min() < HudPlaces.NoticeTop ? 0 : Math.Max((screen + notice.Width) / 2 + Margin - (screen - Pieces.Edge - HudPlaces.Task.Width), 0);
        return new((left - right) / 2 - beyond, -tops.Max());
    }

    /// <summary>Makes room before its time is over.</summary>
    public void DismissNotification() => _newest?.Close();

    /// <summary>What it still shows would be old news when it opens again.</summary>
    public override void Deactivate()
    {
        Object.DestroyChildren();
        _newest = null;
        base.Deactivate();
    }
}
