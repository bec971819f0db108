using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Quillon.Scopes;

namespace Korvane.Game.Core.Furniture;

/// <summary>Lies the local player down when the server agrees, until the player gets up or something else happens.</summary>
public sealed class LyingOnFurnitureService : IScopeStart, IDisposable
{
    private const string LieDownId = "furniture_lie_down", LyingId = "furniture_lying", StandUpId = "furniture_stand_up";

    private const float FloorReach = 0.3f;

    private readonly TriggerInteractionService _interactions;
    private readonly ScriptedAnimationService _animations;
    private readonly ICameraService _camera;
    private IPlayer? _player; // null until the spawn
    private ITriggerMarker? _currentFurniture; // until the server's answer, or until the player is up again
    private FurnitureTriggerZone? _bed; // while the player lies

    public LyingOnFurnitureService(
        ILocalPlayerProvider players, TriggerInteractionService interactions, ScriptedAnimationService animations, ICameraService camera)
    {
        (_interactions, _animations, _camera) = (interactions, animations, camera);
        players.GetPlayerOnSpawned(player => _player = player);
    }

    /// <summary>The player wants to lie down there, or to get up again.</summary>
    public event Action<ITriggerMarker>? InteractionPerformed;

    /// <summary>It is over, or it didn't work out.</summary>
    public event Action? InteractionBroken;

    public void OnScopeStart() =>
        _interactions.AddInteractionHandler<FurnitureTriggerZone>(EInteractionController.Player, OnActionPerformed);

    public void Dispose()
    {
        _interactions.RemoveInteractionHandler<FurnitureTriggerZone>(EInteractionController.Player, OnActionPerformed);
        _player?.ActionStateMachine?.Changed -= OnActionStateChanged;
        StopMoving();
    }

    /// <summary>False when the player can't lie down now.</summary>
    public bool LieDown(FurnitureTriggerZone furniture)
    {
        if (_bed is not null)
            return true;
        if (!_animations.TryPlay(LieDownId, returnToMotionOnEnd: false, PlayLying))
            return false;

        TogglePlayerPhysics(false);
        _player!.Movement.Enabled = false; // the bed carries them: who fell on in it would leave it at the speed of that fall
        var body = _player.Transform;
        body.SetPose(furniture.StayPoint.Position, furniture.StayPoint.Rotation);
        body.MoveTo(furniture.LiePoint.Position, _animations.GetClipLength(LieDownId));
        _bed = furniture;
        _camera.SetFollowTarget(ECameraType.Ragdoll, furniture.LiePoint); // the usual one would look over the bed at the wall
        _camera.SwitchTo(ECameraType.Ragdoll);
        furniture.IsTaken = true;
        _player.ActionStateMachine!.Changed += OnActionStateChanged;
        _interactions.SetSelectedMarker(EInteractionController.Player, furniture); // by now the next bed may lie nearer to the middle of the view
        _interactions.Stop(EInteractionController.Player);
        return true;
    }

    /// <summary>Whoever is still on the way down, or up already, has only pressed twice.</summary>
    public void StandUp()
    {
        if (_bed is not null && _animations.CurrentAnimationId == LyingId && _animations.TryPlay(StandUpId, returnToMotionOnEnd: true, ended: null))
            _player!.Transform.MoveTo(_bed.StayPoint.Position, _animations.GetClipLength(StandUpId));
    }

    public void BreakInteraction()
    {
        InteractionBroken?.Invoke();
        ResetInteraction();
    }

    /// <summary>The server has refused.</summary>
    public void ResetInteraction() => _currentFurniture = null;

    private void OnActionPerformed(ITriggerMarker marker) => InteractionPerformed?.Invoke(_currentFurniture ??= marker);

    private void PlayLying() => _animations.TryPlay(LyingId, returnToMotionOnEnd: false, null);

    /// <summary>Also the phone, a gesture or a bite to eat gets the player out of bed.</summary>
    private void OnActionStateChanged(Type state)
    {
        if (_bed is not null && (state != typeof(ScriptedAnimationState) || _animations.CurrentAnimationId is not (LieDownId or LyingId or StandUpId)))
            FinishLying(restorePhysics: state != typeof(RagdollState)); // a body that falls needs none
    }

    private void FinishLying(bool restorePhysics)
    {
        var bed = _bed!;
        (bed.IsTaken, _bed) = (false, null);
        _player!.ActionStateMachine!.Changed -= OnActionStateChanged;
        StopMoving();
        _player.Movement.Enabled = true;
        _camera.SetFollowTarget(ECameraType.Ragdoll, _player.Ragdoll.Hips);
        if (restorePhysics)
        {
            _camera.SwitchTo(ECameraType.Player);
            TogglePlayerPhysics(true);
            StandBeside(bed);
        }

        _interactions.Start(EInteractionController.Player);
        BreakInteraction();
    }

    /// <summary>Without the floor under the feet that would be a fall.</summary>
    private void StandBeside(FurnitureTriggerZone bed)
    {
        _player!.Controller.Position = bed.StayPoint.Position;
        _player.Controller.Move(-Vector3.UnitY * FloorReach, stick: false);
        _player.SyncClientData.IsGrounded = true;
    }

    private void StopMoving()
    {
        if (_player is { Transform.Object.IsDestroyed: false })
            Host.Current.Tweens.Kill(_player.Transform);
    }

    private void TogglePlayerPhysics(bool isOn)
    {
        _player!.Controller.Enabled = isOn;
        _player.ToggleCollider(isOn);
    }
}
