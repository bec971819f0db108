using Korvane.Game;
using Korvane.Game.Infrastructure.Network.Disconnect;

namespace Korvane.Scenarios.Visiting;

public sealed class VisitTests
{
    [Fact]
    public void A_newcomer_gets_into_the_city_and_reads_why_it_sent_them_home()
    {
        using var visit = new Visit();
        visit.Enter();
        Assert.Equal("Local Player", visit.Client.LocalPlayer!.Object.Name);

        visit.Say("kick Mind the gulls");
        visit.RunUntil(() => visit.Host.Scenes.Active is { Name: Constants.Scene.Menu, IsLoaded: true });
        visit.RunUntil(() => visit.Reads("Mind the gulls"));
    }
}
