using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.States;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.People.Players;

/// <summary>
/// Puts feet on the ground as it is, on kerbs, stairs and slopes, and keeps them where they stepped. The body follows with
/// soft knees, also when it is lifted onto a step at once. Only for people near enough to show it.
/// </summary>
internal sealed class FootPlacement(Skeleton skeleton, IPlayer player) : RigConstraint
{
    private const float SeenMetres = 16;
    private const float LeastStep = 0.05f; // metres in a frame; slower is a slope
    private const float Leap = 0.5f; // metres in a frame: a journey, or a hitch
    private const float BodySpeed = 11, DeepestLag = 0.2f;

    private readonly PlacedFoot _left = new(skeleton, "Left"), _right = new(skeleton, "Right");
    private PhysicsWorld? _world; // null until the first step
    private Vector3 _last;
    private float _lag; // of the body behind a step
    private float _sunk; // for the lower foot

    private bool IsOnFeet => player.SyncClientData is
    {
        IsGrounded: true,
        AnimationState: EAnimationState.Idle or EAnimationState.StartLocomotion or EAnimationState.Locomotion
            or EAnimationState.EndLocomotion or EAnimationState.Landing or EAnimationState.MeleeCombat or EAnimationState.Flinch
            or EAnimationState.Weapon or EAnimationState.Fishing or EAnimationState.Carry,
    };

    protected override bool IsDetail => true;

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        var host = Host.Current;
        var way = origin.Position - _last;
        _last = origin.Position;
        if (!IsOnFeet || origin.Parent is not null || way.LengthSquared() > Leap * Leap || !IsSeen(host))
        {
            _lag = _sunk = 0;
            _left.Forget();
            _right.Forget();
            return;
        }

        var delta = host.Time.Delta;
        if (MathF.Abs(way.Y) is > LeastStep and < PlacedFoot.Reach)
            _lag -= way.Y;
        _lag = Math.Clamp(_lag * (1 - Smooth.Share(BodySpeed, delta)), -DeepestLag, DeepestLag);

        _world ??= host.Get<PhysicsWorld>();
        _left.Feel(body, origin, _world, _right, delta);
        _right.Feel(body, origin, _world, _left, delta);
        _sunk = float.Lerp(_sunk, MathF.Min(_left.Drop, _right.Drop), Smooth.Share(BodySpeed, delta));
        if (MathF.Abs(_lag) + MathF.Abs(_sunk) < 0.002f && _left.IsAsAnimated && _right.IsAsAnimated)
            return;

        // The hips give way rather than let a leg be too short.
        var follows = _lag < 0 ? MathF.Min(_lag, _sunk) : _lag + _sunk; // up a stair both are the same way down
        var lowered = MathF.Min(follows, MathF.Min(_left.Slack(body), _right.Slack(body)));
        body.Local.HipsPosition += new Vector3(0, lowered, 0);
        body.Update();
        _left.Place(body);
        _right.Place(body);
    }

    private bool IsSeen(Host host) => player.IsLocalPlayer || host.TryGet<RenderWorld>(out var world) && world.MainCamera is { } eye
        && Vector3.DistanceSquared(eye.Transform.Position, _last) < SeenMetres * SeenMetres;
}
