using Quillon;
using Quillon.Physics.Joints;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Door;

/// <summary>
/// A door on hinges. Once open it swings by itself when the car brakes or turns, and falls shut; after a heavy blow it is
/// gone.
/// </summary>
public sealed class VehicleDoor : Component, IVehicleDoor, IFixedUpdate
{
    private const float WideOpenPercent = 0.85f;

    private SwingDoor _hinge = null!; // both are set when the door is created
    private DetachablePart? _part;

    public int Index { get; init; }
    public bool IsOpened { get; private set; }
    public bool IsWideOpened => _hinge.Angle >= WideOpenPercent * _hinge.MaxAngle;
    public bool IsBroken => _part is { IsBroken: true };

    public event Action? Closed;
    public event Action? Opened;

    public void Open()
    {
        if (IsBroken)
            return;

        IsOpened = true;
        _hinge.Open();
    }

    public void Close()
    {
        if (IsBroken)
            return;

        IsOpened = false;
        _hinge.Close();
    }

    /// <summary>Nothing holds a door that has arrived at its end.</summary>
    public void FixedUpdate(float delta)
    {
        if (!IsOpened || _hinge.Target is null || !IsWideOpened)
            return;

        _hinge.Unlock();
        Opened?.Invoke();
    }

    protected override void OnCreated()
    {
        (_hinge, _part) = (Object.Get<SwingDoor>(), Object.Find<DetachablePart>());
        _hinge.Slammed += OnSlammed;
    }

    private void OnSlammed(float speed)
    {
        IsOpened = false;
        Closed?.Invoke();
    }
}
