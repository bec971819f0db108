/*
 * Moves the player over or onto an obstacle by matching the running clip to two places, first the
 * one in front of it and then the end. CanPerform stores the places, the rotation and the hands on
 * a yes, so it has to come before StartPerform. From then on the animation's events start the two
 * matchings, while UpdateIK keeps the hands on the edge. StopPerform cancels the matching and
 * resets what StartPerform set. Subclasses decide which obstacles fit, where the way ends and what
 * hump it has.
 */
using Korvane.Game.Core.Player.Actions.Parkour.Configs;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Animation;
using Quillon.Maths;
using static Korvane.Game.Core.Player.IK.IKServiceData;
using AnimationState = Korvane.Game.Core.Player.States.ParkourState;

namespace Korvane.Game.Core.Player.Actions.Parkour.Actions;

/// <summary>One way to climb: from the ground in front to a place on or behind the obstacle, with the hands on its edge.</summary>
public abstract class BaseParkour(IPlayer player, AnimationState animation, ParkourConfig config)
{
    private const float HandBlendSeconds = 0.25f;

    private readonly SkeletonAnimator _animator = player.Transform.Object.Get<SkeletonAnimator>();
    private Vector3 _startPosition, _endPosition, _leftHand, _rightHand;
    private Quaternion _endRotation;
    private float _hump;

    public bool CanPerform(in ObstacleData obstacle)
    {
        if (!CheckObstacleData(obstacle))
            return false;

        PrepareData(obstacle);
        return true;
    }

    public void StartPerform()
    {
        animation.Started += GoToStart;
        animation.MatchingStarted += GoToEnd;
        player.SyncClientData.ParkourType = config.Type;
        player.IKService.LerpRigWeight(1, HandBlendSeconds);
    }

    public virtual void UpdateIK()
    {
        HoldLeft();
        Hold(ETwoBoneIK.RightArm, _rightHand, "RightHandIK", config.RightHandData);
    }

    public void StopPerform()
    {
        animation.CancelMatching();
        animation.Started -= GoToStart;
        animation.MatchingStarted -= GoToEnd;
        player.SyncClientData.ParkourType = EParkourType.None;
        player.IKService.LerpRigWeight(0, 0);
        // Default data has zero weights, so nothing of this climb's hold stays behind.
        player.IKService.SetTwoBoneData(ETwoBoneIK.LeftArm, default);
        player.IKService.SetTwoBoneData(ETwoBoneIK.RightArm, default);
    }

    protected virtual bool CheckObstacleData(in ObstacleData obstacle) =>
        obstacle.ObstacleHeight > config.MinHeight && obstacle.ObstacleHeight < config.MaxHeight
        && obstacle.HitDistance < config.MaxDistance;

    /// <summary>
    /// The normal points out of the wall towards the player, so subtracting it leads inwards from
    /// the edge.
    /// </summary>
    protected virtual Vector3 FindEnd(in ObstacleData obstacle) =>
        obstacle.TopEdgePosition - obstacle.HitNormal.X0Z() * config.LandOffset;

    protected virtual float FindHump(in ObstacleData obstacle) => 0;

    protected void HoldLeft() => Hold(ETwoBoneIK.LeftArm, _leftHand, "LeftHandIK", config.LeftHandData);

    /// <summary>
    /// The clip's curve is read anew in each call, so the hold can change as the clip plays.
    /// </summary>
    private void Hold(ETwoBoneIK arm, Vector3 place, string curve, in ParkourConfig.IKData hand) =>
        player.IKService.SetTwoBoneData(arm, new TwoBoneData(
            place, Quaternion.Identity, _animator.CurveAt(curve), hand.PositionWeight, hand.RotationWeight, HintWeight: 0));

    private void PrepareData(in ObstacleData obstacle)
    {
        (_startPosition, _endPosition, _hump) = (obstacle.StartPosition, FindEnd(obstacle), FindHump(obstacle));
        _endRotation = Rotations.Look(-obstacle.HitNormal.X0Z());
        // The offsets turn with the body as it stands during the check, not with _endRotation. The
        // places then stay fixed in the world while the body moves.
        _leftHand = obstacle.TopEdgePosition + player.Transform.ToWorldDirection(config.LeftHandData.HandOffset);
        _rightHand = obstacle.TopEdgePosition + player.Transform.ToWorldDirection(config.RightHandData.HandOffset);
    }

    private void GoToStart() => Go(_startPosition, config.StartTargetMatchingTime, 0);
    private void GoToEnd(float endTime) => Go(_endPosition, endTime, _hump);

    private void Go(Vector3 place, float endTime, float hump)
    {
        // Without a clip there is no time to match against, so no matching starts.
        if (player.Animation.BaseLayer.Current is not { } clip)
            return;

        var body = player.Transform;
        // Begins at the clip's present time and the body's present place, so the second matching
        // carries on from wherever the first has left the player.
        animation.StartMatching(new TargetMatching(clip,
            new TargetMatch(clip.NormalizedTime, endTime, body.Position, body.Rotation, place, _endRotation)) { Hump = hump });
    }
}
