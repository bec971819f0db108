/*
 * Checks when the lessons for a newcomer appear, give way, return and count as learnt. The tests
 * recognise a lesson by a piece of its text and start from a visit that is taught; Steps holds the
 * three on foot in the order they come. Many of them prove an absence: they run for some seconds,
 * see that the text isn't there, then remove the obstacle and wait for it. Those lengths are tied
 * to the lessons' own delays and have to change with them.
 */
using System.Numerics;
using Korvane.Game.UI.Tutorial;
using Korvane.Plan;

namespace Korvane.Scenarios.Visiting;

public sealed class LessonTests
{
    private const string Pumps = "Stop beside a pump";

    /// <summary>
    /// The order matters: tests take the first and second entry by index, and the helpers skip them
    /// from top to bottom. Closing is the key that shuts what Key has opened, null where nothing
    /// has to be shut.
    /// </summary>
    private static readonly (string Text, ETutorialZone Zone, string Key, string? Closing)[] Steps =
    [
        ("You are the arrow", ETutorialZone.MiniMap, "m", "m"),
        ("what people around you say", ETutorialZone.Chat, "t", "escape"),
        ("it stands in the ring", ETutorialZone.RadialClose, "tab", null),
    ];

    [Theory]
    [InlineData(true, Label = "by keys alone")]
    [InlineData(false, Label = "by mouse alone")]
    public void A_newcomer_is_shown_around(bool isByKeys)
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        foreach (var (text, zone, key, closing) in Steps)
        {
            // Waits for the view as well as the text, since the mouse case needs the view to find
            // the zone it clicks.
            visit.RunUntil(() => visit.Host.Scenes.Find<TutorialView>() is { IsVisible: true } && visit.Reads(text));
            visit.Run(0.3);
            if (isByKeys)
                visit.Hands.Key(key);
            else
                visit.Hands.Click(visit.Host.Scenes.Find<TutorialView>()!.GetZone(zone)!);
            visit.Run(1);
            // By keys the closing key does it; by mouse the map and the chat each need their own
            // way out. The ring's step takes none of these branches in either case.
            if (closing is not null && isByKeys)
                visit.Hands.Key(closing); // what the key has opened
            else if (zone == ETutorialZone.MiniMap)
                visit.Click("_mapStreet"); // the large map is open
            else if (zone == ETutorialZone.Chat)
                ClickBesideEverything(visit); // or the player would go on writing
        }

