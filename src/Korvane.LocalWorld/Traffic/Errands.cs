/*
 * Decides at the end of a lane which turn a car takes, and whether it parks in a lane's bay. One
 * errand weighs distance to a player against chance, turning and lane count; the other takes the
 * turn nearest a fixed point, so its path repeats and can be listed beforehand. Both need a lane
 * with at least one turn.
 */
using System.Numerics;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.LocalWorld.Traffic;

/// <summary>Somebody with things to do, most of which happen to lie near a player.</summary>
internal sealed class Commute(Onlookers onlookers, WorldVehicles vehicles, RandomSource random, TrafficConfig config) : IErrand
{
    private const float Whim = 45, ForEachLane = 24, ForBeingSeen = 15, AgainstTurning = 0.15f; // in metres of detour; the last for each degree
    /// <summary>
    /// A right-angle turn costs 13.5, so one more lane in the street ahead outweighs it.
    /// </summary>
    private const float InSight = 25;

    public Turn Choose(Lane lane, Turn? blocked = null)
    {
        var goal = onlookers.Nearest(lane.End)?.Focus ?? lane.End;
        var (best, least) = (lane.Turns[0], float.MaxValue);
        for (var i = 0; i < lane.Turns.Count; i++)
        {
            var turn = lane.Turns[i];
            // Nearer than this floor all turns count as equally far, so the other terms decide.
            var away = Math.Max(Vector2.Distance(turn.To.At(Math.Min(turn.To.Length, 80)), goal), config.TurnsBackBeyond);
            var cost = away + random.Range(0, Whim) + MathF.Abs(turn.Angle) * AgainstTurning - turn.To.Street.Lanes * ForEachLane
                - (turn.To.DistanceTo(goal) < InSight ? ForBeingSeen : 0);
            // If the blocked turn is the only one, the first turn is still returned.
            if (cost < least && turn != blocked)
                (best, least) = (turn, cost);
        }

        return best;
    }

    /// <summary>
    /// The lane must have a bay, or this throws once the chance succeeds.
    /// </summary>
    public bool ParksIn(Lane lane) => random.Chance(config.ShareOfBays) && !vehicles.IsNear(lane.At(lane.Bay!.Value.Along), Bays.Reach + 4);
}

/// <summary>Round and round a block, waiting for a parking space.</summary>
internal sealed class RoundTheBlock(Vector2 middle) : IErrand
{
    public Turn Choose(Lane lane, Turn? blocked = null)
    {
        var best = lane.Turns[0];
        for (var i = 1; i < lane.Turns.Count; i++)
        {
            if (Remoteness(lane.Turns[i].To) < Remoteness(best.To))
                best = lane.Turns[i];
        }

        return best;
    }

    public bool ParksIn(Lane lane) => false;

    /// <summary>Those that a driver keeps coming back to.</summary>
    public List<Lane> FindRound(Lanes lanes)
    {
        var (driven, lane) = (new List<Lane>(), lanes.All.Where(static lane => lane.LeadsOn).MinBy(Remoteness)!);
        // Ends at the first repeated lane: A, B, C, B gives B, C, without the way in.
        for (; !driven.Contains(lane); lane = Choose(lane).To)
            driven.Add(lane);
        return driven[driven.IndexOf(lane)..];
    }

    /// <summary>
    /// Counting the end too favours lanes that don't lead away.
    /// </summary>
    private float Remoteness(Lane lane) => lane.DistanceTo(middle) + Vector2.Distance(lane.End, middle);
}
