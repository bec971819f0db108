using System.Numerics;
using Quillon.Maths;

namespace Korvane.Plan;

/// <summary>The land like a cloth stretched over the heights of roads, banks and shores, with hills pushed up from below.</summary>
public sealed class Terrain
{
    /// <summary>Metres by which pavements, and all that isn't a road, lie above the land.</summary>
    public const float KerbHeight = 0.14f;

    public const float Spacing = 10;

    /// <summary>South-western corner of the city.</summary>
    public static readonly Vector2 Origin = new(-7700, -4150);

    public const float Size = 10_000;

    /// <summary>Squares of this size are flat wherever that makes no visible difference, which saves triangles.</summary>
    internal const float FlatSize = 50;

    private const int FlatCells = (int)(FlatSize / Spacing);
    private const int FlatAcross = (int)(Size / FlatSize);
    private const float FlatTolerance = 0.16f;

    /// <summary>So many points of a row share the search for their roads.</summary>
    private const int Run = 32;

    private const int CoarseSpacing = 50;
    private const int CoarseMargin = 4;

    private readonly bool[] _isFlat = new bool[FlatAcross * FlatAcross];

    /// <param name="streets">Asked only when the land stands, so that both can be made at once.</param>
    internal Terrain(Func<StreetMap> streets)
    {
        var coarse = Stretch();
        Parallel.For(0, Land.Rows, row =>
        {
            for (var first = 0; first < Land.Columns; first += Run)
            {
                var toRoad = KnownHeights.DistanceToRoadAround(Land.PositionOf(first + Run / 2, row), Run / 2 * Spacing);
                for (var column = first; column < Math.Min(first + Run, Land.Columns); column++)
                    Land[column, row] = Shape(Land.PositionOf(column, row), toRoad(Land.PositionOf(column, row)), coarse);
            }
        });
        LevelRoads();
        Terraces.Cut(Land, streets());
        Flatten();
    }

    /// <summary>Without beds of water: what streets and houses stand on.</summary>
    internal HeightField Land { get; } = new((int)(Size / Spacing) + 1, (int)(Size / Spacing) + 1, Spacing, Origin);

    internal bool IsFlat(Vector2 corner)
    {
        var at = (corner - Origin) / FlatSize + new Vector2(0.5f);
        return at.X >= 0 && at.Y >= 0 && at.X < FlatAcross && at.Y < FlatAcross && _isFlat[(int)at.X + (int)at.Y * FlatAcross];
    }

    internal bool IsFlatAt(Vector2 position) => IsFlat(position - new Vector2(FlatSize / 2));

    /// <summary>Height of the land, which continues above water as if there were none.</summary>
    public float LandAt(Vector2 position) => Land.At(position);

    /// <summary>Height of the ground, below water too.</summary>
    public float GroundAt(Vector2 position)
    {
        var toSea = Waters.DistanceToSea(position);
        if (toSea < 0)
            return SeaBedAt(position, -toSea);
        if (position.Y < 3700 && Waters.DistanceToRiver(position) < Waters.RiverWidth / 2)
            return Waters.LevelAt(position) - 4;
        if (Waters.IsLake(position))
        {
            var fromShore = Waters.IntoLake(position) / Waters.ShoreWidth;
            return fromShore is > 0 and < 20
                ? Math.Max(float.Lerp(LandAt(position) + Terrain.KerbHeight, Waters.LakeLevel - Waters.ShoreDepth, fromShore), Waters.LakeLevel - Waters.LakeDepth)
                : Waters.LakeLevel - Waters.LakeDepth;
        }

        return LandAt(position);
    }

    // One wades in from the sand and climbs out over the rocks; before the quays one swims.
    private float SeaBedAt(Vector2 position, float fromCoast) => position.X >= Waters.QuayTo && fromCoast < Waters.RocksWidth
        ? float.Lerp(LandAt(position) + Terrain.KerbHeight, -Waters.RocksDepth, fromCoast / Waters.RocksWidth)
        : -Waters.SeaDepth * Math.Clamp(fromCoast / 300, position.X < Waters.QuayFrom ? 0.05f : 0.2f, 1);

