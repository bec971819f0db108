/*
 * Holds the catalogue rows of upper-body clothes, and the outlines and building blocks that their
 * models share. A row ties an item to a drawing method, which Of wraps into a recipe with a common
 * view and grip. Drawing methods usually lay down a body from one of the outlines and then add
 * parts in front of it, at negative z. The modeller's current material is shared state: Body,
 * NeckBand and Button use whatever was set before, while Inside, Collar, Lapels, ShirtFront,
 * Cuffs, Buttons and Straps set their own and leave it set.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Meta.Fraction;
using Quillon;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Shirts, jackets and vests, laid out flat with their front to −z.</summary>
internal static partial class Tops
{
    /// <summary>
    /// Depth of a shirt's body, and the measure for what lies on it: parts on the front are placed
    /// at multiples of −Thick, so they follow when this changes.
    /// </summary>
    private const float Thick = 3.6f;

    /// <summary>
    /// One half only, from the middle of the neckline round the sleeve to the middle of the hem;
    /// Mirrored adds the other. Both ends have x = 0 so that the halves meet. Row counts stripes
    /// from the lowest point, −0.6.
    /// </summary>
    private static readonly Outline Short =
        Outline.Mirrored((0, 59.5f), (4.5f, 61), (7.6f, 66.5f), (10, 67), (22, 62.5f), (35, 48), (27.5f, 42),
            (21.5f, 49), (21, 26), (22, 0), (0, -0.6f));
    /// <summary>
    /// The sleeve ends between (37, 12) and (29.6, 9.6). Cuffs places its boxes there by fixed
    /// numbers, so the two change together.
    /// </summary>
    private static readonly Outline Long =
        Outline.Mirrored((0, 59.5f), (4.5f, 61), (7.6f, 66.5f), (10, 67), (22, 62.5f), (30, 44), (37, 12),
            (29.6f, 9.6f), (23.6f, 36), (21.6f, 46), (21, 26), (22, 0), (0, -0.6f));
    /// <summary>
    /// Open down to 46 at the neck, with a hem at −35, far below that of the other outlines.
    /// </summary>
    private static readonly Outline Coat =
        Outline.Mirrored((0, 46), (3, 55), (7.6f, 66.5f), (10, 67), (22.5f, 62.5f), (30.6f, 42), (36, 8), (28.6f, 6),
            (23.8f, 34), (22, 44), (21.6f, 20), (25, -34), (0, -35));
    /// <summary>
    /// The last point lies above its neighbour at (3, −4.4), which cuts a notch into the middle of
    /// the hem.
    /// </summary>
    private static readonly Outline Blazer =
        Outline.Mirrored((0, 40), (3.4f, 54), (7.6f, 66.5f), (10, 67), (23, 62.5f), (30.6f, 43), (36.6f, 11),
            (29, 8.6f), (24, 36), (22, 46), (21, 26), (23, -3), (3, -4.4f), (0, 4));
    /// <summary>
    /// Without sleeves: the armhole runs from (15, 61) in to (15.4, 52) and out to (22, 40). Straps
    /// relies on this shoulder and on the straight side at x = 22.
    /// </summary>
    private static readonly Outline Vest =
        Outline.Mirrored((0, 48), (5, 50), (8.4f, 58), (9.4f, 62), (15, 61), (15.4f, 52), (17.4f, 44), (22, 40),
            (22, 1.5f), (0, 0.6f));
    private static readonly IconView View = new(-14, 6);

    /// <summary>
    /// Builds the rows anew at each reading. Other tables depend on their numbers: Uniforms names
    /// 1403, 1490 and 1701 by id, takes the first colour of 1701 as white, expects six colours of
    /// an id ending in 90 and three of other pieces. Prices choose the shop: from 1,800 on it is
    /// the boutique, as for the silk shirt at 1,900, and clothes at 0 are not sold. Armour is left
    /// out of the clothes shops whatever its price.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Wear(1401, ClothesSlot.Jacket, new("Linen jacket", "Льняной пиджак", "Creases are part of the price.", "Складки входят в стоимость."),
            "jacket_blazer", 0.7f, 900, "D8C6A0 9FB0A0 C98B7B", Of(LinenJacket), Rarity.Rare),
        Wear(1402, ClothesSlot.Jacket, new("Denim jacket", "Джинсовка", "Older every summer, better every summer.", "С каждым летом старше и лучше."),
            "jacket_denim", 0.9f, 700, "4B6E94 26384F 8FA9BF", Of(DenimJacket), Rarity.Rare),
        Wear(1403, ClothesSlot.Jacket, new("Raincoat", "Дождевик", "Visible from the lighthouse.", "Видно с маяка."),
            "jacket_raincoat", 0.7f, 450, "F2C14E 3D6B8F D1495B", Of(Raincoat)),
        Wear(1404, ClothesSlot.Jacket, new("Fisherman's jumper", "Рыбацкий свитер", "Each family has its own pattern.", "У каждой семьи свой узор."),
            "jacket_jumper", 0.8f, 380, "E9DFC9 2F4E6E 8C4A3C", Of(Jumper)),
        Wear(1405, ClothesSlot.Jacket, new("Leather jacket", "Кожаная куртка", "Creaks when you think.", "Скрипит, когда вы думаете."),
            "jacket_leather", 1, 2_400, "5A3524 2A2524 7A2E2A", Of(LeatherJacket), Rarity.Epic),
        Wear(1406, ClothesSlot.Jacket, new("Evening coat", "Вечернее пальто", "Doors open a little sooner.", "Двери открываются чуть раньше."),
            "jacket_coat", 1, 6_500, "2B3350 4A2A3C 26282C", Of(EveningCoat), Rarity.Legendary),
        Wear(1490, ClothesSlot.Jacket, new("Duty jacket", "Форменная куртка", "Belongs to the job, not to you.", "Принадлежит службе."),
            "jacket_crew jacket_duty jacket_work jacket_duty jacket_crew jacket_work", 0.9f, 0, Duty, Of(DutyJacket)),
        Wear(1701, ClothesSlot.Shirt, new("White tee", "Белая футболка", "White until lunch.", "Белая до обеда."),
            "shirt_tee", 0.2f, 60, "F3F1EA F4A8B4 BFE3DF", Of(m => Tee(m, null))),
        Wear(1702, ClothesSlot.Shirt, new("Striped tee", "Тельняшка", "Half sea, half sailor.", "Полоска моря, полоска неба."),
            "shirt_striped", 0.2f, 90, "2F4E8C B5473C 2F7F6A", Of(StripedTee)),
        Wear(1703, ClothesSlot.Shirt, new("Gull tee", "Футболка с чайкой", "The gull gets no royalties and knows it.", "Чайка требует свою долю."),
            "shirt_gull", 0.2f, 110, "2E8FA3 E8785A F2C14E", Of(GullTee)),
        Wear(1704, ClothesSlot.Shirt, new("Flannel shirt", "Фланелевая рубашка", "A blanket with buttons.", "Плед с пуговицами."),
            "shirt_plaid", 0.3f, 180, "B5473C 3D6B5A 3D5F8F", Of(FlannelShirt)),
        Wear(1705, ClothesSlot.Shirt, new("Silk shirt", "Шёлковая рубашка", "Iron it, or tell people it's art.", "Либо гладить, либо называть искусством."),
            "shirt_formal", 0.2f, 1_900, "7E4A8C C9A66B 2F7F93", Of(SilkShirt), Rarity.Epic),
        Wear(1801, ClothesSlot.Armor, new("Padded vest", "Мягкий жилет", "Stops 40 points of trouble.", "Задержит 40 единиц неприятностей."),
            "armor_vest", 1, 2_500, "6B6F5A 3A4048 8A7350", Of(PaddedVest, 12.2f), Rarity.Rare, armor: 40),
        Wear(1802, ClothesSlot.Armor, new("Police vest", "Полицейский жилет", "80 points. Signed out, signed in.", "80 единиц. Выдаётся под расписку."),
            "armor_vest", 1, 0, "1F2A44 22303C 3A4048", Of(PoliceVest, 12.2f), Rarity.Epic, armor: 80) with { Faction = EFraction.Police },
        Wear(1803, ClothesSlot.Armor, new("Garrison vest", "Армейский жилет", "100 points and eleven pockets.", "100 единиц и одиннадцать карманов."),
            "armor_vest", 1, 0, "7C8451 A99B72 5E6B46", Of(GarrisonVest, 12.2f), Rarity.Epic, armor: 100) with { Faction = EFraction.Army },
    ];

    /// <summary>
    /// Without a shoulder the grip is in the middle of the neck. Vests pass 12.2, the x at which
    /// Straps puts the shoulder strap, because their neckline is open there.
    /// </summary>
    private static Recipe Of(Action<Modeller> model, float shoulder = 0) =>
        new(model) { View = View, Grip = new(shoulder, 60, 0), Carried = Carried.Hanging };

    /// <summary>
    /// Draws in the current material, so set the cloth first. The relief adds a slanting wave to
    /// one that mirrors at x = 0, and reaches at most 1.2 times folds: 0.6 by default. The 4.6 is
    /// the spacing of the net, which Row repeats, with 0.866 for the height of an equilateral
    /// triangle; stripes lose their clean borders if only one of them changes.
    /// </summary>
    private static void Body(Modeller m, Outline outline, Func<Vector2, Color>? paint, float thick = 1,
            float folds = 0.5f) =>
        m.At().Cushion(outline, Thick * thick, 6, 4.6f, paint, relief: p =>
            folds * (MathF.Sin(p.X * 0.5f + p.Y * 0.16f) * 0.5f
                + MathF.Sin(MathF.Abs(p.X) * 0.3f - p.Y * 0.32f) * 0.7f));

    /// <summary>Rows of the net, so that stripes have clean borders.</summary>
    private static int Row(Outline outline, Vector2 p) =>
        (int)MathF.Floor((p.Y - outline.Points.Min(point => point.Y) - 2.3f) / (4.6f * 0.866f));

    /// <summary>
    /// Set back to positive z, so that it shows through the neck opening as the inner side of the
    /// back.
    /// </summary>
    private static void Inside(Modeller m, Color color) => m.In(color).At(0, 62.4f, 1.6f)
        .Slab(Outline.Circle(8.6f, 16, 5), 1.6f, 0.5f);

    /// <summary>
    /// Two curves with the same ends close into a ring: the front one dips to 59.4 at the neckline,
    /// the back one stays near 66 and bends away from the viewer.
    /// </summary>
    private static void NeckBand(Modeller m, float thick) => m.At()
        .Bent(thick, 6, 3, (-8.2f, 66.6f, 0.4f), (-5.6f, 62, -0.9f), (0, 59.4f, -1.6f), (5.6f, 62, -0.9f),
            (8.2f, 66.6f, 0.4f))
        .Bent(thick, 6, 3, (-8.2f, 66.6f, 0.4f), (0, 65.8f, 2.6f), (8.2f, 66.6f, 0.4f));

    private static void Collar(Modeller m, Color color, Finish finish)
    {
        m.In(color, finish).At(0, 66.2f, 1.4f).Box(15.4f, 4, 3, 1.2f);
        // Multiplying x and the yaw by side mirrors one wing into the other.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.At(0, 0, -2.2f, yaw: side * -8)
                .Slab(Outline.Of((side * 0.4f, 60), (side * 5.6f, 53.4f), (side * 12.4f, 60.4f), (side * 9, 69.4f),
                    (side * 6.8f, 69.6f)).Round(0.6f, 2), 2, 0.6f);
    }

    /// <summary>
    /// The lapels meet at the height given by closing, 0.6 from the middle on either side. The
    /// other corners are fixed, the lowest at 55, so closing belongs below that; the lower it is,
    /// the deeper the opening.
    /// </summary>
    private static void Lapels(Modeller m, Color color, Finish finish, float closing)
    {
        m.In(color, finish).At(0, 66, 1.6f).Box(16.4f, 4.4f, 2.6f, 1.1f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.At(0, 0, -2.9f).Slab(Outline.Of((side * 0.6f, closing), (side * 11.8f, 55), (side * 8.8f, 57),
                    (side * 12.4f, 60.6f), (side * 10, 69), (side * 7, 69.4f), (side * 3.6f, 55)).Round(0.5f, 2),
                2.6f, 0.6f);
        }
    }

    /// <summary>
    /// What shows between the lapels, from back to front: shirt at −0.4, collar tips at −2.4, tie
    /// at −2.8. The tie ends at 60.6 − 25 = 35.6, just past the shirt's lower edge at 36.
    /// </summary>
    private static void ShirtFront(Modeller m, string shirt, string tie)
    {
        m.In(shirt).At(0, 36, -0.4f).Slab(Outline.Of((-9, 0), (9, 0), (9, 29), (-9, 29)).Round(2), 3.6f, 1);
        m.In(shirt).At(-3.6f, 62, -2.4f, roll: 34).Box(7, 3.4f, 1.2f, 0.4f, y: -1).At(3.6f, 62, -2.4f, roll: -34)
            .Box(7, 3.4f, 1.2f, 0.4f, y: -1);
        m.In(tie).At(0, 60.6f, -2.8f)
            .Slab(Outline.Of((-1.9f, 1.6f), (1.9f, 1.6f), (1.1f, -1.6f), (2.6f, -20), (0, -25), (-2.6f, -20),
                (-1.1f, -1.6f)), 1.6f, 0.5f);
    }

    /// <summary>
    /// Fits the sleeve ends of the long outlines; the roll follows the slant of the sleeve on
    /// either side.
    /// </summary>
    private static void Cuffs(Modeller m, Color color)
    {
        m.In(color);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.At(side * 33.4f, 9.4f, 0, roll: side * 13).Box(8.6f, 4.6f, 5, 1.5f);
    }

    /// <summary>
    /// Spreads the buttons evenly from y = 4 up to top: 6 with a top of 54 stand 10 apart. The step
    /// divides by count − 1, so count must be at least 2. The depth suits a body of plain Thick.
    /// </summary>
    private static void Buttons(Modeller m, string color, int count, float top) =>
        m.In(color, Gloss).Each([.. Enumerable.Range(0, count)
            .Select(i => Place.At(0, 4 + i * (top - 4) / (count - 1), -Thick - 0.5f))], Button);

    private static void Button(Modeller m) => m.At().Ball(0, 0, 0, 1, depth: 0.5f, sides: 8);

    /// <summary>
    /// Places count from the origin, not from the part before: one strap on the shoulder at 12.2,
    /// then two buckles on the side edge at heights 12 and 24.
    /// </summary>
    private static void Straps(Modeller m, string color)
    {
        m.In(color);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.At(side * 12.2f, 50, -2.2f).Box(5.4f, 12, 5, 1.2f).At(side * 21.4f, 12).Box(3, 6, 8, 0.8f)
                .At(side * 21.4f, 24).Box(3, 6, 8, 0.8f);
    }
}
