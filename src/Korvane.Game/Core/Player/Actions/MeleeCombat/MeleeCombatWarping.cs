/*
 * Picks somebody to face when the animation starts its motion warping, and turns the body that way
 * until it ends. FindTarget searches once for each start and keeps the nearest player who isn't
 * behind a wall in _target. BatchedUpdate only reads that choice, so nobody else is picked in
 * between, and StopWarping clears it.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;
using Quillon.Physics;
using AnimationState = Korvane.Game.Core.Player.States.MeleeCombatState;

namespace Korvane.Game.Core.Player.Actions.MeleeCombat;

/// <summary>Turns somebody who strikes to the nearest person within reach, so that the blow lands.</summary>
public sealed class MeleeCombatWarping
{
    private const float WallCastYOffset = 0.5f;

    private readonly MeleeCombatWarpingConfig _config;
    private readonly IPlayer _player;
    private readonly PhysicsWorld _world;
    private readonly Collider[] _found;
    private Transform? _target;

    public MeleeCombatWarping(MeleeCombatWarpingConfig config, AnimationState animation, IPlayer player, PhysicsWorld world)
    {
        (_config, _player, _world) = (config, player, world);
        _found = new Collider[_config.MaxDetectableTargets];
        animation.MotionWarpingStarted += FindTarget;
        animation.MotionWarpingEnded += StopWarping;
    }

    /// <summary>
    /// Also false once the target's object is destroyed in the middle of a blow.
    /// </summary>
    public bool HasTarget => _target is { Object.IsDestroyed: false };

    public void StopWarping() => _target = null;

    public void BatchedUpdate()
    {
        if (!HasTarget)
            return;

        var body = _player.Transform;
        // Level, so that a target on higher or lower ground doesn't tilt the body.
        var way = (_target!.Position - body.Position).X0Z();
        // At the default speed of 10, a frame of 0.02 s turns 10 * 0.02 = 0.2 of the angle that is
        // left. The clamp keeps frames longer than 0.1 s from turning past the target.
        var share = Math.Clamp(_config.RotationSmoothSpeed * Host.Current.Time.Delta, 0, 1);
        body.Rotation = Quaternion.Slerp(body.Rotation, Rotations.Look(way), share);
    }

    private void FindTarget()
    {
        _target = null;
        var nearest = float.PositiveInfinity;
        var filter = new QueryFilter(_config.TargetLayer) { Ignore = _player.Transform.Object };
        var count = _world.OverlapSphere(_player.Position.AddY(_config.CastYOffset), _config.AgroRadius, _found, filter);
        foreach (var collider in _found.AsSpan(0, count))
        {
            if (collider.Object.FindInParent<IPlayer>() is not { } other)
                continue;

            var distance = Vector3.Distance(other.Position, _player.Position);
            var isBehindWall = _world.Ray(other.Position.AddY(WallCastYOffset), _player.Position - other.Position, out _,
                _config.WallCastDistance, _config.BlockableLayer);
            if (!isBehindWall && distance < nearest)
                (_target, nearest) = (other.Transform, distance);
        }
    }
}
