namespace Korvane.Scenarios.Visiting;

public sealed class NewcomerTests
{
    [Fact]
    public void A_newcomer_clicks_and_types_the_way_into_the_city_and_finds_it_again_with_one_click()
    {
        using var visit = new Visit();

        visit.Click("_introductionAgree");
        visit.Click("_welcomePlay");
        visit.See("_registerTitle");
        visit.Fill("ada_lark", "ada@korvane.test");
        visit.See("_registerPasswordTitle");
        visit.Fill("nine bowls", "nine bowls");
        visit.See("_lobbyNameTitle");
        visit.Fill("Ada", "Lark");
        visit.Click("_creationDone");
        visit.Click("_spawnHere");
        visit.RunUntil(() => visit.Client.LocalPlayer is not null);

        visit.Say("kick Lunch");
        visit.Click("_lobbyPlay");
        visit.See("_spawnHere");
    }

    [Fact]
    public void A_link_takes_whoever_may_watch_to_the_world_that_it_names()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("kick Lunch");
        visit.See("_lobbyPlay");

        visit.Host.App.ReportLink("korvane://spectate?server=9&order=5");
        visit.RunUntil(() => visit.Reads("can't be reached"));

        visit.Host.App.ReportLink("korvane://spectate?server=1&order=5");
        visit.See("_spawnHere");
    }
}
