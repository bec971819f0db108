/*
 * Holds movement keys and measures speed, heading, distance and height, so that a change in how
 * walking feels shows up as a number. Each test sets up a Gym, runs it frame by frame, 60 to the
 * second, and reads the player's place and state. Where a short dip matters, values are sampled on
 * each frame or poll instead of only at the end. Build supplies the obstacles for the test that
 * walks over them.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Quillon;
using Quillon.Maths;

namespace Korvane.Scenarios.Bodies;

/// <summary>How moving feels, in figures.</summary>
public class WalkingTests
{
    /// <summary>
    /// The seconds are the time allowed to reach 85 % of the speed, 3.4 for a speed of 4; the full
    /// speed and the heading are checked a second later.
    /// </summary>
    [Theory]
    [InlineData("w", 4, 0, 0.45, Label = "jogs ahead")]
    [InlineData("d", 4, 90, 0.6, Label = "turns right on the way")]
    [InlineData("s", 4, 180, 0.7, Label = "turns round")]
    [InlineData("leftShift w", 8, 0, 0.75, Label = "sprints")]
    public void A_key_sets_the_player_going(string keys, float speed, float heading, double seconds)
    {
        using var gym = new Gym();
        gym.Hold(keys.Split(' '));
        // The player has to be moving after two frames, however long the full speed takes.
        gym.Frame(2);
        Assert.NotEqual(0, gym.Speed);

        gym.RunUntil(() => gym.Speed > speed * 0.85f, seconds);
        gym.Frame(60);

        Assert.Equal(speed, gym.Speed, 0.1f);
        Assert.Equal(0, Smooth.DeltaAngle(gym.Player.Transform.Euler.Y, heading), 2f);
    }

    [Theory]
    [InlineData("d", 90, 0.45)]
    [InlineData("s", 180, 0.65)]
    public void A_runner_turns_quickly_and_not_too_far(string key, float heading, double seconds)
    {
        using var gym = new Gym();
        gym.Hold("w");
        gym.Frame(90);
        gym.Release("w");
        gym.Hold(key);

        gym.RunUntil(() => Left() < 12, seconds);

        // Reaching the direction is not enough: for another second the player must stay within 12
        // degrees of it on either side.
        for (var i = 0; i < 60; i++)
        {
            gym.Frame();
            Assert.True(Left() < 12, "swings past its direction");
        }

        float Left() => MathF.Abs(Smooth.DeltaAngle(gym.Player.Transform.Euler.Y, heading));
    }

    [Theory]
    [InlineData("w", 1.1f)]
    [InlineData("leftShift w", 2.5f)]
    public void Letting_go_stops_within_a_few_steps(string keys, float metres)
    {
        using var gym = new Gym();
        gym.Hold(keys.Split(' '));
        gym.Frame(120);
        var place = gym.Place;
        gym.Release(keys.Split(' '));

        gym.RunUntil(() => gym.Doing == typeof(IdleState), 1);
        gym.Frame(20);

        Assert.Equal(0, gym.Speed, 0.01f);
        // The lower bound rules out stopping dead, the upper one sliding on.
        Assert.InRange(gym.Place.Z - place.Z, 0.2f, metres);
    }

    [Fact]
    public void A_leap_carries_a_sprinter_over_five_metres_and_on()
    {
        using var gym = new Gym();
        gym.Hold("leftShift", "w");
        gym.Frame(120);
        gym.Tap("space");
        var (start, top, slowest) = (gym.Place.Z, 0f, float.MaxValue);
        // Observe returns true and stands first, so each poll is sampled even while the state does
        // not match yet. The second wait goes on sampling, so the slowest moment includes the
        // landing.
        gym.RunUntil(() => Observe() && gym.Doing == typeof(LandingState), 1.5);
        var length = gym.Place.Z - start;
        gym.RunUntil(() => Observe() && gym.Doing == typeof(LocomotionState), 1);

        Assert.InRange(top, 0.9f, 1.1f);
        Assert.InRange(length, 5, 7);
        Assert.True(slowest > 5, $"is held up at {slowest:0.0} m/s");

        bool Observe()
        {
            (top, slowest) = (Math.Max(top, gym.Place.Y), Math.Min(slowest, gym.Speed));
            return true;
        }
    }

    [Fact]
    public void A_life_does_not_begin_with_a_fall()
    {
        using var gym = new Gym();
        var newcomer = gym.AddClient().LocalPlayer!.Object.Get<IPlayer>();
        // A change of state fails the test even if the player is idle again at the end.
        newcomer.ActionStateMachine!.Changed += static state => Assert.Fail($"begins with {state.Name}");
        gym.Frame(30);
        Assert.True(newcomer.ActionStateMachine.CurrentStateIs(typeof(IdleState)));
    }

    [Fact]
    public void Nobody_jumps_from_a_stand() // there is nothing to jump over
    {
        using var gym = new Gym();
        gym.Tap("space");
        gym.Frame(10);

        Assert.Equal(typeof(IdleState), gym.Doing);
    }

    [Theory]
    [InlineData("kerb", 0.15f)]
    [InlineData("stairs", 1.8f)]
    [InlineData("ramp", 2.5f)]
    [InlineData("low wall", 0.34f)]
    [InlineData("low wall", 0.34f, "leftShift w")]
    public void Kerbs_stairs_and_slopes_are_walked_up_and_down(string obstacle, float height, string keys = "w")
    {
        using var gym = new Gym(scene => Build(scene, obstacle));
        gym.Hold(keys.Split(' '));
        var (top, slowest, airborne) = (0f, float.MaxValue, 0);
        // The first second is not sampled, or the start from a standstill would count as being
        // held up.
        gym.Frame(60);
        // Ends past the obstacle at z = 20, or after 8 seconds if the player gets stuck.
        for (var i = 0; i < 60 * 8 && gym.Place.Z < 20; i++)
        {
            gym.Frame();
            top = Math.Max(top, gym.Place.Y);
            slowest = Math.Min(slowest, gym.Speed);
            airborne += gym.Player.Controller.IsGrounded ? 0 : 1;
        }

        // The highest point must match the obstacle, which shows that the player went over it
        // without hopping.
        Assert.Equal(height, top, 0.06f);
        Assert.Equal(0, gym.Place.Y, 0.02f);
        Assert.True(slowest > 1.5f, $"is held up at {slowest:0.0} m/s");
        Assert.True(airborne <= 2, $"loses the ground {airborne} times");
    }

    [Fact]
    public void Whoever_comes_aslant_gets_along_a_wall()
    {
        // The near face is at z = 5.5, and the wall is long enough that nobody reaches its end
        // during the test.
        using var gym = new Gym(scene => Gym.AddBox(scene, new(0, 1.5f, 6), new(200, 3, 1)));
        gym.Hold("w", "d");
        gym.Frame(240);
        var place = gym.Place;
        gym.Frame(60);

        Assert.InRange(gym.Place.Z, 4.8f, 5.3f);
        Assert.True(gym.Place.X - place.X > 1.5f, $"only {gym.Place.X - place.X:0.0} m in a second");
    }

    [Fact]
    public void A_wall_ends_the_way_and_is_no_treadmill()
    {
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 2, 6), new(20, 4, 1)));
        gym.Hold("w");
        gym.Frame(180);

        Assert.InRange(gym.Place.Z, 4.8f, 5.3f);
        // The key is still held, yet without headway the player must stand and not run on the
        // spot.
        Assert.Equal(typeof(IdleState), gym.Doing);

        gym.Release("w");
        gym.Hold("d"); // along the wall
        gym.Frame(90);
        Assert.True(gym.Place.X > 1);
    }

    [Theory]
    [InlineData(9.9f, Label = "the corner of a house, to the right")]
    [InlineData(-9.9f, Label = "to the left")]
    public void Whoever_stands_at_a_corner_gets_past_it(float aside)
    {
        // The box is 20 m wide, so a centre at 9.9 puts its edge at x = -0.1: it blocks the
        // straight way by only 10 cm.
        using var gym = new Gym(scene => Gym.AddBox(scene, new(aside, 2, 1.3f), new(20, 4, 2)));
        gym.Hold("w");
        gym.Frame(180);

        Assert.True(gym.Place.Z > 4, $"stands at {gym.Place}");
    }

    private static void Build(Scene scene, string obstacle)
    {
        switch (obstacle)
        {
            case "kerb":
                Gym.AddBox(scene, new(0, 0.075f, 8), new(20, 0.15f, 4));
                break;
            case "low wall":
                Gym.AddBox(scene, new(0, 0.17f, 8), new(20, 0.34f, 4));
                break;
            case "stairs":
                // Ten boxes share the centre z = 10. Each is 0.18 m higher and 0.6 m shorter than
                // the one before, which leaves steps 0.3 m deep on both sides and a top at 1.8 m.
                for (var i = 0; i < 10; i++)
                    Gym.AddBox(scene, new(0, (i + 1) * 0.09f, 10), new(20, (i + 1) * 0.18f, 10 - i * 0.6f));
                break;
            case "ramp":
                // Both ramps rise 2.5 m over 4.33 m, about 30 degrees, and meet the flat top
                // between z = 8 and 10.
                Gym.AddRamp(scene, new(0, 0, 3.67f), new(0, 2.5f, 8));
                Gym.AddRamp(scene, new(0, 0, 14.33f), new(0, 2.5f, 10));
                Gym.AddBox(scene, new(0, 1.25f, 9), new(20, 2.5f, 2));
                break;
        }
    }
}
