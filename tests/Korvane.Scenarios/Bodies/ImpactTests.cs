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
        var car = new GameObject("Car") { Layer = Layers.Vehicles };
        car.Transform.Position = new(0, 1, -8);
        Onlooker.Paint(car.Add(new BoxCollider { Size = new(1.8f, 1.4f, 4) }));
        gym.Host.Scenes.Active.Add(car);
        car.Add(new Body { Mass = 1_000, Drag = 1.5f }).Velocity = new(0, 0, 25);

        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 3);
        gym.RunUntil(() => gym.Doing == typeof(StandUpState), 10);
        var lying = gym.Place;
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 5);

        Assert.True(lying.Z > 3);
        Assert.Equal(0, gym.Place.Y, 0.03f);
        Assert.True((gym.Place - lying).Length() < 1, "slides while getting up");
        Assert.True(gym.Player.Transform.Up.Y > 0.999f);
    }
}
