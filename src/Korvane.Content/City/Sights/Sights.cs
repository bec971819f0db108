using System.Numerics;

namespace Korvane.Content.City;

/// <summary>Something large that there is only one of. It is drawn however far away it is.</summary>
/// <param name="Level">Of its foot above the sea; null where it stands on the land.</param>
internal sealed record Sight(string Name, Vector2 Place, Vector2 Facing, Action<Sketch> Shape, float? Level = null)
{
    public void Draw(Sketch sketch) => Shape(sketch.Stand(Pen.At(Place, Level ?? sketch.Land!.LandAt(Place) + GroundShapes.KerbHeight), Facing));
}

/// <summary>The sights by which people find their way.</summary>
internal static class Sights
{
    public static IReadOnlyList<Sight> All { get; } =
    [
        new("Ferry", FerrySquare.Berth, FerrySquare.Inland, Ferry.Draw, Level: 0),
        Mark("mark_12", -Vector2.UnitY, (s, height) => FarmThings.Windmill(s, new(12), height)),
    ];

    private static Sight Mark(string id, Vector2 facing, Action<Sketch, float> shape, float? level = null)
    {
        var place = Places.Named(id);
        return new(place.Name, place.Position, facing, s => shape(s, place.Height), level);
    }
}
