using System.Numerics;
using Korvane.Plan;

namespace Korvane.LocalWorld.Traffic;

/// <summary>A car's way round to the left between two kerbs: forwards and back as often as it takes.</summary>
internal sealed class Turnabout
{
    private const float Radius = 4.2f, Step = 0.1f; // metres
    private const float HalfLength = 2.4f, HalfWidth = 0.95f;
    private const int MostLegs = 5, StepsBack = 5, MostSteps = 400;

    private readonly List<Pose> _poses = [];
    private readonly Vector2 _goal, _way; // a point of the lane, and its direction
    private readonly Func<Footprint, bool> _isFree;
    private double _at;

    private Turnabout(Vector2 goal, Vector2 way, Func<Footprint, bool> isFree) => (_goal, _way, _isFree) = (goal, way, isFree);

    /// <summary>The circle in which it happens.</summary>
    public Footprint Ground { get; private set; }

    public Pose Now => _poses[(int)_at];
    public bool IsDone => (int)_at == _poses.Count - 1;

    /// <summary>Where the car will be in a moment.</summary>
    public Footprint Next => BodyAt(_poses[Math.Min((int)_at + 5, _poses.Count - 1)]);

    /// <summary>Null where there is no room for it.</summary>
    /// <param name="goal">A point of the lane to the left, which leads back.</param>
    /// <param name="isFree">Asked for the place of the car.</param>
    public static Turnabout? Find(Vector2 place, Vector2 ahead, Vector2 goal, Vector2 way, Func<Footprint, bool> isFree)
    {
        var angle = MathF.Atan2(ahead.X * way.Y - ahead.Y * way.X, Vector2.Dot(ahead, way));
        var found = new Turnabout(goal, way, isFree) { _poses = { new(place, ahead, angle < 0 ? angle + MathF.Tau : angle, false) } };
        if (!found.TryLead())
            return null;

        var (least, most) = (place, place);
        foreach (var pose in found._poses)
            (least, most) = (Vector2.Min(least, pose.Place), Vector2.Max(most, pose.Place));
        found.Ground = new((least + most) / 2, Vector2.Distance(least, most) / 2 + HalfLength);
        return found;
    }

    public void GoOn(float metres) => _at = Math.Min(_at + metres / Step, _poses.Count - 1);

    /// <summary>It backs up no farther than it must, or it would end on the side where it began.</summary>
    private bool TryLead()
    {
        for (var leg = 0; leg < MostLegs; leg++)
        {
            if (TryGetRound())
                return true;

            while (_poses[^1].Left > 0 && TryMove(MathF.PI, isBacking: true))
            {
                var back = _poses.Count;
                if (back % StepsBack == 0 && TryGetRound())
                    return true;

                _poses.RemoveRange(back, _poses.Count - back);
            }
        }

        return false;
    }

    private bool TryGetRound()
    {
        for (var step = 0; step < MostSteps; step++)
        {
            var (place, _, left, _) = _poses[^1];
            var aside = Vector2.Dot(place - _goal, new(-_way.Y, _way.X)); // metres to the lane
            if (MathF.Abs(left) < 0.05f && MathF.Abs(aside) < 0.15f)
                return true;

            // The last curve ends in the lane.
            if (!TryMove(left - MathF.CopySign(MathF.Acos(1 - Math.Min(MathF.Abs(aside) / Radius, 1)), aside), isBacking: false))
                return false;
        }

        return false;
    }

    private bool TryMove(float turn, bool isBacking)
    {
        var (place, ahead, left, _) = _poses[^1];
        turn = Math.Clamp(turn, -Step / Radius, Step / Radius);
        ahead = Vector2.Transform(ahead, Matrix3x2.CreateRotation(turn));
        var next = new Pose(place + ahead * (isBacking ? -Step : Step), ahead, left - turn, isBacking);
        if (!_isFree(BodyAt(next)))
            return false;

        _poses.Add(next);
        return true;
    }

    private static Footprint BodyAt(in Pose pose) => Footprint.Along(pose.Place, pose.Ahead, HalfLength, HalfWidth);

    /// <param name="Left">Radians that it still has to turn.</param>
    public readonly record struct Pose(Vector2 Place, Vector2 Ahead, float Left, bool IsBacking);
}
