/*
 * Shows what becomes of late replies to a player whose connection is gone. The server dismisses
 * the player, the city runs until their object has disappeared, and then a money reply, a balance
 * change, answers and a notice are tried on what is left. The outcomes, including messages of
 * exceptions, go to the test output and are not asserted.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests;

public sealed class GoneTests(ITestOutputHelper output)
{
    [Fact]
    public void Reply_to_somebody_who_has_left()
    {
        using var city = new TestCity();
        city.Enter(7);
        var player = city.Resolve<WorldPlayers>().FindCharacter(7)!;
        // Fetched while the player still has an object, to stand for code that has held on to the
        // provider across the departure.
        var money = player.Get<NetworkMoneyProvider>();
        using (city.World.Host.Enter())
            city.World.Host.Get<NetworkServer>().Dismiss(player.Connection, Korvane.Game.Infrastructure.Network.Disconnect.EDisconnectReason.ServerRestarting);
        city.Run(0.5);
        city.RunUntil(() => player.Object is null, 60);
        using var entered = city.World.Host.Enter();
        output.WriteLine($"here: {player.Object is not null}, others {city.Resolve<WorldPlayers>().All.Count}");
        output.WriteLine($"reply: {Record.Exception(() => money.Server.TargetTransferResult(true, 0, 0))?.Message ?? "harmless"}");
        output.WriteLine($"state: {Record.Exception(() => money.Server.CashBalance = 5)?.Message ?? "harmless"}");
        output.WriteLine($"answer: {player.Answer(new Refusal("_x"))} {player.Answer(null)}");
        output.WriteLine($"notice: {Record.Exception(() => player.Notify(ENotificationType.Log, "_x"))?.Message ?? "harmless"}");
    }
}
