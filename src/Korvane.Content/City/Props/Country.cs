/*
 * Fills the open land outside the built-up blocks with props, one public Add method per kind of
 * land. Each works on a Plot, which holds the props, the room already taken and the row of random
 * numbers. Put looks for room and answers whether it found some, so what comes first wins: large
 * things and kept views go before the small ones that fill the gaps. Add is for places already
 * tested or belonging to something just put. An extra draw from plot.Chance shifts the later ones
 * on that plot.
 */
using System.Numerics;
using Korvane.Plan;
using static Korvane.Plan.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes fields, meadows, woods, salt works and waters.</summary>
internal static class Country
{
    /// <summary>West of here Kestrel Field belongs to the aircraft.</summary>
    private const float AirfieldEdge = -6720;

    /// <summary>
    /// Both the spacing and the length of a piece of guide lights, so that the pieces join up.
    /// </summary>
    private const float GuidePiece = 24;

    /// <summary>
    /// The luck comes from the block's centre and not from a plot, so whoever asks gets the same
    /// answer for a block.
    /// </summary>
    public static bool HasPonds(Block block) => block.Use == BlockUse.Yard && !IsSaltCone(block) && new Chance(block.Centre, 23).Is(0.72f);

    /// <summary>
    /// A yard whose middle lies within reach of the nearest hill.
    /// </summary>
    public static bool IsSaltCone(Block block) => block.Use == BlockUse.Yard && Hill.Nearest(block.Centre) is var hill && Vector2.Distance(hill.Top, block.Centre) < hill.Reach;

    public static void AddField(Plot plot)
    {
        GardenProps.AddPaths(plot, GardenPath);
        foreach (var house in plot.Houses.Where(house => house.Place is null))
            AddFarmyard(plot, house);
        // At most one mill per field. If no side has a driven street, FirstOrDefault gives an
        // empty tuple, which the test for Street turns away.
        if (plot.Chance.Is(0.7f) && plot.Border(70, 12).FirstOrDefault(at => at.Street.IsDriven) is { Street: not null } mill)
            plot.Put(Windmill, mill.Place, -Vector2.UnitY, 9);

        foreach (var (place, outward, street, _) in plot.Border(110, 13))
        {
            if (street.IsDriven && plot.Chance.Is(0.42f))
                plot.Put(plot.Chance.Is(0.35f) ? Greenhouse : Pasture, place, outward, 11);
        }

        AddVerges(plot);
        AddPoles(plot);
        // Repeated names in such lists are weights: a plane or a scarecrow comes up twice in
        // eight, a tractor once.
        foreach (var (place, outward, street, _) in plot.Border(55, 5))
        {
            if (street.IsDriven && plot.Chance.Is(0.6f))
                plot.Put(plot.Chance.Pick((PropKind[])[PropKind.Plane, PropKind.Plane, Pear, Shed, Tractor, Beehives, Scarecrow, Scarecrow]), place, outward, 3);
        }

        foreach (var (place, outward, street, _) in plot.Border(120, 3.4f))
        {
            // Whoever comes by after dark finds the till under the lamp.
            if (street.IsDriven && plot.Chance.Is(0.6f) && plot.Put(Stall, place, outward, 3))
                plot.Add(Lantern, place + Polygon.LeftOf(outward) * 2.6f + outward, outward);
        }

        // Right among the crops, each with a lantern, since some crows work late.
        plot.Scatter(15_000, 1, Scarecrow);
        // The skin of the ground decides the crop, so beds match the land they lie on. Bales come
        // after the wheat and take the room it leaves.
        switch (GroundShapes.LandSkin(plot.Block).Skin)
        {
            case Skin.Wheat:
                AddCrops(plot, Crop.Wheat, Crop.Wheat, Crop.Sunflowers);
                foreach (var (place, outward, _, _) in plot.Border(16, 4.2f))
                    plot.Put(HayBale, place, outward, 2);
                break;
            case Skin.Earth:
                AddCrops(plot, Crop.Berries, Crop.Lavender, Crop.Berries, Crop.Cabbages);
                break;
            // Each fifth row has no trees but a lantern at every fourth column and flowers
            // between. Otherwise rows above 0 bear pears and those below oranges: row 3 is pears,
            // row -3 oranges.
            case Skin.Grass:
                // Fruit is picked in the cool of the night, between lanterns.
                foreach (var (place, column, row) in plot.Grid(11, 14))
                    plot.Put(row % 5 == 0 ? (column & 3) == 0 ? Lantern : Wildflowers : row > 0 ? Pear : Orange, place, plot.Grain, 2.5f);
                break;
            default:
                AddCrops(plot, Crop.Tunnels, Crop.Cabbages, Crop.Berries);
                break;
        }
    }

