namespace Korvane.Game.UI.Notification;

/// <summary>
/// On what must stay readable: while it is shown, notices come at this height, and those that are there already move. The lowest of
/// several counts.
/// </summary>
/// <param name="top">Canvas units from the upper edge to the notices.</param>
/// <param name="left">The same from the left edge, for a panel beside which they have room.</param>
/// <param name="right">And from the right edge.</param>
public sealed class NoticeCeiling(float top, float left = 0, float right = 0) : Component
{
    public float Top => top;
    public float Left => left;
    public float Right => right;

    protected override void OnEnabled() => Host.Scenes.Find<NotificationView>()?.MakeRoom();
    protected override void OnDisabled() => Host.Scenes.Find<NotificationView>()?.MakeRoom();
}
