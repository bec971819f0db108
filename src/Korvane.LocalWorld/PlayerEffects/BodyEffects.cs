/*
 * Runs electric shocks as a timed situation and flinches as a single message to the client. The
 * constructor registers the situation, whose callbacks tell the client to fall and to get up;
 * Shock begins it, and exhaustion or a stop request ends it early. Requests from clients arrive
 * through the Send methods, which find the player by network id, except for flinches, which go
 * straight back to the same provider.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerEffects;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon.Scopes;

namespace Korvane.LocalWorld.PlayerEffects;

/// <summary>Lets people reel from blows, and electric shocks throw them down for a while.</summary>
public sealed class BodyEffects : IScopeStart, INetworkPlayerEffectProviderRequests
{
    private readonly ShockEffectConfig _config = new();
    private readonly WorldPlayers _players;
    private readonly Bodies _bodies;
    private readonly Situations _situations;
    private readonly ConsoleWords _words;
    private readonly Situation _shock;

    public BodyEffects(WorldPlayers players, Bodies bodies, Situations situations, ConsoleWords words)
    {
        (_players, _bodies, _situations, _words) = (players, bodies, situations, words);
        // Registered in the constructor, so that _shock is set before a handler from OnScopeStart
        // or a request can use it.
        _shock = situations.Add(new("shock", "_lyingThere")
        {
            Forbids = _config.BlockedPossibilities,
            Began = static who => who.Get<NetworkPlayerEffectProvider>().Server.TargetStartShock(),
            Ended = static who =>
            {
                // Who is knocked out meanwhile doesn't get up.
                if (!who.Get<SyncDataFromServer>().IsKnocked && who.Get<NetworkHealth>().CurrentHealth > 0)
                    who.Get<NetworkPlayerEffectProvider>().Server.TargetStopShock();
            },
        });
    }

    public void OnScopeStart()
    {
        // Somebody exhausted loses the shock, but Ended sends no stop while they are knocked out
        // or at zero health, so they stay down.
        _bodies.Exhausted += (player, _) => _situations.End(player, _shock);
        // Without an argument the duration is 0, which Shock replaces with the configured default.
        _words.Add("shock", "shock 3: throws somebody down for so many seconds", call =>
            Shock(call.Player, new ShockEffectData(call.Arguments.Length > 0 ? call.Whole(0) : 0)));
        // The direction points to the source of the blow, so the body's own forward means a hit
        // from the front. The player needs a body here.
        _words.Add("flinch", "flinch: lets somebody reel as from a blow in the face", call =>
            Flinch(call.Player, call.Player.Object!.Object.Transform.Forward));
    }

    /// <summary>
    /// Empty data carries duration 0, so a client that asks for a shock gets the default length and
    /// can't choose its own.
    /// </summary>
    public void SendStartShock(NetworkPlayerEffectProvider effects) => With(effects, player => Shock(player, default));

    public void SendStopShock(NetworkPlayerEffectProvider effects) => With(effects, player => _situations.End(player, _shock));

    public void SendFlinch(NetworkPlayerEffectProvider effects, Vector3 direction) => effects.Server.TargetFlinch(direction);

    /// <param name="direction">From the body to where the blow came from.</param>
    public void Flinch(WorldPlayer player, Vector3 direction) =>
        player.Get<NetworkPlayerEffectProvider>().Server.TargetFlinch(direction);

    /// <summary>A new shock takes the place of the last one. Whoever lies there already feels nothing.</summary>
    public void Shock(WorldPlayer player, ShockEffectData shock)
    {
        // Durations up to 0.005 count as not given: 0 becomes the default, 3 stays 3.
        if (!player.Get<SyncDataFromServer>().IsKnocked)
            _situations.Begin(player, _shock, shock.Duration > 0.005f ? shock.Duration : _config.DefaultDuration);
    }

    /// <summary>
    /// Does nothing when no player has an object with this id.
    /// </summary>
    private void With(NetworkPlayerEffectProvider effects, Action<WorldPlayer> act)
    {
        if (_players.FindObject(effects.NetId) is { } player)
            act(player);
    }
}