    public static void AddMeadow(Plot plot)
    {
        var isAirfield = plot.Block.District.Style == DistrictStyle.Airfield;
        foreach (var (place, outward, street, _) in plot.Border(52, 26))
        {
            // Lets through any side on Runway Road, and on the airfield each driven side too. A
            // street without a road counts as not being Runway Road.
            if (street.Road?.Name != "Runway Road" && !(isAirfield && street.IsDriven))
                continue;

            var kind = plot.Chance.Pick((PropKind[])[Hangar, Hangar, Aircraft, Aircraft, Helicopter]);
            // Hangars need 22 of room and move 2 m back from the street, while aircraft move 14 m
            // towards it. The floodlight depends on an aircraft having found its place.
            if (plot.Put(kind, place + outward * (kind == Hangar ? -2 : 14), outward, kind == Hangar ? 22 : 9) && kind == Aircraft)
                plot.Put(Floodlight, place + Polygon.LeftOf(outward) * 13 + outward * 10, outward, 1);
        }

        foreach (var (place, outward, street, _) in plot.Border(30, 11))
        {
            if (isAirfield && street.IsDriven && plot.Chance.Is(0.6f))
                plot.Put(plot.Chance.Is(0.7f) ? Aircraft : Helicopter, place, outward, 8);
        }

        foreach (var (place, outward, street, _) in plot.Border(GuidePiece, 0.8f))
        {
            if (isAirfield && street.IsDriven)
                plot.Add(GuideLights, place, outward, length: GuidePiece);
        }

        // Denser on the airfield, where three picks in five are aircraft. Runway Road is left out,
        // as the first loop has dealt with it.
        foreach (var (place, outward, street, _) in plot.Border(isAirfield ? 85 : 130, 13))
        {
            if (street.IsDriven && street.Road?.Name != "Runway Road")
                plot.Put(plot.Chance.Pick(isAirfield ? (PropKind[])[Aircraft, Aircraft, Pasture, Helicopter, Aircraft] : [Pasture, Pasture, Aircraft, Greenhouse, WindPump]), place, outward, 11);
        }

        AddVerges(plot);
        foreach (var (place, outward, street, _) in plot.Border(44, 4.6f))
        {
            if (isAirfield && street.IsDriven && plot.IsFree(place, 2.4f))
                plot.Add(TailFin, place, Polygon.LeftOf(outward));
        }

        foreach (var (place, outward, street, _) in plot.Border(31, 9))
        {
            if (street.IsDriven && plot.Chance.Is(0.5f))
                plot.Put(plot.Chance.Pick((PropKind[])[PropKind.Plane, PropKind.Plane, Pear, Beehives, Kite, Shed]), place, outward, 3);
        }

        plot.Scatter(9000, 9, Pasture, Grove, Grove);
        // Two of the five turns are None, so strips of meadow stay open between the beds.
        if (plot.Block.Centre.X > AirfieldEdge && plot.Chance.Is(0.6f))
            AddCrops(plot, Crop.Lavender, Crop.Sunflowers, Crop.Wheat, Crop.None, Crop.None);
        plot.Scatter(1100, 2, HayBale, Bush, Bush);
        plot.Scatter(420, 2, Wildflowers);
    }

