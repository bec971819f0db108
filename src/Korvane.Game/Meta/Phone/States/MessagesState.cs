using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>Conversations, the newest first.</summary>
public sealed class MessagesState(IDialogsService dialogs, BasePhoneStateContainer container)
    : BasePhoneState<MessagesView>(container), IPayloadEnterableState<ContactData>
{
    public const string AllCountKey = "_allWithArgument";

    private readonly Dictionary<uint, DialogViewData> _dialogs = []; // by the number at the other end
    private uint _recipient; // of the last message

    public override void Enter()
    {
        base.Enter();
        ShowDialogs();
        ShowReturnButton(Return);
        Container.PhoneProvider.PhoneDataChanged += OnPhoneDataChanged;
        Container.PhoneProvider.MessageReceived += OnMessageReceived;
        Container.PhoneProvider.SystemMessageReceived += OnSystemMessageReceived;
        ScreenView.DialogPerformed += SendMessage;
        ScreenView.MessagePerformed += SendMessage;
    }

    /// <summary>At once in the conversation with somebody, or about to begin one.</summary>
    public void Enter(ContactData data)
    {
        Enter();
        if (_dialogs.TryGetValue(data.Number, out var dialog))
            ScreenView.ShowDialog(dialog.DialogData);
        else
            ScreenView.ShowCreateDialogView(data);
    }

    public override void Exit()
    {
        base.Exit();
        HideReturnButton();
        Container.PhoneProvider.PhoneDataChanged -= OnPhoneDataChanged;
        Container.PhoneProvider.MessageReceived -= OnMessageReceived;
        Container.PhoneProvider.SystemMessageReceived -= OnSystemMessageReceived;
        ScreenView.DialogPerformed -= SendMessage;
        ScreenView.MessagePerformed -= SendMessage;
        ScreenView.Dispose();
    }

    /// <summary>The player has the conversation with that number before their eyes.</summary>
    public bool IsReading(uint number) => ScreenView.IsReading(number);

    /// <summary>From a conversation to the list first, as on any phone.</summary>
    private void Return()
    {
        if (!ScreenView.TryCloseDialog())
            Navigate(typeof(MenuState));
    }

    private void ShowDialogs()
    {
        var messages = Container.PhoneData.Messages;
        _dialogs.Clear();
        if (messages.Count == 0)
        {
            ScreenView.ShowEmptyList();
            ScreenView.Initialize(Container.LocalizationController.GetFormattedLocalizedString(AllCountKey, 0));
            return;
        }

        var rows = dialogs.GetDialogViewData(ref messages, Container.PhoneProvider.Number);
        ScreenView.Initialize(Container.LocalizationController.GetFormattedLocalizedString(AllCountKey, rows.Length));
        ScreenView.SetDialogs(rows);
        foreach (var row in rows)
            _dialogs[row.DialogData.Contact.Number] = row;
    }

    /// <summary>All of them come anew when the last one was refused, as without money. Then it has to go from the conversation too.</summary>
    private void OnPhoneDataChanged(PhoneData data)
    {
        ShowDialogs();
        if (ScreenView.IsReading(_recipient))
            ScreenView.TakeBack(_dialogs.TryGetValue(_recipient, out var dialog) ? dialog.DialogData.DialogMessages : []);
    }

    private void OnMessageReceived(MessageData message) => Refresh(message);

    private void OnSystemMessageReceived(SystemMessageData data) => Refresh(data.MessageData);

    /// <summary>The open conversation grows, whichever is the newest.</summary>
    private void Refresh(MessageData message)
    {
        ShowDialogs();
        if (_dialogs.TryGetValue(message.Sender, out var dialog))
            ScreenView.UpdateCurrentDialog(dialog.DialogData);
    }

    private void SendMessage(uint phoneNumber, string message)
    {
        if (string.IsNullOrWhiteSpace(message))
            return;
        if (Container.Presenter.IsInFlightMode)
        {
            Container.NotificationService.AddNotification(Container.Config.AirModeEnabled);
            return; // what was written stays in its field
        }

        _recipient = phoneNumber;
        var data = new MessageData(
            Container.PhoneProvider.Number, phoneNumber, message, new DateTimeOffset(ScreenView.Host.Time.UtcNow).ToUnixTimeSeconds(), false, null);
        Container.PhoneData.Messages.Add(data);
        Container.PhoneProvider.SendMessage(data);
        ShowDialogs();
        // Not the newest one: with a clock that is slow, the next line would go to somebody else.
        ScreenView.ShowDialog(_dialogs[phoneNumber].DialogData);
    }
}
