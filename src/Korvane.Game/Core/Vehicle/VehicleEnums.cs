namespace Korvane.Game.Core.Vehicle;

public enum EVehicleFuelType
{
    Gas = 0,
    Electric = 1,
}

/// <summary>Has the numbers of the platform's <see cref="Quillon.Physics.Vehicles.Indicators"/>.</summary>
public enum EIndicatorsState
{
    Off = 0,
    Right = 1,
    Left = 2,
    All = 3,
}