    private void Flatten()
    {
        for (var i = 0; i < _isFlat.Length; i++)
            _isFlat[i] = Walk(i, (at, height) => MathF.Abs(Land.Heights[at] - height) < FlatTolerance);
        for (var i = 0; i < _isFlat.Length; i++)
        {
            if (_isFlat[i])
            {
                Walk(i, (at, height) =>
                {
                    Land.Heights[at] = height;
                    return true;
                });
            }
        }

        // Compares all points of a square with the two triangles between its corners.
        bool Walk(int square, Func<int, float, bool> visit)
        {
            var (column, row) = (square % FlatAcross * FlatCells, square / FlatAcross * FlatCells);
            var (a, b) = (Land[column, row], Land[column + FlatCells, row]);
            var (c, d) = (Land[column, row + FlatCells], Land[column + FlatCells, row + FlatCells]);
            for (var y = 0; y <= FlatCells; y++)
            {
                for (var x = 0; x <= FlatCells; x++)
                {
                    var (u, v) = ((float)x / FlatCells, (float)y / FlatCells);
                    var height = u > v ? a + (b - a) * u + (d - b) * v : a + (d - c) * u + (c - a) * v;
                    if (!visit(column + x + (row + y) * Land.Columns, height))
                        return false;
                }
            }

            return true;
        }
    }

    private static HeightField Stretch()
    {
        var size = (int)(Size / CoarseSpacing) + 1 + 2 * CoarseMargin;
        var cloth = new HeightField(size, size, CoarseSpacing, Origin - new Vector2(CoarseMargin * CoarseSpacing));
        var weights = new float[size * size];

        void Pin(Vector2 at, float height)
        {
            var cell = (at - cloth.Origin) / CoarseSpacing + new Vector2(0.5f);
            var index = Math.Clamp((int)cell.X, 0, size - 1) + Math.Clamp((int)cell.Y, 0, size - 1) * size;
            cloth.Heights[index] += height;
            weights[index]++;
        }

        foreach (var (from, to) in KnownHeights.All())
        {
            var steps = (int)(Vector3.Distance(from, to) / 20) + 1;
            for (var i = 0; i <= steps; i++)
            {
                var point = Vector3.Lerp(from, to, (float)i / steps);
                Pin(new(point.X, point.Z), point.Y);
            }
        }

        for (var i = 0; i < weights.Length; i++)
            cloth.Heights[i] /= Math.Max(weights[i], 1);
        Cloth.Relax(cloth.Heights, weights, size);
        return cloth;
    }

    private static float Shape(Vector2 at, float toRoad, HeightField cloth)
    {
        var height = cloth.Smooth(at);
        foreach (var hill in Hill.All)
        {
            var away = Vector2.Distance(at, hill.Top) / hill.Reach;
            if (away >= 1)
                continue;

            var round = 1 - Ease(away);
            height += (hill.Height - cloth.Smooth(hill.Top)) * round * Ease((toRoad - 20) / 260);
        }

        // Gentle waves where nobody had to build a road.
        height += (Noise.Layered(at.X / 420, at.Y / 420, 3) - 0.5f) * 14 * Ease((toRoad - 60) / 500) * Ease((height - 8) / 20);
        return at.Y < -1500 && at.X < -3850 ? Math.Min(height, BeachAt(Waters.DistanceToSea(at))) : height;
    }

    /// <summary>Sand runs down into the sea.</summary>
    private static float BeachAt(float fromSea) => fromSea < 0 ? Math.Max(fromSea * 0.04f, -3) - 0.3f : -0.3f + fromSea * 0.034f + Math.Max(fromSea - Waters.BeachWidth, 0) * 0.1f;

    // Roads are level from kerb to kerb and never jump.
    private void LevelRoads()
    {
        var before = (float[])Land.Heights.Clone();
        var sums = new Dictionary<int, (float Height, float Weight)>();
        foreach (var line in KnownHeights.Roads)
        {
            var profile = KnownHeights.Profile(line, at => Land.At(at));
            foreach (var (at, height) in profile)
            {
                const float Reach = 26;
                var (min, max) = ((at - new Vector2(Reach) - Origin) / Spacing, (at + new Vector2(Reach) - Origin) / Spacing);
                for (var row = Math.Max((int)min.Y, 0); row <= Math.Min((int)max.Y, Land.Rows - 1); row++)
                {
                    for (var column = Math.Max((int)min.X, 0); column <= Math.Min((int)max.X, Land.Columns - 1); column++)
                    {
                        var distance = Vector2.Distance(at, Land.PositionOf(column, row));
                        var weight = Ease((Reach - distance) / 12);
                        if (weight <= 0)
                            continue;

                        weight *= weight / (1 + distance);
                        var index = column + row * Land.Columns;
                        var known = sums.GetValueOrDefault(index);
                        sums[index] = (known.Height + height * weight, known.Weight + weight);
                    }
                }
            }
        }

        foreach (var (index, (height, weight)) in sums)
            Land.Heights[index] = float.Lerp(before[index], height / weight, Math.Min(weight * 12, 1));
    }

    internal static float Ease(float t) => Smooth.Ease(t);
}
