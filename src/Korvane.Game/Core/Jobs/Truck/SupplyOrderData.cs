namespace Korvane.Game.Core.Jobs.Truck;

/// <summary>A delivery that a business waits for.</summary>
public readonly record struct SupplyOrderData(
    uint BusinessId, string? BusinessNameKey, string? BusinessNameNumber, uint Money, uint Distance, bool IsGovernment);
