using System.Numerics;
using Korvane.Content.RealEstate;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.RealEstate;
using Korvane.Plan;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>One place of a parking. The number is that of its holder.</summary>
public sealed record ParkingLot(uint Number, Place Parking, int Index, PointData Point)
{
    public string Id => $"{Parking.Id} {Index + 1}";

    /// <summary>The number that the sign above it shows.</summary>
    public string Label => $"{Index + 1}";

    public Holder Holder => new(HolderKind.ParkingPlace, Number);
}

/// <summary>Where people may have their vehicles brought: rented and given places, and those at their homes.</summary>
public sealed class ParkingLots(Titles titles, Homes homes, CitySurvey city)
{
    private const uint NumbersOfParking = 100;
    private const float Apart = 6, NearReach = 300; // metres

    private readonly Dictionary<string, PointData[]> _atHomes = [];

    /// <summary>In the order of their numbers.</summary>
    public IReadOnlyList<ParkingLot> All => field ??=
    [
        .. CarTable.Parkings.SelectMany((parking, number) => PlacesNear(parking, CarTable.LotsOfParking)
            .Select((point, i) => new ParkingLot((uint)number * NumbersOfParking + (uint)i + 1, parking, i, point))),
    ];

    public ParkingLot? FindFree(Place parking) => All.FirstOrDefault(lot => lot.Parking == parking && titles.OwnerOf(lot.Holder) == Holder.City);

    public IEnumerable<ParkingLot> OwnedBy(Holder who) => All.Where(lot => titles.OwnerOf(lot.Holder) == who);

    public IEnumerable<ParkingLotSyncData> Of(Holder who)
    {
        if (homes.FindOwned(who) is { } home)
        {
            var type = home.Class.Id == 1 ? EParkingLotType.Apartment : EParkingLotType.Home;
            foreach (var (i, point) in AtHome(home).Index())
                yield return new(type, new($"{home.Place.Id} {i + 1}", point));
        }

        foreach (var lot in OwnedBy(who))
            yield return new(EParkingLotType.Parking, new(lot.Id, lot.Point));
    }

    private PointData[] AtHome(Home home) => _atHomes.TryGetValue(home.Place.Id, out var known)
        ? known
        : _atHomes[home.Place.Id] = [.. PlacesNear(home.Place, (int)home.Class.CarPlaces)];

    /// <summary>The nearest at the sides of streets, always the same.</summary>
    public IReadOnlyList<PointData> PlacesNear(Place place, int count)
    {
        var (plan, lanes) = (city.Plan, city.Lanes);
        List<(Vector2 Place, Vector2 Facing)> taken = [];
        for (var reach = NearReach; taken.Count < count && reach < CityPlan.CellSize * CityPlan.CellsAcross * 2; reach *= 2) // all of the city would fill megabytes
        {
            taken.Clear();
            foreach (var (free, facing, _) in ParkingPlan.PlacesIn(plan, lanes, other => Vector2.Distance(other, place.Position) < reach)
                .OrderBy(free => Vector2.DistanceSquared(free.Place, place.Position)))
            {
                if (taken.Count < count && !taken.Exists(other => Vector2.Distance(other.Place, free) < Apart)) // on both sides of a lane, nobody could pass
                    taken.Add((free, facing));
            }
        }

        return taken.ConvertAll(free =>
        {
            var (position, rotation) = plan.Terrain.PoseAt(free.Place, free.Facing);
            return new PointData(position + Roadside.Drop, rotation);
        });
    }
}
