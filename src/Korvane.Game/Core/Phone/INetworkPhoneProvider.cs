using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone;
using Korvane.Game.Meta.Phone.Services;
using Korvane.Game.UI.Phone.ScreenView.Settings;

namespace Korvane.Game.Core.Phone;

/// <summary>Calls, messages, and what the phone's settings tell the server.</summary>
public interface INetworkPhoneProvider : INetworkProvider, ICallNetworkProvider
{
    /// <summary>The list of messages has been replaced by the server's.</summary>
    event Action<PhoneData>? PhoneDataChanged;

    event Action<uint>? NumberChanged;

    /// <summary>It already stands in the list.</summary>
    event Action<MessageData>? MessageReceived;

    /// <inheritdoc cref="MessageReceived"/>
    event Action<SystemMessageData>? SystemMessageReceived;

    /// <summary>Whether it worked, and who it is.</summary>
    event Action<bool, BlockedUser>? UserToBlackListAdded;

    /// <summary>0 before the spawn.</summary>
    uint Number { get; }

    void RequestPhoneData();
    void SendMessage(MessageData message);
    void SendSystemMessage(SystemMessageData data);
    void ReceiveMessage(MessageData message);
    void ReceiveSystemMessage(SystemMessageData data);
    void SetNumber(uint number);
    void UpdateAirModeState(bool state);
    void AddUserToBlackList(uint playerNumber);

    /// <param name="orderedPlayerId">The short number of the player, not of the phone.</param>
    void RemoveUserFromBlackList(uint orderedPlayerId);
}
