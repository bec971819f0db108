/*
 * Plays the driving test and the showing of papers by keys and clicks, and checks the outcome on
 * the screen and, for the driving licence, in the world's own records. The first test has one
 * visitor who leaves, returns and passes. The second has two visitors in one world, where Meet
 * must prepare licence and place before Show sends a request, and each one's steps run inside that
 * one's Host.Enter().
 */
using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Documents;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Players;

namespace Korvane.Scenarios.Visiting;

public sealed class PapersTests
{
    [Fact]
    public void Whoever_passes_the_driving_test_may_drive_and_whoever_leaves_may_try_again()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("exam drive");
        visit.RunUntil(() => visit.Reads("The driving test"));
        visit.Run(0.5);
        visit.Hands.Key("escape"); // another time
        visit.RunUntil(() => !visit.Reads("The driving test"));
        visit.Run(0.5);
        // Leaving must not count as passing, and the same line has to start the test a second
        // time.
        Assert.False(MayDrive());

        visit.Say("exam drive");
        visit.RunUntil(() => visit.Reads("The driving test"));
        visit.Run(0.5);
        visit.Hands.Key("enter");
        visit.Say("sms Is it hard?");
        visit.Click("_noticeOpen");
        visit.RunUntil(() => visit.Reads("Is it hard?"));
        visit.Run(0.5);
        visit.Hands.Key("escape"); // and the question is still there
        visit.Run(0.5);
        // The loop knows no right answers: it presses 1, 2, 3, 1 and so on, confirming each, until
        // the licence is printed. Should thirty tries not do, the wait for MayDrive below brings
        // it to light.
        for (var i = 0; i < 30 && !visit.Reads("Licence printed"); i++)
        {
            visit.Hands.Key($"{i % 3 + 1}");
            visit.Hands.Key("enter");
            visit.Run(0.1);
        }

        visit.RunUntil(MayDrive);
        visit.Hands.Key("enter");
        visit.RunUntil(() => !visit.Reads("Licence printed"));

        bool MayDrive()
        {
            using (visit.World.Enter())
            {
                var scope = visit.World.Scopes.Newest;
                // Taking the first player is enough because only one visitor is in this world.
                return scope.Resolve<Licences>().Has(scope.Resolve<WorldPlayers>().All.First(), ELicense.DriverB);
            }
        }
    }

    [Fact]
    public void Papers_are_read_by_whoever_agrees_and_licences_stand_in_them()
    {
        using var anna = new Visit();
        using var boris = new Visit(anna);
        using (anna.Host.Enter())
            anna.Enter();
        using (boris.Host.Enter())
            boris.Enter();
        Meet();

        // The refusal comes first: Anna is told so herself, whereas the passport below puts a
        // question to Boris.
        Show(EDocsType.OfficerCard);
        anna.RunUntil(() => anna.Reads("Only members of a faction"));

        Show(EDocsType.Profile);
        boris.RunUntil(() => boris.Reads("wants to show you their passport"));
        using (boris.Host.Enter())
            boris.Click("_popUpYes");
        boris.RunUntil(() => boris.Host.Scenes.Find<Game.UI.Docs.DocsView>() is { Visible: true });
        using (boris.Host.Enter())
        {
            boris.Click("_docsLicences");
            boris.Run(0.2);
            Assert.True(boris.Reads("Fishing licence"));
            // Meet gave only the fishing licence, so this line shows that the page lists what is
            // held and not all there is.
            Assert.False(boris.Reads("Weapons licence"));
            boris.Click("_docsMedicine");
            boris.RunUntil(() => boris.Reads("The holder gets a bed"));
            Assert.Null(boris.Hands.Find("_docsArmyTicket"));
        }

        void Show(EDocsType type)
        {
            // Boris is looked up among the objects Anna's client knows, which throws if he isn't
            // there yet; the three seconds in Meet give him time to appear.
            using (anna.Host.Enter())
                anna.Get<IDocumentsService>().SendRequestShowDocs(anna.Client.Objects[boris.Client.LocalPlayer!.NetId].Object.Get<IPlayer>(), type);
        }

        void Meet()
        {
            using (anna.World.Enter())
            {
                var scope = anna.World.Scopes.Newest;
                var (players, place) = (scope.Resolve<WorldPlayers>(), anna.Player!.Position);
                scope.Resolve<Licences>().Give(players.FindObject(anna.Client.LocalPlayer!.NetId)!, ELicense.Fishing);
                // Puts Boris 2 beside Anna, so that he is near enough to be shown papers.
                scope.Resolve<Travels>().Send(players.FindObject(boris.Client.LocalPlayer!.NetId)!, place + new Vector3(2, 0, 0));
            }

            using (anna.Host.Enter())
                anna.Run(3);
        }
    }
}
