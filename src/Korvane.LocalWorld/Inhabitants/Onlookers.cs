using System.Numerics;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.TimeSynchronization;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Those for whom the streets are alive: the players, and what each can see.</summary>
public sealed class Onlookers(WorldPlayers players, CitySurvey city, CityClock clock) : IScopeStart, IUpdate
{
    internal List<Onlooker> All { get; } = [];

    public void OnScopeStart()
    {
        players.Spawning += player => All.Add(new Onlooker(player));
        players.Leaving += player => All.RemoveAll(onlooker => onlooker.Player == player);
    }

    public void Update(float delta)
    {
        if (city.Streets is not { } streets)
            return;

        foreach (var onlooker in All)
            onlooker.Update(delta, streets.Plan, clock);
    }

    internal Onlooker? Nearest(Vector2 place)
    {
        Onlooker? nearest = null;
        foreach (var onlooker in All)
        {
            if (nearest is null || Vector2.DistanceSquared(onlooker.Place, place) < Vector2.DistanceSquared(nearest.Place, place))
                nearest = onlooker;
        }

        return nearest;
    }

    /// <summary>Somebody would see a thing turn up or vanish there.</summary>
    /// <param name="farthest">Metres beyond which the thing is too small to be noticed.</param>
    internal bool Notice(Vector2 place, float farthest)
    {
        foreach (var onlooker in All)
        {
            if (!onlooker.HasArrived && Vector2.Distance(onlooker.Place, place) < farthest && onlooker.Sees(place))
                return true;
        }

        return false;
    }
}
