/*
 * Checks the step and stroke marks of player animations. The first test only builds a gym for each
 * body and expects no client to have warned of anything. The others hold keys and hand Listen the
 * event to follow, with the longest pause allowed between two sounds.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;

namespace Korvane.Scenarios.Bodies;

public class ClipMarkTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Clips_have_all_marks_that_movements_wait_for(bool isWoman)
    {
        using var gym = new Gym(isWoman: isWoman);

        Assert.Empty(gym.Warnings);
    }

    [Fact]
    public void Each_foot_of_a_sprinter_is_heard_from_the_first_step_on()
    {
        using var gym = new Gym();
        Listen(gym, static (player, step) => player.Animation.FootstepTriggered += step, longestPause: 0.32f, "w", "leftShift");
    }

    [Theory]
    [InlineData("w")]
    [InlineData("w", "leftShift")]
    public void Each_hand_of_a_swimmer_is_heard(params string[] keys)
    {
        using var gym = new Gym(SwimmingTests.BuildPool);
        gym.Player.Transform.Position = new(0, SwimmingTests.Surface - 1.3f, 20);
        gym.RunUntil(() => gym.Doing == typeof(SwimmingState), 3);
        Listen(gym, static (player, stroke) => player.Animation.StrokeTriggered += stroke, longestPause: 0.85f, keys);
    }

    /// <summary>By the player and by somebody who looks on.</summary>
    private void Listen(Gym gym, Action<IPlayer, Action> attach, float longestPause, params string[] keys)
    {
        IPlayer[] players = [gym.Player, gym.SeenBy(gym.AddClient(), gym.Client)];
        gym.Frame(60);
        // One frame counter serves both players: the handlers read it when a sound comes, so now /
        // 60f is the time in seconds since the keys went down.
        var (now, heard) = (0, players.Select(static _ => new List<float>()).ToArray());
        for (var i = 0; i < players.Length; i++)
        {
            var times = heard[i];
            attach(players[i], () => times.Add(now / 60f));
        }

        gym.Hold(keys);
        for (; now < 260; now++)
            gym.Frame();

        foreach (var times in heard)
        {
            output.WriteLine(string.Join(' ', times.Select(static time => $"{time:0.00}")));
            // More than three sounds are asked for first, because Max throws on an empty sequence.
            // With sounds at 0.50, 0.75 and 1.05 s the pauses are 0.25 and 0.30 s, and the longest
            // one counts.
            Assert.True(times.Count > 3 && times.Zip(times.Skip(1), static (one, next) => next - one).Max() < longestPause, $"heard at {string.Join(' ', times)}");
        }
    }
}
