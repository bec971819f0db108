/*
 * Holds the catalogue of weapons and rounds along with the code that models them. All makes the
 * items: Ammunition fills in what rounds have in common, and Aimed wraps a side drawing into a
 * recipe together with the points where the gun is held, loaded and fired. Weapons are drawn in
 * centimetres. The drawing methods add shapes to a Modeller that keeps its material and place from
 * call to call, so the order of calls counts.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Meta.Fraction;
using static Korvane.Content.Items.Modelling.Finish;
using static Korvane.Content.Weapons.WeaponClass;

namespace Korvane.Content.Weapons;

/// <summary>Weapons and their rounds. Drawn from the side: x runs to the muzzle.</summary>
internal static class Guns
{
    private const string Steel = "6A7480";
    private const string Dark = "343B44";
    private const string Walnut = "9A5A2E";
    private static readonly IconView Side = new(-78, 8, -18);
    private static readonly IconView LongSide = new(-78, 8, -38);

    /// <summary>
    /// Ids tie the list together: the Ammunition of a Weapon is the id of one of the rounds, as
    /// with 101, which two pistols and the Plover share. The Buzzer names none. An IntervalSeconds
    /// of 0.1 comes to ten shots a second. The muzzle given to Aimed repeats a number from the
    /// drawing, so when a barrel changes length, both must change. Items are built anew on each
    /// read.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Ammunition(101, 0.01f, 4, new("Pistol rounds", "Пистолетные патроны", "For the Pebble, the Cobble and the Plover.", "Для «Гальки», «Булыжника» и «Зуйка»."),
            new(PistolRounds) { View = new(-20, 24) }),
        Ammunition(102, 0.02f, 7, new("Rifle rounds", "Винтовочные патроны", "For the Heron.", "Для «Цапли»."),
            new(RifleRounds) { View = new(-20, 18) }),
        Ammunition(103, 0.04f, 15, new("Hunting rounds", "Охотничьи патроны", "For the Stork. The tin cans know the sound.", "Для «Аиста». Банки узнают их по звуку."),
            new(HuntingRounds) { View = new(-20, 24) }),
        new(201, ItemKind.Weapon, 0.9f, 6_500, new("Pebble", "Галька", "A light pistol for calm hands.", "Лёгкий пистолет для спокойных рук."))
        {
            Effect = new Weapon(Pistol, 20, 12) { Ammunition = 101, IntervalSeconds = 0.2f, ReloadSeconds = 1.6f, RangeMetres = 60 },
            Rarity = Rarity.Rare,
            Recipe = Aimed(Pebble, grip: (1.8f, 4), muzzle: (16.2f, 9.2f), magazine: (1, 0.2f), support: (3, 3)),
        },
        new(202, ItemKind.Weapon, 1.3f, 13_000, new("Cobble", "Булыжник", "A heavy pistol with seven strong opinions.", "Тяжёлый пистолет. Семь веских доводов."))
        {
            Effect = new Weapon(Pistol, 34, 7) { Ammunition = 101, IntervalSeconds = 0.45f, ReloadSeconds = 1.9f, RangeMetres = 70 },
            Rarity = Rarity.Epic,
            Recipe = Aimed(Cobble, grip: (2, 4.6f), muzzle: (22.6f, 11), magazine: (1, 0.2f), support: (3.4f, 3.6f)),
        },
        new(203, ItemKind.Weapon, 0.5f, 0, new("Buzzer", "Жужжалка", "Three seconds to think things over.", "Три секунды на размышление."))
        {
            Effect = new Weapon(StunPistol, 5, 1) { IntervalSeconds = 1.5f, ReloadSeconds = 2.0f, RangeMetres = 12, ShockSeconds = 3 },
            Rarity = Rarity.Rare, Faction = EFraction.Police,
            Recipe = Aimed(Buzzer, grip: (2, 4), muzzle: (16.6f, 9), magazine: (13, 9), support: (3, 3)),
        },
        new(211, ItemKind.Weapon, 3.4f, 42_000, new("Heron", "Цапля", "A long rifle that stands very still.", "Длинная винтовка. Умеет стоять неподвижно."))
        {
            Effect = new Weapon(Rifle, 28, 30) { Ammunition = 102, IntervalSeconds = 0.1f, ReloadSeconds = 2.4f, RangeMetres = 150 },
            Rarity = Rarity.Legendary,
            Recipe = Aimed(Heron, grip: (25.6f, 5.6f), muzzle: (92, 15.3f), magazine: (36.5f, 10.5f), support: (55, 13)),
        },
        new(212, ItemKind.Weapon, 2.3f, 24_000, new("Plover", "Зуёк", "Short, quick and nervous.", "Короткий, быстрый и нервный."))
        {
            Effect = new Weapon(Rifle, 16, 28) { Ammunition = 101, IntervalSeconds = 0.09f, ReloadSeconds = 2.0f, RangeMetres = 70 },
            Rarity = Rarity.Epic,
            Recipe = Aimed(Plover, grip: (22.6f, 7.6f), muzzle: (59.5f, 15.4f), magazine: (31.5f, 11), support: (42, 12.6f)),
        },
        new(213, ItemKind.Weapon, 4.1f, 36_000, new("Stork", "Аист", "A hunting rifle that looks far and shoots seldom.", "Охотничья винтовка: видит далеко, стреляет редко."))
        {
            Effect = new Weapon(Rifle, 62, 5) { Ammunition = 103, IntervalSeconds = 1.1f, ReloadSeconds = 2.8f, RangeMetres = 260 },
            Rarity = Rarity.Epic,
            Recipe = Aimed(Stork, grip: (27, 8), muzzle: (112, 13.4f), magazine: (44, 8.6f), support: (58, 10)),
        },
    ];

    private static Item Ammunition(int id, float weight, Price price, ItemWords words, Recipe recipe) =>
        new(id, ItemKind.Ammunition, weight, price, words) { Effect = new Rounds(), StackSize = 200, Recipe = recipe };

    /// <summary>
    /// The points are given as they lie in the side drawing, x first. The turn by -90 lays that x
    /// along z, which is why x goes into Z below and y stays Y.
    /// </summary>
    private static Recipe Aimed(Action<Modeller> side, (float X, float Y) grip, (float X, float Y) muzzle,
            (float X, float Y) magazine, (float X, float Y) support) =>
        new(m => m.At(yaw: -90).Here(x => side(x.At())))
        {
            // A muzzle beyond 40 makes a long gun: the Plover with 59.5 takes LongSide, the Cobble
            // with 22.6 takes Side. Grip keeps the units of the drawing, while the points in
            // Weapon go through Metres.
            View = muzzle.X > 40 ? LongSide : Side, Grip = new(0, grip.Y, grip.X),
            Weapon = new(Metres(muzzle), Metres(magazine), Metres(support)),
        };

    /// <summary>
    /// The Pebble's muzzle of (16.2, 9.2) becomes (0, 0.092, 0.162).
    /// </summary>
    private static Vector3 Metres((float X, float Y) point) => new Vector3(0, point.Y, point.X) / 100;

    private static void Pebble(Modeller m)
    {
        m.In(Dark, Gloss).At().Slab(Outline.Of((-1.4f, 0.6f), (2.8f, 0), (4.7f, 5.6f), (12.8f, 6.2f), (13.4f, 7.9f),
            (0.4f, 7.9f), (-0.6f, 6.9f)).Round(0.7f), 2.4f, 0.4f);
        m.In(Steel, Metal).At().Slab(Outline.Of((-0.6f, 7.6f), (14.4f, 7.6f), (15.4f, 8.4f), (15.2f, 10.4f),
            (0, 10.6f), (-0.9f, 9.4f)).Round(0.8f), 2.7f, 0.5f);
        m.In(Walnut).At().Slab(Outline.Of((-0.7f, 1.2f), (2.4f, 0.9f), (4, 5.7f), (0.7f, 6.3f)).Round(0.6f), 2.9f,
            0.35f);
        Guard(m, 4.2f, 6, 4.6f, 3.2f);
        // The roll of -90 lays the turned piece along x. It starts at 15.1 and is 1.1 long, so it
        // ends at 16.2, the muzzle that All gives. Its middle is sunk by 0.4, which makes the
        // bore.
        m.In("20252B", Gloss).At(15.1f, 9.2f, 0, roll: -90)
            .Turned(10, (0, 0), (0.75f, 0), (0.75f, 1.1f), (0.4f, 1.1f), (0, 0.7f));
        Sights(m, 0.8f, 13.6f, 10.4f);
        Grooves(m, 0.6f, 9, 4, 2.8f);
    }

    private static void Cobble(Modeller m)
    {
        m.In("4B525B", Metal).At()
            .Slab(Outline.Of((-1.6f, 0.8f), (3.4f, 0), (5.8f, 6.6f), (17.6f, 7), (18.4f, 9.2f), (0.2f, 9.2f), (-1, 8))
                .Round(0.8f), 3, 0.5f);
        m.In("B9BFC6", Metal).At()
            .Slab(Outline.Of((-1.2f, 8.9f), (20.6f, 8.9f), (21.6f, 10), (21.4f, 12.5f), (0, 12.9f), (-1.5f, 11.2f))
                .Round(0.9f), 3.5f, 0.7f);
        m.In("7A3F22").At().Slab(Outline.Of((-0.9f, 1.6f), (2.9f, 1.1f), (4.9f, 6.8f), (0.6f, 7.4f)).Round(0.7f), 3.7f,
            0.45f);
        m.In("E2B04A", Metal).At(2, 4.4f, 0).Ball(0, 0, 0, 0.6f, depth: 2, sides: 8);
        Guard(m, 5.2f, 7, 5.6f, 3.8f);
        m.In("20252B", Gloss).At(21.4f, 11, 0, roll: -90)
            .Turned(10, (0, 0), (1.05f, 0), (1.05f, 1.2f), (0.6f, 1.2f), (0, 0.8f));
        Sights(m, 1, 19.4f, 12.6f);
        Grooves(m, 0.4f, 10.9f, 5, 3.65f);
        m.In("2B3138", Gloss).At(-0.6f, 11.6f, 0, roll: 40).Box(1.1f, 2.4f, 1.2f, 0.3f);
    }

    private static void Buzzer(Modeller m)
    {
        m.In("2A2F36", Gloss).At()
            .Slab(Outline.Of((-1.2f, 0.6f), (3.2f, 0), (4.9f, 6), (12.4f, 6), (12.6f, 7.6f), (0.2f, 7.6f)).Round(0.7f),
                3, 0.6f);
        m.In("F4C332", Gloss).At()
            .Slab(Outline.Of((-0.8f, 7), (12.8f, 6.6f), (13.6f, 7.6f), (13.4f, 11), (2, 11.3f), (-0.6f, 10))
                .Round(0.9f), 3.6f, 0.8f);
        // Covers 13 to 15.4 and so overlaps the yellow body. The magazine point lies at this seam
        // and not in the grip.
        m.In("2A2F36", Gloss).At(14.2f, 6.9f, 0).Box(2.4f, 4, 3.8f, 0.5f);
        // One slab goes right through the body, 3.9 thick against 3.6, and so shows on both sides.
        m.In("2A2F36").At(5.8f, 9.2f)
            .Slab(Outline.Of((0.4f, 1.5f), (-1.2f, -0.3f), (-0.2f, -0.3f), (-0.6f, -1.6f), (1.2f, 0.4f), (0.2f, 0.4f),
                (1, 1.5f)), 3.9f, 0.05f);
        m.In("D5D9DE", Metal).At(15.3f, 9.9f, 0, roll: -90).Turned(6, (0.3f, 0), (0.25f, 1.3f), (0, 1.6f))
            .At(15.3f, 8, 0, roll: -90).Turned(6, (0.3f, 0), (0.25f, 1.3f), (0, 1.6f));
        // A spark that zigzags between the tips of the two prongs, from a height of 9.9 down to 8.
        m.In("7FE3FF", Gloss).At()
            .Tube(0.16f, 4, (16.8f, 9.9f, 0), (17.5f, 9.4f, 0.3f), (16.7f, 8.9f, -0.2f), (17.6f, 8.5f, 0.1f),
                (16.8f, 8, 0));
        Guard(m, 4.4f, 6.1f, 4.6f, 3.2f);
    }

    private static void Heron(Modeller m)
    {
        m.In(Walnut).At().Slab(Outline.Of((0, 8), (1.6f, 7.2f), (18, 11.4f), (23, 12), (23, 16), (2, 16), (0.4f, 15))
            .Round(1), 3.6f, 0.9f);
        m.In("2B3138").At(-0.2f, 7.2f).Box(1.2f, 8.8f, 3.8f, 0.4f);
        m.In("55606A", Metal).At()
            .Slab(Outline.Of((21, 11.2f), (44, 11.2f), (46, 12.6f), (46, 17), (23, 17.2f), (21, 15.6f)).Round(0.8f), 4,
                0.7f);
        m.In(Dark, Gloss).At().Slab(Outline.Of((22.4f, 2.4f), (26, 1.6f), (29.4f, 11.6f), (25, 11.8f)).Round(0.9f), 3,
            0.8f);
        m.In("4A535C", Metal).At()
            .Slab(Outline.Of((34, 11.4f), (39.6f, 11.4f), (42.6f, 0.8f), (37.6f, 0)).Round(0.7f), 2.6f, 0.5f);
        m.In(Walnut).At().Slab(Outline.Of((45, 12.2f), (66, 12.8f), (67.4f, 14), (67, 17), (45, 17)).Round(0.9f), 4.2f,
            1.1f);
        m.In("2B3138").Each([Place.At(50, 14.8f), Place.At(55, 14.8f), Place.At(60, 14.8f)],
            x => x.Box(3, 0.9f, 4.5f, 0.3f));
        // Starts at 66, inside the wood that runs on to about 67, because Barrel leaves its rear
        // end open.
        Barrel(m, 66, 92, 15.3f, 0.95f);
        m.In(Dark, Metal).At(76, 15.3f).Box(1.6f, 3.8f, 1, 0.3f).At(88.5f, 15.3f, 0, roll: -90)
            .Turned(10, (1.4f, -2.4f), (1.5f, -1.8f), (1.5f, 2.4f), (1.2f, 3));
        m.In(Dark, Metal).At(34, 16.8f).Box(17, 1, 1.8f, 0.25f).At(33, 17.6f).Box(8.5f, 3.2f, 2.8f, 0.8f);
        m.In("7FD0E8", Gloss).At(28.6f, 19.3f, 0, roll: 90).Turned(10, (0, 0), (1, 0), (1, 0.3f), (0, 0.3f));
        Guard(m, 27.5f, 11.2f, 5.6f, 3.4f);
    }

    private static void Plover(Modeller m)
    {
        m.In("3A424B", Metal).At()
            .Slab(Outline.Of((17, 12), (39, 12), (40.4f, 13), (40.4f, 17.6f), (18, 17.6f), (16.6f, 16)).Round(0.9f), 4,
                0.8f);
        // One tube makes the whole stock: back along the top, down at the shoulder and forward
        // again. Both ends are hidden in the receiver.
        m.In("2B3138", Metal).At()
            .Tube(0.6f, 6, (17, 16.4f, 0), (1.6f, 16.4f, 0), (0.8f, 15.4f, 0), (0.8f, 9.4f, 0), (2, 8.8f, 0),
                (17.4f, 13, 0));
        m.In("1E2328").At(0.4f, 8.8f).Box(1.5f, 8, 3.2f, 0.5f);
        m.In("C8763A").At().Slab(Outline.Of((19.2f, 3), (23, 2.4f), (26, 12.2f), (21.6f, 12.4f)).Round(0.9f), 3.1f,
            0.8f);
        m.In("2B3138", Gloss).At()
            .Slab(Outline.Of((29.4f, 12.2f), (33.6f, 12.2f), (34.8f, 0.6f), (31, 0)).Round(0.6f), 2.4f, 0.5f);
        m.In("C8763A").At().Slab(Outline.Of((39.6f, 12.2f), (50.6f, 12.6f), (51.6f, 13.6f), (51.2f, 17.2f),
            (39.6f, 17.2f)).Round(0.9f), 4.2f, 1.1f);
        m.In("2B3138").Each([Place.At(43, 14.6f), Place.At(47.4f, 14.6f)], x => x.Box(2.6f, 1, 4.5f, 0.3f));
        Barrel(m, 51, 59.5f, 15.4f, 1.25f);
        m.In("2B3138", Metal).At(30, 17.2f).Box(13, 1.1f, 1.8f, 0.25f)
            .Each([Place.At(24.4f, 18), Place.At(36, 18)], x => x.Box(1.2f, 1.8f, 1.4f, 0.3f));
        Guard(m, 24.2f, 12, 5.2f, 3.4f);
    }

    private static void Stork(Modeller m)
    {
        m.In("A8652F").At().Slab(Outline.Of((0, 1.6f), (1.6f, 0.6f), (20, 6.6f), (25, 5.4f), (29, 6.4f), (34, 9.4f),
            (70, 10.4f), (71.6f, 11.8f), (70, 13.2f), (32, 13.4f), (26, 12.2f), (22, 12.6f), (2, 10.8f),
            (0.2f, 9.8f)).Round(1.3f), 3.8f, 1.1f);
        m.In("2B211B").At(-0.2f, 0.5f).Box(1.6f, 10.4f, 4, 0.6f);
        m.In("5B656F", Metal).At()
            .Slab(Outline.Of((31, 11.8f), (52, 11.8f), (52, 14.6f), (32, 15)).Round(0.9f), 3, 0.9f);
        Barrel(m, 50, 112, 13.4f, 0.95f);
        m.In(Dark, Metal).At(41, 8.4f).Box(7, 1.8f, 2.6f, 0.4f);
        // There is no In here, so the handle keeps the dark metal of the box before it. It sticks
        // out to one side only, the negative z of the drawing, which Aimed turns into positive x.
        m.At(36, 13.8f, -1.4f).Tube(0.42f, 6, (0, 0, 0), (-0.6f, -0.6f, -2.6f)).Ball(-0.9f, -1, -3.2f, 0.95f, sides: 8);
        // Each pair is a radius and a distance along the scope, which runs from 29 to 56.2. The
        // last pairs turn inwards and leave a hollow of 0.8 for the front lens.
        m.In("2B3138", Gloss).At(29, 18.4f, 0, roll: -90)
            .Turned(14, (0, 0.2f), (1.7f, 0), (1.9f, 1), (1.9f, 5), (1.3f, 7), (1.3f, 18), (2.2f, 22), (2.3f, 27),
                (2, 27.2f), (1.8f, 26.4f), (0, 26.4f));
        m.In("7FD0E8", Gloss).At(56, 18.4f, 0, roll: -90).Turned(12, (1.9f, -0.3f), (0, 0.25f))
            .At(28.7f, 18.4f, 0, roll: 90).Turned(12, (1.4f, -0.2f), (0, 0.2f));
        // Inside Each, At counts from the given place: 14.4 + 4 = 18.4, the height of the scope's
        // axis. Move the scope and the rings have to follow.
        m.In("5B656F", Metal).Each([Place.At(38, 14.4f), Place.At(47, 14.4f)], x => x.Box(1.8f, 3.4f, 1.8f, 0.3f)
            .At(0, 4, 0, roll: 90).Ring(1.45f, 0.5f, 12, 5, 0.9f));
        Guard(m, 31, 8.2f, 6, 3.2f);
        m.In("6B4A2E").At().Bent(0.7f, 5, 5, (11, 4.6f, 0), (28, -1.5f, -1.6f), (50, 1, -1.6f), (64, 9.6f, 0));
    }

    /// <summary>
    /// The profile runs along the outside, over the rim and 1 cm down the bore, so to - from must
    /// be more than 1. Nothing closes the rear, so from has to lie inside another piece. The mouth
    /// ends exactly at to.
    /// </summary>
    private static void Barrel(Modeller m, float from, float to, float height, float radius) =>
        m.In("4A535C", Metal).At(from, height, 0, roll: -90)
            .Turned(10, (radius, 0), (radius, to - from), (radius * 0.55f, to - from), (radius * 0.5f, to - from - 1),
                (0, to - from - 1));

    /// <summary>
    /// The first bend is the bow and the second the trigger inside it. Both scale with length and
    /// drop: with a drop of 3.2 the trigger ends about 2.4 down and stays clear of the bow.
    /// </summary>
    private static void Guard(Modeller m, float x, float y, float length, float drop) => m.In("2B3138", Metal).At(x, y)
        .Bent(0.32f, 6, 3, (0, -drop * 0.4f, 0), (length * 0.2f, -drop, 0), (length * 0.85f, -drop * 0.95f, 0),
            (length, 0, 0))
        .Bent(0.34f, 6, 2, (length * 0.45f, 0, 0), (length * 0.38f, -drop * 0.4f, 0),
            (length * 0.55f, -drop * 0.74f, 0));

    /// <summary>
    /// The bright bead sits 0.5 behind the middle of the front sight, which is 0.9 long, and so
    /// faces the shooter.
    /// </summary>
    private static void Sights(Modeller m, float rear, float front, float y) =>
        m.In("20252B").At(rear, y).Box(0.9f, 0.8f, 1.6f, 0.2f).At(front, y).Box(0.9f, 0.9f, 0.5f, 0.2f)
            .In("FF8A4A", Gloss).At(front - 0.5f, y + 0.45f).Ball(0, 0, 0, 0.2f, sides: 6);

    /// <summary>
    /// These are ribs and not cuts: wide has to exceed the thickness of the slide, or they vanish
    /// in it. Four from 0.6 stand at 0.6, 1.35, 2.1 and 2.85.
    /// </summary>
    private static void Grooves(Modeller m, float x, float y, int count, float wide)
    {
        m.In("2B3138");
        for (var i = 0; i < count; i++)
            m.At(x + i * 0.75f, y - 0.9f, 0, roll: -10).Box(0.3f, 2, wide, 0.12f);
    }

    private static void PistolRounds(Modeller m)
    {
        (float X, float Z)[] places = [(-2.9f, 0.5f), (-1.4f, -1.6f), (0.2f, 0.9f), (1.7f, -1.2f), (3.2f, 1)];
        m.Each([.. places.Select(p => Place.At(p.X, 0, p.Z))], x =>
        {
            x.In("E2A83E", Metal).At()
                .Turned(12, (0, 0), (0.95f, 0), (0.95f, 0.3f), (0.78f, 0.45f), (0.92f, 0.65f), (0.9f, 3.6f));
            // The bullet starts at 3.5, inside the case that ends at 3.6, and is slightly thinner,
            // so no gap shows.
            x.In("C4683A", Metal).Rounded(12, 3, (0.86f, 3.5f), (0.8f, 4.6f), (0.45f, 5.5f), (0, 5.7f));
        });
    }

    private static void RifleRounds(Modeller m)
    {
        for (var i = 0; i < 5; i++)
        {
            // Spreads five rounds evenly from -3.5 to 3.5, and i % 2 shifts every second one by
            // 0.4 in z.
            m.In("E2A83E", Metal).At(i * 1.75f - 3.5f, 0, i % 2 * 0.4f)
                .Turned(12, (0, 0), (0.8f, 0), (0.8f, 0.25f), (0.62f, 0.4f), (0.78f, 0.6f), (0.72f, 6), (0.45f, 7.2f),
                    (0.45f, 8));
            // Without an At of its own the bullet stays in the place of its case.
            m.In("C4683A", Metal).Rounded(12, 3, (0.43f, 7.8f), (0.42f, 9), (0.25f, 10.6f), (0, 11.4f));
        }

        m.In("343B44", Metal).At(0, 0.5f, 0.3f).Box(9.4f, 0.9f, 2.1f, 0.25f);
    }

    private static void HuntingRounds(Modeller m)
    {
        m.Each([Place.At(-2.6f, 0, 0.6f), Place.At(0.1f, 0, 1.5f), Place.At(2.7f, 0, 0.4f),
            Place.At(-0.5f, 1.2f, -2.4f, 90, 72)], x =>
        {
            // The red tube starts at 1.6 and the brass reaches up to 2.2, so they overlap. Its
            // upper end folds in and drops from 6.7 to 6.4.
            x.In("C8382E", Gloss).At().Turned(14, (1.1f, 1.6f), (1.1f, 6.3f), (0.85f, 6.7f), (0.5f, 6.4f), (0, 6.4f));
            // The small disc reaches 0.05 below the brass, or both would lie in one plane and
            // flicker.
            x.In("E2A83E", Metal).Turned(14, (0, 0), (1.35f, 0), (1.35f, 0.35f), (1.18f, 0.5f), (1.18f, 2.1f),
                (1, 2.2f)).In("9A6A2A", Metal).Turned(8, (0, -0.05f), (0.4f, -0.05f), (0.4f, 0.05f));
        });
    }
}
