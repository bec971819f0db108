using System.Numerics;
using System.Runtime.InteropServices;
using Korvane.Content.City;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.TimeSynchronization;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>
/// Keeps as many people on the streets around each player as the district and the hour ask for. There are only a few:
/// whoever is out of everybody's sight turns up where somebody is missing.
/// </summary>
public sealed class StreetLife(
    NetworkServer server, WorldPlayers players, WorldVehicles vehicles, CitySurvey city, CityClock clock,
    FrameTasks tasks, RandomSource random, LocalWorldOptions options) : IScopeStart, IUpdate
{
    private const float SecondsBetweenCounts = 0.5f;

    private readonly StreetLifeConfig _config = new();
    private readonly List<FootwayPoint> _near = [];
    private readonly Dictionary<WorldPlayer, Vector2> _lastPlaces = [];
    private Street? _street; // null until the city is surveyed
    private float _toCount;

    /// <summary>Where everybody stands who is on foot: people and players.</summary>
    public ReadOnlySpan<Vector2> OnFoot => _street is null ? [] : CollectionsMarshal.AsSpan(_street.OnFoot);

    public void OnScopeStart()
    {
        if (!options.IsInhabited)
            return;

        tasks.Detach(SurveyAsync());
        players.Spawning += player => Fill(player, isSeen: false);
        players.Leaving += player => _lastPlaces.Remove(player);
    }

    public void Update(float delta)
    {
        if (_street is null || players.All.Count == 0)
            return;

        _street.Update(delta);
        _toCount -= delta;
        if (_toCount > 0)
            return;

        _toCount = SecondsBetweenCounts;
        foreach (var player in players.All)
        {
            if (!player.HasEntered)
                continue;

            // Whoever is moved to another street arrives there behind a curtain.
            var hasJumped = Vector2.Distance(_lastPlaces.GetValueOrDefault(player), player.Place) > _config.PeopleReach;
            _lastPlaces[player] = player.Place;
            Fill(player, isSeen: !hasJumped);
        }
    }

    /// <summary>False when nobody of that network id lives here.</summary>
    public bool TryStrike(NetworkHitData hit)
    {
        if (_street?.People.Find(person => person.Body.Networked.NetId == hit.Receiver) is not { } person)
            return false;

        person.Body.Networked.Object.Get<NetworkHealth>().Server.RpcHit(hit with { Amount = -hit.Amount });
        person.Strike();
        return true;
    }

    /// <summary>Null when nobody of that network id lives here.</summary>
    public string? NameOf(uint netId) =>
        _street?.People.Find(person => person.Body.Networked.NetId == netId) is { } person
            ? TownNames.Of(person.Body.Networked.Object.Get<SyncDataFromServer>())
            : null;

    private async Task SurveyAsync()
    {
        _street = new Street(await city.GetPlanAsync(), await city.GetFootwaysAsync(), players, vehicles, random, _config);
        foreach (var player in players.All.Where(static player => player.Object is not null))
            Fill(player, isSeen: false);
    }

    /// <param name="isSeen">The player looks on, so people turn up one by one and out of sight.</param>
    private void Fill(WorldPlayer player, bool isSeen)
    {
        if (_street is null || Districts.At(player.Place) is not { } district)
            return;

        var place = player.Place;
        var wanted = (int)Math.Min(StreetDensity.PeopleIn(district, clock.DayPart) * _config.Hectares, _config.MostPeopleNearPlayer);
        var missing = wanted - CountNear(place);
        if (missing <= 0)
            return;

        _near.Clear();
        _street.CollectNear(place, _near);
        for (var tries = isSeen ? 6 : missing * 10; tries > 0 && missing > 0 && _near.Count > 0; tries--)
        {
            var way = random.Pick(random.Pick(_near).Ways);
            var along = random.Range(0, way.Length);
            if (way.IsCrossing || !MayAppear(player, way.From.Place + way.Direction * along, isSeen))
                continue;

            (FindForgotten() ?? Invite()).Appear(way, along);
            missing = isSeen ? 0 : missing - 1;
        }
    }

    private bool MayAppear(WorldPlayer player, Vector2 place, bool isSeen)
    {
        var way = place - player.Place;
        var distance = way.Length();
        if (distance > _config.PeopleReach)
            return false;
        if (!isSeen)
            return distance > 4;

        var forward = player.Object!.Object.Transform.Forward;
        var isBehind = Vector2.Dot(way, new Vector2(forward.X, forward.Z)) < 0;
        return distance > (isBehind ? _config.AppearsBehind : _config.AppearsInFront);
    }

    private int CountNear(Vector2 place)
    {
        var count = 0;
        foreach (var person in _street!.People)
            count += Vector2.DistanceSquared(person.Place, place) < _config.PeopleReach * _config.PeopleReach ? 1 : 0;
        return count;
    }

    private Pedestrian? FindForgotten()
    {
        foreach (var person in _street!.People)
        {
            var isForgotten = true;
            foreach (var player in players.All)
                isForgotten &= player.Object is null || Vector2.Distance(player.Place, person.Place) > _config.ForgottenBeyond;
            if (isForgotten)
                return person;
        }

        return null;
    }

    /// <summary>Somebody new moves to the city.</summary>
    private Pedestrian Invite()
    {
        var built = Inhabitant.Invite(server, players, random);
        var spread = random.Range(-_config.WalkSpeedSpread, _config.WalkSpeedSpread);
        var person = new Pedestrian(new Inhabitant(built), _street!, _config.WalkSpeed + spread);
        _street!.People.Add(person);
        return person;
    }
}
