namespace Korvane.Game.Core.Vehicle.Network;

public enum EVehicleSeatState : byte
{
    None = 0,
    GetIn = 1,
    GotIn = 2,
    GetOut = 3,
    GotOut = 4,
}

/// <summary>Who boards, sits on or leaves a seat.</summary>
public readonly record struct VehicleSeatData(EVehicleSeatState State, uint PlayerNetId, int SeatIndex);
