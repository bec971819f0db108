/*
 * Takes the ownership requests of clients and passes each to the service that decides it. Most go
 * through Answer, which waits for the service, tells the player of the outcome and then sends the
 * reply that a screen expects. Buying, leaving a shop and test drives go straight to their
 * services, and finding a vehicle is decided here. The acting player is taken from the sending
 * connection, not from the request's arguments.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Answers owners of vehicles, and those who want to be one.</summary>
public sealed class OwnershipKeeper(Dealers dealers, TestDrives drives, CarSales sales, CarKeys keys, Towing towing, Garages garages, Titles titles, FrameTasks tasks)
    : INetworkVehicleOwnershipProviderCommands
{
    /// <summary>
    /// Detached without Answer, so telling the buyer how it went is left to BuyAsync.
    /// </summary>
    public void CmdRequestBuy(NetworkVehicleOwnershipProvider provider, string shopId, uint modelId, EShopPayment payment, Color color, ClientConnection sender) =>
        tasks.Detach(dealers.BuyAsync(sender.Player(), shopId, modelId, payment, color));

    public void CmdRequestExitShop(NetworkVehicleOwnershipProvider provider, ClientConnection sender) => dealers.Leave(sender.Player());

    /// <summary>
    /// Runs at once, and Try tells the player of a refusal itself.
    /// </summary>
    public void CmdRequestTestDrive(NetworkVehicleOwnershipProvider provider, string shopId, uint modelId, Color color, ClientConnection sender) =>
        drives.Try(sender.Player(), shopId, modelId, color);

    public void CmdRequestSellToServer(NetworkVehicleOwnershipProvider provider, uint vehicleId, ClientConnection sender) =>
        Answer(sender, player => sales.SellToWorksAsync(player, vehicleId));

    public void CmdRequestSellToPlayer(NetworkVehicleOwnershipProvider provider, uint vehicleId, uint targetPlayerOrderedId, long price, ClientConnection sender) =>
        Answer(sender, player => sales.SellToPersonAsync(player, vehicleId, targetPlayerOrderedId, price));

    public void CmdRequestFind(NetworkVehicleOwnershipProvider provider, uint vehicleId, ClientConnection sender)
    {
        // The id comes from the client, so the title is compared with the sender first. Anybody
        // but the owner, even a co-owner, gets the default position, and the screen still has its
        // response.
        var vehicle = Holder.Vehicle(vehicleId);
        provider.Server.TargetResponseFind(titles.OwnerOf(vehicle) == sender.Player().Holder ? garages.PositionOf(vehicle) : default);
    }

    /// <summary>
    /// The spawn response carries no outcome; a refusal reaches the player through Answer before
    /// it.
    /// </summary>
    public void CmdRequestEvacuate(NetworkVehicleOwnershipProvider provider, uint vehicleId, string parkingLotId, ClientConnection sender) =>
        Answer(sender, player => towing.EvacuateAsync(player, vehicleId, parkingLotId), provider.Server.TargetResponseSpawnVehicle);

    public void CmdRequestSpawnImpoundLot(NetworkVehicleOwnershipProvider provider, uint npcId, uint vehicleId, EBalanceType balanceType, ClientConnection sender) =>
        Answer(sender, player => towing.ReleaseAsync(player, npcId, vehicleId, balanceType), provider.Server.TargetResponseSpawnVehicle);

    public void CmdRequestCoOwners(NetworkVehicleOwnershipProvider provider, ClientConnection sender) =>
        provider.Server.TargetResponseCoOwners(keys.ListFor(sender.Player()));

    /// <summary>
    /// The list is made inside the reply, after GiveAsync has ended, so it already shows a new key.
    /// After a refusal it shows the keys as they are.
    /// </summary>
    public void CmdRequestAddCoOwner(NetworkVehicleOwnershipProvider provider, uint vehicleId, string targetNickname, ClientConnection sender) =>
        Answer(sender, player => keys.GiveAsync(player, vehicleId, targetNickname), () => provider.Server.TargetResponseCoOwners(keys.ListFor(sender.Player())));

    public void CmdRequestRemoveCoOwner(NetworkVehicleOwnershipProvider provider, uint vehicleId, string targetNickname, ClientConnection sender) =>
        Answer(sender, player => keys.TakeAsync(player, vehicleId, targetNickname), () => provider.Server.TargetResponseCoOwners(keys.ListFor(sender.Player())));

    /// <param name="reply">Sent whatever the outcome is: a screen waits for it.</param>
    private void Answer(ClientConnection sender, Func<WorldPlayer, Task<Refusal?>> act, Action? reply = null)
    {
        // Commands return nothing to wait for, so the work is detached and the rest follows on its
        // own.
        tasks.Detach(AnswerAsync());

        async Task AnswerAsync()
        {
            // Null means that it was done. The player is looked up again after the wait instead of
            // being kept from before it.
            var refusal = await act(sender.Player());
            sender.Player().Answer(refusal);
            reply?.Invoke();
        }
    }
}
