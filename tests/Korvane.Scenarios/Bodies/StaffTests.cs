/*
 * Checks the two modes that a server administrator can switch on for a player: flying and watching
 * others. Orders go out from the server's NetworkAdminProvider, and the client's state, place and
 * camera show whether they were followed. Both tests end by switching the mode off and waiting for
 * the idle state on solid ground.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Scenarios.Bodies;

public class StaffTests
{
    [Fact]
    public void A_flyer_passes_through_walls_hangs_still_and_comes_down_on_the_roof()
    {
        // The block fills z = 10 to 110 up to a height of 20, so a flyer at z > 40 is 30 m inside
        // it.
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 10, 60), new(100, 20, 100)));
        var orders = gym.OnServer<NetworkAdminProvider>().Server;
        orders.TargetSetFly(true);
        gym.RunUntil(() => gym.Doing == typeof(GodModeState));
        gym.Hold("w");
        gym.RunUntil(() => gym.Place.Z > 40, 1);
        gym.Release("w");
        gym.Hold("space");
        gym.RunUntil(() => gym.Place.Y > 100, 4);
        gym.Hold("c"); // both cancel each other
        // Three frames let the last movement die away, since the places are then compared for
        // exact equality.
        gym.Frame(3);
        var place = gym.Place;
        gym.Frame(30);
        Assert.Equal(place, gym.Place);

        gym.Release("space", "c");
        orders.TargetSetFly(false);
        gym.RunUntil(() => gym.Doing == typeof(IdleState));

        Assert.Equal(20, gym.Place.Y, 0.03f);
        Assert.Equal(ECameraType.Player, gym.Service<ICameraService>().CurrentCameraType);
    }

    [Fact]
    public void A_watcher_hovers_over_whoever_is_named_and_lands_beside_the_last()
    {
        using var gym = new Gym();
        var orders = gym.OnServer<NetworkAdminProvider>().Server;
        var (first, second) = (Stranger(new(20, 0, 0)), Stranger(new(0, 0, -25)));

        orders.TargetBeginSpectateFollow(first.NetId);
        // The watcher hangs 5 m above the one who is watched.
        gym.RunUntil(() => Vector3.Distance(gym.Place, new(20, 5, 0)) < 0.05f);
        // Losing the target must not end the watching; the next order has to work from the same
        // state.
        first.Object.Destroy();
        gym.Frame(30);
        Assert.Equal(typeof(SpectateState), gym.Doing);

        orders.TargetBeginSpectateFollow(second.NetId);
        gym.RunUntil(() => Vector3.Distance(gym.Place, new(0, 5, -25)) < 0.05f);
        orders.TargetStopSpectate();
        gym.RunUntil(() => gym.Doing == typeof(IdleState) && gym.Place.Y < 0.03f);

        NetworkObject Stranger(Vector3 place) => gym.Server.Spawn((uint)ENetworkObject.Player, built => built.Object.Transform.Position = place);
    }
}
