using Korvane.Game.Core.Inventory;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Fills a can into the vehicle that the player faces, sits in or stands beside: a friend there may be nearer to their eyes.</summary>
public sealed class FuelSourceUsableItemHandler(FuelCans cans, WorldVehicles vehicles, Seating seating) : IUsableItemHandler
{
    private const float AtHand = 3; // metres

    public Type[] GetTargetItemTypes() => [typeof(FuelSourceInventoryItemConfig)];

    public Task<Refusal?> UseAsync(ItemUse use)
    {
        var vehicle = vehicles.Find(use.TargetNetId) ?? (seating.TryGetRide(use.Player, out var ridden, out _) ? ridden : FindBeside(use.Player));
        return Task.FromResult(vehicle is null
            ? new Refusal("_fuelNoVehicle")
            : cans.Pour(use.Player, vehicle, use.Index, (FuelSourceInventoryItemConfig)use.Item));
    }

    private WorldVehicle? FindBeside(WorldPlayer player) =>
        vehicles.All.Where(vehicle => vehicle.IsInReach(player, AtHand)).MinBy(vehicle => vehicle.MetresTo(player.Position));
}
