/*
 * Checks how a faction's list of ranks is read: ranks count from 1, numbers outside the list fall
 * to the nearest end, and permissions add up from the lowest rank upwards.
 */
using Korvane.Game.Meta.Fraction;
using static Korvane.Game.Core.Player.Network.EPossibility;

namespace Korvane.Game.Tests.Fraction;

public sealed class FactionRankTests
{
    private static readonly FractionConfig Crew = new()
    {
        Ranks = [new("Cadet", 100, 0, [Move, FractionInvite]), new("Constable", 200, 0, [FractionInvite, IssueWanted]), new("Chief", 300, 0, null)],
    };

    [Theory]
    [InlineData(0, "Cadet", 100, false, Label = "nobody is below the first")]
    [InlineData(2, "Constable", 200, false)]
    [InlineData(3, "Chief", 300, true)]
    [InlineData(9, "Chief", 300, true, Label = "nor above the last")]
    public void A_rank_has_its_title_and_its_pay(uint rank, string title, uint salary, bool isHighest) =>
        Assert.Equal((title, salary, isHighest), (Crew.GetRank(rank).NameLocalizationKey, Crew.GetRankSalary(rank), Crew.IsMaxRank(rank)));

    [Fact]
    public void Whoever_rises_keeps_what_the_lower_ranks_may_do()
    {
        Assert.Equal([Move, FractionInvite], Crew.GetRankPossibilities(1));
        // The two lists hold four entries, but the shared one appears once, at its first place.
        // Chief's null adds nothing.
        Assert.Equal([Move, FractionInvite, IssueWanted], Crew.GetRankPossibilities(3));
        // A faction without ranks gives a default rank and no permissions instead of failing.
        Assert.Equal((default, 0), (new FractionConfig().GetRank(4), new FractionConfig().GetRankPossibilities(4).Length));
    }
}
