/*
 * Bars, mutes and warns characters from the console and keeps the outcome with their state. A ban
 * is an end time with a reason, which FindBan compares with the clock; a mute is a Situation that
 * forbids writing in the chat; warnings only gather in a list. Ban, Mute and Warn change the state
 * first and then start saving it without waiting for the end.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Console;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Possibilities;
using Korvane.LocalWorld.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Penalties;

/// <summary>What the staff impose on a character. It stays with them, whatever they do with their line, and however often the world restarts.</summary>
public sealed class PenaltyBook : IScopeStart
{
    private const int ReasonMaxLength = 120;

    private readonly WorldState _state;
    private readonly Situations _situations;
    private readonly NetworkServer _server;
    private readonly ConsoleWords _words;
    private readonly Clock _time;
    private readonly Situation _mute;

    public PenaltyBook(WorldState state, Situations situations, NetworkServer server, ConsoleWords words, Clock time)
    {
        (_state, _situations, _server, _words, _time) = (state, situations, server, words, time);
        // Added once, in the constructor, so it is there before any word can be used. Mute ends
        // and begins this same instance.
        _mute = situations.Add(new("mute", "_muted") { Forbids = [EPossibility.ChatWrite], IsKept = true });
    }

    public void OnScopeStart()
    {
        _words.Add("bar", "bar 3600 [reason]: keeps the character out for so many seconds", call => Ban(call.Player, call.Number(0), call.Rest(1)));
        _words.Add("mute", "mute 60: no writing for so many seconds in the city; mute 0 ends it", call => Mute(call.Player, call.Number(0)));
        _words.Add("warn", "warn [reason]: written down for good", call => Warn(call.Player, call.Rest(0)));
    }

    /// <summary>By the calendar, since nobody's time in the city passes meanwhile.</summary>
    public void Ban(WorldPlayer player, double seconds, string reason)
    {
        // Negative seconds count as 0, which gives a ban that FindBan no longer sees, as its end
        // must lie after now. The upper limit, about 68 years, keeps the sum within what a
        // DateTime can hold.
        var penalties = player.State.Get<Penalties>();
        (penalties.BannedUntil, penalties.BanReason) = (_time.UtcNow.AddSeconds(Math.Clamp(seconds, 0, int.MaxValue)), PlayerTextUtils.Sanitize(reason, ReasonMaxLength));
        _ = _state.KeepAsync(player.Holder);
        // Last, when the ban is already in the state. The player reads the reason as it was
        // stored, sanitized with a limit of 120.
        _server.Dismiss(player.Connection, EDisconnectReason.Banned, penalties.BanReason);
    }

    /// <summary>The reason; null for whoever may come in.</summary>
    public string? FindBan(uint characterId) =>
        _state.OfCharacter(characterId).Get<Penalties>() is { BannedUntil: { } end, BanReason: var reason } && end > _time.UtcNow ? reason : null;

    public void Mute(WorldPlayer player, double seconds)
    {
        // Ends a running mute first, so a new length replaces the old one: mute 60 followed by
        // mute 10 leaves 10 seconds. With 0 or less it stays ended.
        _situations.End(player, _mute);
        if (seconds > 0)
            _situations.Begin(player, _mute, seconds);
        _ = _state.KeepAsync(player.Holder);
    }

    public void Warn(WorldPlayer player, string reason)
    {
        // Adds to the list and has no other effect on what the character may do: FindBan and Mute
        // don't look at warnings.
        player.State.Get<Penalties>().Warnings.Add(new(_time.UtcNow, PlayerTextUtils.Sanitize(reason, ReasonMaxLength)));
        _ = _state.KeepAsync(player.Holder);
        player.Notify(ENotificationType.Warning, "_warned", reason);
    }

    private sealed class Penalties
    {
        /// <summary>
        /// Null for whoever was never banned. A time that has passed stays here and counts as no
        /// ban; a new ban overwrites it, also with an earlier end.
        /// </summary>
        public DateTime? BannedUntil { get; set; }
        public string BanReason { get; set; } = "";
        public List<Warning> Warnings { get; init; } = [];
    }

    private sealed record Warning(DateTime At, string Reason);
}
