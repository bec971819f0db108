using System.Numerics;

namespace Korvane.Content.City;

/// <summary>The steps of a path, for those who draw them and those who walk on them.</summary>
internal sealed class Flight(Prop stairs, Terrain land)
{
    /// <summary>As high as a kerb, so that no step stands out above the ground beside it.</summary>
    public const float Riser = GroundShapes.KerbHeight;

    /// <summary>Rise per metre from which a path has steps.</summary>
    public const float LeastSlope = 0.06f;

    private (float From, float To, float Top)[] Steps => field ??= [.. StepsOf(stairs.Length, along => land.LandAt(stairs.Place + stairs.Facing * along) + Riser)];

    /// <summary>They climb wherever the path is steep enough. Each step ends where the slope has caught up with it.</summary>
    /// <param name="kerbAt">The height of the ground beside the path, so many metres ahead of its middle.</param>
    public static IEnumerable<(float From, float To, float Top)> StepsOf(float length, Func<float, float> kerbAt)
    {
        const float Probe = 0.05f;
        for (var z = -length / 2; z < length / 2;)
        {
            var (top, start) = (kerbAt(z), z);
            while (z < length / 2 && z - start < Riser / LeastSlope && kerbAt(z) < top + Riser)
                z += Probe;
            if (kerbAt(z) >= top + Riser)
                yield return (start, z, top);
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
