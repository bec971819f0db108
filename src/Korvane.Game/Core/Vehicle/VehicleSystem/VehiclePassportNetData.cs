namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>A vehicle's papers, in the order of the wire.</summary>
/// <param name="Vid">The vehicle's number.</param>
/// <param name="OwnerName">For a faction's vehicle the text key of its name.</param>
public readonly record struct VehiclePassportNetData(uint Vid, uint ModelId, string? OwnerName, bool OwnerIsFraction,
    int OwnersCount, string? NumberPlate, Color Color);
