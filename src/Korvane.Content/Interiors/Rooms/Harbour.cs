using Korvane.Content.City;
using Korvane.Content.Interiors.Kit;
using Korvane.Content.Objects;
using static Korvane.Content.Interiors.Kit.Side;
using static Korvane.Content.Objects.ObjectKind;

namespace Korvane.Content.Interiors.Rooms;

internal static class Harbour
{
    private const string Soup = "E07A34";

    /// <summary>The Third Gull: one long table with nine bowls, and small ones for those who still think they are strangers.</summary>
    public static Room Cafe(ObjectModels objects)
    {
        var room = new Room(12, 8.6f, 3.3f, objects).Ground(Skin.Tiles, "DCA880").Paint(Skin.Wallpaint, "F8E8C8").Dado(1.2f, Skin.Planks, "7FB8B8").Frames("2F6B70").Curtains("E8806A").Air("FFE8CC", 0.44f)
            .Sees(Outlook.Street, 0.15f).Window(North, -3.6f, 3.2f, 0.8f, 2.6f).Window(North, 3.6f, 3.2f, 0.8f, 2.6f).Door(North, 0, 1.5f).Sounds("event:/Place/Crowd");
        for (var x = -4.8f; x < 5; x += 2.4f)
            room.Build(Skin.Planks, "B98058", new(x, 3.08f, 0), new(0.2f, 0.22f, 8.58f));
        room.Put(LongTable, -3.9f, -1.4f).Put(LongTable, -1.9f, -1.4f).Put(Chair, -0.55f, -1.4f, 270, "supper").Podium(-2.9f, -1.4f, 0.17f, 0.74f, 0.98f, Skin.Metal, "D8683A").Podium(-2.9f, -1.4f, 0.15f, 0.98f, 0.985f, Skin.Paint, Soup);
        Serve(-1.1f, -1.4f);
        foreach (var x in (ReadOnlySpan<float>)[-3.9f, -1.9f])
            room.Podium(x, -1.4f, 0.12f, 0.74f, 0.8f, Skin.Paint, "9C5C30").Podium(x, -1.4f, 0.085f, 0.8f, 0.83f, Skin.Paint, "B87444"); // bread
        for (var i = 0; i < 8; i++)
        {
            var (x, side) = (-4.4f + i / 2, i % 2 * 2 - 1);
            room.Put(Chair, x, -1.4f + side * 0.75f, side > 0 ? 180 : 0, "supper");
            Serve(x, -1.4f + side * 0.26f);
        }

        foreach (var (x, z) in ((float, float)[])[(-4.6f, 2.9f), (-2.3f, 2.4f), (2.3f, 2.6f), (4.6f, 2.9f), (4.2f, 0.6f)])
        {
            room.Podium(x, z, 0.06f, 0, 0.7f, Skin.Metal, "33393D").Podium(x, z, 0.42f, 0.7f, 0.75f, Skin.Paint, "E8735A").Podium(x, z, 0.05f, 0.75f, 0.9f, Skin.Paint, "FFF8EC");
            room.Put(Chair, x - 0.7f, z, 90, "seat").Put(Chair, x + 0.7f, z, 270, "seat").Pendant(x, z, 2.1f, "F2B13E", 1.9f);
        }

        return room.Counter(2.2f, -2, 0, kind: CoffeeBar).Put(Bar, 4.1f, -2).Against(South, 0.3f, JarShelf, y: 1.5f).Against(South, -5.4f, Lifebuoy, y: 1.5f).Put(CoatStand, 1.3f, 3.8f)
            .Against(South, 2.6f, Pennants, y: 2.4f).Put(Stool, 3.7f, -1.25f, 180, "bar").Put(Stool, 4.5f, -1.25f, 180, "bar").Against(South, 2.4f, ObjectKind.Kitchen, "kitchen").Against(South, 4.2f, DrinkShelf).Against(South, 5.4f, Fridge)
            .Against(West, 0.9f, FoodShelf).Against(South, -5.4f, Plant).Build(Skin.Planks, "B98058", new(-0.2f, 0, -3.7f), new(0.7f, 0.4f, 0.54f), 10).Put(Crate, -0.2f, -3.7f, 10, "lost property", y: 0.4f).Sign(South, -0.2f, 0.95f, 2.1f, "Lost property", "Забытые вещи", "D8683A").Sign(South, -2.9f, 2.2f, 4.4f, "Soup first. Then panic.", "Сначала суп. Потом паника.", "2F6B70")
            .Against(South, -4, GullDrawing, y: 1.45f).Against(South, -2.9f, GullDrawing, y: 1.4f).Against(South, -1.8f, GullDrawing, y: 1.5f).Against(East, -0.8f, WallClock, y: 2).Poster(East, 1.6f, 1.4f, "F6D9A0", "2F7F93", "E8735A", 1.3f).Poster(West, -1.4f, 1.4f, "BFE0E4", "2F7F93", "F2B65A", 1.4f)
            .Pendant(-3.9f, -1.4f, 2, "D8735A", 2.8f).Pendant(-1.9f, -1.4f, 2, "D8735A", 2.8f).Pendant(2.2f, -2, 2.1f, "2F6B70", 2.8f).Pendant(4.1f, -2, 2.1f, "2F6B70", 2.8f).Shine(2.6f, 2, -3.5f, "FFD8A4", 1);

        void Serve(float x, float z) => room.Podium(x, z, 0.1f, 0.74f, 0.81f, Skin.Paint, "FFF8EC").Podium(x, z, 0.082f, 0.81f, 0.814f, Skin.Paint, Soup);
    }

