/*
 * Furnishes Ferry Square block by block. Furnish clears lanterns out of the view, adds those props
 * of the fixed layout that stand on the block's own pavement, and hangs flags along the lanes to
 * the fair. Layout describes the whole square anew on each call, mostly as pairs mirrored east and
 * west, and its Put turns metres from the fountain into places on the map.
 */
using System.Numerics;
using Korvane.Plan;
using static Korvane.Plan.FerrySquare;

namespace Korvane.Content.City;

/// <summary>What stands on Ferry Square, in metres from its fountain.</summary>
internal static class FerryLayout
{
    /// <summary>The middle of the lanes from the gate to Fair Lane.</summary>
    private static readonly Vector2[] WayToFair = Outlines.Of(-2861, -1596, -2866, -1524, -2872, -1469, -2889, -1380, -2899, -1331, -2905, -1250);

    public static void Furnish(List<Prop> props, BlockShape shape)
    {
        if (Vector2.Distance(shape.Block.Centre, Fountain) > 600 || shape.Kerb is not { } kerb)
            return;

        // Has to come before the layout is added: its own lanterns stand 4.8 m from this line and
        // would be swept away too.
        props.RemoveAll(prop => prop.Kind == PropKind.Lantern && Polygon.Distance(prop.Place, Fountain, At(0, 97)) < 5); // the view along the square stays free
        // Each block takes only what lies within its kerb, so neighbours share the layout without
        // doubling it.
        props.AddRange(Layout().Where(prop => Polygon.Contains(kerb.Points, prop.Place)));
        for (var side = 0; side < shape.Block.Outline.Length; side++)
            HangFlags(props, shape.Block, side);
    }

    // Over the lanes that lead to the fair. The block to the west of a lane hangs them.
    private static void HangFlags(List<Prop> props, Block block, int side)
    {
        var (from, to) = (block.Outline[side], block.Outline[(side + 1) % block.Outline.Length]);
        var (length, along) = (Vector2.Distance(from, to), Vector2.Normalize(to - from));
        // A side of 40 m gets flags at 10, 19 and 28 m. Only sides running within about 37 degrees
        // of +Y count, which leaves out the opposite side of the lane. A side of no length never
        // enters the loop.
        for (var at = 10f; at < length - 8 && along.Y > 0.8f; at += 9)
        {
            if (Lines.Distance(WayToFair, from + along * at) < 7)
                props.Add(new(PropKind.Bunting, from + along * at, along, (int)at * 2, block.Sides[side].Width * 2));
        }
    }

