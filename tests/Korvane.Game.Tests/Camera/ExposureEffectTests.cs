/*
 * Runs ExposureEffectController in a test host and checks the contrast that VolumeService ends up
 * with and the messages it sends. The constructor joins sky, physics, services and one player; a
 * test then puts a box between that player and the sun, lets time pass and reads the result. The
 * controller moves only with the host's frames, because its Update hangs on the frame loop.
 */
using System.Numerics;
using System.Reflection;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;
using Korvane.Game.Infrastructure.Camera.PostFX.Volume;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon;
using Quillon.Messaging;
using Quillon.Physics;
using Quillon.Rendering;
using Quillon.Testing;

namespace Korvane.Game.Tests.Camera;

public sealed class ExposureEffectTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly GameObject _player = new("player");
    private readonly Broker<ExposureEffectMessage> _messages = new();
    private readonly List<bool> _heard = [];
    private readonly RenderWorld _world;
    private readonly VolumeService _volumes;

    public ExposureEffectTests()
    {
        _world = new RenderWorld(_host.Host);
        _host.Host.Add(_world);
        _host.Host.Add(new PhysicsWorld(_host.Host));
        // Only the flag is kept, so the list shows both how many messages came and in which order.
        _messages.Subscribe(message => _heard.Add(message.EnablePostProcess));
        _host.Scene.Add(_player);

        var configs = new ReadyConfigs(new VolumeConfig { MaxContrast = 10 }, new ExposureEffectConfig { PostExposureSpeed = 20 });
        _volumes = new VolumeService(new(configs), _host.Host.Scenes, new Broker<VolumeServiceMessage>(), _messages);
        _volumes.Initialize();
        // The generated proxy implements IPlayer and derives from Somebody, which is why the cast
        // on the next line reaches the Transform setter.
        var player = DispatchProxy.Create<IPlayer, Somebody>();
        ((Somebody)(object)player).Transform = _player.Transform;
        var effect = new ExposureEffectController(_host.Host, new(configs), new Nobody(), _volumes);
        effect.OnLocalPlayerSpawned(player);
        // Without this, running the host would pass time but never update the effect.
        _host.Host.Loop.Add(FramePhase.Update, () => effect.Update(_host.Host.Time.Delta));
    }

    public void Dispose()
    {
        // The service was built on the host's scenes, so it goes first.
        _volumes.Dispose();
        _host.Dispose();
    }

    [Theory]
    [InlineData(20, 0.5f, 10, Label = "a house shades")]
    [InlineData(20, 0.26f, 0, Label = "a low sun dazzles nobody")]
    [InlineData(2, 0.5f, 0, Label = "a sign is too small")]
    public void Shade(float size, float time, float expected)
    {
        // The time has to be set before Build, which places the box by the direction of the sun.
        _world.Sky.Time = time;
        Build(size);
        _host.Run(3);
        // The full effect equals MaxContrast, which the constructor sets to 10.
        Assert.Equal(expected, _volumes.CurrentContrastValue);
    }

    [Fact]
    public void Whoever_steps_out_while_the_picture_changes_gets_the_plain_one_back()
    {
        Build(20);
        _host.Run(1.2);
        // 200 units aside is far outside the shade of a box 20 wide.
        _player.Transform.Position = new(200, 0, 0);
        _host.Run(3);
        // Exactly two messages, on and then off: a repeat in each frame would fail here.
        Assert.Equal((0f, 2), (_volumes.CurrentContrastValue, _heard.Count));
        Assert.Equal([true, false], _heard);
    }

    /// <summary>Something tilted, so that it is no ceiling, on the way to the noon sun.</summary>
    private void Build(float size)
    {
        var thing = new GameObject("shade") { Layer = Layers.Map };
        thing.Add(new BoxCollider { Size = new(size, 1, size) });
        // The centre lies 12 units towards the sun from a point one unit above the origin, and 0.3
        // radians tilt the box by about 17 degrees.
        thing.Transform.SetPose(new Vector3(0, 1, 0) + _world.Sky.SunDirection * 12, Quaternion.CreateFromYawPitchRoll(0, 0.3f, 0));
        _host.Scene.Add(thing);
        _host.Run(0.1);
    }

    /// <summary>
    /// DispatchProxy derives a type from this class at run time, so it must not be sealed.
    /// </summary>
    public class Somebody : DispatchProxy
    {
        public Transform Transform { get; set; } = null!; // set before anybody asks

        /// <summary>
        /// Whatever member is called, the answer is the Transform. A member that returns another
        /// type would fail on the proxy's cast.
        /// </summary>
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => Transform;
    }
}
