/*
 * Joins the server's lines to the screen, and the player's lines to whoever sends them on.
 * Initialize builds a formatter for each configured channel; AddMessage picks the one for the
 * message's type and hands the finished line to the presenter. The other way, the presenter's
 * event is raised again as MessageSendRequested, but only while the service listens. Until
 * Initialize has run the table is empty and lines are dropped.
 */
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Interfaces;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using static Korvane.Game.Core.ChatSystem.EChatType;

namespace Korvane.Game.Core.ChatSystem;

public interface IChatService
{
    /// <summary>The player wants to say something.</summary>
    event Action<EChatType, string>? MessageSendRequested;

    void AddMessage(ServerMessage message);

    /// <summary>A line of the player's own that was refused.</summary>
    void TakeBack(EChatType type, string line);

    void ShowChat();

    /// <summary>Nothing is said until it is shown again.</summary>
    void HideChat();
}

/// <summary>Between the server's lines and the screen that shows them.</summary>
public sealed class ChatService(ChatPresenter presenter, INicknamesService nicknames, IOtherSettingsService settings,
    ILocalizationController texts, GameConfig<ChatServiceConfig> config) : IChatService, IGameScopeInitializable, IDisposable
{
    private Dictionary<EChatType, BaseChatFormatter> _formatters = [];
    private bool _isShown;

    public event Action<EChatType, string>? MessageSendRequested;

    public void Initialize()
    {
        // A channel that is configured twice makes ToDictionary throw. The kind of the config is
        // tested before its channel, so a log config gets the log formatter even for Fraction.
        _formatters = config.Value.Formatters.ToDictionary(static look => look.ChatType, BaseChatFormatter (look) => look switch
        {
            LogChatFormatterConfig log => new LogChatFormatter(log, nicknames, texts),
            { ChatType: Fraction or FractionNonRp or Department } => new FractionChatFormatter(look, nicknames, texts),
            _ => new BaseChatFormatter(look, nicknames, texts),
        });
        settings.ChatMessageTimeSettingChanged += ShowTimes;
        // The event only tells of later changes, so the present value is applied once by hand. The
        // formatters have to exist by then, because ShowTimes reaches just those in the table.
        ShowTimes(settings.GetValue(EOtherSettingsToggleType.ChatMessageTime));
        Listen(true);
    }

    public void Dispose()
    {
        settings.ChatMessageTimeSettingChanged -= ShowTimes;
        Listen(false);
    }

    /// <summary>Channels that nobody can read stay silent.</summary>
    public void AddMessage(ServerMessage message)
    {
        if (_formatters.TryGetValue(message.Type, out var formatter))
            presenter.AddMessageToChat(formatter.GetFormattedMessage(message));
    }

    public void TakeBack(EChatType type, string line) => presenter.TakeBack(type, line);

    public void ShowChat()
    {
        Listen(true);
        presenter.Show();
    }

    public void HideChat()
    {
        Listen(false);
        presenter.Hide();
    }

    private void Listen(bool isOn)
    {
        // Keeps the subscription single. Initialize listens already, so without this check a
        // ShowChat after it would add Send again, and one typed line would be requested twice.
        if (_isShown == isOn)
            return;

        _isShown = isOn;
        if (isOn)
            presenter.ChatMessageSend += Send;
        else
            presenter.ChatMessageSend -= Send;
    }

    private void Send(EChatType type, string text) => MessageSendRequested?.Invoke(type, text);

    private void ShowTimes(bool isOn)
    {
        foreach (var formatter in _formatters.Values)
            formatter.EnableMessageTime(isOn);
    }
}
