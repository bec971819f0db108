namespace Korvane.Game.Meta.RealEstate;

/// <summary>What anybody learns at the door; the id 0 is no house. The tax is due each hour.</summary>
public readonly record struct RealEstatePreparedData(
    uint Id, uint ClassId, string? ClassLocalizeKey, string? NameLocalizeKey, string? NameNumber, uint Price,
    uint CarPlaceCount, string? Owner, bool IsDoorOpen, uint Tax);

/// <summary>What the owner learns.</summary>
public readonly record struct RealEstateOwnerPreparedData(
    uint Id, string? ClassLocalizeKey, string? NameLocalizeKey, string? NameNumber, uint Price, uint CarPlaceCount,
    bool IsDoorOpen, bool IsInventoryOpen, uint Tax, long Balance);
