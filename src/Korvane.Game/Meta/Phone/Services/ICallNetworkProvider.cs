using Korvane.Game.Core.Player;
using Korvane.Game.Meta.VoiceChat;

namespace Korvane.Game.Meta.Phone.Services;

/// <summary>What phones and the server say to each other about a call.</summary>
public interface ICallNetworkProvider : IVoiceNetworkProvider
{
    /// <summary>Somebody is calling, from this number.</summary>
    event Action<uint>? CallRequested;

    /// <summary>They have given up.</summary>
    event Action? CallRequestCancelled;

    void SendCallRequest(uint requesterNumber, Action<bool, IPlayer>? onCallResponse);
    void SendCancelRequest();
    void RequestPhoneCall(uint targetNumber);
    void CancelPhoneCallRequest();
    void CancelPhoneCall();
    void ResponsePhoneCall(bool isAccepted);
}
