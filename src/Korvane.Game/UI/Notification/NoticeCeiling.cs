namespace Korvane.Game.UI.Notification;

/// <summary>
/// On what must stay readable: while it is shown, notices come at this height, and those that are there already move. The lowest of
/// several counts. A call keeps its height, and goes beside a panel as they do.
/// </summary>
/// <param name="top">Canvas units from the upper edge to the notices.</param>
/// <param name="left">The same from the left edge, for a panel beside which they have room.</param>
/// <param name="right">And from the right edge.</param>
public sealed class NoticeCeiling(float top, float left = 0, float right = 0) : Component
{
    public float Top => top;
    public float Left => left;
    public float Right => right;

    /// <summary>How far such panels reach in from both sides of the screen.</summary>
    public static (float Left, float Right) FindSides(Host host)
    {
        var ceilings = host.Scenes.FindAll<NoticeCeiling>();
        return (ceilings.Select(static ceiling => ceiling.Left).DefaultIfEmpty().Max(), ceilings.Select(static ceiling => ceiling.Right).DefaultIfEmpty().Max());
    }

    protected override void OnEnabled() => MakeRoom();
    protected override void OnDisabled() => MakeRoom();

    private void MakeRoom()
    {
        Host.Scenes.Find<NotificationView>()?.MakeRoom();
        Host.Scenes.Find<Phone.CallView>()?.MakeRoom();
    }
}
