/*
 * Builds the looping clips of people who pass the time, standing or seated. Most are a few stances
 * with times, which Loop strings into a timeline and passes through Alive at each moment. "laugh"
 * and "write" go to the book directly instead, and work out their pose from the time by formula.
 * Stances are varied from a few base ones by replacing single parts, so a change to a base shows
 * in each clip built on it. Keys start at 0 and stop short of the length, which leaves time to
 * return to the first pose.
 */
using System.Numerics;
using Quillon.Maths;
using static Korvane.Content.People.Clips.Poses;

namespace Korvane.Content.People.Clips;

/// <summary>Talking, shopping, waiting and sitting about. All of it can go on for any time.</summary>
internal static class Pastimes
{
    /// <summary>
    /// The same arm stance goes to either arm or to both, so its sideways values count outwards
    /// from the arm's own side. Spread, with 0.33, opens both arms rather than crossing them.
    /// </summary>
    private static readonly ArmStance Offering = Reach(0.17f, -0.17f, 0.30f, new(0.35f, 0.15f, 1), new(-0.4f, 1, 0), -0.2f, 0.1f);
    private static readonly ArmStance Explaining = Reach(0.10f, -0.05f, 0.31f, new(-0.1f, 0.6f, 0.8f), Inward, 0.05f, 0.1f);
    private static readonly ArmStance Spread = Reach(0.33f, -0.08f, 0.27f, new(0.7f, 0.35f, 0.7f), new(-0.3f, 1, 0), -0.5f, 0.15f);
    private static readonly ArmStance OnHip = Reach(0.195f, -0.285f, 0.035f, new(-0.35f, -0.75f, 0.45f), new(-1, 0.1f, -0.1f), 0.2f, 0.85f);
    private static readonly ArmStance Reading = Reach(0.015f, -0.075f, 0.285f, new(-0.35f, 0.75f, 0.55f), new(0, 0.45f, -0.9f), 0.5f, 0.05f);

    public static void AddTo(ClipBook book)
    {
        AddTalk(book);
        AddErrands(book);
        AddSeated(book);
    }

    private static void AddTalk(ClipBook book)
    {
        Loop(book, "talk", 3.7f, Words(Relaxed));
        Loop(book, "talk_big", 3.7f,
            (0, Relaxed.WithArms(Offering)), (0.55f, Relaxed.WithArms(Spread) with { Head = new(-6, 0, 5), Chest = new(-3, 0, -2) }),
            (1.2f, Relaxed.WithArms(Explaining) with { Head = new(6, 0, 0), Chest = new(6, 0, -3) }),
            (1.7f, Relaxed with { LeftArm = Offering, RightArm = Spread, Head = new(0, 12, -4) }),
            (2.4f, Relaxed with { LeftArm = Spread, RightArm = Explaining with { Point = 1, Grip = 0.8f }, Head = new(3, -8, 3) }),
            (3.1f, Relaxed.WithArms(Explaining) with { Head = new(5, 0, 0) }));

        // Mirrored first and given its arm afterwards, or the hand on the hip would change sides
        // too.
        var easy = Relaxed.Mirrored() with { LeftArm = OnHip };
        // Two nods, 10 degrees at 1.3 s and 8 at 1.9 s, and then a look aside before the pose
        // returns.
        Loop(book, "listen", 5,
            (0, easy), (1, easy with { Head = new(0, 0, 5) }), (1.3f, easy with { Head = new(10, 0, 5) }), (1.6f, easy with { Head = new(0, 0, 4) }),
            (1.9f, easy with { Head = new(8, 0, 3) }), (2.3f, easy), (3.8f, easy with { Head = new(-2, 7, -3) }));

        book.Add("laugh", 3.6f, true, time =>
        {
            // Swells over the first 0.4 s and dies away between 2.4 and 3.4 s, so the last 0.2 s
            // are calm. It is zero at both ends of the clip, which hides that neither wave below
            // fits a whole number of times into 3.6 s.
            var fit = Smooth.Ease(time / 0.4f) * (1 - Smooth.Ease((time - 2.4f) / 1));
            // The quick wave shakes chest and shoulders 4.2 times a second. The slow one starts at
            // -1, leaning back, and bends the body forward most at about 1.3 s, where the chest
            // stands at 4 + 9 = 13 before the shaking is added.
            var (shake, bow) = (MathF.Sin(time * MathF.Tau * 4.2f) * fit, -MathF.Cos(time * 2.4f) * fit);
            var onBelly = Reach(0.02f, -0.24f, 0.19f, new(-1, 0, 0), new(0, 0, -1), 0.1f, 0.3f);
            return Relaxed with
            {
                Chest = new(4 + bow * 9 + shake * 1.6f, 0, -3), Head = new(bow * 13 + shake * 2, 0, 4), Blink = fit * 0.55f,
                RightArm = onBelly with { Shrug = shake * 3 }, LeftArm = Hanging with { Shrug = shake * 3 },
            };
        });

        var fist = Reach(0.30f, 0.27f, 0.22f, new(0, 1, 0.3f), Inward, 1, 0.3f);
        var angry = Standing with { Chest = new(8, -6, 0), Head = new(-2, 0, 0), LeftArm = OnHip, RightArm = fist };
        // One shake of the fist in each half second: by 0.25 s it has gone 6 cm down and 11 cm
        // ahead, and the rest of the loop brings it back.
        Loop(book, "scold", 0.5f, (0, angry), (0.25f,
            angry with { Chest = new(10, -8, 0), RightArm = fist with { At = new(0.29f, 0.21f, 0.33f) } }));

        var calling = Relaxed with { Head = new(-8, 20, 0), RightArm = Reach(0.075f, 0.19f, 0.17f, Up, Inward, -0.2f, 0.3f), LeftArm = Spread };
        Loop(book, "hawk", 4, (0, calling), (1.4f, calling with { Head = new(-9, -22, 0), Chest = new(-2, -10, 0) }),
            (2.3f, Relaxed.WithArms(Spread)), (3.1f, Relaxed.WithArms(Offering) with { Head = new(10, 0, 0) }));
    }

