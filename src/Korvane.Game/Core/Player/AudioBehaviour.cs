/*
 * Turns events of the body into single sounds at its position. OnCreated subscribes to animation,
 * ragdoll, synced state and health, and OnDestroyed takes the same handlers off again. They go
 * through Play, except for Step, which first looks for the ground and sends surface and speed
 * along. Without an audio service nothing is played.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Audio;
using Quillon.Audio;
using Quillon.Physics;

namespace Korvane.Game.Core.Player;

/// <summary>What is heard of a player: steps, as they sound on this ground and at this speed, blows, falls and dives.</summary>
public sealed class AudioBehaviour : Component
{
    private const string OwnStep = "event:/Player/Footstep", StepOfOther = "event:/Player/FootstepNearby", Blow = "event:/Body/Blow", Fall = "event:/Body/Fall", Splash = "event:/Water/Splash",
        Stroke = "event:/Water/Stroke";
    private const float Reach = 1; // metres below the feet's middle

    private IPlayer _player = null!; // set when the body is created
    /// <summary>
    /// Kept so that OnDestroyed unsubscribes from the very object that OnCreated found; when it is
    /// null, blows make no sound.
    /// </summary>
    private INetworkHealth? _health;

    /// <summary>The sound of a surface, by the name of its material.</summary>
    public required IReadOnlyDictionary<string, float> Surfaces { get; init; }

    protected override void OnCreated()
    {
        _player = Object.Get<IPlayer>();
        _player.Animation.FootstepTriggered += Step;
        _player.Animation.StrokeTriggered += OnStroke;
        _player.Ragdoll.Landed += OnLanded;
        _player.SyncClientData.AnimationStateChanged += OnStateChanged;
        _health = _player.NetworkSystems.Get<INetworkHealth>();
        _health?.HitReceived += OnHit;
    }

    protected override void OnDestroyed()
    {
        _player.Animation.FootstepTriggered -= Step;
        _player.Animation.StrokeTriggered -= OnStroke;
        _player.Ragdoll.Landed -= OnLanded;
        _player.SyncClientData.AnimationStateChanged -= OnStateChanged;
        _health?.HitReceived -= OnHit;
    }

    private void OnStroke() => Play(Stroke);

    private void OnLanded() => Play(Fall);

    private void OnHit(NetworkHitData hit)
    {
        if (hit.HitType == EHitType.Melee)
            Play(Blow);
    }

    /// <summary>
    /// Only the change into swimming splashes; a repeated report of the same state stays silent.
    /// </summary>
    private void OnStateChanged(EAnimationState old, EAnimationState state)
    {
        if (state == EAnimationState.Swimming && old != state)
            Play(Splash);
    }

    private void Play(string path) => Host.Audio?.PlayInstanceOnce(path, Transform.Position);

    private void Step()
    {
        // Starts half a metre above the position, so that a foot slightly sunk into the ground
        // still finds it. With a reach of 1, the ray ends half a metre below; a step higher in the
        // air is silent.
        var place = Transform.Position + Vector3.UnitY * (Reach / 2);
        if (Host.Audio is not { } audio
            || !Host.Get<PhysicsWorld>().Ray(place, -Vector3.UnitY, out var ground, Reach, LayerMask.Of(Layers.Default)))
            return;

        // A material that Surfaces doesn't list gives 0. Speed is sent as a share of the maximum,
        // so half of the top speed gives 0.5.
        audio.PlayInstanceOnce(_player.IsLocalPlayer ? OwnStep : StepOfOther, Transform.Position,
            new ParameterValue("SurfaceType", Surfaces.GetValueOrDefault(ground.Material.Name)),
            new ParameterValue("SpeedVolume", _player.SyncClientData.ForwardSpeed / _player.Movement.Config.MaxSpeed));
    }
}
