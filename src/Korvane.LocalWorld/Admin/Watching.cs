using System.Numerics;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Lets the staff fly, and watch others unseen, wherever those go.</summary>
public sealed class Watching(NetworkServer server, WorldPlayers players, Permissions permissions, Travels travels, ConsoleWords words) : IScopeStart, IUpdate
{
    private const float WidestRoom = 30; // metres

    private readonly List<WorldPlayer> _watchers = [];
    private bool _isLeading; // a watcher goes where the watched is, and stays one

    public void OnScopeStart()
    {
        words.Add("fly", "fly: through the air with Space and C, or down again", call => ToggleFly(Able(call, EPossibility.GodMode)), EAdminLevel.Helper);
        permissions.Lost += (person, possibility) =>
        {
            if (person is WorldPlayer player && player.Visit<Flight>() is var flight && (possibility == EPossibility.GodMode ? flight.IsOn : possibility == EPossibility.Spectate && flight.IsWatching))
                Land(player);
        };
        travels.Departing += player =>
        {
            if (!_isLeading && player.Visit<Flight>().IsWatching)
                StopWatching(player);
        };
        players.Leaving += player =>
        {
            if (player.Visit<Flight>().IsWatching)
                Watch(player, null);
        };
        foreach (var word in (ReadOnlySpan<string>)["re", "spectate"])
            words.Add(word, $"{word} 2, {word} near, {word} off: watches whoever has that number", Spectate, EAdminLevel.Helper);
    }

    public void Update(float delta)
    {
        for (var i = _watchers.Count - 1; i >= 0; i--) // some stop now
        {
            var (watcher, flight) = (_watchers[i], _watchers[i].Visit<Flight>());
            if (flight.Watched is not { IsDestroyed: false } watched)
            {
                Return(watcher);
                watcher.Notify(ENotificationType.Log, "_watchedLeft");
            }
            else if (!flight.IsOnWay && !IsBeside(watcher, watched))
            {
                Lead(watcher, watched);
            }
        }
    }

    private static NetworkAdminProvider.ServerSide ProviderOf(WorldPlayer player) => player.Get<NetworkAdminProvider>().Server;

    private static WorldPlayer Able(ConsoleCall call, EPossibility possibility) =>
        !call.Player.HasEntered || !call.Player.Get<PossibilitySyncData>().HasPossibility(possibility) ? throw new ConsoleException("You may not do that now")
        : call.Player.Get<SyncDataFromServer>().VehicleNetId != 0 ? throw new ConsoleException("Stand up first")
        : call.Player;

    private void ToggleFly(WorldPlayer player)
    {
        var flight = player.Visit<Flight>();
        flight.IsOn = !flight.IsOn;
        player.TookOff = flight.IsOn ? player.Footing : null;
        ProviderOf(player).TargetSetFly(flight.IsOn);
        Watch(player, null);
    }

    /// <summary>Whoever is no longer of the staff stands on the street like everybody else.</summary>
    private void Land(WorldPlayer player)
    {
        if (player.Visit<Flight>().IsWatching)
            Return(player);
        else
            ToggleFly(player);
    }

    private void Return(WorldPlayer player)
    {
        var place = player.Footing;
        StopWatching(player);
        travels.Put(player, place); // or the watched would see them come down beside them
        travels.Send(player, place);
    }

    private void StopWatching(WorldPlayer player)
    {
        ProviderOf(player).TargetStopSpectate();
        player.TookOff = null;
        Watch(player, null);
    }

    private void Spectate(ConsoleCall call)
    {
        var player = call.Player;
        if (call.Text(0) == "off")
        {
            if (player.Visit<Flight>().IsWatching)
                Return(player);
            return;
        }

        var target = FindPerson(Able(call, EPossibility.Spectate), call.Text(0) == "near" ? null : (uint)call.Whole(0));
        if (players.FindObject(target.NetId) is { } watched)
        {
            if (call.Caller is { } caller && watched.AdminLevel > caller.AdminLevel)
                throw new ConsoleException($"{watched.Nickname} stands above you");
            if (IsWatching(target)) // each would be kept above the other, and both would climb for ever
                throw new ConsoleException($"{watched.Nickname} is watching somebody");

            call.Target = (watched.Holder, 0);
        }
        else if (InteriorService.IsIndoors(target.Transform.Position) && player.CheckReach(target.Transform.Position, WidestRoom) is not null)
        {
            throw new ConsoleException("They are in a room, and you aren't");
        }

        player.TookOff = player.Footing;
        player.Visit<Flight>().IsOn = false;
        player.NotifyForGood(ENotificationType.Log, "_watching"); // a link leads here, too, and its follower has typed nothing
        ProviderOf(player).TargetBeginSpectateFollow(target.NetId);
        Watch(player, target);
    }

