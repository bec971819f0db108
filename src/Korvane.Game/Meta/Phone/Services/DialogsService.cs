/*
 * Groups a flat list of messages into conversations, keyed by the number at the other end, and
 * turns each group into view data. Texts are localized while grouping, sorting comes after, and
 * names are asked of the contacts service last. Nothing is kept between calls.
 */
using Korvane.Game.Infrastructure.Localization;

namespace Korvane.Game.Meta.Phone.Services;

public interface IDialogsService
{
    /// <summary>One for each number at the other end, the newest first; their messages go on in time.</summary>
    DialogViewData[] GetDialogViewData(ref List<MessageData> messages, uint playerNumber);
}

public sealed class DialogsService(IContactsService contacts, ILocalizationController texts) : IDialogsService
{
    public DialogViewData[] GetDialogViewData(ref List<MessageData> messages, uint playerNumber)
    {
        var dialogs = new OrderedDictionary<uint, List<DialogMessage>>();
        foreach (var message in messages)
        {
            var isOutcoming = message.Sender == playerNumber;
            // For player 5, a message from 5 to 7 and one from 7 to 5 both fall under 7.
            var other = isOutcoming ? message.Target : message.Sender;
            if (!dialogs.TryGetValue(other, out var dialog))
                dialogs.Add(other, dialog = []);
            dialog.Add(new(isOutcoming, Localize(message)));
        }

        // A list is made only when a message goes into it, so the last element exists, and after
        // the ascending sort it is the newest.
        return
        [
            .. dialogs
                .Select(dialog => (Number: dialog.Key, Messages: dialog.Value.OrderBy(static message => message.MessageData.Timestamp).ToArray()))
                .OrderByDescending(static dialog => dialog.Messages[^1].MessageData.Timestamp)
                .Select(dialog =>
                {
                    var contact = contacts.GetOrCreateContact(dialog.Number);
                    return new DialogViewData(dialog.Messages[^1].MessageData.Timestamp, new(contact, dialog.Messages), contact.Name, null);
                }),
        ];
    }

    /// <summary>
    /// The copy has its flag cleared, so the finished text isn't taken for a key again.
    /// </summary>
    private MessageData Localize(MessageData message) => message.IsLocalized
        ? message with { Message = texts.GetLocalizedString(message.Message, message.MessageParams), IsLocalized = false, MessageParams = null }
        : message;
}
