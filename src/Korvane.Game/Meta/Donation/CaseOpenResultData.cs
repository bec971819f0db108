namespace Korvane.Game.Meta.Donation;

public enum ECaseOpenResult : byte
{
    Success = 0,
    Failure = 1,
    NotEnoughHardCurrency = 2,
    NoStock = 3,
    UnknownCase = 4,
    CatalogNotReady = 5,
    Busy = 6,
    StockUnavailable = 7,
}

/// <summary>With the premium balance afterwards; below 0 when it isn't known.</summary>
public readonly record struct CaseOpenResultData(
    ECaseOpenResult Result, uint RequestId, uint CaseId, long HardCurrency, uint StockLeft, CaseLotResultData[]? Lots);

/// <summary>Why a prize can't be taken now.</summary>
public enum ELotTakeBlock : byte
{
    None = 0,
    NoInventoryRoom = 1,
    NoParkingSlot = 2,
}

/// <summary>A prize that was won, known by its opening from then on.</summary>
public readonly record struct CaseLotResultData(uint OpeningId, uint LotId, uint MaterialIndex, ELotTakeBlock TakeBlock);
