/*
 * Checks how a flat list of messages becomes dialogs for one reader. DialogsService gets its
 * contacts and texts from Book, a proxy that answers both interfaces by method name. Contact names
 * are therefore just numbers, and every localized text is "Hello".
 */
using System.Reflection;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;

namespace Korvane.Game.Tests.Phone;

public sealed class DialogsServiceTests
{
    private const uint Me = 1, Ada = 2, Tom = 3;

    [Fact]
    public void Conversations_begin_with_the_newest_and_their_messages_go_on_in_time()
    {
        // Neither sorted nor grouped: Ada's older message stands behind her newer one, and Tom's
        // time lies between the two.
        List<MessageData> messages =
        [
            new(Me, Ada, "later", 10, false, null), new(Ada, Me, "_hello", 5, true, null), new(Me, Tom, "between", 7, false, null),
        ];
        var dialogs = new DialogsService(Book.Create<IContactsService, Book>(), Book.Create<ILocalizationController, Book>()).GetDialogViewData(ref messages, Me);

        // Ada's dialog counts by its newest message, 10, and so comes before Tom's 7, although it
        // also holds a 5. The sender "2" is Ada's number as Book names it.
        Assert.Equal([("2", 10L), ("3", 7L)], dialogs.Select(static dialog => (dialog.Sender, dialog.Timestamp)));
        // Inside a dialog the oldest comes first: 5, then 10. Only what Me sent is outgoing.
        Assert.Equal([(false, "Hello"), (true, "later")], dialogs[0].DialogData.DialogMessages.Select(static message => (message.IsOutcoming, message.MessageData.Message)));
        Assert.True(messages[1].IsLocalized); // the list itself keeps the key, for the next language
    }

    /// <summary>Knows nobody by name, and one text.</summary>
    private class Book : DispatchProxy
    {
        /// <summary>
        /// The cast unboxes, so the first argument must be exactly a uint. A method not listed
        /// throws, which shows at once when the service begins to need something new.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => method!.Name switch
        {
            "GetOrCreateContact" => new ContactData($"{arguments![0]}", (uint)arguments[0]!, EContactType.Default),
            "GetLocalizedString" => "Hello",
            _ => throw new NotSupportedException(method.Name),
        };
    }
}
