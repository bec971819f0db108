using System.Globalization;
using Korvane.Game.Core.Admin;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Demorgan;

/// <summary>Written down under these names.</summary>
public enum PenaltyKind { Prison, Ban, Warn, Mute, VehicleBan, WeaponBan }

/// <summary>What the staff impose on a character. It stays with them, whatever they do with their line, and however often the world restarts.</summary>
public sealed class PenaltyBook
{
    public const int ReasonMaxLength = 200;

    private const string Moment = "u"; // the client shows it in the time of its machine

    private readonly WorldPlayers _players;
    private readonly Tidings _tidings;
    private readonly ICharacterBook _characters;
    private readonly WorldState _state;
    private readonly Situations _situations;
    private readonly Seating _seating;
    private readonly NetworkServer _server;
    private readonly Jail _jail;
    private readonly Clock _time;
    private readonly Dictionary<PenaltyKind, Situation> _bans;

    public PenaltyBook(WorldPlayers players, Tidings tidings, ICharacterBook characters, WorldState state, Situations situations, Seating seating, NetworkServer server, Jail jail, Clock time)
    {
        (_players, _tidings, _characters, _state, _situations, _seating, _server, _jail, _time) = (players, tidings, characters, state, situations, seating, server, jail, time);
        _bans = new()
        {
            [PenaltyKind.Mute] = situations.Add(new("mute", "_muted") { Forbids = [EPossibility.ChatWrite], IsKept = true }),
            [PenaltyKind.VehicleBan] = situations.Add(new("vehicle ban", "_vehicleBanned") { Forbids = [EPossibility.VehicleDriver], IsKept = true, Began = LeaveWheel }),
            [PenaltyKind.WeaponBan] = situations.Add(new("weapon ban", "_weaponBanned") { Forbids = [EPossibility.WeaponHandle, EPossibility.MeleeCombat], IsKept = true }),
        };
    }

    /// <summary>Null when one of the staff may leave somebody so many seconds of what they serve; else why not.</summary>
    /// <param name="staff">Null for the terminal.</param>
    public string? WhyNotEase(uint characterId, PenaltyKind kind, double seconds, WorldPlayer? staff) =>
        staff is null or { AdminLevel: EAdminLevel.HeadAdmin } || SecondsLeft(characterId, kind) <= seconds ? null
        : CharactersBeside(characterId).Contains(staff.CharacterId) ? "Nobody ends or shortens a punishment of their own. Ask a colleague"
        : LevelOf(characterId, kind) > staff.AdminLevel ? "Somebody above you has imposed it. Ask them, or a head admin"
        : null;

    /// <summary>By the calendar, since nobody's time in the city passes meanwhile. It holds the person, whichever character they take.</summary>
    /// <param name="seconds">Infinity for good.</param>
    public void Ban(uint characterId, double seconds, string admin, string reason, EAdminLevel level = EAdminLevel.None)
    {
        var penalties = Write(characterId, PenaltyKind.Ban, seconds, admin, reason, level);
        penalties.BannedUntil = double.IsFinite(seconds) ? _time.UtcNow.AddSeconds(seconds) : DateTime.MaxValue;
        penalties.BanReason = penalties.All[^1].Reason;
        foreach (var character in CharactersBeside(characterId))
        {
            if (_players.FindCharacter(character) is { } player)
                _server.Dismiss(player.Connection, EDisconnectReason.Banned, FindBan(character));
        }
    }

    /// <summary>Free to come back.</summary>
    public void Kick(WorldPlayer player, string reason) =>
        _server.Dismiss(player.Connection, EDisconnectReason.Kicked, DisconnectDetails.Encode("_disconnectKickedWhy", PlayerTextUtils.Sanitize(reason, ReasonMaxLength)));

    /// <summary>What they read about it; null for whoever may come in.</summary>
    public string? FindBan(uint characterId) => CharactersBeside(characterId).Select(Of).MaxBy(static penalties => penalties.BannedUntil)
            is not { BannedUntil: { } end, BanReason: var reason } || end <= _time.UtcNow ? null
        : end == DateTime.MaxValue ? DisconnectDetails.Encode("_disconnectBannedForGood", reason)
        : DisconnectDetails.Encode("_disconnectBannedUntil", end.ToString(Moment, CultureInfo.InvariantCulture), reason);

    /// <summary>False for whoever may come in anyway.</summary>
    public bool Unban(uint characterId)
    {
        var isBanned = FindBan(characterId) is not null;
        foreach (var character in CharactersBeside(characterId))
        {
            Of(character).BannedUntil = null;
            Keep(character);
        }

        return isBanned;
    }

    /// <summary>For so many seconds of the player's time in the city: no writing, no driving, no weapons, or a cell.</summary>
    public void Impose(WorldPlayer player, PenaltyKind kind, double seconds, string admin, string reason, EAdminLevel level = EAdminLevel.None)
    {
        var written = Write(player.CharacterId, kind, seconds, admin, reason, level).All[^1];
        if (kind == PenaltyKind.Prison)
            _jail.Send(player, (float)seconds, admin, written.Reason, written.Level);
        else
            _situations.Begin(player, _bans[kind], seconds);
        if (kind != PenaltyKind.Prison) // the cell has its own sign
            player.NotifyForGood(ENotificationType.Warning, $"_penalty{kind}", $"{seconds / 60:0}", written.Reason);
        Keep(player.CharacterId);
    }

