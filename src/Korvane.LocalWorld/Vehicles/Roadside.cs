using System.Numerics;
using Korvane.Game.Core.Data;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;
using Quillon;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Knows where in the streets there is room for one more vehicle. What it has named is kept for a few seconds, until the vehicle stands there.</summary>
public sealed class Roadside(WorldVehicles vehicles, Roadway roadway, CitySurvey city, Clock time)
{
    /// <summary>Above the ground, for a vehicle that nobody has parked there: the springs take it.</summary>
    public static readonly Vector3 Drop = new(0, 0.08f, 0);

    private const float Apart = 6, BayLength = 5.7f; // metres, between the middles of two vehicles and of two bays
    private const float Step = 2, Gap = 0.4f, OtherLane = 10, Sight = 190; // metres; the third is how much farther one goes rather than cross the street
    private const float PromiseSeconds = 10;

    private readonly List<(Vector2 Place, float HalfLength, double Until)> _promised = [];
    private readonly List<Footprint> _strangers = [];
    private readonly List<Lane> _lanes = [];
    private (Vector2 Place, Vector2 Facing)[]? _kerbs; // null until somebody asks

    /// <summary>The nearest place at the side of a street, where it can stay.</summary>
    public PointData FindKerb(Vector2 near, uint modelId)
    {
        _kerbs ??= [.. ParkingPlan.PlacesIn(city.Plan, city.Lanes).Select(static place => (place.Place, place.Facing))];
        var halfLength = WorldVehicles.ConfigOf(modelId).LocalBounds.Scale.Z / 2;
        var (best, least) = (_kerbs[0], float.MaxValue);
        for (var i = 0; i < _kerbs.Length; i++)
        {
            if (Vector2.DistanceSquared(_kerbs[i].Place, near) is var distance && distance < least && (halfLength < BayLength / 2 || IsBetweenBays(i)) && IsFree(_kerbs[i].Place))
                (best, least) = (_kerbs[i], distance);
        }

        return Promise(best.Place, best.Facing, halfLength);

        bool IsFree(Vector2 place) => !vehicles.IsNear(place, Apart) && !IsPromised(place, halfLength) && (city.Streets is null || !roadway.IsTaken(place, asking: null));
    }

    /// <summary>The nearest place in a lane or on a dust road, to drive off at once.</summary>
    public PointData FindLane(Vector2 near, uint modelId)
    {
        var size = WorldVehicles.ConfigOf(modelId).LocalBounds.Scale / 2;
        _lanes.Clear();
        city.Lanes.CollectNear(near, _lanes);
        _lanes.AddRange(city.Lanes.Tracks.Where(track => track.DistanceTo(near) < Sight));
        _lanes.Add(city.Lanes.Near(near)); // it may be far, and lead nowhere
        var nearest = _lanes.MinBy(lane => lane.DistanceTo(near))!;
        var (best, along, least) = (nearest, nearest.Along(near), float.MaxValue);
        foreach (var lane in _lanes)
        {
            for (var at = Math.Max(lane.Open.From, 0) + size.Z; at < Math.Min(lane.Open.To, lane.Length) - size.Z; at += Step)
            {
                var distance = Vector2.Distance(lane.At(at), near) + (lane == nearest ? 0 : OtherLane);
                if (distance < least && IsFree(lane, at))
                    (best, along, least) = (lane, at, distance);
            }
        }

        var place = best.At(along);
        return Promise(place, best.Direction, size.Z, best.LiftAt(place, city.Plan.Terrain));

        bool IsFree(Lane lane, float middle)
        {
            _strangers.Clear();
            roadway.CollectStrangers(lane.At(middle), size.Z + Gap, _strangers);
            for (var at = middle - size.Z; at <= middle + size.Z; at++)
            {
                var part = lane.At(at);
                if (_strangers.Exists(stranger => stranger.IsWithin(size.X + Gap, part)) || roadway.IsTaken(part, asking: null))
                    return false;
            }

            return !IsPromised(lane.At(middle), size.Z);
        }
    }

    /// <summary>In a lane too, for somebody who wants it there and then. Where none is in sight, it stands beside them: the open country is all room.</summary>
    public PointData FindBeside(Vector2 near, uint modelId)
    {
        var lane = FindLane(near, modelId);
        if (Vector2.Distance(near, new(lane.Position.X, lane.Position.Z)) < Sight)
            return lane;

        var halfLength = WorldVehicles.ConfigOf(modelId).LocalBounds.Scale.Z / 2;
        do
            near.X += Apart;
        while (vehicles.IsNear(near, Apart) || IsPromised(near, halfLength));
        return Promise(near, Vector2.UnitY, halfLength);
    }

    /// <summary>Beside them stands nothing that belongs to the scenery.</summary>
    private bool IsBetweenBays(int kerb) => kerb > 0 && kerb < _kerbs!.Length - 1
        && Vector2.Distance(_kerbs[kerb - 1].Place, _kerbs[kerb].Place) < BayLength && Vector2.Distance(_kerbs[kerb + 1].Place, _kerbs[kerb].Place) < BayLength;

    private bool IsPromised(Vector2 place, float halfLength)
    {
        _promised.RemoveAll(promise => promise.Until < time.RealTime);
        return _promised.Exists(promise => Vector2.Distance(promise.Place, place) < Math.Max(Apart, promise.HalfLength + halfLength + Gap));
    }

    private PointData Promise(Vector2 place, Vector2 facing, float halfLength, float lift = 0)
    {
        _promised.Add((place, halfLength, time.RealTime + PromiseSeconds));
        var (position, rotation) = city.Plan.Terrain.PoseAt(place, facing);
        return new(position + Drop + Vector3.UnitY * lift, rotation);
    }
}
