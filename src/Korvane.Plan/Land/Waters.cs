using System.Numerics;

namespace Korvane.Plan;

/// <summary>Sea, river and lake.</summary>
public static class Waters
{
    public const float RiverWidth = 110;
    public const float LakeLevel = 6;
    public const float LakeDepth = 9;
    public const float SeaDepth = 12;

    /// <summary>From the wall of the river to the middle of the street above it.</summary>
    internal const float EmbankmentWidth = 11;

    internal const float BeachWidth = 80;

    /// <summary>Between these, by x, the sea ends at a quay.</summary>
    internal const float QuayFrom = -3900, QuayTo = 300;

    /// <summary>North of here the river is level with the lake.</summary>
    internal const float WeirAt = 3027.5f;

    /// <summary>Metres in which the shore of the lake and the rocks of the cape slope down to below the water, and how deep.</summary>
    internal const float ShoreWidth = 5, ShoreDepth = 0.6f, RocksWidth = 17, RocksDepth = 1.8f;

    internal static readonly Vector2 LakeCentre = new(-2500, 4150);
    internal static readonly Vector2 LakeRadii = new(850, 600);

    /// <summary>Along the middle of the river, from the lake into the sea.</summary>
    public static IReadOnlyList<Vector2> River { get; } = Lines.Rounded(SurveyPoints.Outline("-2500,3700 r4 q1 r3 q2 r2 r1 r0 -1940,-2100"), 260);

    /// <summary>From west to east; the sea is to its right.</summary>
    public static IReadOnlyList<Vector2> Coast { get; } = Lines.Rounded(SurveyPoints.Outline("a0 k1 b0 k2 c0 k3 k4 r0 k5 d0 k6 e0 f0"), 80);

    internal static readonly Vector2[] Beach = Lines.Rounded(SurveyPoints.Outline("a0 k1 b0 k2 c0"), 80);

    internal static readonly Vector2[] LakeShore = Lines.Ellipse(LakeCentre, LakeRadii, 72);

    public static bool IsLake(Vector2 at) => ((at - LakeCentre) / LakeRadii).LengthSquared() < 1;

    /// <summary>Metres to the middle of the river.</summary>
    public static float DistanceToRiver(Vector2 at) => Lines.Distance(River, at);

    /// <summary>Metres from the coast, negative at sea.</summary>
    public static float DistanceToSea(Vector2 at)
    {
        var (nearest, side) = (float.MaxValue, 1f);
        for (var i = 1; i < Coast.Count; i++)
        {
            var distance = Polygon.Distance(at, Coast[i - 1], Coast[i]);
            if (distance >= nearest)
                continue;

            nearest = distance;
            side = Polygon.Cross(Coast[i] - Coast[i - 1], at - Coast[i - 1]);
        }

        return side < 0 ? -nearest : nearest;
    }

    /// <summary>There is surely no water within so many metres.</summary>
    internal static bool IsDryAround(Vector2 at, float metres) => DistanceToSea(at) > metres
        && DistanceToRiver(at) > RiverWidth / 2 + metres && Vector2.Distance(at, LakeCentre) > LakeRadii.X + metres;

    /// <summary>Of the surface of whichever water is there.</summary>
    public static float LevelAt(Vector2 at) => IsAboveWeir(at) ? LakeLevel : 0;

    /// <summary>Roughly the metres from the shore of the lake, positive in the water.</summary>
    internal static float IntoLake(Vector2 at)
    {
        var round = (at - LakeCentre) / LakeRadii;
        return (1 - round.Length()) * round.Length() / Math.Max((round / LakeRadii).Length(), 1e-9f);
    }

    /// <summary>The weir divides the river into a part level with the lake and one level with the sea.</summary>
    internal static bool IsAboveWeir(Vector2 at) => at.Y > WeirAt;
}
