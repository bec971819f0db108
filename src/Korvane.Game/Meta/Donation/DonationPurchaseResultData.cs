/*
 * Reports how one purchase ended, with the item named by its type and id together. The members of
 * both enums have fixed byte values, so a new one should take an unused number.
 */
namespace Korvane.Game.Meta.Donation;

public enum EDonationItemType : byte
{
    CurrencyPack = 0,
    Service = 1,
}

public enum EDonationPurchaseResult : byte
{
    Success = 0,
    Failure = 1,
    NotEnoughHardCurrency = 2,
    UnknownItem = 3,
    AlreadyPurchased = 4,
    CatalogNotReady = 5,
    NotApplicable = 6,
    InvalidName = 7,
    NameTaken = 8,
    Busy = 9,
    ForbiddenWords = 10,
}

/// <summary>With the premium balance afterwards; below 0 when it isn't known.</summary>
public readonly record struct DonationPurchaseResultData(
    EDonationPurchaseResult Result, EDonationItemType ItemType, uint ItemId, long HardCurrency, long Amount);
