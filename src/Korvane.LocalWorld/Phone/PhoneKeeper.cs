/*
 * Takes the commands of the players' phones and passes them on, calls to Exchange and messages to
 * Post. Flight mode and blocked numbers are written here into the PhoneSettings of the player's
 * visit, where Exchange reads them when somebody dials. The methods that have no sender work the
 * other way and hand their values to the provider's server side. Two console words imitate a ring
 * and a message from the bank.
 */
using Korvane.Content.Phone;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone;
using Korvane.Game.UI.Phone.ScreenView.Settings;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Phone;

/// <summary>Answers all that a phone asks.</summary>
public sealed class PhoneKeeper(Post post, Exchange exchange, PhoneLines lines, ConsoleWords words, FrameTasks tasks, Clock time)
    : INetworkPhoneProviderCommands, INetworkPhoneProviderRequests, IScopeStart
{
    /// <summary>
    /// Blocked is keyed by ordered id, but a number that lines.Find doesn't know has none, so the
    /// number with its top bit set takes the place. 555101 is 0x0008_785D and gets the key
    /// 0x8008_785D.
    /// </summary>
    private const uint WithoutId = 0x8000_0000; // marks the numbers of those who have no id now
    private const int MostBlocked = 100;

    public void OnScopeStart()
    {
        // Only the phone rings; Exchange has no call for it. If the player accepts while in no
        // other call, Exchange.Answer finds nothing and cancels the request.
        words.Add("ring", "ring 555101: somebody calls, until the player answers or declines", call =>
            call.Player.Get<NetworkPhoneProvider>().Server.TargetRequestCall((uint)call.Whole(0)));
        words.Add("sms", "sms Hello: the bank writes it", call => post.Send(call.Player, new SystemMessageData(
            new(PhoneBook.Bank.Number, lines.Of(call.Player.Holder).Number, call.Rest(0), new DateTimeOffset(time.UtcNow).ToUnixTimeSeconds(), false, null),
            new(true, 0, ENotificationType.Log, "_phoneBankGreeted"))));
    }

    public void CmdRequestPhoneData(NetworkPhoneProvider provider, ClientConnection sender) => post.SendAll(sender.Player());

    /// <summary>
    /// Writing goes on after the command has returned, under the care of the frame tasks.
    /// </summary>
    public void CmdSendMessage(NetworkPhoneProvider provider, MessageData messageData, ClientConnection sender) =>
        tasks.Detach(post.WriteAsync(sender.Player(), messageData.Target, messageData.Message));

    public void CmdRequestPhoneCall(NetworkPhoneProvider provider, uint targetNumber, ClientConnection sender) => exchange.Dial(sender.Player(), targetNumber);

    public void CmdResponsePhoneCall(NetworkPhoneProvider provider, bool isAccepted, ClientConnection sender) => exchange.Answer(sender.Player(), isAccepted);

    /// <summary>
    /// Ends in HangUp just as CmdCancelCall does. What happens depends on the state of the call and
    /// not on which command came: a ring from somebody else that isn't answered yet goes on.
    /// </summary>
    public void CmdCancelCallRequest(NetworkPhoneProvider provider, ClientConnection sender) => exchange.HangUp(sender.Player());

    public void CmdCancelCall(NetworkPhoneProvider provider, ClientConnection sender) => exchange.HangUp(sender.Player());

    public void CmdUpdateAirModeState(NetworkPhoneProvider provider, bool state, ClientConnection sender)
    {
        var player = sender.Player();
        // Set before the call is dropped, so from here on Exchange turns away whoever dials this
        // player, and the player's own calls too.
        player.Visit<PhoneSettings>().IsInAirMode = state;
        if (state)
            exchange.Drop(player);
        else
            post.Catch(player);
    }

    public void CmdAddUserToBlackList(NetworkPhoneProvider provider, uint playerNumber, ClientConnection sender)
    {
        var player = sender.Player();
        var blocked = player.Visit<PhoneSettings>().Blocked;
        // Refuses the player's own number, one that is blocked already, and any more once there
        // are 100. Numbers with the top bit must stay out as well, since they would be taken for
        // marked keys.
        var isPossible = playerNumber != provider.Number && playerNumber < WithoutId && !blocked.ContainsValue(playerNumber) && blocked.Count < MostBlocked;
        // The mark belongs only to the right side of ??, so an ordered id that was found is used
        // as it is.
        var id = lines.Find(playerNumber)?.OrderedId ?? WithoutId | playerNumber;
        // An entry under the same id is replaced, so one ordered id never blocks two numbers.
        if (isPossible)
            blocked[id] = playerNumber;
        else
            player.Notify(ENotificationType.Warning, "_phoneCantBlock");
        // Sent after a refusal too, so the client learns how it ended. The id in it is the key
        // that CmdRemoveUserFromBlackList expects later.
        provider.Server.TargetUserAddedToBlackList(isPossible, new BlockedUser(id, playerNumber));
    }

    /// <summary>
    /// Goes by the key and not by the phone number. An id that isn't in the list changes nothing.
    /// </summary>
    public void CmdRemoveUserFromBlackList(NetworkPhoneProvider provider, uint orderedPlayerId, ClientConnection sender) =>
        sender.Player().Visit<PhoneSettings>().Blocked.Remove(orderedPlayerId);

    public void SetNumber(NetworkPhoneProvider provider, uint number) => provider.Server.Number = number;
    public void ReceiveMessage(NetworkPhoneProvider provider, MessageData message) => provider.Server.TargetReceiveMessage(message);
    /// <summary>
    /// Sending and receiving are the same here: both deliver to the client of this provider.
    /// </summary>
    public void SendSystemMessage(NetworkPhoneProvider provider, SystemMessageData data) => ReceiveSystemMessage(provider, data);
    public void ReceiveSystemMessage(NetworkPhoneProvider provider, SystemMessageData data) => provider.Server.TargetReceiveSystemMessage(data);
    public void SendCallRequest(NetworkPhoneProvider provider, uint requesterNumber, Action<bool, IPlayer>? onCallResponse) =>
        provider.Server.TargetRequestCall(requesterNumber);
    public void SendCancelRequest(NetworkPhoneProvider provider) => provider.Server.TargetCancelRequest();
    public void StartCall(NetworkPhoneProvider provider, string channelName, uint number) => provider.Server.TargetStartCall(channelName, number);
    public void StopCall(NetworkPhoneProvider provider) => provider.Server.TargetStopCall();
    /// <summary>
    /// Tells the client only. Unlike CmdAddUserToBlackList it checks nothing and leaves Blocked as
    /// it is.
    /// </summary>
    public void OnUserAddedToBlackList(NetworkPhoneProvider provider, bool isSuccess, BlockedUser user) => provider.Server.TargetUserAddedToBlackList(isSuccess, user);
}
