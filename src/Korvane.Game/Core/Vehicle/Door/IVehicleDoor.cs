namespace Korvane.Game.Core.Vehicle.Door;

public interface IDoor
{
    /// <summary>Open, or on the way there.</summary>
    bool IsOpened { get; }

    void Open();
    void Close();
}

/// <summary>A door beside a seat, known to the server by its number.</summary>
public interface IVehicleDoor : IDoor
{
    int Index { get; }
    Transform Transform { get; }
    EVehicleDoorState State { get; }

    /// <summary>Open enough to climb through.</summary>
    bool IsWideOpened { get; }

    /// <summary>It lies somewhere on the road.</summary>
    bool IsBroken { get; }

    event Action? Closed;
    event Action? Opened;
}
