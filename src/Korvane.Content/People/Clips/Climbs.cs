/*
 * Builds four clips that carry a body over a fence or onto a wall. Each is a list of keys, and a
 * key holds both a pose and how far the whole body has travelled by then. Add splits the keys into
 * two timelines, one for the pose and one for the root motion, and derives the events and the grip
 * of the hands from the first and last key. The three clips that end on top share their last three
 * keys through Mantle.
 */
using System.Numerics;
using Quillon.Animation;
using Quillon.Maths;
using static Korvane.Content.People.Clips.Poses;

namespace Korvane.Content.People.Clips;

/// <summary>Over fences and onto walls. The wall begins 24 cm ahead, so the body goes up first and ahead only above it.</summary>
internal static class Climbs
{
    /// <summary>
    /// Static fields are set in the order they stand in, so OnEdge has to stay above Gathered, and
    /// Propped above Stepped, which takes its arms from it.
    /// </summary>
    private static readonly ArmStance OnEdge = Reach(0.18f, -0.16f, 0.30f, new(0, 0.2f, 1), Down, -0.4f, 0.3f);

    private static readonly Stance Gathered = (Standing with
    {
        Hips = new(0, -0.12f, -0.14f), HipsTurn = new(20, 0, 0), Chest = new(8, 0, 0),
        LeftLeg = new() { Foot = new(0, 0, -0.06f) }, RightLeg = new() { Foot = new(0, 0, -0.24f), Roll = 24 },
    }).WithArms(OnEdge);

    private static readonly Stance Hung = new Stance
    {
        Hips = new(0, 0, -0.03f), HipsTurn = new(-2, 0, 0), Head = new(-30, 0, 0),
        LeftLeg = new() { Foot = new(0, 0.03f, -0.04f), Roll = 34 }, RightLeg = new() { Foot = new(0, 0.08f, -0.08f), Roll = 40 },
    }.WithArms(Reach(0.17f, 0.62f, 0.20f, Up, Ahead, 0.7f, 0.4f));

    private static readonly Stance Pulled = new Stance
    {
        Hips = new(0, 0, -0.16f), HipsTurn = new(14, 0, 0), Chest = new(8, 0, 0), Head = new(-10, 0, 0),
        LeftLeg = new() { Foot = new(0.06f, 0.38f, 0.02f), Roll = 10, KneeOut = 22 },
        RightLeg = new() { Foot = new(0.02f, 0.06f, -0.08f), Roll = 40 },
    }.WithArms(Reach(0.22f, 0.02f, 0.24f, new(-0.2f, 0.4f, 1), Down, 0.2f, 0.8f));

    /// <summary>On straight arms, the hips at the edge.</summary>
    private static readonly Stance Propped = new Stance
    {
        Hips = new(0, 0, 0.02f), HipsTurn = new(30, 0, 0), Chest = new(12, 0, 0), Head = new(8, 0, 0),
        LeftLeg = new() { Foot = new(0.20f, 0.34f, -0.12f), Roll = 30, KneeOut = 50 },
        RightLeg = new() { Foot = new(0.02f, 0.06f, -0.20f), Roll = 46 },
    }.WithArms(Reach(0.20f, -0.44f, 0.10f, new(-0.2f, -0.3f, 1), Down, -0.3f));

    /// <summary>One foot has found the top, 0.6 m above the other.</summary>
    private static readonly Stance Stepped = Propped with
    {
        Hips = new(0, 0, -0.04f), HipsTurn = new(56, 0, 0), Chest = new(16, 0, 0), Head = new(16, 0, 0),
        LeftLeg = new() { Foot = new(0.14f, 0.60f, 0.22f), KneeOut = 26 },
        RightLeg = new() { Foot = new(0.02f, 0.22f, -0.34f), Roll = 60 },
    };

    private static readonly Stance Crouched = (Standing with
    {
        Hips = new(0, -0.32f, -0.08f), HipsTurn = new(34, 0, 0), Chest = new(14, 0, 0),
        LeftLeg = new() { Foot = new(0.04f, 0, -0.02f), KneeOut = 10 },
        RightLeg = new() { Foot = new(0.02f, 0.04f, -0.16f), Roll = 36 },
    }).WithArms(Hanging with { Forward = 40, Out = 16, Elbow = 36 });

