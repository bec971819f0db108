using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.System;
using Quillon;
using Quillon.Animation;
using Quillon.Logging;

namespace Korvane.Game.Core.Weapon.Animation;

/// <summary>What a weapon looks like in the right hand, and what the upper body does with it.</summary>
public sealed record HeldWeapon(Func<GameObject> Model, IReadOnlyDictionary<EWeaponAnimationStateType, Motion> Transitions);

/// <summary>Holds a weapon ready: the upper body aims, the legs step in any direction.</summary>
public sealed class WeaponState : CharacterState
{
    private const float InputLerpMultiplier = 4, InputFadeMultiplier = 2;

    private HandHold _hand = null!; // set when the body is created
    private HeldWeapon? _weapon; // null with empty hands, like the model
    private GameObject? _model;
    private Vector2 _input;
    private bool _isCarried;

    public override EAnimationState Type => EAnimationState.Weapon;

    /// <summary>Over the way to the right and ahead, up to length 1.</summary>
    public required Motion MovementMixer { get; init; }

    /// <summary>Steps on the spot, from −1 left to 1 right.</summary>
    public required Motion RotationMixer { get; init; }

    /// <summary>By the id of the item; null for what is no weapon.</summary>
    public required Func<uint, HeldWeapon?> Weapons { get; init; }

    /// <summary>It is drawn, and nothing else needs the hand.</summary>
    public bool HasWeapon => _weapon is not null && _hand.IsShown;

    /// <summary>The hand was needed for something else, or is free again.</summary>
    public event Action? HandChanged { add => _hand.Changed += value; remove => _hand.Changed -= value; }

    /// <summary>Degrees below the horizon to which the local player aims.</summary>
    public float AimPitch { get; set; }

    private ISyncDataFromClient State => Player.SyncClientData;

    /// <param name="id">0 empties the hand.</param>
    public void SetWeapon(uint id)
    {
        _hand.GiveBack();
        _model?.Destroy();
        _weapon = id == 0 ? null : Weapons(id);
        _model = _weapon?.Model();
        if (_model is not null)
            _hand.Take(EPropSlot.RightHand, _model);
        else if (id != 0)
            Log.Warning($"Item {id} is no weapon, the hand of player {Player.OrderedPlayerId} stays empty");

        Show(State.WeaponAnimationState);
    }

    /// <summary>The local player says it for all machines.</summary>
    public void ChangeAnimationState(EWeaponAnimationStateType type)
    {
        State.WeaponAnimationState = type;
        Show(type);
    }

    public override void Enter()
    {
        _input = Vector2.Zero;
        State.WeaponStateTypeChanged += OnTypeChanged;
        Show(State.WeaponAnimationState);
        UpdateVisual();
    }

    public override void Exit()
    {
        State.WeaponStateTypeChanged -= OnTypeChanged;
        AimPitch = 0;
        _isCarried = true; // or what the aim has left would stay
        Carry(isAiming: false);
    }

    public override void UpdateVisual()
    {
        var way = Vector3.Transform(State.MovementDirection with { Y = 0 }, Quaternion.Conjugate(Transform.Rotation));
        var isMoving = State.ForwardSpeed > 0 && way.Length() > 1e-5f;
        var share = Host.Time.Delta * InputLerpMultiplier * (isMoving ? 1 : InputFadeMultiplier);
        _input = Vector2.Lerp(_input, isMoving ? Vector2.Normalize(new(way.X, way.Z)) : default, Math.Min(share, 1));

        var turns = !isMoving && State.TurnDirection != 0;
        var motion = turns ? RotationMixer : MovementMixer;
        Animation.BaseLayer.Prepare(motion).Parameters = turns ? new Vector2(State.TurnDirection, 0) : _input;
        if (Animation.BaseLayer.Current?.Motion != motion)
            Animation.BaseLayer.Play(motion);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _hand = new HandHold(Object.Get<PlayerPropSlots>(), EHandUse.Weapon);
        _hand.Changed += () => Carry(IsCurrent);
    }

    private void OnTypeChanged(EWeaponAnimationStateType old, EWeaponAnimationStateType type) => Show(type);

    /// <summary>Before the chest, whatever the legs do, or a rifle would swing through them.</summary>
    private void Carry(bool isAiming)
    {
        if (isAiming)
            return;

        if (HasWeapon && _weapon!.Transitions.GetValueOrDefault(EWeaponAnimationStateType.Handle) is { } motion)
            Animation.LayeredAnimationManager.PlayAction(motion, motion.FadeSeconds);
        else if (_isCarried)
            Animation.LayeredAnimationManager.FadeOutUpperBody();
        _isCarried = HasWeapon;
    }

    private void Show(EWeaponAnimationStateType type)
    {
        if (!IsCurrent)
            return;

        if (_weapon?.Transitions.GetValueOrDefault(type) is { } motion)
            Animation.LayeredAnimationManager.PlayAction(motion, motion.FadeSeconds);
        else
            Animation.LayeredAnimationManager.FadeOutUpperBody();
    }
}
