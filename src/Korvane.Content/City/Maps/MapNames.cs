using System.Numerics;
using Korvane.Content.Map;
using Korvane.Content.Texts;
using Korvane.Game.UI.Map;
using Korvane.Plan;

namespace Korvane.Content.City.Maps;

/// <summary>What is written on the map of the city: its districts but the one around the lake, which shares its name, and its roads again and again along their way. What counts most comes first.</summary>
public static class MapNames
{
    private const float BetweenNames = 650; // metres
    private const float Readable = 0.28f; // canvas units for a metre, from which on roads have names

    public static IReadOnlyList<MapName> All { get; } =
    [
        .. Districts.All.Where(static district => district != Districts.HeronLake).Select(static district => new MapName($"_area_{district.Name}", MiddleOf(district.Border), MapNameKind.District)),
        .. Territories.All.Select(static territory => new MapName($"_territory{territory.Id}", territory.Centre, MapNameKind.Territory)),
        new("_mapSea", new(-1200, -3650), MapNameKind.Water),
        new("_mapLake", Waters.LakeCentre, MapNameKind.Water),
        .. Road.All.SelectMany(Along),
    ];

    public static IEnumerable<GameText> Texts =>
    [
        .. Road.All.Select(static road => new GameText(KeyOf(road), road.Name, road.RussianName)),
        new("_mapSea", "Gull Bay", "Чаячий залив"),
        new("_mapLake", Districts.HeronLake.Name, Districts.HeronLake.RussianName),
    ];

    private static string KeyOf(Road road) => $"_mapRoad_{road.Name}";

    private static IEnumerable<MapName> Along(Road road)
    {
        var route = SurveyPoints.Outline(road.Route);
        for (var i = 1; i < route.Length; i++)
        {
            var (from, way) = (route[i - 1], route[i] - route[i - 1]);
            var (few, many) = ((int)(way.Length() / BetweenNames), (int)(way.Length() * 3 / BetweenNames));
            var angle = -float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
            angle = angle > 90 ? angle - 180 : angle <= -90 ? angle + 180 : angle;
            var count = few > 0 ? 3 * few : many; // of three, the one in the middle is there first
            for (var name = 0; name < count; name++)
                yield return new(KeyOf(road), from + way * ((name + 0.5f) / count), MapNameKind.Street, angle, few > 0 && name % 3 == 1 ? Readable : 3 * Readable);
        }
    }

    private static Vector2 MiddleOf(IReadOnlyList<Vector2> border)
    {
        var (sum, area) = (Vector2.Zero, 0f);
        for (var i = 0; i < border.Count; i++)
        {
            var (a, b) = (border[i], border[(i + 1) % border.Count]);
            var part = a.X * b.Y - b.X * a.Y;
            (sum, area) = (sum + (a + b) * part, area + part);
        }

        return sum / (3 * area);
    }
}
