/*
 * Lists the sights and finds those that may touch a block. The list is built once: Mark makes an
 * entry from a named place, others state their place themselves, and Ships adds its own at the
 * end. Near puts a circle round the block, of half its diagonal, and asks IsNear whether the
 * sight's line from Place along Facing comes within Reach of it. A block of 60 by 80 gives a
 * margin of 50.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>The sights by which people find their way.</summary>
internal static class Sights
{
    /// <summary>
    /// Must stay above All. Static initialisers run in the order of the text, and All reads this,
    /// also through Mark.
    /// </summary>
    private static readonly Vector2 South = -Vector2.UnitY;

    /// <summary>
    /// A Reach of 0 leaves a sight out of Near. The Taxiway is the reverse: it draws nothing, but
    /// its 22 keeps ground free along 220 metres. Without a Level, Sight.Draw takes the height from
    /// the land.
    /// </summary>
    public static IReadOnlyList<Sight> All { get; } =
    [
        Mark("mark_1", 24, Seaside.Lighthouse) with { Level = 3.4f, Facing = Vector2.Normalize(new(-10, 50)), Length = 54 },
        Mark("mark_2", 17, Monuments.LateClock),
        Mark("mark_3", 6.5f, (s, _) => Follies.GoatSteps(s)) with { Facing = Vector2.Normalize(Districts.Patchwork.Hills[0].Top - Places.Named("mark_3").Position), Length = Follies.StepsLength + 6 },
        Mark("mark_4", 24, Follies.Slipper),
        Mark("mark_5", 36, Seaside.Wheel),
        Mark("mark_6", 30, Monuments.Pencil),
        Mark("mark_7", 42, Monuments.Dome),
        Mark("mark_8", 32, Monuments.Sisters),
        Mark("mark_9", 42, Follies.Whale),
        Mark("mark_10", 34, (s, height) => Ships.Crane(s, height, Color.FromHex(Hues.Coral), "Aunt Crane")),
        Mark("mark_11", 18, Follies.Pear),
        Mark("mark_12", 16, (s, height) => FarmThings.Windmill(s, new(12), height)),
        Mark("mark_13", 12, Airfield.ControlTower),
        Mark("mark_14", 26, Monuments.Observatory),
        Mark("mark_15", 15, Follies.Bandstand),
        Mark("mark_16", 20, Monuments.Radar),
        Mark("mark_17", 14, (s, _) => Follies.Hut(s)),
        new("Ferry", FerrySquare.Berth, FerrySquare.Inland, 0, Ferry.Draw) { Level = 0 },
        new("Gull Rock", new(-1300, -3300), Vector2.UnitY, 0, Seaside.GullRock) { Level = 0 },
        new("Weir", Weir.Place, South, 0, Weir.Draw) { Level = 0 },
        new("Pier", new(-4480, -2240), Vector2.Normalize(new(0.47f, -0.88f)), 7, Seaside.Pier) { Level = Seaside.PierHeight, Length = Seaside.PierLength },
        new("Lake Pier", new(-2500, 4756), South, 8, Seaside.Jetty) { Level = Waters.LakeLevel + 1 },
        new("Fresh-Air Ward", new(-1454, -460.6f), Vector2.UnitY, 0, Follies.WardSign),
        new("Range", TinCanRange.Stand.Place, TinCanRange.Stand.Ahead, 10, TinCanRange.Draw) { Length = TinCanRange.Length },
        new("Drive-in", new(-6600, -110), South, 44, Follies.DriveIn),
        new("Runway", new(-7350, 560), Vector2.UnitY, 75, Airfield.Runway) { Length = 1780 },
        new("Apron", new(-7030, 1330), Vector2.UnitY, 125, Airfield.Apron) { Length = 380 },
        new("Taxiway", new(-7330, 1379), Vector2.UnitX, 22, _ => { }) { Length = 220 },
        new("Terminal", new(-6850, 1310), Vector2.UnitX, 52, Airfield.Terminal) { Length = 60 },
        new("Balloons", new(-6650, 1250), South, 0, Airfield.Skies),
        .. Ships.Cranes(),
        .. Ships.Afloat(),
    ];

    /// <summary>Those that may reach into a block.</summary>
    public static IEnumerable<Sight> Near(Block block) => All.Where(sight => sight.Reach > 0 && sight.IsNear((block.Min + block.Max) / 2, Vector2.Distance(block.Min, block.Max) / 2));

    /// <summary>
    /// The shape gets the place's height when it is drawn. A mark faces south unless a with clause
    /// changes Facing, along which Length counts.
    /// </summary>
    private static Sight Mark(string id, float reach, Action<Sketch, float> shape)
    {
        var place = Places.Named(id);
        return new(place.Name, place.Position, South, reach, s => shape(s, place.Height));
    }
}
