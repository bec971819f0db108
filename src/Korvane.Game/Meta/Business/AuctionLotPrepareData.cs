/*
 * Snapshots of an auction lot and its bids, held by BusinessService for the auction screen.
 * Equality compares Bets by reference, so lots with equal bids in separate arrays differ.
 */
namespace Korvane.Game.Meta.Business;

/// <summary>A business at the auction. The remaining time counts seconds.</summary>
public readonly record struct AuctionLotPrepareData(
    string? NameKey, string? NameNumber, uint BusinessId, uint LotNumber, ulong StartPrice, uint RemainingTime,
    uint SecondsToStart, DateTime StartTime, bool IsTradingActive, ulong OwnBetAmount, ulong MinPrice, byte CommissionPercent,
    uint LeaseDays, uint EmptySupplyDaysToSeize, uint OfflineDaysToSeize, AuctionBetPrepareData[]? Bets);

public readonly record struct AuctionBetPrepareData(string? CharacterName, DateTime Time, ulong Amount);
