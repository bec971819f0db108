using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Core.Vehicle.StateListener;
using Quillon.Physics.Joints;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Trunk;

/// <summary>Bonnet or boot. It stands open as long as the server says that it isn't locked.</summary>
public abstract class VehicleJointDoor : Component, IDoor
{
    private SwingDoor _hinge = null!; // set when the lid is created

    public bool IsOpened => _hinge.Target > 0;

    public void Open()
    {
        if (Object.Find<DetachablePart>() is not { IsBroken: true })
            _hinge.Open();
    }

    public void Close()
    {
        if (!_hinge.IsLocked)
            _hinge.Close();
    }

    /// <summary>Follows the lock from now on.</summary>
    public abstract void Follow(IVehicleStateListener listener);

    protected override void OnCreated() => _hinge = Object.Get<SwingDoor>();

    protected void ApplyLock(bool isLocked)
    {
        if (isLocked)
            Close();
        else
            Open();
    }
}

public sealed class HoodDoor : VehicleJointDoor
{
    public override void Follow(IVehicleStateListener listener)
    {
        listener.HoodLockStateChanged += ApplyLock;
        ApplyLock(listener.IsHoodLocked);
    }
}

public sealed class TrunkDoor : VehicleJointDoor
{
    public override void Follow(IVehicleStateListener listener)
    {
        listener.InventoryLockStateChanged += ApplyLock;
        ApplyLock(listener.IsInventoryLocked);
    }
}
