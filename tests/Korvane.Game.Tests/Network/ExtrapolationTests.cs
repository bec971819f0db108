/*
 * Checks how movement is guessed when no new poses arrive, and how often whole positions are sent.
 * Follow feeds poses 0.1 seconds apart, and At is then asked for a time after the last one.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Network;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.Game.Tests.Network;

public sealed class ExtrapolationTests
{
    private const float Limit = 0.5f;

    /// <summary>
    /// One metre in 0.1 seconds is 10 m/s, so 0.3 seconds add 3 metres; 0.8 seconds are cut to the
    /// limit of 0.5 and add 5.
    /// </summary>
    [Theory]
    [InlineData(0.3, 3)]
    [InlineData(0.8, 5, Label = "it stops half a second after the last news")]
    public void Without_news_it_goes_on_for_a_while(double secondsPast, float metresPast) =>
        Assert.Equal(2 + metresPast, Follow(1, 2).At(0.1 + secondsPast, Limit, turns: true).Position.X, 0.001f);

    [Fact]
    public void One_pose_tells_no_direction_and_a_repeated_one_ends_it()
    {
        Assert.False(Follow(1).IsBehind(9));
        // The repeated pose means a standstill, so the position is exactly 2.
        Assert.Equal(2, Follow(1, 2, 2).At(0.5, Limit, turns: true).Position.X);
    }

    [Fact]
    public void Whoever_sets_out_after_a_rest_goes_on_only_from_the_second_step()
    {
        Assert.Equal(5, Follow(1, 1, 5).At(0.5, Limit, turns: true).Position.X); // those 4 m may have taken much longer
        // The last pose is at 0.3, so full speed would reach 8; the bound of 6.5 leaves room for
        // smoothing.
        Assert.True(Follow(1, 1, 5, 6).At(0.5, Limit, turns: true).Position.X > 6.5f);
    }

    [Fact]
    public void Each_second_the_whole_position_goes_out_twice()
    {
        using var test = new TestHost();
        var keyframes = new PositionKeyframes();
        var due = 0;
        for (var i = 0; i < 500; i++)
        {
            test.Frames();
            due += keyframes.IsDue(interval: 1, repeats: 2, test.Host) ? 1 : 0;
        }

        Assert.InRange(due, 18, 20); // in ten seconds; the first moment is left to chance
    }

    /// <summary>Follows an object with a pose every tenth of a second.</summary>
    private static MovementGuess Follow(params float[] places)
    {
        var (poses, guess) = (new SnapshotBuffer(), new MovementGuess());
        for (var i = 0; i < places.Length; i++)
        {
            poses.Add(new TransformSnapshot(i * 0.1, 0, new Vector3(places[i], 0, 0), Quaternion.Identity, Vector3.One));
            // Called after each pose, since the guess builds on the steps it has seen so far.
            guess.Follow(poses, smoothing: 0.5f, limit: 0.5f);
        }

        return guess;
    }
}
