/*
 * Connects the chat page with the admin provider while the page is attached. Attach empties the
 * page, listens for new messages and requests the history; Detach undoes the listening. Typed text
 * goes only to the server, and both history and news pass through ToRow on their way to the page.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.AdminPanel.Tabs;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Meta.AdminPanel;

/// <summary>The talk of the staff. Each opening of the panel brings the server's history.</summary>
public sealed class AdminChatPresenter(IViewService views, ILocalPlayerProvider players, ILocalizationController texts)
    : AdminTabPresenter<AdminChatPageView>(views, players)
{
    private INetworkAdminProvider? _heard; // null while the panel is closed

    protected override void Attach(AdminChatPageView page)
    {
        page.MessageSubmitted += OnSubmitted;
        page.SetMessages([]);
        // The provider is kept so that Detach unsubscribes from the same one, even if Admin gives
        // another or none by then.
        _heard = Admin;
        _heard?.AdminChatReceived += OnReceived;
        _heard?.RequestAdminChat(messages => Page?.SetMessages(messages.Select(ToRow)));
    }

    protected override void Detach(AdminChatPageView page)
    {
        page.MessageSubmitted -= OnSubmitted;
        _heard?.AdminChatReceived -= OnReceived;
        _heard = null;
    }

    private void OnReceived(AdminChatMessage message) => Page?.AddMessage(ToRow(message));

    /// <summary>It is shown when the server sends it to everybody.</summary>
    private void OnSubmitted(string text)
    {
        Admin?.SendAdminChat(text);
        Page!.ClearInput();
    }

    /// <summary>
    /// A key takes precedence over the plain text beside it, for the sender and the message
    /// separately, so system messages appear in the reader's language. Missing parameters count as
    /// none.
    /// </summary>
    private AdminChatPageView.MessageRow ToRow(AdminChatMessage message) => new(message.Time,
        string.IsNullOrEmpty(message.SenderKey) ? message.Sender : texts.GetFormattedLocalizedString(message.SenderKey),
        string.IsNullOrEmpty(message.MessageKey) ? message.Text : texts.GetFormattedLocalizedString(message.MessageKey, [.. message.Parameters ?? []]));
}
