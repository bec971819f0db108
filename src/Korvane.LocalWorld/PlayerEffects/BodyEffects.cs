using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerEffects;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Possibilities;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.PlayerEffects;

/// <summary>Lets people reel from blows, and electric shocks throw them down for a while.</summary>
public sealed class BodyEffects(WorldPlayers players, Bodies bodies, Permissions permissions, ConsoleWords words, FrameTasks tasks)
    : IScopeStart
{
    private const string Reason = "shock";

    private readonly ShockEffectConfig _config = new();
    private readonly Dictionary<WorldPlayer, CancellationTokenSource> _shocked = [];

    public void OnScopeStart()
    {
        bodies.Exhausted += (player, _) => Break(player);
        players.Leaving += Break;
        words.Add("shock", "shock 3: throws somebody down for so many seconds", call =>
            Shock(call.Player, new ShockEffectData(call.Arguments.Length > 0 ? call.Whole(0) : 0)));
        words.Add("flinch", "flinch: lets somebody reel as from a blow in the face", call =>
            Flinch(call.Player, call.Player.Object!.Object.Transform.Forward));
    }

    /// <param name="direction">From the body to where the blow came from.</param>
    public void Flinch(WorldPlayer player, Vector3 direction) =>
        player.Get<NetworkPlayerEffectProvider>().Server.TargetFlinch(direction);

    /// <summary>A new shock takes the place of the last one. Whoever lies there already feels nothing.</summary>
    public void Shock(WorldPlayer player, ShockEffectData shock)
    {
        if (player.Get<SyncDataFromServer>().IsKnocked)
            return;

        Break(player);
        permissions.Forbid(player, Reason, _config.BlockedPossibilities);
        player.Get<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        _shocked.Add(player, new CancellationTokenSource());
        tasks.Detach(EndAsync(player, shock.Duration > 0.005f ? shock.Duration : _config.DefaultDuration, _shocked[player].Token));
    }

    private async Task EndAsync(WorldPlayer player, float seconds, CancellationToken token)
    {
        if (!await tasks.Delay(seconds, token).Quietly())
            return;

        Break(player);
        player.Get<NetworkPlayerEffectProvider>().Server.TargetStopShock();
    }

    /// <summary>The shock ends without getting up: something worse has happened.</summary>
    private void Break(WorldPlayer player)
    {
        if (!_shocked.Remove(player, out var end))
            return;

        end.Cancel();
        permissions.Allow(player, Reason, _config.BlockedPossibilities);
    }
}
