namespace Korvane.Game.Core.Vehicle.Model;

/// <param name="DoorIndex">Null when one simply sits down, as on a motorcycle.</param>
/// <param name="Entry">Where somebody stands before getting in, seen from the vehicle.</param>
public readonly record struct SeatLayout(int Index, bool IsDriver, int? DoorIndex, Vector3 Entry);

/// <summary>Facts of a model that the client builds and the server checks: both read this one record.</summary>
public sealed record VehicleLayout(IReadOnlyList<SeatLayout> Seats)
{
    public SeatLayout DriverSeat => Seats.First(seat => seat.IsDriver);

    /// <summary>One for each door; two seats may share a door.</summary>
    public IEnumerable<int> DoorIndexes => Seats.Select(seat => seat.DoorIndex).OfType<int>().Distinct().Order();

    public SeatLayout? FindSeat(int index) =>
        Seats.Where(seat => seat.Index == index).Select(seat => (SeatLayout?)seat).FirstOrDefault();

    /// <summary>
    /// For whoever rides along: the nearest one with a door of its own, then one behind it, and past somebody who sits there only
    /// when no other is left. Null when all are taken.
    /// </summary>
    /// <param name="place">Seen from the vehicle.</param>
    public SeatLayout? FindNearestSeat(Vector3 place, Func<SeatLayout, bool> isFree) => Seats.Where(seat => !seat.IsDriver && isFree(seat))
        .OrderBy(seat => FindSeatBefore(seat.Index) is not { } before ? 0 : isFree(before) ? 1 : 2)
        .ThenBy(seat => Vector3.DistanceSquared(seat.Entry, place))
        .Select(static seat => (SeatLayout?)seat).FirstOrDefault();

    /// <summary>The one past which the way from the door leads, as in the back of a small car. Null for a seat right beside its door.</summary>
    public SeatLayout? FindSeatBefore(int index) => FindSeat(index) is { DoorIndex: { } door }
        && Seats.First(seat => seat.DoorIndex == door) is var first && first.Index != index ? first : null;
}
