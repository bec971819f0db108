/*
 * Furnishes four rooms by the harbour: a café, a fish market, a tackle shop and a warehouse. Each
 * method creates a Room of a given width, depth and height and describes it through chained calls,
 * with loops for what repeats. The origin is the middle of the floor: south is negative z, west is
 * negative x, and a position on a wall is counted along it from the middle. Lamps, signs and
 * things on tables repeat the coordinates of what they belong to, so a piece of furniture that
 * moves has to take them along.
 */
using Korvane.Content.Interiors.Kit;
using Korvane.Content.Objects;
using Korvane.Plan;
using static Korvane.Content.Interiors.Kit.Side;
using static Korvane.Content.Objects.ObjectKind;

namespace Korvane.Content.Interiors.Rooms;

internal static class Harbour
{
    /// <summary>
    /// One color for the pot and the bowls, so that they hold the same soup.
    /// </summary>
    private const string Soup = "E07A34";

    /// <summary>The Third Gull: one long table with nine bowls, and small ones for those who still think they are strangers.</summary>
    public static Room Cafe(ObjectModels objects)
    {
        // The walls lie at x of 6 and z of 4.3 either way. Openings are given by middle and width:
        // the windows cover 2 to 5.2 on both sides and the door -0.75 to 0.75, so they stay clear
        // of each other.
        var room = new Room(12, 8.6f, 3.3f, objects).Ground(Skin.Tiles, "DCA880").Paint(Skin.Wallpaint, "F8E8C8").Dado(1.2f, Skin.Planks, "7FB8B8").Frames("2F6B70").Curtains("E8806A").Air("FFE8CC", 0.44f)
            .Sees(Outlook.Street, 0.15f).Window(North, -3.6f, 3.2f, 0.8f, 2.6f).Window(North, 3.6f, 3.2f, 0.8f, 2.6f).Door(North, 0, 1.5f).Sounds("event:/Place/Cafe").Plays("SlowTide", new(4.6f, 1.4f, -2.4f), 0.25f);
        // Five beams, from -4.8 to 4.8. The limit is 5 and not 4.8, so that rounding in the sum
        // can't lose the last one. A box is placed by its underside: 3.08 and a thickness of 0.22
        // reach the ceiling at 3.3.
        for (var x = -4.8f; x < 5; x += 2.4f)
            room.Build(Skin.Planks, "B98058", new(x, 3.08f, 0), new(0.2f, 0.22f, 8.58f));
        // Two tables end to end make the long one. The pot stands where they meet, at -2.9, on
        // their top at 0.74, and a thin narrower disc on the pot is the soup. The chair at the
        // east end is the ninth.
        room.Put(LongTable, -3.9f, -1.4f).Put(LongTable, -1.9f, -1.4f).Put(Chair, -0.55f, -1.4f, 270, "supper").Podium(-2.9f, -1.4f, 0.17f, 0.74f, 0.98f, Skin.Metal, "D8683A").Podium(-2.9f, -1.4f, 0.15f, 0.98f, 0.985f, Skin.Paint, Soup);
        // The bowl for the chair at the end; the loop below lays the other eight.
        Serve(-1.1f, -1.4f);
        foreach (var x in (ReadOnlySpan<float>)[-3.9f, -1.9f])
            room.Podium(x, -1.4f, 0.12f, 0.74f, 0.8f, Skin.Paint, "9C5C30").Podium(x, -1.4f, 0.085f, 0.8f, 0.83f, Skin.Paint, "B87444"); // bread
        for (var i = 0; i < 8; i++)
        {
            // The integer division gives two neighbours in the count the same x, and the remainder
            // puts them on opposite sides. For i = 5, x is -2.4 and side is 1: the chair stands at
            // z -0.65, turned by 180 to face the table, and its bowl at -1.14.
            var (x, side) = (-4.4f + i / 2, i % 2 * 2 - 1);
            room.Put(Chair, x, -1.4f + side * 0.75f, side > 0 ? 180 : 0, "supper");
            Serve(x, -1.4f + side * 0.26f);
        }

        foreach (var (x, z) in ((float, float)[])[(-4.6f, 2.9f), (-2.3f, 2.4f), (2.3f, 2.6f), (4.6f, 2.9f), (4.2f, 0.6f)])
        {
            // Foot, top and the piece on it are stacked, each starting at the height where the one
            // below ends. The two chairs stand 0.7 to the west and east and face each other, so a
            // new table needs that room along x.
            room.Podium(x, z, 0.06f, 0, 0.7f, Skin.Metal, "33393D").Podium(x, z, 0.42f, 0.7f, 0.75f, Skin.Paint, "E8735A").Podium(x, z, 0.05f, 0.75f, 0.9f, Skin.Paint, "FFF8EC");
            room.Put(Chair, x - 0.7f, z, 90, "seat").Put(Chair, x + 0.7f, z, 270, "seat").Pendant(x, z, 2.1f, "F2B13E", 1.9f);
        }

        // The crate of lost property shares the place and the turn of the box under it, and its y
        // of 0.4 is the height of that box. The last pendants hang over the two tables, the
        // counter and the bar, at the same x and z.
        return room.Counter(2.2f, -2, 0, kind: CoffeeBar).Put(Bar, 4.1f, -2).Against(South, 0.3f, JarShelf, y: 1.5f).Against(South, -5.4f, Lifebuoy, y: 1.5f).Put(CoatStand, 1.3f, 3.8f)
            .Against(South, 2.6f, Pennants, y: 2.4f).Put(Stool, 3.7f, -1.25f, 180, "bar").Put(Stool, 4.5f, -1.25f, 180, "bar").Against(South, 2.4f, ObjectKind.Kitchen, "kitchen").Against(South, 4.2f, DrinkShelf).Against(South, 5.4f, Fridge)
            .Against(West, 0.9f, FoodShelf).Against(South, -5.4f, Plant).Build(Skin.Planks, "B98058", new(-0.2f, 0, -3.7f), new(0.7f, 0.4f, 0.54f), 10).Put(Crate, -0.2f, -3.7f, 10, "lost property", y: 0.4f).Sign(South, -0.2f, 0.95f, 2.1f, "Lost property", "Забытые вещи", "D8683A").Sign(South, -2.9f, 2.2f, 4.4f, "Soup first. Then panic.", "Сначала суп. Потом паника.", "2F6B70")
            .Against(South, -4, GullDrawing, y: 1.45f).Against(South, -2.9f, GullDrawing, y: 1.4f).Against(South, -1.8f, GullDrawing, y: 1.5f).Against(East, -0.8f, WallClock, y: 2).Poster(East, 1.6f, 1.4f, "F6D9A0", "2F7F93", "E8735A", 1.3f).Poster(West, -1.4f, 1.4f, "BFE0E4", "2F7F93", "F2B65A", 1.4f)
            .Pendant(-3.9f, -1.4f, 2, "D8735A", 2.8f).Pendant(-1.9f, -1.4f, 2, "D8735A", 2.8f).Pendant(2.2f, -2, 2.1f, "2F6B70", 2.8f).Pendant(4.1f, -2, 2.1f, "2F6B70", 2.8f).Shine(2.6f, 2, -3.5f, "FFD8A4", 1);

        // Sets a bowl on a table top at 0.74. The soup is a narrower disc that rises 0.004 above
        // the bowl; level with it, it would be hidden inside. The function captures room, which
        // therefore has to be assigned before the first call.
        void Serve(float x, float z) => room.Podium(x, z, 0.1f, 0.74f, 0.81f, Skin.Paint, "FFF8EC").Podium(x, z, 0.082f, 0.81f, 0.814f, Skin.Paint, Soup);
    }

