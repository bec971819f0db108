using System.Numerics;
using Quillon;
using Quillon.Audio;
using Quillon.Physics;

namespace Korvane.Game.Core.Player;

/// <summary>The steps of a player, as they sound on this ground and at this speed.</summary>
public sealed class AudioBehaviour : Component
{
    private const string Footstep = "event:/Player/Footstep";
    private const float Reach = 1; // metres below the feet's middle

    private IPlayer _player = null!; // set when the body is created

    /// <summary>The sound of a surface, by the name of its material.</summary>
    public required IReadOnlyDictionary<string, float> Surfaces { get; init; }

    protected override void OnCreated()
    {
        _player = Object.Get<IPlayer>();
        _player.Animation.FootstepTriggered += Step;
    }

    protected override void OnDestroyed() => _player.Animation.FootstepTriggered -= Step;

    private void Step()
    {
        var place = Transform.Position + Vector3.UnitY * (Reach / 2);
        if (!Host.TryGet<AudioSystem>(out var audio)
            || !Host.Get<PhysicsWorld>().Ray(place, -Vector3.UnitY, out var ground, Reach, LayerMask.Of(Layers.Default)))
            return;

        audio.PlayOnce(Footstep, Transform.Position,
            new ParameterValue("SurfaceType", Surfaces.GetValueOrDefault(ground.Material.Name)),
            new ParameterValue("SpeedVolume", _player.SyncClientData.ForwardSpeed / _player.Movement.Config.MaxSpeed));
    }
}