    public static void AddWood(Plot plot)
    {
        // Has to come before anything is planted, since it can keep free just what is still empty.
        KeepViews(plot);
        // Shore things stand where a side without traffic has the lake 4 m further out, and keep
        // 14 m away from the sights. One draw decides: 20 in 100 are huts, the next 16 landings,
        // the rest reeds.
        foreach (var (place, outward, street, _) in plot.Border(22, 1))
        {
            if (plot.IsFree(place, 0.5f) && !street.IsDriven && Waters.IsLake(place + outward * 4) && !Sights.Near(plot.Block).Any(sight => sight.IsNear(place, 14)))
                plot.Add(plot.Chance.Next() switch { < 0.2f => StiltHut, < 0.36f => Landing, _ => Reeds }, place + outward * 2, outward);
        }

        // Before the camps take all the room along the roads.
        foreach (var (place, outward, street, _) in plot.Border(56, 8.5f))
        {
            if (street.IsDriven && plot.Chance.Is(0.8f))
                plot.Put(PineLights, place, outward, 7.5f);
        }

        foreach (var (place, outward, street, _) in plot.Border(70, 13))
        {
            // One draw again: 45 in 100 camps, 30 cabins, 25 logs. A side without a driven street
            // will do if it looks onto the lake.
            if ((street.IsDriven || Waters.IsLake(place + outward * 18)) && plot.Chance.Is(0.55f))
                plot.Put(plot.Chance.Next() switch { < 0.45f => Campsite, < 0.75f => Cabin, _ => Logs }, place, outward, 9);
        }

        plot.Scatter(8000, 9, Campsite, Cabin, PineLights, Logs);
        // Trees before undergrowth, which needs less room. Five in six are pines.
        plot.Scatter(170, 3.4f, Pine, Pine, Pine, Pine, Pine, Lime);
        plot.Scatter(330, 1.6f, Bush, Bush, Bush, Rocks);
    }

    /// <summary>From the road down to the lake, between the trees.</summary>
    private static void KeepViews(Plot plot)
    {
        // Strips are 28 m wide and begin every 46 m, so along a straight road 18 m remain for
        // trees between two of them.
        const float Farthest = 260, Step = 10, HalfWidth = 14, Between = 46;
        foreach (var (place, outward, street, _) in plot.Border(Between, 0))
        {
            var way = 0f;
            // Walks inwards in steps of 10 m until a point lies in the lake. With the shore 95 m
            // away it stops at 100; if it gets to 260 there is no view to keep.
            while (way < Farthest && !Waters.IsLake(place - outward * way))
                way += Step;
            if (street.IsDriven && way < Farthest)
                plot.Reserve(place, place - outward * way, HalfWidth);
        }
    }

    public static void AddSaltWorks(Plot plot)
    {
        // Stricter than HasPonds alone: a house without a name on the plot rules the ponds out
        // too.
        var hasPonds = HasPonds(plot.Block) && plot.Houses.All(house => house.Place is null);
        foreach (var (place, outward, street, _) in plot.Border(75, 12))
        {
            if (!hasPonds && street.IsDriven)
                plot.Put(IsSaltCone(plot.Block) ? Conveyor : plot.Chance.Pick((PropKind[])[Magnet, TinCrow, Conveyor, Brazier]), place + outward * 1.5f, outward, 10);
        }

        foreach (var (place, outward, _, _) in plot.Border(19, 3.2f))
        {
            if (plot.Chance.Is(0.75f))
                plot.Put(plot.Chance.Next() switch { < 0.68f => Tamarisk, < 0.76f => Kite, < 0.84f => WindPump, < 0.92f => Brazier, _ => Floodlight }, place, outward, 2.7f);
        }

        if (hasPonds)
        {
            // The grid is as wide as a pond, so neighbouring ponds lie side by side. Each cell
            // tries the largest thing first: a pond, then a heap, then something small that Put
            // may still refuse.
            foreach (var (place, _, _) in plot.Grid(SaltThings.PondSide, SaltThings.PondSide))
            {
                if (plot.IsFree(place, SaltThings.PondSide / 2 + 4))
                    plot.Add(plot.Chance.Next() switch { < 0.06f => SaltHeap, < 0.12f => Conveyor, _ => SaltPond }, place, plot.Grain);
                else if (plot.IsFree(place, 9))
                    plot.Add(SaltHeap, place, plot.Grain);
                else
                    plot.Put(plot.Chance.Is(0.2f) ? WindPump : plot.Chance.Is(0.3f) ? Shed : Rocks, place, -Vector2.UnitY, 2.5f);
            }
        }
        else if (IsSaltCone(plot.Block))
        {
            plot.Scatter(260, 5, SaltHeap, SaltHeap, SaltHeap, SaltHeap, Tamarisk);
            plot.Scatter(5000, 3, Kite);
            // Salt cones end here and get neither the fence nor the flowers along the border.
            return;
        }
        else
        {
            plot.Scatter(240, 6, Scrap, Scrap, Scrap, SaltHeap, Containers);
            plot.Scatter(220, 2, Cargo, Cargo, Pallets, Wildflowers, Tamarisk);
        }

        // Pieces of 11 m every 13 m leave gaps of 2 m. Coming last, they also give way to whatever
        // already stands at the border.
        foreach (var (place, outward, _, _) in plot.Border(13, 1))
            plot.Put(hasPonds ? Wildflowers : TinFence, place, outward, 0.5f, length: 11);
    }