    /// <summary>A cold hall full of ice. The employee of the month has wings.</summary>
    public static Room FishMarket(ObjectModels objects)
    {
        // The door stands a little off the middle and covers -0.65 to 1.05, between windows that
        // end at -1.6 and begin at 1.9.
        var room = new Room(12, 8.4f, 4, objects).Ground(Skin.Tiles, "C8D8D8").Paint(Skin.Wallpaint, "F4F0E4").Dado(1.6f, Skin.Tiles, "7FB8D0").Roof(Skin.Corrugated, "C4CCCE").Frames("27567B")
            .Sees(Outlook.Harbour, 0.3f).Window(North, -3.4f, 3.6f, 0.8f, 3).Window(North, 3.6f, 3.4f, 0.8f, 3).Door(North, 0.2f, 1.7f).Sounds("event:/Place/Crowd", isHall: true);
        // Each stall has its own light, placed 1.2 to the north and aimed a little behind the
        // middle of the stall. The stall at z 0.6 is lit from 1.8 towards 0.4.
        foreach (var (x, z) in ((float, float)[])[(-4.6f, -2.4f), (-2.7f, -2.4f), (-0.8f, -2.4f), (-4.6f, 0.6f), (-2.7f, 0.6f)])
            room.Put(FishStall, x, z, 0, "fish").Spotlight(x, z + 1.2f, new(x, 0.9f, z - 0.2f), 8, focus: 5);
        // The gull's drawing and the sign about the employee share 0.4 on the east wall, one above
        // the other, and belong together. The two crates at one spot are a stack: the second is
        // raised by 0.46 and turned the other way.
        return room.Counter(3, -2, 0).Sign(South, -0.6f, 2.8f, 6.4f, "Fish Market", "Рыбный рынок", "27567B").Against(South, 4.8f, WallClock, y: 2.3f)
            .Against(East, 0.4f, GullDrawing, y: 1.45f).Sign(East, 0.4f, 2.35f, 3, "Employee of the month", "Сотрудник месяца", "C8963F")
            .Against(East, -1.6f, IceCreamFreezer).Against(East, 2.6f, IceCreamFreezer).Against(South, 4.4f, Fridge).Put(Barrel, 5.5f, 3.7f).Put(Crate, 1.1f, -3.6f, 8).Put(Crate, 1.1f, -3.6f, -9, y: 0.46f).Put(HandTruck, 2.4f, 3.4f, 200)
            .Pendant(3, -2, 2.4f, "27567B", 2.8f).Panel(-3, 2.4f, 2.4f, 0.3f, 3.4f).Panel(2.6f, 1.2f, 2.4f, 0.3f, 3.4f);
    }

