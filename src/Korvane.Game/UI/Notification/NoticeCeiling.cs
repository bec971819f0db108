namespace Korvane.Game.UI.Notification;

/// <summary>On what must stay readable: while it is shown, notices come at this height. The lowest of several counts.</summary>
/// <param name="top">Canvas units from the upper edge to the notices.</param>
public sealed class NoticeCeiling(float top) : Component
{
    public float Top => top;
}
