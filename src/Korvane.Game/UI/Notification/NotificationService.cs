/*
 * Queues notices and shows them one at a time. AddNotification puts a plain one in
 * _notificationQueue; one that answers the player or is listed in the config's Passing rows goes
 * to the front of _urgent and pushes out what is on the screen. ShowNext takes the next one,
 * _urgent first, only while _current is null, the view is ready and the curtain is hidden. When
 * the view closes a notice, OnClosed clears _current and calls ShowNext again. OnScopeStart makes
 * these connections and Dispose undoes them.
 */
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
    private const float SecondsToAnswer = 1.5f;

    private readonly Queue<NotificationMessage> _notificationQueue = new();
    private readonly List<NotificationMessage> _urgent = []; // come before the queue
    private readonly Dictionary<string, Action<NotificationData>> _offers = [];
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
    /// <summary>
    /// Both on the clock's RealTime: until when a new notice counts as an answer, and from when the
    /// shown one counts as read.
    /// </summary>
    private double _answerUntil, _readAt;
    private bool _isCurrentUrgent;

    public NotificationService(
        IConfigService configs, ILocalizationController localization, Texts texts, NotificationPresenter presenter,
        ICurtainService curtain, ISubscriber<NotificationMessage> messages, EScope scope, Clock time)
    {
        (_localization, _texts, _presenter, _curtain) = (localization, texts, presenter, curtain);
        (_messages, _scope, _time) = (messages, scope, time);
        // Until the config arrives, the record's defaults apply: 4 seconds, 15 letters per second
        // and no passing rows.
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
        // Closed only after the handlers are gone, so that closing can't bring up another notice.
        _presenter.CloseView();
    }

    public void AddNotification(NotificationConfig notification) => AddNotification(notification.CreateData());

    public void AddNotification(NotificationData data) => AddNotification(new NotificationMessage(data));

    public void AddNotification(NotificationMessage notificationMessage)
    {
        var (message, isAnswer) = (notificationMessage.Data.Message, _time.RealTime < _answerUntil);
        var isUrgent = isAnswer || FindMatter(notificationMessage) is not null;
        // A plain notice is dropped if its text is already shown or waiting, even with other
        // parameters. An urgent one is dropped only if the parameters match as well.
        if (string.IsNullOrEmpty(message) || (_current is { } shown && IsSame(shown)) || _urgent.Any(IsSame) || _notificationQueue.Any(IsSame))
            return;

        if (notificationMessage.Callback is null && _offers.TryGetValue(message, out var act))
            notificationMessage = notificationMessage with { Callback = () => act(notificationMessage.Data) };
        // Has to come before the new notice is stored, or that would be cleared too.
        if (_scope == EScope.Menu) // there each one answers what the player has done last
            Dismiss();
        if (isUrgent)
            MakeWayFor(notificationMessage, isAnswer);
        else
            _notificationQueue.Enqueue(notificationMessage);
        ShowNext();

        // Whoever sells the next fish reads its price and not that of the last one.
        bool IsSame(NotificationMessage other) => other.Data.Message == message
            && (!isUrgent || (other.Data.Parameters ?? []).SequenceEqual(notificationMessage.Data.Parameters ?? []));
    }

    /// <summary>Notices with this text that the world sends have a button, which does this.</summary>
    public void Offer(string message, Action<NotificationData> act) => _offers[message] = act;

    /// <summary>The player has just done something, so the next notice is about that: it comes at once, whatever else waits.</summary>
    public void ExpectAnswer() => _answerUntil = _time.RealTime + SecondsToAnswer;

    /// <summary>
    /// The lists are emptied first, so OnClosed finds nothing more to show. _current stays set
    /// until the view reports the closing.
    /// </summary>
    public void Dismiss()
    {
        _notificationQueue.Clear();
        _urgent.Clear();
        if (_current is not null)
            _presenter.DismissNotification();
    }

    protected virtual string[] PrepareParameters(NotificationData data) => data.IsLocalizedParams
        ? _localization.LocalizeParameters(data.Parameters ?? [], data.LocalizedParamsMask)
        : data.Parameters ?? [];

    /// <summary>What nobody has had time to read comes again, unless it is the answer to something earlier, or no longer true.</summary>
    private void MakeWayFor(NotificationMessage notice, bool isAnswer)
    {
        var matter = FindMatter(notice);
        // A newer notice of the same passing row makes the older ones untrue.
        _urgent.RemoveAll(IsOver);
        _urgent.Insert(0, notice);
        // One answer uses up the window, even if the 1.5 seconds aren't over.
        if (isAnswer)
            _answerUntil = 0;
        if (_current is not { } shown)
            return;

        // A notice of 4 seconds counts as read after 2: pushed out after 1 second it may come
        // back, after 3 it doesn't.
        if (_time.RealTime < _readAt && !IsOver(shown))
        {
            // A passing notice returns right behind the new one, and so does an unread answer if
            // the new notice isn't an answer itself. A plain one goes to the end of the queue. An
            // answer pushed out by another answer matches neither branch and is gone.
            if (FindMatter(shown) is not null || (_isCurrentUrgent && !isAnswer))
                _urgent.Insert(1, shown);
            else if (!_isCurrentUrgent)
                _notificationQueue.Enqueue(shown);
        }

        // The new notice is already in _urgent, so OnClosed finds it there.
        _presenter.DismissNotification();

        bool IsOver(NotificationMessage other) => matter is not null && FindMatter(other) == matter;
    }

    /// <summary>Null for what is as true when it has waited.</summary>
    private string[]? FindMatter(NotificationMessage notice) => _config.Passing.FirstOrDefault(row => row.Contains(notice.Data.Message));

    private void OnClosed()
    {
        // While this is set, ShowNext returns at once and the queue stands still.
        _current = null;
        ShowNext();
    }

    private void ShowNext()
    {
        // Returning loses nothing: a closed notice, a ready view and a hidden curtain each lead
        // back here.
        if (_current is not null || !_presenter.IsReady || _curtain.IsShown)
            return;

        _isCurrentUrgent = _urgent.Count > 0;
        if (_isCurrentUrgent)
        {
            _current = _urgent[0];
            _urgent.RemoveAt(0);
        }
        else if (_notificationQueue.TryDequeue(out var next))
        {
            _current = next;
        }

        if (_current is not { Data: var data, Callback: var callback })
            return;

        var text = PrepareMessage(data, Array.ConvertAll(PrepareParameters(data), MoneyFormatter.Translate));
        // Counted on the finished text, parameters included: 90 letters at 15 per second get 6
        // seconds, while 30 would get 2 and are raised to the default 4.
        var seconds = data.ShowTime == 0 ? Math.Max(_config.DefaultShowTime, text.Length / _config.LettersPerSecond) : data.ShowTime;
        _readAt = _time.RealTime + seconds / 2;
        _presenter.ShowNotification(data.Type, seconds, text, callback, waits: _scope == EScope.Menu);
    }

    private string PrepareMessage(NotificationData data, string[] parameters)
    {
        if (data.IsLocalizedMessage)
            return _localization.GetFormattedLocalizedString(data.Message, parameters);
        // Here the message is the text itself and not a key, and it is filled only when there are
        // parameters.
        return parameters.Length > 0 ? _texts.Fill(data.Message, parameters) : data.Message;
    }
}
