/*
 * Defines the medicines and the crate of medical supplies, and draws their models in code. All
 * pairs the data of each item with a drawing method, handed over as a delegate in its Recipe, so
 * reading the list draws nothing. Medicine fills in what the four remedies share, while Cross and
 * AddCross serve both the first-aid kit and the crate. In the drawings, later calls in a chain go
 * on with the colour set before, so their order matters.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Meta.Fraction;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fraction;

/// <summary>From the pharmacy and the ambulance.</summary>
internal static class Remedies
{
    /// <summary>
    /// Corners in order round the shape, which spans 6 with arms 2 wide; at scale 1.25 it is 7.5
    /// across.
    /// </summary>
    private static readonly Outline Cross =
        Outline.Of((-1, -3), (1, -3), (1, -1), (3, -1), (3, 1), (1, 1), (1, 3), (-1, 3), (-1, 1), (-3, 1), (-3, -1),
            (-1, -1));

    /// <summary>
    /// The percentages in the descriptions are typed by hand and repeat the Remedy beside them,
    /// such as 25 for the bandage and 0.9 for nine out of ten, so both have to change together.
    /// Rarity and Faction are added using with, since Medicine doesn't take them.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Medicine(50, 0.02f, 40, new(10), new("Plaster", "Пластырь", "Small wound, small comfort: 10% of your health.", "Маленькая царапина, маленькая помощь: 10\u00A0% здоровья."),
            new(Plaster) { View = new(0, 62, 32) }),
        Medicine(51, 0.1f, 90, new(25), new("Bandage", "Бинт", "Gives back 25% of your health and some dignity.", "Возвращает 25\u00A0% здоровья и немного достоинства."),
            new(Bandage) { View = new(-34, 24) }),
        Medicine(52, 0.8f, 240, new(50, RevivalChance: 0.9f), new("First-aid kit", "Аптечка",
            "Heals 50%. Gets nine out of ten people back on their feet.", "Лечит 50\u00A0%. Девять из десяти снова на ногах."),
            new(FirstAidKit) { View = new(-26, 18), Grip = new(0, 17.4f, 0), Carried = Carried.Hanging }) with { Rarity = Rarity.Rare },
        Medicine(53, 0.01f, 60, new(15), new("Seasickness pill", "Таблетка от качки", "Helps on land too. Medics only.", "Помогает и на суше. Только для врачей."),
            new(Pills) { View = new(-10, 58, 16) }) with { Faction = EFraction.Medic },
        new(333, ItemKind.Trade, 4, 180, new("Medical supplies", "Медикаменты", "The hospital signs for it in triplicate.", "Больница принимает за тремя подписями."))
        {
            StackSize = 10, Rarity = Rarity.Rare, Recipe = new(Supplies) { View = new(-28, 26), Carried = Carried.InArms },
        },
    ];

    private static Item Medicine(int id, float weight, Price price, Remedy effect, ItemWords words, Recipe recipe) =>
        new(id, ItemKind.Medicine, weight, price, words) { Effect = effect, StackSize = 10, Recipe = recipe };

    /// <summary>White or coloured, 6 cm wide before it is scaled.</summary>
    public static void AddCross(Modeller m, string color, float scale, float depth = 0.3f) =>
        m.In(color, Gloss).Slab(Cross.Moved(0, 0, scale).Round(0.25f * scale, 2), depth, 0.08f);

    private static void Plaster(Modeller m)
    {
        m.In("E9B48A").At(0, 0.3f, 0, pitch: 90)
            .Slab(Outline.Of((-5, -1.5f), (5, -1.5f), (5, 1.5f), (-5, 1.5f)).Round(1.4f, 4), 0.5f, 0.15f);
        m.In("F7D9BC").At(0, 0.5f).Box(3.2f, 0.3f, 2.5f, 0.12f).In("C98F66");
        // Five air holes on each side of the pad. For i from 0 to 4, i % 5 / 2 in whole numbers
        // gives 0, 0, 1, 1, 2, so x is 2.5 twice, 3.45 twice and 4.4 once: two pairs and a single
        // hole at the end.
        for (var i = 0; i < 10; i++)
            m.At((i < 5 ? -1 : 1) * (2.5f + i % 5 / 2 * 0.95f), 0.53f, i % 2 * 1.1f - 0.55f)
                .Ball(0, 0, 0, 0.19f, 0.08f, sides: 6);
        // Two rows of three dots at height 0.8, the top of the pad: 0.5 plus its thickness of 0.3.
        for (var i = 0; i < 6; i++)
            m.At(i % 3 * 0.8f - 0.8f, 0.8f, i / 3 * 0.9f - 0.45f).Ball(0, 0, 0, 0.15f, 0.06f, sides: 5);
    }

    private static void Bandage(Modeller m)
    {
        // The roll has a radius of 3.6 and its axis at 3.6, so it rests on the ground.
        m.In("F5EEDF").At(0, 3.6f, 0, pitch: 90)
            .Turned(20, (0, -3), (3.3f, -3), (3.6f, -2.7f), (3.6f, 2.7f), (3.3f, 3), (0, 3));
        m.In("D5C8B0").At(0, 3.6f, -3.05f, pitch: 90).Ring(2.6f, 0.14f, 16, 4).Ring(1.7f, 0.14f, 14, 4).In("B8A88C")
            .Ring(0.75f, 0.2f, 10, 4);
        m.In("F5EEDF").At().Box(8, 0.5f, 5.7f, 0.15f, x: 4.2f);
        // Two crossing bars at 7.22, just above the top of the roll at 7.2.
        m.In("E04A3C").At(0, 7.22f).Box(2.2f, 0.2f, 0.8f, 0.08f).Box(0.8f, 0.2f, 2.2f, 0.08f);
        m.In("C9BCA2");
        for (var i = 0; i < 4; i++)
            m.At(5 + i * 0.9f, 0.45f).Box(0.14f, 0.12f, 5.4f, 0.05f);
    }

    private static void FirstAidKit(Modeller m)
    {
        m.In("D8382E", Gloss).Box(22, 15, 8, 1.6f).In("A8281F", Gloss).At(0, 9.4f).Box(22.2f, 0.5f, 8.2f, 0.2f);
        AddCross(m.At(0, 5.4f, -4), "FFFFFF", 1.25f, 0.6f);
        // The top of the handle lies at 15 + 2.4 = 17.4, the height of Grip in All; move one and
        // the hand misses the other.
        m.In("F3F1EA", Gloss).At(0, 15)
            .Bent(0.8f, 8, 4, (-4.4f, -0.4f, 0), (-4, 2.4f, 0), (4, 2.4f, 0), (4.4f, -0.4f, 0));
        m.In("D0D4D8", Metal).At(-7, 8.6f, -4.1f).Box(2, 2.2f, 0.8f, 0.2f).At(7, 8.6f, -4.1f).Box(2, 2.2f, 0.8f, 0.2f);
    }

    private static void Pills(Modeller m)
    {
        m.In("C9CED4", Metal).At(0, 0.15f, 0, pitch: 90)
            .Slab(Outline.Of((-4, -2.7f), (4, -2.7f), (4, 2.7f), (-4, 2.7f)).Round(0.6f), 0.3f, 0.08f);
        // Two rows of three pockets. The fifth, i == 4, is grey and nearly flat, so it looks
        // pressed out, and a loose capsule lies beside the sheet.
        for (var i = 0; i < 6; i++)
            m.In(i == 4 ? "9AA0A8" : "4FBFB0", Gloss).At(i % 3 * 2.5f - 2.5f, 0.3f, i / 3 * 2.5f - 1.25f)
                .Ball(0, 0, 0, 0.95f, i == 4 ? 0.12f : 0.6f, sides: 12);
        m.Each([Place.At(4.6f, 0.7f, -2.9f, 0, 35)], x => x.In("F2F4F2", Gloss).At(roll: 90)
            .Rounded(10, 2, (0, -1.6f), (0.7f, -1.2f), (0.8f, 0), (0.8f, 0.05f)).In("3F9FD0", Gloss)
            .Rounded(10, 2, (0.8f, 0), (0.8f, 0.1f), (0.7f, 1.2f), (0, 1.6f)));
    }

    private static void Supplies(Modeller m)
    {
        m.In("F1F3EE").Box(28, 17, 20, 0.7f).In("3FA98C").At(0, 3).Box(28.6f, 3, 20.6f, 0.3f);
        m.In("D8C7A0").At(0, 16.7f).Box(28.2f, 0.5f, 3.6f, 0.1f).At(0, 11.5f, -9.95f).Box(3.6f, 5.4f, 0.4f, 0.1f);
        // The crate is 20 deep, so z = -10 is its front face.
        AddCross(m.At(-7.5f, 11.2f, -10), "3FA98C", 1, 0.5f);
        // The label has a radius of 2.4 against the bottle's 2.3, which keeps the two surfaces
        // apart.
        m.In("B07A3C", Gloss).At(5, 17, 2)
            .Turned(10, (0, 0), (2.3f, 0), (2.3f, 4.6f), (1.3f, 5.6f), (1.3f, 6.4f), (0, 6.4f)).In("F6F1E6")
            .Turned(10, (2.4f, 1.2f), (2.42f, 3.8f), (2.3f, 3.9f)).In("F3F1EA", Gloss).At(5, 23)
            .Turned(10, (0, 0), (1.7f, 0), (1.7f, 1.7f), (0, 1.7f));
        // The ring at 0.45 sits just outside the end of the roll, 3 - 2.5 = 0.5.
        m.In("F5EEDF").At(-5, 18.9f, 3, pitch: 90).Turned(14, (0, -2.5f), (2.2f, -2.5f), (2.2f, 2.5f), (0, 2.5f))
            .In("CFC2A8").At(-5, 18.9f, 0.45f, pitch: 90).Ring(1.2f, 0.14f, 12, 4);
    }
}
