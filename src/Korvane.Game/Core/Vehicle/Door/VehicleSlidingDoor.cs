using System.Numerics;
using Quillon;
using Quillon.Tweens;

namespace Korvane.Game.Core.Vehicle.Door;

/// <summary>A van's door, which moves back along the side.</summary>
public sealed class VehicleSlidingDoor : Component, IVehicleDoor
{
    private const float WideOpenPercent = 0.85f, OpenDuration = 1, CloseDuration = 0.8f;

    private Vector3 _closedPoint;
    private Tween _motion;

    public int Index { get; init; }

    /// <summary>From the closed place to the open one, in metres.</summary>
    public required Vector3 Way { get; init; }

    public bool IsOpened { get; private set; }
    public bool IsWideOpened => Vector3.Distance(Transform.LocalPosition, _closedPoint) >= WideOpenPercent * Way.Length();
    public bool IsBroken => false;

    public event Action? Closed;
    public event Action? Opened;

    public void Open() => MoveTo(true, OpenDuration);

    public void Close() => MoveTo(false, CloseDuration);

    protected override void OnCreated() => _closedPoint = Transform.LocalPosition;

    private void MoveTo(bool isOpened, float seconds)
    {
        if (IsOpened == isOpened)
            return;

        IsOpened = isOpened;
        _motion.Kill();
        _motion = Transform.MoveLocalTo(isOpened ? _closedPoint + Way : _closedPoint, seconds).With(Ease.InOutQuad)
            .OnEnd(() => (isOpened ? Opened : Closed)?.Invoke());
    }
}
