/*
 * Registers the console words with which administrators punish people and end punishments. A
 * handler finds its subject, reads the arguments, and passes the work to the penalty book or, for
 * a release, to the jail. Bad input and refusals come out as ConsoleException, whose text tells
 * the caller what was wrong. Words that could leave somebody with less of a punishment find their
 * subject through Eased, which first asks the book whether this caller may do that.
 */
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
        // Arguments count from the word after the command: in "kick 17 reason" the 17 is argument
        // 0 and the reason begins at 1. Where a time stands between them, the reason begins at 2.
        words.Add("kick", "kick 17 reason: out of the city, and free to come back", call => book.Kick(subjects.Named(call).Here, ReasonOf(call, 1)), JuniorModerator);
        words.Add("warn", "warn 17 reason: written down for good", call =>
            book.Warn(subjects.Named(call).CharacterId, NameOf(call), ReasonOf(call, 1), LevelOf(call)), Moderator);
        words.Add("unwarn", "unwarn 17 reason: takes the last warning back", call => Require(book.Unwarn(Eased(call, PenaltyKind.Warn).CharacterId), "There is no warning"), SeniorModerator);
        words.Add("ban", "ban 17 3 reason: for so many days", call =>
        {
            if (!AdminPunishmentLimits.TryParseBanDays(call.Text(1), out var days))
                throw new ConsoleException($"A ban lasts {AdminPunishmentLimits.MinBanDays} to {AdminPunishmentLimits.MaxBanDays} days");

            // 3 days become 259200 seconds. The check and the ban get the same number, so what was
            // allowed is what is imposed.
            var seconds = TimeSpan.FromDays(days).TotalSeconds;
            book.Ban(Eased(call, PenaltyKind.Ban, seconds).CharacterId, seconds, NameOf(call), ReasonOf(call, 2), LevelOf(call));
        }, SeniorModerator);
        // Infinity stands for a ban without end. It cannot leave less time than an earlier ban, so
        // the subject is found without Eased.
        words.Add("iban", "iban 17 reason: for good", call =>
            book.Ban(subjects.Named(call).CharacterId, double.PositiveInfinity, NameOf(call), ReasonOf(call, 1), LevelOf(call)), EAdminLevel.Admin);
        words.Add("unban", "unban #12 reason: the character of that number may come back", call =>
            Require(book.Unban(Eased(call, PenaltyKind.Ban).CharacterId), "There is no ban"), EAdminLevel.Admin);

        Impose("mute", "nobody hears or reads them", PenaltyKind.Mute, JuniorModerator);
        Impose("prison", "a cell", PenaltyKind.Prison, JuniorModerator);
        Impose("vehicleban", "others drive", PenaltyKind.VehicleBan, SeniorModerator);
        Impose("weaponban", "no weapons, no fists", PenaltyKind.WeaponBan, SeniorModerator);
        words.Add("unmute", "unmute 17: they may speak and write again", call =>
            Require(book.Lift(Eased(call, PenaltyKind.Mute).Here, PenaltyKind.Mute), "They may speak and write already"), JuniorModerator);
        words.Add("release", "release 17: out of prison", call => Require(jail.Release(Eased(call, PenaltyKind.Prison).Here), "They are free already"), JuniorModerator);
    }

    private void Impose(string word, string what, PenaltyKind kind, EAdminLevel lowest) => words.Add(word, $"{word} 17 30 reason: {what} for so many minutes", call =>
    {
        if (!AdminPunishmentLimits.TryParseMinutes(call.Text(1), out var minutes))
            throw new ConsoleException($"It lasts {AdminPunishmentLimits.MinMinutes} to {AdminPunishmentLimits.MaxMinutes} minutes");

        // Read before Eased, so a missing reason is reported before the caller's right to ease is
        // looked at. The book counts in seconds: 30 minutes go in as 1800.
        var reason = ReasonOf(call, 2);
        book.Impose(Eased(call, kind, minutes * 60).Here, kind, minutes * 60, NameOf(call), reason, LevelOf(call));
    }, lowest);

    /// <summary>Whom the call names, when so many seconds may be left to them.</summary>
    private Subject Eased(ConsoleCall call, PenaltyKind kind, double seconds = 0)
    {
        var subject = subjects.Named(call);
        // Null from the book means that nothing stands in the way. The default of 0 seconds asks
        // about taking the punishment away altogether, as the words that lift one do.
        return book.WhyNotEase(subject.CharacterId, kind, seconds, call.Caller) is { } reason ? throw new ConsoleException(reason) : subject;
    }

    /// <summary>
    /// Trimmed before it is measured, so blanks alone count as no reason, and a text of exactly the
    /// greatest length still passes.
    /// </summary>
    private static string ReasonOf(ConsoleCall call, int index) => call.Rest(index).Trim() switch
    {
        "" => throw new ConsoleException("Say why"),
        { Length: > PenaltyBook.ReasonMaxLength and var length } =>
            throw new ConsoleException($"Say it shorter: a reason has at most {PenaltyBook.ReasonMaxLength} letters, this one has {length}"),
        var reason => reason,
    };

    /// <summary>
    /// A call without a caller comes from the terminal, which signs with its own name and, in
    /// LevelOf, ranks as head administrator.
    /// </summary>
    private static string NameOf(ConsoleCall call) => call.Caller?.Nickname ?? AuditLog.Terminal;

    private static EAdminLevel LevelOf(ConsoleCall call) => call.Caller?.AdminLevel ?? HeadAdmin;

    private static void Require(bool isDone, string whyNot)
    {
        if (!isDone)
            throw new ConsoleException(whyNot);
    }
}
