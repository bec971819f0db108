using System.Numerics;
using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Content.People.Players;

/// <summary>
/// Puts feet on the ground as it is: on kerbs, stairs and slopes. The body follows with soft knees, also when it is lifted
/// onto a step at once.
/// </summary>
/// <param name="isWalking">False in the air, in water, on a seat.</param>
internal sealed class FootPlacement(Skeleton skeleton, Host host, Func<bool> isWalking) : RigConstraint
{
    private const float Reach = 0.4f; // metres that the ground may be above or below the body's foot
    private const float LeastStep = 0.05f; // metres in a frame; slower is a slope
    private const float FootSpeed = 18, BodySpeed = 11;
    private const float FlatFoot = 0.16f; // height of the ankle from which a foot no longer follows the slope

    private readonly PhysicsWorld _world = host.Get<PhysicsWorld>();
    private readonly Foot[] _feet = [new(skeleton, "Left"), new(skeleton, "Right")];
    private float _lastHeight;
    private float _lag; // of the body behind a step
    private float _sunk; // for the lower foot

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        var rise = origin.Position.Y - _lastHeight;
        _lastHeight = origin.Position.Y;
        if (!isWalking())
        {
            _lag = _sunk = 0;
            foreach (var foot in _feet)
                foot.Forget();
            return;
        }

        var delta = host.Time.Delta;
        if (MathF.Abs(rise) is > LeastStep and < Reach)
            _lag -= rise;
        _lag *= 1 - Smooth.Share(BodySpeed, delta);

        var lowest = 0f;
        foreach (var foot in _feet)
            lowest = MathF.Min(lowest, foot.Feel(body, origin, _world, delta));
        _sunk = float.Lerp(_sunk, lowest, Smooth.Share(BodySpeed, delta));
        if (_lag == 0 && _sunk > -0.002f && _feet[0].IsLevel && _feet[1].IsLevel)
            return;

        body.Local.HipsPosition += new Vector3(0, (_lag + _sunk) * weight, 0);
        body.Update();
        foreach (var foot in _feet)
            foot.Place(body, weight);
    }

    private sealed class Foot(Skeleton skeleton, string side)
    {
        private readonly Limb _leg = Limb.Leg(skeleton, $"{HumanRig.Prefix}{side}UpLeg", $"{HumanRig.Prefix}{side}Leg", $"{HumanRig.Prefix}{side}Foot");
        private Vector3 _normal = Vector3.UnitY; // like the height, as the body sees it
        private Vector3 _place;
        private Quaternion _rotation;
        private float _height;

        public bool IsLevel => MathF.Abs(_height) < 0.004f && _normal.Y > 0.9995f;

        public void Forget() => (_height, _normal) = (0, Vector3.UnitY);

        /// <summary>Returns how much higher than the body's own the ground below the foot is.</summary>
        public float Feel(PosedBody body, Transform origin, PhysicsWorld world, float delta)
        {
            (_place, _rotation) = (body.PositionOf(_leg.Tip), body.RotationOf(_leg.Tip));
            var start = origin.ToWorldPoint(_place with { Y = Reach });
            var (height, normal) = world.Ray(start, -Vector3.UnitY, out var hit, 2 * Reach, LayerMask.Ground)
                ? (hit.Point.Y - origin.Position.Y, Vector3.Transform(hit.Normal, Quaternion.Conjugate(origin.Rotation)))
                : (0, Vector3.UnitY);
            _height = float.Lerp(_height, height, Smooth.Share(FootSpeed, delta));
            _normal = Vector3.Normalize(Vector3.Lerp(_normal, normal, Smooth.Share(FootSpeed, delta)));
            return _height;
        }

        public void Place(PosedBody body, float weight)
        {
            _leg.Reach(body, _place + new Vector3(0, _height * weight, 0));
            var share = weight * Math.Clamp(1 - (_place.Y - skeleton.BindPositions[_leg.Tip].Y) / FlatFoot, 0, 1);
            body.Rotate(_leg.Tip, Quaternion.Slerp(Quaternion.Identity, Rotations.Between(Vector3.UnitY, _normal), share) * _rotation);
        }
    }
}
