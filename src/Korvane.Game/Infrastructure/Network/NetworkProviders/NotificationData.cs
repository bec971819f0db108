namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>A short notice, from the server or from a service of the client.</summary>
/// <param name="ShowTime">Seconds; 0 leaves it to the notification service.</param>
/// <param name="Message">A text key, or the text itself.</param>
/// <param name="IsLocalizedParams">Some parameters are text keys, those whose bit is set in the mask.</param>
public readonly record struct NotificationData(
    ENotificationType Type, float ShowTime, string Message, bool IsLocalizedMessage, string[]? Parameters,
    bool IsLocalizedParams, int LocalizedParamsMask)
{
    public const int AllParametersMask = -1;

    public NotificationData(ENotificationType type, string message, bool isLocalized, float showTime = 0)
        : this(type, showTime, message, isLocalized, null, false, AllParametersMask)
    {
    }
}
