using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.IK;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.Weapon.Aiming;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Notification;
using WeaponAction = Korvane.Game.Core.Player.Actions.WeaponState;
using WeaponBody = Korvane.Game.Core.Weapon.Animation.WeaponState;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>
/// The local player's trigger finger: draws, aims, fires and reloads as the player wants and the body can. What is in the
/// hand, and how many rounds are in it, the server says.
/// </summary>
public sealed class WeaponInteractionService : IUpdate, IFixedUpdate, IDisposable
{
    private static readonly Vector3 Backwards = -Vector3.UnitZ;

    private readonly GameConfig<NetworkWeaponSystemConfig> _config;
    private readonly ICameraService _camera;
    private readonly IPlayerInventoryService _inventory;
    private readonly ScriptedAnimationService _animations;
    private readonly INotificationService _notices;
    private IPlayer? _player; // null until the spawn, like all below
    private INetworkWeaponSystem? _system;
    private NetworkAim? _sharedAim;
    private WeaponBody? _body;
    private AimService? _aim;
    private WeaponObstacleDetector? _obstacles;
    private WeaponInteractionStateMachine? _states;
    private bool _hasFired; // since the trigger was pulled
    private bool _isSwitchAwaited; // the key was pressed in the middle of a blow

    public WeaponInteractionService(GameConfig<NetworkWeaponSystemConfig> config, ILocalPlayerProvider players, ICameraService camera,
        IPlayerInventoryService inventory, ScriptedAnimationService animations, INotificationService notices)
    {
        (_config, _camera, _inventory, _animations, _notices) = (config, camera, inventory, animations, notices);
        players.GetPlayerOnSpawned(Attach);
    }

    /// <summary>Somebody has come under the crosshair, or is no longer there.</summary>
    public event Action<bool>? EnemySpotted;

    /// <summary>How full the clip is, 0..1.</summary>
    public event Action<float>? AmmoChanged;

    public event Action<IWeapon?>? WeaponChanged;

    public bool IsFirePressed { get; private set; }
    public IWeapon? Weapon { get; private set; }
    public bool HasWeapon => Weapon is not null;
    public bool IsEnemySpotted => _aim is { IsEnemySpotted: true };

    private PlayerActionStateMachine Actions => _player!.ActionStateMachine!;
    private bool CanUse => _player is not null && Actions.CanEnter<WeaponAction>();

    /// <summary>Whoever strikes or reels from a blow has free hands in a moment.</summary>
    private bool IsInBlow => _player is not null && (Actions.CurrentStateIs(typeof(MeleeCombatState)) || Actions.CurrentStateIs(typeof(FlinchState)));

    /// <summary>It points where it should, or at something that is in the way.</summary>
    private bool HasRaised => _body!.IsReadyToFire || _obstacles!.IsObstacleDetected;

    public void Update(float delta)
    {
        if (_isSwitchAwaited)
            SwitchWeapon();
        if (Weapon is null)
            return;

        if (IsFirePressed)
            TryFire(Weapon);
        else if (IsIn<HipAimState>() && HasRaised)
            FinishClick(Weapon);
        _aim!.BatchedUpdate();
        _sharedAim?.Pitch = (sbyte)MathF.Round(_body!.AimPitch);
    }

    public void FixedUpdate(float delta)
    {
        if (Weapon is null)
            return;

        _aim!.BatchedFixedUpdate();
        _obstacles!.BatchedUpdate();
    }

    public void SwitchWeapon()
    {
        _isSwitchAwaited = IsInBlow;
        if (CanUse && !IsIn<ReloadState>() && _inventory.PlayerInventory?.EquipData.WeaponsData is { } slots && Array.Exists(slots, static slot => !slot.IsEmpty))
            _system!.SendSwitchWeapon();
    }

    public void SendRemoveWeapon() => _system!.SendRemoveWeapon();

    /// <summary>Along the sights, or no longer.</summary>
    public void ToggleAim()
    {
        if (Weapon is null || IsIn<ReloadState>())
            return;

        if (IsIn<AimState>())
            _states!.Enter<HandleState>();
        else if (CanUse)
            _states!.Enter<AimState>();
    }

    /// <summary>Whoever doesn't aim yet fires from the hip.</summary>
    public void ToggleFire(bool isFire)
    {
        if (Weapon is null)
            return;

        if (isFire && (IsIn<EmptyState>() || IsIn<HandleState>()) && CanUse)
            _states!.Enter<HipAimState>();
        else if (!isFire && IsIn<HipAimState>() && _hasFired)
            _states!.Enter<HandleState>();

        IsFirePressed = isFire;
        if (!isFire)
            return;

        _hasFired = false;
        if (_body!.IsReadyToFire && Weapon.Ammo.IsEmpty)
            Weapon.PlayInteractionSound(EWeaponInteractionType.EmptyFire);
        else
            TryFire(Weapon); // a quick click may be over before the next frame
    }

    public void RequestReload()
    {
        if (Weapon is null || IsIn<ReloadState>())
            return;

        if (!Weapon.Config.IsAmmoFree && (Weapon.ItemConfig.Ammo is not { } rounds || _inventory.PlayerInventory?.IsExistItem(rounds.Id, out _) != true))
            _notices.AddNotification(_config.Value.NoAmmoNotificationConfig);
        else if (!Weapon.Ammo.IsFull && CanUse)
            _states!.Enter<ReloadState, bool>(IsIn<AimState>());
    }

