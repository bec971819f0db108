/*
 * Links the phone to the server for calls, messages, the number and the black list. What the
 * player does goes out as a command, but only while the client is active; otherwise it is dropped
 * without notice. What the server answers comes in through the TargetRpc methods, which update the
 * stored messages where needed and then raise an event. The methods here return no result, so a
 * caller learns the outcome from those events.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Phone;
using Korvane.Game.UI.Phone.ScreenView.Settings;
using Quillon.Network;

namespace Korvane.Game.Core.Phone;

public sealed partial class NetworkPhoneProvider : NetworkComponent, INetworkPhoneProvider
{
    public event Action<PhoneData>? PhoneDataChanged;
    public event Action<uint>? NumberChanged;
    public event Action<MessageData>? MessageReceived;
    public event Action<SystemMessageData>? SystemMessageReceived;
    public event Action<uint>? CallRequested;
    public event Action? CallRequestCancelled;
    public event Action<string, uint>? CallStarted;
    public event Action? CallStopped;
    public event Action<bool, BlockedUser>? UserToBlackListAdded;

    /// <summary>
    /// Set by the network, not by the client; each change reaches listeners through
    /// OnNumberChanged.
    /// </summary>
    [SyncVar(nameof(OnNumberChanged))] public partial uint Number { get; private set; }

    /// <summary>
    /// Looked up on each use from the player on the same object, so the messages live in the
    /// player's info and this component keeps no copy.
    /// </summary>
    private PhoneData PhoneData => Object.Get<IPlayer>().Info.PhoneData;

    /// <summary>
    /// Answers a call that CallRequested has announced.
    /// </summary>
    public void ResponsePhoneCall(bool isAccepted)
    {
        if (ClientActive())
            CmdResponsePhoneCall(isAccepted);
    }

    /// <summary>
    /// Takes a phone number, unlike RemoveUserFromBlackList, which takes the player's own short
    /// number.
    /// </summary>
    public void RequestPhoneCall(uint targetNumber)
    {
        if (ClientActive())
            CmdRequestPhoneCall(targetNumber);
    }

    /// <summary>
    /// For a call that is still being requested; CancelPhoneCall is for one that has started.
    /// </summary>
    public void CancelPhoneCallRequest()
    {
        if (ClientActive())
            CmdCancelCallRequest();
    }

    public void CancelPhoneCall()
    {
        if (ClientActive())
            CmdCancelCall();
    }

    public void RequestPhoneData()
    {
        if (ClientActive())
            CmdRequestPhoneData();
    }

    /// <summary>
    /// Does not add the message to the local list; that happens only in the methods that receive
    /// from the server.
    /// </summary>
    public void SendMessage(MessageData message)
    {
        if (ClientActive())
            CmdSendMessage(message);
    }

    public void UpdateAirModeState(bool state)
    {
        if (ClientActive())
            CmdUpdateAirModeState(state);
    }

    /// <summary>
    /// The outcome comes back through UserToBlackListAdded, which also tells of a failure.
    /// </summary>
    public void AddUserToBlackList(uint playerNumber)
    {
        if (ClientActive())
            CmdAddUserToBlackList(playerNumber);
    }

    public void RemoveUserFromBlackList(uint orderedPlayerId)
    {
        if (ClientActive())
            CmdRemoveUserFromBlackList(orderedPlayerId);
    }

    /// <summary>
    /// From here on the server's half of the interface; a client hears of messages, calls and the
    /// black list through the TargetRpc methods below.
    /// </summary>
    [ServerOnly] public partial void SetNumber(uint number);
    [ServerOnly] public partial void ReceiveMessage(MessageData message);
    [ServerOnly] public partial void SendSystemMessage(SystemMessageData data);
    [ServerOnly] public partial void ReceiveSystemMessage(SystemMessageData data);
    /// <summary>
    /// Takes a callback for the answer, with a flag and a player, where the client's side uses a
    /// command and events.
    /// </summary>
    [ServerOnly] public partial void SendCallRequest(uint requesterNumber, Action<bool, IPlayer>? onCallResponse);
    [ServerOnly] public partial void SendCancelRequest();
    [ServerOnly] public partial void StartCall(string channelName, uint number);
    [ServerOnly] public partial void StopCall();
    [ServerOnly] public partial void OnUserAddedToBlackList(bool isSuccess, BlockedUser user);

    [Command] private partial void CmdResponsePhoneCall(bool isAccepted);
    [Command] private partial void CmdRequestPhoneCall(uint targetNumber);
    [Command] private partial void CmdCancelCallRequest();
    [Command] private partial void CmdCancelCall();
    [Command] private partial void CmdRequestPhoneData();
    [Command] private partial void CmdSendMessage(MessageData messageData);
    [Command] private partial void CmdUpdateAirModeState(bool state);
    [Command] private partial void CmdAddUserToBlackList(uint playerNumber);
    [Command] private partial void CmdRemoveUserFromBlackList(uint orderedPlayerId);

    [TargetRpc]
    private void TargetReceiveSystemMessage(SystemMessageData data)
    {
        // Stored before the event is raised, as INetworkPhoneProvider promises that the message
        // already stands in the list. The event passes on the whole data, the list only its
        // MessageData.
        PhoneData.Messages.Add(data.MessageData);
        SystemMessageReceived?.Invoke(data);
    }

    /// <summary>
    /// The call methods keep no state: each passes its arguments on, so whoever shows the call must
    /// remember whether it is ringing or running.
    /// </summary>
    [TargetRpc] private void TargetRequestCall(uint requesterNumber) => CallRequested?.Invoke(requesterNumber);
    [TargetRpc] private void TargetCancelRequest() => CallRequestCancelled?.Invoke();
    [TargetRpc] private void TargetStartCall(string channelName, uint number) => CallStarted?.Invoke(channelName, number);
    [TargetRpc] private void TargetStopCall() => CallStopped?.Invoke();

    [TargetRpc]
    private void TargetSendPhoneData(MessageData[] messages)
    {
        // Replaces the messages instead of adding to them, so asking twice brings no duplicates.
        // Null is taken as no messages, and the event follows once the new list is in place.
        PhoneData.Messages = [.. messages ?? []];
        PhoneDataChanged?.Invoke(PhoneData);
    }

    [TargetRpc]
    private void TargetReceiveMessage(MessageData message)
    {
        // As with system messages, the list comes first, so a handler that redraws from it finds
        // the new message.
        PhoneData.Messages.Add(message);
        MessageReceived?.Invoke(message);
    }

    [TargetRpc]
    private void TargetUserAddedToBlackList(bool isSuccess, BlockedUser user) => UserToBlackListAdded?.Invoke(isSuccess, user);

    /// <summary>
    /// Passes on the new number only; listeners that need the old one must keep it themselves.
    /// </summary>
    private void OnNumberChanged(uint old, uint number) => NumberChanged?.Invoke(number);
}