    public static void AddBoats(Plot plot) => plot.Scatter(plot.Block.Use == BlockUse.Lake ? 30_000 : 9000, 12, Boat);

    /// <summary>
    /// Offsets are metres from the door: "ahead" leads out of it, "aside" to its left, and minus
    /// signs go behind or to the right. The green is added if a circle of 15.5 m around a point 8 m
    /// behind the door lies inside the plot.
    /// </summary>
    private static void AddFarmyard(Plot plot, Building house)
    {
        var (door, ahead) = house.Doorway;
        var aside = Polygon.LeftOf(ahead);
        if (plot.IsInside(door - ahead * 8, 15.5f))
            plot.Add(Green, door, ahead);
        plot.Put(Pear, door - aside * 9.5f + ahead * 6, ahead, 1.5f);
        plot.Put(Pergola, door + aside * 9 - ahead * 16, ahead, 3.4f);
        plot.Put(Barn, door + aside * 24 - ahead * 8, ahead, 11);
        plot.Put(Tractor, door - aside * 13 + ahead * 3, aside, 3);
        plot.Put(Grove, door - ahead * 22, ahead, 8);
        plot.Put(WashingLine, door - aside * 14 - ahead * 6, ahead, 3);
        plot.Put(Vegetables, door - aside * 9 - ahead * 15, ahead, 3);
        plot.Put(Lantern, door + aside * 4 + ahead * 5, ahead, 0.5f);
        AddSupper(plot, door + aside * 13.5f + ahead * 3.5f, aside);
        // Keeps the way to the door clear of crops and whatever else the field gets later. It
        // follows the yard's own things, as the lantern stands within this strip.
        plot.Reserve(door, door + ahead * 10, 9);
    }

