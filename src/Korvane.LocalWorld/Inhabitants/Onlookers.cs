using System.Numerics;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Those for whom the streets are alive: the players, and what each can see.</summary>
public sealed class Onlookers(WorldPlayers players, CitySurvey city, CityClock clock) : IScopeStart, IUpdate
{
    private const float Close = 40; // metres: most of those who ask live around a player

    private readonly PlaceIndex<Onlooker> _places = new(edge: 32);

    internal List<Onlooker> All { get; } = [];

    public void OnScopeStart()
    {
        players.Spawning += player => All.Add(new Onlooker(player));
        players.Leaving += player =>
        {
            All.RemoveAll(onlooker => onlooker.Player == player);
            Find();
        };
    }

    public void Update(float delta)
    {
        if (city.Streets is not { } streets)
            return;

        foreach (var onlooker in All)
            onlooker.Update(delta, streets.Plan, clock);
        Find();
    }

    /// <summary>Those within so many metres, and some who are a little farther.</summary>
    internal PlaceIndex<Onlooker>.Surroundings Near(Vector2 place, float metres) => _places.Around(place, metres);

    internal Onlooker? Nearest(Vector2 place)
    {
        if (NearestWithin(Close, place) is { } near)
            return near;

        var (nearest, least) = (default(Onlooker), float.PositiveInfinity);
        foreach (var onlooker in All)
        {
            if (Vector2.DistanceSquared(onlooker.Place, place) is var distance && distance < least)
                (nearest, least) = (onlooker, distance);
        }

        return nearest;
    }

    /// <summary>Null when nobody is near enough to see what somebody's hands and feet do.</summary>
    internal Onlooker? NearestInSight(Vector2 place) => NearestWithin(Close, place);

    internal Onlooker? NearestWithin(float metres, Vector2 place)
    {
        var (nearest, least) = (default(Onlooker), metres * metres);
        foreach (var onlooker in Near(place, metres))
        {
            if (Vector2.DistanceSquared(onlooker.Place, place) is var distance && distance <= least)
                (nearest, least) = (onlooker, distance);
        }

        return nearest;
    }

    private void Find()
    {
        _places.Clear();
        foreach (var onlooker in All)
            _places.Add(onlooker, onlooker.Place);
    }

    /// <summary>Somebody would see a thing turn up or vanish there.</summary>
    /// <param name="farthest">Metres beyond which the thing is too small to be noticed.</param>
    internal bool Notice(Vector2 place, float farthest)
    {
        foreach (var onlooker in Near(place, farthest))
        {
            if (!onlooker.HasArrived && Vector2.Distance(onlooker.Place, place) < farthest && onlooker.Sees(place))
                return true;
        }

        return false;
    }
}
