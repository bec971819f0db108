namespace Korvane.Game.Meta.Fraction.Workshop;

/// <summary>What can be made, of how much material, and how many pieces come of it.</summary>
/// <param name="MaterialIndex">The colour of clothes.</param>
public sealed record WorkshopCraftData(uint ItemId, uint Price, uint Count = 1, uint MaterialIndex = 0);

public sealed record WorkshopCraftCategoryData(string CategoryId, WorkshopCraftData[] Data);

/// <summary>The workshop of one faction.</summary>
public sealed record FractionWorkshop(string NameKey, WorkshopCraftCategoryData[] Categories);

/// <summary>How a kind of things is shown.</summary>
public sealed record WorkshopCategory(MaterialIconKind Icon, string NameKey);

public sealed record WorkshopsConfig
{
    public IReadOnlyDictionary<EFraction, FractionWorkshop> Workshops { get; init; } = new Dictionary<EFraction, FractionWorkshop>();
    public IReadOnlyDictionary<string, WorkshopCategory> Categories { get; init; } = new Dictionary<string, WorkshopCategory>();
}
