namespace Korvane.Game.Core.Player.IK;

public enum EIKTarget
{
    None = 0,
    Aim = 1,
    HeadAim = 2,
    LeftHandTarget = 3,
    LeftHandHint = 4,
    RightHandTarget = 5,
    RightHandHint = 6,
    LeftFootTarget = 7,
    LeftFootHint = 8,
    RightFootTarget = 9,
    RightFootHint = 10,
    Chest = 11,
    Hip = 12,
}

/// <summary>The places that limbs and head are drawn to, and what these places follow.</summary>
public sealed class IKTargets
{
    private readonly List<(Transform Target, Transform Followed)> _followers = [];

    public IReadOnlyDictionary<EIKTarget, Transform> TargetsMap { get; init; } = new Dictionary<EIKTarget, Transform>();

    /// <summary>Without effect on a body that has no such target, like the next.</summary>
    public void SetFollow(EIKTarget target, Transform followed)
    {
        if (!TargetsMap.TryGetValue(target, out var place))
            return;

        RemoveFollow(target);
        _followers.Add((place, followed));
    }

    public void RemoveFollow(EIKTarget target)
    {
        if (TargetsMap.TryGetValue(target, out var place))
            _followers.RemoveAll(follower => follower.Target == place);
    }

    /// <summary>What has been destroyed is no longer followed.</summary>
    public void UpdateFollowers()
    {
        for (var i = _followers.Count - 1; i >= 0; i--)
        {
            var (target, followed) = _followers[i];
            if (followed.Object.IsDestroyed)
                _followers.RemoveAt(i);
            else
                target.SetPose(followed.Position, followed.Rotation);
        }
    }
}
