/*
 * Handles the use of a fuel can on a vehicle. UseAsync only wraps the synchronous Refuel, which
 * finds the vehicle, checks reach, fuel type and room in the tank, and takes the can last, so a
 * refusal costs the player nothing. Null means success.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Chronicles;
using Korvane.LocalWorld.Goods;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.UsableItem;

/// <summary>Fills a can into the vehicle beside the player, or the one that the player sits in.</summary>
public sealed class FuelSourceUsableItemHandler(Stores stores, WorldVehicles vehicles, Seating seating, Chronicle chronicle) : IUsableItemHandler
{
    private const float MaxDistance = 10; // metres

    public Type[] GetTargetItemTypes() => [typeof(FuelSourceInventoryItemConfig)];

    public Task<Refusal?> UseAsync(ItemUse use) => Task.FromResult(Refuel(use));

    private Refusal? Refuel(ItemUse use)
    {
        var (player, can) = (use.Player, (FuelSourceInventoryItemConfig)use.Item);
        var vehicle = vehicles.Find(use.TargetNetId) ?? (seating.TryGetRide(player, out var ridden, out _) ? ridden : null);
        if (vehicle is null || !vehicle.IsInReach(player, MaxDistance))
            return new("_fuelNoVehicle");
        if (vehicle.Config.Parameters.FuelType != can.FuelType)
            return new("_notificationsWrongFuel");
        // Less than one unit of room counts as full: with a tank of 60, a level of 59 is filled
        // and 59.5 is refused.
        if (vehicle.Fuel + 1 > vehicle.Tank)
            return new("_fuelFull");
        if (stores.Change(player, bag => bag.TryRemoveItem(use.Index, 1, out _)) != EInventoryChangeResult.Success)
            return new("_thingGone");

        // The cap matters for a nearly full tank: 50 of 60 plus a can of 20 gives 60.
        vehicle.Fuel = Math.Min(vehicle.Fuel + can.FuelAmount, vehicle.Tank);
        chronicle.Tell(new(player.Holder, Verb.Refuelled, $"item {can.Id}", (long)can.FuelAmount));
        player.Notify(ENotificationType.Success, "_fuelFilled");
        return null;
    }
}
