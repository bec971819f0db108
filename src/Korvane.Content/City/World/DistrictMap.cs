/*
 * Turns districts, named places and road stretches outside all districts into lookup tables for
 * the game's grid. Create makes one layer for the districts and one for the locations, both
 * through Sort, which tests every shape against every cell with Touches and Crosses. A reader goes
 * from a cell to its entries, and from an entry to its shape and, where the border runs through
 * the cell, to the border's points. CreateCulling makes a separate mask of the cells whose middle
 * lies in a district.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.Infrastructure.WorldGrid;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>
/// Sorts the districts and the places of the city into the cells of the game's grid. What lies off the shore, like a mole, has no district:
/// there the road gives its name.
/// </summary>
public static class DistrictMap
{
    /// <summary>
    /// Judged leg by leg by its middle alone, so one road can give several stretches of the same
    /// name, and a leg may still begin or end within a district.
    /// </summary>
    private static readonly (Road Road, Vector2 From, Vector2 To)[] Moles =
    [
        .. Road.All.Select(static road => (Road: road, Route: SurveyPoints.Outline(road.Route)))
            .SelectMany(static way => way.Route.Zip(way.Route.Skip(1), (from, to) => (way.Road, from, to)))
            .Where(static leg => Districts.At((leg.from + leg.to) / 2) is null),
    ];

    /// <summary>Those that a stretch of the city is called after.</summary>
    public static IEnumerable<Road> Roads => Moles.Select(static mole => mole.Road).Distinct();

    public static WorldDistrictsConfig Create()
    {
        var config = new WorldDistrictsConfig();
        var places = Places.All.Where(static place => place.Name.Length > 0).ToArray();
        // Locations and LocationParents are matched by index: both must list the places first and
        // then the moles, in the same order. A parent is an index into the districts as listed
        // above, or -1 for none.
        return config with
        {
            Districts = Sort(config, [.. Districts.All.Select(static district => new WorldDistrictShape(district.Name, district.Border))]),
            Locations = Sort(config,
            [
                .. places.Select(static place => new WorldDistrictShape(place.Name, PlotOf(place), Districts.At(place.Position)?.Name ?? "")),
                .. Moles.Select(static mole => new WorldDistrictShape(mole.Road.Name, StripOf(mole.From, mole.To))),
            ]),
            LocationParents =
            [
                .. places.Select(static place => Districts.At(place.Position) is { } district ? Districts.All.ToList().IndexOf(district) : -1),
                .. Moles.Select(static _ => -1),
            ],
        };
    }

    /// <summary>Everywhere but at sea.</summary>
    public static CullingGridServiceConfig CreateCulling() =>
        new() { SerializedGrid = new WorldGridMaskLayout().Serialize(static middle => Districts.At(middle) is not null) };

    private static IReadOnlyList<Vector2> PlotOf(Place place) =>
    [
        place.Position + new Vector2(-place.Reach, -place.Reach), place.Position + new Vector2(-place.Reach, place.Reach),
        place.Position + new Vector2(place.Reach, place.Reach), place.Position + new Vector2(place.Reach, -place.Reach),
    ];

    /// <summary>From shore to shore, with the pavements.</summary>
    private static IReadOnlyList<Vector2> StripOf(Vector2 from, Vector2 to)
    {
        const float Overlap = 50, HalfWidth = 15; // metres
        var along = Vector2.Normalize(to - from);
        // A leg from (0, 0) to (100, 0) gives a strip from x = -50 to 150 and from y = -15 to 15.
        var (start, end, aside) = (from - along * Overlap, to + along * Overlap, new Vector2(along.Y, -along.X) * HalfWidth);
        return [start - aside, end - aside, end + aside, start + aside];
    }

    /// <summary>
    /// Works in two passes: first each cell gathers its own list, then the lists are laid end to
    /// end. Shapes keep their order within a cell, and their index is also their index in Ids.
    /// </summary>
    private static WorldDistrictsLayer Sort(WorldDistrictsConfig config, IReadOnlyList<WorldDistrictShape> shapes)
    {
        var points = new List<Vector2>();
        var inCells = new List<WorldDistrictCellEntry>?[config.CellsPerRow * config.CellsPerRow];
        for (var shape = 0; shape < shapes.Count; shape++)
        {
            var border = shapes[shape].Points;
            // Takes the start before the points are added. After a first shape with four points, a
            // second one with four gets the entry (1, 4, 4).
            var partly = new WorldDistrictCellEntry(shape, points.Count, border.Count);
            points.AddRange(border);
            for (var cell = 0; cell < inCells.Length; cell++)
            {
                var corner = Korvane.Game.Constants.GameWorld.WorldOrigin
                    + new Vector2(cell % config.CellsPerRow, cell / config.CellsPerRow) * config.CellSize;
                // A cell wholly inside needs no border test, so its entry names no points.
                if (Touches(border, corner, config.CellSize, out var isWhole))
                    (inCells[cell] ??= []).Add(isWhole ? new(shape, 0, 0) : partly);
            }
        }

        var cells = new WorldDistrictCell[inCells.Length];
        var entries = new List<WorldDistrictCellEntry>();
        for (var cell = 0; cell < cells.Length; cell++)
        {
            // Cells with 2, 0 and 1 entries become (0, 2), (2, 0) and (2, 1); an empty cell still
            // gets its start.
            cells[cell] = new(entries.Count, inCells[cell]?.Count ?? 0);
            entries.AddRange(inCells[cell] ?? []);
        }

        return new() { Ids = [.. shapes.Select(static shape => shape.Id)], Cells = cells, Entries = [.. entries], Points = [.. points] };
    }

    /// <summary>
    /// If no edge comes into the cell, it lies entirely inside or entirely outside, so its middle
    /// decides for all of it. A shape smaller than the cell counts as crossing, since its edges lie
    /// within.
    /// </summary>
    private static bool Touches(IReadOnlyList<Vector2> border, Vector2 corner, float size, out bool isWhole)
    {
        var middle = corner + new Vector2(size / 2);
        var isCrossed = false;
        for (var i = 0; i < border.Count && !isCrossed; i++)
            isCrossed = Crosses(border[i], border[(i + 1) % border.Count], corner, corner + new Vector2(size));
        isWhole = !isCrossed && Polygon.Contains(border, middle);
        return isCrossed || isWhole;
    }

    /// <summary>A line comes into a box: cut it down to the part between each pair of sides, and see what is left.</summary>
    private static bool Crosses(Vector2 from, Vector2 to, Vector2 min, Vector2 max)
    {
        var (start, end, way) = (0f, 1f, to - from);
        for (var axis = 0; axis < 2; axis++)
        {
            // Parallel to this pair of sides, the line is either between them all along or never,
            // and dividing by zero would tell nothing.
            if (way[axis] == 0)
            {
                if (from[axis] < min[axis] || from[axis] > max[axis])
                    return false;
                continue;
            }

            // Shares of the line at which it meets both sides. From (-5, 5) to (15, 5) through a
            // box from 0 to 10, x gives 0.25 and 0.75, so the part between them is left. Min and
            // Max below put them in order for lines that run backwards.
            var (near, far) = ((min[axis] - from[axis]) / way[axis], (max[axis] - from[axis]) / way[axis]);
            start = Math.Max(start, Math.Min(near, far));
            end = Math.Min(end, Math.Max(near, far));
        }

        // Equality counts, so an edge that merely touches a side or corner marks the cell as
        // crossed.
        return start <= end;
    }
}
