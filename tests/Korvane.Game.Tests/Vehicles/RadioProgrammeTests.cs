/*
 * Checks the shuffled order of tracks and jingles, and which clip runs at a given moment. Seeded
 * random sources keep the order the same in each run.
 */
using Korvane.Game.Core.Radio;
using Quillon.Maths;

namespace Korvane.Game.Tests.Vehicles;

public sealed class RadioProgrammeTests
{
    [Theory]
    [InlineData(10, 2)]
    [InlineData(2, 10)]
    [InlineData(3, 3)]
    public void Tracks_and_jingles_take_turns_and_all_come_up_before_one_returns(int tracks, int jingles)
    {
        var entries = RadioProgramme.ShuffleQueueEntries(tracks, jingles, new RandomSource(4));

        // Odd slots hold jingles. With 10 tracks and 2 jingles the 12 slots take 6 of each kind,
        // so the jingles go round three times.
        Assert.Equal(Enumerable.Range(0, tracks + jingles).Select(slot => slot % 2 == 1), entries.Select(entry => entry.IsJingle));
        foreach (var (isJingle, amount) in new[] { (false, tracks), (true, jingles) })
        {
            // A chunk is one round, the last perhaps cut short, and no entry may occur twice in
            // it.
            foreach (var round in entries.Where(entry => entry.IsJingle == isJingle).Chunk(amount))
                Assert.Equal(round.Length, round.Distinct().Count());
        }
    }

    [Theory]
    [InlineData(3, 0, false)]
    [InlineData(0, 3, true)]
    public void What_a_station_lacks_is_left_out(int tracks, int jingles, bool isJingle) =>
        Assert.All(RadioProgramme.ShuffleQueueEntries(tracks, jingles, new RandomSource(1)), entry => Assert.Equal(isJingle, entry.IsJingle));

    /// <summary>
    /// 25 s lies 15 s into the second clip, as the first takes 10; 65 s is 5 s into the second
    /// round of 60.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(25, 1, 15)]
    [InlineData(65, 0, 5)] // the round is longer than its clips
    public void Whoever_tunes_in_arrives_in_the_middle(double seconds, int index, double offset) =>
        Assert.Equal((index, offset), RadioProgramme.Find([10, 20, 30], seconds));

    [Fact]
    public void Clips_that_are_missing_stay_silent() => Assert.Equal(-1, RadioProgramme.Find([0, 0], 5).Index);
}
