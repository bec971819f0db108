/*
 * Gives vehicle holders their weight limit and opens a boot for a player. The limit is handed to
 * the stores as a function at scope start, which looks up the model through ModelOf. Open refuses
 * with a reason or returns null once the store is open.
 */
using Korvane.Content.Vehicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Whoever stands beside an unlocked boot can look into it.</summary>
public sealed class Boots(WorldVehicles vehicles, Stores stores, WorldState state) : IScopeStart
{
    public void OnScopeStart() => stores.Measure(HolderKind.Vehicle, holder => new()
    {
        WeightCapacity = VehicleModels.All.FirstOrDefault(model => model.Id == ModelOf(holder))?.BootLoad ?? MostKilograms,
    });

    /// <summary>
    /// Used when no model is found for the holder, or the model isn't in the table.
    /// </summary>
    private const float MostKilograms = 100;

    public Refusal? Open(WorldPlayer player, WorldVehicle vehicle)
    {
        if (!vehicle.IsInReach(player))
            return new("_tooFarAway");
        if (vehicle.Holder == Holder.City)
            return new("_bootOfNobody");
        if (vehicle.State.IsInventoryLocked)
            return new("_bootLocked");

        // The condition is passed as a function, so it can be asked again later, when the vehicle
        // may be gone, locked or out of reach.
        stores.Open(player, vehicle.Holder, () => vehicle.Networked.Object is { IsDestroyed: false } && vehicle.IsInReach(player) && !vehicle.State.IsInventoryLocked);
        return null;
    }

    /// <summary>Also of an owned vehicle that stands nowhere at the moment.</summary>
    private uint? ModelOf(Holder holder) =>
        state.Of(holder).Find<OwnedVehicle>()?.ModelId ?? vehicles.All.FirstOrDefault(vehicle => vehicle.Holder == holder)?.Config.Ref.Id;
}
