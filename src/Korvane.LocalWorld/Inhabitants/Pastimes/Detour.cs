/*
 * Leads somebody round vehicles in two legs, first out to the side and then along past the row.
 * Find measures the row from where the person stands, tries both sides and keeps the nearer one
 * with room. GoOn then waits until nobody claims the strip between the two corners, and walks to
 * one after the other. From the moment they set off, Ground hands out that strip.
 */
using System.Numerics;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants.Pastimes;

/// <summary>Round vehicles that bar the pavement, over the roadway if need be, as soon as no car comes.</summary>
internal sealed class Detour : Pastime
{
    private const float Berth = 0.65f, Reached = 0.3f, Patience = 10; // metres, seconds

    private readonly Vector2 _beside, _behind;
    private bool _isUnderWay, _isPast;
    private float _seconds;

    private Detour(Vector2 beside, Vector2 behind) => (_beside, _behind) = (beside, behind);

    /// <summary>Null until somebody may step on it.</summary>
    public override Footprint? Ground => _isUnderWay ? new(_beside, _behind, 0) : null;

    public override bool CanWait => false; // in the middle of the roadway

    /// <summary>On the side where it is shorter. Null where no vehicle is in the way, or no room beside them.</summary>
    public static Detour? Find(Pedestrian who)
    {
        const float Before = 0.7f;
        var (street, ahead) = (who.Street, who.Way.Direction);
        var barriers = street.VehicleRowWithin(Before, who.Place + ahead * Before);
        if (barriers.Count == 0)
            return null;

        var (best, least) = (default(Detour), float.MaxValue);
        foreach (var side in (ReadOnlySpan<Vector2>)[new(ahead.Y, -ahead.X), new(-ahead.Y, ahead.X)])
        {
            // The edge farthest out on this side, plus the berth: a bumper that reaches 0.4 m to
            // the side makes 1.05 m.
            var aside = Farthest(side) + Berth;
            var beside = who.Place + side * Math.Max(aside, 0);
            var behind = beside + ahead * Math.Max(Farthest(ahead) + Berth, Before);
            if (aside < least && HasRoom(who.Place, beside) && HasRoom(beside, behind))
                (best, least) = (new(beside, behind), aside);
        }

        return best;

        float Farthest(Vector2 way)
        {
            var farthest = 0f;
            foreach (var barrier in barriers)
                farthest = Math.Max(farthest, Math.Max(Vector2.Dot(barrier.From - who.Place, way), Vector2.Dot(barrier.To - who.Place, way)) + barrier.Radius);
            return farthest;
        }

        // The end of a leg needs a shoulder's room from furnishings and vehicles, and no
        // furnishing may stand between it and the start.
        bool HasRoom(Vector2 from, Vector2 place) => street.FurnishingOf(who.Way.To.Block) is var things && things.IsFree(place, Steering.Shoulders)
            && !things.Divides(from, place) && street.VehicleWithin(Steering.Shoulders, place) is null;
    }

    public override bool GoOn(Pedestrian who, float delta)
    {
        // Waiting and walking share these ten seconds.
        if ((_seconds += delta) > Patience)
            return false;

        // Once true it stays true, so a claim that comes later doesn't stop them halfway.
        if (!(_isUnderWay |= who.Street.Roadway.IsUnclaimed(new Footprint(_beside, _behind, Roadway.Apart), asking: null)))
        {
            who.Body.ShowStanding();
            return true;
        }

        var goal = _isPast ? _behind : _beside;
        who.WalkTo(goal, delta);
        if (Vector2.Distance(who.Place, goal) > Reached)
            return true;

        (_isPast, var isDone) = (true, _isPast);
        // The old value of _isPast was read before it was set: arriving at the first corner goes
        // on to the second, arriving there ends it.
        return !isDone;
    }
}
