using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>
/// Leads the limp body of somebody else. It falls by the laws of physics here too, but goes the way that its player goes, and
/// ends where and how it lies on its own machine.
/// </summary>
internal sealed class RagdollLead(IReadOnlyList<RagdollLimb> limbs, Transform player)
{
    /// <summary>Metres from the player. Further away, the body is put there.</summary>
    private const float LongestDrift = 4, HarmlessDrift = 0.25f;

    /// <summary>Seconds at rest after which a body that a fence or a wall holds back is put there too, once.</summary>
    private const float Patience = 1;

    private const float Still = 1, Fastest = 60; // metres a second; below the first one the body lies by itself
    private const float SpeedSharpness = 15, DriftRate = 6, Grip = 12;
    private const float HarmlessTurn = 0.4f, TurnRate = 4, TurnGrip = 20; // radians, how quickly it turns, and how firmly

    private Vector3 _before, _speed; // of where the hips should be
    private bool _hasSpeed;
    private float _heldBack; // seconds

    private Body Hips => limbs[0].Bone.Get<Body>();

    /// <summary>At once where and how the body lies on its own machine.</summary>
    /// <param name="floats">In the water it stays upright.</param>
    public void LayDown(bool floats)
    {
        var hips = limbs[0].Bone.Transform;
        if (floats)
            hips.Position = player.Position;
        else
            hips.SetPose(player.Position + Vector3.UnitY * HarmlessDrift, LyingWay.HipsOf(player));
    }

    public void Begin()
    {
        (_before, _hasSpeed, _heldBack) = (limbs[0].Bone.Transform.Position, false, 0);
        for (var i = 0; i < limbs.Count; i++)
            limbs[i].Bone.Get<Body>().LetsTrafficPass = true;
    }

    /// <param name="place">Where the hips are on their own machine.</param>
    public void Update(Vector3 place, float delta)
    {
        var (hips, speed) = (limbs[0].Bone.Transform, (place - _before) / MathF.Max(delta, 0.001f));
        if (speed.Length() > Fastest)
            speed = Vector3.Zero; // put elsewhere
        _speed = _hasSpeed ? Vector3.Lerp(_speed, speed, Smooth.Share(SpeedSharpness, delta)) : speed;
        var drift = place - hips.Position;
        var grip = _hasSpeed ? Smooth.Share(Grip, delta) : 1; // or whoever falls would stop in the air
        var change = (_speed + drift * DriftRate - Hips.Velocity) * grip;
        if (drift.Length() > LongestDrift || HasLostPatience(drift, delta))
            hips.Position += drift + Vector3.UnitY * HarmlessDrift;
        else if (_speed.Length() > Still)
            Push(change);
        else if (drift.X0Z().Length() > HarmlessDrift || drift.Y > HarmlessDrift)
            Push(change with { Y = drift.Y > HarmlessDrift ? MathF.Max(change.Y, 0) : 0 }); // up onto a car, but never down, into the ground
        (_before, _hasSpeed) = (place, true);
        var turn = LyingWay.TurnOf(hips.Rotation, player);
        if (turn.Length() > HarmlessTurn)
            Turn(turn * TurnRate, Smooth.Share(TurnGrip, delta));
    }

    private bool HasLostPatience(Vector3 drift, float delta)
    {
        if (_speed.Length() > Still)
            _heldBack = 0;
        else if (drift.Length() > 2 * HarmlessDrift && _heldBack <= Patience)
            return (_heldBack += delta) > Patience;
        return false;
    }

    private void Push(Vector3 change)
    {
        for (var i = 0; i < limbs.Count; i++)
        {
            var body = limbs[i].Bone.Get<Body>();
            body.Wake();
            body.Velocity += change;
        }
    }

    /// <summary>The whole body at once, or the limbs would hold the hips back.</summary>
    private void Turn(Vector3 radiansASecond, float share)
    {
        var (middle, velocity) = (Hips.Position, Hips.Velocity);
        for (var i = 0; i < limbs.Count; i++)
        {
            var body = limbs[i].Bone.Get<Body>();
            body.Wake();
            body.AngularVelocity = Vector3.Lerp(body.AngularVelocity, radiansASecond, share);
            body.Velocity = Vector3.Lerp(body.Velocity, velocity + Vector3.Cross(radiansASecond, body.Position - middle), share);
        }
    }
}
