/*
 * Carries what a player does with houses, flats and the realtor between client and server, in one
 * class that serves both sides. A public request checks ClientActive() and then sends its
 * [Command]; without an active client it does nothing. The [ServerOnly] methods are the server's
 * way to the player, and on the client the [TargetRpc] methods raise an event or run a stored
 * callback. Events store nothing, so a message that arrives before anybody subscribes is lost,
 * whereas OwnedRealEstate is a synchronised value that can be read later. Buying and selling share
 * one pending callback, while the two realtor requests keep theirs in plain fields.
 */
using Korvane.Game.Meta.RealEstate;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Houses and flats: what stands at the door, who owns it, and what the realtor knows.</summary>
public interface INetworkRealEstateProvider : INetworkProvider
{
    void ServerOpenInfo(RealEstatePreparedData data);
    event Action<RealEstatePreparedData>? OutsideInfoOpened;
    void ServerSendOwnerInfo(RealEstateOwnerPreparedData data);
    event Action<RealEstateOwnerPreparedData>? OwnerInfoOpened;
    void LookHouseRequest(uint houseId);
    void ExitInteriorRequest();

    /// <summary>The answer says only that it has been dealt with. A sale and a purchase complete each other.</summary>
    void BuyHouseRequest(uint houseId, Action? callback);

    void EnterHouseRequest(uint houseId);
    void OwnerInfoRequest();

    /// <inheritdoc cref="BuyHouseRequest"/>
    void SellHouseRequest(Action? callback);

    void DoorChangeRequest(bool state);
    void InventoryChangeRequest(bool state);
    void OpenInventoryRequest();

    /// <summary>The id is 0 for who owns none.</summary>
    OwnedPositionRealEstateData OwnedRealEstate { get; }

    void ServerChangeOwnerCallback();

    /// <summary>Another house, or another balance of the same.</summary>
    event Action? OwnedRealEstateIdChanged;

    void PlayerRealtorEnter(RealtorClassData[] categories);
    /// <summary>
    /// The array is declared nullable, so a handler has to cope with null as well as with an empty
    /// list.
    /// </summary>
    event Action<RealtorClassData[]?>? RealtorEntered;

    /// <summary>Every later answer reaches the same callback until somebody asks anew.</summary>
    void OpenRealtorClassRequest(uint classId, Action<RealtorPartInformation[]?> callback);

    /// <inheritdoc cref="OpenRealtorClassRequest"/>
    void BuyRealtorInformationRequest(uint realEstateId, Action<RealtorInformation> callback);
}

public sealed partial class NetworkRealEstateProvider : NetworkComponent, INetworkRealEstateProvider
{
    /// <summary>
    /// One slot is enough for buying and selling, because ChangeOwnerCallback carries nothing that
    /// tells which of them it answers. The bool never reaches a caller: both requests wrap their
    /// callback in a lambda that drops it.
    /// </summary>
    private readonly PendingCallback<bool> _changeOwner = new();
    /// <summary>
    /// Unlike _changeOwner, a new request overwrites this callback without calling it, and an
    /// answer leaves it in place. If class 1 is asked for with A and then class 2 with B before any
    /// answer, A is never called and both answers go to B.
    /// </summary>
    private Action<RealtorPartInformation[]?>? _classOpened; // both are null before the first request
    private Action<RealtorInformation>? _informationBought;

    public event Action<RealEstatePreparedData>? OutsideInfoOpened;
    public event Action<RealEstateOwnerPreparedData>? OwnerInfoOpened;
    public event Action? OwnedRealEstateIdChanged;
    public event Action<RealtorClassData[]?>? RealtorEntered;

    [SyncVar(nameof(OnOwnedRealEstateIdChanged))] public partial OwnedPositionRealEstateData OwnedRealEstate { get; private set; }

    public void LookHouseRequest(uint houseId)
    {
        if (ClientActive())
            CmdLookHouse(houseId);
    }

    public void ExitInteriorRequest()
    {
        if (ClientActive())
            CmdExitInteriorRequest();
    }

