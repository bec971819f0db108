/*
 * Holds the fixed offers for KV: packs of money, services and cases, with the settings of the case
 * economy. The lists are built once, when the class is first used. Each lot of a case goes through
 * one of four short helpers into Lot, which adds the sell rate and the rarity, and then through
 * Case, which numbers it.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Donation.Configs;

namespace Korvane.Content.Donation;

/// <summary>What KV buy. Screens show these prices and chances, and the world holds to them.</summary>
public static class KvTable
{
    private const float SellRate = 0.5f;

    /// <summary>
    /// A KV brings 100 dollars in the first pack (5,000 for 50) and 114 in the last (285,000 for
    /// 2,500), more with each step.
    /// </summary>
    public static DonationCurrencyPackData[] Packs { get; } =
    [
        new(1, 50, EBalanceType.Bank, 5_000, 0), new(2, 150, EBalanceType.Bank, 15_500, 1), new(3, 400, EBalanceType.Bank, 42_000, 2),
        new(4, 1_000, EBalanceType.Bank, 110_000, 3), new(5, 2_500, EBalanceType.Bank, 285_000, 4),
    ];

    public static DonationCatalogConfig Services { get; } = new()
    {
        Services =
        [
            new NameChangeServiceInfo(1, "_kvService1", "_kvService1Text", 200),
            new LicenseServiceInfo(2, "_kvService2", "_kvService2Text", 20, ELicense.DriverB, "_kvLicenceThere"),
            new LicensePackServiceInfo(3, "_kvService3", "_kvService3Text", 60,
                [ELicense.DriverA, ELicense.DriverB, ELicense.DriverD, ELicense.Fishing], "_kvLicenceThere"),
            new WarnRemovalServiceInfo(4, "_kvService4", "_kvService4Text", 300, "_kvNoWarning"),
            new AppearanceChangeServiceInfo(5, "_kvService5", "_kvService5Text", 50, ""),
        ],
    };

    /// <summary>
    /// The weights of each case add up to 108, so they aren't percentages. By weight alone, case 1
    /// holds a worth of 3,620 / 108, about 33.5, for a price of 40, and case 2 about 238 for 275.
    /// </summary>
    public static CaseData[] Cases { get; } =
    [
        Case(1, 40,
            Money(30, 3_000, 30), Thing(25, 1904, 1, 20), Thing(20, 52, 5, 12), Thing(12, 2105, 1, 15), Thing(8, 2203, 1, 25), Kv(8, 120), Vehicle(4, 15, 65),
            Vehicle(1, 3, 380)),
        Case(2, 275,
            Money(30, 15_000, 150), Thing(25, 1406, 1, 65), Kv(20, 150), Thing(12, 2204, 1, 180), Vehicle(8, 16, 270), Kv(8, 400), Vehicle(4, 9, 1_200),
            Vehicle(1, 12, 4_300)),
    ];

    /// <summary>Four fifths of what somebody has spent lately come back; it steps in for those who are far from that.</summary>
    public static CaseEconomySettings Economy { get; } = new(0.8, 20, 500, 0.2f, 1.2f, 500, IsGuaranteeEnabled: true);

    /// <summary>
    /// Lots are numbered from 1 in each case by their place in the row, so putting one in between
    /// gives those after it other ids.
    /// </summary>
    private static CaseData Case(uint id, int price, params CaseLotData[] lots) =>
        new(id, price, (int)id - 1, $"_case{id}", $"_case{id}Text", 0, [.. lots.Select(static (lot, i) => lot with { Id = (uint)i + 1 })]);

    private static CaseLotData Money(float weight, long dollars, int worth) => Lot(weight, ELotType.Money, dollars, 1, worth);
    /// <summary>
    /// The amount is its own worth, as worth is counted in KV.
    /// </summary>
    private static CaseLotData Kv(float weight, int amount) => Lot(weight, ELotType.HardCurrency, amount, 1, amount);
    private static CaseLotData Vehicle(float weight, uint model, int worth) => Lot(weight, ELotType.Vehicle, model, 1, worth);
    private static CaseLotData Thing(float weight, uint item, uint count, int worth) => Lot(weight, ELotType.InventoryItem, item, count, worth);

    /// <summary>
    /// Rarity follows from the weight alone: 25 is common, 12 and 8 are rare, 4 is epic and 1 is
    /// legendary. A changed weight can therefore change the rarity too.
    /// </summary>
    private static CaseLotData Lot(float weight, ELotType type, long value, uint count, int worth) => new(0, type, value, count, 0, weight, worth, SellRate, weight switch
    {
        >= 20 => ELotRarity.Common,
        >= 8 => ELotRarity.Rare,
        >= 4 => ELotRarity.Epic,
        _ => ELotRarity.Legendary,
    });
}
