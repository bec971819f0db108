/*
 * Sends a player's faction requests to the server and hands the answers to callbacks or events. A
 * public method checks ClientActive(), stores its callback if it takes one, and calls its command;
 * a target call later runs what is stored. Answers carry no request number, so they go to
 * whichever callback is stored when they arrive. Fraction is synced instead of asked for:
 * HasFeature reads it, and its change raises FractionInfoChanged for the local player.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Fraction;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

/// <summary>
/// Membership in a faction: who belongs to it, its panel, its workshop and the working day. A "player id" is the number of a
/// character, whether they are in the city or not.
/// </summary>
public interface INetworkFractionProvider : INetworkProvider
{
    // For trying things; the server asks who wants it.
    void ChangeOwnRank(int delta);
    void SetFractionId(uint fractionId);
    void AddTestFraction(EFraction code);
    void MakeLeader();
    void ReturnToSpawn();
    void ToggleWorkDay();

    void LeaveFraction();
    void InvitePlayer(IPlayer player);
    void RequestCanRemovePlayer(uint playerId, Action<bool>? callback);

    /// <summary>Somebody who is here, by the short number. Nobody answers.</summary>
    void RemovePlayer(uint orderedId);

    void RemovePlayer(uint playerId, string reason, Action? callback);
    void RequestFractionData(Action<PlayerFractionData>? callback);

    /// <param name="callback">Gets null when the server has too much to do.</param>
    void RequestFractionMembers(uint page, string search, Action<FractionMembersPageData?>? callback);

    void ChangeRank(uint playerId, int newRank, Action? callback);
    Vector3 GetNearestSpawn();

    FractionInfo Fraction { get; }
    event Action<EFraction>? WorkshopOpened;

    /// <summary>Of the local player only.</summary>
    event Action<FractionInfo>? FractionInfoChanged;

    /// <summary>The working day is about to end, unless the player chooses one of these uniforms and goes on.</summary>
    event Action<AlternativeClothesData[]?>? OnRequestEndWork;

    void WorkshopOpen(EFraction code);
    void WorkshopCreateRequest(EFraction code, bool isSelf, string categoryId, uint itemId);

    /// <summary>False without a faction.</summary>
    bool HasFeature(EFractionFeature feature);

    void ChangeInventoryState(bool isOpen, Action<EFractionInventoryState>? callback);
    void RespawnFractionVehicles();
    void RequestEndWork(Action<bool, IPlayer>? acceptEndWorkCallback, AlternativeClothesData[] clothes, Action<IPlayer, int>? clothsSelectedCallback);
    void SetAlternativeClothes(int index);
    void FinishWorkDay();
}

public sealed partial class NetworkFractionProvider : NetworkComponent, INetworkFractionProvider
{
    // Most of them stay and hear every further answer of their kind, until a newer request takes the place.
    private readonly PendingCallback<bool> _canRemove = new();
    /// <summary>
    /// Each request overwrites this, even with null, so asking without a callback also silences the
    /// caller before.
    /// </summary>
    private Action<PlayerFractionData>? _fractionRequested;
    /// <summary>
    /// Run by two target calls: one brings a page, the other null for a request that was turned
    /// away.
    /// </summary>
    private Action<FractionMembersPageData?>? _membersRequested;
    /// <summary>
    /// Shared by RemovePlayer with a reason and ChangeRank, because TargetFractionAction answers
    /// both. If the rank of 9 is changed before the removal of 7 is answered, the callback of the
    /// rank change hears both answers.
    /// </summary>
    private Action? _acted;
    private Action<EFractionInventoryState>? _inventoryStateChanged;

    public event Action<EFraction>? WorkshopOpened;
    public event Action<FractionInfo>? FractionInfoChanged;
    public event Action<AlternativeClothesData[]?>? OnRequestEndWork;

    [SyncVar(nameof(OnFractionChanged))] public partial FractionInfo Fraction { get; private set; }

    /// <summary>
    /// Features may be null even with a faction; the comparison with true turns that into false.
    /// </summary>
    public bool HasFeature(EFractionFeature feature) => Fraction.HasFraction && Fraction.Features?.Contains(feature) == true;

    public void ChangeOwnRank(int delta)
    {
        if (ClientActive())
            CmdChangeOwnRank(delta);
    }

    public void SetFractionId(uint fractionId)
    {
        if (ClientActive())
            CmdSetFractionId(fractionId);
    }

    public void AddTestFraction(EFraction code)
    {
        if (ClientActive())
            CmdAddTestFraction(code);
    }

    public void MakeLeader()
    {
        if (ClientActive())
            CmdMakeLeader();
    }

    public void ReturnToSpawn()
    {
        if (ClientActive())
            CmdReturnToSpawn();
    }

    public void ToggleWorkDay()
    {
        if (ClientActive())
            CmdToggleWorkDay();
    }

    public void LeaveFraction()
    {
        if (ClientActive())
            CmdLeaveFraction();
    }

    /// <summary>
    /// Sends the network id of the player's object, not the character number that the other
    /// requests use, so it can only invite somebody whose object is present.
    /// </summary>
    public void InvitePlayer(IPlayer player)
    {
        if (ClientActive())
            CmdInvitePlayer(player.NetworkIdentity.NetId);
    }

    /// <summary>
    /// Without an active client the callback is neither stored nor run, here and in the other
    /// requests that take one, so a caller must not block its screen until it is called.
    /// </summary>
    public void RequestCanRemovePlayer(uint playerId, Action<bool>? callback)
    {
        if (!ClientActive())
            return;

        // Stored before the command goes out, so that the answer finds it however soon it comes.
        _canRemove.Replace(callback);
        CmdRequestCanRemovePlayer(playerId);
    }

    /// <summary>
    /// Leaves _acted as it is, so a callback that waits for an earlier action is not lost.
    /// </summary>
    public void RemovePlayer(uint orderedId)
    {
        if (ClientActive())
            CmdRemovePlayer(orderedId);
    }

    /// <summary>
    /// Takes the character number, unlike the overload with the short one. The callback has no
    /// argument: it tells that the server answered the action, and the caller has to ask for the
    /// members again to see the result.
    /// </summary>
    public void RemovePlayer(uint playerId, string reason, Action? callback)
    {
        if (!ClientActive())
            return;

        _acted = callback;
        CmdRemovePlayer(playerId, reason);
    }

    public void RequestFractionData(Action<PlayerFractionData>? callback)
    {
        if (!ClientActive())
            return;

        _fractionRequested = callback;
        CmdRequestFractionData();
    }

    /// <summary>
    /// The callback gets a page, or null from TargetFractionMembersThrottled. If page 1 and then
    /// page 2 are asked for before an answer, both answers reach the callback of page 2, and
    /// FractionMembersPageData holds no page number to tell them apart.
    /// </summary>
    public void RequestFractionMembers(uint page, string search, Action<FractionMembersPageData?>? callback)
    {
        if (!ClientActive())
            return;

        _membersRequested = callback;
        CmdRequestFractionMembers(page, search);
    }

    public void ChangeRank(uint playerId, int newRank, Action? callback)
    {
        if (!ClientActive())
            return;

        _acted = callback;
        CmdChangeRank(playerId, newRank);
    }

    public void WorkshopCreateRequest(EFraction code, bool isSelf, string categoryId, uint itemId)
    {
        if (ClientActive())
            CmdWorkshopCreateRequest(code, isSelf, categoryId, itemId);
    }

    /// <summary>
    /// The callback gets the state that the server sends, which need not match isOpen. It stays
    /// stored afterwards and runs again whenever another state is sent, so it should bear being
    /// called more than once.
    /// </summary>
    public void ChangeInventoryState(bool isOpen, Action<EFractionInventoryState>? callback)
    {
        if (!ClientActive())
            return;

        _inventoryStateChanged = callback;
        CmdChangeInventoryState(isOpen);
    }

    public void RespawnFractionVehicles()
    {
        if (ClientActive())
            CmdRespawnFractionVehicles();
    }

    /// <summary>
    /// Only the number of the choice goes out, not the clothes themselves.
    /// </summary>
    public void SetAlternativeClothes(int index)
    {
        if (ClientActive())
            CmdSetAlternativeClothes(index);
    }

    public void FinishWorkDay()
    {
        if (ClientActive())
            CmdFinishWorkDay();
    }

    [ServerOnly] public partial void WorkshopOpen(EFraction code);
    [ServerOnly] public partial Vector3 GetNearestSpawn();

    [ServerOnly] public partial void RequestEndWork(
        Action<bool, IPlayer>? acceptEndWorkCallback, AlternativeClothesData[] clothes, Action<IPlayer, int>? clothsSelectedCallback);

    [Command] private partial void CmdChangeOwnRank(int delta);
    [Command] private partial void CmdSetFractionId(uint id);
    [Command] private partial void CmdAddTestFraction(EFraction code);
    [Command] private partial void CmdLeaveFraction();
    [Command] private partial void CmdMakeLeader();
    [Command] private partial void CmdReturnToSpawn();
    [Command] private partial void CmdInvitePlayer(uint playerNetId);
    [Command] private partial void CmdRequestCanRemovePlayer(uint playerId);
    [Command] private partial void CmdRemovePlayer(uint orderedId);
    [Command] private partial void CmdRemovePlayer(uint playerId, string reason);
    [Command] private partial void CmdRequestFractionData();
    [Command] private partial void CmdRequestFractionMembers(uint page, string search);
    [Command] private partial void CmdChangeRank(uint playerId, int rank);
    [Command] private partial void CmdWorkshopCreateRequest(EFraction code, bool isSelf, string categoryId, uint itemId);
    [Command] private partial void CmdToggleWorkDay();
    [Command] private partial void CmdChangeInventoryState(bool isOpen);
    [Command] private partial void CmdRespawnFractionVehicles();
    [Command] private partial void CmdSetAlternativeClothes(int index);
    [Command] private partial void CmdFinishWorkDay();

    [TargetRpc] private void TargetCanRemovePlayer(bool canRemove) => _canRemove.Complete(canRemove);
    /// <summary>
    /// Does not clear _acted, so a further answer runs the same callback again until a new request
    /// replaces it. The members, faction data and inventory answers below work the same way.
    /// </summary>
    [TargetRpc] private void TargetFractionAction() => _acted?.Invoke();
    /// <summary>
    /// Null is what tells a throttled request from a real page, since a page without members is
    /// still a value.
    /// </summary>
    [TargetRpc] private void TargetFractionMembersThrottled() => _membersRequested?.Invoke(null);
    [TargetRpc] private void TargetRequestFractionMembers(FractionMembersPageData pageData) => _membersRequested?.Invoke(pageData);
    [TargetRpc] private void TargetRequestFractionData(PlayerFractionData data) => _fractionRequested?.Invoke(data);
    [TargetRpc] private void TargetWorkshopOpen(EFraction code) => WorkshopOpened?.Invoke(code);
    [TargetRpc] private void TargetChangeInventoryState(EFractionInventoryState state) => _inventoryStateChanged?.Invoke(state);
    [TargetRpc] private void TargetRequestEndWork(AlternativeClothesData[] clothes) => OnRequestEndWork?.Invoke(clothes);

    private void OnFractionChanged(FractionInfo old, FractionInfo now)
    {
        // The faction of another player's object can change too, and listeners would take it for
        // their own. Fraction itself can still be read on such an object.
        if (IsLocalPlayer)
            FractionInfoChanged?.Invoke(now);
    }
}
