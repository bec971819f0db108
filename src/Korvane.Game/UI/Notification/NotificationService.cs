using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Scope;
using Quillon.Localization;
using Quillon.Messaging;
using Quillon.Scopes;

namespace Korvane.Game.UI.Notification;

public sealed class NotificationService : INotificationService, IScopeStart, IDisposable
{
    private readonly Queue<NotificationMessage> _notificationQueue = new();
    private readonly ILocalizationController _localization;
    private readonly Texts _texts;
    private readonly NotificationPresenter _presenter;
    private readonly ICurtainService _curtain;
    private readonly ISubscriber<NotificationMessage> _messages;
    private readonly EScope _scope;
    private readonly INicknamesService? _nicknames; // null in the menu, where nobody else is around
    private NotificationServiceConfig _config = new();
    private IDisposable? _subscription;
    private NotificationMessage? _current; // null while there is room on the screen

    public NotificationService(
        IConfigService configs, ILocalizationController localization, Texts texts, NotificationPresenter presenter,
        ICurtainService curtain, ISubscriber<NotificationMessage> messages, EScope scope, INicknamesService? nicknames = null)
    {
        (_localization, _texts, _presenter, _curtain) = (localization, texts, presenter, curtain);
        (_messages, _scope, _nicknames) = (messages, scope, nicknames);
        configs.GetOnScopeLoaded<NotificationServiceConfig>(scope, config => _config = config);
    }

    public void OnScopeStart()
    {
        _subscription = _messages.Subscribe(AddNotification);
        _presenter.NotificationClosed += OnClosed;
        _curtain.Hidden += ShowNext;
        if (_scope == EScope.Menu)
            _presenter.OpenView(); // the game opens it for its player, with the rest of the HUD
    }

    public void Dispose()
    {
        _subscription?.Dispose();
        _presenter.NotificationClosed -= OnClosed;
        _curtain.Hidden -= ShowNext;
    }

    public void AddNotification(NotificationConfig notification) => AddNotification(notification.CreateData());

    public void AddNotification(NotificationData data) => AddNotification(new NotificationMessage(data));

    public void AddNotification(NotificationMessage notificationMessage)
    {
        var message = notificationMessage.Data.Message;
        if (message.Length == 0 || _current?.Data.Message == message || _notificationQueue.Any(waiting => waiting.Data.Message == message))
            return;

        _notificationQueue.Enqueue(notificationMessage);
        ShowNext();
    }

    private void OnClosed()
    {
        _current = null;
        ShowNext();
    }

    private void ShowNext()
    {
        if (_current is not null || !_presenter.IsReady || _curtain.IsShown || !_notificationQueue.TryDequeue(out var next))
            return;

        _current = next;
        var showTime = next.Data.ShowTime == 0 ? _config.DefaultShowTime : next.Data.ShowTime;
        _presenter.ShowNotification(next.Data.Type, showTime, TextOf(next.Data), next.Callback);
    }

    private string TextOf(NotificationData data)
    {
        var parameters = data.Parameters ?? [];
        if (data.IsLocalizedParams)
            parameters = _localization.LocalizeParameters(parameters, data.LocalizedParamsMask);
        parameters = _nicknames.WriteNames(parameters);

        if (data.IsLocalizedMessage)
            return _localization.GetFormattedLocalizedString(data.Message, parameters);
        return parameters.Length > 0 ? _texts.Fill(data.Message, parameters) : data.Message;
    }
}
