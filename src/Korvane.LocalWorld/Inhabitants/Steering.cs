using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Leads one person round things and people, and keeps them out of walls and off the road.</summary>
internal sealed class Steering(Street street)
{
    /// <summary>Half the width of somebody.</summary>
    public const float Shoulders = 0.27f;

    private const float Sight = 5, Stride = 1.5f; // metres that are known around a place, and that it holds for
    private const float ThingsFrom = 1.3f, PeopleFrom = 2.4f, Berth = 0.2f, AroundCamera = 1.2f;
    private const float FarthestEye = 7; // metres from somebody to a player whose camera is in the way
    private const float LeastRoom = 0.15f; // between the middle of somebody and a vehicle that they squeeze past
    private const float KeepsRight = 0.12f, TrySeconds = 2, SecondsBetweenLooks = 0.3f;

    private readonly List<Footprint> _things = new(32), _kerbs = new(16);
    private int _furniture; // so many of the things come before the vehicles
    private Vector2 _seenAt;
    private Footway? _seenOn;
    private int _side; // that is tried because the other had no room: 1 right, −1 left
    private double _triesUntil, _nextLook;

    /// <summary>The direction to take for a goal.</summary>
    public Vector2 Towards(Pedestrian who, Vector2 goal)
    {
        var (place, distance) = (who.Place, Vector2.Distance(who.Place, goal));
        if (distance < 0.01f)
            return who.Ahead;

        LookAround(who);
        var straight = (goal - place) / distance;
        var aside = 0f;
        foreach (var thing in _things)
        {
            // Along walls people just slide.
            if (thing.Radius > 0)
                aside += Evade(thing.Nearest(place) - place, thing.Radius, straight, Math.Min(ThingsFrom, distance));
        }

        foreach (var other in street.PeopleNear(place, PeopleFrom * 1.5f))
        {
            // Who goes the same way as quickly is never reached.
            if (Vector2.DistanceSquared(other.Place, place) < PeopleFrom * PeopleFrom * 2 && other != who && other != who.Company
                && Vector2.Dot(other.Ahead, straight) * other.Pace < who.Speed * 0.95f)
                aside += Evade(other.Place - place, Shoulders, straight, Math.Min(PeopleFrom, distance * 1.6f));
        }

        foreach (var player in street.Onlookers.Near(place, FarthestEye))
        {
            if (player.IsOnFoot)
                aside += Evade(player.Place - place, Shoulders * 2, straight, PeopleFrom) + Evade(player.Eye - place,
                    AroundCamera, straight, PeopleFrom) / 2;
        }

        if (who.IsHeldUp && street.Time > _triesUntil)
            (_side, _triesUntil) = (aside > 0 ? -1 : 1, street.Time + TrySeconds);
        return Vector2.Normalize(straight + new Vector2(straight.Y, -straight.X) * Math.Clamp(aside, -2.5f, 2.5f));
    }

    /// <summary>The nearest place to a wanted one where there is room.</summary>
    public Vector2 Fit(Pedestrian who, Vector2 place, float delta)
    {
        const float GivesWay = 1.5f; // metres a second: as quickly as they walk, or those on a slow machine would press into each other
        var (pushed, most) = (place, GivesWay * delta);
        foreach (var other in street.PeopleNear(place, 2 * Shoulders))
        {
            if (other != who && Vector2.DistanceSquared(other.Place, place) < 4 * Shoulders * Shoulders)
                pushed = OutOf(new Footprint(other.Place, Shoulders), pushed, most);
        }

        foreach (var player in street.Onlookers.Near(place, 2))
            pushed = player.IsOnFoot ? OutOf(new Footprint(player.Place, Shoulders * 1.5f), pushed, most) : pushed;
        place += (pushed - place) * Math.Min(1, most / Math.Max(Vector2.Distance(pushed, place), 1e-4f));

        var stride = Vector2.Distance(who.Place, place); // a long one must not lead through a thing
        foreach (var thing in _things)
            place = thing.Radius > 0 ? OutOf(thing, place, stride) : place;
        for (var i = 0; i < _kerbs.Count && !who.IsCrossing && who.Pastime?.Ground is null; i++)
        {
            // Who is on the road may always step up.
            var (edge, way) = (_kerbs[i].To - _kerbs[i].From, who.Place - _kerbs[i].From);
            if (edge.X * way.Y - edge.Y * way.X > 0)
                place = OutOf(_kerbs[i], place, stride);
        }

        // Walls come last, or a car would press people through them.
        foreach (var wall in _things)
            place = wall.Radius == 0 ? Before(wall, who.Place, place, stride) : place;
        for (var i = _furniture; i < _things.Count; i++)
        {
            // Who is caught between a wall and a car gets out, and nobody else gets in.
            if (_things[i].IsWithin(LeastRoom, place) && !_things[i].IsWithin(LeastRoom, who.Place))
                return who.Place;
        }

        return place;
    }

