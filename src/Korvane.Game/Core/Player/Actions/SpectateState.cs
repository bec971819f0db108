/*
 * Keeps the local player, without collider or gravity, 5 m above a watched network object while
 * the camera follows it. SetTarget names the object and has to come before entry or during the
 * watch, since Exit forgets it. Each tick looks the target up and moves the body after it; while
 * there is none, the body stays put and the camera turns to the player's own hips.
 */
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.UI.ViewService;
using Quillon.Network;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Staff watch somebody from above. Who goes out of sight is found again on return.</summary>
public sealed class SpectateState(PlayerActionStateMachine machine, FreeCamera camera, IObstacleDetectionService obstacles,
    NetworkClient network, IViewService views)
    : ActionStateBase<States.GodModeState>(machine, EAnimationState.GodMode), IExitableState, IUpdatableState
{
    private const float ExitHeightOffset = 2, BodyHeightOffset = 5;

    private uint _netId; // 0 for nobody
    private NetworkObject? _target;
    private Transform? _followed;
    private bool _hadImpacts;

    public override bool CheckPossibility() => HasPossibility(EPossibility.Spectate);

    /// <summary>Also while already watching somebody else.</summary>
    public void SetTarget(uint netId)
    {
        (_netId, _target) = (netId, null);
        views.CloseMenus(); // they may have said yes to it there
    }

    public override void Enter()
    {
        Player.Movement.IsApplyingGravity = false;
        Player.ToggleCollider(false);
        // Remembered so that Exit restores the detector as it was instead of always turning it on.
        _hadImpacts = Player.ImpactDetector.Object.Active;
        Player.Ragdoll.SetActiveImpactDetector(false);
        obstacles.Stop();
        camera.Take();
        // Makes the first Follow reach the camera, whatever it followed before.
        _followed = null;
        base.Enter();
    }

    public void BatchedUpdate()
    {
        if (!TryFindTarget(out var target))
        {
            Follow(Player.Ragdoll.Hips);
            return;
        }

        Follow(target.Object.Find<IPlayer>()?.CameraTarget ?? target.Transform);
        Player.Controller.Position = target.Transform.Position + Vector3.UnitY * BodyHeightOffset;
    }

    public void Exit()
    {
        // Turned back to the player's own body first, so that the camera is not given back still
        // following the target.
        camera.Follow(Player.Ragdoll.Hips);
        camera.GiveBack();
        obstacles.Start();
        // Looked up before the id is cleared below. A target at height 10 puts the player at 12;
        // without one they rise 2 m from where they are.
        var place = TryFindTarget(out var target) ? target.Transform.Position : Player.Position;
        Player.Controller.Position = place + Vector3.UnitY * ExitHeightOffset;
        Player.Movement.IsApplyingGravity = true;
        Player.ToggleCollider(true);
        Player.Ragdoll.SetActiveImpactDetector(_hadImpacts);
        (_netId, _target, _followed) = (0, null, null);
    }

    private bool TryFindTarget([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out NetworkObject? target)
    {
        // Holds for no object as well as for a destroyed one. The id outlives both, so an object
        // that appears under it later is picked up.
        if (_target is not { IsDestroyed: false })
            _target = network.Objects.GetValueOrDefault(_netId);
        return (target = _target) is not null;
    }

    private void Follow(Transform target)
    {
        if (target == _followed)
            return;

        _followed = target;
        camera.Follow(target);
    }
}
