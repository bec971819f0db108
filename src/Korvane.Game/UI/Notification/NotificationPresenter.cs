/*
 * Stands between the notification service and its view, passing notices down and telling the
 * service when one has closed or a view is attached.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.UI.Notification;

public sealed class NotificationPresenter(IViewService views)
    : Presenter<NotificationView>(views.GetViewProvider<NotificationViewProvider>())
{
    /// <summary>There is room for the next notice.</summary>
    public event Action? NotificationClosed;

    public event Action? ViewReady;

    public bool IsReady => Screen.IsReady;

    public void OpenView() => Screen.Show();

    public void CloseView() => Screen.Hide();

    /// <summary>
    /// With no view this does nothing, so the service checks IsReady before it takes a notice from
    /// its lists.
    /// </summary>
    public void ShowNotification(ENotificationType type, float showTime, string message, Action? callback, bool waits) =>
        View?.ShowNotification(type, showTime, message, callback, waits);

    public void DismissNotification() => View?.DismissNotification();

    protected override void Attach(NotificationView view)
    {
        view.NotificationClosed += OnClosed;
        // Evaluated on each call, so a notice sees the current state of play.
        view.IsBusy = () => views.IsGamePlayed;
        // Comes last: the service answers by trying to show its next notice, which needs the
        // handler and IsBusy above.
        ViewReady?.Invoke();
    }

    protected override void Detach(NotificationView view) => view.NotificationClosed -= OnClosed;

    private void OnClosed() => NotificationClosed?.Invoke();
}
