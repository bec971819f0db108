/*
 * Turns a stored vehicle from the API into an immutable value, filling in missing fields, and
 * extracts the ids of its co-owners.
 */
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Infrastructure.Extensions;
using Stored = Korvane.Game.API.Request.Data.VehicleData;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>All that a server keeps of an owned vehicle.</summary>
public readonly record struct VehicleData(
    uint Id, uint ModelId, string? ColorId, int Fuel, bool IsDonate, CoOwnerData[]? CoOwners, PartsData PartsData)
{
    /// <summary>
    /// A missing model or fuel becomes 0 and a missing flag false. A missing colour becomes white,
    /// as the text of its integer, because ColorId is a string.
    /// </summary>
    public VehicleData(Stored vehicle) : this(vehicle.Id, vehicle.ModelId ?? 0, vehicle.ColorId ?? $"{Color.White.ColorToInt()}", vehicle.Fuel ?? 0,
        vehicle.IsDonate ?? false, CoOwnerData.FromResponse(vehicle.AccessedPlayers), vehicle.Parts.ToPartsData())
    {
    }

    /// <summary>Null when nobody shares it.</summary>
    public uint[]? GetCoOwnerIds() => CoOwners is { Length: > 0 } ? Array.ConvertAll(CoOwners, static owner => owner.Id) : null;
}
