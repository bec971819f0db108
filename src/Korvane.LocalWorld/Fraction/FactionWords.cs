/*
 * Adds the console words join, shift and ainvite, which go straight to Memberships and Duties,
 * without the exam or the question that FactionKeeper puts in between.
 */
using Korvane.Game.Core.Admin;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Fraction;

/// <summary>Membership from the console.</summary>
public sealed class FactionWords(ConsoleWords words, Memberships memberships, Duties duties, Subjects subjects) : IScopeStart
{
    public void OnScopeStart()
    {
        // A name that can't be read counts as None, just like "none". The rank is 1 unless given,
        // and is raised to at least 1 before the cast: "join army 5" gives 5, "join army -2" gives
        // 1.
        words.Add("join", "join police, join army 5: a member, of that rank; also medic, media, gang1 to gang5; join none leaves", call =>
            Join(call.Player, Enum.TryParse<EFraction>(call.Text(0), ignoreCase: true, out var known) ? known : EFraction.None,
                call.Arguments.Length > 1 ? (uint)Math.Max(call.Whole(1), 1) : 1));
        words.Add("shift", "shift: begins your working day, or ends it", call =>
        {
            if (duties.Is(call.Player))
                duties.End(call.Player);
            else if (duties.Begin(call.Player) is { } refusal)
                throw new ConsoleException($"You can't: {refusal.Key}");
        });
        words.Add("ainvite", "ainvite 2 17: puts that player, or you, into the faction of the first number", call =>
        {
            var code = (EFraction)call.Whole(0);
            // A cast takes any number, so IsDefined has to turn away those that are no faction.
            if (code == EFraction.None || !Enum.IsDefined(code))
                throw new ConsoleException($"There is no faction {call.Text(0)}");
            // With one argument the caller joins; with two, the player named by the second.
            Join(call.Arguments.Length > 1 ? subjects.Named(call, 1).Here : call.Player, code);
        }, EAdminLevel.Moderator);
    }

    private void Join(WorldPlayer player, EFraction code, uint rank = 1) => memberships.Join(player, code, rank);
}
