/*
 * Checks how a visit begins and ends: coming in, being sent away, being refused and trying again.
 * Both tests play a whole Visit and cause trouble through console lines or the WorldFaults object
 * handed to the world.
 */
using System.Collections.Concurrent;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.LocalWorld;
using Quillon.Scopes;

namespace Korvane.Scenarios.Visiting;

public sealed class VisitTests
{
    [Fact]
    public void The_order_of_lines_in_lists_of_services_means_nothing()
    {
        // Services are read from the end of their lists in the game and in the world. Whatever
        // depends on their order would fail on the way in, on the way out or on the way back.
        using var visit = new Visit(isBackwards: true);
        visit.Enter();
        visit.Say("health 40");
        visit.Say("drop Back in a minute");
        visit.RunUntil(() => visit.IsInMenu);
        visit.Enter(); // what the world remembers of somebody is put back part by part

        // A merge of two lists may leave a line twice.
        foreach (var scope in (Scope[])[visit.Host.Scopes.Newest, visit.World.Scopes.Newest])
            Assert.Distinct(scope.EntryPoints.Select(static service => service.GetType()));
    }

    [Fact]
    public void Whoever_is_sent_away_or_not_let_in_reads_why_and_can_try_again()
    {
        // Kept here because the world reads it while running: each refusal set below applies to
        // the next attempt.
        var faults = new WorldFaults();
        using var visit = new Visit(faults);
        var log = new ConcurrentQueue<string>();
        visit.Host.Log.Written += entry => log.Enqueue(entry.Text + entry.Stack);
        visit.World.Log.Written += entry => log.Enqueue(entry.Text + entry.Stack);
        visit.Enter();
        Assert.Equal("Local Player", visit.Client.LocalPlayer!.Object.Name);

        visit.Say("drop Mind the gulls");
        visit.RunUntil(() => visit.IsInMenu);
        visit.RunUntil(() => visit.Reads("Mind the gulls"));

        foreach (var (refusal, text) in new[]
        {
            (EDisconnectReason.ServerFull, "This world is full"),
            (EDisconnectReason.VersionMismatch, "A new version of the game is out"),
            (EDisconnectReason.AuthFailed, "didn't recognise you"),
            (EDisconnectReason.Banned, "can't enter the city"),
        })
        {
            faults.Refusal = refusal;
            visit.Click("_lobbyPlay");
            visit.RunUntil(() => visit.Reads(text));
        }

        visit.Say("fault rubbish");
        visit.Click("_lobbyPlay");
        visit.RunUntil(() => visit.Reads("No connection"));

        visit.Say("fault no-offer");
        visit.Click("_lobbyPlay");
        visit.RunUntil(() => visit.Reads("took too long to find you a place"));

        // Lifts what "fault no-offer" brought about, so that this attempt gets through to the
        // choice of a place.
        faults.WithholdsSpawnOffers = false;
        visit.Click("_lobbyPlay");
        visit.RunUntil(() => visit.Reads("Where you left off"));
        visit.Click("_spawnHere");
        // Also stops if the curtain opens too early, and the assertion then fails at once instead
        // of after a long wait.
        visit.RunUntil(() => visit.Client.LocalPlayer is not null || !visit.Get<ICurtainService>().IsShown);
        Assert.NotNull(visit.Client.LocalPlayer); // until then a curtain hides the empty city

        var account = visit.Host.Scopes.Newest.Resolve<AccountPersistentService>();
        // Covers all that game and world have logged since the start, refusals and stack traces
        // included.
        Assert.DoesNotContain(log, line => line.Contains(account.Token) || line.Contains(account.Password));
    }
}
