/*
 * Checks which scene a player ends up in when a scene with a Bootstrapper is loaded, with and
 * without a running network client. Both scenes carry the guard, so the load counter also shows
 * whether the Bootstrapper redirects once and then rests.
 */
using Korvane.Game.Infrastructure.Bootstrap;
using Quillon;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class BootstrapperTests
{
    [Theory]
    [InlineData("Street", false, "Bootstrap", Label = "nobody can play here without a connection")]
    [InlineData("Street", true, "Street")]
    [InlineData("Bootstrap", false, "Bootstrap")]
    public void Leads_to_the_start_panel(string scene, bool isConnected, string expected)
    {
        using var test = new TestHost();
        var loads = 0;
        foreach (var name in (string[])["Street", "Bootstrap"])
        {
            test.Host.Scenes.Define(name, built =>
            {
                loads++;
                var guard = new GameObject();
                guard.Add<Bootstrapper>();
                built.Add(guard);
            });
        }

        if (isConnected)
        {
            // Server and client share one in-memory network. The listener has to exist before
            // StartClient, and the client has to be started before the scene loads, because the
            // guard judges the connection from there.
            var network = new MemoryNetwork();
            var manager = new NetworkManager();
            network.CreateTransport().Listen(manager.Port);
            test.Host.Add(new NetworkClient(test.Host, network.CreateTransport(), new NetworkTemplates()));
            var persistent = new GameObject();
            persistent.Add(manager);
            test.Host.Scenes.Persistent.Add(persistent);
            manager.StartClient();
        }

        test.Host.Scenes.Load(scene);
        test.Frames(20);

        Assert.Equal(expected, test.Scene.Name);
        // A redirect costs one extra load; a third would mean that the guard also redirects from
        // its own target.
        Assert.Equal(scene == expected ? 1 : 2, loads);
    }
}