    private static void AddErrands(ClipBook book)
    {
        var over = Relaxed with { HipsTurn = new(6, 0, 2), Chest = new(11, 0, 0), Head = new(26, -12, 0), LeftArm = OnHip };
        var taking = Reach(0.08f, -0.20f, 0.46f, new(0, -0.3f, 1), Down, 0.3f, 0.2f);
        // The hand reaches for the goods twice, at 2.3 and at 5.1 s. Between them it holds the
        // thing up to be looked at, so the second reach puts it back.
        Loop(book, "browse", 6, (0, over), (1.3f, over with { Head = new(26, 16, 0) }),
            (2.3f, over with { Head = new(26, 8, 0), RightArm = taking }),
            (3.3f, over with { Chest = new(3, 0, 0), Head = new(14, 3, 5), RightArm = Reading }),
            (4.3f, over with { Chest = new(3, 0, 0), Head = new(14, 3, -5), RightArm = Reading }), (5.1f, over with { RightArm = taking }));

        var inPocket = Reach(0.17f, -0.37f, 0.07f, Down, Inward, 0.2f, 0.6f);
        var handing = Relaxed with { Chest = new(7, -8, 0), RightArm = Reach(0.07f, -0.10f, 0.50f, Ahead, Up, 0.4f, 0.1f) };
        // The same stance at 1.5 and 2.5 s keeps the hand held out for a second. Other clips hold
        // a pose in the same way, by repeating its key.
        Loop(book, "pay", 3.4f, (0, Relaxed), (0.6f, Relaxed with { RightArm = inPocket, Head = new(20, 14, 0) }),
            (1.5f, handing), (2.5f, handing));

        var aiming = Standing.WithArms(Reach(0.075f, 0.13f, 0.43f, new(-0.45f, 0.9f, 0.1f), new(-0.3f, 0.1f, -0.9f), 0.45f, 0.15f));
        // Chest and head get the same angles, so that the look stays with the raised hands as the
        // body turns.
        Loop(book, "photo", 6, (0, aiming), (2, aiming with { Chest = new(-4, 16, 0), Head = new(-4, 16, 0) }),
            (4, aiming with { Chest = new(-2, -12, 0), Head = new(-2, -12, 0) }));

        var checking = Relaxed with { Head = new(26, -10, 0), LeftArm = Reach(0.02f, -0.08f, 0.29f, new(-1, 0.1f, 0.25f), Down, 0.6f, 0.6f) };
        // The wrist is read from 0.7 to 2 s, and then the eyes search one side and the other for
        // whoever is late.
        Loop(book, "watch", 7, (0, Relaxed), (0.7f, checking), (2, checking), (2.9f, Relaxed with { Head = new(-2, 45, 0) }),
            (4.3f, Relaxed with { Head = new(-2, 38, 0) }), (5.5f, Relaxed with { Head = new(0, -40, 0) }));

        var tall = Standing.WithArms(Reach(0.12f, 0.60f, 0.05f, Up, Ahead, -0.6f, 0.6f)) with { Chest = new(-8, 0, 0), Head = new(-12, 0, 0) };
        // Hips and chest change sign together: the hips move 4 cm to one side as the chest bends
        // by 16 degrees, and both turn over for the other side. Change them as a pair.
        Loop(book, "stretch", 6, (0, Standing.WithArms(OnHip)), (1.1f, tall),
            (2.2f, tall with { Chest = new(-4, 0, 16), Hips = new(0.04f, -0.01f, 0) }),
            (3.5f, tall with { Chest = new(-4, 0, -16), Hips = new(-0.04f, -0.01f, 0) }), (4.4f, tall), (5.3f, Standing.WithArms(OnHip)));

        var crumbs = Relaxed with { Head = new(24, 0, 0), Chest = new(9, 0, 0), LeftArm = Offering with { At = new(0.04f, -0.19f, 0.27f) } };
        var picking = crumbs with { RightArm = Reach(0.01f, -0.12f, 0.27f, new(-0.6f, -0.6f, 0.5f), Down, 0.6f, 0.4f) };
        // The left hand holds the crumbs throughout. The right one picks from just above it until
        // 0.9 s and throws within 0.45 s, which is what makes it a toss.
        Loop(book, "feed", 2.6f, (0, picking), (0.9f, picking),
            (1.35f, crumbs with { Chest = new(11, 8, 0), RightArm = Spread with { At = new(0.27f, -0.20f, 0.42f) } }),
            (1.9f, crumbs with { RightArm = Offering }));

        book.Add("write", 4, true, time =>
        {
            // Zero while the person writes, and 1 from about 2.8 to 3.6 s, when the head lifts
            // from 26 to -16 and turns aside. It is back at zero by 3.9 s, before the clip starts
            // again.
            var thinks = Smooth.Ease((time - 2.5f) / 0.3f) * (1 - Smooth.Ease((time - 3.6f) / 0.3f));
            // The pen goes from side to side four times a second, 1.2 cm either way, and stops for
            // the thinking. Its height sinks by up to 1.25 cm in the middle of each second and is
            // back at the whole one. Both fit evenly into the 4 s, so the hand doesn't jump at the
            // seam; another length has to keep that.
            var pen = new Vector3(0.045f + MathF.Sin(time * MathF.Tau * 4) * 0.012f * (1 - thinks),
                -0.01f - time % 1 * (1 - time % 1) * 0.05f, 0.24f);
            return Relaxed with
            {
                Head = new(26 - thinks * 42, thinks * 14, 0), Chest = new(6, 0, -3), RightArm = Reading with { At = new(0.03f, -0.11f, 0.30f) },
                LeftArm = Reach(pen, new(-0.8f, -0.1f, 0.6f), Down, 0.7f, 0.35f),
            };
        });

        var onChest = Reach(0.02f, 0, 0.17f, new(-0.8f, 0.5f, 0), new(0, 0, -1), -0.4f, 0.3f);
        var looking = Standing with { Head = new(28, 0, 0), Chest = new(7, 0, 0) };
        // Chest, one pocket, the other, then both: the head follows the hand that searches. The
        // wide turns after that look behind on each side, with the head turned further than the
        // chest.
        Loop(book, "pockets", 6, (0, looking.WithArms(onChest)),
            (0.6f, looking with { LeftArm = inPocket, RightArm = onChest, Head = new(28, -20, 0) }),
            (1.2f, looking with { LeftArm = onChest, RightArm = inPocket, Head = new(28, 22, 0) }), (1.9f, looking.WithArms(inPocket)),
            (2.8f, looking.WithArms(inPocket) with { Chest = new(12, 38, 0), Head = new(34, 70, 0) }),
            (3.9f, looking.WithArms(inPocket) with { Chest = new(12, -38, 0), Head = new(34, -70, 0) }),
            (5, Standing.WithArms(Spread) with { Head = new(-14, 0, 0) }));

        var raised = Relaxed with { Chest = new(-3, 0, 7), Head = new(-5, 10, 0), LeftArm = OnHip,
            RightArm = Reach(0.22f, 0.52f, 0.22f, new(0.2f, 1, 0.3f), Ahead, 0.7f, 0.5f) with { Point = 1 } };
        // The lean swings between 7 and 11 degrees every half second and makes the raised arm
        // wave. From 2 s on the arm sinks, and the person looks down the road before trying again.
        Loop(book, "hail", 4, (0, raised), (0.5f, raised with { Chest = new(-3, 0, 11) }), (1, raised),
            (1.5f, raised with { Chest = new(-3, 0, 11) }), (2, raised),
            (2.9f, Relaxed.WithArms(OnHip) with { Head = new(0, -30, 0) }));

        // With a single key the timeline has nothing to move between, so what movement there is
        // comes from Alive.
        Loop(book, "umbrella", 4, (0, Standing with { RightArm = Reach(0.07f, -0.02f, 0.24f, new(-0.55f, 0.1f, 0.83f),
            new(-0.83f, 0, -0.55f), 0.9f, 0.05f) }));
    }

