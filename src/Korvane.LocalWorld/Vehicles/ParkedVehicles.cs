/*
 * Fills the parking spots near each onlooker with vehicles and takes them away again once they are
 * out of use and far from everybody. Update first starts the plan in the background and does
 * nothing more until it is there. From then on it fills around new arrivals at once and around
 * everybody once a second, and after each such round it clears up. The dictionary of parked
 * vehicles ties both halves together: a spot in it is not filled again.
 */
using System.Numerics;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>
/// Cars and motorcycles stand along the streets around each player. Those that nobody has used for a while, and nobody
/// sees, go back to where they belong.
/// </summary>
public sealed class ParkedVehicles(Onlookers onlookers, WorldVehicles vehicles, Roadway roadway, CitySurvey city, FrameTasks tasks,
    LocalWorldOptions options) : IUpdate
{
    /// <summary>
    /// The gap between the two keeps a car from coming and going at the edge: one put there at 170
    /// m stays until the nearest onlooker is 260 m away.
    /// </summary>
    private const float Reach = 170, Forgotten = 260; // metres; people see less far than the second
    private const float SecondsBetweenLooks = 1, Length = 6;

    /// <summary>
    /// By the spot a vehicle came from, even after it was driven off, so no second one appears
    /// there meanwhile.
    /// </summary>
    private readonly Dictionary<ParkingSpot, WorldVehicle> _parked = [];
    private readonly List<ParkingSpot> _near = [];
    private readonly List<Vector2> _let = [];
    private ParkingPlan? _plan; // null until the city is surveyed
    private bool _isPlanning;
    private float _toLook;

    /// <summary>By whoever lets the place: no stranger parks there.</summary>
    public void KeepFree(Vector2 place) => _let.Add(place);

    public void Update(float delta)
    {
        if (!options.IsInhabited || city.Streets is not { } streets)
            return;

        if (!_isPlanning)
        {
            _isPlanning = true;
            tasks.Detach(PlanAsync(streets));
        }

        if (_plan is null)
            return;

        // Counts down in every frame, also when somebody has just arrived, so arrivals don't shift
        // the regular round.
        var looks = (_toLook -= delta) <= 0;
        foreach (var onlooker in onlookers.All)
        {
            if (looks || onlooker.HasArrived)
                Fill(onlooker.Place, _plan, streets.Plan.Terrain);
        }

        if (!looks)
            return;

        _toLook = SecondsBetweenLooks;
        Forget();
    }

    private async Task PlanAsync(SurveyedStreets streets) => _plan = await tasks.Run(() => new ParkingPlan(streets.Plan, streets.Lanes));

    private void Fill(Vector2 place, ParkingPlan plan, Terrain terrain)
    {
        _near.Clear();
        plan.CollectNear(place, _near);
        foreach (var spot in _near)
        {
            // The plan hands out whole cells, some of them beyond Reach, so the distance is cut
            // here.
            if (Vector2.Distance(spot.Place, place) > Reach || _parked.ContainsKey(spot) || IsLet(spot.Place)
                || vehicles.IsNear(spot.Place, Length) || roadway.IsTaken(spot.Place, asking: null))
                continue;

            var (position, rotation) = terrain.PoseAt(spot.Place, spot.Facing);
            var vehicle = _parked[spot] = vehicles.Spawn(spot.ModelId, position + Roadside.Drop, rotation, spot.Paint, WorldVehicles.MakeUsed);
            vehicle.State.Server.IsLocked = spot.IsLocked;
        }
    }

    private bool IsLet(Vector2 place)
    {
        foreach (var let in _let)
        {
            if (Vector2.Distance(let, place) < Length)
                return true;
        }

        return false;
    }

    private void Forget()
    {
        foreach (var (spot, vehicle) in _parked)
        {
            // Where it stands now, not its spot: a car left elsewhere is judged by who is near it
            // there.
            var place = new Vector2(vehicle.Position.X, vehicle.Position.Z);
            // One reason is enough to keep it: somebody in a seat, a streamer, or an onlooker
            // closer than 260 m. With no onlooker at all, the distance keeps nothing.
            if (!vehicle.Seats.IsEmpty || vehicle.Streaming.HasStreamer
                || (onlookers.Nearest(place) is { } nearest && Vector2.Distance(nearest.Place, place) < Forgotten))
                continue;

            _parked.Remove(spot); // allowed while it is walked through
            vehicles.Remove(vehicle);
        }
    }
}
