/*
 * Samples the animation clips of men and women and measures the posed skeleton, to find sliding
 * feet, jumps in loops, marks in the wrong order and wrong speeds. Times within a clip run from 0
 * to 1, so the tests multiply by its length wherever they need seconds. The tests of feet go
 * through Contacts, which poses the body and adds the root's movement so that points can be
 * compared in the world. One test plays the locomotion through an animator on a stage instead.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Content.People.Clips;
using Quillon.Animation;
using Quillon.Animation.Tests;

namespace Korvane.Content.Tests.People;

public class ClipBookTests
{
    /// <summary>
    /// Both books are shared by all the tests here, while each test samples into a body or pose of
    /// its own.
    /// </summary>
    private static readonly ClipBook Men = new(isWoman: false);
    private static readonly ClipBook Women = new(isWoman: true);

    [Theory]
    [InlineData("walk")]
    [InlineData("run")]
    [InlineData("sprint")]
    [InlineData("run_left")]
    [InlineData("crouch_walk")]
    [InlineData("walk_back")]
    [InlineData("turn_right")]
    [InlineData("start_run")]
    [InlineData("start_walk_left_90")]
    [InlineData("stop_run_left")]
    [InlineData("land_run_left")]
    [InlineData("hit_front")]
    public void A_foot_on_the_ground_stays_where_it_is(string name)
    {
        foreach (var book in new[] { Men, Women })
        {
            var clip = book[name];
            // Sixty steps for each second: a clip of 1.2 s gives 72.
            var steps = (int)(clip.Length * 60);
            var body = new PosedBody(book.Skeleton);
            var before = Contacts(clip, body, 0);
            var held = 0;
            for (var step = 1; step <= steps; step++)
            {
                var now = Contacts(clip, body, (float)step / steps);
                for (var i = 0; i < now.Length; i++)
                {
                    // Only a point within 4 mm of the ground in both frames is held there; one
                    // that is lifting or landing may move.
                    if (before[i].Y > 0.004f || now[i].Y > 0.004f)
                        continue;
                    held++;
                    // Height is left out, so only movement along the ground counts as sliding.
                    var slide = new Vector2(now[i].X - before[i].X, now[i].Z - before[i].Z).Length();
                    Assert.True(slide < 0.012f, $"{name} slides {slide * 1000:0} mm at {(float)step / steps:0.00}");
                }

                before = now;
            }

            // Without this, a clip whose feet never come down would pass unmeasured.
            Assert.True(held > 4, $"{name} never touches the ground");
        }
    }

    [Fact]
    public void Each_step_of_a_start_is_heard_as_the_foot_lands()
    {
        foreach (var clip in Men.Names.Where(static name => name.StartsWith("start_")).Select(name => Men[name]))
        {
            var (body, landings) = (new PosedBody(Men.Skeleton), new List<float>());
            var end = clip.Marks.First(static mark => mark.Name == "Started").Time;
            // Both feet stand at first, so that standing there isn't taken for a landing.
            var isDown = (bool[])[true, true];
            // A sixtieth of a second as a share of the clip: at a length of 0.5 s, each step is
            // 1/30.
            for (var time = 0f; time < end; time += 1 / (60 * clip.Length))
            {
                var soles = Contacts(clip, body, time);
                for (var foot = 0; foot < 2; foot++)
                {
                    // Contacts gives two points for each foot, 0 and 1 for the left and 2 and 3
                    // for the right. The lower one decides, so either heel or ball can land first.
                    var lowest = Math.Min(soles[foot * 2].Y, soles[foot * 2 + 1].Y);
                    if (lowest < 0.004f && !isDown[foot])
                        landings.Add(time * clip.Length);
                    isDown[foot] = lowest < 0.004f;
                }
            }

            var heard = clip.Marks.Where(static mark => mark.Name == "Footstep").Select(mark => mark.Time * clip.Length).ToArray();
            // The counts are compared first, because Zip stops at the shorter list and would hide
            // a step too many.
            Assert.True(heard.Length == landings.Count && heard.Zip(landings, static (one, other) => MathF.Abs(one - other)).All(static late => late < 0.05f),
                $"{clip.Name} is heard at {string.Join(", ", heard)} and lands at {string.Join(", ", landings)}");
        }
    }

    [Theory]
    [InlineData("swim")]
    [InlineData("swim_fast")]
    public void A_swimmers_hands_go_round_evenly(string name)
    {
        var (clip, body, hand) = (Men[name], new PosedBody(Men.Skeleton), HumanRig.Bone("RightHand"));
        var places = Enumerable.Range(0, (int)(clip.Length * 60) + 1).Select(frame =>
        {
            clip.Sample(frame / (60 * clip.Length), body.Local);
            body.Update();
            return body.PositionOf(hand);
        }).ToArray();

        // Each place is paired with the next one. At sixty frames a second, 0.12 m in a frame is
        // 7.2 m/s.
        var farthest = places.Zip(places.Skip(1), Vector3.Distance).Max();
        Assert.True(farthest < 0.12f, $"{farthest:0.00} m in a frame");
    }

    [Fact]
    public void The_head_of_whoever_stands_still_does_so_too()
    {
        foreach (var book in (ClipBook[])[Men, Women])
        {
            var body = new PosedBody(book.Skeleton);
            // One body serves all 50 samples, so each position is taken before the next pose
            // overwrites it.
            var places = Enumerable.Range(0, 50).Select(step =>
            {
                book["idle_still"].Sample(step / 50f, body.Local);
                body.Update();
                return body.PositionOf(HumanRig.Bone("Head"));
            }).ToList();

            Assert.True(places.Max(place => Vector3.Distance(place, places[0])) is > 0 and < 0.02f, "a face is 16 cm wide, and who breathes isn't a statue");
        }
    }

    [Fact]
    public void Every_loop_ends_as_it_begins()
    {
        var (first, last) = (new Pose(Men.Skeleton), new Pose(Men.Skeleton));
        foreach (var clip in Men.Names.Select(name => Men[name]).Where(clip => clip.Loops))
        {
            clip.Sample(0, first);
            // Just short of 1, where a loop could already count as begun again.
            clip.Sample(0.99999f, last);
            for (var bone = 0; bone < first.Rotations.Length; bone++)
            {
                // A quaternion and its negative are the same rotation, hence Abs. Min keeps
                // rounding from pushing the dot above 1, where Acos gives NaN. A dot of 0.99985
                // comes to just under 2°.
                var angle = 2 * MathF.Acos(MathF.Min(1,
                    MathF.Abs(Quaternion.Dot(first.Rotations[bone], last.Rotations[bone])))) * 180 / MathF.PI;
                Assert.True(angle < 2, $"{clip.Name} jumps by {angle:0}° in {Men.Skeleton.Bones[bone].Name}");
            }
        }
    }

    [Theory] // The game waits for these; without them a player would stand still for ever.
    [InlineData("punch_1", "MotionWarping LeftHandAttackStart AttackEnd")]
    [InlineData("punch_2", "MotionWarping RightHandAttackStart AttackEnd")]
    [InlineData("bat_1", "MotionWarping RightHandAttackStart AttackEnd")]
    [InlineData("vault", "VaultSFX TargetMatchingStart TargetMatchingEnd Footstep")]
    [InlineData("open_door_left", "DoorOpens")]
    [InlineData("close_door_right", "DoorCloses")]
    [InlineData("close_door_inside_left", "DoorCloses")]
    [InlineData("carry_pick", "PickItem")]
    [InlineData("carry_drop", "DropItem")]
    [InlineData("jump_left", "Jumped")]
    [InlineData("run", "Footstep Footstep")]
    public void Marks_come_in_the_order_the_game_waits_for(string name, string expected) =>
        Assert.Equal(expected, string.Join(' ', Men[name].Marks.Select(mark => mark.Name)));

    [Theory]
    [InlineData("run", 4, 0)]
    [InlineData("sprint", 8, 0)]
    [InlineData("turn_left", 0, -450)]
    public void Locomotion_moves_at_its_nominal_speed(string name, float speed, float yawSpeed)
    {
        Assert.Equal(yawSpeed, Men[name].RootYawSpeed, 0.5f);
        Assert.Equal(speed, Men[name].RootVelocity.Length(), 0.01f);
    }

    [Theory]
    [InlineData("start_run_left_90", -90)]
    [InlineData("start_run_right_180", 180)]
    [InlineData("start_walk", 0)]
    public void A_start_has_turned_before_its_first_mark_that_lets_the_player_run(string name, float turn)
    {
        var started = Men[name].Marks.First(mark => mark.Name == "Started");

        // Only the turn up to the mark counts, as the player may steer from there on.
        Assert.Equal(turn, Men[name].RootBetween(0, started.Time).Yaw, 1f);
    }

    [Theory]
    [InlineData(0, 1.5f, 1.5f, 0)]
    [InlineData(0, 6, 6, 0)]
    [InlineData(0.5f, 4, 4, 225)]
    [InlineData(-1, 8, 8, -450)]
    public void Steering_moves_and_turns_the_body_as_asked(float turn, float speed, float expectedSpeed, float expectedYaw)
    {
        using var stage = new Stage();
        var animator = stage.Place(default).Add(new SkeletonAnimator(HumanRig.Man));
        var (way, yaw) = (0f, 0f);
        // Adds up the length of each step, so the distance is that of the path, whatever its
        // direction.
        animator.RootMoved = step => (way, yaw) = (way + step.Position.Length(), yaw + step.Yaw);
        // X is the turn, from -1 for the left, and Y the speed. Half a turn to the right asks for
        // 225° a second.
        animator.Base.Play(Men.CreateLocomotion(), 0).Parameters = new Vector2(turn, speed);

        // 120 frames make exactly one second, so the distance and angle summed up can be compared
        // with speeds per second.
        stage.Run(120, 1 / 120.0);

        Assert.Equal(expectedSpeed, way, expectedSpeed * 0.06f);
        Assert.Equal(expectedYaw, yaw, 8f);
    }

    /// <summary>Heel and ball of both feet in the world.</summary>
    private static Vector3[] Contacts(AnimationClip clip, PosedBody body, float time)
    {
        clip.Sample(time, body.Local);
        body.Update();
        // How far the root has come since the clip began. Without it, a planted foot would seem to
        // slide back under a walking body.
        var root = clip.RootBetween(0, time);
        // The order matters: callers compare points by index and take them in pairs, left foot
        // first.
        return [Sole("LeftFoot", new(0, 0, -0.045f)), Sole("LeftToeBase", default),
            Sole("RightFoot", new(0, 0, -0.045f)), Sole("RightToeBase", default)];

        Vector3 Sole(string name, Vector3 offset)
        {
            var bone = HumanRig.Bone(name);
            // The ground lies below the bone by the bone's height in the bind pose: an ankle at
            // 0.09 puts the sole at -0.09. The offset then turns with the bone, so a tilted foot
            // raises its heel or its ball.
            var ground = offset with { Y = -body.Skeleton.BindPositions[bone].Y };
            var place = body.PositionOf(bone) + Vector3.Transform(ground, body.RotationOf(bone));
            return root.Position + Vector3.Transform(place, root.Rotation);
        }
    }
}
