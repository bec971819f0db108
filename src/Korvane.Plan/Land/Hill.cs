using System.Numerics;

namespace Korvane.Plan;

/// <summary>A hilltop and how far its slopes reach.</summary>
internal sealed record Hill(Vector2 Top, float Height, float Reach)
{
    public static readonly Hill[] All = [.. Districts.All.SelectMany(static district => district.Hills)];

    public static Hill Nearest(Vector2 at) => All.MinBy(hill => Vector2.DistanceSquared(at, hill.Top))!;
}
