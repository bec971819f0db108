using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>
/// Keeps as many people on the streets around each player as district, hour and weather ask for. There are only a few:
/// whoever is out of everybody's sight turns up where somebody is missing.
/// </summary>
public sealed class StreetLife(Townsfolk townsfolk, Onlookers onlookers, WorldVehicles vehicles, Roadway roadway, CitySurvey city,
    CityClock clock, RandomSource random, LocalWorldOptions options) : IScopeStart, IUpdate
{
    private const float SecondsBetweenCounts = 0.4f, LongestStep = 0.25f; // whatever a busy machine takes longer, people wait, and don't leap into each other
    private const float NearestOnArrival = 5, NearestLater = 18, ShareInFront = 0.5f, ShareHidden = 0.25f, ShareToSpare = 0.02f, HalfView = 0.8f; // metres; radians
    private const float HearsHorns = 14, FleesFights = 7, FleesShots = 45, FleeMetres = 8;
    private const int TriesWhileSeen = 5, TriesOnArrival = 10;

    private readonly StreetLifeConfig _config = new();
    private Street? _street; // both are null until the city is surveyed
    private Newcomers? _newcomers;
    private bool _hasNeighbours;
    private readonly List<(float Distance, Pedestrian Who)> _forgotten = []; // the farthest last
    private float _counts;
    private int _next, _unneeded;
    private double _toSearch;

    internal IReadOnlyList<Pedestrian> People => _street?.People ?? [];

    public void OnScopeStart() => vehicles.Honked += vehicle => Frighten(new(vehicle.Position.X, vehicle.Position.Z), HearsHorns, flees: false);

    public void Update(float delta)
    {
        if (!options.IsInhabited || onlookers.All.Count == 0 || city.Streets is not { } streets)
            return;

        _street ??= new Street(streets, onlookers, roadway, random, _config);
        _street.Update(Math.Min(delta, LongestStep), clock.Now);
        foreach (var onlooker in onlookers.All)
        {
            if (!onlooker.HasArrived)
                continue;

            _toSearch = 0; // whoever was around until now is free
            Fill(_street, onlooker);
        }

        // One player after the other, so that many cost no more at once than a few.
        for (_counts += delta * onlookers.All.Count / SecondsBetweenCounts; _counts >= 1; _counts--)
            Count(_street, onlookers.All[_next++ % onlookers.All.Count]);
    }

    private void Count(Street street, Onlooker onlooker)
    {
        if (street.Time >= _toSearch)
            SearchForgotten();
        if (Fill(street, onlooker) < 0 && FindUnseenNear(onlooker) is { } surplus)
            _forgotten.Add((float.PositiveInfinity, surplus)); // the first who is needed elsewhere
        if (_unneeded <= 0 || FindForgotten(_config.PeopleReach * 2) is not { } spare)
            return;

        _unneeded--;
        spare.Leave();
        street.Remove(spare);
        townsfolk.SendHome(spare.Body.Networked);
    }

    /// <summary>False when nobody of that network id lives here.</summary>
    public bool TryStrike(NetworkHitData hit)
    {
        if (townsfolk.Find(hit.Receiver) is Resident { Struck: { } struck, Position: var place })
        {
            struck(hit);
            Frighten(new(place.X, place.Z), FleesFights, flees: true);
            return true;
        }

        if (_street?.People.Find(person => person.Body.Networked.NetId == hit.Receiver) is not { } person)
            return false;

        person.Body.ShowHit(hit);
        person.Strike(isHeavy: hit.HitType == EHitType.Firearm);
        Frighten(person.Place, FleesFights, flees: true);
        return true;
    }

    public void HearShot(Vector3 place)
    {
        Frighten(new(place.X, place.Z), FleesShots, flees: true);
        foreach (var resident in townsfolk.All)
        {
            if (resident.Startled is { } startled && Vector3.Distance(resident.Position, place) < FleesShots)
                startled();
        }
    }

    /// <summary>Somebody on the street stands still and goes only where they are taken. Null for those who aren't on the street.</summary>
    internal (Inhabitant Body, InCustody Hold)? Detain(uint netId)
    {
        if (_street?.People.Find(person => person.Body.Networked.NetId == netId) is not { } person)
            return null;

        var hold = new InCustody();
        person.Leave();
        person.Begin(hold);
        person.Body.ShowStanding();
        return (person.Body, hold);
    }

    /// <summary>Off the streets, such as to jail; also somebody who was there for an errand only.</summary>
    internal void TakeAway(NetworkObject body)
    {
        if (_street?.People.Find(person => person.Body.Networked == body) is { } person)
        {
            person.Leave();
            _street.Remove(person);
        }

        townsfolk.SendHome(body);
    }

    private void Frighten(Vector2 cause, float metres, bool flees)
    {
        foreach (var person in People)
        {
            var way = person.Place - cause;
            if (way.Length() > metres || person.Pastime is { IsUrgent: true } || person.IsCrossing)
                continue;

            if (person.Pastime is Visit visit && visit.Haunt.Before != visit.Haunt.Place)
                person.Manners.Gesture("scold", 2.6f);
            else
                person.Begin(new Fright(cause, flees && way != default ? person.Place + Vector2.Normalize(way) * FleeMetres : null));
        }
    }

    /// <returns>How many are still missing; negative when there are too many.</returns>
    private int Fill(Street street, Onlooker onlooker)
    {
        if (!_hasNeighbours && Neighbour.AreNear(onlooker.Place))
            InviteNeighbours(street);
        if (onlooker is { KnowsNeighbours: false, Player.HasEntered: true } && Neighbour.AreNear(onlooker.Place))
            IntroduceNeighbours(street, onlooker);

        // From a courtyard nobody sees the street, nor the other way round.
        var court = street.CourtAt(onlooker.Place);
        var hectares = court is null ? _config.Hectares : (court.Max.X - court.Min.X) * (court.Max.Y - court.Min.Y) / 10_000;
        var missing = (int)(Math.Min(onlooker.Density * hectares, _config.MostPeopleNearPlayer) * (street.IsRaining
            ? _config.ShareInRain : 1));
        foreach (var person in street.PeopleNear(onlooker.Focus, _config.PeopleReach))
            missing -= person.IsPasserBy && person.Court == court && Vector2.Distance(person.Place, onlooker.Focus) < _config.PeopleReach ? 1 : 0;

        _newcomers ??= new Newcomers(street, FindSomebody);
        _newcomers.FillPosts(onlooker);
        for (var tries = onlooker.HasArrived ? missing * TriesOnArrival : TriesWhileSeen; tries > 0 && missing > 0; tries--)
        {
            var place = PlaceFor(onlooker);
            if (!onlooker.HasArrived || !onlooker.HasHouseBefore(place) || random.Chance(ShareHidden))
                missing -= _newcomers.PutNear(place, missing, court);
        }

        if (court is null)
            PutBehindArches(street, onlooker);
        return missing;
    }

    /// <summary>Whoever looks through an arch sees that somebody lives behind it, and some of them come out.</summary>
    private void PutBehindArches(Street street, Onlooker onlooker)
    {
        const float Sight = 45; // metres
        if (street.IsNight || street.Plan.BlockAt(onlooker.Place) is not { } block)
            return;

        foreach (var arch in street.ArchesOf(block))
        {
            if (Vector2.Distance(arch.Mouth, onlooker.Place) < Sight && Whims.CountIn(street, block) < Whims.MostInCourt)
                _newcomers!.PutNear(new(random.Range(block.Min.X, block.Max.X), random.Range(block.Min.Y, block.Max.Y)), 1, block);
        }
    }

    /// <summary>Who arrives shall be among people at once, so most are near, and many in front.</summary>
    private Vector2 PlaceFor(Onlooker onlooker)
    {
        var distance = onlooker.HasArrived
            ? float.Lerp(NearestOnArrival, _config.PeopleReach * 0.55f, MathF.Pow(random.Value, 1.4f))
            : random.Range(NearestLater, _config.PeopleReach - 1);
        var (sin, cos) = MathF.SinCos(random.Range(-1f, 1) * (random.Chance(ShareInFront) ? HalfView : MathF.PI));
        var ahead = onlooker.Forward.LengthSquared() > 0.1f ? Vector2.Normalize(onlooker.Forward) : Vector2.UnitY;
        return onlooker.Focus + (ahead * cos + new Vector2(ahead.Y, -ahead.X) * sin) * distance;
    }

    private Pedestrian FindSomebody() => FindForgotten(_config.PeopleReach) ?? Invite(Habit.OfStrangers);

    /// <summary>The farthest whom nobody would miss.</summary>
    private Pedestrian? FindForgotten(float beyond)
    {
        if (_street!.Time >= _toSearch)
            SearchForgotten();
        while (_forgotten.Count > 0 && _forgotten[^1].Distance > beyond)
        {
            var (distance, person) = _forgotten[^1];
            _forgotten.RemoveAt(_forgotten.Count - 1);
            // Since the search somebody may have come near.
            if (person.Cell is not null && (float.IsPositiveInfinity(distance) || DistanceToFocus(person) > beyond) && IsUnseen(person))
                return person;
        }

        return null;
    }

    /// <summary>Now and then, since it asks everybody.</summary>
    private void SearchForgotten()
    {
        _toSearch = _street!.Time + SecondsBetweenCounts;
        // Whoever would have turned up elsewhere by now isn't needed. A few stay, since somebody new costs more than a walk.
        _unneeded = -(int)(_street.People.Count * ShareToSpare);
        foreach (var (distance, _) in _forgotten)
            _unneeded += distance > _config.PeopleReach * 2 ? 1 : 0;
        _forgotten.Clear();
        foreach (var person in _street.People)
        {
            if (DistanceToFocus(person) is var distance && distance > _config.PeopleReach && IsUnseen(person))
                _forgotten.Add((distance, person));
        }

        _forgotten.Sort(static (one, other) => one.Distance.CompareTo(other.Distance));
    }

    private Pedestrian? FindUnseenNear(Onlooker onlooker)
    {
        var (found, farthest) = (default(Pedestrian), NearestLater);
        foreach (var person in _street!.PeopleNear(onlooker.Focus, _config.PeopleReach))
        {
            if (Vector2.Distance(onlooker.Focus, person.Place) is var distance && distance > farthest && IsUnseen(person))
                (found, farthest) = (person, distance);
        }

        return found ?? FindForgotten(NearestLater);
    }

    private float DistanceToFocus(Pedestrian person)
    {
        var least = float.MaxValue;
        foreach (var onlooker in onlookers.All)
            least = Math.Min(least, Vector2.DistanceSquared(onlooker.Focus, person.Place));
        return MathF.Sqrt(least);
    }

    private bool IsUnseen(Pedestrian person) => person.Habit.Home is null && !onlookers.Notice(person.Place, _config.PeopleReach);

    private Pedestrian Invite(Habit habit, Neighbour? who = null)
    {
        var body = townsfolk.Invite(who);
        var person = new Pedestrian((Resident)townsfolk.Find(body.NetId)!, new Inhabitant(body), _street!, habit);
        _street!.People.Add(person);
        return person;
    }

    /// <summary>On Ferry Square nobody stays a stranger for long.</summary>
    private void IntroduceNeighbours(Street street, Onlooker onlooker)
    {
        onlooker.KnowsNeighbours = true;
        foreach (var person in street.People.Where(static person => person.Habit.Home is not null))
            townsfolk.Introduce(person.Body.Networked.NetId, onlooker.Player);
    }

    private void InviteNeighbours(Street street)
    {
        _hasNeighbours = true;
        foreach (var (who, habit, place) in NeighbourHabits.On(street))
        {
            var person = Invite(habit, who);
            person.Appear(street.WayNear(place)!.Value, place, _config.WalkSpeed.Least);
            person.Manners.HasUmbrella = true;
        }
    }
}
