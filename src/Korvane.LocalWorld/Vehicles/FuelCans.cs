/*
 * Refuels a vehicle with a can from the player's bag. The first Pour checks whether the player may
 * use the inventory, searches for a fitting can and passes its cell to the second, which checks
 * the vehicle, removes the can and adds the fuel. Both return null on success and otherwise the
 * reason for the refusal.
 */
using System.Globalization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Pours cans of fuel from a bag into a vehicle. What doesn't fit into the tank is lost.</summary>
public sealed class FuelCans(Situations situations, Stores stores, IInventoryItemsConfigService items, Chronicle chronicle, ServerVehicleRadialInteractionConfig answers)
{
    /// <summary>The first can that suits the vehicle.</summary>
    public Refusal? Pour(WorldPlayer player, WorldVehicle vehicle)
    {
        if (situations.Check(player, EPossibility.UseInventory) is { } refusal)
            return refusal;

        var cells = stores.OfCharacter(player.CharacterId).Data.Cells!;
        // Empty cells are skipped before their id is looked up. FindIndex gives -1 when no can has
        // the vehicle's fuel type.
        var index = Array.FindIndex(cells, cell => !cell.IsEmpty
            && items.GetInventoryItemConfig(cell.Id) is FuelSourceInventoryItemConfig can && can.FuelType == vehicle.Config.Parameters.FuelType);
        return index < 0
            ? new(vehicle.IsElectric ? "_fuelNoBrick" : answers.FuelSourceNotFound.LocalizationKey)
            : Pour(player, vehicle, index, (FuelSourceInventoryItemConfig)items.GetInventoryItemConfig(cells[index].Id)!);
    }

    /// <param name="index">Of the cell with that can.</param>
    public Refusal? Pour(WorldPlayer player, WorldVehicle vehicle, int index, FuelSourceInventoryItemConfig can)
    {
        // These checks don't rely on the search, since this overload can be called with any cell.
        // It doesn't ask the situations, so a direct caller has to.
        if (!vehicle.IsInReach(player))
            return new("_fuelNoVehicle");
        if (vehicle.Config.Parameters.FuelType != can.FuelType)
            return new("_fuelWrongCan");
        if (vehicle.Fuel + 1 > vehicle.Tank)
            return new("_fuelFull");
        // The can goes first, so fuel is added only if the removal succeeded.
        if (stores.Change(player, bag => bag.TryRemoveItem(index, 1, out _)) != EInventoryChangeResult.Success)
            return new("_thingGone");

        // Kept so that the notice can tell the measured change of the tank, rounded to whole
        // units, instead of the can's amount.
        var before = vehicle.Fuel;
        vehicle.Fuel += can.FuelAmount;
        chronicle.Tell(new(player.Holder, Verb.Refuelled, $"item {can.Id}", (long)can.FuelAmount));
        player.Notify(ENotificationType.Success, vehicle.IsElectric ? "_fuelCharged" : "_fuelFilled", MathF.Round(vehicle.Fuel - before).ToString(CultureInfo.InvariantCulture));
        return null;
    }
}
