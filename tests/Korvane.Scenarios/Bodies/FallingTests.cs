using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.PlayerEffects;

namespace Korvane.Scenarios.Bodies;

public class FallingTests
{
    [Fact]
    public void A_shock_throws_down_and_lets_get_up()
    {
        using var gym = new Gym();
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 0.5);
        gym.Frame(120);
        Assert.True(gym.Player.Ragdoll.Hips.Position.Y < 0.4f, "still stands");
        Assert.Equal(typeof(RagdollState), gym.Doing);

        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStopShock();
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 4);
        gym.Frame(10);
        Assert.Equal(0, gym.Place.Y, 0.03f);
        Assert.Equal(1, gym.Player.Transform.Up.Y, 0.001f);
        Assert.True(gym.Place.Length() < 2.5f, $"wakes up at {gym.Place}");
    }

    [Theory]
    [InlineData(3, false, Label = "lands on the feet")]
    [InlineData(9, true, Label = "crashes, and gets up by itself")]
    public void Height_decides_how_a_fall_ends(float height, bool crashes)
    {
        using var gym = new Gym();
        gym.Player.Transform.Position = new(0, height, 0);
        gym.Frame(30);
        gym.RunUntil(() => gym.Doing == (crashes ? typeof(RagdollState) : typeof(LandingState)), 3);
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 10);

        Assert.Equal(0, gym.Place.Y, 0.03f);
    }

    [Fact]
    public void A_blow_makes_reel_but_not_fall()
    {
        using var gym = new Gym();
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetFlinch(gym.Player.Forward);
        gym.RunUntil(() => gym.Doing == typeof(FlinchState), 0.5);
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 1.5);
    }
}
