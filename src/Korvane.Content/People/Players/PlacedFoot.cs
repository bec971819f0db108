using System.Numerics;
using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Content.People.Players;

/// <summary>
/// One foot of a <see cref="FootPlacement"/>. Whatever would drag it over the ground (a fade between clips, a turn, a wall,
/// a late message) is taken up by the leg, and given back in the air or by a small step.
/// </summary>
internal sealed class PlacedFoot(Skeleton skeleton, string side)
{
    /// <summary>Metres that the ground may be above or below the body's own.</summary>
    public const float Reach = 0.4f;

    private const float FollowSpeed = 18, ReleaseSpeed = 14;
    private const float FlatFoot = 0.16f; // height of the ankle from which a foot no longer follows the slope
    private const float Touching = 0.022f, Uncomfortable = 0.13f, Farthest = 0.4f, DeepestCrouch = 0.1f, SameSpot = 0.01f; // metres
    private const float StepSeconds = 0.2f, StepHeight = 0.06f;

    private readonly Limb _leg = new(HumanRig.Bone(side + "UpLeg"), HumanRig.Bone(side + "Leg"), HumanRig.Bone(side + "Foot"), Vector3.UnitZ);
    private readonly int _toes = HumanRig.Bone(side + "ToeBase");
    private Vector3 _normal = Vector3.UnitY; // like the goal, as the body sees it
    private Vector3 _goal;
    private Quaternion _rotation;
    private Vector3 _heel, _ball; // where the clips had them last, in the world like the offset
    private Vector3 _offset;
    private float _lift; // of the ankle in the clips
    private float _stepping; // seconds that are left of a small step
    private bool _isDown;
    private Vector3 _feltFrom;
    private Hit? _ground;

    /// <summary>How much higher than the body's own the ground below the foot is.</summary>
    public float Height { get; private set; }

    /// <summary>The same for the hips, which don't wait for a foot that swings.</summary>
    public float Drop => _isDown ? MathF.Min(Height, 0) : 0;

    public bool IsAsAnimated => MathF.Abs(Height) < 0.004f && _normal.Y > 0.9995f && _offset.LengthSquared() < 1e-6f && _stepping <= 0;

    private float StepLift => MathF.Sin(MathF.Max(_stepping, 0) / StepSeconds * MathF.PI) * StepHeight;

    public void Forget() => (Height, _normal, _offset, _stepping, _isDown) = (0, Vector3.UnitY, default, 0, false);

    public void Feel(PosedBody body, Transform origin, PhysicsWorld world, PlacedFoot other, float delta)
    {
        var (ankle, rest) = (body.PositionOf(_leg.Tip), skeleton.BindPositions[_leg.Tip]);
        (_rotation, _lift) = (body.RotationOf(_leg.Tip), ankle.Y - rest.Y);
        var heel = ankle + Vector3.Transform(new Vector3(0, -rest.Y, -0.045f), _rotation);
        var ball = body.PositionOf(_toes) - Vector3.UnitY * skeleton.BindPositions[_toes].Y;
        Hold(origin.ToWorldPoint(heel), origin.ToWorldPoint(ball), heel.Y, ball.Y, other, delta);

        var back = Quaternion.Conjugate(origin.Rotation);
        _goal = ankle + Vector3.Transform(_offset, back);
        var above = origin.ToWorldPoint(_goal with { Y = Reach });
        if (Vector3.DistanceSquared(above, _feltFrom) > SameSpot * SameSpot)
            (_feltFrom, _ground) = (above, world.Ray(above, -Vector3.UnitY, out var found, 2 * Reach, LayerMask.Ground) ? found : null);
        var (height, normal) = _ground is { } hit
            ? (hit.Point.Y - origin.Position.Y, Vector3.Transform(hit.Normal, back))
            : (0, Vector3.UnitY);
        Height = float.Lerp(Height, height, Smooth.Share(FollowSpeed, delta));
        _normal = Vector3.Normalize(Vector3.Lerp(_normal, normal, Smooth.Share(FollowSpeed, delta)));
        _goal.Y += Height + StepLift;
    }

    /// <summary>
    /// Metres that the hips could rise with this foot on its place; below zero they have to come down. A foot that is out of
    /// reach even then is lifted.
    /// </summary>
    public float Slack(PosedBody body)
    {
        var places = skeleton.BindPositions;
        var length = Vector3.Distance(places[_leg.Root], places[_leg.Hinge]) + Vector3.Distance(places[_leg.Hinge], places[_leg.Tip]);
        var way = body.PositionOf(_leg.Root) - _goal;
        var slack = MathF.Sqrt(MathF.Max(length * length - way.X * way.X - way.Z * way.Z, 0)) - way.Y;
        if (_isDown && slack < -DeepestCrouch)
        {
            // The body has run away from it.
            _stepping = StepSeconds * 0.85f;
            _goal.Y += StepHeight / 2;
        }

        return _isDown ? MathF.Max(slack, -DeepestCrouch) : Reach;
    }

    public void Place(PosedBody body)
    {
        _leg.Reach(body, _goal);
        var flat = Math.Clamp(1 - _lift / FlatFoot, 0, 1);
        body.Rotate(_leg.Tip, Quaternion.Slerp(Quaternion.Identity, Rotations.Between(Vector3.UnitY, _normal), flat) * _rotation);
    }

    private void Hold(Vector3 heel, Vector3 ball, float heelHeight, float ballHeight, PlacedFoot other, float delta)
    {
        _stepping -= delta;
        var isDown = MathF.Min(heelHeight, ballHeight) + StepLift < Touching;
        if (isDown && _isDown)
            _offset -= (ballHeight < Touching ? ball - _ball : heel - _heel) with { Y = 0 };
        else if (!isDown)
            _offset *= 1 - Smooth.Share(ReleaseSpeed, delta);

        var length = _offset.Length();
        if (isDown && _stepping <= 0 && (length > Farthest || other._isDown && length > Uncomfortable && length >= other._offset.Length()))
            _stepping = StepSeconds;
        if (length > Farthest)
            _offset *= Farthest / length;
        (_heel, _ball, _isDown) = (heel, ball, isDown);
    }
}
