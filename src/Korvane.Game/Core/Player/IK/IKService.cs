using Korvane.Game.Core.Handcuffs;
using Quillon.Animation;
using Quillon.Maths;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Player.IK;

/// <summary>
/// Leads limbs, chest and head of a body to targets, over its animation. One weight scales everything, so whoever needs
/// it raises it and the last one lowers it. Weights go from 0 to 1, blends take seconds for the whole way.
/// </summary>
public sealed class IKService : Component, IUpdate
{
    private readonly List<Blend> _blends = new(4); // one at most for each constraint, and one for all together
    private SkeletonAnimator _animator = null!; // set when the body is created

    public IKTargets IKTargets { get; init; } = new();

    // A part that is missing here can't be led; asking for it does nothing.
    public IReadOnlyDictionary<ETwoBoneIK, LimbConstraint> TwoBoneMap { get; init; } = new Dictionary<ETwoBoneIK, LimbConstraint>();
    public IReadOnlyDictionary<EMultiAim, AimConstraint> MultiAimMap { get; init; } = new Dictionary<EMultiAim, AimConstraint>();
    public IReadOnlyDictionary<EMultiParent, HipsConstraint> MultiParentMap { get; init; } = new Dictionary<EMultiParent, HipsConstraint>();

    /// <summary>Null on a body that can't be handcuffed.</summary>
    public IHandcuffsIKService? HandcuffsIK => Object.Find<IHandcuffsIKService>();

    /// <param name="onComplete">Not called when another blend comes in between.</param>
    public void LerpRigWeight(float weight, float seconds, Action? onComplete = null) =>
        Lead(null, weight, seconds, onComplete);

    public void SetTwoBoneWeight(ETwoBoneIK limb, float weight)
    {
        if (!TwoBoneMap.TryGetValue(limb, out var constraint))
            return;

        StopTwoBoneLerp(limb);
        constraint.Weight = Math.Clamp(weight, 0, 1);
    }

    /// <summary>All weights, but not where to.</summary>
    public void SetTwoBoneWeight(ETwoBoneIK limb, in TwoBoneTargetData data)
    {
        if (!TwoBoneMap.TryGetValue(limb, out var constraint))
            return;

        StopTwoBoneLerp(limb);
        SetWeights(constraint, data.Weight, data.PositionWeight, data.RotationWeight, data.HintWeight);
    }

    public void SetTwoBoneData(ETwoBoneIK limb, in TwoBoneData data)
    {
        if (!TwoBoneMap.TryGetValue(limb, out var constraint))
            return;

        SetWeights(constraint, data.Weight, data.PositionWeight, data.RotationWeight, data.HintWeight);
        constraint.Target?.SetPose(data.Position, data.Rotation);
    }

    public void SetTwoBoneTarget(ETwoBoneIK limb, in TwoBoneTargetData data)
    {
        if (!TwoBoneMap.TryGetValue(limb, out var constraint))
            return;

        (constraint.Target, constraint.Hint) = (data.Target, data.Hint);
        SetWeights(constraint, data.Weight, data.PositionWeight, data.RotationWeight, data.HintWeight);
    }

    public void LerpTwoBoneWeight(ETwoBoneIK limb, float weight, float seconds)
    {
        if (TwoBoneMap.TryGetValue(limb, out var constraint))
            Lead(constraint, weight, seconds);
    }

    public void StopTwoBoneLerp(ETwoBoneIK limb)
    {
        if (TwoBoneMap.TryGetValue(limb, out var constraint))
            StopBlend(constraint);
    }

    /// <summary>A running blend goes on.</summary>
    public void SetAimWeight(EMultiAim aim, float weight)
    {
        if (MultiAimMap.TryGetValue(aim, out var constraint))
            constraint.Weight = Math.Clamp(weight, 0, 1);
    }

    public void LerpAimWeight(EMultiAim aim, float weight, float seconds)
    {
        if (MultiAimMap.TryGetValue(aim, out var constraint))
            Lead(constraint, weight, seconds);
    }

    public void SetMultiAimData(EMultiAim aim, in MultiAimData data)
    {
        if (!MultiAimMap.TryGetValue(aim, out var constraint))
            return;

        SetSources(constraint.Sources, data.Targets);
        constraint.Weight = Math.Clamp(data.Weight, 0, 1);
    }

    public void SetMultiParentWeight(EMultiParent part, float weight)
    {
        if (MultiParentMap.TryGetValue(part, out var constraint))
            constraint.Weight = Math.Clamp(weight, 0, 1);
    }

    public void SetMultiParentData(EMultiParent part, in MultiParentData data)
    {
        if (MultiParentMap.TryGetValue(part, out var constraint))
            SetSources(constraint.Sources, data.Targets);
    }

    public void Update(float delta)
    {
        for (var i = _blends.Count - 1; i >= 0; i = Math.Min(i, _blends.Count) - 1) // whoever hears of an end may stop others
        {
            var (constraint, goal, seconds, ended) = _blends[i];
            SetWeight(constraint, Smooth.MoveTowards(constraint?.Weight ?? _animator.RigWeight, goal, delta / seconds));
            if ((constraint?.Weight ?? _animator.RigWeight) != goal)
                continue;

            _blends.RemoveAt(i);
            ended?.Invoke();
        }

        if (_blends.Count == 0)
            Rest();
    }

    protected override void OnCreated()
    {
        _animator = Object.Get<SkeletonAnimator>();
        _animator.RigWeight = 0;
        // From the hips outwards: the hands reach their targets after the body has turned.
        _animator.Constraints.AddRange(MultiParentMap.Values);
        _animator.Constraints.AddRange(MultiAimMap.Values);
        _animator.Constraints.AddRange(TwoBoneMap.Values);
    }

    private static void SetWeights(LimbConstraint constraint, float weight, float position, float rotation, float hint)
    {
        constraint.Weight = weight;
        (constraint.PositionWeight, constraint.RotationWeight, constraint.HintWeight) = (position, rotation, hint);
    }

    private static void SetSources(Sources sources, (Transform Target, float Weight)[] targets)
    {
        sources.Clear();
        foreach (var (target, weight) in targets.AsSpan(0, Math.Min(targets.Length, Sources.Limit)))
            sources.Set(target, Math.Clamp(weight, 0, 1));
    }

    private void Lead(RigConstraint? constraint, float weight, float seconds, Action? onComplete = null)
    {
        StopBlend(constraint);
        weight = Math.Clamp(weight, 0, 1);
        if (seconds > 0 && (constraint?.Weight ?? _animator.RigWeight) != weight)
        {
            _blends.Add(new(constraint, weight, seconds, onComplete));
            Resume();
            return;
        }

        SetWeight(constraint, weight);
        onComplete?.Invoke();
    }

    private void StopBlend(RigConstraint? constraint)
    {
        for (var i = _blends.Count - 1; i >= 0; i--)
        {
            if (_blends[i].Constraint == constraint)
                _blends.RemoveAt(i);
        }
    }

    private void SetWeight(RigConstraint? constraint, float weight)
    {
        if (constraint is null)
            _animator.RigWeight = weight;
        else
            constraint.Weight = weight;
    }

    /// <param name="Constraint">Null for the weight of all.</param>
    /// <param name="Seconds">For the whole way from 0 to 1; half of it takes half of the time.</param>
    private readonly record struct Blend(RigConstraint? Constraint, float Goal, float Seconds, Action? Ended);
}
