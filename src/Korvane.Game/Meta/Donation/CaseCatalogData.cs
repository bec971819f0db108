namespace Korvane.Game.Meta.Donation;

public readonly record struct CaseCatalogData(bool IsReady, CaseData[]? Cases);

/// <summary>The stock counts openings that the player owns already.</summary>
public readonly record struct CaseData(
    uint Id, int Price, int IconIndex, string? NameKey, string? DescriptionKey, uint StockCount, CaseLotData[]? Lots);

public enum ELotType : byte
{
    HardCurrency = 0,
    Money = 1,
    Vehicle = 2,
    InventoryItem = 3,
}

public enum ELotRarity : byte
{
    Common = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}

/// <summary>A prize. The weight is its chance; selling it brings a share of its worth in premium currency.</summary>
public readonly record struct CaseLotData(
    uint Id, ELotType Type, long Value, uint Count, uint MaterialIndex, float Weight, int ValueKv, float SellRate,
    ELotRarity Rarity)
{
    /// <summary>In premium currency.</summary>
    public int SellPrice => CaseLotPricing.GetSellPrice(ValueKv, SellRate);
}
