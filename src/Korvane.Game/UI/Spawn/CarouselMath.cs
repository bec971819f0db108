namespace Korvane.Game.UI.Spawn;

/// <summary>Places on a ring, laid out along a line.</summary>
public static class CarouselMath
{
    /// <summary>The same place on the ring, from minus half a turn to half a turn.</summary>
    public static float WrapToCenteredRange(float value, float length)
    {
        if (length <= 0)
            return value;

        var shifted = value + length / 2;
        shifted -= MathF.Floor(shifted / length) * length;
        return Math.Clamp(shifted, 0, length) - length / 2;
    }

    /// <summary>Where the target lies on the shorter way from here.</summary>
    public static float GetNearestEquivalent(float target, float current, float length) =>
        length <= 0 ? target : current + WrapToCenteredRange(target - current, length);

    public static int Mod(int value, int modulo) => modulo < 1 ? 0 : (value % modulo + modulo) % modulo;
}
