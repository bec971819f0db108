/*
 * Plays whole fishing fights with simulated hands and checks how often the fish is landed, then
 * checks the numbers behind them. The resolver turns fish speed, skill and rod into a difficulty;
 * a fight takes that difficulty and is stepped frame by frame with the direction the hand chooses.
 * The other tests compare resolved difficulties and the choice of fish with fixed expectations.
 */
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Quillon.Maths;

namespace Korvane.Game.Tests.Fishing;

public sealed class FishFightTests
{
    private const float FishWidth = FishingMinigameCanvas.FishWidth, Frame = 1 / 60f;
    /// <summary>
    /// The tries use the seeds 0 to 399, so a limit of 0.01 tolerates four landings and 0.45 asks
    /// for at least 180.
    /// </summary>
    private const int Tries = 400;

    private static readonly FishingRodInventoryItemConfig Captain = new() { SpeedReduction = 15, HookWidthBonus = 0.04f, GripBonus = 1 };

    // Sardine and tuna, by those who have never held a rod, who know it by now, and who hold still or press anything.
    [Theory]
    [InlineData(22, 1, false, Hand.Newcomer, 0.45, 0.8)]
    [InlineData(22, 1, false, Hand.Practised, 0.85, 1)]
    [InlineData(88, 4, true, Hand.Practised, 0.3, 0.9)]
    [InlineData(88, 4, true, Hand.Still, 0, 0.01)]
    [InlineData(88, 4, true, Hand.Wild, 0, 0.01)]
    public void Fish_are_landed_by_skill(float speed, int skill, bool hasBestRod, Hand hand, double least, double most)
    {
        var difficulty = new FishingDifficultyResolver(new()).Resolve(speed, skill, hasBestRod ? Captain : null);
        Assert.InRange(Enumerable.Range(0, Tries).Count(seed => IsLanded(difficulty, hand, seed)) / (double)Tries, least, most);
    }

    /// <summary>
    /// Steps one fight until it is over or 120 seconds of play have passed. A fight that runs out
    /// of time counts as lost unless its progress has reached 1.
    /// </summary>
    private static bool IsLanded(FishingDifficulty difficulty, Hand hand, int seed)
    {
        // The fight and the wild hand draw from the same source, so an extra draw in either shifts
        // what the other gets.
        var random = new RandomSource(seed);
        var fight = new FishFight(new(), difficulty, FishWidth, random);
        var seen = new Queue<float>(); // what the eyes tell the hand after a while
        var (direction, until) = (0f, 0f);
        for (var seconds = 0f; !fight.IsOver && seconds < 120; seconds += Frame)
        {
            // The hand steers by where the hook will be after this many seconds at its present
            // velocity, so that it brakes before it overshoots.
            var look = hand == Hand.Practised ? 0.25f : 0.1f;
            seen.Enqueue(fight.Fish.PositionNormalized - fight.Hook.PositionNormalized - fight.Hook.Velocity * look);
            // One value goes in per frame and the oldest comes out once there are more than 13 or
            // 20. The practised hand thus reacts to what it saw 13 frames ago, about 0.22 seconds,
            // and the newcomer to 20 frames, about 0.33. Until then the way is 0 and these hands
            // press nothing.
            var way = seen.Count > (hand == Hand.Practised ? 13 : 20) ? seen.Dequeue() : 0;
            // The wild hand keeps a direction for 0.1 to 0.8 seconds whatever the fish does. The
            // still hand matches neither branch, so its direction stays 0.
            if (hand == Hand.Wild && seconds > until)
                (direction, until) = (random.Range(-1, 2), seconds + random.Range(0.1f, 0.8f));
            else if (hand is Hand.Newcomer or Hand.Practised)
                direction = MathF.Abs(way) < 0.02f ? 0 : MathF.Sign(way);
            fight.Step(direction, Frame);
        }

        return fight.Progress >= 1;
    }

    /// <summary>
    /// The second row takes 5 off a fish of speed 10 and still expects 18, not 5. Its hook grip of
    /// 5 includes the rod's bonus of 1.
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
        Assert.All(values.Zip([speed, hook, hookGrip, dash, edge, avoid, flow]), static pair => Assert.Equal(pair.Second, pair.First, 3));
    }

    [Fact]
    public void What_bites_depends_on_skill_and_rod()
    {
        var (common, better, rare) = (new FishConfig(new() { Id = 1 }, 10, 20), new FishConfig(new() { Id = 2 }, 5, 40, 2), new FishConfig(new() { Id = 3 }, 4, 80, 3));
        var (skill, rod) = (new FishingSkillLevelData(2, 1.5f), new FishingRodInventoryItemConfig { LowTierChanceMultiplier = 2, HighTierChanceMultiplier = 3, HighTierFrom = 2 });
        // The common fish weighs 10 × 2 × 1.5 = 30 and the better one 5 × 3 = 15. The rare one
        // asks for 3 while the skill has 2, so it weighs nothing.
        Assert.Equal([30f, 15, 0], new[] { common, better, rare }.Select(fish => FishingZoneUtility.GetWeight(fish, skill, rod)));

        var draw = new FishingZoneUtility(new RandomSource(5));
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal(common, draw.SelectFishData([rare, better, common], null, null)));
        Assert.Equal(common, draw.SelectFishData([rare, common with { Chance = 0 }], skill, null)! with { Chance = 10 }); // nothing can be drawn: the plainest comes
        Assert.Null(draw.SelectFishData([], skill, rod));
    }

    public enum Hand
    {
        Newcomer,
        Practised,
        Still,
        Wild,
    }
}
