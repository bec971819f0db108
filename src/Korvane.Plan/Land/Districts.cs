/*
 * Lays out the city as districts whose outlines are strings of point names found in the
 * SurveyPoints table, running counter-clockwise with north up. Neighbours repeat the names along a
 * shared edge, so changing one list alone can open a gap or an overlap. The hills given here also
 * shape the ground: Hill gathers them through All, and Terrain raises the land by them. At
 * searches the outlines in list order, while Named wants the exact name, upper and lower case
 * included, and throws ArgumentException otherwise.
 */
using System.Numerics;

namespace Korvane.Plan;

public static class Districts
{
    public static District OldQuay { get; } = new("Old Quay", "Старый причал", DistrictStyle.Terraces, "c1 c0 k3 k4 r0 r1 s1", blockWidth: 70, blockDepth: 50, turn: 8)
    {
        Crowd = 9, Bend = 6,
    };

    public static District Saltgate { get; } = new("Saltgate", "Соляные ворота", DistrictStyle.Terraces, "c1 s1 r1 r2 c2", blockWidth: 60, blockDepth: 45, turn: -6)
    {
        Crowd = 9, Bend = 5.5f,
    };

    /// <summary>
    /// The hill's 74 is the height of its top above the sea, not a rise on top of the land: Terrain
    /// adds the difference between 74 and the stretched cloth there, fading to nothing 620 m away
    /// and weaker close to a road.
    /// </summary>
    public static District Patchwork { get; } = new("Patchwork", "Лоскутки", DistrictStyle.Hillside, "b1 c1 c2 b2", blockWidth: 40, blockDepth: 30, turn: 0)
    {
        Crowd = 5, FollowsSlope = true, Hills = [new(new(-4900, -150), 74, 620)], Bend = 3.5f,
    };

    public static District SaltPans { get; } = new("Salt Pans", "Солеварни", DistrictStyle.Works, "a1 b1 b2 s5 a2", blockWidth: 200, blockDepth: 120, turn: 0)
    {
        Crowd = 1, Hills = [new(new(-7200, -350), 34, 260)], HasOnlyYards = true,
    };

    public static District Strand { get; } = new("Strand", "Взморье", DistrictStyle.Resort, "a1 a0 k1 b0 k2 c0 c1 b1", blockWidth: 110, blockDepth: 70, turn: 15)
    {
        Crowd = 9,
    };

    public static District OrchardRow { get; } = new("Orchard Row", "Садовая", DistrictStyle.Gardens, "b2 c2 c3 c4 b4 b3", blockWidth: 130, blockDepth: 60, turn: 4)
    {
        Crowd = 5,
    };

    /// <summary>
    /// The run r2 q2 r3 q1 r4 is also part of the river's route in Waters, so this outline meets
    /// those of Exchange and Lyceum along the water.
    /// </summary>
    public static District LindenBank { get; } = new("Linden Bank", "Липовый берег", DistrictStyle.Terraces, "c2 r2 q2 r3 q1 r4 c4 c3", blockWidth: 100, blockDepth: 70, turn: -4)
    {
        Crowd = 7,
    };

    public static District Exchange { get; } = new("Exchange", "Биржа", DistrictStyle.Towers, "r2 d2 d3 r3 q2", blockWidth: 90, blockDepth: 90, turn: 12)
    {
        Crowd = 12, ShareAtNight = 1,
    };

    public static District Assembly { get; } = new("Assembly", "Ассамблея", DistrictStyle.Civic, "r1 s2 d1 d2 r2", blockWidth: 110, blockDepth: 90, turn: 0)
    {
        Crowd = 5,
    };

    public static District Lyceum { get; } = new("Lyceum", "Лицей", DistrictStyle.Civic, "r3 d3 d4 r4 q1", blockWidth: 120, blockDepth: 90, turn: -8)
    {
        Crowd = 7,
    };

