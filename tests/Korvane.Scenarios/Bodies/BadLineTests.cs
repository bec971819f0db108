/*
 * Watches a runner through another client over a line with delay, jitter and loss. The seen figure
 * has to keep an even pace and a running animation, and after the key is released it must come to
 * rest where the runner really is.
 */
using System.Numerics;
using Korvane.Game.Core.Player.States;
using Quillon.Network;

namespace Korvane.Scenarios.Bodies;

public class BadLineTests
{
    [Fact]
    public void A_runner_far_away_neither_jumps_nor_slides()
    {
        using var gym = new Gym();
        var other = gym.AddClient();
        other.LocalPlayer!.Object.Transform.Position = new(3, 0, 0);
        var seen = gym.SeenBy(other, gym.Client);
        gym.Faults = new LinkFaults { DelaySeconds = 0.15, JitterSeconds = 0.03, Loss = 0.05 };
        gym.Frame(120);
        gym.Hold("w");
        gym.Frame(180); // until the pace is steady over there too

        var (last, fastest, slowest, walked) = (seen.Position, 0f, float.MaxValue, 0f);
        for (var i = 0; i < 300; i++)
        {
            gym.Frame();
            // A frame is a sixtieth of a second, so 4 m/s shows as about 0.067 m a frame. The 300
            // frames make the 5 seconds by which ForwardSpeed is multiplied below.
            var speed = Vector3.Distance(seen.Position, last) * 60;
            (last, walked) = (seen.Position, walked + speed / 60);
            (fastest, slowest) = (Math.Max(fastest, speed), Math.Min(slowest, speed));
            Assert.IsType<LocomotionState>(seen.Animation.CurrentState);
        }

        Assert.True(slowest > 2 && fastest < 6.5f, $"between {slowest:0.0} and {fastest:0.0} m/s instead of 4");
        Assert.Equal(5 * seen.SyncClientData.ForwardSpeed, walked, 0.6f); // the feet show this speed

        gym.Release("w");
        gym.Frame(180);
        Assert.IsType<IdleState>(seen.Animation.CurrentState);
        Assert.Equal(0, Vector3.Distance(gym.Place, seen.Position), 0.05f);
    }
}
