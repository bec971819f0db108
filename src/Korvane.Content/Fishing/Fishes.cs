/*
 * Defines what can be pulled out of the water, items 401 to 415, and draws it. A fish is described
 * by a Body whose sizes are shares of its length; Of turns that into a recipe, and Swim draws
 * body, tail, fins and eyes from it. An extra step may then add whiskers or plates. The squid and
 * the boot have drawing methods of their own, and Plain gives other models a simpler fish by way
 * of the same Swim. Fish lie along x with the middle at 0, the snout at negative x.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fishing;

/// <summary>The catch: fishes lie on their right side and look to the left.</summary>
internal static class Fishes
{
    /// <summary>Half heights from cheek to the root of the tail, as shares of the length.</summary>
    private sealed record Body(float Length, float Cheek, float Shoulder, float Belly, float Rear, float Root)
    {
        /// <summary>
        /// Half width as a share of the half height: 0.3 makes the flat bream, 0.85 the nearly
        /// round catfish.
        /// </summary>
        public float Thick { get; init; } = 0.5f;
        /// <summary>
        /// Half height at the very front, as a share of the length; a larger one gives a blunt
        /// mouth.
        /// </summary>
        public float Snout { get; init; } = 0.012f;
        public string Back { get; init; } = "5F7F92";
        public string Side { get; init; } = "B9C9CF";
        /// <summary>
        /// The underscore keeps this colour apart from Belly, the half height in the same record.
        /// </summary>
        public string Belly_ { get; init; } = "F0F1EC";
        public string Fins { get; init; } = "8CA3AC";

        /// <summary>Colour by place from snout to tail (0 .. 1) and height (−1 .. 1); null where it is plain.</summary>
        public Func<float, float, string?>? Marks { get; init; }

        /// <summary>Narrow and curved like a moon, as fast swimmers have it.</summary>
        public bool HasMoonTail { get; init; }
        /// <summary>
        /// One entry for each fin on the back. From and To are places along the length, High is how
        /// far the fin stands above the back, again as a share of the length.
        /// </summary>
        public (float From, float To, float High)[] Dorsal { get; init; } = [(0.36f, 0.62f, 0.10f)];
    }

    /// <summary>
    /// Shared by the fishes that come from Of; the squid and the boot bring their own views.
    /// </summary>
    private static readonly IconView Side = new(-16, 6, 33);

    /// <summary>
    /// Marks repeat through the remainder of a division by 1. For the sardine, x * 14 % 1 &lt; 0.42
    /// makes 14 steps to the length and colours the first 42 percent of each: x = 0.5 leaves 0 and
    /// is marked, x = 0.54 leaves 0.56 and is not. Terms that may meet a negative y use y + 1,
    /// since % keeps the sign and a negative remainder would pass the test. Pike and trout shift
    /// every second row by half a step; the carp marks squares whose column and row add up to an
    /// even number.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Fish(401, 0.1f, 26, new(1, 24, 22), new("Sardine", "Сардина", "Never seen alone, until today.", "По одной не ходят. Кроме этой."),
            Of(new(16, 0.055f, 0.085f, 0.095f, 0.05f, 0.022f)
            {
                Back = "3F6E8C", Side = "A9C6D3",
                Marks = (x, y) => y is > 0.05f and < 0.4f && x is > 0.25f and < 0.8f && x * 14 % 1 < 0.42f ? "2E4F68" : null,
            })),
        Fish(402, 0.8f, 58, new(1, 28, 26), new("Mullet", "Кефаль", "Jumps when nobody is looking.", "Прыгает, когда никто не смотрит."),
            Of(new(38, 0.07f, 0.10f, 0.11f, 0.065f, 0.035f)
            {
                Back = "6C7C78", Side = "C3CCC2", Thick = 0.62f, Snout = 0.03f, Fins = "94A09A",
                Marks = (x, y) => x > 0.22f && y is > -0.35f and < 0.62f && (y + 1) * 4.5f % 1 < 0.4f ? "8B9A94" : null,
                Dorsal = [(0.36f, 0.46f, 0.08f), (0.6f, 0.7f, 0.06f)],
            })),
        Fish(403, 0.5f, 62, new(1, 22, 30), new("Mackerel", "Скумбрия", "Striped, quick and in a hurry.", "Полосатая, быстрая и куда-то спешит."),
            Of(new(32, 0.055f, 0.085f, 0.095f, 0.05f, 0.018f)
            {
                Back = "2F8C8A", Side = "CFE0E0", HasMoonTail = true, Thick = 0.6f, Fins = "6D9A9C",
                Marks = (x, y) => y > 0.12f && x > 0.2f && (x * 13 + y * 0.8f) % 1 < 0.45f ? "173F4C" : null,
                Dorsal = [(0.34f, 0.46f, 0.07f), (0.62f, 0.72f, 0.04f)],
            })),
        Fish(404, 0.9f, 58, new(1, 28, 25), new("Bream", "Лещ", "Wide as a plate. Convenient.", "Шириной с тарелку. Удобно."),
            Of(new(36, 0.13f, 0.20f, 0.215f, 0.11f, 0.038f)
            {
                Back = "8A7345", Side = "D9C07F", Belly_ = "F5E6BC", Thick = 0.3f, Fins = "8F6F46", Dorsal = [(0.4f, 0.66f, 0.12f)],
            })),
        Fish(405, 0.4f, 56, new(1, 24, 28), new("Perch", "Окунь", "Prickly on the back, kind in a pan.", "Снаружи колючий, на сковороде добрый."),
            Of(new(27, 0.10f, 0.145f, 0.15f, 0.085f, 0.035f)
            {
                Back = "56713A", Side = "A9B85C", Belly_ = "F3E7B4", Fins = "E0573A", Thick = 0.42f,
                Marks = (x, y) => y > -0.4f && x > 0.26f && x < 0.9f && x * 8 % 1 < 0.4f ? "2F4228" : null,
                Dorsal = [(0.3f, 0.54f, 0.13f), (0.58f, 0.72f, 0.09f)],
            })),
        Fish(406, 2.0f, 100, new(2, 14, 38), new("Carp", "Карп", "Older than the pier, says Simon.", "Старше причала, если верить Саймону."),
            Of(new(50, 0.105f, 0.155f, 0.165f, 0.10f, 0.05f)
            {
                Back = "9A6A2A", Side = "E0A544", Belly_ = "F7DD9A", Fins = "B8652F", Thick = 0.5f, Snout = 0.035f,
                Marks = (x, y) => x > 0.26f && y > -0.6f && ((int)(x * 22) + (int)((y + 1) * 5)) % 2 == 0 ? "CB8C34" : null,
                Dorsal = [(0.36f, 0.7f, 0.09f)],
            })),
        Fish(407, 1.2f, 98, new(2, 14, 42), new("Sea bass", "Сибас", "Restaurants ask for it by name.", "В ресторанах его знают по имени."),
            Of(new(46, 0.07f, 0.11f, 0.12f, 0.075f, 0.036f)
            {
                Back = "4C5F6C", Side = "BCC8CC", Fins = "71838C", Dorsal = [(0.32f, 0.5f, 0.1f), (0.56f, 0.7f, 0.075f)],
            })),
        Fish(408, 2.2f, 112, new(2, 12, 48), new("Pike", "Щука", "All teeth, no patience.", "Много зубов, мало терпения."),
            Of(new(64, 0.045f, 0.068f, 0.075f, 0.07f, 0.028f)
            {
                Back = "4F6B34", Side = "8FA552", Belly_ = "F0EBC2", Fins = "A5713A", Thick = 0.66f, Snout = 0.022f,
                Marks = (x, y) => x > 0.24f && y is > -0.5f and < 0.75f && (x * 18 + (int)((y + 1) * 3) * 0.5f) % 1 < 0.4f
                    ? "E3DE96" : null,
                Dorsal = [(0.72f, 0.86f, 0.09f)],
            })),
        Fish(409, 0.6f, 92, new(2, 10, 50), new("Squid", "Кальмар", "Ten arms and none for work.", "Десять рук, и ни одна не работает."),
            new(Squid) { View = new(-12, 10, 34), Grip = new(6, 3, 0) }),
        Fish(410, 1.1f, 155, new(3, 10, 58), new("Trout", "Форель", "Likes cold water and long silences.", "Любит холодную воду и долгое молчание."),
            Of(new(44, 0.075f, 0.115f, 0.12f, 0.08f, 0.042f)
            {
                Back = "5E7A58", Side = "D9B08C", Belly_ = "F6EBDD", Fins = "B98363",
                Marks = (x, y) => y is > -0.12f and < 0.2f && x > 0.2f ? "E8707A" : y > 0.2f
                    && (x * 20 + (int)((y + 1) * 4) * 0.5f) % 1 < 0.34f ? "2F3B36" : null,
                Dorsal = [(0.42f, 0.56f, 0.09f), (0.76f, 0.8f, 0.035f)],
            })),
        Fish(411, 3.5f, 175, new(3, 8, 64), new("Catfish", "Сом", "The whiskers are real, the modesty isn't.", "Усы настоящие, скромность — нет."),
            Of(new(72, 0.085f, 0.10f, 0.095f, 0.06f, 0.022f)
            {
                Back = "5A5348", Side = "8C8468", Belly_ = "F0E6CC", Fins = "6E6450", Thick = 0.85f, Snout = 0.06f, Dorsal = [(0.3f, 0.37f, 0.06f)],
            }, AddWhiskers)),
        Fish(412, 2.0f, 132, new(3, 10, 68), new("Bonito", "Пеламида", "Half a tuna, twice the temper.", "Вдвое меньше тунца, вдвое больше норова."),
            Of(new(52, 0.07f, 0.115f, 0.125f, 0.06f, 0.014f)
            {
                Back = "2B5C8A", Side = "C6D6DD", HasMoonTail = true, Thick = 0.66f, Fins = "3F6582",
                Marks = (x, y) => x > 0.3f && y > 0.15f && (y * 3.2f + x * 2.4f) % 1 < 0.4f ? "16304E" : null,
                Dorsal = [(0.32f, 0.56f, 0.08f), (0.62f, 0.7f, 0.05f)],
            })),
        Fish(413, 4.0f, 225, new(4, 4, 80), new("Sturgeon", "Осётр", "Remembers the first tram.", "Помнит первый трамвай."),
            Of(new(84, 0.05f, 0.072f, 0.075f, 0.045f, 0.022f)
            {
                Back = "6F6A5C", Side = "B0A88E", Belly_ = "F6EED8", Fins = "857C68", Thick = 0.8f, Snout = 0.006f,
                Marks = (x, y) => x > 0.24f && y is > -0.1f and < 0.16f && x * 16 % 1 < 0.55f ? "F3E3BC" : null, Dorsal = [(0.74f, 0.84f, 0.07f)],
            }, AddPlates)),
        Fish(414, 4.5f, 245, new(4, 5, 88), new("Tuna", "Тунец", "Bring a friend to carry it.", "Зовите друга, одному не донести."),
            Of(new(78, 0.085f, 0.14f, 0.15f, 0.065f, 0.013f)
            {
                Back = "1E3558", Side = "8FA6B8", Belly_ = "EEF2F2", HasMoonTail = true, Thick = 0.72f, Fins = "F2B632",
                Dorsal = [(0.34f, 0.5f, 0.08f), (0.54f, 0.62f, 0.13f)],
            })),
        Fish(415, 0.9f, 5, new(1, 5, 20), new("Left boot", "Левый сапог", "The right one is still out there.", "Правый всё ещё плавает."),
            new(LeftBoot) { View = new(-32, 14), Grip = new(0, 26, 3) }),
    ];

    /// <summary>
    /// Rarity counts from 0 and Tier from 1, so tier 4 becomes the value 3. The cast checks
    /// nothing, which is why Tier has to stay within 1 to 4. The boot passes through here as well
    /// and so counts as a fish that stacks to 10.
    /// </summary>
    private static Item Fish(int id, float weight, Price price, Catch effect, ItemWords words, Recipe recipe) =>
        new(id, ItemKind.Fish, weight, price, words) { Effect = effect, StackSize = 10, Rarity = (Rarity)(effect.Tier - 1), Recipe = recipe };

    /// <summary>A simple one for plates and sandwiches, in the middle of the current place.</summary>
    public static void Plain(Modeller m, float length, string back, string belly) =>
        Swim(m, new(length, 0.08f, 0.115f, 0.12f, 0.075f, 0.03f)
            { Back = back, Side = back, Belly_ = belly, Fins = back }, 8, 1, isPlain: true);

    /// <summary>
    /// The body is raised by its half height at the belly plus 0.04 of the length, which leaves
    /// room for the fin below: a carp of 50 is lifted by 50 * 0.205 = 10.25. The grip repeats this
    /// height, so change both together. Its x of 0.36 lies 0.86 along the fish, at the root of the
    /// tail.
    /// </summary>
    private static Recipe Of(Body body, Action<Modeller, Body>? more = null) => new(m =>
    {
        m.At(0, body.Length * (body.Belly + 0.04f), 0);
        Swim(m, body, 12, 4);
        // Runs after Swim from the same raised place, as the added parts are measured from the
        // middle of the body.
        more?.Invoke(m, body);
    }) { View = Side, Grip = new(body.Length * 0.36f, body.Length * (body.Belly + 0.04f), 0) };

    /// <summary>
    /// Sides and steps set how fine the body is: 12 and 4 for a catch, 8 and 1 for a plain fish.
    /// Here gives the drawing a base of its own, so x.At() means the middle of the fish wherever
    /// the caller has put it.
    /// </summary>
    private static void Swim(Modeller m, Body body, int sides, int steps, bool isPlain = false) => m.Here(x =>
    {
        var length = body.Length;
        var start = -length * 0.5f;
        // At has to rise from entry to entry: the lookups below take the first one beyond a place
        // and divide by the distance to the one before. The body ends at 0.88, where the tail
        // takes over.
        var heights = new (float At, float Half)[]
        {
            (0, body.Snout), (0.045f, body.Cheek * 0.55f), (0.14f, body.Cheek), (0.28f, body.Shoulder),
            (0.46f, body.Belly), (0.68f, body.Rear), (0.84f, body.Root), (0.88f, body.Root),
        };
        // Read once here and not in paint, which is asked for point after point.
        var (back, side, belly) = (Color.FromHex(body.Back), Color.FromHex(body.Side), Color.FromHex(body.Belly_));
        Func<Vector3, Color> paint = p =>
        {
            var along = (p.X - start) / length;
            // At least 1, so that there is an entry before it to start from.
            var next = Math.Clamp(Array.FindIndex(heights, h => h.At > along), 1, heights.Length - 1);
            // The half height at this point, on a straight line between two entries. A sardine of
            // 16 at 0.37 is midway between 0.085 and 0.095, so half is 0.09 * 16 = 1.44. A point
            // 0.72 up then has a high of 0.5 and takes the colour of the back.
            var half = float.Lerp(heights[next - 1].Half, heights[next].Half,
                (along - heights[next - 1].At) / (heights[next].At - heights[next - 1].At)) * length;
            // Clamped because Marks counts on heights from -1 to 1.
            var high = Math.Clamp(p.Y / half, -1, 1);
            // Marks win over the three bands below but leave the head alone, the first fifth of
            // the length.
            if (along > 0.2f && body.Marks?.Invoke(along, high) is { } mark)
                return Color.FromHex(mark);
            return high > 0.35f ? back : high > -0.35f ? side : belly;
        };
        // The height goes in as it is and the width times Thick: the carp is 8.25 to each side in
        // height at the belly and 4.125 in width.
        x.At().In(paint, Gloss).Limb(sides, steps,
            [.. heights.Select(h => new Section(start + h.At * length, 0, 0, h.Half * length * body.Thick,
                h.Half * length))]);

        // This colour holds for the tail and all the fins, until the eyes set another.
        x.In(body.Fins, Gloss);
        // The usual tail starts as high as the body's root, so the two join whatever Root is. The
        // moon tail has a fixed 0.015 and therefore suits narrow roots, such as 0.013 to 0.018
        // here.
        var tail = body.HasMoonTail
            ? Outline.Of((0, 0.015f), (0.05f, 0.05f), (0.13f, 0.17f), (0.09f, 0.05f), (0.075f, 0), (0.09f, -0.05f),
                (0.13f, -0.17f), (0.05f, -0.05f), (0, -0.015f))
            : Outline.Of((0, body.Root), (0.09f, 0.10f), (0.14f, 0.115f), (0.105f, 0), (0.14f, -0.115f),
                (0.09f, -0.10f), (0, -body.Root));
        // Starts at 0.865, a little before the body ends at 0.88, so that no gap shows.
        x.Slab(tail.Moved(start + length * 0.865f, 0, length), length * 0.012f, length * 0.004f);
        foreach (var (from, to, high) in body.Dorsal)
        {
            // Only 0.86 of the half height, which sinks the foot of the fin into the back.
            var foot = HalfAt((from + to) / 2) * 0.86f;
            // The fin is highest a quarter of the way along and falls to about a third at the
            // rear. For the sardine the peak is at 0.36 + 0.26 * 0.25 = 0.425.
            x.Slab(Outline.Of((from, foot), (from + (to - from) * 0.25f, HalfAt(from) + high),
                    (to, HalfAt(to) + high * 0.35f), (to, foot * 0.9f)).Moved(start, 0, length), length * 0.012f,
                length * 0.004f);
        }

        // A plain fish gets one eye, on the side of negative z, and no belly or breast fins.
        if (isPlain)
        {
            x.In("14171C", Gloss).At(start + length * 0.105f, length * body.Cheek * 0.26f,
                -length * body.Cheek * body.Thick * 0.84f).Ball(0, 0, 0, length * 0.018f, sides: 6);
            return;
        }

        // Belly and breast fins.
        x.Slab(Outline.Of((0.6f, -HalfAt(0.6f) * 0.8f), (0.72f, -HalfAt(0.7f) * 0.7f), (0.74f, -HalfAt(0.7f) - 0.05f),
            (0.68f, -HalfAt(0.65f) - 0.035f)).Moved(start, 0, length), length * 0.012f, length * 0.004f);
        // A quarter of the half height below the middle, an oval is still 0.97 as wide as at its
        // widest, so the fin's root meets the skin. Only the side of negative z gets one.
        x.At(start + length * 0.27f, -length * body.Shoulder * 0.25f, -length * body.Shoulder * body.Thick * 0.97f,
                yaw: 14, roll: -24)
            .Slab(Outline.Of((0, 0.012f), (0.1f, 0.04f), (0.13f, 0.01f), (0.09f, -0.03f), (0, -0.012f))
                .Moved(0, 0, length), length * 0.012f, length * 0.004f);

        foreach (var eye in (ReadOnlySpan<int>)[-1, 1])
        {
            // At 0.105 of the length the body has reached about 0.83 of Cheek, which puts the eye
            // on the skin.
            var wide = length * body.Cheek * body.Thick * 0.83f;
            // The lower limit keeps the eyes of small fish visible: a length of 16 would give 0.3
            // and gets 0.45. It matters below a length of about 23.7.
            var (size, at) = (MathF.Max(length * 0.019f, 0.45f), start + length * 0.105f);
            x.In("FFF6DC", Gloss).At(at, length * body.Cheek * 0.26f, eye * wide)
                .Ball(0, 0, 0, size, depth: size * 0.5f, sides: 8);
            // The pupil reaches 0.34 + 0.3 = 0.64 of size outwards and the white only 0.5, so it
            // isn't swallowed.
            x.In("14171C", Gloss).At(at, length * body.Cheek * 0.26f, eye * (wide + size * 0.34f))
                .Ball(0, 0, 0, size * 0.62f, depth: size * 0.3f, sides: 8);
        }

        // The same lookup as in paint, but as a share of the length. It is meant for places before
        // 0.88, the last entry; the furthest asked for is 0.86, the end of the pike's back fin.
        float HalfAt(float along)
        {
            var next = Math.Clamp(Array.FindIndex(heights, h => h.At > along), 1, heights.Length - 1);
            return float.Lerp(heights[next - 1].Half, heights[next].Half,
                (along - heights[next - 1].At) / (heights[next].At - heights[next - 1].At));
        }
    });

    /// <summary>
    /// These points are units of the model, not shares, and fit a catfish of 72, whose snout is at
    /// -36: the whiskers start 2 or 3 behind it. Another Length needs other points.
    /// </summary>
    private static void AddWhiskers(Modeller m, Body body) => m.Here(x =>
    {
        x.In("5A5348", Gloss);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            x.At().Bent(0.5f, 5, 3, (-34, 0.5f, side * 4), (-38, 3, side * 6), (-36, -5, side * 8), (-28, -9, side * 9))
                .Bent(0.4f, 5, 3, (-33, -2.5f, side * 3), (-35, -6, side * 4), (-31, -9.5f, side * 4));
    });

    /// <summary>
    /// Made for the sturgeon's length of 84, and like the whiskers it doesn't scale with the body.
    /// </summary>
    private static void AddPlates(Modeller m, Body body) => m.Here(x =>
    {
        x.In("D8D2B8", Gloss);
        // The row is highest at i = 3, where x is -3.8, or 0.455 along, close to the thickest part
        // of the body. It sinks to 3.5 at the last plate, as the back does.
        for (var i = 0; i < 9; i++)
            x.At(-20 + i * 5.4f, 5.6f - MathF.Abs(i - 3) * 0.42f, 0, roll: -8).Ball(0, 0, 0, 2, 0.9f, 0.9f, 6);
        x.In("6E7476").Bent(0.3f, 4, 2, (-36, -1, -1), (-36.5f, -4, -1.5f))
            .Bent(0.3f, 4, 2, (-34, -1.4f, -1), (-34.5f, -4.4f, -1.5f));
    });

    /// <summary>
    /// Lies with the tip of the mantle at x = -17 and the arms towards positive x, 4 above the
    /// ground.
    /// </summary>
    private static void Squid(Modeller m)
    {
        // Patches appear only where x is below -1. The cast cuts off the fraction: at y = 0, x =
        // -7 gives -9, which 3 divides, and is marked; x = -6 gives -7 and stays plain.
        m.In(p => Color.FromHex(p.X < -1 && (int)(p.X * 1.3f + p.Y * 2) % 3 == 0 ? "E58A82" : "F4B3A4"), Gloss)
            .At(0, 4, 0)
            .Limb(12, 3, new(-17, 0, 0, 0.2f), new(-13, 0, 0, 2.1f), new(-6, 0, 0, 3.5f), new(1, 0, 0, 3.6f),
                new(4, 0, 0, 3.2f), new(4.6f, 0, 0, 2.4f));
        // Turned has to come before Moved, or the turn would carry the fin away from the tip.
        m.In("E58A82", Gloss).At(0, 4, 0)
            .Slab(Outline.Mirrored((0, 3), (5.5f, 0), (1.6f, -6), (0, -6.5f)).Smooth(3).Turned(90).Moved(-13, 0), 0.8f,
                0.3f);
        // The head begins at 3.5 and so covers the open end of the mantle at 4.6.
        m.In("F4B3A4", Gloss).At(6.2f, 4, 0).Ball(0, 0, 0, 2.7f, 2.4f, 2.2f, 10);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8 + 0.2f);
            // The arms spread up and down far more than sideways, 5.2 against 2 at the tips. The
            // 1.6 added there keeps the lowest possible tip above the ground: 4 - 5.2 + 1.6 = 0.4.
            // Lengths take turns at 18, 17 and 16.
            m.At(0, 4, 0).Limb(5, 3, new(7, sin, cos, 0.75f), new(11, sin * 2.4f, cos * 1.9f, 0.6f),
                new(15, sin * 4 + 0.5f, cos * 2.2f, 0.42f), new(18 - i % 3, sin * 5.2f + 1.6f, cos * 2, 0.12f));
        }

        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.In("FFF6DC", Gloss).At(6.2f, 4.3f, side * 2.1f).Ball(0, 0, 0, 1.1f, depth: 0.5f, sides: 8)
                .In("14171C", Gloss).At(6.2f, 4.3f, side * 2.45f).Ball(0, 0, 0, 0.7f, depth: 0.3f, sides: 8);
    }

    private static void LeftBoot(Modeller m)
    {
        // The sections run from the opening at height 27 down the shaft and forward to the toe at
        // z = -16.
        m.In("6B4A2E", Gloss).Limb(12, 3, new(0, 27, 4.4f, 5.4f, 5.6f), new(0, 20, 4.5f, 5, 5.4f),
            new(0, 11, 4, 4.6f, 5), new(0, 6, 1, 4.9f, 5.2f), new(0, 4.6f, -6, 4.8f, 3.7f),
            new(0, 4, -12, 4.4f, 3), new(0, 3.6f, -16, 1.4f, 1));
        // The dark disc lies at 27.25, just above the end of the shaft, and makes the closed shape
        // look hollow.
        m.In("3A2A20").At(0, 26.9f, 4.4f).Ring(5.2f, 0.75f, 14, 6).In("1E1612").At(0, 27.25f, 4.4f)
            .Turned(12, (5, 0), (0, 0.05f));
        // The sole is 23 long around z = -4.5 and so ends at -16 with the toe; the heel is the
        // thicker box at the back.
        m.In("2B211B").At(0, 0, -4.5f).Box(9.4f, 1.8f, 23, 0.8f).At(0, 0, 4.6f).Box(9, 3, 7, 0.6f);
        // One lace drawn three times, 2.5 apart; its points count from each place.
        m.In("D8C39A").Each([Place.At(0, 12.5f, -1.3f), Place.At(0, 15, -0.9f), Place.At(0, 17.5f, -0.9f)],
            x => x.Bent(0.4f, 5, 2, (-2.8f, 0.6f, 0.8f), (0, 0, -0.4f), (2.8f, -0.4f, 0.8f)));
        // Both strands start above the rim at 26.9, so they seem to hang out of the boot.
        m.In("3F8F55", Gloss).At().Bent(0.7f, 5, 3, (-4, 27.4f, 1.5f), (-6, 25, 1), (-6, 20, 0.4f), (-5.4f, 16, -0.4f))
            .Bent(0.6f, 5, 3, (2, 27.6f, -0.6f), (3, 25, -2.2f), (2.4f, 21, -2));
        m.In("F2A07A", Gloss).At(3.4f, 6.9f, -8, pitch: 62, yaw: -18)
            .Slab(Outline.Star(2.6f, 1.2f).Round(0.5f, 2), 0.9f, 0.3f);
    }
}