        visit.RunUntil(() => visit.Host.Scenes.Find<TutorialView>() is null or { IsVisible: false });
        Assert.True(visit.Get<TutorialProgress>().IsPlayerDone());
        // The lessons on foot must not mark those at the wheel as done.
        Assert.False(visit.Get<TutorialProgress>().IsVehicleDone());
    }

    [Fact]
    public void A_lesson_makes_room_for_the_ring_and_ends_with_Esc()
    {
        var (first, second) = (Steps[0].Text, Steps[1].Text);
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.RunUntil(() => visit.Reads(first));
        visit.Run(0.3);
        visit.Hands.Key("tab");
        visit.Run(1);
        // The ring covers the lesson without finishing it, so the same one has to return when the
        // ring closes.
        Assert.False(visit.Reads(first));

        visit.Hands.Key("escape"); // which the ring hears
        visit.RunUntil(() => visit.Reads(first));
        visit.Run(0.3);
        visit.Hands.Key("tab");
        visit.Run(1);
        Assert.False(visit.Reads(first));

        // This time the ring is closed by its own key. The Escape that follows finds only the
        // lesson on the screen and ends it, which brings the second.
        visit.Hands.Key("tab");
        visit.RunUntil(() => visit.Reads(first));
        visit.Run(0.3);
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Reads(second));
    }

    [Fact]
    public void Whoever_has_read_the_map_is_in_the_street_for_a_while_before_the_next_lesson()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
        visit.Run(0.3);
        // The key the lesson asks for opens the map, and the same key closes it ten seconds later.
        // The next lesson must still be missing four seconds after that and come only then.
        visit.Hands.Key("m");
        visit.Run(10);
        visit.Hands.Key("m");
        visit.Run(4);
        Assert.False(visit.Reads(Steps[1].Text));
        visit.RunUntil(() => visit.Reads(Steps[1].Text));
    }

    [Fact]
    public void A_lesson_waits_for_whoever_looks_round_first()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        // Fifteen seconds in all, but with no pause longer than one second, so the lesson must
        // need a longer rest than that.
        for (var i = 0; i < 10; i++)
        {
            visit.Hands.Input.State.Write("gamepad/rightStick", new Vector2(0.5f, 0));
            visit.Run(0.5);
            visit.Hands.Input.State.Write("gamepad/rightStick", Vector2.Zero); // to see what is there
            visit.Run(1);
            Assert.False(visit.Reads(Steps[0].Text));
        }

        // A deflection of 0.05 has to pass for rest, while the 0.5 above counts as looking round.
        visit.Hands.Input.State.Write("gamepad/rightStick", new Vector2(0.05f, 0)); // worn sticks never rest at zero
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
    }

    [Fact]
    public void A_lesson_waits_for_whoever_reads_the_menu_first()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
        visit.Run(10);
        Assert.False(visit.Reads(Steps[0].Text));
        // Were this Escape heard by the lesson too, the first one would be over before it was
        // seen, and the wait below would not find it.
        visit.Hands.Key("escape"); // for the menu, not for the lesson
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
    }

    [Fact]
    public void Over_and_between_lessons_a_message_and_the_menu_hear_their_keys()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
        visit.Say("sms Are you there?");
        visit.See("_noticeOpen");
        visit.Run(0.5);
        // The message lies over the lesson, so Enter must go to the message and open it.
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("Are you there?"));
        visit.Run(0.5);
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Reads(Steps[0].Text)); // nobody has read it yet
        visit.Run(0.3);

        // Ends the first lesson by opening the map, then closes it. One second later no lesson is
        // up yet, and Escape has to reach the pause menu.
        visit.Hands.Key("m");
        visit.Run(1);
        visit.Hands.Key("m");
        visit.Run(1);
        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
    }

    [Fact]
    public void The_first_lesson_waits_until_the_bag_is_closed()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.Hands.Key("i");
        visit.RunUntil(() => visit.Hands.Find("_bagTitle") is not null);
        // Eight seconds with the bag open stand for any length of time: the lesson may come only
        // after the second press closes it.
        visit.Run(8);
        Assert.False(visit.Reads(Steps[0].Text));

        visit.Hands.Key("i");
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
    }

    [Fact]
    public void No_lesson_lies_below_the_list_of_taxi_calls_nor_goes_with_the_key_that_closes_it()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.Say("agl 2");
        visit.Say("job taxi");
        visit.Say("drive walnut");
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
        visit.Run(0.3);
        visit.Hands.Key("x");
        visit.ChooseOnRing("_ringTaxi");
        visit.See("_taxiCalls");
        visit.Run(5);
        // The lesson was already on the screen before the list opened, so it has to step aside and
        // not merely wait.
        Assert.False(visit.Reads(Steps[0].Text));

        // One press closes the list and must not finish the lesson as well, which is why the first
        // one is expected again and not the second.
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
    }

    [Fact]
    public void On_foot_a_lesson_waits_until_one_stands()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        // Sixteen legs of 0.7 s make about eleven seconds without a stop. The keys run forward,
        // right, back and left, so four legs lead back to about where they began.
        for (var i = 0; i < 16; i++) // in a circle, where nothing is in the way
        {
            var key = "wdsa"[i % 4].ToString();
            visit.Hands.Input.State.Key(key, true, default);
            visit.Run(0.7);
            visit.Hands.Input.State.Key(key, false, default);
            Assert.False(visit.Reads(Steps[0].Text), $"while running {key}");
        }

        visit.RunUntil(() => visit.Reads(Steps[0].Text));
    }

    [Fact]
    public void Whoever_walks_on_has_sent_the_lesson_away_and_can_look_round_until_it_returns()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        // Walking off after one second brings the same lesson back; after four it counts as read
        // and the next one comes. The time needed for reading therefore lies between the two.
        foreach (var (seconds, next) in (ReadOnlySpan<(double, int)>)[(1, 0), (4, 1)]) // the second time it could be read
        {
            visit.RunUntil(() => visit.Reads(Steps[0].Text));
            // The lesson shows the cursor. It has to be hidden again once the lesson is gone, or
            // the player could not look round with the mouse.
            Assert.True(visit.Hands.Input.State.CursorVisible);
            visit.Run(seconds);
            visit.Hands.Input.State.Key("s", true, default);
            visit.RunUntil(() => !visit.Reads(Steps[0].Text));
            visit.Run(0.3);
            Assert.False(visit.Hands.Input.State.CursorVisible);
            visit.Hands.Input.State.Key("s", false, default);
            visit.RunUntil(() => visit.Reads(Steps[next].Text));
        }
    }

    [Fact]
    public void Nothing_grows_dark_while_the_hands_are_full()
    {
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        visit.Say("carry 381");
        visit.Run(8);
        // While something is carried the lesson must not come at all; once the hands are free it
        // does, and the second half begins with it on the screen.
        Assert.False(visit.Reads(Steps[0].Text));

        visit.Say("carry off");
        visit.RunUntil(() => visit.Reads(Steps[0].Text));
        visit.Say("spot 1");
        visit.See("_offerFish");
        visit.Run(1);
        visit.Hands.Key("e");
        visit.See("_offerReelIn");
        // Here the lesson is already up when the line is cast, so it has to go and then stay away
        // for as long as the fishing lasts.
        visit.RunUntil(() => !visit.Reads(Steps[0].Text));
        visit.Run(3);
        Assert.False(visit.Reads(Steps[0].Text));
    }

    [Fact]
    public void A_lesson_about_the_pumps_ends_when_the_car_leaves_them_and_returns_until_it_could_be_read()
    {
        using var visit = new Visit(isTaught: true);
        LearnToDrive(visit);
        // One second at the first station is too short to have read the lesson, so it returns at
        // the second, where six seconds are enough. The check at the top of the loop proves that
        // the first visit didn't count.
        foreach (var (station, seconds) in (IEnumerable<(string, double)>)[("gas_station_1", 1), ("gas_station_2", 6)])
        {
            Assert.False(visit.Get<TutorialProgress>().IsRefuelingDone());
            var place = Places.Named(station).Position;
            visit.Say(FormattableString.Invariant($"tp {place.X} {place.Y} car"));
            visit.RunUntil(() => visit.Reads(Pumps));
            visit.Run(seconds);
            Assert.True(visit.Reads(Pumps));

            // Moves the car 200 units along X, away from the pumps, which must take the lesson
            // from the screen.
            visit.Say(FormattableString.Invariant($"tp {place.X + 200} {place.Y} car"));
            visit.RunUntil(() => visit.Host.Scenes.Find<TutorialView>() is null or { IsVisible: false });
        }

        Assert.True(visit.Get<TutorialProgress>().IsRefuelingDone());
    }

    [Theory]
    [InlineData(false, Label = "before the lesson comes")]
    [InlineData(true, Label = "by the key in the lesson, after a look at the price")]
    public void Whoever_has_filled_up_is_told_nothing_more_about_the_pumps(bool isByLesson)
    {
        using var visit = new Visit(isTaught: true);
        LearnToDrive(visit);
        // A nearly empty tank and some cash make sure that there is something to fill and the
        // means to pay for it.
        visit.Say("fuel 10");
        visit.Say("money 2000");
        var place = Places.Named("gas_station_1").Position;
        visit.Say(FormattableString.Invariant($"tp {place.X} {place.Y} car"));
        visit.Accept("_offerRefuel");
        if (isByLesson)
        {
            visit.See("_pumpFull");
            // Only looking at the price is not filling up, so the lesson still comes after the
            // window is closed. Its key then opens the pump again.
            visit.Hands.Key("escape");
            visit.RunUntil(() => visit.Reads(Pumps));
            visit.Run(0.3);
            visit.Hands.Key("e");
        }

        visit.Click("_pumpFull");
        visit.Click("_popUpCash");
        // Looks ten times a second for six seconds, so that a lesson which shows up only briefly
        // is caught as well.
        for (var i = 0; i < 60; i++)
        {
            visit.Run(0.1);
            Assert.False(visit.Reads(Pumps));
        }

        Assert.True(visit.Get<TutorialProgress>().IsRefuelingDone());
    }

    [Fact]
    public void At_the_wheel_a_lesson_waits_until_the_car_stands()
    {
        const string Speed = "Your speed";
        using var visit = new Visit(isTaught: true);
        visit.Enter();
        // The lessons on foot come first, so they are sent away before the one about speed can
        // appear.
        foreach (var (text, _, _, _) in Steps)
            Skip(visit, text);
        visit.Say("drive kettle");
        visit.RunUntil(() => visit.Reads(Speed));

        visit.Hands.Input.State.Key("w", true, default);
        visit.RunUntil(() => !visit.Reads(Speed));
        visit.Run(1);
        // A second of driving shows that the lesson stays away while the car moves and doesn't
        // just flicker.
        Assert.False(visit.Reads(Speed));

        visit.Hands.Input.State.Key("w", false, default);
        visit.Hands.Input.State.Key("space", true, default);
        // The same deflection holds a lesson back on foot, but must not do so in a parked car.
        // Space stays down to keep the car braked.
        visit.Hands.Input.State.Write("gamepad/rightStick", new Vector2(0.5f, 0)); // whoever has parked may look round
        visit.RunUntil(() => visit.Reads(Speed));
    }

    /// <summary>
    /// Enters and sends away the five lessons that come before the one about the pumps, three on
    /// foot and two in the car. It has to be the first call on a new visit, as it does the entering
    /// itself.
    /// </summary>
    private static void LearnToDrive(Visit visit)
    {
        visit.Enter();
        foreach (var (text, _, _, _) in Steps)
            Skip(visit, text);
        visit.Say("drive kettle");
        Skip(visit, "Your speed");
        Skip(visit, "Five stations");
    }

    /// <summary>
    /// Ends a lesson with Escape after it has stood for a moment. The text must be the one due
    /// next, because the wait looks for nothing else.
    /// </summary>
    private static void Skip(Visit visit, string text)
    {
        visit.RunUntil(() => visit.Reads(text));
        visit.Run(0.3);
        visit.Hands.Key("escape");
    }

    /// <summary>
    /// Clicks a fixed point on the screen that has to stay free of anything clickable. The button
    /// is held for a tenth of a second, so that press and release are separate events.
    /// </summary>
    private static void ClickBesideEverything(Visit visit)
    {
        visit.Hands.Move(900, 300);
        visit.Hands.Press(true);
        visit.Run(0.1);
        visit.Hands.Press(false);
    }
}
