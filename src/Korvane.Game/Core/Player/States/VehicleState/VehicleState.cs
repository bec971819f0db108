using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon.Animation;

namespace Korvane.Game.Core.Player.States.VehicleState;

/// <summary>At a vehicle: at its door, on the way in or out, or seated. The vehicle says which step comes and moves the body.</summary>
public sealed class VehicleState : CharacterState
{
    private readonly Action<SyncData> _show; // kept, since people get into cars all the time
    private Action? _onStateEnded;
    private EVehicleAnimationState _shown; // None until the first step

    public VehicleState() => _show = Show;

    public override EAnimationState Type => EAnimationState.Vehicle;
    public override bool NeedsHands => true;
    public override bool IsCodeControlledMotion => true;
    public override bool KeepRootUpright => false;

    public required VehicleStateConfig Config { get; init; }

    public event Action? DoorOpening;
    public event Action? DoorClosing;

    /// <summary>On all machines, unless the step is None.</summary>
    public void EnterState(EVehicleAnimationState state, string id, bool isLeft)
    {
        Player.SyncClientData.VehicleStateData = new SyncData(state, id, isLeft);
        Show(Player.SyncClientData.VehicleStateData);
    }

    /// <summary>Told at the end of each step, until the vehicle is left.</summary>
    public void SetOnStateEndedCallback(Action ended) => _onStateEnded = ended;

    public override void Enter()
    {
        Player.SyncClientData.VehicleStateChanged += _show;
        Show(Player.SyncClientData.VehicleStateData);
    }

    public override void Exit()
    {
        Player.SyncClientData.VehicleStateChanged -= _show;
        (_onStateEnded, _shown) = (null, EVehicleAnimationState.None);
    }

    private void Show(SyncData data)
    {
        if (data.State == EVehicleAnimationState.None)
            return;

        if (data.AnimationId is null || Config.Motions(data.AnimationId) is not { } motion)
        {
            _onStateEnded?.Invoke(); // nothing to wait for
            return;
        }

        var hasSide = Config.StatesWithSide.Contains(data.State);
        Animation.BaseLayer.PreparePassing(motion);
        var isPutThere = _shown == EVehicleAnimationState.None && data.State is EVehicleAnimationState.Drive or EVehicleAnimationState.Sit; // and would stand through the roof for a moment
        _shown = data.State;
        var playback = Animation.BaseLayer.Play(motion, isPutThere ? 0 : motion.FadeSeconds);
        if (hasSide && motion is LineMotion)
            playback.Parameter = data.IsLeft ? 1 : 0;
        if (!Player.IsLocalPlayer)
            return;

        playback.Ended = hasSide ? () => _onStateEnded?.Invoke() : null;
        if (data.State == EVehicleAnimationState.OpenDoor)
            playback.OnMark("DoorOpens", () => DoorOpening?.Invoke());
        else if (data.State == EVehicleAnimationState.CloseDoorInside)
            playback.OnMark("DoorCloses", () => DoorClosing?.Invoke());
    }

    /// <param name="AnimationId">Null for none.</param>
    public readonly record struct SyncData(EVehicleAnimationState State, string? AnimationId, bool IsLeft);
}
