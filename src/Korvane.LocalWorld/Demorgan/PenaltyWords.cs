using Korvane.Game.Core.Admin;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;
using static Korvane.Game.Core.Admin.EAdminLevel;

namespace Korvane.LocalWorld.Demorgan;

/// <summary>Punishments and their end, each with a reason, and those that last with a time.</summary>
public sealed class PenaltyWords(ConsoleWords words, Subjects subjects, PenaltyBook book, Jail jail) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("kick", "kick 17 reason: out of the city, and free to come back", call => book.Kick(subjects.Named(call).Here, ReasonOf(call, 1)), JuniorModerator);
        words.Add("warn", "warn 17 reason: written down for good", call => book.Warn(subjects.Named(call).CharacterId, NameOf(call), ReasonOf(call, 1)), Moderator);
        words.Add("unwarn", "unwarn 17 reason: takes the last warning back", call => Require(book.Unwarn(subjects.Named(call).CharacterId), "There is no warning"), SeniorModerator);
        words.Add("ban", "ban 17 3 reason: for so many days", call =>
        {
            if (!AdminPunishmentLimits.TryParseBanDays(call.Text(1), out var days))
                throw new ConsoleException($"A ban lasts {AdminPunishmentLimits.MinBanDays} to {AdminPunishmentLimits.MaxBanDays} days");
            book.Ban(subjects.Named(call).CharacterId, TimeSpan.FromDays(days).TotalSeconds, NameOf(call), ReasonOf(call, 2));
        }, SeniorModerator);
        words.Add("iban", "iban 17 reason: for good", call =>
            book.Ban(subjects.Named(call).CharacterId, double.PositiveInfinity, NameOf(call), ReasonOf(call, 1)), EAdminLevel.Admin);
        words.Add("unban", "unban #12 reason: the character of that number may come back", call =>
            Require(book.Unban(subjects.Named(call).CharacterId), "There is no ban"), EAdminLevel.Admin);

        Impose("mute", "nobody reads them", PenaltyKind.Mute, JuniorModerator);
        Impose("prison", "a cell", PenaltyKind.Prison, JuniorModerator);
        Impose("vehicleban", "others drive", PenaltyKind.VehicleBan, SeniorModerator);
        Impose("weaponban", "no weapons, no fists", PenaltyKind.WeaponBan, SeniorModerator);
        words.Add("unmute", "unmute 17: they may write again", call =>
            Require(book.Lift(subjects.Named(call).Here, PenaltyKind.Mute), "They may write already"), JuniorModerator);
        words.Add("release", "release 17: out of prison", call => Require(jail.Release(subjects.Named(call).Here), "They are free already"), JuniorModerator);
    }

    private void Impose(string word, string what, PenaltyKind kind, EAdminLevel lowest) => words.Add(word, $"{word} 17 30 reason: {what} for so many minutes", call =>
    {
        if (!AdminPunishmentLimits.TryParseMinutes(call.Text(1), out var minutes))
            throw new ConsoleException($"It lasts {AdminPunishmentLimits.MinMinutes} to {AdminPunishmentLimits.MaxMinutes} minutes");

        var reason = ReasonOf(call, 2);
        book.Impose(subjects.Named(call).Here, kind, minutes * 60, NameOf(call), reason);
    }, lowest);

    private static string ReasonOf(ConsoleCall call, int index) => call.Rest(index).Trim() switch
    {
        "" => throw new ConsoleException("Say why"),
        { Length: > PenaltyBook.ReasonMaxLength and var length } =>
            throw new ConsoleException($"Say it shorter: a reason has at most {PenaltyBook.ReasonMaxLength} letters, this one has {length}"),
        var reason => reason,
    };

    private static string NameOf(ConsoleCall call) => call.Caller?.Nickname ?? AuditLog.Terminal;

    private static void Require(bool isDone, string whyNot)
    {
        if (!isDone)
            throw new ConsoleException(whyNot);
    }
}
