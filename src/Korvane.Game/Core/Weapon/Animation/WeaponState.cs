using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.IK;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.System;
using Quillon.Animation;

namespace Korvane.Game.Core.Weapon.Animation;

/// <summary>
/// What a body does with a weapon. It carries one whatever the legs do; while this state is current, the legs step in any
/// direction and the weapon points at the aim.
/// </summary>
public sealed class WeaponState : CharacterState
{
    private const string ReadyMark = "Ready"; // in motions that go on afterwards
    private const float AimHeight = 1.5f, AimDistance = 5; // of others, whose look isn't known

    private HandHold _hand = null!; // set when the body is created
    private WeaponAnimationStateMachine? _machine; // both are null until the first weapon
    private WeaponIKService? _ik;
    private IWeapon? _weapon; // null with empty hands
    private Playback? _action; // null while the upper body has nothing to do
    private Vector2 _input;
    private bool _isAiming;

    public override EAnimationState Type => EAnimationState.Weapon;

    /// <summary>Over the way to the right and ahead, up to length 1.</summary>
    public required Motion MovementMixer { get; init; }

    /// <summary>Steps on the spot, from −1 left to 1 right.</summary>
    public required Motion RotationMixer { get; init; }

    /// <summary>Builds a weapon for the right hand of this body.</summary>
    public required Func<WeaponInventoryItemConfig, WeaponBase> Weapons { get; init; }

    public WeaponStateConfig Config { get; init; } = new();

    /// <summary>The weapon points where it should.</summary>
    public bool IsReadyToFire { get; set; }

    /// <summary>Seconds that the upper body still needs for what it does.</summary>
    public float ActionRemainingDuration => _action is { IsPlaying: true } ? _action.RemainingSeconds : 0;

    /// <summary>It is drawn, and nothing else needs the hand.</summary>
    public bool HasWeapon => _weapon is not null && _hand.IsShown;

    /// <summary>Degrees below the horizon to which somebody aims.</summary>
    public float AimPitch { get; set; }

    /// <summary>The weapon has been brought to where the last action leads. One that was replaced before says nothing.</summary>
    public event Action? AnimationEnded;

    internal IWeapon? Weapon => _weapon;
    internal WeaponIKService IK => _ik ??= new(Player, Config);
    internal ISyncDataFromClient State => Player.SyncClientData;
    internal IReadOnlyDictionary<EAnimationState, CharacterState> Others => Animation.StateMap;

    private WeaponAnimationStateMachine Machine => _machine ??= new(this);

    /// <summary>Puts it into the right hand.</summary>
    public IWeapon TakeOut(WeaponInventoryItemConfig item)
    {
        var weapon = Weapons(item);
        _hand.Take(EPropSlot.RightHand, weapon.Object);
        return weapon;
    }

    /// <summary>Whoever has it destroys it then.</summary>
    public void PutAway() => _hand.GiveBack();

    /// <summary>Another one, or null for none: begins to carry it.</summary>
    public void SetWeaponAnimationData(IWeapon? weapon)
    {
        if (weapon is null && _weapon is null)
            return;

        _weapon = weapon;
        IK.SetWeaponConstraints(weapon);
        ChangeAnimationState(weapon is null ? EWeaponAnimationStateType.None
            : State.WeaponAnimationState == EWeaponAnimationStateType.Aim ? EWeaponAnimationStateType.Aim
            : !Player.IsLocalPlayer && State.WeaponAnimationState == EWeaponAnimationStateType.HipAim ? EWeaponAnimationStateType.HipAim
            : weapon.Transitions.HasOverrideHandleAnimations ? EWeaponAnimationStateType.Handle
            : EWeaponAnimationStateType.None);
    }

    public void ClientRemoveWeaponImmediately()
    {
        _weapon = null;
        IsReadyToFire = false;
        IK.SetWeaponConstraints(null);
        _machine?.ExitToEmptyStateImmediately();
    }

    /// <summary>The local player says it for all machines.</summary>
    public void ChangeAnimationState(EWeaponAnimationStateType type)
    {
        if (Player.IsLocalPlayer)
            State.WeaponAnimationState = type;
        Machine.Enter(type);
    }

