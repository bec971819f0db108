/*
 * Sends a fighter in army uniform after a thief and tells the caller if the thief goes down. Chase
 * allows one pursuit at a time for each thief and detaches ChaseAsync, which moves the fighter
 * frame by frame until the thief lies there or the chase is lost. The fighter's blows come back
 * through Land, which hurts the thief.
 */
using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Health;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.PlayerEffects;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fraction.Army;

/// <summary>Whoever takes what belongs to the garrison soon has a soldier behind them.</summary>
public sealed class Sentries(Errands errands, Bodies bodies, BodyEffects effects, Knockdowns knockdowns, Wanted wanted, Clock time, FrameTasks tasks)
{
    private const double NoticeSeconds = 3, PatienceSeconds = 60;
    private const float GiveUpMetres = 70;

    /// <param name="caught">The thief lies there.</param>
    public void Chase(WorldPlayer thief, Action caught)
    {
        // A theft during a chase brings no second sentry, and its callback is dropped: the first
        // one has to serve for both.
        if (thief.Visit<Flight>().IsChased)
            return;

        // Set here and not after the delay, so that a second theft within those three seconds
        // already finds it.
        thief.Visit<Flight>().IsChased = true;
        tasks.Detach(ChaseAsync(thief, caught));
    }

    private async Task ChaseAsync(WorldPlayer thief, Action caught)
    {
        await tasks.Delay(NoticeSeconds);
        if (thief.Object is null)
            return;

        wanted.Catch(thief, LawBook.GarrisonTheft);
        // The sentry starts at the first point of the way to the thief, and the minute of patience
        // runs in real time.
        var (sentry, end) = (new Fighter(errands, errands.FindWayTo(thief.Position)[0]), time.RealTime + PatienceSeconds);
        sentry.Extra.Dress(Uniform.Army);
        // Ends when the thief leaves, lies down or gets 70 metres away, when the sentry is knocked
        // down, or when patience runs out.
        while (thief.Object is not null && sentry.IsUp && !knockdowns.IsLying(thief) && time.RealTime < end && Vector3.Distance(thief.Position, sentry.Position) < GiveUpMetres)
        {
            sentry.Update(time.Delta, thief, Land);
            await tasks.NextFrame();
        }

        // Cleared before the sentry has gone home, so a new theft can start a new chase meanwhile.
        thief.Visit<Flight>().IsChased = false;
        var isCaught = thief.Object is not null && knockdowns.IsLying(thief);
        if (isCaught)
            caught();
        while (!sentry.IsUp) // nobody walks home lying down
        {
            // Without an opponent, the updates go on only until the sentry is up again.
            sentry.Update(time.Delta, null, Land);
            await tasks.NextFrame();
        }

        await sentry.LeaveAsync(isCaught, tasks);
    }

    private void Land(Person opponent, NetworkHitData hit)
    {
        if (opponent is not WorldPlayer thief)
            return;

        bodies.Hurt(thief, hit);
        effects.Flinch(thief, hit.Direction);
    }

    private sealed class Flight
    {
        public bool IsChased { get; set; }
    }
}
