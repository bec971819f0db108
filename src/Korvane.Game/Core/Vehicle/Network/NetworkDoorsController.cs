using Korvane.Game.Core.Vehicle.Door;
using Korvane.Game.Infrastructure.Interfaces;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>Opens the same doors for everybody. The client that simulates the vehicle tells which ones fell shut.</summary>
public sealed partial class NetworkDoorsController : NetworkComponent, ICustomInitializable
{
    private Dictionary<int, IVehicleDoor> _doors = []; // empty until the model stands

    /// <summary>One entry for each door.</summary>
    public readonly SyncList<VehicleDoorData> DoorsSyncData = new();

    public void Initialize()
    {
        _doors = Object.FindAllInChildren<IVehicleDoor>().DistinctBy(door => door.Index).ToDictionary(door => door.Index);
        foreach (var door in _doors.Values)
        {
            door.Opened += () => Report(door);
            door.Closed += () => Report(door);
        }

        foreach (var entry in DoorsSyncData)
            Apply(entry.Index, entry.IsOpened);
        DoorsSyncData.Changed += OnEntryChanged;
    }

    public IVehicleDoor? Find(int index) => _doors.GetValueOrDefault(index);

    [Command] private partial void CmdChangeDoorState(int doorIndex, bool isOpened);

    [ClientRpc] private void RpcChangeDoorState(int doorIndex, bool isOpened) => Apply(doorIndex, isOpened);

    /// <summary>Only the door that was meant: another one may just have fallen shut here.</summary>
    private void OnEntryChanged(SyncListOperation operation, int place, VehicleDoorData before, VehicleDoorData now)
    {
        if (operation == SyncListOperation.OP_SET)
            Apply(now.Index, now.IsOpened);
    }

    private void Apply(int index, bool isOpened)
    {
        if (Find(index) is not { } door || door.IsOpened == isOpened)
            return;

        if (isOpened)
            door.Open();
        else
            door.Close();
    }

    private void Report(IVehicleDoor door)
    {
        foreach (var entry in DoorsSyncData)
        {
            if (IsOwned && entry.Index == door.Index && entry.IsOpened != door.IsOpened)
                CmdChangeDoorState(door.Index, door.IsOpened);
        }
    }
}
