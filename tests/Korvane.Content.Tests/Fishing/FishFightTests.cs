/*
 * Plays the fishing minigame with simulated hands to check how hard it is and what it pays. Fight
 * steps one FishFight frame by frame, steered by a hand that sees late, guesses or does nothing.
 * One test counts how many fights each hand wins; the other strings casts, fights and trips to the
 * market together and works out the income of an hour. Seeds are fixed, so results repeat.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Fishing;
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Minigames.FishingMinigame;
using Korvane.Plan;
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
        // The seeds 0 to 399 give every row the same fights in each run. A limit of 0.01 leaves
        // room for four lucky catches.
        Assert.InRange(Enumerable.Range(0, Tries).Count(seed => IsLanded(difficulty, hand, seed)) / (double)Tries, least, most);
    }

    // From somebody new with a bag to a captain with a car's boot: an hour of casting, landing and ways to the market.
    [Theory]
    [InlineData("fish_1", 1, 501, Hand.Newcomer, 25, 5_900)]
    [InlineData("fish_2", 5, 503, Hand.Practised, 95, 11_000)]
    public void An_hour_at_the_water_is_paid_as_the_city_means_it(string place, int level, int rodId, Hand hand, float mostKilos, double expected)
    {
        const float Cast = 1.5f, Pause = 4, Drive = 11, Detour = 1.3f, Sale = 30; // seconds, metres a second
        var (random, rod) = (new RandomSource(level), (FishingRodInventoryItemConfig)ItemCatalogue.Get(rodId).ToConfig());
        var (draw, zone) = (new FishingZoneUtility(random), FishingTable.Config.ZoneData.First(data => data.Zone.Name == Places.Named(place).Name));
        // The straight line is stretched by the detour: 1,100 metres would take 1,100 * 1.3 / 11 =
        // 130 seconds one way.
        var toMarket = Vector2.Distance(Places.Named(place).Position, Places.Named("fishmarket_1").Position) * Detour / Drive;
        var (seconds, money, kilos) = (0.0, 0.0, 0f);
        // Twenty hours are played, so that luck evens out before the income of one hour is taken
        // from them.
        while (seconds < 20 * 3600)
        {
            var fish = draw.SelectFishData(zone.FishData, FishingTable.Config.GetSkillLevelData(level), rod)!;
            var fight = Fight(new FishingDifficultyResolver(new()).Resolve(fish.Speed, level, rod), hand, random.Range(0, int.MaxValue), out var took);
            // The time is counted before the result is known, so a lost fish costs as much waiting
            // as a landed one and brings nothing.
            seconds += Cast + random.Range(FishingTable.Config.TimeBeforeMinigameMin, FishingTable.Config.TimeBeforeMinigameMax) + took + Pause;
            if (fight.Progress < 1)
                continue;

            var item = ItemCatalogue.Get((int)fish.InventoryInfo.Id);
            (money, kilos) = (money + item.Price, kilos + item.Weight);
            // A full bag costs the way there and back and the sale. The money was already counted
            // at the catch, so a load left over at the end is paid too.
            if (kilos >= mostKilos)
                (seconds, kilos) = (seconds + 2 * toMarket + Sale, 0);
        }

        Assert.InRange(money / seconds * 3600, expected * 0.8, expected * 1.2);
    }

    private static bool IsLanded(FishingDifficulty difficulty, Hand hand, int seed) => Fight(difficulty, hand, seed, out _).Progress >= 1;

    private static FishFight Fight(FishingDifficulty difficulty, Hand hand, int seed, out float seconds)
    {
        var random = new RandomSource(seed);
        var fight = new FishFight(FishingTable.Fight, difficulty, FishWidth, random);
        var seen = new Queue<float>(); // what the eyes tell the hand after a while
        var (direction, until) = (0f, 0f);
        // A fight that nobody decides ends after 120 seconds, and its progress then tells whether
        // the fish counts as landed.
        for (seconds = 0; !fight.IsOver && seconds < 120; seconds += Frame)
        {
            var look = hand == Hand.Practised ? 0.25f : 0.1f;
            // How far the fish is from where the hook will be in a moment at its present speed. A
            // practised hand looks further ahead and so brakes earlier.
            seen.Enqueue(fight.Fish.PositionNormalized - fight.Hook.PositionNormalized - fight.Hook.Velocity * look);
            // The queue delays what is seen: 13 frames are about 0.22 seconds, 20 frames 0.33.
            // Until it has filled up, the hand sees no distance and rests.
            var way = seen.Count > (hand == Hand.Practised ? 13 : 20) ? seen.Dequeue() : 0;
            if (hand == Hand.Wild && seconds > until)
                (direction, until) = (random.Range(-1, 2), seconds + random.Range(0.1f, 0.8f));
            else if (hand is Hand.Newcomer or Hand.Practised)
                direction = MathF.Abs(way) < 0.02f ? 0 : MathF.Sign(way);
            fight.Step(direction, Frame);
        }

        return fight;
    }

    public enum Hand
    {
        Newcomer,
        Practised,
        Still,
        Wild,
    }
}
