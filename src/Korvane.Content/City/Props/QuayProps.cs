/*
 * Sets street furniture along the water's edge, block by block. River blocks get lanterns behind
 * their banks; other blocks, unless they are water or beach, get furnished stretches along kerb
 * sides that have a wide pavement and no driven street. Each side is cut into equal pieces, and
 * one random source seeded from the block's centre runs through them in order, so adding or
 * removing a draw changes what follows.
 */
using System.Numerics;
using Korvane.Plan;
using static Korvane.Plan.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes the quays: a promenade with fishing boats in Old Quay, bollards and cargo in the port, lanterns along the river.</summary>
internal static class QuayProps
{
    private const float Stretch = 22, Narrowest = 8;

    public static void Add(List<Prop> props, BlockShape shape)
    {
        if (shape.Block.Use == BlockUse.River)
            AddEmbankments(props, shape);
        if (shape.Kerb is not { } edge || shape.Block.IsWater || shape.Block.Use == BlockUse.Beach)
            return;

        var chance = new Chance(shape.Block.Centre, 47);
        for (var i = 0; i < edge.Points.Length; i++)
        {
            if (shape.StreetAt(i).IsDriven || shape.PavementAt(i) < Narrowest)
                continue;

            var (from, to) = (edge.Points[i], edge.Points[(i + 1) % edge.Points.Length]);
            // The 0.15 lets a piece be a little short: 41 m gives 1.86 + 0.15, so two pieces of
            // 20.5 m, while 40 m gives one. A side under 18.7 m stays empty.
            var (along, count) = (Vector2.Normalize(to - from), (int)(Vector2.Distance(from, to) / Stretch + 0.15f));
            for (var piece = 0; piece < count; piece++)
            {
                var middle = Vector2.Lerp(from, to, (piece + 0.5f) / count);
                if (Vector2.Distance(middle, FerrySquare.Berth) > 75 && !Sights.Near(shape.Block).Any(sight => sight.IsNear(middle, Stretch / 2)))
                    Furnish(props, middle, along, shape.Block.District.Style == DistrictStyle.Docks, ref chance);
            }
        }
    }

    private static void AddEmbankments(List<Prop> props, BlockShape shape)
    {
        var water = shape.Inside?.Points ?? [];
        for (var i = 0; i < water.Length; i++)
        {
            if (shape.StreetInFront(i) is not { IsDriven: true, Kind: not StreetKind.Bridge })
                continue;

            var (from, to) = (water[i], water[(i + 1) % water.Length]);
            // Water lies to the left of this outline, so inland is the negated left, opposite to
            // Furnish.
            var (inland, count) = (-Polygon.LeftOf(Vector2.Normalize(to - from)), (int)(Vector2.Distance(from, to) / Stretch));
            for (var piece = 0; piece < count; piece++)
                props.Add(new(Lantern, Vector2.Lerp(from, to, (piece + 0.5f) / count) + inland * 0.9f, inland, i + piece));
        }
    }

    /// <summary>
    /// Offsets count from the middle of the piece and stay within 8 m along it, which fits even the
    /// shortest piece of 18.7 m.
    /// </summary>
    private static void Furnish(List<Prop> props, Vector2 middle, Vector2 along, bool isPort, ref Chance chance)
    {
        var (inland, seed) = (Polygon.LeftOf(along), chance.Below(100_000));
        Put(isPort ? PropKind.Lamp : Lantern, -8, 1.4f, inland);
        Put(Bollard, 8, 1, inland);
        if (isPort)
        {
            Put(chance.Pick((PropKind[])[Cargo, Pallets, Forklift]), chance.Range(-4, 4), 2.6f, along);
            return;
        }

        Put(Bench, -5.4f, 2, -inland);
        Put(Bench, -3.2f, 2, -inland);
        props.Add(new(TreeBed, middle + along * 0.6f + inland * 2.6f, along, seed * 3));
        if (chance.Is(0.25f))
            props.Add(new(Stall, middle + along * 5 + inland * 2.9f, inland, 1));
        else
            Put(chance.Pick((PropKind[])[Cargo, Telescope, CafeTable, Planter]), 5, 2.4f, -inland);
        // A negative distance inland puts the boat 5 to 9 m out, beyond the edge.
        if (chance.Is(0.6f))
            Put(FishingBoat, 0, chance.Range(-9, -5), chance.Is(0.5f) ? inland : -inland);

        void Put(PropKind kind, float aside, float back, Vector2 facing) => props.Add(new(kind, middle + along * aside + inland * back, facing, seed));
    }
}
