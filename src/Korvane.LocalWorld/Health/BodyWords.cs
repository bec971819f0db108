/*
 * Adds console words that act on the calling player through Bodies and Knockdowns, so armour,
 * limits and events work as they do in play.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Console;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Health;

/// <summary>Hurts, heals, feeds and starves people from the console.</summary>
public sealed class BodyWords(ConsoleWords words, Bodies bodies, Knockdowns knockdowns) : IScopeStart
{
    public void OnScopeStart()
    {
        words.Add("hit", "hit 20 melee: or firearm, environment, hunger", call =>
            bodies.Hurt(call.Player, call.Whole(0), TypeOf(call)));
        // The largest amount there is still passes through the armour like any other hit.
        words.Add("knock", "knock: lays somebody out", call =>
            bodies.Hurt(call.Player, int.MaxValue, EHitType.Environment));
        words.Add("revive", "revive: gets them up again", call => knockdowns.Revive(call.Player));
        words.Add("health", "health 100: sets it", call => bodies.SetHealth(call.Player, call.Whole(0)));
        // The sign is turned round: hunger 50 feeds -50, and hunger -20 feeds 20.
        words.Add("hunger", "hunger 50: takes so much food away; below zero feeds", call => bodies.Feed(call.Player, -call.Whole(0)));
    }

    /// <summary>
    /// A missing or unknown second word counts as Environment; upper and lower case do not matter.
    /// </summary>
    private static EHitType TypeOf(ConsoleCall call) =>
        call.Arguments.Length > 1 && Enum.TryParse<EHitType>(call.Text(1), ignoreCase: true, out var type) ? type : EHitType.Environment;
}
