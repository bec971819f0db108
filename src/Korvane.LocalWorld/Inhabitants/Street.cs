using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Vehicles;
using Quillon.Maths;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Half a bench.</summary>
internal readonly record struct Seat(Vector2 Place, Vector2 Facing)
{
    public Vector2 InFront => Place + Facing * 0.55f;
}

/// <summary>
/// What somebody who walks along sees around: ways, benches, cars and other people. Lists are counted through, since the
/// enumerator of an interface would be garbage for each person and frame.
/// </summary>
internal sealed class Street(
    CityPlan plan, Footways footways, WorldPlayers players, WorldVehicles vehicles, RandomSource random, StreetLifeConfig config)
{
    private const float NearMetres = 7, TalkMetres = 3.5f, PassMetres = 1.3f, CarMetres = 16, HalfBench = 0.4f;
    private static readonly string[] Pauses = ["phone", "phone", "phone_call", "idle_arms_crossed", "idle_hands_on_hips"];

    private readonly HashSet<Seat> _taken = [];

    public List<Pedestrian> People { get; } = [];

    /// <summary>Where everybody stands who is on foot: people and players.</summary>
    public List<Vector2> OnFoot { get; } = [];

    public RandomSource Random => random;

    /// <summary>One step in the life of everybody here.</summary>
    public void Update(float delta)
    {
        OnFoot.Clear();
        foreach (var person in People)
            OnFoot.Add(person.Place);
        for (var i = 0; i < players.All.Count; i++)
            OnFoot.Add(players.All[i].Place);
        foreach (var person in People)
            person.Update(delta);
    }

    public Vector3 GroundAt(Vector2 place, Footway way) => footways.GroundAt(place, way);
    public void CollectNear(Vector2 place, List<FootwayPoint> found) => footways.CollectNear(place, found);
    public float NextWhim() => random.Range(config.MinSecondsBetweenWhims, config.MaxSecondsBetweenWhims);
    public void Leave(Seat seat) => _taken.Remove(seat);

    /// <summary>Any way on, but back to where somebody plays from far away. The same way back only from a dead end.</summary>
    public Footway ChooseWay(Footway before)
    {
        var isFar = NearestPlayer(before.To.Place) is var player && Vector2.Distance(player, before.To.Place) > config.PeopleReach * 0.8f;
        var (best, least) = (before.To.Ways[0], float.MaxValue);
        for (var i = 0; i < before.To.Ways.Count; i++)
        {
            var way = before.To.Ways[i];
            var cost = way.To == before.From ? float.MaxValue / 2 : isFar ? Vector2.Distance(way.To.Place, player) : random.Value;
            if (cost < least)
                (best, least) = (way, cost);
        }

        return best;
    }

    /// <summary>No car is about to cross the way.</summary>
    public bool IsFree(Footway crossing)
    {
        var middle = (crossing.From.Place + crossing.To.Place) / 2;
        foreach (var vehicle in vehicles.All)
        {
            var position = vehicle.Position;
            if (Vector2.DistanceSquared(new(position.X, position.Z), middle) < CarMetres * CarMetres && vehicle.DriverId is not null)
                return false;
        }

        return true;
    }

    /// <summary>1 to go round somebody on the right, −1 on the left, 0 when nobody stands in the way.</summary>
    public int SideToPass(Pedestrian who)
    {
        var (place, ahead) = (who.Place, Pedestrian.DirectionOf(who.Body.Heading));
        foreach (var other in OnFoot)
        {
            if (SideToPass(other - place, ahead) is not 0 and var side)
                return side;
        }

        return 0;
    }

    public Pastime? FindPastime(Pedestrian who)
    {
        if (FindPlayer(who.Place) is { } player)
            return new Greeting(() => player.Place);

        foreach (var other in People)
        {
            if (other == who || !other.IsFree || Vector2.Distance(other.Place, who.Place) > TalkMetres)
                continue;

            var talk = new Talk(who, other, random.Range(15, 45));
            other.Begin(talk);
            return talk;
        }

        if (FindSeat(who) is { } seat && _taken.Add(seat))
            return new Rest(seat, random.Range(30, 150));

        return new Pause(random.Pick(Pauses), random.Range(5, 15));
    }

    private static int SideToPass(Vector2 way, Vector2 ahead)
    {
        // Nobody is in their own way.
        if (way.LengthSquared() is > PassMetres * PassMetres or < 1e-4f || Vector2.Dot(Vector2.Normalize(way), ahead) < 0.6f)
            return 0;

        // Both pass on the right, unless the other is there already.
        return ahead.X * way.Y - ahead.Y * way.X < -0.35f ? -1 : 1;
    }

    private Vector2 NearestPlayer(Vector2 place)
    {
        var (nearest, least) = (place, float.MaxValue);
        for (var i = 0; i < players.All.Count; i++)
        {
            var player = players.All[i];
            if (player.Object is not null && Vector2.DistanceSquared(player.Place, place) is var distance && distance < least)
                (nearest, least) = (player.Place, distance);
        }

        return nearest;
    }

    private WorldPlayer? FindPlayer(Vector2 place)
    {
        for (var i = 0; i < players.All.Count; i++)
        {
            var player = players.All[i];
            if (player.HasEntered && Vector2.DistanceSquared(player.Place, place) < NearMetres * NearMetres)
                return player;
        }

        return null;
    }

    /// <summary>A free one beside the way, on the same side of the street.</summary>
    private Seat? FindSeat(Pedestrian who)
    {
        var props = plan.Props[who.Way.From.Block.Number];
        for (var i = 0; i < props.Count; i++)
        {
            var prop = props[i];
            if (prop.Kind != PropKind.Bench || Vector2.DistanceSquared(prop.Place, who.Place) > NearMetres * NearMetres)
                continue;

            var side = new Vector2(prop.Facing.Y, -prop.Facing.X) * (random.Chance(0.5f) ? HalfBench : -HalfBench);
            var seat = new Seat(prop.Place + side, prop.Facing);
            if (!_taken.Contains(seat))
                return seat;
        }

        return null;
    }
}
