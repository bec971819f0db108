using Korvane.Game.Core.Money;

namespace Korvane.Game.Meta.Donation;

/// <summary>What premium currency buys. All its prices are in that currency.</summary>
public readonly record struct DonationCatalogData(
    bool IsReady, DonationCurrencyPackData[]? CurrencyPacks, DonationServicePurchaseData[]? Services);

public readonly record struct DonationCurrencyPackData(uint Id, int Price, EBalanceType BalanceType, long Amount, int IconIndex);

public readonly record struct DonationServicePurchaseData(uint Id, int Price, bool IsRepeatable, bool IsPurchased);
