/*
 * Handles the checking of adverts between a player and the server: fetching the cards, taking one
 * to edit, publishing, denying or giving it up. A request that expects an answer fails the
 * callback waiting in its slot, stores its own and then sends the command; the matching target
 * call completes the slot. News that belongs to no request, such as a changed status or found ban
 * words, comes as events. Without an active client nothing is sent, and callbacks are neither
 * stored nor run.
 */
using Korvane.Game.Meta.Fraction.Media;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>Adverts and those who check them. Whoever asks anew is told first that the request before has failed.</summary>
public interface INetworkMediaFractionProvider : INetworkProvider
{
    event Action<int, EAdStatus>? MessageStatusChanged;
    event Action<CardAdMessageData>? MessageAdded;
    event Action<int>? MessageRemoved;

    /// <summary>With the text as it could be published.</summary>
    event Action<string>? BanWordsFound;

    void RequestCards(Action<CardAdMessageData[]?>? callback);

    /// <param name="callback">Whether the advert may be edited now, and its text.</param>
    void RequestTakeAdEdit(int id, Action<bool, string>? callback);

    void DenyAdMessage(int id);
    void RequestCancelAdEdit(Action<bool>? callback);
    void RequestPublicAdMessage(string editText, Action<bool>? callback);
    void SendReport(string reportMessage);
}

/// <inheritdoc cref="INetworkMediaFractionProvider"/>
public sealed partial class NetworkMediaFractionProvider : NetworkComponent, INetworkMediaFractionProvider
{
    private readonly PendingCallback<CardAdMessageData[]?> _cards = new();
    private readonly PendingCallback<(bool CanTake, string Text)> _taken = new();
    /// <summary>
    /// One slot for two requests, so a newer one of either kind fails the one that waits. Answers
    /// carry no id: whichever result comes next completes the request then in the slot.
    /// </summary>
    private readonly PendingCallback<bool> _result = new(); // of publishing and of giving up

    public event Action<int, EAdStatus>? MessageStatusChanged;
    public event Action<CardAdMessageData>? MessageAdded;
    public event Action<int>? MessageRemoved;
    public event Action<string>? BanWordsFound;

    public void RequestCards(Action<CardAdMessageData[]?>? callback)
    {
        if (!ClientActive())
            return;

        // A replaced request gets an empty array, while the server's own answer may be null, so a
        // callback has to accept both.
        _cards.FailAndReplace(callback, []);
        CmdRequestCards();
    }

    public void RequestTakeAdEdit(int id, Action<bool, string>? callback)
    {
        if (!ClientActive())
            return;

        // Packs the two arguments into the one value that the slot holds. A null callback stays
        // null, since a lambda around it would fail when called. A replaced request hears false
        // and an empty text.
        _taken.FailAndReplace(callback is null ? null : answer => callback(answer.CanTake, answer.Text), (false, ""));
        CmdRequestTakeAdEdit(id);
    }

    /// <summary>
    /// Uses no slot, so it does not disturb a request that waits.
    /// </summary>
    public void DenyAdMessage(int id)
    {
        if (ClientActive())
            CmdDenyMessage(id);
    }

    public void RequestCancelAdEdit(Action<bool>? callback)
    {
        if (!ClientActive())
            return;

        _result.FailAndReplace(callback, false);
        CmdRequestCancelAdEdit();
    }

    public void RequestPublicAdMessage(string editText, Action<bool>? callback)
    {
        if (!ClientActive())
            return;

        // If A is still waiting to give up an advert when B publishes, A hears false here and B
        // waits for the result.
        _result.FailAndReplace(callback, false);
        CmdPublicAd(editText);
    }

    public void SendReport(string reportMessage)
    {
        if (ClientActive())
            CmdSendReport(reportMessage);
    }

    [Command] private partial void CmdRequestCards();
    [Command] private partial void CmdRequestTakeAdEdit(int id);
    [Command] private partial void CmdDenyMessage(int id);
    [Command] private partial void CmdRequestCancelAdEdit();
    [Command] private partial void CmdPublicAd(string editText);
    [Command] private partial void CmdSendReport(string reportMessage);

    [TargetRpc] private void TargetSendCards(CardAdMessageData[]? cards) => _cards.Complete(cards);
    /// <summary>
    /// The text can arrive as null in spite of its type; the callback gets an empty string then, as
    /// do the listeners of BanWordsFound.
    /// </summary>
    [TargetRpc] private void TargetSendTakeEditResult(bool result, string originalText) => _taken.Complete((result, originalText ?? ""));
    [TargetRpc] private void TargetSendCancelEditResult(bool result) => _result.Complete(result);
    [TargetRpc] private void TargetSendResultPublic(bool result) => _result.Complete(result);
    [TargetRpc] private void TargetMessageStatusChanged(int id, EAdStatus status) => MessageStatusChanged?.Invoke(id, status);
    [TargetRpc] private void TargetMessageAdded(CardAdMessageData adMessageData) => MessageAdded?.Invoke(adMessageData);
    [TargetRpc] private void TargetMessageRemoved(int id) => MessageRemoved?.Invoke(id);
    [TargetRpc] private void TargetSendBanWords(string newEditText) => BanWordsFound?.Invoke(newEditText ?? "");
}
