/*
 * Holds what a feature's configuration says about a notice and turns it into the NotificationData
 * that the notification service shows.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.UI.Notification;

/// <summary>A notice whose text is fixed in a feature's configuration.</summary>
public sealed record NotificationConfig
{
    public ENotificationType NotificationType { get; init; }

    /// <summary>Seconds; 0 leaves it to the notification service.</summary>
    public float ShowTime { get; init; }

    /// <summary>
    /// NotificationService drops a notice with an empty message, so one without a key doesn't
    /// appear.
    /// </summary>
    public string LocalizationKey { get; init; } = "";
    public string[] Parameters { get; init; } = [];
    public bool IsLocalizedMessage { get; init; } = true;
    public bool IsLocalizedParameters { get; init; }

    /// <summary>
    /// These leave ShowTime at 0, so the service works out the seconds from the length of the text.
    /// </summary>
    public static NotificationConfig Log(string key) => Of(ENotificationType.Log, key);
    public static NotificationConfig Success(string key) => Of(ENotificationType.Success, key);
    public static NotificationConfig Warning(string key) => Of(ENotificationType.Warning, key);

    public NotificationData CreateData() => CreateDataWithOverloadParameters(Parameters);

    /// <summary>
    /// The given parameters replace the configured ones, for values known only at run time. The
    /// mask counts only if IsLocalizedParameters is true; NotificationService ignores it otherwise.
    /// </summary>
    public NotificationData CreateDataWithOverloadParameters(
        string[] parameters, int mask = NotificationData.AllParametersMask) =>
        new(NotificationType, ShowTime, LocalizationKey, IsLocalizedMessage, parameters, IsLocalizedParameters, mask);

    private static NotificationConfig Of(ENotificationType type, string key) => new() { NotificationType = type, LocalizationKey = key };
}
