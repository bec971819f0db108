/*
 * Paints the two pictures that give a shop window its depth: Walls makes the back wall with floor
 * and ceiling, Ahead what stands between that wall and the glass. Both put models and goods on a
 * Diorama and then Develop it into a band of rows of a new picture, four bytes to the pixel. Fit
 * fills the wall by the trade's fitting, through Row and Hang, while Ahead dresses its furniture
 * with goods and adds Show behind the glass. Random choices come from Chance objects seeded with
 * the trade's data, so one more draw shifts those that follow it.
 */
using Korvane.Content.Objects;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;
using static Korvane.Content.City.Motifs;

namespace Korvane.Content.City;

/// <summary>Furnishes the room behind a shop's windows: its back wall, what stands and hangs before it, and what is on show behind the glass.</summary>
internal static class ShopRooms
{
    /// <summary>
    /// Strip and Near are cut to whole rows, since they serve both as heights of bands and as the
    /// row where the next band begins.
    /// </summary>
    private const int Size = WindowRooms.Size, Strip = (int)(Size * WindowRooms.Strip), Near = (int)(Size * WindowRooms.Near);
    /// <summary>
    /// Lengths here are in units of the stage, while the model lambdas count in hundredths of them:
    /// a board as long as room is a Box of room * 100.
    /// </summary>
    private const float Wide = Diorama.Wide, Wall = Diorama.Deep, Middle = 1.2f, Half = Wide / 2, Storey = 4, Sill = WindowRooms.Sill * Storey;
    private const string Wood = "8A5E3C", Board = "A87850";

    public static byte[] Walls(Trade trade, ObjectModels objects)
    {
        var (picture, isHall) = (new byte[Size * Size * 4], trade.Fitting is Fitting.Hall);
        var stage = new Diorama(Size, Size - Strip * 2, Wall, 0, Diorama.Tall);
        stage.Put(Half, 0, Wall, m => m.In(trade.Wall).At().Box(400, 330, 2, 0, z: 2));
        // The lowest rows of goods in these two fittings stand at 0.37 and 0.4, in front of where
        // the dado, 0.95 high, would be.
        if (trade.Fitting is not (Fitting.Shelves or Fitting.Hung))
            stage.Put(Half, 0, Wall, m => m.In(trade.Dado).At().Box(400, 95, 3, 0, z: 0.5f).In("E8DCC4").At(0, 95).Box(400, 5, 5, 1.5f));
        stage.Put(Half, 0, Wall, m => m.In("E8DCC4").At().Box(400, 12, 5, 1).At(0, 306).Box(400, 14, 10, 4));

        // One half for the goods, and one for the furniture, if there is any.
        var room = trade.Fitting == Fitting.LongTable ? 0 : trade.AtWall.Length > 0 ? Half : Wide;
        // For a long table room is 0. Fit has no case for that fitting and so never divides by it,
        // and the furniture below gets the whole width.
        Fit(stage, trade, room);
        for (var i = 0; i < trade.AtWall.Length; i++)
        {
            var thing = objects.Get(trade.AtWall[i]);
            // The furniture shares what room leaves over, each piece in the middle of its part:
            // two pieces beside goods stand at 5/8 and 7/8 of Wide.
            var (bounds, x) = (thing.Mesh.Bounds, room + (i + 0.5f) * (Wide - room) / trade.AtWall.Length);
            // What hardly reaches behind its own origin is taken for something that hangs. It is
            // lifted until its centre is at 1.75; the rest stands on the floor, moved out from the
            // wall by as much as it reaches back.
            var isHung = bounds.Min.Z > -0.02f;
            stage.Put(thing, x, Wall - 0.04f + Math.Min(bounds.Min.Z, 0), isHung ? 1.75f - bounds.Center.Y : 0);
        }

        // The stage fills only the rows from Strip to Size - Strip. The floor, at height 0, and
        // the ceiling, at Diorama.Tall, take the strips left below and above.
        stage.Develop(picture, Strip);
        Diorama.Lay(picture, Size, 0, Strip, Color.FromHex(isHall ? "D8CCB4" : "B98A5C"), 0, isHall ? 0.5f : 0.15f, isHall);
        Diorama.Lay(picture, Size, Size - Strip, Strip, Color.FromHex("F4EADA"), Diorama.Tall);
        return picture;
    }

