namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>The steps of getting in and out. They are synchronised with the player.</summary>
public enum EVehicleAnimationState
{
    None = 0,
    OpenDoor = 1,
    GetIn = 2,
    CloseDoorInside = 3,
    Drive = 4,
    FallOut = 5,
    GetOut = 6,
    CloseDoor = 7,
    Sit = 8,
}
