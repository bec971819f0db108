/*
 * Sets the weights with which the body's IK pulls the weapon to the aim and the left hand to its
 * grip. The states of the animation machine switch these on and off, mostly as fades over the
 * times in the config. After PlayShoot, Update takes over the aim weight of the weapon each frame
 * until the kick ends or the aim is switched off.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.IK;
using Quillon.Animation;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Weapon.Animation;

/// <summary>Points the weapon at the aim, and keeps the left hand on it.</summary>
public sealed class WeaponIKService(IPlayer player, WeaponStateConfig config)
{
    private readonly IKService _ik = player.IKService;
    private bool _hasSecondHandTarget;
    private Playback? _shot; // null while nothing loosens the aim
    private float _startWeight;

    public void SetWeaponConstraints(IWeapon? weapon)
    {
        // Has to be set before the weights below, since ToggleSecondHandIK reads it: without a
        // grip the left arm stays at 0 even when asked for.
        _hasSecondHandTarget = weapon?.SecondHandTarget is not null;
        if (_ik.TwoBoneMap.TryGetValue(ETwoBoneIK.LeftArm, out var arm))
        {
            // A weapon without a grip, or none, gives the arm its usual target back.
            arm.Target = weapon?.SecondHandTarget ?? _ik.IKTargets.TargetsMap.GetValueOrDefault(EIKTarget.LeftHandTarget);
            arm.HintWeight = 0;
        }

        if (weapon is not null)
            EnableRigWeight();
        else
            DisableRigWeight();
    }

    public void EnableRigWeight()
    {
        _ik.LerpRigWeight(config.RigWeight, config.RigWeightLerpTime);
        ToggleSecondHandIK(true, config.SecondHandWeightLerpTime);
    }

    public void DisableRigWeight()
    {
        // Otherwise the next Update would raise the weapon's aim weight again.
        _shot = null;
        _ik.LerpRigWeight(0, 0);
        ToggleSecondHandIK(false, 0);
        SetAimIK(0);
    }

    /// <summary>
    /// Leaves the aim weights alone; AimState calls FadeOutAimIK for those first.
    /// </summary>
    public void DisableRigWeightWithLerp()
    {
        _ik.LerpRigWeight(0, config.RigWeightLerpTime);
        ToggleSecondHandIK(false, config.SecondHandWeightLerpTime);
    }

    /// <summary>The left hand leaves the weapon, or takes it again.</summary>
    public void ToggleSecondHandIK(bool isActive) => ToggleSecondHandIK(isActive, config.SecondHandWeightLerpTime);

    public void ToggleSecondHandIKAim(bool isActive) => ToggleSecondHandIK(isActive, config.AimSecondHandWeightLerpTime);

    public void EnableAimIK()
    {
        foreach (var (part, weight) in config.AimWeights)
            _ik.LerpAimWeight(part, weight, config.RigWeightLerpTime);
    }

    public void FadeOutAimIK()
    {
        _shot = null;
        foreach (var part in config.AimWeights.Keys)
            _ik.LerpAimWeight(part, 0, config.RigWeightLerpTime);
    }

    /// <summary>The aim gives way, and is back when the body has taken the kick.</summary>
    public void PlayShoot(Playback shot, float startWeight) => (_shot, _startWeight) = (shot, startWeight);

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        if (_shot is null)
            return;

        var hasEnded = !_shot.IsPlaying || _shot.NormalizedTime >= 1;
        // Holds the start weight, then follows the kick's progress once that passes both 0.5 and
        // the start weight. From 0.3: at 0.4 it is still 0.3, at 0.6 it is 0.6, at the end 1. From
        // 0.7 it stays there until 0.7 has passed.
        var weight = hasEnded ? 1 : _shot.NormalizedTime > Math.Max(_startWeight, 0.5f) ? _shot.NormalizedTime : _startWeight;
        _ik.SetAimWeight(EMultiAim.Weapon, weight);
        if (hasEnded)
            _shot = null;
    }

    private void ToggleSecondHandIK(bool isActive, float seconds) =>
        _ik.LerpTwoBoneWeight(ETwoBoneIK.LeftArm, isActive && _hasSecondHandTarget ? 1 : 0, seconds);

    /// <summary>
    /// At once, with the same weight for each part, whereas EnableAimIK fades each to its own.
    /// </summary>
    private void SetAimIK(float weight)
    {
        foreach (var part in config.AimWeights.Keys)
            _ik.LerpAimWeight(part, weight, 0);
    }
}