    public void Dispose()
    {
        if (_player is null)
            return;

        _player.LocalPlayerStopped -= Stop;
        _system!.WeaponChanged -= OnWeaponChanged;
        _inventory.WeaponsRefreshed -= FillClip;
        Follow(null);
        _player = null;
    }

    private bool IsIn<TState>() where TState : Infrastructure.StateMachine.IState => _states?.IsIn<TState>() == true;

    private void Attach(IPlayer player)
    {
        _player = player;
        _player.LocalPlayerStopped += Stop;
        _body = player.Animation.GetState<WeaponBody>();
        _sharedAim = player.Transform.Object.Find<NetworkAim>();
        _system = player.NetworkSystems.Get<INetworkWeaponSystem>()!;
        _system.WeaponChanged += OnWeaponChanged;

        var (config, target) = (_config.Value, player.IKService.IKTargets.TargetsMap[EIKTarget.Aim]);
        _aim = new AimService(config.AimServiceConfig, config.RaycastConfig, _camera, player.Transform, target);
        _aim.EnemySpotted += isSpotted => EnemySpotted?.Invoke(isSpotted);
        _obstacles = new WeaponObstacleDetector(config.WeaponObstacleDetectorConfig, config.RaycastConfig, player.Transform, _aim);
        _obstacles.DetectedChanged += isDetected => player.SyncClientData.IsObstacleDetected = isDetected;
        _inventory.WeaponsRefreshed += FillClip;

        _states = new WeaponInteractionStateMachine(this, player, _inventory, _camera);
        _states.Enter<EmptyState>();
    }

    private void OnWeaponChanged(IWeapon? weapon)
    {
        if (weapon is null && Weapon is null)
            return;

        Follow(weapon);
        if (weapon is null)
        {
            IsFirePressed = false;
            _states!.Enter<EmptyState>();
        }
        else
        {
            FillClip();
            _states!.Enter<HandleState>();
        }

        WeaponChanged?.Invoke(weapon);
    }

    /// <summary>Hears what concerns the weapon in the hand, and no longer what concerned the last one.</summary>
    private void Follow(IWeapon? weapon)
    {
        Weapon?.Ammo.Changed -= OnAmmoChanged;
        _player!.ActionStateMachine?.Changed -= OnActionChanged;
        _animations.AdditiveStarting -= LetGo;
        Weapon = weapon;
        if (weapon is null)
            return;

        weapon.Ammo.Changed += OnAmmoChanged;
        Actions.Changed += OnActionChanged;
        _animations.AdditiveStarting += LetGo;
    }

    private void OnAmmoChanged(float share) => AmmoChanged?.Invoke(share);

    private void FillClip()
    {
        if (Weapon is { Config.IsAmmoFree: false } weapon && _inventory.PlayerInventory is { } bag)
            weapon.Ammo.SetCount(bag.GetWeaponAmmo(weapon.Id));
    }

    private void OnActionChanged(Type state)
    {
        if (state == typeof(WeaponAction))
            return;

        if (state == typeof(FlinchState) && !IsIn<EmptyState>() && !IsIn<HandleState>())
        {
            // A blow breaks off whatever one does with the weapon, but doesn't knock it out of the hand.
            IsFirePressed = false;
            _states!.Enter<HandleState>();
        }

        var isCompatible = Actions.TryGetCurrentState(out var current) && _config.Value.CompatibleStates.Contains(current.Type);
        if (!IsIn<HandleState>() || !isCompatible)
            Break();
    }

    /// <summary>Whatever the player does now, it is not with a weapon.</summary>
    private void Break()
    {
        IsFirePressed = false;
        _states!.Enter<EmptyState>();
    }

    /// <summary>There is no body any more to put it away.</summary>
    private void Stop()
    {
        IsFirePressed = false;
        Follow(null);
    }

    /// <summary>A gesture needs the hands for a moment.</summary>
    private void LetGo()
    {
        IsFirePressed = false;
        if (IsIn<HipAimState>() || IsIn<AimState>())
            _states!.Enter<HandleState>();
    }

    /// <summary>Raising the weapon takes two frames, and where those are long, a quick click is over before.</summary>
    private void FinishClick(IWeapon weapon)
    {
        TryFire(weapon);
        _states!.Enter<HandleState>();
    }

    private void TryFire(IWeapon weapon)
    {
        if (!_obstacles!.IsObstacleDetected && _body!.IsReadyToFire && weapon.CanFire())
            Fire(weapon);
    }

    private void Fire(IWeapon weapon)
    {
        _hasFired = true;
        var muzzle = weapon.ShootPoint;
        var way = AimService.WayTo(_aim!.RaycastTargetPoint, muzzle.Position) + muzzle.ToWorldDirection(weapon.GetRandomSpread());
        var shot = default(ShootData);
        _system!.FireRaycastWithHitSurfaces(muzzle.Position, way, ref shot, sendHit: true);
        _system.SendFire(shot);
        _body!.PlayShoot(weapon);
        weapon.PlayFire(shot.Origin, shot.Destination);

        var recoil = weapon.Config.RecoilData;
        _camera.AddImpulse(Backwards, recoil.RecoilPower);
        _camera.AddInputAxesValues(recoil.CrosshairRecoil.X, recoil.CrosshairRecoil.Y);
        if (weapon.Config.IsAmmoFree)
            weapon.Ammo.Spend();
    }
}
