/*
 * Puts a box-shaped car into the gym and follows the player's action state when the two meet, once
 * with the car hitting somebody who stands and once with the player running into it.
 */
using Korvane.Game.Core.Player.Actions;
using Quillon;
using Quillon.Physics;

namespace Korvane.Scenarios.Bodies;

public class ImpactTests
{
    [Fact]
    public void Who_is_run_over_is_thrown_ahead_and_gets_up()
    {
        using var gym = new Gym();
        AddCar(gym, -8, new Body { Mass = 1_000, Drag = 1.5f }).Velocity = new(0, 0, 25);

        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 3);
        gym.RunUntil(() => gym.Doing == typeof(StandUpState), 10);
        // Taken the moment getting up begins, to measure both how far the blow has carried them
        // and whether they drift while rising.
        var lying = gym.Place;
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 5);

        Assert.True(lying.Z > 3);
        Assert.Equal(0, gym.Place.Y, 0.03f);
        Assert.True((gym.Place - lying).Length() < 1, "slides while getting up");
        Assert.True(gym.Player.Transform.Up.Y > 0.999f);
    }

    [Theory]
    [InlineData(0.5f, false, Label = "one that has just stopped and still sways")]
    [InlineData(3, true)]
    public void Who_runs_into_a_car_falls_only_if_it_drives(float speed, bool falls)
    {
        using var gym = new Gym();
        var car = AddCar(gym, 20, new Body { Mass = 1_800 });
        gym.Hold("leftShift", "w");

        var hasFallen = false;
        for (var frame = 0; frame < 240; frame++)
        {
            // Set anew each frame, so neither friction nor the collision can change the speed
            // under test.
            car.Velocity = new(0, 0, -speed); // driven
            gym.Frame();
            hasFallen |= gym.Doing == typeof(RagdollState);
        }

        Assert.Equal(falls, hasFallen);
        Assert.InRange(car.Position.Z - gym.Place.Z, float.MinValue, 4); // they have met
    }

    /// <summary>
    /// The box is 1.4 m high with its centre at 1 m, so it starts 0.3 m above the ground. The body
    /// is returned for the caller to set its velocity.
    /// </summary>
    private static Body AddCar(Gym gym, float ahead, Body body)
    {
        var car = new GameObject("Car") { Layer = Layers.Vehicles };
        car.Transform.Position = new(0, 1, ahead);
        Onlooker.Paint(car.Add(new BoxCollider { Size = new(1.8f, 1.4f, 4) }));
        gym.Host.Scenes.Active.Add(car);
        return car.Add(body);
    }
}
