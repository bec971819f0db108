/*
 * Checks the drawing of prizes from a case and the price at which a prize is sold back. The draws
 * go through one CaseRollService with a fixed seed, first by weight alone and then with the
 * guarantee that helps players who got too little back. CaseOf builds small cases whose lots lie
 * just inside or outside a limit.
 */
using Korvane.Content.Donation;
using Korvane.Game.Meta.Donation;
using Quillon.Maths;

namespace Korvane.Content.Tests.Donation;

public sealed class CaseRollTests
{
    private static readonly CaseEconomySettings Guarantee = new(0.8, 20, 500, 0.5f, 1.2f, 1_000, true);

    private readonly CaseRollService _rolls = new(new RandomSource(7));

    [Fact]
    public void A_hundred_thousand_draws_agree_with_the_chances_that_players_read()
    {
        const int Draws = 100_000;
        foreach (var data in KvTable.Cases)
        {
            var counts = new int[data.Lots!.Length];
            // The guarantee is off, so weights alone decide. Lots must be numbered from 1 without
            // gaps, as Id - 1 is the index. A share of one half may miss 50,000 by about 790.
            for (var i = 0; i < Draws; i++)
                counts[_rolls.Roll(data, default, KvTable.Economy with { IsGuaranteeEnabled = false }).Lot.Id - 1]++;

            var total = data.Lots.Sum(static lot => lot.Weight);
            Assert.All(data.Lots, lot =>
            {
                var share = lot.Weight / total;
                var spread = 5 * Math.Sqrt(Draws * share * (1 - share)); // five times what chance does by itself
                Assert.InRange(counts[lot.Id - 1], Draws * share - spread, Draws * share + spread);
            });
        }
    }

    [Theory]
    [InlineData(1_000, 300, true, true, Label = "exactly at the threshold")]
    [InlineData(1_000, 301, true, false, Label = "one below it")]
    [InlineData(1_000, 300, false, false, Label = "switched off")]
    [InlineData(0, 900, true, false, Label = "the lucky get no help")]
    public void Help_comes_only_to_those_who_got_back_too_little(long spent, long returned, bool isEnabled, bool isHelped)
    {
        // With 1,000 spent and 300 returned, 800 - 300 = 500 are missing, which just reaches the
        // threshold of 500. The deficit is reported even when nobody is helped, and may be
        // negative.
        var result = _rolls.Roll(CaseOf((ELotRarity.Common, 400), (ELotRarity.Epic, 400)), new(spent, returned, 5), Guarantee with { IsGuaranteeEnabled = isEnabled });
        Assert.Equal((isHelped, 0.8 * spent - returned), (result.IsGuaranteed, result.Deficit));
    }

    [Fact]
    public void Help_is_a_common_or_rare_prize_worth_about_what_is_missing()
    {
        // The band runs from 0.5 to 1.2 times 1,000, so 500 and 1,200 just fit and 499 and 1,201
        // don't. The legendary lot has a fitting worth but the wrong rarity.
        var data = CaseOf((ELotRarity.Common, 499), (ELotRarity.Common, 500), (ELotRarity.Rare, 1_200), (ELotRarity.Rare, 1_201), (ELotRarity.Legendary, 900));
        for (var i = 0; i < 50; i++)
            Assert.Contains(_rolls.Roll(data, new(10_000, 3_000, 20), Guarantee).Lot.Id, (uint[])[2, 3]); // 5,000 are missing, 1,000 count

        Assert.False(_rolls.Roll(CaseOf((ELotRarity.Common, 10)), new(10_000, 0, 20), Guarantee).IsGuaranteed); // nothing fits: plain luck
    }

    [Fact]
    public void Senseless_numbers_are_refused()
    {
        Assert.Throws<InvalidOperationException>(() => _rolls.Roll(CaseOf((ELotRarity.Common, 1)), default, Guarantee with { BandMin = 0.8f, BandMax = 0.5f }));
        Assert.Throws<InvalidOperationException>(() => _rolls.Roll(CaseOf(), default, Guarantee));
    }

    /// <summary>
    /// Prices go up to the next multiple of five: 37 becomes 40, and 0.5 becomes 5. The tiny excess
    /// of 0.3f must not turn 30 into 35.
    /// </summary>
    [Theory]
    [InlineData(100, 0.37f, 40)]
    [InlineData(0, 0.5f, 0)]
    [InlineData(1, 0.5f, 5)]
    [InlineData(100, 0.3f, 30, Label = "the float is a little more than 0.3")]
    [InlineData(250, 0.3f, 75)]
    public void Selling(int worth, float rate, int price) => Assert.Equal(price, CaseLotPricing.GetSellPrice(worth, rate));

    private static CaseData CaseOf(params (ELotRarity Rarity, int Worth)[] lots) => new(1, 100, 0, "", "", 0,
        [.. lots.Select(static (lot, i) => new CaseLotData((uint)i + 1, ELotType.Money, 1, 1, 0, 1, lot.Worth, 0.5f, lot.Rarity))]);
}
