/*
 * Pairs a door's index with whether it is open, compared by value.
 */
namespace Korvane.Game.Core.Vehicle.Network;

public readonly record struct VehicleDoorData(int Index, bool IsOpened);
