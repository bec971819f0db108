using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.StateMachine;
using WeaponAction = Korvane.Game.Core.Player.Actions.WeaponState;
using WeaponBody = Korvane.Game.Core.Weapon.Animation.WeaponState;

namespace Korvane.Game.Core.Weapon.System;

/// <summary>What the local player does with the weapon. The others see it by the animation type that each state shares.</summary>
internal sealed class WeaponInteractionStateMachine : StateMachine
{
    public WeaponInteractionStateMachine(
        WeaponInteractionService service, IPlayer player, IPlayerInventoryService inventory, ICameraService camera)
    {
        var container = new WeaponInteractionStateContainer(service, player, player.Animation.GetState<WeaponBody>());
        Add(new EmptyState(this, container));
        Add(new HandleState(this, container));
        Add(new HipAimState(this, container, camera));
        Add(new AimState(this, container, camera));
        Add(new ReloadState(this, container, inventory));

        void Add(IState state) => States.Add(state.GetType(), state);
    }

    public bool IsIn<TState>() where TState : IState => ActiveState is not null && ActiveState.GetType() == typeof(TState);
}

internal sealed record WeaponInteractionStateContainer(WeaponInteractionService InteractionService, IPlayer Player, WeaponBody AnimationWeaponState);

internal abstract class BaseWeaponInteractionState(IStateMachine machine, WeaponInteractionStateContainer container) : StateBase(machine)
{
    protected WeaponInteractionService Service => container.InteractionService;
    protected IPlayer Player => container.Player;
    protected WeaponBody Body => container.AnimationWeaponState;
    protected PlayerActionStateMachine Actions => container.Player.ActionStateMachine!;
}

/// <summary>Nothing in the hand, or not for long: it is put away.</summary>
internal sealed class EmptyState(IStateMachine machine, WeaponInteractionStateContainer container)
    : BaseWeaponInteractionState(machine, container), IEnterableState
{
    public void Enter()
    {
        if (Actions.CurrentStateIs(typeof(WeaponAction)))
            Actions.TryEnterMotionStates();
        Service.SendRemoveWeapon();
    }
}

/// <summary>Carries it about.</summary>
internal sealed class HandleState(IStateMachine machine, WeaponInteractionStateContainer container)
    : BaseWeaponInteractionState(machine, container), IEnterableState
{
    public void Enter()
    {
        if (Actions.CurrentStateIs(typeof(WeaponAction))) // else the body is busy, such as with a blow
            Actions.TryEnterMotionStates();
        Body.ChangeAnimationState(Service.Weapon is { Transitions.HasOverrideHandleAnimations: true }
            ? EWeaponAnimationStateType.Handle
            : EWeaponAnimationStateType.None);
    }
}

/// <summary>Fires from the hip, as long as the player wants to fire.</summary>
internal class HipAimState(IStateMachine machine, WeaponInteractionStateContainer container, ICameraService camera)
    : BaseWeaponInteractionState(machine, container), IEnterableState, IExitableState
{
    protected virtual EWeaponAnimationStateType AnimationType => EWeaponAnimationStateType.HipAim;
    protected virtual ECameraType CameraType => ECameraType.WeaponHipAim;

    public void Enter()
    {
        Actions.Enter<WeaponAction>();
        Body.ChangeAnimationState(AnimationType);
        camera.SwitchTo(CameraType);
    }

    /// <summary>What follows may have chosen a camera of its own.</summary>
    public void Exit()
    {
        if (camera.CurrentCameraType == CameraType)
            camera.SwitchTo(ECameraType.Player);
    }
}

/// <summary>Looks along the sights until the player lowers the weapon.</summary>
internal sealed class AimState(IStateMachine machine, WeaponInteractionStateContainer container, ICameraService camera)
    : HipAimState(machine, container, camera)
{
    protected override EWeaponAnimationStateType AnimationType => EWeaponAnimationStateType.Aim;
    protected override ECameraType CameraType => ECameraType.Weapon;
}

/// <summary>Fills the clip. Whoever does something else meanwhile has to begin again.</summary>
internal sealed class ReloadState(IStateMachine machine, WeaponInteractionStateContainer container, IPlayerInventoryService inventory)
    : BaseWeaponInteractionState(machine, container), IPayloadEnterableState<bool>, IExitableState
{
    private const float TimeoutMultiplier = 1.5f, ShortestTimeout = 1, LongestTimeout = 10; // the last two in seconds

    private CancellationTokenSource? _timeout; // null when it isn't current
    private bool _wasAiming;

    public void Enter(bool wasAiming)
    {
        _wasAiming = wasAiming;
        Actions.Enter<WeaponAction>();
        Body.IsReadyToFire = false;
        Body.ChangeAnimationState(EWeaponAnimationStateType.Reload);
        Body.AnimationEnded += OnReloaded;
        WaitAsync((_timeout = new()).Token).Forget();
    }

    public void Exit()
    {
        Body.AnimationEnded -= OnReloaded;
        _timeout?.Cancel();
        _timeout?.Dispose();
        _timeout = null;
    }

    /// <summary>For movements that are cut off.</summary>
    private async Task WaitAsync(CancellationToken token)
    {
        var seconds = Math.Clamp(Body.ActionRemainingDuration * TimeoutMultiplier, ShortestTimeout, LongestTimeout);
        if (await Host.Current.Tasks.Delay(seconds, token).Quietly())
            OnReloaded();
    }

    private void OnReloaded()
    {
        Body.AnimationEnded -= OnReloaded;
        Fill();
        if (_wasAiming)
            StateMachine.Enter<AimState>();
        else if (Service.IsFirePressed)
            StateMachine.Enter<HipAimState>();
        else
            StateMachine.Enter<HandleState>();
    }

    /// <summary>The server takes the rounds from the bag; a weapon that needs none is full at once.</summary>
    private void Fill()
    {
        if (Service.Weapon is not { } weapon)
            return;

        var slots = inventory.PlayerInventory?.EquipData.WeaponsData ?? [];
        if (Array.FindIndex(slots, slot => !slot.IsEmpty && slot.ItemId == weapon.Id) is >= 0 and var index)
            Player.NetworkProviders.Get<INetworkUsableItemProvider>()?.RequestUseItem(index, EUsableItemInventoryCategory.Weapon, 0);
        if (weapon.Config.IsAmmoFree)
            weapon.Ammo.SetCount(weapon.Config.Capacity);
    }
}