    public static byte[] Ahead(Trade trade, ObjectModels objects)
    {
        var picture = new byte[Size * Size * 4];
        // The lower bound is chosen so that Foot's share of the picture falls below the floor.
        // Were Near 0.2 and Foot 0.1, it would be -Tall / 7, an eighth of the stage's height, and
        // an eighth of the remaining 0.8 is 0.1 again.
        var middle = new Diorama(Size, Size - Near, Middle, -Diorama.Tall * WindowRooms.Foot / (1 - WindowRooms.Near - WindowRooms.Foot), Diorama.Tall);
        for (var x = 0.5f; x < Wide; x++)
        {
            middle.Put(x, 0, Middle, m => m.In("3A3028").At(0, Diorama.Lamps * 100 + 14).Box(1.4f, 78, 1.4f, 0)
                .In(trade.Paint).At(0, Diorama.Lamps * 100 - 2).Turned(20, (15, 0), (13, 6), (5, 14), (2, 17), (0, 17))
                .In("FFF4D8").At(0, Diorama.Lamps * 100).Ball(0, 0, 0, 6, sides: 14));
        }

        for (var i = 0; i < trade.Ahead.Length; i++)
        {
            var x = (i + 0.5f) * Wide / trade.Ahead.Length;
            // A trade with a display shows its counter as open boards full of goods, and the order
            // of these tests matters only for counters. Furniture without a case of its own is
            // turned by -12 and 12 degrees in turn.
            if (trade.Ahead[i] == ObjectKind.Counter && trade.HasDisplay)
                Offer(middle, trade, x, i);
            else if (trade.Ahead[i] == ObjectKind.Counter)
                Serve(middle, trade, x);
            else if (trade.Ahead[i] == ObjectKind.LongTable)
                Lay(middle.Put(objects.Get(ObjectKind.LongTable), x, Middle), trade, x);
            else
                middle.Put(objects.Get(trade.Ahead[i]), x, Middle, yaw: i % 2 * 24 - 12);
        }

        middle.Develop(picture, Near);
        // Empties the lower half of the foot rows. It has to follow Develop, which writes into the
        // same rows.
        picture.AsSpan(Near * Size * 4, Size * 4 * (int)(Size * WindowRooms.Foot / 2)).Clear();
        if (!trade.HasDisplay)
            return picture;

        // Ends Size / 100 rows short of Near, so that a blank gap parts the goods at the glass
        // from the band above. Without a display the whole near band stays zero.
        var front = new Diorama(Size, Near - Size / 100, 0.3f, Sill, WindowRooms.Top * Storey);
        Show(front, trade);
        front.Develop(picture, 0);
        return picture;
    }

    /// <summary>A counter in the shop's own colour, with a till and some of the goods.</summary>
    private static void Serve(Diorama middle, Trade trade, float x)
    {
        var paint = Color.FromHex(trade.Paint);
        middle.Put(x, 0, Middle, m =>
        {
            m.In(paint).At().Box(170, 88, 50, 2).In("C99A62").At(0, 88).Box(180, 5, 60, 1.8f);
            for (var panel = -1; panel <= 1; panel++)
                m.In(Color.Lerp(paint, Color.White, 0.2f)).At(panel * 55, 12, -25).Box(46, 66, 3, 1.2f);
            m.In("30363C").At(56, 93).Box(36, 10, 32, 2).At(56, 103, 6, pitch: -20).Box(32, 16, 7, 2);
        });
        for (var i = 0; i < 3; i++)
            middle.Put(trade.Goods[i % trade.Goods.Length], trade.Goods[i % trade.Goods.Length].ColorOf(i + 1), x - 0.66f + i * 0.34f, 0.93f, Middle - 0.1f, 0.28f);
    }

