/*
 * Checks the map and the line that leads a player to a place: how a way is set, cleared, replaced
 * and finished, and which one shows when several compete. Most tests enter the city, set ways
 * through MapSystem, a quest, a job or the map screen, and then read the result from
 * MapPathService. AutoPath is the route picked on the map, while NavigationPath carries quests,
 * jobs and markers. Much of this settles some time after the command, so the tests let the visit
 * run or wait for a condition before they assert.
 */
using System.Numerics;
using Korvane.Content.Jobs;
using Korvane.Content.Map;
using Korvane.Game.Meta.Quest;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Menu.Settings.Configs;
using Korvane.Game.UI.Menu.Settings.Views.Other;
using Korvane.Game.UI.Phone;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class MapTests
{
    [Fact]
    public void Who_picks_the_café_on_the_map_is_led_there_and_sees_the_flag_go()
    {
        using var visit = new Visit();
        visit.Enter();
        ChooseCafé(visit);
        visit.Hands.Key("m");
        visit.RunUntil(() => visit.Hands.Find("_mapTitle") is null);

        var paths = visit.Get<MapPathService>();
        // The path can be there before its road is, so the wait asks for both.
        visit.RunUntil(() => paths.GetPath<AutoPath>() is { IsRoadExist: true });
        visit.Say("tp cafe_1"); // the way itself is walked by the tests of routes
        visit.RunUntil(() => paths.GetPath<AutoPath>() is null);
    }

    /// <summary>
    /// Covers a clear straight after opening: the click follows the key with no wait for the title
    /// in between.
    /// </summary>
    [Fact]
    public void A_route_can_be_cleared_as_soon_as_the_map_opens()
    {
        using var visit = new Visit();
        visit.Enter();
        ChooseCafé(visit);
        visit.Hands.Key("m");
        visit.RunUntil(() => visit.Hands.Find("_mapTitle") is null);
        visit.Hands.Key("m");
        visit.Click("_mapRouteEnd");
        // Asserted without a wait: the path must be gone as soon as the click is done.
        Assert.Null(visit.Get<MapPathService>().GetPath<AutoPath>());
        visit.RunUntil(() => visit.Hands.Find("_mapRouteEnd") is null); // and there is no way to oneself
    }

    [Fact]
    public void Kinds_of_places_are_named_in_the_language_that_was_chosen_meanwhile()
    {
        using var visit = new Visit();
        visit.Enter();
        var settings = visit.Get<IOtherSettingsService>();
        // Flips between the two choices: 0 becomes 1 and 1 becomes 0.
        settings.ChangeLocalization(1 - settings.GetValue(EOtherSettingsDropdownType.Localization));
        visit.RunUntil(() => visit.Host.Texts.Current!.Code == "ru");
        visit.Read();

        visit.Hands.Key("m");
        visit.RunUntil(() => visit.Reads("Банк"));
        // The old name must have gone as well, or the list would mix two languages.
        Assert.False(visit.Reads("Bank"));
    }

    [Fact]
    public void A_taxi_driver_can_be_told_the_place_to_which_a_way_is_shown_already()
    {
        using var visit = new Visit();
        visit.Enter();
        ChooseCafé(visit);
        // The goal is noted before the request because the route is gone by the end. Starting from
        // zero makes an answer that never came fail the comparison.
        var (goal, chosen) = (visit.Get<MapPathService>().GetPath<AutoPath>()!.TargetPosition, Vector3.Zero);

        visit.Get<SetMapPointService>().RequestSetPoint((_, place) => chosen = place);
        visit.See("_mapChooseHint");
        visit.Click("_mapChoose");

        // Height is left out, since the two places need to agree on the ground plane alone.
        Assert.Equal((goal.X, goal.Z), (chosen.X, chosen.Z));
        Assert.Null(visit.Get<MapPathService>().GetPath<AutoPath>());
    }

    [Fact]
    public void Whoever_reads_a_message_is_still_asked_for_a_place_afterwards_and_may_say_no()
    {
        using var visit = new Visit();
        visit.Enter();
        // A list rather than a flag, so that an answer given too early or given twice shows up.
        var answers = new List<bool>();
        visit.Get<SetMapPointService>().RequestSetPoint((isPicked, _) => answers.Add(isPicked));
        visit.See("_mapChooseHint");
        visit.Say("sms Where are you?");
        visit.Click("_noticeOpen");
        visit.RunUntil(() => visit.Reads("Where are you?"));
        visit.Run(0.5);
        // The first Escape must close the message and leave the question open; the second, further
        // down, is the one that says no.
        visit.Hands.Key("escape");
        visit.See("_mapChooseHint");
        Assert.Empty(answers);

        visit.Run(0.5);
        visit.Hands.Key("escape");
        visit.Run(1);
        // Exactly one answer, and a negative one, after the extra run in which a second could have
        // come.
        Assert.Equal([false], answers);
        Assert.False(visit.Reads(visit.Host.Texts.Get("_mapChooseHint")));
    }

    [Fact]
    public void Who_is_called_to_a_fight_is_led_there_by_Enter()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("join gang3 1");
        visit.Say("capture 3");
        visit.RunUntil(() => visit.Reads("You have two minutes"));
        visit.Run(1);
        visit.Hands.Key("enter");

        var there = Territories.All.Single(static territory => territory.Id == 3).Centre;
        // The centre of a territory is flat, so its Y is compared with the Z of the goal.
        visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition is { } goal && (goal.X, goal.Z) == (there.X, there.Y));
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
        // Gives a pause menu that opens late the time to appear, so the assertion doesn't pass too
        // soon.
        visit.Run(1);
        Assert.Null(visit.Hands.Find("_pauseContinue"));

        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
        // Now the map is opened out of the pause menu, so the same key must lead back there and
        // not to the street.
        visit.Click("_mapTitle");
        visit.See("_mapStreet");
        visit.Hands.Key("escape");
        visit.See("_pauseContinue");

        visit.Click("_menuQuit");
        visit.See("_popUpYes");
    }

    /// <summary>
    /// Differs from the standing player in the test before: there quitting brings up a question,
    /// here the click alone must end the program.
    /// </summary>
    [Fact]
    public void Whoever_lies_on_the_ground_is_asked_nothing_and_can_quit_all_the_same()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("knock");
        visit.See("_deathCallAmbulance");
        visit.Read();
        visit.Hands.Key("escape");
        visit.Click("_menuQuit");
        visit.RunUntil(() => visit.Host.App.IsQuitting);
    }

    [Fact]
    public void A_gamepad_closes_the_menu_as_it_opened_it_and_finds_the_way_on_first()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        // The second round begins after the focus was left on the quit button, and must find it on
        // the first button again.
        for (var i = 0; i < 2; i++)
        {
            visit.Hands.Pad("start");
            visit.RunUntil(() => (visit.Hands.Interface.Focus as Button)?.Label?.Key == "_pauseContinue");
            // Five steps lead from the first button to the last one checked, so a change to the
            // menu's entries may need another count here.
            for (var down = 0; down < 5; down++)
                visit.Hands.Pad("dpadDown");
            Assert.Equal("_menuQuit", (visit.Hands.Interface.Focus as Button)?.Label?.Key);
            visit.Hands.Pad("start");
            visit.RunUntil(() => visit.Hands.Find("_pauseContinue") is null);
            // The press that closed the menu mustn't open it again a moment later.
            visit.Run(1);
            Assert.Null(visit.Hands.Find("_pauseContinue"));
        }
    }

    [Fact]
    public void The_line_leads_to_the_sunset_early_for_whoever_asks_and_goes_after_it()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("time 0.5");
        visit.Say("quest lighthouse");
        visit.Run(2);
        // Having the quest isn't enough at this hour; the line comes once the player asks for it
        // below.
        Assert.Null(Way());

        visit.Get<QuestService>().RequestGps("lighthouse");
        visit.Run(2);
        Assert.NotNull(Way());
        visit.Say("time 0.75");
        visit.Run(2);
        Assert.NotNull(Way());
        // The way still stands at 0.75 and must be gone after 0.8, so its end lies between the
        // two.
        visit.Say("time 0.8");
        visit.RunUntil(() => Way() is null);

        Vector3? Way() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition;
    }

    [Fact]
    public void After_an_errand_or_a_stroll_the_line_leads_to_the_task_again()
    {
        using var visit = new Visit();
        visit.Enter();
        var start = visit.Player!.Position;
        // The errand lies 25 to the side while the task keeps the X of the start, so comparing X
        // is enough to tell which of them the line leads to.
        var (task, errand) = (start + new Vector3(0, 0, 300), start + new Vector3(25, 0, 0));
        visit.Get<MapSystem>().AddTaskPath(task);
        visit.Get<MapSystem>().AddNavigationMarkerPath(errand);
        Assert.Equal(errand.X, Way()?.X);

        // Standing on the errand's goal finishes it, and the task, which was kept underneath,
        // takes the line back.
        visit.Player.Transform.Position = errand;
        visit.RunUntil(() => Way()?.X == task.X);

        visit.Say("job taxi");
        visit.Run(0.5);
        // Sets and removes a marker while a job runs. The line mustn't fall back to the task then,
        // because the job still holds it until it is given up.
        visit.Get<MapSystem>().AddNavigationMarkerPath(start);
        visit.Get<MapSystem>().RemoveNavigationPath();
        visit.Run(0.5);
        Assert.Null(Way()); // the next stop is told soon
        visit.Say("job off");
        visit.RunUntil(() => Way()?.X == task.X);

        visit.Get<MapSystem>().AddTaskPath(errand);
        visit.Run(0.5);
        Assert.Null(Way()); // the player stands there
        // A task whose goal is underfoot shows no line but isn't forgotten: 25 units away it is
        // shown again.
        visit.Player.Transform.Position = start;
        visit.RunUntil(() => Way()?.X == errand.X);

        visit.Get<MapSystem>().RemoveTaskPath();
        Assert.Null(Way());

        Vector3? Way() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition;
    }

    [Fact]
    public void The_line_belongs_to_what_has_begun_last_in_whatever_order_the_rest_ends()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.RunUntil(() => Way() is not null);
        // The line that stands on entering is the oldest one here, and the last step expects it
        // back.
        var errand = Way();

        visit.Say("job lorry");
        visit.RunUntil(() => Way() is { } place && place != errand);
        visit.Say("job porter");
        // The port's goal is recognised by lying within 1 of a starting point in its table, as any
        // of them may be the one given.
        visit.RunUntil(() => Way() is { } place && PortTable.Config.JobsInfo[0].StartPoints.Any(load => Vector3.Distance(load.Point.Position, place) < 1));
        visit.Run(1);
        Assert.Single(visit.Host.Scenes.FindAll<DestinationPointer>()); // the port's own, since the line brings none

        var quay = Way();
        visit.Say("job lorry");
        // A plain inequality would also accept a moment without any line, so the pattern demands a
        // place first.
        visit.RunUntil(() => Way() is { } place && place != quay);
        var lorry = Way();
        Assert.NotEqual(errand, lorry);
        visit.Say("field");
        // No line at all would do here too; what matters is that the lorry's has ended.
        visit.RunUntil(() => Way() != lorry);
        visit.Run(1);
        // After the extra run the first errand must still not have come back, since something
        // newer has begun.
        Assert.NotEqual(errand, Way());

        visit.Say("job lorry");
        // Nearness is enough: the new job needn't name exactly the place of the former one.
        visit.RunUntil(() => Way() is { } place && Vector3.Distance(place, lorry!.Value) < 100);
        visit.Say("shock 1"); // whoever falls drives no more
        // With the later claims ended, the line is the one noted on entering.
        visit.RunUntil(() => Way() == errand);

        Vector3? Way() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition;
    }

    [Fact]
    public void The_last_corner_before_a_goal_can_be_seen_on_the_small_map()
    {
        const float Signs = 26; // canvas units that the player and the flag cover of the line
        using var visit = new Visit();
        visit.Enter();
        visit.Say("tp garage_1");
        visit.Read();
        Vector3 behindWorkshop = new(-3272, 7.5f, -1131);
        visit.Get<MapSystem>().AddNavigationMarkerPath(behindWorkshop);

        var (paths, map) = (visit.Get<MapPathService>(), visit.Host.Scenes.Find<MiniMapView>()!.Map.Signs);
        // More than two points means at least one corner between the start and the goal.
        visit.RunUntil(() => paths.GetPath<NavigationPath>() is { Points.Count: > 2 });
        // The length is the distance of the goal on the small map from the middle of the
        // projection. Above 52 units, part of the line shows between the two signs.
        visit.RunUntil(() => map.Project(behindWorkshop).Length() > 2 * Signs);

        visit.Get<MapSystem>().RemoveNavigationPath();
        // The same place must now lie within 26 units, so the map has gone back to a wider view
        // once no way needs the close one.
        visit.RunUntil(() => map.Project(behindWorkshop).Length() < Signs);
    }

    [Fact]
    public void The_maps_key_opens_it_also_from_a_screen_that_has_set_a_way()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 });
        visit.Hands.Key("m");
        visit.Run(1);
        // Without a way, the map's key does nothing while the phone is open.
        Assert.NotNull(visit.Host.Scenes.Find<PhoneView>());

        // Setting a way is what changes the key's meaning: the next press opens the map and the
        // phone goes.
        visit.Get<MapSystem>().AddNavigationMarkerPath(visit.Player!.Position + new Vector3(0, 0, 300));
        visit.Hands.Key("m");
        visit.See("_mapStreet");
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);
    }

    [Fact]
    public void The_way_to_a_home_can_be_cleared_and_leads_to_the_task_again()
    {
        using var visit = new Visit();
        visit.Enter();
        var (marks, paths) = (visit.Get<MapSystem>(), visit.Get<MapPathService>());
        visit.RunUntil(() => paths.GetPath<NavigationPath>() is not null);
        visit.Read();
        visit.Say("realtor");
        visit.RunUntil(() => visit.Reads("Nook"));
        visit.ClickText("Nook");
        visit.Click("_realtorDetails");
        visit.Click("_realtorWay");
        // The way to the home has to cover the task first, or clearing it would prove nothing.
        Assert.NotEqual(marks.TaskGoal, paths.GetPath<NavigationPath>()?.TargetPosition);

        visit.Read();
        visit.Hands.Key("escape");
        visit.Read();
        visit.Hands.Key("m");
        visit.Click("_mapRouteEnd");
        visit.RunUntil(() => paths.GetPath<NavigationPath>()?.TargetPosition == marks.TaskGoal);
    }

    /// <summary>
    /// Lays two ways over the task, first to the spot noted as car and then to the start. Passing
    /// the first spot must settle it for good, so reaching the start uncovers the task and not the
    /// spot already visited.
    /// </summary>
    [Fact]
    public void Nobody_is_led_back_to_where_they_have_been_on_the_way_to_a_chosen_place()
    {
        using var visit = new Visit();
        visit.Enter();
        var (marks, paths) = (visit.Get<MapSystem>(), visit.Get<MapPathService>());
        visit.RunUntil(() => paths.GetPath<NavigationPath>() is not null);
        var start = visit.Player!.Position;
        visit.Say("tp bank_1");
        visit.Run(1);
        var car = visit.Player!.Position;
        visit.Say("tp licence_1");
        visit.Run(1);
        marks.AddNavigationMarkerPath(car);
        marks.AddChosenPath(start);

        visit.Say("tp bank_1");
        visit.Run(1);
        // Standing at the earlier spot must not disturb the way that was chosen later.
        Assert.Equal(start, paths.GetPath<NavigationPath>()?.TargetPosition);
        // The coordinates are rounded to whole units, so 12.4 becomes 12 and the player lands up
        // to half a unit off on each axis.
        visit.Say($"tp {start.X:0} {start.Z:0}");
        visit.RunUntil(() => paths.GetPath<NavigationPath>() is { } path && path.TargetPosition != start);
        Assert.Equal(marks.TaskGoal, paths.GetPath<NavigationPath>()?.TargetPosition);
    }

    /// <summary>
    /// The task's goal moves by itself as the player does, and such a change must not push aside
    /// the way that the player chose.
    /// </summary>
    [Fact]
    public void A_chosen_place_is_not_forgotten_when_another_cash_machine_is_the_nearest()
    {
        using var visit = new Visit();
        visit.Enter();
        var (marks, paths, start) = (visit.Get<MapSystem>(), visit.Get<MapPathService>(), visit.Player!.Position);
        visit.Say("quest wages");
        visit.Say("tp licence_1");
        visit.Run(2);
        var machine = marks.TaskGoal;
        marks.AddChosenPath(start);

        visit.Say("tp bank_1");
        // Waits until the goal has really changed, since the chosen way is only put to the test
        // after that.
        visit.RunUntil(() => marks.TaskGoal is { } nearest && nearest != machine);
        Assert.Equal(start, paths.GetPath<NavigationPath>()?.TargetPosition);
        // With the choice removed, the line must lead to the present goal, not to the one noted
        // earlier.
        marks.RemoveChosenPaths();
        visit.RunUntil(() => paths.GetPath<NavigationPath>()?.TargetPosition == marks.TaskGoal);
    }

    [Fact]
    public void Whoever_asks_for_the_way_to_their_car_gets_it_instead_of_a_chosen_one_also_when_it_has_rolled_a_little()
    {
        using var visit = new Visit();
        visit.Enter();
        var (marks, paths, quests) = (visit.Get<MapSystem>(), visit.Get<MapPathService>(), visit.Get<QuestService>());
        visit.Say("quest kettle");
        visit.Run(1);
        quests.RequestGps(quests.ActiveNodeKey);
        visit.RunUntil(() => marks.TaskGoal is not null);
        // Covers the way to the car, so the second request has something to replace.
        marks.AddChosenPath(visit.Player!.Position + Vector3.UnitZ * 300);
        using (visit.World.Enter())
        {
            // Reaches past the interface into the world's own services. Single fails unless this
            // player has exactly one car.
            var (garages, players) = (visit.World.Scopes.Newest.Resolve<Garages>(), visit.World.Scopes.Newest.Resolve<WorldPlayers>());
            var car = garages.StateOf(garages.Of(players.All[0].Holder).Single());
            // One unit is enough to make the car's place differ from the goal of the first
            // request, so a repeated request can't count on an equal position.
            car.Place = new(car.Place.Position + Vector3.UnitX, car.Place.Rotation);
        }

        quests.RequestGps(quests.ActiveNodeKey);
        visit.RunUntil(() => paths.GetPath<NavigationPath>()?.TargetPosition == marks.TaskGoal);
    }

    /// <summary>
    /// Leaves the map open with the route set, so callers who need the street press the key
    /// themselves. Waiting for the button that ends a route makes sure there is one.
    /// </summary>
    private static void ChooseCafé(Visit visit)
    {
        visit.Read();
        visit.Hands.Key("m");
        visit.See("_mapTitle");
        visit.Read();
        visit.ClickText("Café");
        visit.RunUntil(() => visit.Reads("The Third Gull"));
        visit.Click("_mapRoute");
        visit.See("_mapRouteEnd");
    }
}
