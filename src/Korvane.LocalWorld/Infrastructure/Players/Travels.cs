using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Vehicles;
using Quillon.Maths;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Infrastructure.Players;

/// <summary>
/// Moves players: across the city, into rooms and out of them. Nobody else does. Somebody goes by their own wish, with <see cref="Go"/>;
/// all else takes them, whatever they are doing. Whoever is still loading the city goes as soon as they have, since there is no ground
/// for them yet.
/// </summary>
public sealed class Travels(
    WorldPlayers players, CitySurvey city, Situations situations, Seating seats, WorldVehicles vehicles, Roadside roadside) : IScopeStart
{
    /// <summary>Metres above the ground at which people are set down.</summary>
    public const float AboveKerb = 0.3f;

    /// <summary>Somebody goes by their own wish, or out of where they were stuck. The second takes somebody else the same way.</summary>
    public event Action<WorldPlayer, Action<WorldPlayer>>? Going;

    public event Action<WorldPlayer>? RoomLeft;

    /// <summary>Somebody is about to be taken elsewhere: who leads, holds or loads them lets go.</summary>
    public event Action<WorldPlayer>? Departing;

    /// <summary>Their machine has been told to take them there by itself.</summary>
    public event Action<WorldPlayer, Vector3>? Sent;

    /// <summary>They have got a room, and their machine begins to load it.</summary>
    public event Action<WorldPlayer>? RoomGiven;

    public void OnScopeStart() => players.Entered += static player => player.Visit<Journey>().Awaited?.Invoke();

    /// <summary>Whether somebody may go anywhere by their own wish: not in handcuffs or a cell, for one.</summary>
    public Refusal? Check(WorldPlayer player) => situations.Check(player, EPossibility.EnterToInterior);

    /// <summary>By their own wish, and with whoever is led by them.</summary>
    /// <param name="way">Takes somebody there.</param>
    /// <returns>False when they stay, and read why.</returns>
    public bool Go(WorldPlayer player, Action<WorldPlayer> way)
    {
        if (player.Answer(Check(player)) != EResult.Success)
            return false;

        Going?.Invoke(player, way);
        way(player);
        return true;
    }

    /// <summary>False from an order to go somewhere until they stand there.</summary>
    public static bool HasArrived(WorldPlayer player) => player.Visit<Journey>() is { Arrived: null, Awaited: null }
        && InteriorService.IsIndoors(player.Position) == player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0 };

    /// <summary>Behind the curtain, with the city loaded at the goal. Who is in a room leaves it.</summary>
    /// <param name="arrived">Called unless a newer order takes the player elsewhere.</param>
    public void Send(WorldPlayer player, Vector3 position, bool withVehicle = false, Action? arrived = null, float yaw = 0)
    {
        if (MustWait(player, () => Send(player, position, withVehicle, arrived, yaw)))
            return;

        player.Visit<Journey>().Arrived = () =>
        {
            ClearRoom(player); // not before, or they would fall
            arrived?.Invoke();
        };
        Departing?.Invoke(player);
        if (withVehicle)
            seats.DrivenBy(player)?.Networked.Object.Get<ReconcilingVehicleNetworkTransform>().Expect(position);
        else
            LeaveSeat(player);
        Sent?.Invoke(player, position);
        player.Get<NetworkCommonProvider>().Server.TargetBeginTeleport(
            new PointData(position, Rotations.FromEuler(0, yaw, 0)), withVehicle);
    }

    /// <summary>The newest order counts, whether it has to wait or not.</summary>
    private static bool MustWait(WorldPlayer player, Action order)
    {
        player.Visit<Journey>().Awaited = player.HasEntered ? null : order;
        return !player.HasEntered;
    }

    /// <summary>To the street or pavement next to a place; a driver who keeps the vehicle comes to where there is room for it.</summary>
    public void SendToStreet(WorldPlayer player, Vector2 place, bool withVehicle = false)
    {
        if (withVehicle && seats.DrivenBy(player) is { Config.Ref.Id: var model })
            SendDriver(player, roadside.FindLane(place, model));
        else
            Send(player, FindStreet(place));
    }

    /// <summary>At once, without the curtain: only to where the city around them already stands.</summary>
    public void Put(WorldPlayer player, Vector3 position)
    {
        Departing?.Invoke(player);
        LeaveSeat(player);
        player.Get<TrackedNetworkTransform>().ServerTeleport(position);
    }

    /// <summary>
    /// Out of whatever the player is stuck in: to the next street, or to the door of the room. A driver keeps the vehicle, which
    /// needs more room than a pavement has.
    /// </summary>
    /// <param name="arrived">Called when they stand there.</param>
    public void Free(WorldPlayer player, Action? arrived = null)
    {
        var state = player.Get<NetworkCommonProvider>().Server;
        var room = state.CurrentInterior;
        if (string.IsNullOrEmpty(room.SceneName))
        {
            FreeInStreet(player, new(player.Position.X, player.Position.Z), arrived);
            return;
        }

        // They never leave the room: its way out and whoever sits there for them stay.
        Going?.Invoke(player, other => Free(other));
        Departing?.Invoke(player);
        LeaveSeat(player);
        state.CurrentInterior = room with { Revision = room.Revision + 1, SpawnInPlace = false };
        arrived?.Invoke();
    }

    private void FreeInStreet(WorldPlayer player, Vector2 place, Action? arrived)
    {
        const float Far = 300; // metres; the open country has no kerbs to park at
        if (seats.DrivenBy(player) is not { Config.Ref.Id: var model })
        {
            var rescue = player.Visit<Rescue>();
            var goal = OffTheLane(FindStreet(place + rescue.StepAside(place)));
            rescue.Goal = goal;
            Going?.Invoke(player, other => Send(other, goal));
            Send(player, goal, arrived: arrived);
            return;
        }

        var kerb = roadside.FindKerb(place, model);
        SendDriver(player, Vector2.Distance(place, new(kerb.Position.X, kerb.Position.Z)) < Far ? kerb : roadside.FindLane(place, model), arrived);
    }

    /// <summary>Nobody is set down before a moving car.</summary>
    private Vector3 OffTheLane(Vector3 place)
    {
        const float BehindKerb = 0.9f;
        var on = new Vector2(place.X, place.Z);
        var lane = city.Lanes.Near(on);
        if (lane.DistanceTo(on) > lane.ToKerb)
            return place;

        var pavement = lane.At(lane.Along(on)) - lane.Left * (lane.ToKerb + BehindKerb);
        return new(pavement.X, Math.Max(place.Y, city.Plan.Terrain.LandAt(pavement) + AboveKerb), pavement.Y);
    }

    private void SendDriver(WorldPlayer player, PointData room, Action? arrived = null) =>
        Send(player, room.Position, withVehicle: true, arrived, Rotations.ToEuler(room.Rotation).Y);

    /// <param name="door">The place in the city that the room belongs to: all who enter there meet inside, and come out there.</param>
    public void EnterRoom(WorldPlayer player, string sceneName, EDimensionType type, Vector3 door, bool isPreview = false)
    {
        if (MustWait(player, () => EnterRoom(player, sceneName, type, door, isPreview)))
            return;

        Departing?.Invoke(player);
        LeaveSeat(player);
        player.Visit<Journey>().Arrived = null; // its end would be a way out of the room
        var state = player.Get<NetworkCommonProvider>().Server;
        if (!string.IsNullOrEmpty(state.CurrentInterior.SceneName))
            RoomLeft?.Invoke(player);
        state.CurrentInterior = new(state.CurrentInterior.Revision + 1, sceneName, type, door, SpawnInPlace: false, isPreview);
        RoomGiven?.Invoke(player);
    }

    public void LeaveRoom(WorldPlayer player, float yaw = 0)
    {
        var room = player.Get<NetworkCommonProvider>().CurrentInterior;
        if (!string.IsNullOrEmpty(room.SceneName))
            Send(player, room.SpawnPosition, yaw: yaw);
    }

    /// <summary>For rooms that are only shown: the player has stood at their door all the time.</summary>
    public void CloseRoom(WorldPlayer player)
    {
        if (player.Object is not null)
            ClearRoom(player);
    }

    internal void Arrive(WorldPlayer player)
    {
        var journey = player.Visit<Journey>();
        var arrived = journey.Arrived;
        journey.Arrived = null; // before the call, which may send them on
        arrived?.Invoke();
    }

    /// <summary>Or they would be carried back by the vehicle.</summary>
    private void LeaveSeat(WorldPlayer player)
    {
        if (seats.TryGetRide(player, out _, out _))
            seats.PutOut(player);
    }

    private void ClearRoom(WorldPlayer player)
    {
        var state = player.Get<NetworkCommonProvider>().Server;
        var old = state.CurrentInterior;
        if (string.IsNullOrEmpty(old.SceneName))
            return;

        state.CurrentInterior = new InteriorData(old.Revision + 1, null, old.Type, default, false, false);
        RoomLeft?.Invoke(player);
    }

    /// <summary>The place itself, or the next street when it lies below the ground, where somebody has fallen out of the city.</summary>
    public Vector3 FindFloor(Vector3 place) => CityBounds.IsBelow(city.Plan.Terrain, place) ? FindStreet(new(place.X, place.Z)) : place;

    /// <summary>The nearest place where people walk and nothing stands, a step away from its edge: that may be the railing above the water.</summary>
    public Vector3 FindStreet(Vector2 place)
    {
        const float AsFarAsItTakes = 20_000, Step = 1.6f;
        var (terrain, ways) = (city.Plan.Terrain, city.Ways);
        ways.Sample(new(place.X, terrain.LandAt(place), place.Y), AsFarAsItTakes, out var street);
        var way = new Vector3(street.X - place.X, 0, street.Z - place.Y);
        if (way.Length() > 0.1f && ways.Sample(street + Vector3.Normalize(way) * Step, Step / 2, out var inside))
            street = inside;
        return OnGround(FindRoom(street));
    }

    /// <summary>On a slope the net of ways cuts through the ground; on a bridge it lies above.</summary>
    private Vector3 OnGround(Vector3 street) => street with { Y = Math.Max(street.Y, city.Plan.Terrain.LandAt(new(street.X, street.Z))) + AboveKerb };

    /// <summary>A step or two away from somebody, where nothing and nobody stands; their own place where there is none, as on a roof.</summary>
    /// <param name="guest">Two who come at once get different sides.</param>
    public Vector3 FindBeside(WorldPlayer host, WorldPlayer guest)
    {
        const float Away = 1.5f, Shoulders = 1, Elbows = 0.5f;
        const int Sides = 8, Steps = 2;
        var room = new StandingRoom(city.Plan, host.Place, Away * (Steps + 1));
        for (var i = 0; i < Sides * Steps; i++)
        {
            var (sin, cos) = MathF.SinCos((guest.OrderedId + i) * MathF.Tau / Sides);
            var step = host.Position + new Vector3(sin, 0, cos) * (Away * (1 + i / Sides));
            if (!city.Ways.Sample(step, Away / 3, out var side)) // none lead through the open country
                side = step with { Y = city.Plan.Terrain.LandAt(new(step.X, step.Z)) };
            if (MathF.Abs(side.Y - host.Position.Y) < Away / 2 && room.IsFree(new(side.X, side.Z)) && !vehicles.All.Any(vehicle => vehicle.MetresTo(side) < Elbows)
                && !players.All.Any(other => other != guest && other.Object is not null && Vector3.Distance(other.Position, side) < Shoulders))
                return OnGround(side);
        }

        return host.Position;
    }

    /// <summary>The net of ways runs through whatever stands in a square, and up to the middle of each sight.</summary>
    private Vector3 FindRoom(Vector3 street)
    {
        const float Farthest = 60, Step = 1.5f;
        const int Ways = 12;
        var place = new Vector2(street.X, street.Z);
        if (new StandingRoom(city.Plan, place, Step).IsFree(place))
            return street;

        var room = new StandingRoom(city.Plan, place, Farthest);
        for (var i = 0; i < Farthest / Step * Ways; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Ways);
            if (city.Ways.Sample(street + new Vector3(sin, 0, cos) * (Step * (i / Ways + 1)), Step, out var near) && room.IsFree(new(near.X, near.Z)))
                return near;
        }

        return street;
    }

    private sealed class Journey
    {
        public Action? Arrived { get; set; } // null for who is on no way
        public Action? Awaited { get; set; } // null for who has loaded the city, or was ordered nowhere meanwhile
    }

    /// <summary>Whoever needs help again where the last one led was set down where nobody can stand.</summary>
    private sealed class Rescue
    {
        private const float Same = 12, Step = 30, Turn = 2.4f; // metres, and radians

        private int _again;

        public Vector3? Goal { get; set; } // null before the first

        public Vector2 StepAside(Vector2 place)
        {
            _again = Goal is { } last && Vector2.Distance(new(last.X, last.Z), place) < Same ? _again + 1 : 0;
            return new Vector2(MathF.Sin(_again * Turn), MathF.Cos(_again * Turn)) * (_again * Step);
        }
    }
}
