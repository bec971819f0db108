using System.Numerics;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Documents;
using Korvane.LocalWorld.Papers;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.Travel;
using Quillon;

namespace Korvane.Scenarios.Visiting;

public sealed class PapersTests
{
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
            Assert.False(boris.Reads("Weapons licence"));
        }

        void Show(EDocsType type)
        {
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
                scope.Resolve<Travels>().Send(players.FindObject(boris.Client.LocalPlayer!.NetId)!, place + new Vector3(2, 0, 0));
            }

            using (anna.Host.Enter())
                anna.Run(3);
        }
    }
}