    private static void AddSeated(ClipBook book)
    {
        var sitting = Riding.Chair;
        if (book.IsWoman)
        {
            // The right leg is copied from the left, so the left has to be changed first. This
            // comes before the first clip is built, because all the seated stances below start
            // from it.
            sitting.LeftLeg = sitting.LeftLeg with { Foot = sitting.LeftLeg.Foot with { X = -0.015f }, KneeOut = -4, Turn = 0 };
            sitting.RightLeg = sitting.LeftLeg;
        }

        // Added to the chest of the chair pose rather than set, so the lean follows if that pose
        // is changed.
        Loop(book, "sit_talk", 3.7f, Words(sitting with { Chest = sitting.Chest + new Vector3(5, 0, 0) }));

        var inLap = Reach(0.02f, -0.275f, 0.22f, new(-0.8f, -0.2f, 0.6f), Down, 0.3f, 0.2f);
        var leaning = sitting.WithArms(inLap) with { Chest = sitting.Chest - new Vector3(6, 0, 0) };
        // Puts the left foot 14 cm further ahead than the chair pose has it, so that the legs
        // don't rest side by side.
        leaning.LeftLeg.Foot += new Vector3(-0.03f, 0, 0.14f);
        Loop(book, "sit_relaxed", 9, (0, leaning), (2.5f, leaning with { Head = new(-6, 24, 3) }),
            (4.5f, leaning with { Head = new(-3, 20, 0) }),
            (6.5f, leaning with { Head = new(2, -22, -2) }));

        var bent = sitting with { Head = new(27, 0, 0), Chest = sitting.Chest + new Vector3(8, 0, 0), RightArm = Reading };
        Loop(book, "sit_phone", 5, (0, bent), (2.5f, bent with { Head = new(29, 2, 4) }));
        // Keeps the bent back of the phone pose but replaces both arms, as a book takes two hands.
        var reading = bent.WithArms(Reach(0.135f, -0.14f, 0.26f, new(-0.3f, -0.45f, 0.85f), new(-0.95f, 0.1f, -0.3f), 0.3f, 0.05f));
        // The head creeps down one page until 2.6 s, crosses to the other within 0.6 s and creeps
        // down that. The 0.6 s left after the last key bring it back across in the same time.
        Loop(book, "sit_read", 6, (0, reading with { Head = new(27, -8, 0) }), (2.6f, reading with { Head = new(31, -6, 0) }),
            (3.2f, reading with { Head = new(26, 7, 0) }),
            (5.4f, reading with { Head = new(31, 8, 0) }));

        var holding = sitting with { RightArm = Reach(0.11f, -0.13f, 0.31f, new(-0.4f, 0, 0.9f), new(-0.9f, 0, -0.4f), 0.55f, 0.1f) };
        var sipping = sitting with { Head = new(-7, 0, 0),
            RightArm = Reach(0.085f, 0.15f, 0.15f, new(-0.55f, 0.6f, 0.55f), new(-0.8f, -0.3f, -0.5f), 0.55f, 0.25f) };
        // The hand rises by 28 cm, from -0.13 to 0.15, and stays at the mouth from 2.8 to 3.9 s
        // while the head tips back.
        Loop(book, "sit_drink", 7, (0, holding), (1.8f, holding with { Head = new(4, 10, 0) }), (2.8f, sipping), (3.9f, sipping),
            (4.9f, holding));
    }

