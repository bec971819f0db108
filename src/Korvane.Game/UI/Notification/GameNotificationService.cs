/*
 * Extends the notification service by one step: once the parameters of a notice are localized,
 * mentions of players in them are replaced by names.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Localization;
using Quillon.Messaging;

namespace Korvane.Game.UI.Notification;

/// <summary>In the city, mentions of players become their names.</summary>
public sealed class GameNotificationService(
    INicknamesService nicknames, IConfigService configs, ILocalizationController localization, Texts texts,
    NotificationPresenter presenter, ICurtainService curtain, ISubscriber<NotificationMessage> messages, EScope scope, Clock time)
    : NotificationService(configs, localization, texts, presenter, curtain, messages, scope, time)
{
    /// <summary>
    /// ShowNext calls this when the notice's turn comes, so names are written then and not when it
    /// was queued. Amounts of money are translated afterwards.
    /// </summary>
    protected override string[] PrepareParameters(NotificationData data) => nicknames.WriteNames(base.PrepareParameters(data));
}