    public static District Eastgate { get; } = new("Eastgate", "Восточные ворота", DistrictStyle.Slabs, "d2 e2 e3 e4 d4 d3", blockWidth: 160, blockDepth: 120, turn: 6)
    {
        Crowd = 5,
    };

    /// <summary>
    /// s7 lies about 10 m off the straight line from f2 to e2, so Gannet Camp names it too;
    /// dropping it from one list would leave a sliver between them.
    /// </summary>
    public static District Brickworks { get; } = new("Brickworks", "Кирпичный", DistrictStyle.Works, "d1 e1 f1 f2 s7 e2 d2", blockWidth: 120, blockDepth: 80, turn: -3)
    {
        Crowd = 5, ShareAtNight = 2,
    };

    /// <summary>
    /// From r0 to f0 the outline repeats the points of Waters.Coast and has to change together with
    /// it.
    /// </summary>
    public static District Port { get; } = new("Port", "Порт", DistrictStyle.Docks, "r1 r0 k5 d0 k6 e0 f0 f1 e1 d1 s2", blockWidth: 180, blockDepth: 110, turn: -14)
    {
        Crowd = 4,
    };

    public static District GannetCamp { get; } = new("Gannet Camp", "Лагерь «Олуша»", DistrictStyle.Barracks, "e2 s7 f2 f4 e4 e3", blockWidth: 140, blockDepth: 90, turn: 0)
    {
        Crowd = 1,
    };

    public static District KestrelField { get; } = new("Kestrel Field", "Пустельга", DistrictStyle.Airfield, "a2 s5 b2 b3 b4 a4", blockWidth: 300, blockDepth: 300, turn: 0)
    {
        Crowd = 1,
    };

    public static District WindmillFields { get; } = new("Windmill Fields", "Мельничные поля", DistrictStyle.Fields, "a4 b4 c4 s6 c5 a5", blockWidth: 300, blockDepth: 200, turn: 3)
    {
        Crowd = 1, Bend = 14,
    };

    public static District HeronLake { get; } = new("Heron Lake", "Цаплино озеро", DistrictStyle.Woods, "c4 r4 d4 d5 c5 s6", blockWidth: 300, blockDepth: 240, turn: 0)
    {
        Crowd = 1,
    };

    /// <summary>
    /// The tops are about 1400 m apart. The first hill reaches 1500 m and so still lifts the second
    /// top a little, but the second ends after 1150 m and leaves the first top alone. Where both
    /// reach, their rises add up.
    /// </summary>
    public static District PineHeights { get; } = new("Pine Heights", "Сосновые холмы", DistrictStyle.Gardens, "d4 e4 f4 f5 d5", blockWidth: 160, blockDepth: 100, turn: 0)
    {
        Crowd = 5, FollowsSlope = true, Hills = [new(new(1700, 5200), 190, 1500), new(new(900, 4050), 150, 1150)], Bend = 9,
    };

    /// <summary>
    /// Must stay below the districts, because static initializers run from top to bottom and the
    /// list would otherwise hold nulls. A district missing here is not found by At or Named, and
    /// its hills never reach the land.
    /// </summary>
    public static IReadOnlyList<District> All { get; } =
    [
        OldQuay, Saltgate, Patchwork, SaltPans, Strand, OrchardRow, LindenBank, Exchange, Assembly, Lyceum, Eastgate, Brickworks, Port,
        GannetCamp, KestrelField, WindmillFields, HeronLake, PineHeights,
    ];

    /// <summary>Null at sea and beyond the hills.</summary>
    public static District? At(Vector2 position)
    {
        for (var i = 0; i < All.Count; i++)
        {
            // The first outline that contains the place wins, so the order of All decides wherever
            // two of them overlap.
            if (Polygon.Contains(All[i].Border, position))
                return All[i];
        }

        return null;
    }

    /// <summary>For names that somebody typed.</summary>
    public static District Named(string name) =>
        All.FirstOrDefault(district => district.Name == name) ?? throw new ArgumentException($"No district is called \"{name}\". There are {string.Join(", ", All)}.");
}
