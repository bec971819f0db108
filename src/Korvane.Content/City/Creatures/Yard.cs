using System.Numerics;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>An oval of free ground that some animals keep to.</summary>
/// <param name="Front">Towards the open, where there is room to fly.</param>
/// <param name="Reach">Metres to both sides, and to the front and back.</param>
internal readonly record struct Yard(Vector2 Middle, Vector2 Front, Vector2 Reach)
{
    public Vector2 Side => Polygon.LeftOf(Front);

    public Vector2 Pick(RandomSource random) => At(random.InUnitCircle);

    /// <summary>The place in it that is farthest from somebody, for an animal that doesn't want to pass them.</summary>
    public Vector2 AwayFrom(Vector2 somebody, Vector2 place)
    {
        var away = place - somebody + Side * 0.01f;
        return At(Vector2.Normalize(new(Vector2.Dot(away, Side), Vector2.Dot(away, Front))));
    }

    private Vector2 At(Vector2 share) => Middle + Side * (share.X * Reach.X) + Front * (share.Y * Reach.Y);
}
