using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Something large that there is only one of. It is drawn however far away it is.</summary>
/// <param name="Reach">Metres around it that are kept free of houses and other things.</param>
internal sealed record Sight(string Name, Vector2 Place, Vector2 Facing, float Reach, Action<Sketch> Shape)
{
    /// <summary>Of its foot above the sea; null where it stands on the land.</summary>
    public float? Level { get; init; }

    /// <summary>Metres that it reaches ahead, if it is long.</summary>
    public float Length { get; init; }

    public bool IsNear(Vector2 place, float margin) => Polygon.Distance(place, Place, Place + Facing * Length) < Reach + margin;

    public void Draw(Sketch sketch) => Shape(sketch.Stand(Pen.At(Place, Level ?? sketch.Land!.LandAt(Place) + Terrain.KerbHeight), Facing));
}
