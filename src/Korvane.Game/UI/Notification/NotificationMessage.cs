using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.UI.Notification;

/// <summary>Publish one to show a notice. The callback runs when the player presses the notice's button.</summary>
public readonly record struct NotificationMessage(NotificationData Data, Action? Callback = null)
{
    public bool Equals(NotificationMessage other) => Data.Equals(other.Data);

    public override int GetHashCode() => Data.GetHashCode();
}
