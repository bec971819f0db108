using Korvane.Game.Core.Player.Actions.Movement;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Game.Core.Player;

/// <summary>
/// Carries the local player through the world: by the steps of the animation or by what its state says, with gravity and
/// momentum. Others are moved by the network.
/// </summary>
public sealed class MovementBehaviour : Component, IInitializablePlayerSystem
{
    private const float MinInput = 1e-10f, StillHeight = 0.005f;

    private IPlayer _player = null!; // the two are set when the body is created
    private SkeletonAnimator _animator = null!;
    private bool _isMovementEnabled;
    private Vector3 _inertiaVelocity;

    public MovementConfig Config { get; set; } = new();

    /// <summary>Off while something else holds the body: water, a wall, a seat.</summary>
    public bool IsApplyingGravity { get; set; } = true;

    /// <summary>Sits in or hangs on something that moves.</summary>
    public bool IsAttached => Transform.Parent is not null;

    /// <summary>Degrees a second: quick from a stand, slower at speed.</summary>
    public float CurrentTurnSpeed => float.Lerp(Config.MaxTurnSpeed, Config.MinTurnSpeed,
        Math.Clamp(State.ForwardSpeed / State.DesiredForwardSpeed, 0, 1));

    private ISyncDataFromClient State => _player.SyncClientData;

    /// <summary>From now on the animation moves this body.</summary>
    public void Initialize()
    {
        _animator.RootMoved = Move;
        _player.SyncDataFromServer.MovementChanged += OnMovementChanged;
        _isMovementEnabled = _player.SyncDataFromServer.HasMovement;
        var (sin, cos) = MathF.SinCos(_player.NetworkIdentity.NetId);
        _player.Controller.WayOut = new(sin, 0, cos);
    }

    public Vector3 GetInertiaVelocity() => _inertiaVelocity;

    /// <summary>Brings the speed closer to what the input wants.</summary>
    public void UpdateSpeedControl()
    {
        var direction = State.MovementDirection;
        State.DesiredForwardSpeed = direction.Length() * Config.MaxSpeed;
        var rate = direction.LengthSquared() < MinInput ? Config.Deceleration : Config.Acceleration;
        State.ForwardSpeed = Smooth.MoveTowards(State.ForwardSpeed, State.DesiredForwardSpeed, rate * Host.Time.Delta);
    }

    /// <summary>Where the body faces and where the direction leads, in degrees. False without a direction.</summary>
    public bool GetTurnAngles(Vector3 direction, out float current, out float target)
    {
        current = target = Transform.Euler.Y;
        if (direction.LengthSquared() < MinInput)
            return false;

        target = MathF.Atan2(direction.X, direction.Z) * (180 / MathF.PI);
        return true;
    }

    /// <summary>Degrees from where the body faces to where it wants to go; positive to the right.</summary>
    public float GetTurnAngle()
    {
        GetTurnAngles(State.MovementDirection, out var current, out var target);
        return Smooth.DeltaAngle(current, target);
    }

    public void TurnTowards(float current, float target, float speed) =>
        Transform.Rotation = Rotations.FromEuler(0, Smooth.MoveTowardsAngle(current, target, speed * Host.Time.Delta), 0);

    protected override void OnCreated() => (_player, _animator) = (Object.Get<IPlayer>(), Object.Get<SkeletonAnimator>());

    protected override void OnDestroyed() => _player.SyncDataFromServer.MovementChanged -= OnMovementChanged;

    private void OnMovementChanged(bool isEnabled) => _isMovementEnabled = isEnabled;

    private void Move(RootMotion step)
    {
        if (!IsOn || _player.Animation.CurrentState is not { } state)
            return;

        if (IsAttached)
        {
            _inertiaVelocity = Vector3.Zero;
            State.VerticalSpeed = 0;
            return;
        }

        var (motion, turn) = GetMotion(state, step);
        var isStanding = State.IsGrounded && state.StickToGround;
        if (IsApplyingGravity)
            motion.Y += Fall(isStanding);
        if (_isMovementEnabled)
        {
            _player.Controller.MakesRoom = state.Type is EAnimationState.Idle or EAnimationState.StartLocomotion or EAnimationState.Locomotion
                or EAnimationState.EndLocomotion or EAnimationState.Landing or EAnimationState.StandUp or EAnimationState.Weapon;
            _player.Controller.Move(motion, stick: IsApplyingGravity && isStanding);
            Transform.Rotation = Quaternion.Normalize(Transform.Rotation * turn);
            if (_player.Controller.HasHitCeiling)
                State.VerticalSpeed = Math.Min(State.VerticalSpeed, 0);
        }

        if (state.KeepRootUpright)
            StandUpright();
    }

    private (Vector3 Motion, Quaternion Turn) GetMotion(CharacterState state, RootMotion step)
    {
        if (state.IsCodeControlledMotion)
        {
            var delta = Host.Time.Delta;
            _inertiaVelocity = Smooth.MoveTowards(_inertiaVelocity, Vector3.Zero, Config.InertiaDamping * delta);
            var (motion, turn) = state.GetCodeMotionDelta(step);
            return (state.UseInertiaVelocity ? motion + _inertiaVelocity * delta : motion, turn);
        }

        var way = Vector3.Transform(step.Position, Transform.Rotation);
        var flat = way with { Y = 0 };
        var length = flat.Length();
        _inertiaVelocity = length > 1e-5f ? flat * (State.ForwardSpeed * Config.InertiaSpeedFactor / length) : Vector3.Zero;
        return (MathF.Abs(way.Y) < StillHeight ? flat : way, step.Rotation);
    }

    /// <summary>The height that this step loses.</summary>
    private float Fall(bool isStanding)
    {
        State.VerticalSpeed = isStanding ? Config.StickingGravity : State.VerticalSpeed - Config.Gravity * Host.Time.Delta;
        return isStanding ? 0 : State.VerticalSpeed * Host.Time.Delta;
    }

    private void StandUpright()
    {
        var q = Transform.LocalRotation;
        if (q.X * q.X + q.Z * q.Z > 1e-8f && q.Y * q.Y + q.W * q.W > 1e-8f)
            Transform.LocalRotation = Quaternion.Normalize(new Quaternion(0, q.Y, 0, q.W));
    }
}
