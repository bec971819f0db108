/*
 * Pulls both arms onto two given points by IK, over Config.Duration seconds or at once. Add sets
 * the follow targets and arm weights, then raises the rig weight; Remove lowers it, fades the arm
 * weights frame by frame and finally drops the targets. _isHolding says what is wanted, while
 * IsActive turns true when the hands arrive and stays so until they are released. A new Add or
 * Remove cancels a removal still under way.
 */
using Korvane.Game.Core.Player.IK;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Animation;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Handcuffs;

/// <summary>Holds both hands of a player behind the back.</summary>
public interface IHandcuffsIKService
{
    /// <summary>The hands have arrived there.</summary>
    bool IsActive { get; }

    /// <summary>Where the handcuffs themselves belong.</summary>
    Transform HandSpawnPoint { get; }

    /// <param name="onComplete">Told each time that the hands arrive there.</param>
    void Add(Action? onComplete);

    /// <summary>For somebody who is met in handcuffs already.</summary>
    void AddImmediately(Action? onComplete);

    void Remove();
    void RemoveImmediately();
}

/// <inheritdoc cref="IHandcuffsIKService"/>
public sealed class HandcuffsIKService : Component, IHandcuffsIKService, IUpdate
{
    private IKService _ik = null!; // both are set when the body is created
    private SkeletonAnimator _animator = null!;
    private CancellationTokenSource? _removing;
    private Action? _onComplete;
    private bool _isHolding;

    public HandcuffsIKServiceConfig Config { get; init; } = new();
    public required Transform HandSpawnPoint { get; init; }
    public required Transform LeftHandPoint { get; init; }
    public required Transform RightHandPoint { get; init; }
    public bool IsActive { get; private set; }

    public void Add(Action? onComplete) => Add(Config.Duration, onComplete);
    public void AddImmediately(Action? onComplete) => Add(0, onComplete);
    public void Remove() => Remove(Config.Duration);
    public void RemoveImmediately() => Remove(0);

    /// <summary>Whoever else has led the arms, such as a steering wheel, lets go of them in the end; handcuffs don't.</summary>
    public void Update(float delta)
    {
        // While holding, a rig weight of 0 makes the whole hold start again with the callback of
        // the last Add, which is why _onComplete is kept.
        if (!_isHolding)
            Rest();
        else if (_animator.RigWeight == 0)
            Add(Config.Duration, _onComplete);
    }

    protected override void OnCreated() => (_ik, _animator) = (Object.Get<IKService>(), Object.Get<SkeletonAnimator>());

    protected override void OnDisabled()
    {
        if (_removing is not null)
            ReleaseConstraints();
    }

    private void Add(float seconds, Action? onComplete)
    {
        // Ends a fade still running, which would otherwise lower the arm weights again and drop
        // the targets of the new hold.
        _removing = _removing.CancelToNull();
        (_isHolding, _onComplete) = (true, onComplete);
        Resume();
        _ik.IKTargets.SetFollow(EIKTarget.RightHandTarget, RightHandPoint);
        _ik.IKTargets.SetFollow(EIKTarget.LeftHandTarget, LeftHandPoint);
        SetWeight(1);
        _ik.LerpRigWeight(1, seconds, () =>
        {
            IsActive = true;
            onComplete?.Invoke();
        });
    }

    private void Remove(float seconds)
    {
        _removing = _removing.CancelToNull();
        _isHolding = false;
        _ik.LerpRigWeight(0, seconds);
        // There is no fade for a duration of 0 or a component that isn't on; the targets go at
        // once.
        if (seconds <= 0 || !IsOn)
        {
            ReleaseConstraints();
            return;
        }

        _removing = new CancellationTokenSource();
        RemoveAsync(seconds, _removing.Token).Forget();
    }

    private async Task RemoveAsync(float seconds, CancellationToken token)
    {
        // Fades from the weight that the arm has now, so a second removal during a fade doesn't
        // jump back up. From 0.8 over 0.3 seconds, the weight after 0.15 seconds is 0.8 * (1 -
        // 0.5) = 0.4.
        var start = _ik.TwoBoneMap.GetValueOrDefault(ETwoBoneIK.RightArm)?.Weight ?? 0;
        for (var passed = 0f; passed < seconds;)
        {
            passed += Host.Time.Delta;
            SetWeight(start * (1 - Math.Min(passed / seconds, 1)));
            // A cancelled wait ends the fade without releasing, since the call that cancelled it
            // has taken over.
            if (!await Host.Tasks.NextFrame(token: token).Quietly())
                return;
        }

        ReleaseConstraints();
    }

    private void ReleaseConstraints()
    {
        _removing = _removing.CancelToNull();
        _ik.IKTargets.RemoveFollow(EIKTarget.RightHandTarget);
        _ik.IKTargets.RemoveFollow(EIKTarget.LeftHandTarget);
        SetWeight(0);
        IsActive = false;
    }

    private void SetWeight(float weight)
    {
        var data = new TwoBoneTargetData(weight, null, null, weight, weight, weight);
        _ik.SetTwoBoneWeight(ETwoBoneIK.RightArm, data);
        _ik.SetTwoBoneWeight(ETwoBoneIK.LeftArm, data);
    }
}