    private bool IsWatching(NetworkObject person) => players.FindObject(person.NetId)?.Visit<Flight>().IsWatching == true;

    /// <param name="number">Null for the nearest whom anybody can see.</param>
    private NetworkObject FindPerson(WorldPlayer watcher, uint? number) => server.Objects.Values
        .Where(other => other != watcher.Object && other.Object.Find<SyncDataFromServer>() is { } state
            && (number is null ? !IsWatching(other) : state.OrderedPlayerId == number))
        .MinBy(other => Vector3.DistanceSquared(other.Transform.Position, watcher.Position))
        ?? throw new TargetGoneException("Nobody like that is here");

    /// <summary>Nobody is led out of a room before the watched are out there as well.</summary>
    private bool IsBeside(WorldPlayer watcher, NetworkObject watched)
    {
        var (room, own) = (RoomOf(watched, watcher), RoomOf(watcher));
        return (room.SceneName, room.SpawnPosition) == (own.SceneName, own.SpawnPosition)
            || (room.SceneName is null && InteriorService.IsIndoors(watched.Transform.Position));
    }

    /// <summary>Those who live here are only watched in the same room.</summary>
    private InteriorData RoomOf(NetworkObject watched, WorldPlayer watcher) => players.FindObject(watched.NetId) is { } player ? RoomOf(player)
        : InteriorService.IsIndoors(watched.Transform.Position) ? RoomOf(watcher) : default;

    /// <summary>Those who look at vehicles stay at the dealer's door.</summary>
    private static InteriorData RoomOf(WorldPlayer player) =>
        player.Get<NetworkCommonProvider>().CurrentInterior is { SceneName.Length: > 0, Type: not EDimensionType.VehicleShop } room ? room : default;

    /// <summary>Into the room or out of it. Within the city their own machine keeps them above whom they watch.</summary>
    private void Lead(WorldPlayer watcher, NetworkObject watched)
    {
        var (flight, room) = (watcher.Visit<Flight>(), RoomOf(watched, watcher));
        _isLeading = true;
        flight.IsOnWay = room.SceneName is null;
        if (room.SceneName is { } scene)
            travels.EnterRoom(watcher, scene, room.Type, room.SpawnPosition);
        else
            travels.Send(watcher, watched.Transform.Position, arrived: () => flight.IsOnWay = false);
        _isLeading = false;
    }

    /// <summary>For others a watcher isn't there at all: no name in the air, and nothing that could be hit.</summary>
    /// <param name="watched">Seen from wherever the watcher is; null for nobody any more.</param>
    private void Watch(WorldPlayer player, NetworkObject? watched)
    {
        var (flight, sight) = (player.Visit<Flight>(), (CustomTeamInterestManagement)server.Interest!);
        if (flight.Watched is { IsDestroyed: false } earlier)
            sight.SetForcedObserver(earlier, player.Connection.Id, false);
        if (watched is not null)
            sight.SetForcedObserver(watched, player.Connection.Id, true);
        (flight.Watched, flight.IsOnWay) = (watched, false);
        _watchers.Remove(player);
        if (watched is not null)
            _watchers.Add(player);
        player.Get<CustomizationBehaviour>().Server.IsModelHidden = watched is not null; // from the watcher
        sight.SetInvisible(player.Object!, watched is not null, EAdminLevel.None);
    }

    private sealed class Flight
    {
        public bool IsOn { get; set; }
        public bool IsWatching => Watched is not null;

        /// <summary>Null while they watch nobody.</summary>
        public NetworkObject? Watched { get; set; }

        /// <summary>To whom they watch, behind the curtain.</summary>
        public bool IsOnWay { get; set; }
    }
}