    private static List<Prop> Layout()
    {
        var props = new List<Prop>();
        Put(PropKind.FerryPaving, 0, 0, 0);
        Put(PropKind.Fountain, 0, 0, 0);
        Put(PropKind.FairGate, 0, 87, 180);
        Put(PropKind.Signpost, -6.5f, 22, 0);
        Put(PropKind.PosterColumn, 8, 24, -90);
        Put(PropKind.Hopscotch, -6.2f, -16, 170);
        Put(PropKind.Kiosk, 11.5f, -31, -60, 0);
        Put(PropKind.Kiosk, -11.5f, -31, 60, 2);
        Put(PropKind.Luggage, 7, -27, 30);
        Put(PropKind.Bicycles, 17, 30, -90);
        foreach (var side in (int[])[-1, 1])
        {
            // West is -1 and east is 1. Inward turns a prop towards the middle line, and shift, 0
            // or 2, gives the two sides different seeds.
            var (inward, shift) = (-90 * side, side + 1);
            // Benches on an arc of 8.6 m, turned to face the fountain: the eastern one at 32
            // degrees gets a turn of -122.
            foreach (var degrees in (float[])[-32, 0, 32])
                Put(PropKind.Bench, side * Outlines.Around(degrees).X * 8.6f, Outlines.Around(degrees).Y * 8.6f, side * (-90 - degrees));
            foreach (var north in (float[])[-6.6f, 6.6f])
                Put(PropKind.TreeBed, side * 10.4f, north, 0, 2 + shift * 3);
            Put(PropKind.Bin, side * 9.6f, 2.6f, inward);

            // Cafés along the houses, behind boxes of flowers.
            for (var table = 0; table < 8; table++)
            {
                Put(PropKind.CafeTable, side * (16.4f - table % 2 * 2.2f), 15 - table * 3.9f, table * 25, table % 3 == 2 ? 3 : shift / 2);
                // Boxes at 17.5, 11.9, -10.7 and -16.3 leave a gap beside the fountain.
                if (table % 2 == 0)
                    Put(PropKind.Planter, side * 12.2f, table < 4 ? 17.5f - table * 2.8f : 0.5f - table * 2.8f, inward, table);
            }

            Put(PropKind.MenuBoard, side * 11.6f, 14.6f, side * -50);

            // The way to the ferry.
            foreach (var north in (float[])[-13, -24, -35])
            {
                Put(PropKind.Lantern, side * 4.8f, north, 0, (int)-north);
                Put(PropKind.Bench, side * 5.2f, north - 2.6f, inward);
            }

            Put(PropKind.Bunting, side * 4.8f, -18.5f, 90, 1, 11);
            Put(PropKind.Bunting, side * 4.8f, -29.5f, 90, 3, 11);
            Put(PropKind.Stall, side * 8.6f, -19.5f, side * -62, shift == 0 ? 2 : 0);
            Put(PropKind.TreeBed, side * 15, -22, 0, 0);
            Put(PropKind.TreeBed, side * 16, -36, 0, 3);
            foreach (var north in (float[])[-8.6f, 8.6f])
                Put(PropKind.Lantern, side * 7, north, 0, 1);

            // The market, below planes.
            for (var stall = 0; stall < 6; stall++)
                Put(PropKind.Stall, side * 6.6f, 30 + stall * 5.6f + stall / 3 * 14, inward, stall + shift * 3 / 2);
            foreach (var north in (float[])[26.5f, 50, 77])
                Put(PropKind.Lantern, side * 4.8f, north, 0, (int)north);
            foreach (var north in (float[])[23.5f, 36, 51, 64, 78])
                Put(PropKind.TreeBed, side * (north < 70 ? 12.6f : 10), north, 0, 1 + 3 * (int)north);
            // Bench and cargo fill the gap in the row of stalls, where whole-number division adds
            // 14 m after the third: 41.2, then 60.8.
            Put(PropKind.Bench, side * 10.2f, 51, inward);
            Put(PropKind.Cargo, side * 11, 57, 0, shift);
            Put(PropKind.Planter, side * 6.2f, 87, 0, shift);

            // The quay.
            for (var i = 0; i < 4; i++)
            {
                var east = side * (10 + i * 10.5f);
                // Only western beds move south, by a fifth of their distance: -68.3 at the far
                // end.
                Put(PropKind.TreeBed, east, -60 - Math.Max(-east, 0) * 0.2f, 0, i < 2 ? 0 : 2);
                // The quay runs askew, 6.5 cm south for each metre east, and whatever follows its
                // edge repeats this slope.
                Put(PropKind.Flagpole, east + side * 3, -85 - east * 0.065f, 0, i + shift);
                Put(PropKind.Lantern, east - side * 2, -85 - east * 0.065f, 0, i);
                Put(PropKind.Bench, east + side * 0.4f, -85 - east * 0.065f, 180);
                Put(PropKind.Bollard, east, -95.6f - east * 0.065f, 0);
                Put(i % 2 == 0 ? PropKind.Luggage : PropKind.Cargo, east + 4, -78, i * 50, i + shift);
                Put(PropKind.CafeTable, side * (19 + i * 4.2f), -69 - i % 2 * 2.6f, i * 40, 2);
            }

            Put(PropKind.Stall, side * 11.5f, -69, inward, 1 + shift);
            Put(PropKind.Telescope, side * 37, -93.5f - side * 2.4f, 180);
        }

        // Strings across the square, 38 m long up to 27 m north and shorter beyond: about 32 m at
        // 71.
        foreach (var north in (float[])[18, 33, 45, 58, 71])
            Put(PropKind.Bunting, 0, north, 0, 2 * (int)MathF.Abs(north), 38 - Math.Max(north - 27, 0) * 0.135f);
        return props;

        // A turn is in degrees from north towards east: 0 faces north, 90 east, 180 the ferry.
        void Put(PropKind kind, float east, float north, float turn, int seed = 0, float length = 0) =>
            props.Add(new(kind, At(east, north), North * Outlines.Around(turn).X + East * Outlines.Around(turn).Y, seed, length));
    }
}
