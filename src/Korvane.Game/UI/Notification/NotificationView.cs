using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Notification;

/// <summary>The place for notices, at the upper edge. The next one may come while the last is still leaving.</summary>
public sealed class NotificationView : BaseView
{
    public NotificationView() => SharesKeys = true;

    public event Action? NotificationClosed;

    public void ShowNotification(ENotificationType type, float seconds, string message, Action? callback)
    {
        var notice = new NotificationUI(type, message, callback);
        notice.Closing += () => NotificationClosed?.Invoke();
        var top = Host.Scenes.FindAll<NoticeCeiling>().Select(static ceiling => ceiling.Top).DefaultIfEmpty(HudPlaces.NoticeTop).Max();
        Add(notice.At(Place.Top(top)));
        notice.Show(seconds, top);
        Host.Audio?.PlayInstanceOnce(type == ENotificationType.Error ? "event:/UI/Error" : "event:/UI/Notice");
    }

    /// <summary>What it still shows would be old news when it opens again.</summary>
    public override void Deactivate()
    {
        Object.DestroyChildren();
        base.Deactivate();
    }
}
