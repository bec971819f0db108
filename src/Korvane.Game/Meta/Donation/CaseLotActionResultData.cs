namespace Korvane.Game.Meta.Donation;

public enum ELotAction : byte
{
    Take = 0,
    Sell = 1,
    Gift = 2,
}

public enum ELotActionResult : byte
{
    Success = 0,
    Failure = 1,
    UnknownOpening = 2,
    NotApplicable = 3,
    NoInventoryRoom = 4,
    NoParkingSlot = 5,
}

/// <summary>With the premium balance afterwards; below 0 when it isn't known.</summary>
public readonly record struct CaseLotActionResultData(
    ELotActionResult Result, uint OpeningId, ELotAction Action, long HardCurrency);
