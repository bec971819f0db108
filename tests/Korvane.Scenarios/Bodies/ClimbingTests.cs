/*
 * Lets a player walk or run at boxes of different heights and depths, jump, and checks what comes
 * of it: stepping up, vaulting, climbing, catching an edge or being stopped. Each scene is a Gym
 * with boxes across the Z axis, along which "w" moves the player. Tests wait for a place or a
 * state with RunUntil, whose condition often also records or asserts something on each check.
 */
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;

namespace Korvane.Scenarios.Bodies;

public class ClimbingTests
{
    [Theory]
    [InlineData(0.4f, 3, EParkourType.GetUp, 0.4f, Label = "onto what is just too high for a step")]
    [InlineData(1.2f, 0.3f, EParkourType.Vault, 0, Label = "a fence is vaulted")]
    [InlineData(1.5f, 0.3f, EParkourType.Vault, 0, Label = "so is the highest of the low ones")]
    [InlineData(1.2f, 3, EParkourType.GetUp, 1.2f, Label = "onto a wall to the chest")]
    [InlineData(2.2f, 3, EParkourType.ClimbUp, 2.2f, Label = "up a wall above the head")]
    public void Jumping_at_something_climbs_it(float height, float depth, EParkourType way, float ground)
    {
        // The box is shifted by half its depth, so that its near face is at Z 5 for each case and
        // the jump comes from the same distance of about 0.8 m.
        using var gym = new Gym(scene => Gym.AddBox(scene, new(0, height / 2, 5 + depth / 2), new(10, height, depth)));
        gym.Hold("w");
        gym.RunUntil(() => gym.Place.Z > 4.2f);
        gym.Release("w");
        gym.Tap("space");

        Assert.Equal(way, gym.Player.SyncClientData.ParkourType);
        var top = 0f;
        // top starts at 0 and only grows, so the first half is always true and just records the
        // highest point while waiting for the idle state.
        gym.RunUntil(() => (top = Math.Max(top, gym.Place.Y)) >= 0 && gym.Doing == typeof(IdleState));
        gym.Frame(30);

        Assert.Equal(typeof(IdleState), gym.Doing);
        Assert.Equal(ground, gym.Place.Y, 0.03f);
        Assert.True(gym.Place.Z > 5.2f);
        // A vault ends on the ground again, so the final height can't show whether the player went
        // over. For the fence of 1.2 m the peak has to exceed 0.48 m.
        Assert.True(top > height * 0.4f, $"passes through it, {top:0.00} m high");
    }

    [Fact]
    public void Who_leaps_at_a_high_edge_catches_it()
    {
        // The near face is at Z 10, so the jump at 8 starts 2 m before it. "w" is held until the
        // edge is caught.
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 1.6f, 12), new(10, 3.2f, 4)));
        gym.Hold("w");
        gym.RunUntil(() => gym.Place.Z > 8);
        gym.Tap("space");
        gym.RunUntil(() => gym.Player.SyncClientData.ParkourType == EParkourType.Grab, 1);
        gym.Release("w");
        gym.RunUntil(() => gym.Doing == typeof(IdleState));

        Assert.Equal(3.2f, gym.Place.Y, 0.03f);
    }

    [Fact]
    public void Who_vaults_a_fence_in_a_run_runs_on()
    {
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 0.5f, 8), new(10, 1, 0.2f)));
        gym.Hold("w");
        gym.RunUntil(() => gym.Place.Z > 7);
        gym.Tap("space");
        var slow = 0;
        // The comparison with 0 is always true and only makes the counting part of the condition.
        // Counted are checks beyond the fence, which ends at Z 8.1, at less than 1 m/s.
        gym.RunUntil(() => (slow += gym.Place.Z > 8.3f && gym.Speed < 1 ? 1 : 0) >= 0 && gym.Place.Z > 12);

        Assert.InRange(slow, 0, 12);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.1f)]
    public void A_leap_at_a_low_fence_ends_in_no_hanging(float height)
    {
        using var gym = new Gym(scene => Gym.AddBox(scene, new(0, height / 2, 12), new(10, height, 0.2f)));
        gym.Hold("w", "leftShift");
        gym.RunUntil(() => gym.Place.Z > 10.5f);
        gym.Tap("space");
        // The assertion sits inside the condition so that a grab is noticed at any moment of the
        // leap. Stopping before the fence ends the wait as well as getting past it.
        gym.RunUntil(() =>
        {
            Assert.NotEqual(EParkourType.Grab, gym.Player.SyncClientData.ParkourType);
            return gym.Place.Z > 13 || gym.Speed < 0.1f;
        });
    }

    [Theory]
    [InlineData(0.9f, 1.6f, Label = "through a window")]
    [InlineData(2.4f, 0.4f, Label = "through a ceiling")]
    public void Nobody_climbs_out_of_a_room(float sill, float above)
    {
        const float Wall = 5, Thick = 0.15f;
        using var gym = new Gym(scene =>
        {
            Gym.AddBox(scene, new(0, sill / 2, Wall + Thick / 2), new(10, sill, Thick));
            // The pane stands right behind the sill's wall and leaves its top free, a ledge 15 cm
            // deep that could tempt the climbing.
            Gym.AddBox(scene, new(0, sill + above / 2, Wall + Thick * 3 / 2), new(10, above, Thick)); // the pane
            // The ceiling's underside is at 2.5 m. In the second case the wall ends at 2.4 m, so
            // there is an edge but only 10 cm of room above it.
            Gym.AddBox(scene, new(0, 2.6f, 0), new(10, 0.2f, Wall * 2 + Thick * 4));
        });
        gym.Hold("w");
        gym.RunUntil(() => gym.Place.Z > 4.2f);
        for (var i = 0; i < 3; i++)
        {
            gym.Tap("space");
            gym.Frame(60);
        }

        Assert.True(gym.Place is { Y: < 1, Z: < Wall }, $"{gym.Doing.Name} at {gym.Place}");
    }

    [Fact]
    public void A_wall_of_four_metres_stops_everybody()
    {
        // The top is at 4 m, above the edge of 3.2 m that a leap can catch, and the near face is
        // at Z 5.
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 2, 6), new(10, 4, 2)));
        gym.Hold("w");
        gym.Frame(90);
        gym.Tap("space");
        gym.Frame(90);

        Assert.True(gym.Place is { Y: < 0.1f, Z: < 5 }, $"{gym.Doing.Name} at {gym.Place}");
    }
}