    /// <summary>False when there was nothing to lift.</summary>
    public bool Lift(WorldPlayer player, PenaltyKind kind)
    {
        if (!_situations.Has(player, _bans[kind]))
            return false;

        _situations.End(player, _bans[kind]);
        Keep(player.CharacterId);
        return true;
    }

    /// <summary>Or they would drive on for as long as they don't get out.</summary>
    private void LeaveWheel(Person who)
    {
        if (who is WorldPlayer driver && _seating.DrivenBy(driver) is not null)
            _seating.PutOut(driver);
    }

    public void Warn(uint characterId, string admin, string reason, EAdminLevel level = EAdminLevel.None)
    {
        Write(characterId, PenaltyKind.Warn, 0, admin, reason, level).Warnings++;
        _tidings.Tell(Holder.Character(characterId), ENotificationType.Warning, "_warned", reason);
    }

    /// <summary>Takes the last one back. False without any.</summary>
    public bool Unwarn(uint characterId)
    {
        var penalties = Of(characterId);
        if (penalties.Warnings == 0)
            return false;

        TakeBackWarning(penalties);
        Keep(characterId);
        return true;
    }

    /// <summary>For deals: the same, paid for.</summary>
    public Step Pardon(uint characterId) => new(Holder.Character(characterId), Holder.City, () =>
    {
        var (penalties, before, warning) = (Of(characterId), Of(characterId).Warnings, Of(characterId).Last(PenaltyKind.Warn));
        return () =>
        {
            penalties.Warnings = before;
            warning?.IsTakenBack = false;
        };
    }, () => Of(characterId).Warnings > 0 ? null : new("_kvNoWarning"), () =>
    {
        TakeBackWarning(Of(characterId));
        return null;
    });

    public int CountWarnings(uint characterId) => Of(characterId).Warnings;

    /// <summary>The newest comes first.</summary>
    public AdminPunishmentEntry[] HistoryOf(uint characterId) =>
    [
        .. Of(characterId).All.AsEnumerable().Reverse().Select(static penalty => new AdminPunishmentEntry(
            penalty.Kind switch { PenaltyKind.VehicleBan => "VEHICLE_BAN", PenaltyKind.WeaponBan => "WEAPON_BAN", var kind => $"{kind}".ToUpperInvariant() },
            penalty.At.ToString("s"), penalty.Seconds, penalty.Admin, penalty.Reason)),
    ];

    /// <summary>All that the same person has, with this one.</summary>
    private uint[] CharactersBeside(uint characterId) => _characters.Find(characterId) is { } known
        ? [.. _characters.Characters.Where(character => character.UserId == known.UserId).Select(static character => character.Id)]
        : [characterId];

    /// <summary>What they have of it now; infinity for a warning and for good.</summary>
    private double SecondsLeft(uint characterId, PenaltyKind kind) => kind switch
    {
        PenaltyKind.Prison => _jail.SecondsLeft(_state.OfCharacter(characterId)),
        PenaltyKind.Ban => CharactersBeside(characterId).Max(character => Of(character).BannedUntil is not { } end ? 0
            : end == DateTime.MaxValue ? double.PositiveInfinity : (end - _time.UtcNow).TotalSeconds),
        PenaltyKind.Warn => Of(characterId).Warnings > 0 ? double.PositiveInfinity : 0,
        _ => Situations.SecondsLeft(_state.OfCharacter(characterId), _bans[kind]),
    };

    /// <summary>The highest who has imposed what they have of it now.</summary>
    private EAdminLevel LevelOf(uint characterId, PenaltyKind kind) => kind == PenaltyKind.Prison ? Jail.LevelOf(_state.OfCharacter(characterId))
        : (kind == PenaltyKind.Ban ? CharactersBeside(characterId) : [characterId]).Max(character => Of(character).Last(kind)?.Level ?? EAdminLevel.None);

    private static void TakeBackWarning(Penalties penalties)
    {
        penalties.Warnings--;
        penalties.Last(PenaltyKind.Warn)?.IsTakenBack = true;
    }

    private Penalties Write(uint characterId, PenaltyKind kind, double seconds, string admin, string reason, EAdminLevel level)
    {
        var penalties = Of(characterId);
        if (kind != PenaltyKind.Warn && SecondsLeft(characterId, kind) > 0 && LevelOf(characterId, kind) is var before && before > level)
            level = before; // or a colleague below could make it longer, and then lift it
        penalties.All.Add(new(kind, _time.UtcNow, double.IsFinite(seconds) ? (int)seconds : 0, admin, PlayerTextUtils.Sanitize(reason, ReasonMaxLength)) { Level = level });
        Keep(characterId);
        return penalties;
    }

    private Penalties Of(uint characterId) => _state.OfCharacter(characterId).Get<Penalties>();

    private void Keep(uint characterId) => _state.Keep(Holder.Character(characterId));

    private sealed class Penalties
    {
        public DateTime? BannedUntil { get; set; }
        public string BanReason { get; set; } = "";

        /// <summary>Those that count.</summary>
        public int Warnings { get; set; }

        public List<Penalty> All { get; init; } = [];

        public Penalty? Last(PenaltyKind kind) => All.FindLast(penalty => penalty.Kind == kind && !penalty.IsTakenBack);
    }

    private sealed record Penalty(PenaltyKind Kind, DateTime At, int Seconds, string Admin, string Reason)
    {
        /// <summary>Of whoever has imposed it.</summary>
        public EAdminLevel Level { get; init; }

        public bool IsTakenBack { get; set; }
    }
}
