using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld;

namespace Korvane.Scenarios.Visiting;

public sealed class VisitTests
{
    [Fact]
    public void Whoever_is_sent_away_or_not_let_in_reads_why_and_can_try_again()
    {
        var faults = new WorldFaults();
        using var visit = new Visit(faults);
        visit.Enter();
        Assert.Equal("Local Player", visit.Client.LocalPlayer!.Object.Name);

        visit.Say("kick Mind the gulls");
        visit.RunUntil(() => visit.IsInMenu);
        visit.RunUntil(() => visit.Reads("Mind the gulls"));

        foreach (var (refusal, text) in new[]
        {
            (EDisconnectReason.ServerFull, "This world is full"),
            (EDisconnectReason.VersionMismatch, "The game has a newer version"),
            (EDisconnectReason.Banned, "may not enter the city"),
        })
        {
            faults.Refusal = refusal;
            visit.Click("_lobbyPlay");
            visit.RunUntil(() => visit.Reads(text));
        }

        (faults.Refusal, faults.WithholdsSpawnOffers) = (null, true);
        visit.Click("_lobbyPlay");
        visit.RunUntil(() => visit.Reads("took too long to find you a place"));

        faults.WithholdsSpawnOffers = false;
        visit.Click("_lobbyPlay");
        visit.RunUntil(() => visit.Reads("Where you left off"));
        visit.Click("_spawnHere");
        visit.RunUntil(() => visit.Client.LocalPlayer is not null);
    }
}
