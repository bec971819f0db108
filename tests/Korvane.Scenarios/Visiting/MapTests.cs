using Korvane.Game.UI.Map.PathService;

namespace Korvane.Scenarios.Visiting;

public sealed class MapTests
{
    [Fact]
    public void Who_picks_the_café_on_the_map_is_led_there_and_sees_the_flag_go()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        visit.Hands.Key("m");
        visit.See("_mapTitle");
        visit.Read();
        visit.ClickText("Café");
        visit.RunUntil(() => visit.Reads("The Third Gull"));
        visit.Click("_mapRoute");
        visit.See("_mapRouteEnd");
        visit.Hands.Key("m");
        visit.RunUntil(() => visit.Hands.Find("_mapTitle") is null);

        var paths = visit.Get<MapPathService>();
        visit.RunUntil(() => paths.GetPath<AutoPath>() is { IsRoadExist: true });
        visit.Say("tp cafe_1"); // the way itself is walked by the tests of routes
        visit.RunUntil(() => paths.GetPath<AutoPath>() is null);
    }

    [Fact]
    public void Escape_leads_from_the_map_to_where_it_was_opened()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        visit.Hands.Key("m");
        visit.See("_mapStreet");
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Hands.Find("_mapStreet") is null);
        visit.Run(1);
        Assert.Null(visit.Hands.Find("_pauseContinue"));

        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
        visit.Click("_mapTitle");
        visit.See("_mapStreet");
        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
    }
}