    /// <summary>
    /// Without an active client this returns before it touches _changeOwner: the new callback is
    /// neither kept nor called, and an earlier one goes on waiting.
    /// </summary>
    public void BuyHouseRequest(uint houseId, Action? callback)
    {
        if (!ClientActive())
            return;

        // Stored before the command goes out, so that the answer finds it. An earlier request that
        // is still open is ended with false, which its lambda drops: buy with A, then sell with B
        // before the answer, and A runs at once, though the server hasn't answered. A null
        // callback also ends the earlier one, and null is stored instead of a lambda that would
        // call it.
        _changeOwner.FailAndReplace(callback is null ? null : _ => callback(), false);
        CmdBuyHouseRequest(houseId);
    }

    public void EnterHouseRequest(uint houseId)
    {
        if (ClientActive())
            CmdEnterHouseRequest(houseId);
    }

    public void OwnerInfoRequest()
    {
        if (ClientActive())
            CmdOwnerInfoRequest();
    }

    public void SellHouseRequest(Action? callback)
    {
        if (!ClientActive())
            return;

        _changeOwner.FailAndReplace(callback is null ? null : _ => callback(), false);
        CmdSellHouseRequest();
    }

    public void DoorChangeRequest(bool state)
    {
        if (ClientActive())
            CmdDoorChangeRequest(state);
    }

    public void InventoryChangeRequest(bool state)
    {
        if (ClientActive())
            CmdInventoryChangeRequest(state);
    }

    public void OpenInventoryRequest()
    {
        if (ClientActive())
            CmdOpenInventoryRequest();
    }

    public void OpenRealtorClassRequest(uint classId, Action<RealtorPartInformation[]?> callback)
    {
        if (!ClientActive())
            return;

        _classOpened = callback;
        CmdOpenRealtorClassRequest(classId);
    }

    public void BuyRealtorInformationRequest(uint realEstateId, Action<RealtorInformation> callback)
    {
        if (!ClientActive())
            return;

        _informationBought = callback;
        CmdBuyRealtorDataRequest(realEstateId);
    }

    [ServerOnly] public partial void ServerOpenInfo(RealEstatePreparedData data);
    [ServerOnly] public partial void ServerSendOwnerInfo(RealEstateOwnerPreparedData data);
    [ServerOnly] public partial void ServerChangeOwnerCallback();
    [ServerOnly] public partial void PlayerRealtorEnter(RealtorClassData[] categories);

    [Command] private partial void CmdLookHouse(uint houseId);
    [Command] private partial void CmdExitInteriorRequest();
    [Command] private partial void CmdBuyHouseRequest(uint houseId);
    [Command] private partial void CmdOwnerInfoRequest();
    [Command] private partial void CmdEnterHouseRequest(uint houseId);
    [Command] private partial void CmdSellHouseRequest();
    [Command] private partial void CmdDoorChangeRequest(bool state);
    [Command] private partial void CmdInventoryChangeRequest(bool state);
    [Command] private partial void CmdOpenInventoryRequest();
    [Command] private partial void CmdOpenRealtorClassRequest(uint classId);
    [Command] private partial void CmdBuyRealtorDataRequest(uint realEstateId);

    [TargetRpc] private void TargetPlayerRealtorEnter(RealtorClassData[] categories) => RealtorEntered?.Invoke(categories);
    [TargetRpc] private void TargetOpenInfo(RealEstatePreparedData data) => OutsideInfoOpened?.Invoke(data);
    /// <summary>
    /// Completes with true for a purchase and a sale alike, so the callback can't tell success from
    /// refusal. OwnedRealEstate shows what the player owns.
    /// </summary>
    [TargetRpc] private void ChangeOwnerCallback() => _changeOwner.Complete(true);
    [TargetRpc] private void TargetSendOwnerInfo(RealEstateOwnerPreparedData data) => OwnerInfoOpened?.Invoke(data);
    /// <summary>
    /// The answer names no class, so a callback that needs the id has to capture it when it asks.
    /// </summary>
    [TargetRpc] private void TargetOpenRealtorClassRequest(RealtorPartInformation[] information) => _classOpened?.Invoke(information);
    [TargetRpc] private void TargetBuyRealtorInformationRequest(RealtorInformation information) => _informationBought?.Invoke(information);

    /// <summary>
    /// Passes on neither value, so a listener that cares only about a change of house has to
    /// remember the last Id itself. A house that keeps Id 7 while its Balance falls from 500 to 400
    /// raises the event too.
    /// </summary>
    private void OnOwnedRealEstateIdChanged(OwnedPositionRealEstateData old, OwnedPositionRealEstateData house) => OwnedRealEstateIdChanged?.Invoke();
}
