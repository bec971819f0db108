using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Players;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>
/// Cars and motorcycles stand along the streets around each player. Those that nobody has used for a while, and nobody
/// sees, go back to where they belong.
/// </summary>
public sealed class ParkedVehicles(WorldPlayers players, WorldVehicles vehicles, CitySurvey city, FrameTasks tasks,
    LocalWorldOptions options) : IScopeStart, IUpdate
{
    private const float Reach = 170, Forgotten = 260; // metres; people see less far than the second
    private const float SecondsBetweenLooks = 1;

    private static readonly Vector3 Drop = new(0, 0.08f, 0); // the springs take it

    private readonly Dictionary<ParkingSpot, WorldVehicle> _parked = [];
    private CityPlan _city = null!; // comes with the plan
    private ParkingPlan? _plan; // null until the city is surveyed
    private float _toLook;

    public void OnScopeStart()
    {
        if (options.IsInhabited)
            tasks.Detach(SurveyAsync());
    }

    public void Update(float delta)
    {
        _toLook -= delta;
        if (_toLook > 0 || _plan is null)
            return;

        _toLook = SecondsBetweenLooks;
        Forget();
        foreach (var player in players.All)
        {
            if (player.Object is not null)
                Fill(player.Place);
        }
    }

    private async Task SurveyAsync()
    {
        _city = await city.GetPlanAsync();
        _plan = await tasks.Run(() => new ParkingPlan(_city, new Lanes(_city.Streets)));
    }

    private void Fill(Vector2 place)
    {
        foreach (var spot in _plan!.Around(place, Reach))
        {
            if (_parked.ContainsKey(spot) || vehicles.IsNear(spot.Place, 4))
                continue;

            var (position, rotation) = _city.Terrain.PoseAt(spot.Place, spot.Facing);
            var vehicle = _parked[spot] = vehicles.Spawn(spot.ModelId, position + Drop, rotation, spot.Paint);
            vehicle.State.Server.IsLocked = spot.IsLocked;
        }
    }

    private void Forget()
    {
        foreach (var (spot, vehicle) in _parked)
        {
            if (!vehicle.Seats.IsEmpty || vehicle.Streaming.HasStreamer || players.All.Any(player =>
                Vector2.Distance(player.Place, new(vehicle.Position.X, vehicle.Position.Z)) < Forgotten))
                continue;

            _parked.Remove(spot); // allowed while it is walked through
            vehicles.Remove(vehicle);
        }
    }
}
