namespace Korvane.Game.Infrastructure.Extensions;

public static class MathfExtensions
{
    private const float NotZero = 0.0001f;

    public static bool SimpleApproximately(this float a, float b, float delta = Constants.Math.ApproximatelyDelta) =>
        MathF.Abs(a - b) < delta;

    /// <summary>Between the ends, neither of them included.</summary>
    public static bool PointOnSegment(this float value, float min, float max) => min < value && value < max;

    /// <summary>-1 or 1.</summary>
    public static int GetRandomDirection() => Host.Current.RandomFor(nameof(MathfExtensions)).Chance(0.5f) ? 1 : -1;

    /// <summary>The same angle between -180 and 180, both included.</summary>
    public static float InscribeAngle(this float angle)
    {
        var turns = MathF.Ceiling((MathF.Abs(angle) - 180) / 360);
        return angle - MathF.CopySign(360, angle) * Math.Max(turns, 0);
    }

    /// <summary>Halves go to the even neighbour.</summary>
    public static float RoundTo(this float value, int decimalPlaces = 0)
    {
        var power = MathF.Pow(10, decimalPlaces);
        return MathF.Round(value * power) / power;
    }

    /// <summary>Something to divide by.</summary>
    public static float ValidateNotZero(this float value) => value == 0 ? NotZero : value;
}
