/*
 * Builds the workshop configuration once, when the class is initialised, and works out how much
 * material each product costs. Each faction's entry goes through Category, which asks PiecesFor
 * for a price based on ItemCatalogue, so the catalogue must be usable by then. The ids given to
 * Category must also be keys of Categories.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.Meta.Fraction.Workshop;

namespace Korvane.Content.Fraction;

/// <summary>What each faction makes of its material.</summary>
public static class WorkshopTable
{
    /// <summary>
    /// Must stay equal to the id of the material item in WorkshopGoods.
    /// </summary>
    public const uint Material = 331;

    private const uint PricePerPiece = 40, PiecesForArms = 60;

    public static WorkshopsConfig Config { get; } = new()
    {
        Categories = new Dictionary<string, WorkshopCategory>
        {
            ["medicine"] = new(MaterialIconKind.MedicalBag, "_workshopMedicine"), ["tools"] = new(MaterialIconKind.Tools, "_workshopTools"),
            ["arms"] = new(MaterialIconKind.ShieldOutline, "_workshopArms"), ["clothes"] = new(MaterialIconKind.TshirtCrew, "_workshopClothes"),
        },
        Workshops = new Dictionary<EFraction, FractionWorkshop>
        {
            [EFraction.Medic] = new("_workshopWard", [Category("medicine", (50, 5), (51, 3), (52, 1), (53, 5))]),
            [EFraction.Police] = new("_workshopDesk", [Category("tools", (312, 1)), Category("arms", (101, 24), (1802, 1), (203, 1))]),
            [EFraction.Media] = new("_workshopProps", [Category("tools", (306, 1), (307, 1), (316, 1))]),
            [EFraction.Army] = new("_workshopArmoury", [Category("arms", (102, 30), (1803, 1)), Category("tools", (304, 1))]),
            [EFraction.Gang1] = BackRoom, [EFraction.Gang2] = BackRoom, [EFraction.Gang3] = BackRoom, [EFraction.Gang4] = BackRoom, [EFraction.Gang5] = BackRoom,
        },
    };

    /// <summary>
    /// A property, so each of the five gangs gets a workshop object of its own.
    /// </summary>
    private static FractionWorkshop BackRoom =>
        new("_workshopBackRoom", [Category("tools", (309, 1), (310, 1), (311, 1)), Category("arms", (101, 24)), Category("clothes", (1902, 1))]);

    private static WorkshopCraftCategoryData Category(string id, params (uint Item, uint Count)[] things) =>
        new(id, [.. things.Select(static thing => new WorkshopCraftData(thing.Item, PiecesFor(thing.Item, thing.Count), thing.Count))]);

    /// <summary>
    /// The three listed items cost 60 pieces whatever the count. Others are priced by total value,
    /// rounded up: 100 gives (100 + 39) / 40 = 3, 80 gives 2, and 0 is raised to 1.
    /// </summary>
    private static uint PiecesFor(uint item, uint count) => item is 203 or 1802 or 1803 ? PiecesForArms
        : Math.Max(1, (ItemCatalogue.Get((int)item).Price * count + PricePerPiece - 1) / PricePerPiece);
}