    /// <summary>A long table for all who helped, under a string of bulbs between two lanterns.</summary>
    private static void AddSupper(Plot plot, Vector2 place, Vector2 across)
    {
        const float Length = 10;
        // The bunting tests the room for the whole group. If it is refused, there is no supper at
        // all, rather than a table without lights.
        if (!plot.Put(Bunting, place, Polygon.LeftOf(across), 4.5f, 1, Length))
            return;

        // Lanterns stand 5 m to either side, at the ends of the string, and the tables 1.8 m from
        // the middle.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            plot.Add(Lantern, place + across * (side * Length / 2), across);
            plot.Add(GardenTable, place + across * (side * 1.8f), across);
        }
    }

    /// <summary>On one side of each way only, and wired from one to the next.</summary>
    private static void AddPoles(Plot plot)
    {
        const float Span = 42;
        // Plots on either side of a path see it in opposite directions, so the sign of X + Y picks
        // one of them. The array settles all places before the first pole is added, since each
        // looks for its neighbour in it.
        var poles = plot.Border(Span, 0.5f).Where(at => at.Street.Kind == StreetKind.Path && at.Outward.X + at.Outward.Y > 0 && plot.IsFree(at.Place, 0.3f)).ToArray();
        // A wire is 42 m long if another pole stands within half a metre of where the next one
        // belongs. At corners and gaps it is 0.
        foreach (var (place, outward, _, _) in poles)
            plot.Add(Pole, place, outward, length: Array.Exists(poles, next => Vector2.Distance(next.Place, place - Polygon.LeftOf(outward) * Span) < 0.5f) ? Span : 0);
    }

    /// <summary>Flowers along the roads, and on some sides a fence or a row of trees against the wind.</summary>
    private static void AddVerges(Plot plot)
    {
        const float Piece = 24;
        foreach (var (place, outward, street, side) in plot.Border(Piece, 1.6f))
        {
            // Drawn from the corner where the side begins, so all pieces of a side share it: below
            // 0.3 a windbreak, except on the airfield, below 0.7 flowers with a fence, above that
            // flowers alone.
            var luck = new Chance(plot.Land[side], 29).Next();
            var kind = luck < 0.3f && plot.Block.District.Style != DistrictStyle.Airfield ? Windbreak : Verge;
            // Flowers need a driven street, a windbreak doesn't. About one piece in eight is left
            // out, and Put comes last so that it takes no room for a piece that is skipped.
            if ((!street.IsDriven && kind == Verge) || !plot.Chance.Is(0.88f) || !plot.Put(kind, place, outward, 1, length: Piece))
                continue;

            var along = Polygon.LeftOf(outward);
            // Starts half a fence's length in from the end of the piece, so the first fence begins
            // where the flowers do.
            for (var at = (GardenProps.HedgeLength - Piece) / 2; at < Piece / 2 && kind == Verge && luck < 0.7f; at += GardenProps.HedgeLength)
                plot.Add(RailFence, place + along * at, along, seed: 0);
        }
    }

    private static void AddCrops(Plot plot, params Crop[] crops)
    {
        var (size, first, isPloughed) = (FarmThings.CropSize, plot.Chance.Below(100), false);
        var across = Polygon.LeftOf(plot.Grain);
        // The extra 1.5 m are the path between two beds.
        foreach (var (place, _, row) in plot.Grid(size.Y, size.X + 1.5f))
        {
            // Four rows share a crop. Adding 100 keeps the division even on both sides of 0: rows
            // 0 to 3 give 25 and rows -4 to -1 give 24, where plain division would lump -3 to 3
            // together.
            var crop = crops[(first + (row + 100) / 4) % crops.Length];
            if (crop == Crop.None)
                continue;

            // Near the border a bed is as long as there is room.
            var fits = Enumerable.Range(-3, 7).Select(step => step * size.Y / 6)
                .Where(at => plot.IsFree(place + plot.Grain * at, 4) && plot.IsFree(place + plot.Grain * at + across * (size.X / 2), 3) && plot.IsFree(place + plot.Grain * at - across * (size.X / 2), 3)).ToArray();
            // Skips a bed with a hole in it. Four fits in a row span three steps, within the limit
            // of 3.5; with one missing between them they span four. The check for fewer than two
            // comes first, because an empty array has no ends.
            if (fits.Length < 2 || fits[^1] - fits[0] > (fits.Length - 0.5f) * size.Y / 6)
                continue;

            // If the first five of the seven points fit, the bed is four steps long, two thirds of
            // the full length, and its middle moves back by one step.
            var (middle, length) = (place + plot.Grain * ((fits[0] + fits[^1]) / 2), fits[^1] - fits[0]);
            // At most one bed per call is being ploughed: a long one, less than 25 m from the
            // plot's border.
            if (!isPloughed && length > 30 && Polygon.DistanceToBorder(plot.Land, middle) < 25 && plot.Chance.Is(0.25f))
            {
                isPloughed = true;
                plot.Add(Ploughing, middle, plot.Grain, length: length);
            }
            else
            {
                plot.Add(CropBed, middle, plot.Grain, (int)crop, length);
            }
        }
    }
}
