/*
 * Builds the table of factions: four of the state and five gangs, each with its configuration,
 * base place and entry exam. OfState and OfGang hold what their kind has in common and pass a list
 * of rights by rank to RanksOf, which joins it with a salary scale. All is made once, when the
 * class initialises, and Find searches it by code.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Work;
using Korvane.Game.Meta.WrittenExam;
using Korvane.Plan;
using static Korvane.Game.Core.Player.Network.EPossibility;
using static Korvane.Game.Meta.Fraction.EFractionFeature;

namespace Korvane.Content.Fraction;

/// <param name="Exam">Who joins has passed it.</param>
public sealed record Faction(FractionConfig Config, Place Base, ELicenseExamType Exam);

/// <summary>Those who serve the city, and those who have other plans for it.</summary>
public static class FactionTable
{
    /// <summary>
    /// The length sets how many ranks a state faction has, seven here, and index 0 is rank 1. Both
    /// scales must stand above All, whose initialiser reads them through OfState and OfGang.
    /// </summary>
    private static readonly uint[] Salaries = [6000, 6800, 7700, 8700, 9900, 11_300, 13_000];
    private static readonly uint[] GangSalaries = [1500, 2200, 3000, 4000, 5500];

    /// <summary>
    /// Gang codes are counted on from Gang1, so the five enum values must be consecutive: number 3
    /// gives Gang1 + 2 and the place gang_3.
    /// </summary>
    public static IReadOnlyList<Faction> All { get; } =
    [
        OfState(EFraction.Medic, "hospital_1", 3, ELicenseExamType.Medic, EWorkType.Medic,
            [Medic, DepartmentChat, GovernmentGas, WorkDay, StateFraction], (1, [MedicPills, MedicCalls])),
        OfState(EFraction.Police, "police_1", 4, ELicenseExamType.Police, EWorkType.Police,
            [EFractionFeature.Police, Officer, DepartmentChat, GovernmentGas, WorkDay, Armor, StateFraction],
            (1, [Handcuff, EPossibility.Convoy]), (2, [IssueWanted]), (5, [ClearWantedFromHighRank])),
        OfState(EFraction.Media, "media_1", 2, ELicenseExamType.None, EWorkType.Media, [Media, WorkDay, StateFraction], (2, [MediaEdit])),
        OfState(EFraction.Army, "army_1", 3, ELicenseExamType.Army, EWorkType.Army,
            [EFractionFeature.Army, DepartmentChat, GovernmentGas, WorkDay, Armor, StateFraction], (1, [Handcuff, EPossibility.Convoy])),
        .. Enumerable.Range(1, 5).Select(static number => OfGang((EFraction)((int)EFraction.Gang1 + number - 1), $"gang_{number}")),
    ];

    /// <summary>Null for none.</summary>
    public static Faction? Find(EFraction code) => All.FirstOrDefault(faction => faction.Config.Code == code);

    /// <summary>
    /// Rights in special are added to the usual ones, even for the same rank: Police rank 5 gets
    /// the five usual rights and ClearWantedFromHighRank.
    /// </summary>
    private static Faction OfState(EFraction code, string place, uint level, ELicenseExamType exam, EWorkType work, EFractionFeature[] features,
        params (int Rank, EPossibility[] Adds)[] special)
    {
        (int, EPossibility[])[] usual =
        [
            (1, [DepartmentChatRead, DepartmentChatWrite]), (2, [FractionWorkshopCraftWhenOpen, FractionInventoryAccessWhenOpen]),
            (4, [FractionVehicleRespawn, FractionSupplyTransferAccess]),
            (5, [FractionInvite, FractionInventoryToggle, FractionInventoryAccessWhenClosed, FractionWorkshopCraftWhenClosed, FractionSupplyOrder]),
            (6, [FractionChangeRank]),
        ];
        return new(new()
        {
            Code = code, Id = (uint)code, NameLocalizationKey = $"_faction{(int)code}", Features = features, WorkType = work, MinEnterLevel = level,
            LicenseRequired = code == EFraction.Police ? ELicense.DriverB : ELicense.None,
            Ranks = RanksOf(code, Salaries, [.. usual, .. special]),
            AlternativeClothes = [new("_factionDutySet"), new("_factionShirtsleeves"), new("_factionRainwear")],
        }, Places.Named(place), exam);
    }

    /// <summary>
    /// The exam is found by distance from Gang1, so the gang exams must follow the order of the
    /// gang codes; the third gang takes the exam two after ELicenseExamType.Gang1.
    /// </summary>
    private static Faction OfGang(EFraction code, string place) => new(new()
    {
        Code = code, Id = (uint)code, NameLocalizationKey = $"_faction{(int)code}", Features = [Gang], MinEnterLevel = 3,
        Ranks = RanksOf(code, GangSalaries,
        [
            (1, [FractionInventoryAccessWhenOpen]), (2, [FractionWorkshopCraftWhenOpen, GangCapture]), (3, [FractionInvite, FractionVehicleRespawn]),
            (4, [FractionChangeRank, FractionInventoryToggle, FractionInventoryAccessWhenClosed, FractionWorkshopCraftWhenClosed]),
        ]),
    }, Places.Named(place), (ELicenseExamType)((int)ELicenseExamType.Gang1 + (code - EFraction.Gang1)));

    /// <summary>
    /// Each rank lists just the rights entered for that number; those of lower ranks are not copied
    /// in. An entry whose rank exceeds the number of salaries matches nothing and drops out
    /// silently, as rank 6 would for a gang.
    /// </summary>
    private static FractionRankData[] RanksOf(EFraction code, uint[] salaries, (int Rank, EPossibility[] Adds)[] rights) =>
    [
        .. salaries.Select((salary, i) => new FractionRankData($"_rank{(int)code}_{i + 1}", salary, 0,
            [.. rights.Where(right => right.Rank == i + 1).SelectMany(static right => right.Adds)])),
    ];
}
