/*
 * Carries papers between client and server. On the client, RequestInfo and RequestShowDocs check
 * that it is active and then send a command; the Target methods bring the results back, as a
 * completed callback, an event or a temporary friend. Construct has to supply the friendship
 * service before a friend can arrive.
 */
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Meta.Documents;

/// <summary>Papers that are shown to others.</summary>
public interface INetworkDocumentsProvider : INetworkProvider
{
    event Action<NetworkProfileData>? ShowStrangerDocs;

    /// <summary>The faction's code, the officer's name and the key of the rank.</summary>
    event Action<int, string, string>? ShowOfficerCard;

    /// <param name="callback">An older one that still waits is told of an empty profile.</param>
    void RequestInfo(Action<NetworkProfileData> callback);

    /// <summary>The other one is asked first.</summary>
    void RequestShowDocs(uint selectedPlayerNetId, EDocsType docsType);

    void ShowRequest(uint requestingPlayerNetId, EDocsType docsType, NetworkPopUpData question, float timeLimit);
    void ShowStrangersDocuments(IPlayer documentsOwner, NetworkProfileData data);
    void ShowOfficerCardDocument(int fractionCode, IPlayer officer, string officerName, string rankNameKey);
}

/// <inheritdoc cref="INetworkDocumentsProvider"/>
public sealed partial class NetworkDocumentsProvider : NetworkComponent, INetworkDocumentsProvider
{
    /// <summary>
    /// Holds the callback of the latest RequestInfo until TargetRpcSendProfileInfo completes it.
    /// </summary>
    private readonly PendingCallback<NetworkProfileData> _info = new();
    private IFriendshipService _friendship = null!; // Construct comes before the first call

    public event Action<NetworkProfileData>? ShowStrangerDocs;
    public event Action<int, string, string>? ShowOfficerCard;

    public void Construct(IFriendshipService friendship) => _friendship = friendship;

    public void RequestInfo(Action<NetworkProfileData> callback)
    {
        // An inactive client returns without calling the callback, not even with an empty profile.
        if (!ClientActive())
            return;

        // Registered before the command is sent, so the answer finds its callback. One that still
        // waits gets the default profile, with id 0 and a null name.
        _info.FailAndReplace(callback, default);
        CmdGetProfileInfo();
    }

    /// <summary>
    /// No callback here: an inactive client drops the request silently.
    /// </summary>
    public void RequestShowDocs(uint selectedPlayerNetId, EDocsType docsType)
    {
        if (ClientActive())
            CmdRequestShowDocs(selectedPlayerNetId, docsType);
    }

    [ServerOnly] public partial void ShowRequest(uint requestingPlayerNetId, EDocsType docsType, NetworkPopUpData question, float timeLimit);
    [ServerOnly] public partial void ShowStrangersDocuments(IPlayer documentsOwner, NetworkProfileData data);
    [ServerOnly] public partial void ShowOfficerCardDocument(int fractionCode, IPlayer officer, string officerName, string rankNameKey);

    /// <summary>
    /// Reached through RequestInfo, which checks the client and registers the callback that the
    /// answer needs.
    /// </summary>
    [Command] private partial void CmdGetProfileInfo();
    [Command] private partial void CmdRequestShowDocs(uint selectedPlayerNetId, EDocsType docsType);

    [TargetRpc] private void TargetRpcSendProfileInfo(NetworkProfileData data) => _info.Complete(data);
    /// <summary>
    /// Papers shown by someone else were not requested here, so they go to an event and leave a
    /// pending RequestInfo alone.
    /// </summary>
    [TargetRpc] private void TargetShowStrangersDocuments(NetworkProfileData data) => ShowStrangerDocs?.Invoke(data);

    [TargetRpc] private void TargetShowOfficerCard(int fractionCode, string officerName, string rankNameKey) =>
        ShowOfficerCard?.Invoke(fractionCode, officerName, rankNameKey);

    /// <summary>
    /// Makes the character known by name for a time, with Documents given as the source of the
    /// acquaintance.
    /// </summary>
    [TargetRpc] private void TargetAddTemporaryFriend(uint requestingPlayerNetId, string characterName) =>
        _friendship.AddTemporaryFriend(requestingPlayerNetId, characterName, ETemporaryFriendSource.Documents);
}
