/*
 * Checks the rules of fishing as plain numbers, without playing a fight: how fish speed, skill and
 * rod become a difficulty, and how skill and rod decide which fish may bite.
 */
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Quillon.Maths;

namespace Korvane.Game.Tests.Fishing;

public sealed class FishingRulesTests
{
    /// <summary>
    /// The first five numbers go in and the last seven are expected. Grip shows the effect of
    /// skill: 3 at skill 1 and 3.25 at skill 2, with no bonus from the rod.
    /// </summary>
    [Theory]
    [InlineData(50, 1, 0, 0, 0, 50, 0.158, 3, 0.2068, 0.1094, 0, 0)]
    [InlineData(10, 5, 5, 0.05f, 1, 18, 0.22, 5, 0, 0, 0, 0)]
    [InlineData(100, 0, 0, 0, 0, 100, 0.1, 3, 0.45, 0.35, 0.2, 0.3)]
    [InlineData(80, 2, 0, 0, 0, 80, 0.116, 3.25, 0.45, 0.35, 0.1867, 0.12)]
    public void Fast_fish_are_harder_and_skill_and_rod_help(float fish, int skill, float reduction, float width, float grip,
        float speed, double hook, double hookGrip, double dash, double edge, double avoid, double flow)
    {
        var found = new FishingDifficultyResolver(new()).Resolve(fish, skill, new() { SpeedReduction = reduction, HookWidthBonus = width, GripBonus = grip });
        double[] values = [found.FishSpeed, found.HookWidth, found.HookGrip, found.DashChance, found.EdgeBias, found.AvoidDistance, found.FlowStrength];
        // Pairs are matched by position, so both lists must keep the same order. Three decimals
        // are compared.
        Assert.All(values.Zip([speed, hook, hookGrip, dash, edge, avoid, flow]), static pair => Assert.Equal(pair.Second, pair.First, 3));
    }

    [Fact]
    public void What_bites_depends_on_skill_and_rod()
    {
        var (common, better, rare) = (new FishConfig(new() { Id = 1 }, 10, 20), new FishConfig(new() { Id = 2 }, 5, 40, 2), new FishConfig(new() { Id = 3 }, 4, 80, 3));
        var (skill, rod) = (new FishingSkillLevelData(2, 1.5f), new FishingRodInventoryItemConfig { LowTierChanceMultiplier = 2, HighTierChanceMultiplier = 3, HighTierFrom = 2 });
        Assert.Equal([30f, 15, 0], new[] { common, better, rare }.Select(fish => FishingZoneUtility.GetWeight(fish, skill, rod)));

        var draw = new FishingZoneUtility(new RandomSource(5));
        // Without skill or rod the common fish must come in 50 draws out of 50, though it stands
        // last in the list.
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal(common, draw.SelectFishData([rare, better, common], null, null)));
        // The rare fish is above the skill and the common one has no chance left, so the weights
        // add up to 0. The chance is put back to 10 because the comparison covers the whole
        // record.
        Assert.Equal(common, draw.SelectFishData([rare, common with { Chance = 0 }], skill, null)! with { Chance = 10 }); // nothing can be drawn: the plainest comes
        // An empty list gives null, so a caller must be ready for no fish.
        Assert.Null(draw.SelectFishData([], skill, rod));
    }
}
