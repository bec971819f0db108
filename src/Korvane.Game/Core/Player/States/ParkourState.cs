using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States;

/// <summary>Where a climbing body has to be while a clip plays, so that its hands meet the edge.</summary>
public readonly record struct TargetMatching(Playback Clip, TargetMatch Way, float PositionWeight = 1, float RotationWeight = 1)
{
    /// <summary>Metres that the middle of the way lies higher than the clip has it.</summary>
    public float Hump { get; init; }

    /// <summary>The clip's own way, up and then ahead, bent so that it ends at the goal.</summary>
    public (Vector3 Position, Quaternion Rotation) Goal
    {
        get
        {
            var (clip, time) = (Clip.Motion.Clips[0], Clip.NormalizedTime);
            var walked = Vector3.Transform(clip.RootBetween(Way.StartTime, time).Position, Way.ToRotation);
            var whole = Vector3.Transform(clip.RootBetween(Way.StartTime, Way.EndTime).Position, Way.ToRotation);
            var share = Way.EndTime > Way.StartTime ? Math.Clamp((time - Way.StartTime) / (Way.EndTime - Way.StartTime), 0, 1) : 1;

            // What the obstacle is higher than the clip's is made up for early, or the body would enter it.
            var missing = Way.ToPosition - Way.FromPosition - whole;
            var place = Way.FromPosition + walked + missing * new Vector3(share, share * (2 - share), share);
            place.Y = MathF.Max(place.Y + Hump * MathF.Sin(share * MathF.PI), MathF.Min(Way.FromPosition.Y, Way.ToPosition.Y));
            return (place, Way.At(time).Rotation);
        }
    }
}

/// <summary>Climbs over or onto things. The parkour action says where to.</summary>
public sealed class ParkourState : CharacterState
{
    private TargetMatching? _matching;

    public override EAnimationState Type => EAnimationState.Parkour;
    public override bool NeedsHands => true;
    public override bool IsCodeControlledMotion => true;
    public override bool StickToGround => false;
    public override bool KeepRootUpright => false;

    public required IReadOnlyDictionary<EParkourType, Motion> Motions { get; init; }

    public bool IsActiveTargetMatching => _matching is not null;

    public event Action? Started;
    public event Action? Finished;

    /// <summary>The hands are about to touch the edge; says at which share of the clip they let go.</summary>
    public event Action<float>? MatchingStarted;

    public override void InitializeOnLocalPlayer()
    {
        foreach (var motion in Motions.Values)
        {
            var clip = Animation.BaseLayer.Prepare(motion);
            clip.AddMark(0, "Started", () => Started?.Invoke());
            clip.Ended = () => Finished?.Invoke();
            var end = clip.FindMark("TargetMatchingEnd", after: "TargetMatchingStart")?.Time ?? 1;
            clip.OnMark("TargetMatchingStart", () => MatchingStarted?.Invoke(end));
        }
    }

    public override void Enter()
    {
        Player.ToggleCollider(false);
        if (Motions.TryGetValue(Player.SyncClientData.ParkourType, out var motion))
            Animation.BaseLayer.Play(motion);
    }

    public override void Exit() => Player.ToggleCollider(true);

    public void StartMatching(in TargetMatching matching) => _matching = matching;

    public void CancelMatching() => _matching = null;

    public override (Vector3 Motion, Quaternion Turn) GetCodeMotionDelta(RootMotion step)
    {
        var (position, rotation) = (Transform.Position, Transform.Rotation);
        var way = Vector3.Transform(step.Position, rotation);
        if (_matching is not { } matching)
            return (way, step.Rotation);

        if (!IsAt(matching))
        {
            CancelMatching();
            return (way, step.Rotation);
        }

        var (goal, facing) = matching.Goal;
        var weight = matching.Clip.Weight;
        Transform.SetPose(
            Vector3.Lerp(position + way, goal, Math.Clamp(weight * matching.PositionWeight, 0, 1)),
            Quaternion.Slerp(rotation * step.Rotation, facing, Math.Clamp(weight * matching.RotationWeight, 0, 1)));
        return (Vector3.Zero, Quaternion.Identity);
    }

    private static bool IsAt(in TargetMatching matching) =>
        (matching.PositionWeight > 0 || matching.RotationWeight > 0)
        && matching.Clip.Weight > 0
        && matching.Way.EndTime > matching.Way.StartTime
        && matching.Clip.NormalizedTime <= matching.Way.EndTime;
}
