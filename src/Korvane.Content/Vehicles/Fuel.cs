/*
 * Makes a catalogue item a fuel source for the inventory, with Units as its amount and the flag
 * choosing electric over gas.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Vehicle;

namespace Korvane.Content.Vehicles;

public sealed record Fuel(int Units, bool IsElectric = false) : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new FuelSourceInventoryItemConfig
    {
        FuelAmount = Units, FuelType = IsElectric ? EVehicleFuelType.Electric : EVehicleFuelType.Gas,
    };
}
