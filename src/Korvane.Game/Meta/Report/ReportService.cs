/*
 * Sends a message to the staff through the common network provider and turns the answer into a
 * notice. SubmitReport passes OnReportSubmitted along as the callback, and that picks one of four
 * ready-made notices by the result.
 */
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Report;

/// <summary>Tells the staff something.</summary>
public interface IReportService
{
    /// <summary>A notice says whether it arrived.</summary>
    void SubmitReport(string message);
}

/// <inheritdoc cref="IReportService"/>
public sealed class ReportService(Own<INetworkCommonProvider> common, INotificationService notices) : IReportService
{
    /// <summary>
    /// A notice carries nothing of the message itself, so the same four instances serve every
    /// report.
    /// </summary>
    private static readonly NotificationData Success = new(ENotificationType.Success, "_notificationsReportSentSuccess", isLocalized: true);
    private static readonly NotificationData Error = new(ENotificationType.Error, "_notificationsReportSendFailed", isLocalized: true);
    private static readonly NotificationData Cooldown = new(ENotificationType.Warning, "_notificationsReportCooldown", isLocalized: true);
    private static readonly NotificationData TooMany = new(ENotificationType.Warning, "_notificationsReportTooMany", isLocalized: true);

    public void SubmitReport(string message)
    {
        // Blank text ends here: no request goes out and no notice appears.
        if (!string.IsNullOrWhiteSpace(message))
            common.Value?.SubmitReport(message, OnReportSubmitted);
    }

    /// <summary>
    /// Results without an arm of their own, such as one added to the enum later, are shown as
    /// Error.
    /// </summary>
    private void OnReportSubmitted(EReportSubmitResult result) => notices.AddNotification(result switch
    {
        EReportSubmitResult.Success => Success,
        EReportSubmitResult.Cooldown => Cooldown,
        EReportSubmitResult.TooMany => TooMany,
        _ => Error,
    });
}
