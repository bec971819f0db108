namespace Korvane.Game.UI.Notification;

/// <summary>On a bar at the upper edge that must stay readable: while it is shown, notices come below it.</summary>
/// <param name="top">Canvas units from the upper edge to the notices.</param>
public sealed class NoticeCeiling(float top) : Component
{
    public float Top => top;
}
