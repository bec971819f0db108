/*
 * Asks the finder for a free spot among boxes placed in a physics world and checks where the
 * answer lies. The constructor wires finder, mesh builder and world to one host and one set of
 * configs. Each test adds its own boxes, and those with boxes let two frames pass before the first
 * question.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.EmptySpaceFinder;
using Korvane.Game.Infrastructure.LocalNavMeshBuilder;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.EmptySpace;

public sealed class EmptySpaceFinderTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly EmptySpaceFinder _finder;

    public EmptySpaceFinderTests()
    {
        var world = _host.Host.Add(new PhysicsWorld(_host.Host));
        var configs = new ReadyConfigs();
        _finder = new(new(configs), new LocalNavMeshBuilder(new(configs), world, _host.Host.Tasks), world);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Somebody_steps_out_where_there_is_room()
    {
        // The ground's top lies at height 0: its centre is at -0.5 and it is 1 thick.
        AddBox(new(0, -0.5f, 0), new(60, 1, 60));
        var car = AddBox(new(0, 0.75f, 0), new(2, 1.5f, 4), parts: 12); // more colliders than any buffer
        // The wall begins at x = 2 - 0.9 = 1.1, only 0.1 from the car's side, so that side has no
        // room.
        AddBox(new(2, 1, 0), new(1.8f, 2, 30)); // a wall along its right side
        _host.Frames(2);

        var beside = _finder.SpiralPass(Vector3.Zero, default);
        Assert.InRange(beside.Length(), 1.2f, 4);
        Assert.True(beside.X < 1.1f, $"{beside} is in or behind the wall");
        Assert.Equal(0, beside.Y, 0.05);
        // With the car excluded its own middle counts as free. Rounding to whole units forgives a
        // small shift from the start.
        Assert.Equal(Vector3.Zero, Vector3.Round(_finder.SpiralPass(new(0, 0, 0.01f), default, exclusions: [car])));
    }

    [Fact]
    public void The_zone_grows_until_there_is_room()
    {
        AddBox(new(0, -0.5f, 0), new(60, 1, 60));
        // The block reaches 7 from the middle along x and z, so a place is clear of it once the
        // larger of the two distances exceeds 7 by some margin.
        AddBox(new(0, 1, 0), new(14, 2, 14));
        _host.Frames(2);

        var place = _finder.SpiralPass(Vector3.Zero, default);
        Assert.InRange(Math.Max(MathF.Abs(place.X), MathF.Abs(place.Z)), 7.2f, 10);
    }

    /// <summary>
    /// The search starts at (5, 5, 5), so a zero answer means no place and can't be mistaken for
    /// the start.
    /// </summary>
    [Fact]
    public void Without_ground_there_is_no_place() =>
        Assert.Equal(Vector3.Zero, _finder.SpiralPass(new(5, 5, 5), default));

    /// <summary>
    /// Several parts give one object that many identical colliders in the same spot, which fills a
    /// query's results without changing the shape.
    /// </summary>
    private GameObject AddBox(Vector3 center, Vector3 size, int parts = 1)
    {
        var box = new GameObject();
        box.Transform.Position = center;
        for (var i = 0; i < parts; i++)
            box.Add(new BoxCollider { Size = size });
        _host.Scene.Add(box);
        return box;
    }
}