    /// <summary>Simon Pike has all that it takes to catch a fish, and has never shown anyone a fish.</summary>
    public static Room TackleShop(ObjectModels objects) => new Room(8, 6.2f, 3.2f, objects).Ground(Skin.Parquet, "C89A6C").Paint(Skin.Wallpaint, "F0E2C4").Dado(1.3f, Skin.Planks, "6F9080").Frames("6B4A2E")
        .Sees(Outlook.Harbour, 0.3f).Window(North, -2, 2.8f, 0.8f, 2.3f).Door(North, 1.6f, 1.5f)
        .Counter(1.6f, -1.3f, 0, kind: Reception).Sign(South, 0.6f, 2.15f, 4.4f, "Pike's Tackle", "Снасти Пайка", "A87038").Against(South, 3, JarShelf, y: 1.4f)
        .Against(West, -1.9f, RodStand, "rods").Against(West, -0.7f, RodStand).Against(South, -2.6f, RodStand).Against(South, -1.4f, RodStand).Put(FishingNet, -3.2f, 2.3f)
        .Sign(West, -0.6f, 2.25f, 3.6f, "It was this big", "Вот такая была", "2F5F58").Against(East, 0.2f, Seascape, y: 1.6f).Against(East, 2, Lifebuoy, y: 1.7f).Against(West, 1.3f, Lifebuoy, y: 1.7f)
        .Put(Armchair, 3.2f, 0.4f, 270, "seat").Put(Barrel, 3.5f, 1.5f).Put(Crate, 3.3f, -2.6f, 12).Put(CoatStand, 0.2f, 2.7f).Put(Rug, -0.6f, 0.9f)
        .Pendant(1.6f, -1.3f, 2, "2F5F58", 2.8f).Pendant(-1.6f, 0.6f, 2.1f, "2F5F58", 3.6f).Spotlight(-2, -1, new(-3.6f, 1, -1.3f), 7).Spotlight(-1.8f, -1, new(-2, 1, -2.9f), 7);

