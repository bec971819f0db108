using System.Numerics;

namespace Korvane.Plan;

/// <summary>The steps of a path, for those who draw them and those who walk on them.</summary>
internal sealed class Flight(Prop stairs, Terrain land)
{
    /// <summary>As high as a kerb, so that no step stands out above the higher side of its path.</summary>
    public const float Riser = Terrain.KerbHeight;

    /// <summary>Metres from kerb to kerb.</summary>
    public const float Width = 3.4f;

    /// <summary>Rise per metre from which a path has steps.</summary>
    public const float LeastSlope = 0.06f;

    private (float From, float To, float Top)[] Steps => field ??=
        [.. StepsOf(stairs.Length, (aside, along) => land.LandAt(stairs.Place + stairs.Facing * along - Polygon.LeftOf(stairs.Facing) * aside) + Riser)];

    /// <summary>They climb wherever the path is steep enough. Each step is level, and ends where the slope has caught up with it on either side.</summary>
    /// <param name="kerbAt">The height of a kerb on the path, so many metres to the right and ahead of its middle.</param>
    public static IEnumerable<(float From, float To, float Top)> StepsOf(float length, Func<float, float, float> kerbAt)
    {
        const float Probe = 0.05f, Aside = Width / 4;
        for (var z = -length / 2; z < length / 2;)
        {
            var (top, start) = (Highest(z), z);
            while (z < length / 2 && z - start < Riser / LeastSlope && Highest(z + Probe) < top + Riser)
                z += Probe;
            if (Highest(z + Probe) >= top + Riser)
                yield return (start, z, top);
            z += z == start ? Probe : 0;
        }

        float Highest(float along)
        {
            var highest = float.NegativeInfinity;
            for (var aside = -2; aside <= 2; aside++)
                highest = Math.Max(highest, kerbAt(aside * Aside, along));
            return highest;
        }
    }

    /// <summary>The height of the step beside a place; null where there is none.</summary>
    public float? TopAt(Vector2 place)
    {
        var along = Vector2.Dot(place - stairs.Place, stairs.Facing);
        foreach (var (from, to, top) in Steps)
        {
            if (along >= from && along < to)
                return top;
        }

        return null;
    }
}
