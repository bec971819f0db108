using System.Numerics;
using Korvane.Game.Infrastructure.Network;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.Game.Tests.Network;

/// <summary>How somebody who walks, runs, turns and stops looks on another machine.</summary>
public sealed class SmoothnessTests
{
    private const int FramesPerSecond = 60;
    private const float LargestChange = 5; // a runner who stops, in metres a second

    [Theory]
    [InlineData(0, 0, 0, 0.15, 0.01)]
    [InlineData(0.05, 0.02, 0, 0.3, 0.03)]
    [InlineData(0.15, 0.06, 0.1, 0.6, 0.05)]
    public void Others_see_the_same_way_a_little_later(double delay, double jitter, double loss, double maxLag, float maxError)
    {
        using var network = new TestNetwork(Templates());
        var (walker, shown) = Meet(network, new LinkFaults { DelaySeconds = delay, JitterSeconds = jitter, Loss = loss });
        var (way, seen) = (new List<Vector3>(), new List<Vector3>());
        for (var i = 0; i < 40 * FramesPerSecond; i++)
        {
            var second = i / (float)FramesPerSecond;
            var speed = (second % 10) switch { < 4 => 1.5f, < 7 => 5, < 8 => 0, _ => 1.5f };
            var turn = (second % 6) switch { < 2 => 60, < 3 => -120, _ => 0f };
            walker.LocalRotation = Rotations.FromEuler(0, turn / FramesPerSecond, 0) * walker.LocalRotation;
            walker.Position += walker.Forward * speed / FramesPerSecond;
            network.Frame();
            way.Add(walker.Position);
            seen.Add(shown.Position);
        }

        var (lag, error) = Enumerable.Range(0, FramesPerSecond).Select(frames => (frames, Error(way, seen, frames))).MinBy(static fit => fit.Item2);
        Assert.InRange(lag / (double)FramesPerSecond, 0, maxLag);
        Assert.InRange(error, 0, maxError);
        var running = Enumerable.Range(0, seen.Count).Where(static i => i / FramesPerSecond % 10 is 5 or 6);
        Assert.All(running, i => Assert.InRange(Vector3.Distance(seen[i], seen[i - 1]) * FramesPerSecond, 4.75f, 5.25f)); // an even pace
        for (var i = 2; i < seen.Count; i++)
            Assert.InRange((seen[i] - 2 * seen[i - 1] + seen[i - 2]).Length() * FramesPerSecond, 0, LargestChange + 0.1f);
    }

    [Theory]
    [InlineData(5, 0, Label = "a runner")]
    [InlineData(28, 0, Label = "a car")]
    [InlineData(5, 0.12, Label = "a runner far away")]
    public void Whose_line_is_silent_for_a_moment_goes_on(float speed, double delay)
    {
        using var network = new TestNetwork(Templates());
        var (runner, shown) = Meet(network, new LinkFaults { DelaySeconds = delay, SilentSeconds = 0.4 });
        var steps = new List<float>();
        for (var i = 0; i < 10 * FramesPerSecond; i++)
        {
            var before = shown.Position.Z;
            runner.Position += Vector3.UnitZ * speed / FramesPerSecond;
            network.Frame();
            steps.Add((shown.Position.Z - before) * FramesPerSecond / speed);
        }

        var (slowest, fastest) = (steps.Skip(FramesPerSecond).Min(), steps.Skip(FramesPerSecond).Max());
        Assert.True(slowest > 0.9f && fastest < 1.1f, $"between {slowest:0.00} and {fastest:0.00} of the pace");
        network.Run(2);
        Assert.Equal(runner.Position.Z, shown.Position.Z, 0.01f);
    }

    private static NetworkTemplates Templates()
    {
        var templates = new NetworkTemplates();
        templates.Add(1, static () =>
        {
            var walker = new GameObject("Walker");
            walker.Add<NetworkObject>();
            walker.Add(new ExtrapolatingNetworkTransform { SyncDirection = SyncDirection.ClientToServer });
            return walker;
        });
        return templates;
    }

    /// <summary>Somebody on their own machine, and as another one shows them.</summary>
    private static (Transform Own, Transform Shown) Meet(TestNetwork network, LinkFaults faults)
    {
        network.Server.SendRate = 20;
        var (owner, other) = (network.AddClient(), network.AddClient());
        var served = network.Server.SpawnPlayer(network.Server.Connections[0], 1);
        network.Run(0.5);
        network.Faults = faults;
        network.Run(3);
        return (owner.LocalPlayer!.Object.Transform, other.Objects[served.NetId].Object.Transform);
    }

    /// <summary>The usual distance from the way as it was some frames ago.</summary>
    private static float Error(List<Vector3> way, List<Vector3> seen, int lag) => MathF.Sqrt(
        Enumerable.Range(lag, seen.Count - lag).Average(i => Vector3.DistanceSquared(seen[i], way[i - lag])));
}
