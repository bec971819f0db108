using System.Numerics;
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class RingTests
{
    [Fact]
    public void Keys_alone_open_each_ring_and_choose_from_it()
    {
        using var visit = new Visit();
        visit.Enter();
        var (player, rings) = (visit.Player!, visit.Get<RadialMenuService>());

        Press("tab");
        visit.See("_ringBag");
        Choose("_ringGestures");
        Choose("_emote_wave");
        Assert.True(visit.Get<AnimationPlayingService>().IsPlaying);
        Assert.False(rings.IsOpen);

        visit.Say("join army");
        visit.Say("work army on");
        visit.Run(1);
        Press("tab");
        visit.See("_ringGuardStart"); // a soldier finds more on it
        Press("tab");

        visit.Say("car saffron");
        visit.RunUntil(() => visit.Host.Scenes.Find<IVehicle>() is { IsInitialized: true });
        var car = visit.Host.Scenes.Find<IVehicle>()!;
        var isLocked = car.NetworkVehicle.IsLocked;
        visit.RunUntil(() => Vector3.Distance(car.Transform.Position, player.Position) < 8);
        Press("x");
        Choose("_ringLock");
        visit.RunUntil(() => car.NetworkVehicle.IsLocked != isLocked);

        void Press(string key) => RingTests.Press(visit, key);

        void Choose(string key) => RingTests.Choose(visit, key);
    }

    private static void Press(Visit visit, string key)
    {
        visit.Read();
        visit.Hands.Key(key);
        visit.Read();
    }

    private static void Choose(Visit visit, string key)
    {
        for (var tries = 0; visit.Hands.Interface.Focus?.Object.FindInChildren<Label>()?.Text != visit.Host.Texts.Get(key); tries++)
        {
            Assert.True(tries < 20, $"No arrow leads to {key}");
            visit.Hands.Key("right");
        }

        Press(visit, "enter");
    }
}
