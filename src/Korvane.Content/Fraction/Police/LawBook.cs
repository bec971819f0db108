/*
 * Holds the articles of the law, the bounds for fines and the rule that turns stars into jail
 * time. Find searches all groups of Sections by id, so ids have to be unique across groups, or the
 * first match wins.
 */
using Korvane.Game.Meta.Fraction.Mechanics.Wanted;

namespace Korvane.Content.Fraction.Police;

/// <summary>What is forbidden in Korvane, and how many stars it costs.</summary>
public static class LawBook
{
    /// <summary>
    /// Article ids, not stars: Shooting is article 5 and costs 3.
    /// </summary>
    public const uint DrivingWithoutLicence = 2, Brawling = 4, Shooting = 5, GarrisonTheft = 10, Resisting = 11;
    public const uint MostStars = 5;

    /// <summary>Dollars.</summary>
    public const uint LeastTicket = 150, HighestTicket = 3000;

    /// <summary>
    /// Three stars give 360 seconds; five reach the cap exactly, 5 × 120 = 600.
    /// </summary>
    private const uint SecondsPerStar = 120, MostSeconds = 600;

    public static WantedSectionsConfig Sections { get; } = new(
        new("_lawGroup1", Article(1, 1), Article(DrivingWithoutLicence, 1), Article(3, 2)),
        new("_lawGroup2", Article(Brawling, 1), Article(Shooting, 3), Article(6, 4)),
        new("_lawGroup3", Article(7, 2), Article(8, 3), Article(9, 2), Article(GarrisonTheft, 4)),
        new("_lawGroup4", Article(Resisting, 2), Article(12, 5)));

    /// <summary>Null for a number that none has.</summary>
    public static WantedSection? Find(uint id) => Sections.Categories.SelectMany(static category => category.Sections).FirstOrDefault(section => section.Id == id);

    /// <summary>In jail.</summary>
    public static uint SecondsFor(uint stars) => Math.Min(stars * SecondsPerStar, MostSeconds);

    private static WantedSection Article(uint id, uint stars) => new(id, $"_law{id}", stars);
}
