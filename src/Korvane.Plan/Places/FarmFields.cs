using System.Numerics;

namespace Korvane.Plan;

/// <summary>The fields that a farm lets, 40 × 25 m each, east of its yard as far as its land goes. Ways lead between them.</summary>
public static class FarmFields
{
    private const float Near = 14.5f, Far = 43.5f; // metres north or south of the farm's lane

    private static readonly Vector2[]
        Long = [new(62, -Near), new(106, -Near), new(150, -Near), new(62, Near), new(106, Near), new(150, Near)],
        Short = [new(62, -Near), new(62, Near), new(62, -Far), new(62, Far), new(18, -Far), new(18, Far)];

    public static int Count => Long.Length;

    public static Vector2 MiddleOf(Place farm, int field) => farm.Position + (farm.Id == "farm_1" ? Long : Short)[field];
}
