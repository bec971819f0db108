using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;

/// <summary>What a search has found; weapons by their item ids.</summary>
public readonly record struct IllegalData(ItemData[]? Items, uint[]? WeaponId);

public enum ESearchResponse
{
    ConfiscateIllegal = 0,
    CheckDocuments = 1,
    Complete = 2,
}

/// <summary>What an officer does about it, with the officer's own object.</summary>
public readonly record struct SearchResponse(ESearchResponse Type, uint PlayerNetId);
