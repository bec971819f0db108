/*
 * Checks where somebody is put down when an officer lets go of them. Each case builds ground and
 * obstacles around an officer at the origin, runs the world briefly and asks the service for a
 * place. The service returns whether it found one and also hands out a position, which is checked
 * in both cases.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Fraction;

public sealed class ReleasePlaceTests : IDisposable
{
    /// <summary>
    /// The place first wished for, half a unit in front of the officer.
    /// </summary>
    private static readonly Vector3 AtTheArm = new(0, 0, 0.5f);

    private readonly TestHost _test = new();
    private readonly GameObject _officer = new("officer");
    private readonly ConvoyReleasePositionService _service;

    public ReleasePlaceTests()
    {
        _service = new(new GameConfig<ConvoyReleasePositionServiceConfig>(new ReadyConfigs()), _test.Host.Add(new PhysicsWorld(_test.Host)));
        _test.Scene.Add(_officer);
    }

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData("", 0, 0, 0.5f, Label = "whoever has room stays")]
    [InlineData("crate", 0, 0, 1.2f, Label = "otherwise straight on, as near as possible")]
    [InlineData("crate wall", 1.2f, 0, 0, Label = "never behind a wall")]
    [InlineData("steep", 0, 0, 0, Label = "nor on a roof: then where the officer stands")]
    public void Somebody_let_go_stands_beside_the_officer(string things, float x, float y, float z)
    {
        // A slope of 0.9 radians is about 52 degrees, too steep to stand on.
        Build(new(0, -0.5f, 0), new(40, 1, 40), things == "steep" ? 0.9f : 0);
        if (things.Contains("crate"))
            Build(new(0, 0.6f, 0.3f), new(0.2f, 0.2f, 0.2f));
        if (things.Contains("wall"))
            Build(new(0, 1, 0.35f), new(40, 2, 0.1f));
        _test.Run(0.1);

        var isFound = _service.TryFindPosition(new PlayerColliderData(0.25f, 1.8f, 0.02f), _officer.Transform, AtTheArm, AtTheArm, out var place);
        // On the slope the result is false, yet the position is still filled with the officer's
        // own.
        Assert.Equal(things != "steep", isFound);
        Assert.True(Vector3.Distance(new(x, y, z), place) < 0.05f, $"{place}");
    }

    private void Build(Vector3 place, Vector3 size, float slope = 0)
    {
        var thing = new GameObject("thing") { Layer = Layers.Map };
        thing.Add(new BoxCollider { Size = size });
        thing.Transform.SetPose(place, Quaternion.CreateFromYawPitchRoll(0, slope, 0));
        _test.Scene.Add(thing);
    }
}
