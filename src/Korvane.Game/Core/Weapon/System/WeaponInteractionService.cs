using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Meta.Players;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>Raises and lowers the local player's weapon. While there is one in the hand, the others have their hit boxes.</summary>
public sealed class WeaponInteractionService : IDisposable
{
    private readonly IPlayerInputMap _input;
    private readonly ICameraService _camera;
    private readonly NearbyPlayersService _others;
    private IPlayer? _player; // null until the spawn, like the weapons
    private INetworkWeaponSystem? _weapons;
    private bool _isAiming;

    public WeaponInteractionService(IInputService input, ICameraService camera, NearbyPlayersService others, ILocalPlayerProvider players)
    {
        (_input, _camera, _others) = (input.GetInputMap<IPlayerInputMap>(), camera, others);
        players.GetPlayerOnSpawned(Attach);
    }

    private PlayerActionStateMachine Actions => _player!.ActionStateMachine!;

    public void Dispose()
    {
        _input.AimPerformed -= ToggleAim;
        _others.PlayerAdded -= SwitchHitBoxes;
        _weapons?.WeaponChanged -= OnWeaponChanged;
        _player?.ActionStateMachine?.Changed -= OnActionChanged;
    }

    private void Attach(IPlayer player)
    {
        (_player, _weapons) = (player, player.NetworkSystems.Get<INetworkWeaponSystem>());
        _input.AimPerformed += ToggleAim;
        _others.PlayerAdded += SwitchHitBoxes;
        _weapons?.WeaponChanged += OnWeaponChanged;
        Actions.Changed += OnActionChanged;
        OnWeaponChanged();
    }

    private void ToggleAim()
    {
        if (_isAiming)
        {
            Actions.TryEnterMotionStates();
        }
        else if (_weapons is { HasWeapon: true } && Actions.CanEnter<WeaponState>())
        {
            Actions.Enter<WeaponState>();
            _camera.SwitchTo(ECameraType.Weapon);
            SetAiming(true);
        }
    }

    private void OnActionChanged(Type state)
    {
        if (!_isAiming || state == typeof(WeaponState))
            return;

        SetAiming(false);
        if (_camera.CurrentCameraType == ECameraType.Weapon) // what follows may have chosen its own
            _camera.SwitchTo(ECameraType.Player);
    }

    private void OnWeaponChanged()
    {
        if (_isAiming && !_weapons!.HasWeapon)
            Actions.TryEnterMotionStates();
        foreach (var other in _others.GetPlayers())
            SwitchHitBoxes(other);
    }

    private void SetAiming(bool isAiming)
    {
        _isAiming = isAiming;
        _player!.Animation.GetState<Animation.WeaponState>()
            .ChangeAnimationState(isAiming ? EWeaponAnimationStateType.Aim : EWeaponAnimationStateType.None);
    }

    private void SwitchHitBoxes(IPlayer other) => other.Transform.Object.Find<HitBoxes>()?.Enabled = _weapons is { HasWeapon: true };
}
