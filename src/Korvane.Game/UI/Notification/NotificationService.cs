using Korvane.Game.Core.Money;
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

public class NotificationService : INotificationService, IScopeStart, IDisposable
{
    private const float SecondsToAnswer = 1.5f, SecondsToRead = 2;

    private readonly Queue<NotificationMessage> _notificationQueue = new();
    private readonly ILocalizationController _localization;
    private readonly Texts _texts;
    private readonly NotificationPresenter _presenter;
    private readonly ICurtainService _curtain;
    private readonly ISubscriber<NotificationMessage> _messages;
    private readonly EScope _scope;
    private readonly Clock _time;
    private NotificationServiceConfig _config = new();
    private IDisposable? _subscription;
    private NotificationMessage? _current; // null while there is room on the screen
    private NotificationMessage? _answer; // comes before the queue
    private double _answerUntil, _shownAt;
    private bool _isCurrentAnswer;

    public NotificationService(
        IConfigService configs, ILocalizationController localization, Texts texts, NotificationPresenter presenter,
        ICurtainService curtain, ISubscriber<NotificationMessage> messages, EScope scope, Clock time)
    {
        (_localization, _texts, _presenter, _curtain) = (localization, texts, presenter, curtain);
        (_messages, _scope, _time) = (messages, scope, time);
        configs.GetOnScopeLoaded<NotificationServiceConfig>(scope, config => _config = config);
    }

    public void OnScopeStart()
    {
        _subscription = _messages.Subscribe(AddNotification);
        _presenter.NotificationClosed += OnClosed;
        _presenter.ViewReady += OnClosed; // what a closed screen still showed is gone
        _curtain.Hidden += ShowNext;
        if (_scope == EScope.Menu)
            _presenter.OpenView(); // the game opens it for its player, with the rest of the HUD
    }

    public void Dispose()
    {
        _subscription?.Dispose();
        _presenter.NotificationClosed -= OnClosed;
        _presenter.ViewReady -= OnClosed;
        _curtain.Hidden -= ShowNext;
        _presenter.CloseView();
    }

    public void AddNotification(NotificationConfig notification) => AddNotification(notification.CreateData());

    public void AddNotification(NotificationData data) => AddNotification(new NotificationMessage(data));

    public void AddNotification(NotificationMessage notificationMessage)
    {
        var (message, isAnswer) = (notificationMessage.Data.Message, _time.RealTime < _answerUntil && _answer is null);
        if (string.IsNullOrEmpty(message) || (_current is { } shown && IsSame(shown)) || _notificationQueue.Any(IsSame))
            return;

        if (_scope == EScope.Menu) // there each one answers what the player has done last
            Dismiss();
        if (isAnswer)
            MakeWayFor(notificationMessage);
        else
            _notificationQueue.Enqueue(notificationMessage);
        ShowNext();

        // Whoever sells the next fish reads its price and not that of the last one.
        bool IsSame(NotificationMessage other) => other.Data.Message == message
            && (!isAnswer || (other.Data.Parameters ?? []).SequenceEqual(notificationMessage.Data.Parameters ?? []));
    }

    /// <summary>The player has just done something, so the next notice is about that: it comes at once, whatever else waits.</summary>
    public void ExpectAnswer() => _answerUntil = _time.RealTime + SecondsToAnswer;

    public void Dismiss()
    {
        _notificationQueue.Clear();
        if (_current is not null)
            _presenter.DismissNotification();
    }

    protected virtual string[] PrepareParameters(NotificationData data) => data.IsLocalizedParams
        ? _localization.LocalizeParameters(data.Parameters ?? [], data.LocalizedParamsMask)
        : data.Parameters ?? [];

    /// <summary>What nobody has had time to read comes again, unless it is the answer to something earlier.</summary>
    private void MakeWayFor(NotificationMessage answer)
    {
        (_answer, _answerUntil) = (answer, 0);
        if (_current is not { } shown)
            return;

        if (!_isCurrentAnswer && _time.RealTime - _shownAt < SecondsToRead)
            _notificationQueue.Enqueue(shown);
        _presenter.DismissNotification();
    }

    private void OnClosed()
    {
        _current = null;
        ShowNext();
    }

    private void ShowNext()
    {
        if (_current is not null || !_presenter.IsReady || _curtain.IsShown)
            return;

        _isCurrentAnswer = _answer is not null;
        if (_answer is not { } next && !_notificationQueue.TryDequeue(out next))
            return;

        (_current, _answer, _shownAt) = (next, null, _time.RealTime);
        var showTime = next.Data.ShowTime == 0 ? _config.DefaultShowTime : next.Data.ShowTime;
        _presenter.ShowNotification(next.Data.Type, showTime, PrepareMessage(next.Data, Array.ConvertAll(PrepareParameters(next.Data), MoneyFormatter.Translate)), next.Callback);
    }

    private string PrepareMessage(NotificationData data, string[] parameters)
    {
        if (data.IsLocalizedMessage)
            return _localization.GetFormattedLocalizedString(data.Message, parameters);
        return parameters.Length > 0 ? _texts.Fill(data.Message, parameters) : data.Message;
    }
}
