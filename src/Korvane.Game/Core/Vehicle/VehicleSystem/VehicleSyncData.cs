using Korvane.Game.Core.Vehicle.Parts;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>A vehicle as its owner knows it, also while it stands nowhere. The colour is a packed one, written in decimal.</summary>
/// <param name="Price">Of the model, in dollars.</param>
/// <param name="IsDonate">Bought with KV.</param>
public readonly record struct VehicleSyncData(
    uint Id, uint ModelId, string? ColorId, int Fuel, long Price, bool IsDonate, PartsData PartsData)
{
    private const long DonateGosSellPrice = 1;

    public VehicleSyncData(VehicleData vehicle, long price)
        : this(vehicle.Id, vehicle.ModelId, vehicle.ColorId, vehicle.Fuel, price, vehicle.IsDonate, vehicle.PartsData)
    {
    }

    /// <summary>What was bought with KV stays with its buyer or goes back to the works.</summary>
    public bool CanBeSoldToPlayer => !IsDonate;

    /// <summary>What the works pay for it.</summary>
    public long GosSellPrice => IsDonate ? DonateGosSellPrice : Math.Max(Price / 2, 1);
}

/// <summary>By their nicknames.</summary>
public readonly record struct CoOwnersData(uint VehicleId, string[]? CoOwners);
