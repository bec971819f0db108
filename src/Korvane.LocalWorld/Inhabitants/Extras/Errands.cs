using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Physics.Navigation;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inhabitants.Extras;

/// <summary>Calls people for an errand, and finds their way to whoever needs them.</summary>
public sealed class Errands(Townsfolk townsfolk, CitySurvey city, Roadway roadway, FrameTasks tasks, Clock time, RandomSource random)
{
    private const float OutOfSight = 35, OnTheSpot = 2.5f, Pavement = 3, Corner = 0.6f, Kerb = 0.06f; // metres
    private const int Tries = 8;

    private readonly List<FootwayPoint> _points = [];
    private Navigator? _navigator;

    public Extra Call(Vector3 place, float heading = 0)
    {
        var extra = new Extra(townsfolk, tasks, time, roadway);
        extra.Body.Appear(place, heading);
        return extra;
    }

    /// <summary>
    /// From down the street to a place on the ground. Where no street leads, as on a roof or in a room, it begins a few
    /// steps away.
    /// </summary>
    public Vector3[] FindWayTo(Vector3 goal)
    {
        var (path, terrain) = (new NavigationPath(), city.Plan.Terrain);
        _navigator ??= new Navigator(city.Ways) { IgnoresCosts = true };
        var isOnStreet = _navigator.Sample(goal, Pavement, out _) && MathF.Abs(goal.Y - LandAt(goal)) < 1;
        for (var i = 0; isOnStreet && i < Tries; i++)
        {
            var from = goal + Vector3.Transform(Vector3.UnitZ * OutOfSight, Rotations.FromEuler(0, random.Range(0f, 360), 0));
            if (_navigator.CalculatePath(from, goal, path) && path.Length is > OutOfSight / 2 and < OutOfSight * 1.6f)
                return [.. Enumerable.Range(0, path.CornerCount).Select(corner => OnGround(KeepOffWalls(path[corner]))), goal];
        }

        return [goal + Vector3.UnitX * OnTheSpot, goal];

        float LandAt(Vector3 place) => terrain.LandAt(new(place.X, place.Z));
        Vector3 OnGround(Vector3 place) => place with { Y = goal.Y + LandAt(place) - LandAt(goal) };
    }

    /// <summary>Round the houses, or straight on where no way is known.</summary>
    public Vector3[] FindWay(Vector3 from, Vector3 goal)
    {
        var path = new NavigationPath();
        _navigator ??= new Navigator(city.Ways) { IgnoresCosts = true };
        return _navigator.CalculatePath(from, goal, path)
            ? [.. Enumerable.Range(1, Math.Max(path.CornerCount - 1, 0)).Select(corner => GoOn(from, KeepOffWalls(path[corner]))), GoOn(from, goal)] : [goal];
    }

    /// <summary>Out on the pavement and down the street: the first metres of that.</summary>
    public Vector3[] FindWayAlong(Vector3 from, float metres)
    {
        var place = new Vector2(from.X, from.Z);
        if (WayNear(place) is not { } way)
            return [from];

        var (start, one, other) = (way.Nearest(place), way.From.Place, way.To.Place);
        var end = Vector2.Distance(start, one) > Vector2.Distance(start, other) ? one : other;
        return [.. Begin(from, [.. FindWay(from, new(start.X, from.Y, start.Y)), GoOn(from, new(end.X, 0, end.Y))], metres)];
    }

    /// <summary>A step towards somebody on the street, around houses. The goal itself where no way is known.</summary>
    /// <param name="path">Kept by whoever walks, and found anew when this is called.</param>
    public Vector3 FindCorner(Vector3 from, Vector3 goal, NavigationPath path)
    {
        _navigator ??= new Navigator(city.Ways) { IgnoresCosts = true };
        var corner = goal;
        if (_navigator.CalculatePath(from, goal, path))
        {
            // Whoever stands on a corner already needs the next one.
            for (var i = path.CornerCount - 1; i > 0 && Vector3.Distance(path[i] with { Y = from.Y }, from) > Corner; i--)
                corner = path[i];
        }

        return corner;
    }

    /// <summary>Where the feet are of somebody who walks there. The net of ways knows stairs and bridges, and cuts through slopes.</summary>
    public Vector3 OnGround(Vector3 place)
    {
        _navigator ??= new Navigator(city.Ways) { IgnoresCosts = true };
        var land = city.Plan.Terrain.LandAt(new(place.X, place.Z)) + Kerb;
        return place with { Y = _navigator.Sample(place with { Y = land }, Pavement / 2, out var way) ? Math.Max(land, way.Y) : land };
    }

    /// <summary>Nobody cuts through a car, and one that comes pushes them along.</summary>
    public Vector3 BesideCars(Vector3 place, float stride)
    {
        var on = new Vector2(place.X, place.Z);
        foreach (var thing in roadway.BarriersNear(on))
            on = Steering.OutOf(thing, on, stride);
        return new(on.X, place.Y, on.Y);
    }

    private static IEnumerable<Vector3> Begin(Vector3 from, Vector3[] way, float metres)
    {
        for (var i = 0; i < way.Length && metres > 0; i++)
        {
            var next = Smooth.MoveTowards(from, way[i], metres);
            metres -= Vector3.Distance(from, way[i]);
            yield return from = next;
        }
    }

    /// <summary>Pavements lie above the land by as much as the feet do now.</summary>
    private Vector3 GoOn(Vector3 from, Vector3 place) =>
        place with { Y = from.Y + city.Plan.Terrain.LandAt(new(place.X, place.Z)) - city.Plan.Terrain.LandAt(new(from.X, from.Z)) };

    /// <summary>Corners of the net lie at the very walls, where pillars and baskets are.</summary>
    private Vector3 KeepOffWalls(Vector3 corner)
    {
        var place = new Vector2(corner.X, corner.Z);
        return WayNear(place)?.Nearest(place) is { } free && Vector2.Distance(free, place) < Pavement ? new(free.X, corner.Y, free.Y) : corner;
    }

    private Footway? WayNear(Vector2 place)
    {
        _points.Clear();
        city.Streets?.Footways.CollectNear(place, _points);
        return Footways.FindNearest(_points, place);
    }
}
