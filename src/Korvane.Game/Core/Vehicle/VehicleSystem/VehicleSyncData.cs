using Korvane.Game.Core.Vehicle.Parts;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>A vehicle as its owner knows it, also while it stands nowhere. The colour is a packed one, written in decimal.</summary>
public readonly record struct VehicleSyncData(
    uint Id, uint ModelId, string? ColorId, int Fuel, long Price, bool IsDonate, PartsData PartsData);

/// <summary>By their nicknames.</summary>
public readonly record struct CoOwnersData(uint VehicleId, string[]? CoOwners);
