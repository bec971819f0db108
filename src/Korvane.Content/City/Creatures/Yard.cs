using System.Numerics;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>An oval of free ground that some animals keep to.</summary>
/// <param name="Front">Towards the open, where there is room to fly.</param>
/// <param name="Reach">Metres to both sides, and to the front and back.</param>
internal readonly record struct Yard(Vector2 Middle, Vector2 Front, Vector2 Reach)
{
    public Vector2 Side => Polygon.LeftOf(Front);

    public static Yard Before(in Prop prop, float metres, float wide, float deep) => new(prop.Place + prop.Facing * metres, prop.Facing, new(wide, deep));

    /// <summary>One of so many that lie side by side, so that no animal walks through another.</summary>
    public Yard Strip(int number, int of) => of == 1 ? this : new(At(new((number * 2 + 1f) / of - 1, 0)), Front, Reach * new Vector2(0.6f / of, 1));

    public Vector2 Pick(RandomSource random) => At(random.InUnitCircle);

    /// <summary>The place in it that is farthest from somebody, for an animal that doesn't want to pass them.</summary>
    public Vector2 AwayFrom(Vector2 somebody, Vector2 place)
    {
        var away = place - somebody + Side * 0.01f;
        return At(Vector2.Normalize(new(Vector2.Dot(away, Side), Vector2.Dot(away, Front))));
    }

    private Vector2 At(Vector2 share) => Middle + Side * (share.X * Reach.X) + Front * (share.Y * Reach.Y);
}
