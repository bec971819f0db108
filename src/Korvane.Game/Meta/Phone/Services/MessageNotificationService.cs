/*
 * Turns incoming phone messages into a sound and a notice. From the start of the scope it follows
 * both message events of the phone provider; each handler drops what isn't meant for the player's
 * number, builds the notice and passes it to Tell with the sender's contact.
 */
using Korvane.Game.Core.Phone;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Notification;
using Quillon.Messaging;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>Tells of messages, unless the player is reading that very conversation. The notice opens it.</summary>
public sealed class MessageNotificationService(
    Own<INetworkPhoneProvider> messages, IPublisher<NotificationMessage> notices, IContactsService contacts, IPhoneService phone,
    ILocalizationController texts, Host host)
    : IScopeStart
{
    public void OnScopeStart()
    {
        messages.Follow(line => line.MessageReceived += OnMessageReceived, line => line.MessageReceived -= OnMessageReceived);
        messages.Follow(line => line.SystemMessageReceived += OnSystemMessageReceived, line => line.SystemMessageReceived -= OnSystemMessageReceived);
    }

    private void OnMessageReceived(MessageData message)
    {
        if (message.Target != messages.Value!.Number)
            return;

        var contact = contacts.GetOrCreateContact(message.Sender);
        var text = message.IsLocalized ? texts.GetLocalizedString(message.Message, message.MessageParams) : message.Message;
        // The text is finished by now, whether it came as a key or not, hence false; the system
        // notice below passes its key on instead.
        Tell(new NotificationData(ENotificationType.Log, $"{contact.Name}: {text}", isLocalized: false), contact);
    }

    private void OnSystemMessageReceived(SystemMessageData data)
    {
        // Without notify data that is in use and has a key, there is neither sound nor notice.
        if (data.MessageData.Target == messages.Value!.Number && data.NotifyData is { Use: true, LocalizationKey: { } key } notice)
            Tell(new NotificationData(notice.Type, key, isLocalized: true, notice.ShowTime), contacts.GetOrCreateContact(data.MessageData.Sender));
    }

    private void Tell(NotificationData notice, ContactData contact)
    {
        // The sound comes even while the conversation is being read; only the notice is held back.
        host.Audio?.PlayInstanceOnce("event:/Phone/Message");
        if (!phone.IsReading(contact.Number))
            notices.Publish(new(notice, () => phone.StartInteraction<MessagesState, ContactData>(contact)));
    }
}
