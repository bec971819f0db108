using Quillon.Physics;
using Quillon.Physics.Joints;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Door;

/// <summary>
/// A door on hinges. Once open it is in the way of others, swings by itself when the car brakes or turns, and falls shut;
/// after a heavy blow it is gone.
/// </summary>
public sealed class VehicleDoor : Component, IVehicleDoor, IFixedUpdate
{
    private readonly Collider[] _touched = new Collider[1];
    private SwingDoor _hinge = null!; // the three are set when the door is created
    private DetachablePart? _part;
    private BoxCollider? _collider;

    public int Index { get; init; }
    public EVehicleDoorState State { get; private set; } = EVehicleDoorState.Closed;
    public bool IsOpened => State is EVehicleDoorState.Opening or EVehicleDoorState.Opened;
    public bool IsWideOpened => _hinge.Angle >= VehicleDoorData.Default.WideOpenPercent * _hinge.MaxAngle;
    public bool IsBroken => _part is { IsBroken: true };

    public event Action? Closed;
    public event Action? Opened;

    public void Open()
    {
        if (IsBroken)
            return;

        State = EVehicleDoorState.Opening;
        _hinge.Open();
        Resume();
    }

    public void Close()
    {
        if (IsBroken || State == EVehicleDoorState.Closed)
            return;

        State = EVehicleDoorState.Closing;
        _hinge.Close();
        if (_hinge.Angle <= 0) // it had no time to move
            OnSlammed(0);
    }

    public void FixedUpdate(float delta)
    {
        if (State == EVehicleDoorState.Closed)
            Rest();
        if (State == EVehicleDoorState.Closed || IsBroken)
            return;

        // A collider stays where it was switched on, so it is there only while the door is about there too.
        var isOut = State == EVehicleDoorState.Opened && IsWideOpened;
        if (_collider is not null && _collider.Enabled != isOut)
            _collider.Enabled = isOut && HasRoom(_collider);
        if (State != EVehicleDoorState.Opening || !IsWideOpened)
            return;

        State = EVehicleDoorState.Opened;
        _hinge.Unlock(); // nothing holds a door that has arrived at its end
        Opened?.Invoke();
    }

    protected override void OnCreated()
    {
        (_hinge, _part, _collider) = (Object.Get<SwingDoor>(), Object.Find<DetachablePart>(), Object.Find<BoxCollider>());
        _hinge.Slammed += OnSlammed;
    }

    /// <summary>A solid door inside of a tree would throw the whole car away.</summary>
    private bool HasRoom(BoxCollider door) => Host.Get<PhysicsWorld>()
        .OverlapBox(Transform.ToWorldPoint(door.Center), door.Size, Transform.Rotation, _touched, new() { Ignore = Object }) == 0;

    private void OnSlammed(float speed)
    {
        State = EVehicleDoorState.Closed;
        _collider?.Enabled = false;
        _hinge.Set(0);
        Closed?.Invoke();
    }
}
