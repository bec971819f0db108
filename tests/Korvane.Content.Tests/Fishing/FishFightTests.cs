using Korvane.Content.Fishing;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Quillon.Maths;

namespace Korvane.Content.Tests.Fishing;

public sealed class FishFightTests
{
    private const float FishWidth = FishingMinigameCanvas.FishWidth, Frame = 1 / 60f;
    private const int Tries = 400;

    private static readonly FishingRodInventoryItemConfig Captain = new() { SpeedReduction = 15, HookWidthBonus = 0.04f, GripBonus = 1 };

    // Sardine and tuna, by those who have never held a rod, who know it by now, and who hold still or press anything.
    [Theory]
    [InlineData(22, 1, false, Hand.Newcomer, 0.6, 1)]
    [InlineData(22, 1, false, Hand.Practised, 0.85, 1)]
    [InlineData(88, 4, true, Hand.Practised, 0.3, 0.9)]
    [InlineData(88, 4, true, Hand.Still, 0, 0.01)]
    [InlineData(88, 4, true, Hand.Wild, 0, 0.01)]
    public void Fish_are_landed_by_skill(float speed, int skill, bool hasBestRod, Hand hand, double least, double most)
    {
        var difficulty = new FishingDifficultyResolver(new()).Resolve(speed, skill, hasBestRod ? Captain : null);
        Assert.InRange(Enumerable.Range(0, Tries).Count(seed => IsLanded(difficulty, hand, seed)) / (double)Tries, least, most);
    }

    private static bool IsLanded(FishingDifficulty difficulty, Hand hand, int seed)
    {
        var random = new RandomSource(seed);
        var fight = new FishFight(FishingTable.Fight, difficulty, FishWidth, random);
        var seen = new Queue<float>(); // what the eyes tell the hand after a while
        var (direction, until) = (0f, 0f);
        for (var seconds = 0f; !fight.IsOver && seconds < 120; seconds += Frame)
        {
            var look = hand == Hand.Practised ? 0.25f : 0.1f;
            seen.Enqueue(fight.Fish.PositionNormalized - fight.Hook.PositionNormalized - fight.Hook.Velocity * look);
            var way = seen.Count > (hand == Hand.Practised ? 13 : 20) ? seen.Dequeue() : 0;
            if (hand == Hand.Wild && seconds > until)
                (direction, until) = (random.Range(-1, 2), seconds + random.Range(0.1f, 0.8f));
            else if (hand is Hand.Newcomer or Hand.Practised)
                direction = MathF.Abs(way) < 0.02f ? 0 : MathF.Sign(way);
            fight.Step(direction, Frame);
        }

        return fight.Progress >= 1;
    }

    public enum Hand
    {
        Newcomer,
        Practised,
        Still,
        Wild,
    }
}
