/*
 * Scatters tufts over one square of the city, given by its low corner and size. Draw first sees to
 * the strip beyond the city's border, then goes through the blocks near the square: tufts along
 * dust tracks and, where GrowthIn names a growth, a grid of jittered places that CoversNear and
 * IsCovered keep free of houses, props and sights. Each place seeds its own chance from its
 * position, so what grows there doesn't depend on the places before it.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Grass, flowers and ferns on the open land of a small square. They grow in drifts, and not where something lies or stands.</summary>
internal static class Undergrowth
{
    /// <summary>Metres between the places where a tuft may grow.</summary>
    private const float Spacing = 1.25f;

    /// <summary>How far the largest thing covers the land from where it was put.</summary>
    private const float PropReach = 50;

    /// <summary>Metres from the sea at which grass takes hold in the sand.</summary>
    private const float Dunes = 52;

    public static void Draw(Pen pen, CityPlan plan, Vector2 min, float size)
    {
        DrawOutside(pen, plan.Terrain, min, size);
        var middle = min + new Vector2(size / 2);
        foreach (var number in plan.BlocksNear(CityPlan.CellAt(middle)))
        {
            var (block, land) = (plan.Streets.Blocks[number], plan.ShapeOf(number).Inside?.Points);
            // 0.71 is a little over half the root of 2, so the circle round the middle holds the
            // whole square: 35.5 m for a size of 50, whose corners are 35.4 m away.
            if (Vector2.Distance(Vector2.Clamp(middle, block.Min, block.Max), middle) > size * 0.71f)
                continue;

            // This comes before the check of the land, as a block where nothing grows can still
            // have dust roads.
            DrawTracks(pen, plan, block, min, size);
            if (land is null || GrowthIn(block) is not { } growth)
                continue;

            var (covers, things) = CoversNear(plan, block, middle, size * 0.71f);
            // A size of 40 gives 32 places each way, 1024 in all. The whole square is walked for
            // each block, and the test against its land picks out the block's own places.
            for (int i = 0, across = (int)(size / Spacing); i < across * across; i++)
            {
                var corner = min + new Vector2(i % across, i / across) * Spacing;
                var chance = new Chance(corner, 71);
                // The scaling steepens the noise: 0.34 comes to about 0 and 0.66 to about 1 before
                // Ease, so drifts stand apart from thin growth.
                var (at, drift) = (corner + new Vector2(chance.Next(), chance.Next()) * Spacing, Terrain.Ease(Noise.Layered(corner.X / 9, corner.Y / 9, 2) * 3.2f - 1.1f));
                // The cheap draw comes first, so the polygons are asked only about places that
                // would grow something. A wood with a drift of 0.5 passes 0.375 of them here. On a
                // beach nothing grows within 52 m of the sea.
                if (!chance.Is(growth.Share * drift) || !Polygon.Contains(land, at) || IsCovered(covers, things, at) || Tunnel.HasVaultAt(at) || (block.Use == BlockUse.Beach && Waters.DistanceToSea(at) < Dunes))
                    continue;

                var isRare = chance.Is(growth.RareShare);
                var tall = growth.Size * chance.Range(0.7f, 1.1f) * (0.7f + 0.4f * drift) * (isRare ? 1.25f : 1);
                // The lower edge gets Pinned, so the wind stirs the top and leaves the foot still.
                pen.With(isRare ? growth.Rare : Skin.TallGrass, growth.Tint * chance.Range(0.9f, 1))
                    .Tuft(plan.ArrivalAt(at) + Vector3.UnitY * (tall * 0.22f), tall, Vector3.UnitY, chance.Range(-0.12f, 0.12f), Pen.Pinned);
            }
        }
    }

    /// <summary>On dust roads, between the wheels and beside them.</summary>
    private static void DrawTracks(Pen pen, CityPlan plan, Block block, Vector2 min, float size)
    {
        const float Step = 0.5f, Gap = 0.25f;
        for (var side = 0; side < block.Outline.Length; side++)
        {
            if (RoadMarks.TrackOf(block, side) is not var (from, to))
                continue;

            var (along, length) = (Vector2.Normalize(to - from), Vector2.Distance(from, to));
            // One row runs 0.1 m beside the track's line, the other 0.1 m inside the half width:
            // at 0.1 and 2.9 for a half width of 3.
            foreach (var aside in (ReadOnlySpan<float>)[0.1f, block.Sides[side].HalfWidth - 0.1f])
            {
                for (var at = 0f; at < length; at += Step)
                {
                    var start = from + along * at + Polygon.LeftOf(along) * aside;
                    // Low edges count and high ones don't, so a tuft on the border between two
                    // squares is drawn once. The place is tested before chance shifts it, which
                    // keeps that true.
                    if (start - min is not { X: >= 0, Y: >= 0 } inside || inside.X >= size || inside.Y >= size)
                        continue;

                    var chance = new Chance(start, 75);
                    if (chance.Is(Gap))
                        continue;

                    var (place, tall) = (start + new Vector2(chance.Range(-0.2f, 0.2f), chance.Range(-0.2f, 0.2f)), chance.Range(0.28f, 0.5f));
                    pen.With(Skin.TallGrass, new Color(1, 0.97f, 0.84f) * chance.Range(0.88f, 1))
                        .Tuft(Pen.At(place, plan.Terrain.LandAt(place)) + Vector3.UnitY * (tall * 0.22f), tall, Vector3.UnitY, chance.Range(-0.12f, 0.12f), Pen.Pinned);
                }
            }
        }
    }

    /// <summary>The city's last houses look out on it. For a square at the border it is drawn along, for all others it is nothing.</summary>
    private static void DrawOutside(Pen pen, Terrain terrain, Vector2 min, float size)
    {
        const float Wide = 26;
        var (end, reach) = (Terrain.Origin + new Vector2(CityPlan.CellsAcross * CityPlan.CellSize), new Vector2(Wide));
        var (low, high) = (min - reach, min + new Vector2(size) + reach);
        if (low.X > Terrain.Origin.X && high.X < end.X && high.Y < end.Y)
            return;

        // Only a square that touches the border is widened by 26 m; others within reach of it keep
        // their own bounds and skip every place below. The side of lowest z gets no strip.
        low = new(min.X <= Terrain.Origin.X ? low.X : min.X, min.Y);
        high = new(min.X + size >= end.X ? high.X : min.X + size, min.Y + size >= end.Y ? high.Y : min.Y + size);
        for (var x = low.X; x < high.X; x += Spacing)
        {
            for (var z = low.Y; z < high.Y; z += Spacing)
            {
                if (x > Terrain.Origin.X && x < end.X && z < end.Y)
                    continue;

                var chance = new Chance(new Vector2(x, z), 73);
                var at = new Vector2(x, z) + new Vector2(chance.Next(), chance.Next()) * Spacing;
                // Noise of 0.4 makes the chance 0.7. Where there is no land, or none higher than
                // 1, the place stays bare.
                if (!chance.Is(0.5f + 0.5f * Noise.Layered(x / 9, z / 9, 2)) || Horizon.LandOutside(terrain, at) is not { Y: > 1 } foot)
                    continue;

                var tall = chance.Range(0.7f, 1.2f);
                pen.With(chance.Is(0.2f) ? Skin.Fern : Skin.TallGrass, Color.White * chance.Range(0.8f, 0.95f))
                    .Tuft(foot + Vector3.UnitY * (tall * 0.22f), tall, Vector3.UnitY, chance.Range(-0.12f, 0.12f), Pen.Pinned);
            }
        }
    }

    private static bool IsCovered(List<Vector2[]> covers, List<Obstacle> things, Vector2 place)
    {
        foreach (var thing in things)
        {
            if (thing.DistanceTo(place) == 0)
                return true;
        }

        foreach (var cover in covers)
        {
            if (Polygon.Contains(cover, place))
                return true;
        }

        return false;
    }

    /// <summary>
    /// The first arm that fits wins: a field with a skin of grass takes the meadow's row, other
    /// fields the next one, and a yard its own row even where its skin is grass, unless it is a
    /// salt cone. Null means that nothing grows.
    /// </summary>
    private static Growth? GrowthIn(Block block) => (block.Use, GroundShapes.LandSkin(block)) switch
    {
        (BlockUse.Wood, _) => new(0.75f, 1.1f, Color.White * 0.95f, Skin.Fern, 0.55f),
        (BlockUse.Meadow or BlockUse.Field, (Skin.Grass, var tint, _)) => new(0.85f, 0.85f, tint, Skin.WildFlowers, 0.2f),
        (BlockUse.Field, _) => new(0.5f, 0.75f, new(1, 0.92f, 0.75f), Skin.WildFlowers, 0.45f),
        (BlockUse.Beach, _) => new(0.3f, 1, new(1, 0.97f, 0.8f), Skin.TallGrass, 0),
        (BlockUse.Yard, _) when !Country.IsSaltCone(block) => new(0.07f, 0.9f, new(1, 0.95f, 0.9f), Skin.TallGrass, 0),
        (not (BlockUse.Lake or BlockUse.River), (Skin.Grass, var tint, _)) => new(0.42f, 0.5f, tint, Skin.WildFlowers, 0.25f),
        _ => null,
    };

    private static (List<Vector2[]> Covers, List<Obstacle> Things) CoversNear(CityPlan plan, Block block, Vector2 place, float reach)
    {
        // The pens are dry: things are drawn here only so that the sketch gathers the patches they
        // cover and the obstacles they make.
        var sketch = new Sketch(Pen.Dry(), Pen.Dry()) { Land = plan.Terrain, Patches = [.. plan.Houses[block.Number].Select(house => house.Outline)] };
        foreach (var prop in plan.Props[block.Number].Where(prop => !prop.IsTree && Vector2.Distance(prop.Place, place) < reach + PropReach + prop.Length / 2))
            PropShapes.Draw(sketch, prop, plan.FootOf(prop));
        foreach (var sight in Sights.Near(block).Where(sight => sight.IsNear(place, reach + PropReach * 2)))
            sight.Draw(sketch);
        // A cover that holds the whole square may have its border far away, so it is also kept
        // when it contains the middle.
        return (sketch.Patches!.FindAll(cover => Polygon.Contains(cover, place) || Polygon.DistanceToBorder(cover, place) < reach),
            sketch.Obstacles.FindAll(thing => thing.DistanceTo(place) < reach));
    }

    /// <param name="Share">Of the places in the thick of a drift.</param>
    private sealed record Growth(float Share, float Size, Color Tint, Skin Rare, float RareShare);
}
