/*
 * Lays a net of footway points over the open land of one block. Lay scatters points on a shifted
 * grid, keeps those clear of props, obstacles and houses, and joins them with each other and with
 * the given pavement corners wherever the straight line between is free. A point that finds no
 * partner is still returned, so callers look at its ways.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Traffic;

/// <summary>Ways across squares, parks, beaches and the forecourts of shops, past trees, tables and fountains.</summary>
internal sealed class LandWays(CityPlan plan, Block block, Vector2[] land)
{
    private const float Spacing = 19, Longest = 30, StepMetres = 1, Clearance = 0.8f, Forecourt = 34;

    private readonly bool _isCourt = LandProps.HasCourt(block);
    /// <summary>
    /// Squares and blocks of houses get a tighter grid, 10.45 m instead of 19.
    /// </summary>
    private readonly float _spacing = block.Use is BlockUse.Square or BlockUse.Houses ? Spacing * 0.55f : Spacing;
    private readonly Prop[] _loose = [.. plan.Props[block.Number].Where(prop => LooseProps.Has(prop.Kind))];
    private readonly List<Obstacle> _obstacles = plan.ObstaclesOf(block.Number);
    private readonly IReadOnlyList<Building> _houses = plan.Houses[block.Number];

    /// <summary>
    /// Other blocks of houses have no such ways, unless somebody asks for their courtyard.
    /// </summary>
    public static bool AreIn(CityPlan plan, Block block) => block.Use is BlockUse.Square or BlockUse.Park or BlockUse.Beach
        || (block.Use == BlockUse.Houses && plan.Houses[block.Number].Any(IsOpenToAll));

    /// <summary>New points that are joined with each other and with the nearest corners of the pavement.</summary>
    public List<FootwayPoint> Lay(FootwayNet net, FootwayPoint[] pavement)
    {
        var points = new List<FootwayPoint>();
        var chance = new Chance(block.Centre, 47);
        for (var y = block.Min.Y + _spacing / 2; y < block.Max.Y; y += _spacing)
        {
            for (var x = block.Min.X + _spacing / 2; x < block.Max.X; x += _spacing)
            {
                // Shifts by up to a quarter of the spacing, so neighbours stay at least half of it
                // apart.
                var place = new Vector2(x, y) + new Vector2(chance.Range(-1, 1), chance.Range(-1, 1)) * (_spacing / 4);
                if ((block.Use != BlockUse.Houses || _isCourt || IsInForecourt(place)) && IsFree(place))
                    points.Add(net.Add(place, block, _isCourt));
            }
        }

        for (var i = 0; i < points.Count; i++)
        {
            // Starting behind the point itself joins each pair only once.
            foreach (var other in points.Skip(i + 1).Concat(pavement))
            {
                // The reach shrinks with the grid: 30 m at the wide spacing, 16.5 m at the tight
                // one.
                if (Vector2.Distance(points[i].Place, other.Place) < Longest * _spacing / Spacing && IsFree(points[i].Place, other.Place))
                    points[i].Join(other, float.PositiveInfinity, float.PositiveInfinity);
            }
        }

        return points;
    }

    /// <summary>
    /// A house without a place fails the pattern too, so it isn't open.
    /// </summary>
    private static bool IsOpenToAll(Building house) => house.Place is { Kind: not ("house" or "gas_station" or "gang" or "army") };

    /// <summary>Near such a door, with no house in between.</summary>
    private bool IsInForecourt(Vector2 place) => _houses.Where(IsOpenToAll).Select(static house => house.Doorway.Item1 + house.Doorway.Item2 * 2)
        .Any(door => Vector2.Distance(door, place) < Forecourt && Enumerable.Range(0, 12)
            .All(step => !_houses.Any(house => Polygon.Contains(house.Outline, Vector2.Lerp(door, place, step / 12f)))));

    /// <summary>
    /// Tests a place about every metre between the ends: 10.4 m make 10 steps and 9 places, and
    /// less than 2 m none.
    /// </summary>
    private bool IsFree(Vector2 from, Vector2 to)
    {
        var steps = (int)(Vector2.Distance(from, to) / StepMetres);
        for (var i = 1; i < steps; i++)
        {
            var place = Vector2.Lerp(from, to, i / (float)steps);
            // Beyond the land lies the way to the pavement corners, which the test of a single
            // place would refuse.
            if (Polygon.Contains(land, place) && !IsFree(place))
                return false;
        }

        return true;
    }

    private bool IsFree(Vector2 place)
    {
        if (!Polygon.Contains(land, place))
            return false;

        foreach (var prop in _loose)
        {
            if (Vector2.Distance(prop.Place, place) < (prop.Kind == PropKind.CafeTable ? 1.8f : 1.3f))
                return false;
        }

        foreach (var obstacle in _obstacles)
        {
            if (obstacle.DistanceTo(place) < Clearance)
                return false;
        }

        foreach (var house in _houses)
        {
            // Deep inside a house the border is far away, so the distance alone would let the
            // place pass.
            if (Polygon.Contains(house.Outline, place) || Polygon.DistanceToBorder(house.Outline, place) < 0.8f)
                return false;
        }

        return true;
    }
}