    public static void AddTo(ClipBook book)
    {
        // Foot X counts outwards from each leg's own side, so -0.44 on the left and 0.46 on the
        // right swing both legs to the same side.
        var over = new Stance
        {
            Hips = new(0.10f, 0, 0), HipsTurn = new(24, -26, 26), Chest = new(20, 10, 8), Head = new(10, 0, 0),
            LeftLeg = new() { Foot = new(-0.44f, 0.62f, 0.14f), Roll = 24 },
            RightLeg = new() { Foot = new(0.46f, 0.70f, 0.26f), Roll = 20 },
            LeftArm = Reach(0.20f, -0.42f, 0.16f, Ahead, Down, -0.4f),
            RightArm = Hanging with { Forward = 30, Out = 64, Elbow = 36 },
        };
        var dropping = new Stance
        {
            HipsTurn = new(4, -10, 8), Chest = new(14, 4, 0), Head = new(16, 0, 0),
            LeftLeg = new() { Foot = new(-0.10f, 0.34f, 0.14f), Roll = 24 }, RightLeg = new() { Foot = new(0.10f, 0.16f, 0.28f), Roll = 14 },
        }.WithArms(Hanging with { Forward = -10, Out = 40, Elbow = 36 });
        var landed = (Standing with { Hips = new(0, -0.18f, 0.04f), HipsTurn = new(20, 0, 0), Chest = new(10, 0, 0) })
            .WithArms(Hanging with { Forward = 20, Out = 22, Elbow = 44 });

        // The body rises to 0.50 m while it is over the fence and comes down to 0 at 0.70 s, 0.90
        // m ahead: this clip ends on the ground, not on top.
        Add(book, "vault", 0.95f, letsGo: 0.50f, new(0.14f, Gathered), new(0.29f, Stance.Blend(Propped, over, 0.55f), 0.42f, 0.02f),
            new(0.43f, over, 0.50f, 0.38f), new(0.57f, dropping, 0.34f, 0.76f), new(0.70f, landed, 0, 0.90f));
        // Mantle turns 0.44 s and 1.1 m into heights of 0.18, 0.50 and 1.1 m at 0.44, 0.70 and
        // 0.94 s. The hands let go at 0.72 s, just after the foot has found the top. The other two
        // mantling clips keep the same 0.02 s, so move letsGo along with the start of Mantle.
        Add(book, "get_up_onto", 1.25f, letsGo: 0.72f, [new(0.18f, Gathered), .. Mantle(0.44f, 1.1f)]);
        Add(book, "climb_up", 1.95f, letsGo: 1.38f, [new(0.28f, Hung), new(0.74f, Pulled, 0.80f), .. Mantle(1.10f, 2.2f)]);
        Add(book, "grab", 2.1f, letsGo: 1.53f, [new(0.30f, Hung), new(0.46f, Hung with { Hips = new(0, -0.04f, 0) }),
            new(0.90f, Pulled, 0.60f), .. Mantle(1.25f, 2)]);
    }

    /// <summary>From straight arms to a crouch on top.</summary>
    private static Key[] Mantle(float time, float height) =>
        [new(time, Propped, height - 0.92f), new(time + 0.26f, Stepped, height - 0.60f, 0.16f), new(time + 0.50f, Crouched, height, 0.59f)];

    /// <summary>The hands take hold at the first key; at the last one the body has arrived.</summary>
    private static void Add(ClipBook book, string name, float length, float letsGo, params Key[] keys)
    {
        // Needs at least one key, in order of time: the first and the last are read by position.
        var poses = new Timeline(length, false, 0.02f).Key(0, Standing with { HipsTurn = new(10, 0, 0) });
        var way = new Timeline(length, false, 0).Key(0, default);
        // The last key is repeated at the end with a standing pose. Its Up and Ahead stay, so the
        // body straightens where it has arrived and doesn't slide back.
        foreach (var key in keys.Append(keys[^1] with { Time = length, Stance = Standing }))
        {
            poses.Key(key.Time, key.Stance);
            // A stance serves here only as a carrier for the way: its hips hold the travel, up in
            // Y and ahead in Z, apart from the hips of the pose.
            way.Key(key.Time, new Stance { Hips = new Vector3(0, key.Up, key.Ahead) });
        }

        // Events are placed by share of the clip, not by seconds. For the vault, 0.14 / 0.95 gives
        // 0.147 and 0.70 / 0.95 gives 0.737.
        var (holds, arrives) = (keys[0].Time / length, keys[^1].Time / length);
        book.Add(name, length, false, poses.At, time => new RootMotion(way.At(time).Hips, 0),
            [new(holds, "TargetMatchingStart"), new(arrives, "TargetMatchingEnd"), new(holds * 0.9f, "VaultSFX"), new(arrives, "Footstep")],
            ("LeftHandIK", Grip), ("RightHandIK", Grip));

        // The share is turned back into seconds, as letsGo is given in them. In the vault the
        // first argument runs from 0 to 1 between 0.07 and 0.19 s, around the hold at 0.14 s, and
        // the second between 0.50 and 0.62 s.
        float Grip(float share) => Smooth.Ease((share - holds * 0.5f) * length / 0.12f) * (1 - Smooth.Ease((share * length - letsGo) / 0.12f));
    }

    /// <summary>
    /// Time is in seconds from the start of the clip. Up and Ahead are measured from where the body
    /// began, not from the key before, so leaving them out means that it hasn't moved yet.
    /// </summary>
    private readonly record struct Key(float Time, Stance Stance, float Up = 0, float Ahead = 0);
}
