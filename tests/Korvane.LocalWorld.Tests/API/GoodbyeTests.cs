/*
 * Checks that a player's client hears ServerRestarting when its world is disposed. The world runs
 * over a real UDP port, and the test steps only the client's frames. The local functions Join and
 * RunUntil share the variable ada, so a second try replaces the client for both.
 */
using Korvane.Content.Traffic;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Quillon.Network;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.API;

public sealed class GoodbyeTests
{
    [Fact]
    public async Task A_world_that_ends_tells_those_who_play()
    {
        await SharedCity.PrepareAsync(); // this world lives in real time, and would let its guest wait for the plan
        using var folder = new TempFolder();
        var world = LocalWorldHost.Start(new LocalWorldOptions { DataFolder = folder.Path, IsInhabited = false });
        var token = await world.Host.Call(() => TestCity.Register(world.Host, characterId: 1));
        var ada = Join();
        RunUntil(() =>
        {
            if (!ada.Client.IsActive) // on a busy machine the first try may run out of time
            {
                ada.Client.Host.Dispose();
                ada = Join();
            }

            return ada.Client.IsAuthenticated;
        });

        // Runs on another thread, because the client must keep getting frames to hear the goodbye.
        // It is awaited below, before the folder is deleted.
        var end = Task.Run(world.Dispose);
        RunUntil(() => !ada.Client.IsActive);

        Assert.True(ada.Reason.TryConsume(out var reason, out _));
        Assert.Equal(EDisconnectReason.ServerRestarting, reason);
        await end;
        ada.Client.Host.Dispose();

        Citizen Join() => new(new UdpTransport(), world.Host.Get<NetworkServer>().Port, folder.Path, 1, token);

        void RunUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
        {
            Thread.Sleep(5);
            ada.Client.Host.Frame(0.005);
            return condition();
        }, TimeSpan.FromMinutes(2)));
    }
}
