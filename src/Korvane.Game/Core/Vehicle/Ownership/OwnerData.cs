namespace Korvane.Game.Core.Vehicle.Ownership;

/// <summary>Whose vehicle it is, and who may drive it.</summary>
/// <param name="OwnerId">A character, or the faction of a faction's vehicle.</param>
/// <param name="MinDriverRank">Lowest rank in the faction that may drive.</param>
/// <param name="Drivers">Character ids.</param>
public sealed record OwnerData(uint OwnerId, bool IsFractional, bool IsPublic, uint MinDriverRank,
    IReadOnlyList<uint> Drivers)
{
    public static OwnerData CreatePublicData() => new(0, false, true, 0, []);

    public static OwnerData CreateFractionData(uint fractionId, uint minDriverRank) =>
        new(fractionId, true, false, minDriverRank, []);

    public static OwnerData CreateRentData(uint renterCharacterId) => new(0, false, false, 0, [renterCharacterId]);

    /// <summary>The owner drives too.</summary>
    public static OwnerData CreatePrivateData(uint characterId, params IEnumerable<uint> drivers) =>
        new(characterId, false, false, 0, [.. new[] { characterId }.Union(drivers)]);
}
