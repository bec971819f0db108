using System.Numerics;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Jobs.Taxi;

/// <summary>Any car with four seats is a taxi while its driver works as one.</summary>
public sealed class Cabs(Seating seating)
{
    /// <summary>Metres from a kerb at which a taxi has stopped there.</summary>
    public const float Reach = 10;

    private const float StillSpeed = 0.6f; // metres a second

    public Refusal? Check(WorldPlayer driver) => Find(driver) is null ? new("_taxiNoCar") : null;

    /// <summary>Null while they don't sit at the wheel of one.</summary>
    public WorldVehicle? Find(WorldPlayer driver) => seating.DrivenBy(driver) is { } car && car.Config.Layout.Seats.Count >= TaxiServiceConfig.LeastSeats ? car : null;

    public bool HasStoppedAt(WorldPlayer driver, Kerb kerb) => FindPlace(driver) is { } place && Vector3.Distance(place, kerb.Road) <= Reach;

    /// <summary>Where their taxi stands; null while it drives.</summary>
    public Vector3? FindPlace(WorldPlayer driver) => Find(driver) is { } car && car.Velocity.Length() < StillSpeed ? car.Position : null;
}
