/*
 * Slides a van's door between the place it had at creation and that place plus Way. Open and Close
 * both go through Move, which starts a tween and marks the door Opening or Closing; Arrive settles
 * the state when the tween ends and tells listeners.
 */
using Quillon.Physics.Vehicles;
using Quillon.Tweens;

namespace Korvane.Game.Core.Vehicle.Door;

/// <summary>A van's door, which moves back along the side.</summary>
public sealed class VehicleSlidingDoor : Component, IVehicleDoor
{
    private Vector3 _closedPoint;
    private Tween _motion;

    public int Index { get; init; }
    public VehicleDoorData Data { get; init; } = VehicleDoorData.Default;

    /// <summary>From the closed place to the open one, in metres.</summary>
    public required Vector3 Way { get; init; }

    public EVehicleDoorState State { get; private set; } = EVehicleDoorState.Closed;
    public bool IsOpened => State is EVehicleDoorState.Opening or EVehicleDoorState.Opened;
    public bool IsWideOpened => Vector3.Distance(Transform.LocalPosition, _closedPoint) >= Data.WideOpenPercent * Way.Length();
    public bool IsBroken => Object.Find<DetachablePart>() is { IsBroken: true };

    public event Action? Closed;
    public event Action? Opened;

    public void Open() => Move(true);
    public void Close() => Move(false);

    protected override void OnCreated() => _closedPoint = Transform.LocalPosition;
    protected override void OnDisabled() => _motion.Kill();

    private void Move(bool isOpening)
    {
        // Opening counts as opened and Closing as closed, so a repeated call does nothing, while a
        // call the other way turns a moving door back. A broken door takes no new motion.
        if (IsOpened == isOpening || IsBroken)
            return;

        State = isOpening ? EVehicleDoorState.Opening : EVehicleDoorState.Closing;
        _motion.Kill();
        _motion = Transform.MoveLocalTo(isOpening ? _closedPoint + Way : _closedPoint, isOpening ? Data.OpenDuration : Data.CloseDuration)
            .With(isOpening ? Data.OpenEase : Data.CloseEase).OnEnd(Arrive);
    }

    private void Arrive()
    {
        // The state settles first, so handlers already read Opened or Closed.
        State = IsOpened ? EVehicleDoorState.Opened : EVehicleDoorState.Closed;
        (IsOpened ? Opened : Closed)?.Invoke();
    }
}
