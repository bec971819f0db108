using System.Numerics;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Lets the staff fly, and watch others unseen.</summary>
public sealed class Watching(NetworkServer server, WorldPlayers players, Permissions permissions, Travels travels, ConsoleWords words) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("fly", "fly: through the air with Space and C, or down again", call => ToggleFly(Able(call, EPossibility.GodMode)), EAdminLevel.Helper);
        permissions.Lost += (person, possibility) =>
        {
            if (person is WorldPlayer player && player.Visit<Flight>() is var flight && (possibility == EPossibility.GodMode ? flight.IsOn : possibility == EPossibility.Spectate && flight.IsWatching))
                Land(player);
        };
        foreach (var word in (ReadOnlySpan<string>)["re", "spectate"])
            words.Add(word, $"{word} 2, {word} near, {word} off: watches whoever has that number", Spectate, EAdminLevel.Helper);
    }

    private static NetworkAdminProvider.ServerSide ProviderOf(WorldPlayer player) => player.Get<NetworkAdminProvider>().Server;

    private static WorldPlayer Able(ConsoleCall call, EPossibility possibility) =>
        !call.Player.Get<PossibilitySyncData>().HasPossibility(possibility) ? throw new ConsoleException("You may not do that now")
        : call.Player.Get<SyncDataFromServer>() is { IsKnocked: true } or { VehicleNetId: not 0 } ? throw new ConsoleException("Stand up first")
        : call.Player;

    private void ToggleFly(WorldPlayer player)
    {
        var flight = player.Visit<Flight>();
        (flight.IsOn, flight.Began) = (!flight.IsOn, null);
        ProviderOf(player).TargetSetFly(flight.IsOn);
        UpdateSight(player);
    }

    /// <summary>Whoever is no longer of the staff stands on the street like everybody else.</summary>
    private void Land(WorldPlayer player)
    {
        player.Visit<Flight>().IsOn = false;
        ProviderOf(player).TargetSetFly(false);
        StopWatching(player);
    }

    private void StopWatching(WorldPlayer player)
    {
        var flight = player.Visit<Flight>();
        ProviderOf(player).TargetStopSpectate();
        if (flight.Began is { } place)
            travels.Send(player, place);
        flight.Began = null;
        UpdateSight(player);
    }

    private void Spectate(ConsoleCall call)
    {
        var player = call.Player;
        if (call.Text(0) == "off")
        {
            StopWatching(player);
        }
        else
        {
            var flight = player.Visit<Flight>();
            var target = FindPerson(Able(call, EPossibility.Spectate), call.Text(0) == "near" ? null : (uint)call.Whole(0));
            if (players.FindObject(target.NetId) is { } watched)
            {
                if (call.Caller is { } caller && watched.AdminLevel > caller.AdminLevel)
                    throw new ConsoleException($"{watched.Nickname} stands above you");
                if (!string.IsNullOrEmpty(watched.Get<NetworkCommonProvider>().CurrentInterior.SceneName))
                    throw new ConsoleException($"{watched.Nickname} is in a room: goto {watched.OrderedId}");

                call.Target = (watched.Holder, 0);
            }

            var room = player.Get<NetworkCommonProvider>().CurrentInterior;
            (flight.IsOn, flight.Began) = (false, flight.Began ?? (string.IsNullOrEmpty(room.SceneName) ? player.Position : room.SpawnPosition));

            // Whoever is far away comes into sight once the watcher is above them.
            travels.Put(player, target.Transform.Position + Vector3.UnitY * 5);
            ProviderOf(player).TargetBeginSpectateFollow(target.NetId);
            UpdateSight(player);
        }
    }

    /// <param name="number">Null for the nearest.</param>
    private NetworkObject FindPerson(WorldPlayer watcher, uint? number) => server.Objects.Values
        .Where(other => other != watcher.Object && other.Object.Find<SyncDataFromServer>() is { } state
            && (number is null || state.OrderedPlayerId == number))
        .MinBy(other => Vector3.DistanceSquared(other.Transform.Position, watcher.Position))
        ?? throw new TargetGoneException("Nobody like that is here");

    /// <summary>For others a watcher isn't there at all: no name in the air, and nothing that could be hit.</summary>
    private void UpdateSight(WorldPlayer player)
    {
        var isWatching = player.Visit<Flight>().IsWatching;
        player.Get<CustomizationBehaviour>().Server.IsModelHidden = isWatching; // from the watcher
        ((CustomTeamInterestManagement)server.Interest!).SetInvisible(player.Object!, isWatching, EAdminLevel.None);
    }

    private sealed class Flight
    {
        public bool IsOn { get; set; }
        public bool IsWatching => Began is not null;

        /// <summary>Where they go back to; null while they watch nobody.</summary>
        public Vector3? Began { get; set; }
    }
}
