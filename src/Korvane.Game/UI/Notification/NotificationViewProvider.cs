/*
 * Names NotificationView as the view that the generic base provider serves.
 */
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.UI.Notification;

public sealed class NotificationViewProvider : BaseViewProvider<NotificationView>;
