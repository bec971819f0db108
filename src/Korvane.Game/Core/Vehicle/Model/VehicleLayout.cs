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

    /// <summary>For whoever rides along. Null when all are taken.</summary>
    /// <param name="place">Seen from the vehicle.</param>
    public SeatLayout? FindNearestSeat(Vector3 place, Func<SeatLayout, bool> isFree) => Seats.Where(seat => !seat.IsDriver && isFree(seat))
        .OrderBy(seat => Vector3.DistanceSquared(seat.Entry, place)).Select(static seat => (SeatLayout?)seat).FirstOrDefault();
}