    /// <summary>What was caught, and what to catch it with.</summary>
    public static Room FishShop(ObjectModels objects)
    {
        var room = new Room(10, 7, 3.2f, objects).Ground(Skin.Tiles, "C8D8D8").Paint(Skin.Wallpaint, "F4F0E4").Dado(1.6f, Skin.Tiles, "7FB8D0").Frames("27567B")
            .Sees(Outlook.Harbour, 0.3f).Window(North, -2.8f, 3, 0.8f, 2.5f).Window(North, 3, 2.6f, 0.8f, 2.5f).Door(North, 0.2f, 1.7f);
        foreach (var x in (float[])[-3.7f, -1.8f, 0.1f])
            room.Put(FishStall, x, -1.5f, 0, "fish").Spotlight(x, -0.3f, new(x, 0.9f, -1.7f), 8, focus: 5);
        return room.Counter(2.4f, -1.5f, 0).Against(South, -4.5f, Lifebuoy, y: 1.8f).Against(East, -1.6f, Seascape, y: 1.7f).Against(West, 2.2f, Lifebuoy, y: 1.7f)
            .Against(East, 0.4f, RodStand, "rods").Against(East, 1.7f, RodStand).Put(FishingNet, -4.2f, 2.6f).Against(West, 0.9f, IceCreamFreezer, "freezer").Put(Barrel, 4.5f, 3).Put(Barrel, 4.5f, -3)
            .Against(South, -4.2f, Crate).Against(South, -3.4f, Crate).Against(South, 3.2f, Fridge).Sign(South, -1.4f, 2.1f, 5, "It was this big", "Вот такая была", "27567B").Against(South, 2, WallClock, y: 2.1f).Against(West, -1, GullDrawing, y: 1.8f)
            .Pendant(2.4f, -1.5f, 2.1f, "27567B", 2.8f).Panel(-2, 1.4f, 2, 0.3f, 3).Panel(2.6f, 1.2f, 2, 0.3f, 3);
    }

    /// <summary>Lemons, salt and olives, each in its own row.</summary>
    public static Room Warehouse(ObjectModels objects)
    {
        var room = new Room(16, 11, 5.4f, objects).Doors(DoorKind.Planks).Ground(Skin.Stone, "B4B0A8").Paint(Skin.Corrugated, "E8DCC4").Dado(1.4f, Skin.Paint, "3F8796").Roof(Skin.Corrugated, "B4AEA4").Frames("3A4146").Air("FFEACC", 0.38f)
            .Sees(Outlook.Harbour, 0.3f).Window(North, -5, 3.4f, 1.6f, 3.6f).Window(North, 5, 3.4f, 1.6f, 3.6f).Door(North, 0, 1.3f).Sounds("event:/Place/Port", isHall: true);
        for (var row = 0; row < 3; row++)
        {
            var x = -6 + row * 3.8f;
            room.Build(Skin.Metal, "D9843A", new(x, 2.1f, -2.6f), new(1.5f, 0.1f, 5.2f)).Build(Skin.Paint, "F2C14E", new(x + 1.1f, 0, -2.6f), new(0.09f, 0.012f, 5.2f)).Pendant(x + 1.9f, -2.4f, 3.8f, "3F464A", 8).Pendant(x + 1.9f, 2.6f, 3.8f, "3F464A", 7);
            foreach (var (aside, z) in ((float, float)[])[(-0.75f, -5.2f), (0.75f, -5.2f), (-0.75f, 0), (0.75f, 0)])
                room.Build(Skin.Metal, "2F5F8A", new(x + aside, 0, z), new(0.09f, 4, 0.09f));
            for (var i = 0; i < 3; i++)
                room.Put(row == 1 ? SackPallet : CratePallet, x, -4.3f + i * 1.7f, 0, i == 2 ? "loads" : null).Put(row == 1 ? CratePallet : SackPallet, x, -4.3f + i * 1.7f, y: 2.2f);
        }

        return room.Counter(5.8f, 1, 270, kind: Reception).Against(East, 1, PinBoard, y: 1.5f).Against(South, 4.6f, Lifebuoy, y: 1.8f)
            .Against(East, -1.4f, Bookshelf).Against(East, 3.6f, VendingMachine).Put(HandTruck, -3, 2.4f, 140).Put(Barrel, 7.3f, -4.8f).Put(Barrel, 6.6f, -4.9f).Put(Barrel, 7.3f, -4.1f).Put(FishingNet, -7, 4.4f)
            .Against(North, -2, PinBoard, y: 1.5f).Against(North, 2, Lifebuoy, y: 1.6f).Put(CratePallet, -4.9f, 4.6f).Put(SackPallet, 4.4f, 4.6f).Put(TrafficCone, 3.4f, -3).Sign(East, 1, 2.6f, 5, "Lift with your knees", "Спину беречь", "2F5F8A").Against(East, -3, WallClock, y: 2.4f).Pendant(5.8f, 1, 2.3f, "D9843A", 3.4f);
    }
}