    /// <summary>The table, for six.</summary>
    private static void Lay(Diorama middle, Trade trade, float x)
    {
        for (var i = 0; i < 6; i++)
        {
            // Even places get the emblem, odd ones go through the goods from the first: a cafe
            // lays cup, cup, cup, cake, cup, jar.
            var thing = trade.Goods[i % 2 * (i / 2 % trade.Goods.Length)];
            middle.Put(thing, thing.ColorOf(i), x - 0.8f + i * 0.32f, 0.75f, Middle - 0.1f, 0.22f);
        }
    }

    /// <summary>Boards on thin legs, since goods right behind the glass hide what is low.</summary>
    private static void Offer(Diorama middle, Trade trade, float x, int salt)
    {
        // Hides the class's Wide: here it is the width of one stand, not of the room.
        const float Wide = 0.9f;
        middle.Put(x, 0, Middle, m => m.In("3A3028").Each([Items.Modelling.Place.At(-44), Items.Modelling.Place.At(44)], leg => leg.At().Box(2.4f, 152, 3, 0.8f)));
        // The salt is the place in Ahead, so two stands in one shop differ.
        var chance = new Chance(salt, trade.Id.Length);
        foreach (var y in (ReadOnlySpan<float>)[0.5f, 0.86f, 1.2f])
        {
            middle.Put(x, y, Middle, m => m.In(Board).At(0, -3).Box(Wide * 100, 3, 40, 0.8f));
            for (var i = 0; i < 3; i++)
            {
                var thing = chance.Pick(trade.Goods);
                middle.Put(thing, thing.ColorOf(chance.Below(99)), x + (i - 1) * 0.28f, y, Middle - 0.1f, chance.Range(0.23f, 0.28f));
            }
        }

        // Covers the ends of the legs, which reach 1.52.
        middle.Put(x, 1.49f, Middle, m => m.In(trade.Paint).At().Box(Wide * 100, 9, 6, 1.5f));
    }

    private static void Fit(Diorama stage, Trade trade, float room)
    {
        var goods = trade.Goods;
        switch (trade.Fitting)
        {
            case Fitting.Shelves:
                stage.Put(room / 2, 0, Wall - 0.02f, m => m.In(Color.FromHex(trade.Wall) * 0.78f).At().Box(room * 100, 226, 3, 0)
                    .In(Wood).At(0, 0, -18).Box(room * 100, 34, 34, 1).At(0, 226, -18).Box(room * 100, 7, 38, 2));
                // The first board is 0.03 thick with its top at 0.37, so it lies right on the
                // base, 0.34 high. The fifth is at 1.89 and leaves its goods space below the top
                // at 2.26.
                for (var shelf = 0; shelf < 5; shelf++)
                    Row(stage, goods, 0.37f + shelf * 0.38f, room, 0.26f, shelf);
                // An upright at each end, and one in the middle if the shelves take the whole
                // width.
                for (var x = 0f; x <= room; x += Half)
                    stage.Put(x, 0, Wall, m => m.In(Wood).At(0, 0, -18).Box(5, 228, 35, 1));
                break;
            case Fitting.Hung:
                Row(stage, goods, 0.4f, room, 0.28f, 1);
                Row(stage, goods, 0.8f, room, 0.28f, 4);
                Hang(stage, goods, 1.3f, room, 0.4f, 2);
                Hang(stage, goods, 1.85f, room, 0.5f, 3);
                break;
            case Fitting.Tables:
                Row(stage, [.. goods, Bottle, Jar], 1.3f, room, 0.24f, 1);
                Row(stage, [.. goods, Bottle, Jar], 1.68f, room, 0.24f, 2);
                stage.Put(room / 2, 2.08f, Wall, m => m.In(Wood).At(0, 0, -3).Box(96, 48, 4, 1).In("2C3632").At(0, 4, -5).Box(88, 40, 2, 0.5f)
                    .In("E8E4D8").At(-6, 33, -6.2f).Box(60, 3, 1, 0).In("E8C078").At(-14, 24, -6.2f).Box(44, 2.4f, 1, 0).In("E8E4D8").At(-10, 15, -6.2f).Box(52, 2.4f, 1, 0));
                break;
            case Fitting.Hall:
                // Takes the first two goods only, so a hall needs at least two; the third is often
                // furniture, as the hotel's sofa.
                Hang(stage, goods[..2], 1.55f, room, 0.42f, 1);
                break;
        }
    }

