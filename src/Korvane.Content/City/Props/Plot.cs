using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>The land of a block while it is being furnished. It keeps things apart from each other, from houses and from sights.</summary>
internal sealed class Plot(List<Prop> props, BlockShape shape, IReadOnlyList<Building> houses)
{
    /// <summary>Things that need more room than this are remembered, and all later ones keep away.</summary>
    private const float LargeRadius = 2.8f;

    private readonly Sight[] _sights = [.. Sights.Near(shape.Block)];
    private readonly List<(Vector2 From, Vector2 To, float Radius)> _taken = [];
    private Chance _chance = new(shape.Block.Centre, 43);

    public Block Block => shape.Block;
    public Vector2[] Land { get; } = shape.Inside!.Points;
    public IReadOnlyList<Building> Houses => houses;

    /// <summary>What stands here so far.</summary>
    public IReadOnlyList<Prop> Props => props;
    public ref Chance Chance => ref _chance;

    /// <summary>The direction of the district's streets.</summary>
    public Vector2 Grain { get; } = Outlines.Around(shape.Block.District.Turn);

    public void Reserve(Vector2 from, Vector2 to, float radius) => _taken.Add((from, to, radius));

    /// <summary>Without asking whether there is room.</summary>
    public void Add(PropKind kind, Vector2 place, Vector2 facing, int? seed = null, float length = 0) => props.Add(new(kind, place, facing, seed ?? _chance.Below(100_000), length));

    /// <summary>False where there is no room.</summary>
    public bool Put(PropKind kind, Vector2 place, Vector2 facing, float radius, int? seed = null, float length = 0)
    {
        if (!IsFree(place, radius))
            return false;

        Add(kind, place, facing, seed, length);
        if (radius > LargeRadius && kind > PropKind.Pine)
            Reserve(place, place, radius);
        return true;
    }

    /// <summary>About one thing per "area" square metres.</summary>
    public void Scatter(float area, float radius, params PropKind[] kinds)
    {
        var (min, max) = Polygon.Bounds(Land);
        var first = props.Count;
        for (var left = (max.X - min.X) * (max.Y - min.Y) / area; _chance.Is(left); left--)
        {
            var place = new Vector2(_chance.Range(min.X, max.X), _chance.Range(min.Y, max.Y));
            var facing = radius > 5 ? (_chance.Is(0.5f) ? Grain : Polygon.LeftOf(Grain)) : Outlines.Around(_chance.Range(0, 360));
            var isAlone = true;
            for (var other = first; other < props.Count && isAlone; other++)
                isAlone = Vector2.DistanceSquared(props[other].Place, place) > radius * radius;
            if (isAlone)
                Put(_chance.Pick(kinds), place, facing, radius);
        }
    }

    /// <summary>Places in rows along the grain, around the middle of the block. The first number is the step along it.</summary>
    public IEnumerable<(Vector2 Place, int Column, int Row)> Grid(float along, float across)
    {
        var reach = Vector2.Distance(Block.Min, Block.Max) * 0.6f;
        for (var row = -(int)(reach / across); row <= reach / across; row++)
        {
            for (var column = -(int)(reach / along); column <= reach / along; column++)
            {
                var place = Block.Centre + Grain * (column * along) + Polygon.LeftOf(Grain) * (row * across);
                if (Polygon.Contains(Land, place))
                    yield return (place, column, row);
            }
        }
    }

    /// <summary>Places along the border, "inward" metres inside, with the way out and the street that lies there.</summary>
    public IEnumerable<(Vector2 Place, Vector2 Outward, Street Street, int Side)> Border(float spacing, float inward)
    {
        for (var side = 0; side < Land.Length; side++)
        {
            var (from, to) = (Land[side], Land[(side + 1) % Land.Length]);
            var (count, inside) = ((int)(Vector2.Distance(from, to) / spacing), Polygon.LeftOf(Vector2.Normalize(to - from)));
            for (var i = 0; i < count; i++)
                yield return ((from + to) / 2 + Polygon.LeftOf(inside) * (spacing * ((count - 1) / 2f - i)) + inside * inward, -inside, shape.StreetInFront(side), side);
        }
    }

    public bool IsInside(Vector2 place, float radius) => Polygon.Contains(Land, place) && Polygon.DistanceToBorder(Land, place) >= radius;

    public bool IsFree(Vector2 place, float radius)
    {
        if (!IsInside(place, radius))
            return false;

        foreach (var sight in _sights)
        {
            if (sight.IsNear(place, radius))
                return false;
        }

        foreach (var (from, to, reach) in _taken)
        {
            if (Polygon.Distance(place, from, to) < reach + radius)
                return false;
        }

        foreach (var house in houses)
        {
            if (Vector2.Distance(house.Centre, place) < 50 + radius && (Polygon.Contains(house.Outline, place) || Polygon.DistanceToBorder(house.Outline, place) < radius))
                return false;
        }

        return true;
    }
}