    /// <summary>The kick of a shot.</summary>
    public void PlayShoot(IWeapon weapon)
    {
        if (!weapon.Transitions.Map.TryGetValue(EWeaponAnimationStateType.Fire, out var kick))
            return;

        var reaction = Animation.LayeredAnimationManager.PlayReact(kick, weapon.Config.ShootWeight);
        if (weapon.Config.IsWeaponAimLerp)
            IK.PlayShoot(reaction, weapon.Config.ShootStartWeight);
    }

    public override void Enter()
    {
        _input = Vector2.Zero;
        UpdateVisual();
    }

    public override void Exit() => AimPitch = 0;

    public override void UpdateVisual()
    {
        var way = Vector3.Transform(State.MovementDirection with { Y = 0 }, Quaternion.Conjugate(Transform.Rotation));
        var isMoving = State.ForwardSpeed > 0 && way.Length() > 1e-5f;
        var share = Host.Time.Delta * Config.InputLerpMultiplier * (isMoving ? 1 : Config.InputFadeMultiplier);
        var steps = isMoving ? Vector2.Normalize(new(way.X, way.Z)) * (_isAiming ? Config.InputAimMultiplier : 1) : default;
        _input = Vector2.Lerp(_input, steps, Math.Min(share, 1));

        var turns = !isMoving && State.TurnDirection != 0;
        var motion = turns ? RotationMixer : MovementMixer;
        Animation.BaseLayer.Prepare(motion).Parameters = turns ? new Vector2(State.TurnDirection, 0) : _input;
        if (Animation.BaseLayer.Current?.Motion != motion)
            Animation.BaseLayer.Play(motion);

        _ik?.Update();
        if (!Player.IsLocalPlayer)
            LeadAim();
    }

    /// <summary>Does something with the upper body, if the weapon has a way to do it.</summary>
    internal void PlayAnimation(EWeaponAnimationStateType type)
    {
        _isAiming = false;
        if (_weapon?.Transitions.Map.GetValueOrDefault(type) is not { } motion)
            return;

        _isAiming = type == EWeaponAnimationStateType.Aim;
        var action = _action = Animation.LayeredAnimationManager.PlayAction(motion, motion.FadeSeconds);
        if (type == EWeaponAnimationStateType.Reload && _weapon.Config.ReloadInterval > 0)
            action.Speed = action.Length / _weapon.Config.ReloadInterval;
        if (!action.OnMark(ReadyMark, () => Report(action)))
            action.Ended = () => Report(action);
    }

    /// <summary>In the air the arms belong to the jump. While something else is in the hand, the left one has nothing to hold.</summary>
    internal void LeadArms(EAnimationState state)
    {
        if (state is not (EAnimationState.Idle or EAnimationState.Weapon or EAnimationState.StartLocomotion or EAnimationState.Locomotion or EAnimationState.EndLocomotion))
            IK.DisableRigWeight();
        else if (HasWeapon)
            IK.EnableRigWeight();
        else
            IK.DisableRigWeightWithLerp();
    }

    /// <summary>Lets go of the upper body, unless somebody else moves it by now.</summary>
    internal void FadeOutAction()
    {
        if (_action is { } action && Animation.ActionLayer.Current == action)
            Animation.LayeredAnimationManager.FadeOutUpperBody();
        _action = null;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _hand = new HandHold(Object.Get<PlayerPropSlots>(), EHandUse.Weapon);
        _hand.Changed += OnHandChanged;
        State.WeaponStateTypeChanged += OnTypeChanged;
    }

    protected override void OnDestroyed() => State.WeaponStateTypeChanged -= OnTypeChanged;

    private void OnTypeChanged(EWeaponAnimationStateType old, EWeaponAnimationStateType type)
    {
        if (!Player.IsLocalPlayer && (_weapon is not null || _machine is not null))
            Machine.Enter(type);
    }

    /// <summary>What had the hand meanwhile has moved the arms too.</summary>
    private void OnHandChanged()
    {
        if (_machine?.CurrentType != EWeaponAnimationStateType.Handle)
            return;

        if (_hand.IsShown)
            PlayAnimation(EWeaponAnimationStateType.Handle);
        LeadArms(State.AnimationState);
    }

    private void Report(Playback action)
    {
        if (action == _action)
            AnimationEnded?.Invoke();
    }

    private void LeadAim()
    {
        if (!Player.IKService.IKTargets.TargetsMap.TryGetValue(EIKTarget.Aim, out var target))
            return;

        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(AimPitch));
        target.LocalPosition = new(0, AimHeight - AimDistance * sin, AimDistance * cos);
    }
}
