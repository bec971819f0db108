/*
 * Checks the fading of mixer snapshots and the depth measure of tunnels. The constructor sets up
 * an audio system with two snapshot events and starts the service on it; the tests then let host
 * time pass and read the intensity of the returned instances. Common snapshots replace each other,
 * while parallel ones run beside them and are stopped by kind.
 */
using Korvane.Game.Core.SoundServices;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Audio;
using Quillon.Testing;

namespace Korvane.Game.Tests.Sounds;

public sealed class AudioSnapshotTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly AudioSystem _audio;
    private readonly AudioSnapshotService _snapshots;

    public AudioSnapshotTests()
    {
        _audio = _test.Host.Add(new AudioSystem(_test.Host));
        _audio.Library.Add([Snapshot("Tunnel"), Snapshot("CarInterior")]);
        var configs = new ReadyConfigs([new AudioConfig(), new AudioSnapshotServiceConfig()]);
        _snapshots = new(_test.Host, new AudioService(_test.Host, _audio, null!, new(configs)), new(configs));
        _snapshots.OnScopeStart();
    }

    public void Dispose()
    {
        // The service goes first, while the host it works on still exists.
        _snapshots.Dispose();
        _test.Dispose();
    }

    [Fact]
    public void A_common_snapshot_fades_into_the_next_and_is_given_back()
    {
        var first = _snapshots.Play(ESnapshot.Tunnel)!;
        _test.Run(0.5);
        // Half of the way after half a second: a full fade takes about one second.
        Assert.Equal(0.5f, first.Intensity, 0.05f);

        // Even the same snapshot gets a new instance. In the next quarter second the old one falls
        // from 0.5 to 0.25 while the new one rises from 0 to 0.25.
        var second = _snapshots.Play(ESnapshot.Tunnel)!;
        _test.Run(0.25);
        // Adds up both deviations and allows 0.1 in total, since fades advance in frames.
        Assert.Equal((0.25f, 0.25f), (first.Intensity, second.Intensity), (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.1f);
        _test.Run(1.5);
        Assert.Equal(1, second.Intensity);
        // Only the second is still open, so the first was given back once it had faded out.
        Assert.Equal(1, _audio.OpenInstances);
    }

    [Fact]
    public void Parallel_snapshots_have_calls_of_their_own()
    {
        // Each kind answers only to its own call; the wrong one returns null and plays nothing.
        Assert.Null(_snapshots.Play(ESnapshot.Car));
        Assert.Null(_snapshots.PlayParallel(ESnapshot.Tunnel));
        var car = _snapshots.PlayParallel(ESnapshot.Car)!;
        // Release has no effect on a parallel snapshot: it still fades in to 1.
        _snapshots.Release(car);
        _test.Run(1);
        Assert.Equal(1, car.Intensity);

        _snapshots.StopParallel(ESnapshot.Car, slowly: true);
        _test.Run(1);
        // Stopping slowly brings the intensity to 0, but the same instance can still be found
        // under its kind.
        Assert.Equal((0, car), (car.Intensity, _snapshots.GetParallel(ESnapshot.Car)));
    }

    /// <summary>
    /// The tunnel runs from 0 to 100 along Z, and depth is the way to the nearer mouth: 99 gives 1,
    /// and 5 m before the entrance gives -5. Within the half width of 6, the distance aside does
    /// not change it.
    /// </summary>
    [Theory]
    [InlineData(-5, 0, -5)]
    [InlineData(2, 3, 2)]
    [InlineData(99, -3, 1)]
    [InlineData(50, 0, 50)]
    public void A_tunnel_begins_behind_either_mouth(float along, float aside, float depth) =>
        Assert.Equal(depth, new TunnelSoundEffect(new(0, 0), new(0, 100), halfWidth: 6, top: 8).DepthAt(new(aside, 1, along)), 0.01f);

    [Fact]
    public void Above_and_beside_a_tunnel_one_hears_none_of_it()
    {
        var tunnel = new TunnelSoundEffect(new(0, 0), new(0, 100), halfWidth: 6, top: 8);
        // Both points lie midway along the tunnel, so only the height, 12 over a top of 8, or the
        // side, 9 against a half width of 6, can make the depth negative.
        Assert.True(tunnel.DepthAt(new(0, 12, 50)) < 0);
        Assert.True(tunnel.DepthAt(new(9, 1, 50)) < 0);
    }

    private static SoundEvent Snapshot(string name) =>
        new($"snapshot:/{name}") { Parameters = [new SoundParameter(MixSnapshot.Intensity, 1)], Snapshot = new MixSnapshot() };
}
