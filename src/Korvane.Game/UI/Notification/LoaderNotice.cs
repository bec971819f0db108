using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Scopes;

namespace Korvane.Game.UI.Notification;

/// <summary>Says that no answer came, so that nobody takes the silence for a yes.</summary>
public sealed class LoaderNotice(LoaderViewService loader, INotificationService notices) : IScopeStart, IDisposable
{
    public void OnScopeStart() => loader.GaveUp += Tell;

    public void Dispose() => loader.GaveUp -= Tell;

    private void Tell() => notices.AddNotification(new NotificationData(ENotificationType.Warning, "_waitNoAnswer", isLocalized: true));
}
