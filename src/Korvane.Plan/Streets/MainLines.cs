/*
 * Collects the lines that divide the land, each with the street that runs on it. Roads and
 * district borders first go into one dictionary, where a stretch that several share is kept once,
 * and Round then turns their plain bends into arcs. Embankments, promenade, lake shore and Fair
 * Lane are added after that as they are. Nothing is cut where lines cross; PlanarMap.Add does
 * that.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>The lines that the city is drawn between: named roads, borders of districts, banks and shores.</summary>
internal static class MainLines
{
    private static readonly Street Embankment = new(StreetKind.Street, 3.6f, 3.4f, 2, 40);
    private static readonly Street Promenade = new(StreetKind.Path, 3, 0, 0, 0);
    private static readonly Street Border = new(StreetKind.Street, 4, 2.4f, 2, 40);

    public static IEnumerable<(Vector2 From, Vector2 To, Street Street)> All()
    {
        var lines = new Dictionary<(Vector2, Vector2), Street>();
        foreach (var road in Road.All)
            AddRoute(lines, SurveyPoints.Outline(road.Route), StreetOf(road));
        foreach (var district in Districts.All)
        {
            for (var i = 0; i < district.Border.Count; i++)
            {
                var (from, to) = (district.Border[i], district.Border[(i + 1) % district.Border.Count]);
                // No border along the river, where the two embankments are drawn instead. Coast,
                // frame and country borders keep their line but get Street.None, so they still
                // divide the land.
                if (!IsRiver(from, to))
                    AddRoute(lines, [from, to], IsCoastOrFrame(from, to) || IsCountry(district) ? Street.None : Border);
            }
        }

        // The two signs give one embankment on each side of the river. The lake repeats its first
        // point to close the loop.
        return Round(lines)
            .Concat(Chain(Lines.Beside(Waters.River, Waters.RiverWidth / 2 + Waters.EmbankmentWidth), Embankment))
            .Concat(Chain(Lines.Beside(Waters.River, -Waters.RiverWidth / 2 - Waters.EmbankmentWidth), Embankment))
            .Concat(Chain(Lines.Longer(Lines.Beside(Waters.Beach, Waters.BeachWidth), 120), Promenade))
            .Concat(Chain([.. Waters.LakeShore, Waters.LakeShore[0]], Street.None))
            .Concat(Chain(FairLane.Line, FairLane.Street));
    }

    /// <summary>
    /// The lanes are tested first, so a road with six of them gets 3.2 even if it has trees.
    /// </summary>
    public static Street StreetOf(Road road) => new(StreetKind.Road, road.HalfWidth,
        road.Lanes > 4 ? 3.2f : road.Trees is TreeKind.None ? 1.8f : 4.4f, road.Lanes, road.SpeedLimit, road);

    private static void AddRoute(Dictionary<(Vector2, Vector2), Street> lines, Vector2[] route, Street street)
    {
        for (var i = 1; i < route.Length; i++)
        {
            var (a, b) = (route[i - 1], route[i]);
            // The end further west comes first, or the one further south if both have the same X,
            // so a stretch has one key whichever way it is drawn. The ends must match exactly. The
            // wider street wins, and at equal width the one added first, which puts roads before
            // borders.
            var key = a.X < b.X || (a.X == b.X && a.Y < b.Y) ? (a, b) : (b, a);
            if (!lines.TryGetValue(key, out var other) || other.Width < street.Width)
                lines[key] = street;
        }
    }

    // Where a line only bends, it bends in an arc; where others join it, it keeps its corner.
    private static IEnumerable<(Vector2, Vector2, Street)> Round(Dictionary<(Vector2 A, Vector2 B), Street> lines)
    {
        // Lists each line under both of its ends, so that a group holds whatever meets at one
        // point.
        var ends = lines.SelectMany(line => (IEnumerable<(Vector2 At, Vector2 Other, Street Street)>)
            [(line.Key.A, line.Key.B, line.Value), (line.Key.B, line.Key.A, line.Value)]).ToLookup(end => end.At);
        var starts = new Dictionary<(Vector2 At, Vector2 Other), Vector2>();
        // Two lines at a point are a bend; one is an end, and three or more are a crossing.
        foreach (var corner in ends.Where(corner => corner.Count() == 2))
        {
            var (one, two) = (corner.First(), corner.Last());
            // The corners of the frame stay sharp.
            if (IsFrame(one.At, one.Other) && IsFrame(two.At, two.Other))
                continue;

            var arc = Lines.Corner(one.Other, corner.Key, two.Other, one.Street.Road?.CornerRadius ?? Road.UsualCornerRadius);
            // Where each line now begins at this corner, found by the corner and the line's other
            // end.
            starts[(corner.Key, one.Other)] = arc[0];
            starts[(corner.Key, two.Other)] = arc[^1];
            foreach (var piece in Chain(arc, one.Street))
                yield return piece;
        }

        // Has to come after all corners, since a line may be shortened at both ends. An end
        // without an arc keeps its point.
        foreach (var ((a, b), street) in lines)
            yield return (starts.GetValueOrDefault((a, b), a), starts.GetValueOrDefault((b, a), b), street);
    }

    private static IEnumerable<(Vector2, Vector2, Street)> Chain(Vector2[] line, Street street) =>
        line.Zip(line.Skip(1), (from, to) => (from, to, street));

    private static bool IsRiver(Vector2 from, Vector2 to) => Waters.DistanceToRiver((from + to) / 2) < 40;

    /// <summary>
    /// Looks at the middle of the line, up to 5 metres on either side of the shore.
    /// </summary>
    private static bool IsCoastOrFrame(Vector2 from, Vector2 to) =>
        MathF.Abs(Waters.DistanceToSea((from + to) / 2)) < 5 || IsFrame(from, to);

    /// <summary>
    /// Compares exactly: both ends must have the very same coordinate as the frame.
    /// </summary>
    private static bool IsFrame(Vector2 from, Vector2 to) =>
        (from.X == to.X && from.X is -7700 or 2300) || (from.Y == to.Y && from.Y is 5850);

    private static bool IsCountry(District district) =>
        district.Style is DistrictStyle.Fields or DistrictStyle.Woods or DistrictStyle.Airfield;
}
