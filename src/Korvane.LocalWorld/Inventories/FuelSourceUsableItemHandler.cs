using Korvane.Game.Core.Inventory;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Fills a can into the vehicle beside the player, or the one that the player sits in.</summary>
public sealed class FuelSourceUsableItemHandler(FuelCans cans, WorldVehicles vehicles, Seating seating) : IUsableItemHandler
{
    public Type[] GetTargetItemTypes() => [typeof(FuelSourceInventoryItemConfig)];

    public Task<Refusal?> UseAsync(ItemUse use)
    {
        var vehicle = vehicles.Find(use.TargetNetId) ?? (seating.TryGetRide(use.Player, out var ridden, out _) ? ridden : null);
        return Task.FromResult(vehicle is null
            ? new Refusal("_fuelNoVehicle")
            : cans.Pour(use.Player, vehicle, use.Index, (FuelSourceInventoryItemConfig)use.Item));
    }
}
