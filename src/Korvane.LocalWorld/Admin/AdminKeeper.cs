using System.Numerics;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Travel;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Admin;

/// <summary>Tells staff their level, and lets them fly, and watch others unseen.</summary>
public sealed class AdminKeeper(NetworkServer server, WorldPlayers players, Travels travels, ConsoleWords words) : INetworkAdminProviderCommands, IScopeStart
{
    private const int LongestLine = 256;
    private const EAdminLevel FirstStep = EAdminLevel.None + 1;

    public void OnScopeStart()
    {
        players.Spawning += player => ProviderOf(player).Level = player.AdminLevel;
        words.Add("fly", "fly: through the air with Space and C, or down again", call => ToggleFly(Able(call, EPossibility.GodMode)), FirstStep);
        words.Add("spectate", "spectate 2, spectate near, spectate off: watches whoever has that number", Spectate, FirstStep);
    }

    public void CmdExecuteConsoleCommand(NetworkAdminProvider provider, string input, ClientConnection sender)
    {
        var player = sender.Player();
        var isDone = input is { Length: <= LongestLine }
            && words.TryRun(input, player, out _);
        provider.Server.TargetExecuteResult(isDone ? EAdminCommandResult.Success : EAdminCommandResult.Failure);
    }

    private static NetworkAdminProvider.ServerSide ProviderOf(WorldPlayer player) => player.Get<NetworkAdminProvider>().Server;

    private static WorldPlayer Able(ConsoleCall call, EPossibility possibility) =>
        !call.Player.Get<PossibilitySyncData>().HasPossibility(possibility) ? throw new ConsoleException("That is for the staff")
        : call.Player.Get<SyncDataFromServer>() is { IsKnocked: true } or { VehicleNetId: not 0 } ? throw new ConsoleException("Stand up first")
        : call.Player;

    private void ToggleFly(WorldPlayer player)
    {
        var flight = player.Visit<Flight>();
        (flight.IsOn, flight.IsWatching) = (!flight.IsOn, false);
        ProviderOf(player).TargetSetFly(flight.IsOn);
        UpdateSight(player);
    }

    private void Spectate(ConsoleCall call)
    {
        var player = call.Player;
        if (call.Text(0) == "off")
        {
            player.Visit<Flight>().IsWatching = false;
            ProviderOf(player).TargetStopSpectate();
        }
        else
        {
            var target = FindPerson(Able(call, EPossibility.Spectate), call.Text(0) == "near" ? null : (uint)call.Whole(0));
            (player.Visit<Flight>().IsOn, player.Visit<Flight>().IsWatching) = (false, true);

            // Whoever is far away comes into sight once the watcher is above them.
            travels.Put(player, target.Transform.Position + Vector3.UnitY * 5);
            ProviderOf(player).TargetBeginSpectateFollow(target.NetId);
        }

        UpdateSight(player);
    }

    /// <param name="number">Null for the nearest.</param>
    private NetworkObject FindPerson(WorldPlayer watcher, uint? number) => server.Objects.Values
        .Where(other => other != watcher.Object && other.Object.Find<SyncDataFromServer>() is { } state
            && (number is null || state.OrderedPlayerId == number))
        .MinBy(other => Vector3.DistanceSquared(other.Transform.Position, watcher.Position))
        ?? throw new ConsoleException("Nobody like that is here");

    private void UpdateSight(WorldPlayer player) =>
        player.Get<CustomizationBehaviour>().Server.IsModelHidden = player.Visit<Flight>().IsWatching;

    private sealed class Flight
    {
        public bool IsOn { get; set; }
        public bool IsWatching { get; set; }
    }
}
