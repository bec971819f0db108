using System.Numerics;

namespace Korvane.Plan;

/// <summary>The curve from the end of one lane to the start of another.</summary>
public sealed class Turn
{
    private const float Roundness = 0.6f; // how far the curve is pulled towards the corner
    private const int Samples = 8;

    private readonly Vector2 _a, _b, _c, _d;

    internal Turn(Lane from, Lane to)
    {
        (To, KeepsClear, _a, _d) = (to, from.EndsInCrossing, from.End, to.Start);
        var (chord, left) = (_d - _a, Polygon.Cross(from.Direction, to.Direction));
        Angle = from.AngleTo(to);

        var (before, after) = (Polygon.Cross(chord, to.Direction) / left, Polygon.Cross(from.Direction, chord) / left);
        var hasCorner = MathF.Abs(left) > 0.25f && before > 0 && after > 0;
        _b = _a + from.Direction * (hasCorner ? before * Roundness : chord.Length() / 3);
        _c = _d - to.Direction * (hasCorner ? after * Roundness : chord.Length() / 3);

        Radius = float.MaxValue;
        for (var i = 0f; i < Samples; i++)
        {
            var (here, next) = (Vector2.Normalize(SlopeAt(i / Samples)), Vector2.Normalize(SlopeAt((i + 1) / Samples)));
            Radius = Math.Min(Radius, Vector2.Distance(At(i / Samples), At((i + 1) / Samples)) / Vector2.Distance(here, next));
        }
    }

    public Lane To { get; }

    /// <summary>Degrees to the right.</summary>
    public float Angle { get; }

    /// <summary>Metres, where it is tightest.</summary>
    public float Radius { get; }

    /// <summary>It crosses the ways of others, so nobody enters who couldn't leave.</summary>
    public bool KeepsClear { get; }

    /// <param name="share">0 to 1.</param>
    public Vector2 At(float share)
    {
        var rest = 1 - share;
        return rest * rest * (rest * _a + 3 * share * _b) + share * share * (3 * rest * _c + share * _d);
    }

    /// <summary>Points along the curve, as long as the metres that a whole share would be at this pace.</summary>
    public Vector2 SlopeAt(float share)
    {
        var rest = 1 - share;
        return 3 * (rest * rest * (_b - _a) + 2 * rest * share * (_c - _b) + share * share * (_d - _c));
    }
}
