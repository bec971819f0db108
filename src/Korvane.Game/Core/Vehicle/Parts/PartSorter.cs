/*
 * Ranks the kinds of parts by their index in one fixed list, which CarPartsSet.InBuildOrder sorts
 * by.
 */
namespace Korvane.Game.Core.Vehicle.Parts;

/// <summary>The order in which a car is put together.</summary>
public static class PartSorter
{
    /// <summary>
    /// A kind missing here ranks −1 and so comes before Interior at 0.
    /// </summary>
    private static readonly ECarPartType[] Order =
    [
        ECarPartType.Interior, ECarPartType.Body, ECarPartType.Hood, ECarPartType.Trunk, ECarPartType.FrontBumper,
        ECarPartType.RearBumper, ECarPartType.Wheel, ECarPartType.Disk, ECarPartType.Exhaust, ECarPartType.NumberPlate,
        ECarPartType.Spoiler, ECarPartType.Skirt, ECarPartType.FenderSkirt, ECarPartType.RoofAttachment,
        ECarPartType.FrontWindowAttachment, ECarPartType.RearWindowAttachment,
    ];

    /// <summary>−1 for None.</summary>
    public static int PlaceOf(ECarPartType type) => Array.IndexOf(Order, type);
}
