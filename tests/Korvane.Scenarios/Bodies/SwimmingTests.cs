/*
 * Sends a player through water and checks when swimming begins and ends, how deep the body floats
 * and what it can climb out onto. Most tests use the pool from BuildPool, while the flight of
 * steps stands in a larger body of water of its own. Fill makes the water as a trigger volume, and
 * heights in the checks are given relative to Surface. A test first waits for SwimmingState and
 * presses its keys or measures after that, except where wading in is itself the subject.
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.WaterSystem;
using Quillon;
using Quillon.Physics;

namespace Korvane.Scenarios.Bodies;

public class SwimmingTests
{
    /// <summary>
    /// The pool's edge is 2 m high, so the water stands 0.1 m below it.
    /// </summary>
    internal const float Surface = 1.9f;

    [Fact]
    public void Wades_in_swims_across_and_climbs_out()
    {
        using var gym = new Gym(BuildPool);
        gym.Hold("w");
        gym.RunUntil(() => gym.Doing == typeof(SwimmingState), 8);
        Assert.InRange(gym.Place.Y, Surface - 1.6f, Surface - 1.2f);

        gym.Frame(90);
        // Taken after 90 frames, when the stroke is steady, as the measure for hurrying.
        var calm = gym.Speed;
        gym.Hold("leftShift");
        gym.Frame(90);
        Assert.InRange(calm, 1.5f, 2);
        Assert.True(gym.Speed > calm * 1.5f, "hurrying is no faster");
        Assert.InRange(gym.Place.Y, Surface - 1.4f, Surface - 1.1f); // the head stays above the surface

        // The far ramp ends at z = 40, so beyond 41 the player stands on the edge at height 2,
        // with the swimming flag and the lowered camera undone.
        gym.RunUntil(() => gym.Place.Z > 41, 10);
        Assert.Equal(2, gym.Place.Y, 0.05f);
        Assert.False(gym.Player.SyncClientData.IsSwimming);
        Assert.Equal(1.6f, gym.Player.CameraTarget.LocalPosition.Y, 0.01f);
    }

    [Fact]
    public void Who_falls_from_a_tower_goes_under_and_swims_on()
    {
        using var gym = new Gym(BuildPool);
        gym.Player.Transform.Position = new(0, 6.5f, 25);
        gym.RunUntil(() => gym.Doing == typeof(SwimmingState), 3);
        var deepest = float.MaxValue;
        // The comparison with 100 holds from the first measurement on; it is there to note the
        // lowest point at each poll, and it has to come first so that it is evaluated each time.
        gym.RunUntil(() => (deepest = Math.Min(deepest, gym.Place.Y)) < 100 && gym.Player.SyncClientData.SwimmingState == ESwimmingState.Swimming, 5);
        gym.Hold("w");
        gym.Frame(90);

        Assert.True(deepest < Surface - 1.2f, $"only {Surface - deepest:0.0} m deep");
        Assert.True(gym.Speed > 1.5f);
    }

    [Fact]
    public void Who_is_interrupted_in_deep_water_swims_on()
    {
        using var gym = new Gym(BuildPool);
        gym.Player.Transform.Position = new(0, Surface - 1.3f, 22);
        gym.RunUntil(() => gym.Doing == typeof(SwimmingState), 3);
        // No frame runs between this call and the next check, so the player is seen outside the
        // swimming state before the water takes hold again.
        gym.Player.ActionStateMachine!.TryEnterMotionStates(); // as after an electric shock
        Assert.NotEqual(typeof(SwimmingState), gym.Doing);
        gym.Frame(60);
        Assert.Equal(typeof(SwimmingState), gym.Doing);
        Assert.InRange(gym.Place.Y, Surface - 1.4f, Surface - 1.1f);
    }

    /// <summary>
    /// Depth is how far the step's top lies below the surface: 0.1 gives a top at 1.8 m, -0.3 one
    /// at 2.2 m, and -0.8 a wall up to 2.7 m.
    /// </summary>
    [Theory]
    [InlineData(0.1f, true)]
    [InlineData(0.9f, true)]
    [InlineData(-0.3f, true)]
    [InlineData(-0.8f, false)]
    public void Gets_onto_a_step_at_the_surface_but_up_no_wall(float depth, bool isAshore)
    {
        using var gym = new Gym(scene =>
        {
            BuildPool(scene);
            Gym.AddBox(scene, new(0, (Surface - depth) / 2, 28), new(20, Surface - depth, 4));
        });
        gym.Player.Transform.Position = new(0, Surface - 1.3f, 22);
        gym.RunUntil(() => gym.Doing == typeof(SwimmingState), 3);
        gym.Hold("w");
        gym.Frame(240);

        // The step's front is at z = 26, so getting past it means having climbed up.
        Assert.Equal(isAshore, gym.Place.Z > 26);
        Assert.True(isAshore || gym.Place.Y < Surface - 1.2f, "climbs out of the water at a wall");
    }

    [Theory]
    [InlineData("d")]
    [InlineData("d", "w")]
    public void Gets_onto_a_flight_of_steps_from_the_side(params string[] keys)
    {
        using var gym = new Gym(static scene =>
        {
            // The side edge is at x = -10, 3 m from the start. At z = 22.6 the ramp is about 1.36
            // m high, roughly half a metre under water; at z = 20 it is still below the ground,
            // and the second key leads up along it.
            Gym.AddRamp(scene, new(0, -0.2f, 20), new(0, 4, 27)); // 20 m wide
            Fill(scene, new(60, Surface, 60));
        });
        gym.Player.Transform.Position = new(-13, Surface - 1.3f, keys.Length > 1 ? 20 : 22.6f);
        gym.RunUntil(() => gym.Doing == typeof(SwimmingState), 3);
        gym.Hold(keys);
        gym.Frame(400);

        Assert.True(gym.Place.X > -9 && gym.Place.Y > 0.8f, $"swims on at {gym.Place}");
    }

    /// <summary>Up onto the edge of a pool, down into it, and out at its far end.</summary>
    internal static void BuildPool(Scene scene)
    {
        // The edge runs from z = 6 to 10, the ramps slope down to the ground at 16 and up again
        // from 34 to 40, and the water fills the 30 m between.
        Gym.AddBox(scene, new(0, 1, 8), new(20, 2, 4));
        Gym.AddRamp(scene, new(0, 0, 2), new(0, 2, 6));
        Gym.AddRamp(scene, new(0, 0, 16), new(0, 2, 10));
        Gym.AddRamp(scene, new(0, 0, 34), new(0, 2, 40));
        Gym.AddBox(scene, new(0, 1, 45), new(20, 2, 10));
        Fill(scene, new(20, Surface, 30));
    }

    /// <summary>
    /// The centre is fixed at z = 25 and half the surface height, so a size with Surface as its
    /// height fills from the ground up to the surface.
    /// </summary>
    private static void Fill(Scene scene, Vector3 size)
    {
        var water = new GameObject("Water") { Layer = Layers.Trigger };
        water.Transform.Position = new(0, Surface / 2, 25);
        Onlooker.Paint(water.Add(new BoxCollider { IsTrigger = true, Size = size }));
        water.Add<WaterTrigger>();
        scene.Add(water);
    }
}
