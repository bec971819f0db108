namespace Korvane.Game.Core.Vehicle.Ownership;

/// <summary>Somebody who wants something of a vehicle.</summary>
/// <param name="FractionId">0 without a faction.</param>
public readonly record struct VehicleUser(uint CharacterId, uint FractionId = 0, uint Rank = 0);

/// <summary>Who may do what with one vehicle. Only a server knows it.</summary>
public sealed class VehicleOwnership(OwnerData ownerData)
{
    private readonly HashSet<uint> _temporaryDriverIds = [];

    public OwnerData OwnerData { get; set; } = ownerData;
    public bool IsFractional => OwnerData.IsFractional;

    public bool IsOwner(VehicleUser user) => OwnerData.OwnerId == (IsFractional ? user.FractionId : user.CharacterId);
    public bool IsFractionMember(VehicleUser user) => IsFractional && user.FractionId != 0 && IsOwner(user);

    public bool IsDriver(VehicleUser user) => OwnerData.IsPublic || _temporaryDriverIds.Contains(user.CharacterId) || (IsFractional
        ? IsFractionMember(user) && user.Rank >= OwnerData.MinDriverRank
        : IsOwner(user) || OwnerData.Drivers.Contains(user.CharacterId));

    /// <summary>For as long as the vehicle stands in the city.</summary>
    public void AddTemporaryDriver(uint characterId) => _temporaryDriverIds.Add(characterId);
}
