/*
 * Sets up one CarSpawner for each row of Table and then looks after them all at a fixed interval
 * until disposal. OnScopeStart detaches StandAsync, which waits for the vehicle configs and the
 * city plan, so the spawners appear some time after the start. PlacesOf supplies the points, the
 * row supplies the models, and the spawners do the actual placing and replacing.
 */
using Korvane.Content.Map;
using Korvane.Content.Vehicles;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles.Fleets;

/// <summary>The vehicles of those who serve the city stand before their doors, and come back there.</summary>
public sealed class FactionFleets(ParkingLots lots, WorldVehicles vehicles, Garages garages, Seating seating, CitySurvey city, FrameTasks tasks, Clock time) : IScopeStart, IDisposable
{
    private const double SecondsBetweenLooks = 1, LeftAloneSeconds = 600;

    /// <summary>Faction, its base, and the numbers of its vehicles.</summary>
    private static readonly (uint Faction, string Base, uint[] Models)[] Table =
    [
        (1, "hospital_1", [106, 106, 106, 106, 3, 3]), (2, "police_1", [203, 203, 203, 203, 203, 203, 109, 109, 17, 17]),
        (3, "media_1", [206, 206, 2]), (4, "army_1", [209, 209, 209, 209, 214, 214, 214]),
        .. Enumerable.Range(1, 5).Select(static gang => ((uint)gang + 4, $"gang_{gang}", (uint[])[2, 7, 16, 2, 2, 2, 16])),
    ];

    private readonly CancellationTokenSource _end = new();

    /// <summary>Of vehicles without a livery.</summary>
    private static Color PaintOf(EFraction faction) => faction switch
    {
        EFraction.Medic => Color.FromHex(Liveries.Ambulance.SecondPaint),
        EFraction.Police => Color.FromHex(Liveries.Police.SecondPaint),
        EFraction.Media => Color.FromHex(Liveries.Television.Paint),
        _ => Territories.Gangs.GangColors.GetValueOrDefault(faction),
    };

    /// <summary>
    /// Must keep the order of Table, because Find uses the index of a row there as the index here:
    /// faction 5 is row 4 and so Spawners[4]. A faction without a row gives -1, for which
    /// ElementAtOrDefault returns null.
    /// </summary>
    public IReadOnlyList<CarSpawner> Spawners { get; private set; } = [];

    /// <summary>Null before they stand there, and for those without vehicles.</summary>
    public CarSpawner? Find(uint faction) => Spawners.ElementAtOrDefault(Array.FindIndex(Table, fleet => fleet.Faction == faction));

    public void OnScopeStart() => tasks.Detach(StandAsync());

    public void Dispose() => _end.Cancel();

    /// <summary>In the bays before the house, and at the kerb where it has none or too few.</summary>
    private IEnumerable<PointData> PlacesOf(Place home, int count)
    {
        var plan = city.Plan;
        PointData[] bays = [.. plan.BaysOf(home).Take(count)
            .Select(bay => new PointData(plan.ArrivalAt(bay.Place) + Roadside.Drop, plan.Terrain.PoseAt(bay.Place, bay.Facing).Rotation))];
        // Seven vehicles before a house with four bays leave three places to ask for at the kerb.
        return bays.Concat(lots.PlacesNear(home, count - bays.Length));
    }

    private async Task StandAsync()
    {
        await tasks.Run(static () => GameVehicles.Configs); // takes a while the first time
        await city.GetPlanAsync();
        // Zip ends with the shorter list, so a vehicle without a place is left out. Numbers start
        // at 1 within each fleet.
        Spawners = [.. Table.Select(fleet => new CarSpawner(
            [.. PlacesOf(Places.Named(fleet.Base), fleet.Models.Length).Zip(fleet.Models, (point, model) => (Point: point, Model: model))
                .Select((car, i) => new FleetPlace((uint)i + 1, car.Model, car.Point, OwnerData.CreateFractionData(fleet.Faction, 0))
                {
                    Paint = Fleet.All.First(kind => kind.Id == car.Model).Livery is null ? PaintOf((EFraction)fleet.Faction) : default,
                })],
            vehicles, garages, seating, tasks, time))];
        foreach (var spawner in Spawners)
            spawner.SpawnAll();
        // The first look comes only after all fleets have been spawned.
        tasks.Every(SecondsBetweenLooks, () =>
        {
            foreach (var spawner in Spawners)
            {
                // Watch has to come first: it renews the time of use of vehicles that are occupied
                // or streamed, and RespawnInteracted measures the 600 seconds from that.
                spawner.Watch();
                spawner.RespawnInteracted(LeftAloneSeconds);
            }
        }, _end.Token);
    }
}