    /// <summary>Lemons, salt and olives, each in its own row.</summary>
    public static Room Warehouse(ObjectModels objects)
    {
        var room = new Room(16, 11, 5.4f, objects).Doors(DoorKind.Planks).Ground(Skin.Stone, "B4B0A8").Paint(Skin.Corrugated, "E8DCC4").Dado(1.4f, Skin.Paint, "3F8796").Roof(Skin.Corrugated, "B4AEA4").Frames("3A4146").Air("FFEACC", 0.38f)
            .Sees(Outlook.Harbour, 0.3f).Window(North, -5, 3.4f, 1.6f, 3.6f).Window(North, 5, 3.4f, 1.6f, 3.6f).Door(North, 0, 1.3f).Sounds("event:/Place/Port", isHall: true);
        for (var row = 0; row < 3; row++)
        {
            // The racks stand at -6, -2.2 and 1.6.
            var x = -6 + row * 3.8f;
            // The shelf is 2.1 up and 0.1 thick, so its top is at 2.2, where the upper pallets
            // stand. It runs from z -5.2 to 0. The lamps hang at x + 1.9, half of the 3.8 between
            // racks, and so light the aisle.
            room.Build(Skin.Metal, "D9843A", new(x, 2.1f, -2.6f), new(1.5f, 0.1f, 5.2f)).Build(Skin.Paint, "F2C14E", new(x + 1.1f, 0, -2.6f), new(0.09f, 0.012f, 5.2f)).Pendant(x + 1.9f, -2.4f, 3.8f, "3F464A", 8).Pendant(x + 1.9f, 2.6f, 3.8f, "3F464A", 7);
            // Four posts at the corners of the shelf: its width of 1.5 gives 0.75 to each side.
            foreach (var (aside, z) in ((float, float)[])[(-0.75f, -5.2f), (0.75f, -5.2f), (-0.75f, 0), (0.75f, 0)])
                room.Build(Skin.Metal, "2F5F8A", new(x + aside, 0, z), new(0.09f, 4, 0.09f));
            // Three places along the rack, at z -4.3, -2.6 and -0.9, each with one pallet on the
            // floor and one of the other kind above. The middle rack swaps the kinds. Only the
            // floor pallet nearest the door is named, which makes three "loads" in the room.
            for (var i = 0; i < 3; i++)
                room.Put(row == 1 ? SackPallet : CratePallet, x, -4.3f + i * 1.7f, 0, i == 2 ? "loads" : null).Put(row == 1 ? CratePallet : SackPallet, x, -4.3f + i * 1.7f, y: 2.2f);
        }

        // Pin board, sign and last pendant go with the desk and share its z of 1. The two pieces
        // on the north wall hang at 2 either way, between the door's edge at 0.65 and the window's
        // at 3.3.
        return room.Counter(5.8f, 1, 270, kind: Reception).Against(East, 1, PinBoard, y: 1.5f).Against(South, 4.6f, Lifebuoy, y: 1.8f)
            .Against(East, -1.4f, Bookshelf).Against(East, 3.6f, VendingMachine).Put(HandTruck, -3, 2.4f, 140).Put(Barrel, 7.3f, -4.8f).Put(Barrel, 6.6f, -4.9f).Put(Barrel, 7.3f, -4.1f).Put(FishingNet, -7, 4.4f)
            .Against(North, -2, PinBoard, y: 1.5f).Against(North, 2, Lifebuoy, y: 1.6f).Put(CratePallet, -4.9f, 4.6f).Put(SackPallet, 4.4f, 4.6f).Put(TrafficCone, 3.4f, -3).Sign(East, 1, 2.6f, 5, "Lift with your knees", "Спину беречь", "2F5F8A").Against(East, -3, WallClock, y: 2.4f).Pendant(5.8f, 1, 2.3f, "D9843A", 3.4f);
    }
}