    /// <summary>A board with goods in random order and colours.</summary>
    private static void Row(Diorama stage, Motif[] goods, float y, float room, float size, int salt)
    {
        stage.Put(room / 2, y, Wall, m => m.In(Board).At(0, -3, -17).Box(room * 100, 3, 32, 0.8f));
        var (chance, count) = (new Chance(salt, goods.Length * 10), (int)(room / size));
        for (var (i, kind) = (0, 0); i < count; i++)
        {
            // Steps on by at least one and by less than a full round, so no index comes twice
            // running: of three goods, by 1 or 2. The same motif still can, where Goods names it
            // twice.
            kind = (kind + 1 + chance.Below(goods.Length - 1)) % goods.Length;
            var thing = goods[kind];
            stage.Put(thing, thing.ColorOf(chance.Below(99)), (i + chance.Range(0.38f, 0.62f)) * room / count, y, Wall - chance.Range(0.16f, 0.26f), size * chance.Range(0.78f, 0.95f));
        }
    }

    private static void Hang(Diorama stage, Motif[] goods, float y, float room, float size, int salt)
    {
        // The factor leaves a quarter of a ware's size free between neighbours or more: 2 wide at
        // 0.42 gives 3.8, cut to 3. Unlike Row, it keeps the order of the goods and only starts at
        // salt.
        var (chance, count) = (new Chance(salt, goods.Length), (int)(room / size * 0.8f));
        for (var i = 0; i < count; i++)
        {
            var thing = goods[(i + salt) % goods.Length];
            stage.Put(thing, thing.ColorOf(chance.Below(99)), (i + 0.5f) * room / count, y, Wall - 0.06f, size * chance.Range(0.85f, 1));
        }
    }

    /// <summary>On a board behind the glass, some of it on small steps.</summary>
    private static void Show(Diorama front, Trade trade)
    {
        const int Count = 9;
        // Board hides the colour of that name. It is the top of the plank below, which starts 0.10
        // under the sill and is 0.18 thick.
        const float Z = 0.38f, Board = Sill + 0.08f;
        front.Put(Half, Sill, Z, m => m.In(Wood).At(0, -10).Box(400, 18, 50, 1));
        var chance = new Chance(trade.Goods.Length, trade.Id.Length);
        for (var i = 0; i < Count; i++)
        {
            var (x, step, thing) = ((i + 0.5f) * Wide / Count, chance.Below(3) * 0.03f, trade.Goods[i % trade.Goods.Length]);
            // Steps are 0, 0.03 or 0.06 high. The box begins 0.01 inside the plank and ends at the
            // height where the ware is put.
            if (step > 0)
                front.Put(x, Board, Z, m => m.In(Color.Lerp(Color.FromHex(trade.Wall), Color.White, 0.3f)).At(0, -1).Box(22, step * 100 + 1, 16, 0.8f));
            front.Put(thing, thing.ColorOf(chance.Below(99)), x, Board + step, Z - 0.02f, chance.Range(0.2f, 0.25f));
        }
    }
}