    /// <summary>On the outer side of a wall, for who has been there. Who is inside may always come out.</summary>
    private static Vector2 Before(in Footprint wall, Vector2 was, Vector2 place, float stride)
    {
        var outwards = new Vector2(wall.To.Y - wall.From.Y, wall.From.X - wall.To.X);
        if (Vector2.Dot(was - wall.From, outwards) < 0)
            return place;
        if (!wall.Divides(was, place))
            return OutOf(wall, place, stride);

        outwards = Vector2.Normalize(outwards);
        return place + outwards * (Shoulders - Vector2.Dot(place - wall.From, outwards));
    }

    /// <returns>How much to bear to the right.</returns>
    private float Evade(Vector2 way, float radius, Vector2 straight, float from)
    {
        var (ahead, right) = (Vector2.Dot(way, straight), way.X * straight.Y - way.Y * straight.X);
        var (needed, gap) = (radius + Shoulders + Berth, way.Length() - radius - Shoulders);
        if (ahead <= 0.05f || gap > from || MathF.Abs(right) > needed)
            return 0;

        var side = street.Time < _triesUntil ? _side : right > KeepsRight ? -1 : 1;
        var overlap = needed + side * right;
        return side * 1.5f * overlap / Math.Max(ahead - radius / 2, 0.35f) * Math.Min(2 * (1 - gap / from), 1);
    }

    /// <summary>A little farther from a thing that somebody stands in.</summary>
    public static Vector2 OutOf(in Footprint thing, Vector2 place, float stride = 0)
    {
        const float Quickest = 0.1f;
        var way = place - thing.Nearest(place);
        var distance = way.Length();
        return distance < 1e-4f ? place : place + way / distance * Math.Clamp(thing.Radius + Shoulders - distance, 0, Math.Max(Quickest, stride));
    }

    private void LookAround(Pedestrian who)
    {
        // Cars come and go, which only matters where somebody sees it.
        if (_seenOn == who.Way && Vector2.DistanceSquared(_seenAt, who.Place) < Stride * Stride && (who.Manners.IsUnobserved || street.Time < _nextLook))
            return;

        (_seenOn, _seenAt, _nextLook) = (who.Way, who.Place, street.Time + SecondsBetweenLooks);
        _things.Clear();
        _kerbs.Clear();
        LookAround(street.FurnishingOf(who.Way.To.Block));
        if (who.Way.From.Block != who.Way.To.Block)
            LookAround(street.FurnishingOf(who.Way.From.Block));
        _furniture = _things.Count;
        foreach (var other in street.Roadway.OthersNear(_seenAt, Sight))
            Add(other.Shape);
        foreach (var driver in street.Roadway.DriversAt(_seenAt, Sight * 2))
        {
            if (driver.IsAtKerb)
                Add(driver.Shape);
            if (driver.Outing is { } outing)
                Add(outing.Ground);
        }
    }

    private void LookAround(Furnishing block)
    {
        block.CollectObstacles(_seenAt, Sight, _things);
        block.CollectKerbs(_seenAt, Sight, _kerbs);
    }

    private void Add(in Footprint thing)
    {
        if (thing.IsWithin(Sight, _seenAt))
            _things.Add(thing);
    }
}