    /// <summary>One hand beats the time of a sentence, and the head nods to it.</summary>
    private static (float, Stance)[] Words(Stance body) =>
    [
        (0, body with { RightArm = Offering }), (0.5f, body with { RightArm = Explaining, Head = new(-3, 4, 3) }),
        (0.85f, body with { RightArm = Offering, Head = new(6, 2, 2) }), (1.3f, body with { RightArm = Explaining, Head = new(-2, -3, 0) }),
        (1.65f, body with { RightArm = Offering, Head = new(5, -4, -2) }), (2.4f, body with { RightArm = Spread, Head = new(-3, 6, -5) }),
        (3.1f, body with { RightArm = Offering, Head = new(3, 0, 0) }),
    ];

    private static void Loop(ClipBook book, string name, float length, params (float Time, Stance Stance)[] keys)
    {
        // Keys must lie within the length. Words, for one, has its last at 3.1 s, so a clip that
        // uses it needs more than that; both that do last 3.7 s.
        var timeline = new Timeline(length, true, 0.05f);
        foreach (var (time, stance) in keys)
            timeline.Key(time, stance);
        // The last argument is a quarter of the clip but at most 0.8 s. Only the short clips stay
        // under that limit: "scold" gets 0.125 s and "feed" 0.65 s.
        book.Add(name, length, true, time => Alive(timeline.At(time), time, length, Math.Min(length / 4, 0.8f)));
    }
}
