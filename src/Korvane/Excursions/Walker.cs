using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Plan;
using Quillon;
using Quillon.Input;
using Quillon.Maths;

namespace Korvane.Excursions;

/// <summary>Holds the key that walks ahead, and turns the view along the footways of a district.</summary>
/// <param name="footways">Null for one who stays and looks around.</param>
internal sealed class Walker(InputState input, Clock clock, Footways? footways) : IGuide
{
    private const float Reached = 0.6f, SecondsToTry = 0.9f;

    private readonly RandomSource _random = new(5);
    private readonly HashSet<FootwayPoint> _passed = [];
    private FootwayPoint? _goal; // null before the first step
    private (Vector2 Place, double Time) _last;

    public bool IsWaiting => footways is null;

    public Vector2? Steer(Vector2 place)
    {
        if (footways is null)
            return null;

        if (_goal is not { } goal)
        {
            List<FootwayPoint> near = [];
            footways.CollectNear(place, near);
            goal = near.Count > 0
                ? near.SelectMany(static point => point.Ways).MinBy(way => Vector2.Distance(way.Nearest(place), place)).To
                : throw new InvalidOperationException($"No footway is near {place:0}");
            input.Key("w", true);
        }

        if (Vector2.Distance(goal.Place, place) < Reached)
        {
            _passed.Add(goal);
            goal = goal.Ways.MinBy(way => _random.Value + (_passed.Contains(way.To) ? 2 : 0) + (way.To.Block.District == way.From.Block.District ? 0 : 1)).To;
        }

        _goal = goal;

        // Who is held up tries to the left and to the right in turn.
        if (Vector2.Distance(place, _last.Place) > Reached)
            _last = (place, clock.RealTime);
        var tries = (int)((clock.RealTime - _last.Time) / SecondsToTry);
        var ahead = goal.Place - place;
        return tries == 0 ? ahead : new Vector2(ahead.Y, -ahead.X) * (tries % 2 * 2 - 1);
    }

    public void Dispose() => input.Key("w", false);
}
