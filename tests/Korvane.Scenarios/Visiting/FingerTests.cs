/*
 * Checks that a player with a touch screen can reach the controls that are on show. Each test sets
 * the input device to touch, brings the game into some state through the scripted visit and then
 * asks the interface what lies under the middle of a button. A button counts as reachable if the
 * widget hit there is the button itself or something inside it, which AncestryOf finds by climbing
 * from the hit widget to its parents. The first test repeats this in several states and gathers
 * the failures; the others check walking and writing.
 */
using System.Numerics;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

/// <summary>The game in the hands of somebody without keys.</summary>
public sealed class FingerTests
{
    /// <summary>
    /// Faults are gathered and asserted once at the end, so a single run reports the covered
    /// buttons of all states. The round is made twice because pressing Apply in the layout editor
    /// may place the buttons anew.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768, Label = "on an old screen")]
    public void A_finger_reaches_all_that_it_sees_on_foot_at_the_wheel_and_as_a_passenger(int width, int height)
    {
        using var visit = new Visit();
        visit.Hands.Interface.ScreenSize = new(width, height);
        visit.Enter();
        var (vehicles, screens) = (visit.Get<IVehicleInteractionService>(), visit.Get<IViewService>());
        var faults = new List<string>();
        visit.Say("drive saffron");
        visit.RunUntil(() => vehicles.InVehicle);

        LookRound("as built");

        var editor = screens.GetViewProvider<ItemManagementViewProvider>();
        editor.Show();
        visit.See("_hudEditorApply");
        visit.Run(0.5);
        visit.Hands.Tap(visit.Hands.Find("_hudEditorApply")!);
        editor.Hide();

        LookRound("after Apply");
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        void LookRound(string when)
        {
            var shared = screens.GetViewProvider<SharedInputViewProvider>().View!;
            var (boarding, special) = (shared.BoardingButtons[0], shared.SpecialInteractionButtons[0]);
            Look("at the wheel");
            visit.Hands.Tap(special);
            // Waiting for the ring before escape makes sure that there is something to close; the
            // next look then checks the buttons after it.
            visit.RunUntil(() => screens.GetViewProvider<RadialMenuViewProvider>().IsReady);
            visit.Hands.Key("escape");

            Look("at the wheel again");
            // One boarding button serves for getting out and for getting in. The round ends at the
            // wheel, where it began, and the second round relies on that.
            visit.Hands.Tap(boarding);
            visit.RunUntil(() => !vehicles.InVehicle);
            Look("on foot");
            visit.Hands.Key("g");
            visit.RunUntil(() => vehicles.InVehicle);
            Look("as a passenger");
            visit.Hands.Tap(boarding);
            visit.RunUntil(() => !vehicles.InVehicle);
            Look("on foot again");
            visit.Hands.Tap(boarding);
            visit.RunUntil(() => vehicles.InVehicle);

            void Look(string where)
            {
                // Keys are pressed between the looks, so the device is set to touch again before
                // the buttons are collected.
                visit.Hands.Input.State.Device = InputDevice.Touch;
                visit.Run(1);
                visit.RunUntil(() => visit.Host.Scenes.Find<AlertElement>() is null); // on an old screen it lies on a button for its moment
                // AddRange runs the lazy query at once, so the hits belong to this state. A fault
                // ends, for example, with "on foot, after Apply".
                faults.AddRange(FindCovered(visit.Hands.Interface).Select(fault => $"{fault} {where}, {when}"));
            }
        }
    }

    [Fact]
    public void The_left_thumb_walks_also_from_the_small_map_and_a_tap_there_opens_the_menu()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Hands.Input.State.Device = InputDevice.Touch;
        visit.Run(0.5);
        var (map, place) = (visit.Host.Scenes.Find<MiniMapView>()!.Map, visit.Player!.Position);
        var thumb = map.Rect.ToWorld(map.Rect.Local.Center);

        // The frame in between lets the touch begin on the map before it moves. The finger then
        // stays 60 units up until the player has gone more than 3 units from the old place.
        visit.Hands.Input.State.Touch(1, FingerPhase.Began, thumb);
        visit.Hands.Frame();
        visit.Hands.Input.State.Touch(1, FingerPhase.Moved, thumb + new Vector2(0, 60));
        visit.RunUntil(() => Vector3.Distance(place, visit.Player.Position) > 3);
        visit.Hands.Input.State.Touch(1, FingerPhase.Ended, thumb + new Vector2(0, 60));
        visit.Run(0.5);

        visit.Hands.Tap(map);
        visit.See("_pauseContinue");
        Assert.Null(visit.Hands.Find("_keysOnFoot"));
    }

    [Fact]
    public void Whoever_writes_with_fingers_reaches_each_channel()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Hands.Input.State.Device = InputDevice.Touch;
        visit.RunUntil(() => visit.Hands.Find("_chatWrite") is not null);
        visit.Hands.Tap(visit.Hands.Find("_chatWrite")!);
        visit.RunUntil(() => visit.Host.Scenes.Find<ChatView>()!.IsWriting);
        var screens = visit.Hands.Interface;
        // A hit on a child of the channel button, such as its label, is as good as one on the
        // button.
        Assert.All(visit.Host.Scenes.FindAll<ChatTypeButton>().Where(static button => button.IsOn),
            button => Assert.Contains(button, AncestryOf(screens.HitTest(button.Rect.ToWorld(button.Rect.Local.Center)))));
    }

    private static IEnumerable<string> FindCovered(InterfaceSystem screens)
    {
        // Canvases in the world are left out, and nested ones are searched as children of their
        // root, so that no button is listed twice.
        var buttons = screens.Canvases.Where(static canvas => canvas is { IsRoot: true, IsInWorld: false })
            .SelectMany(static canvas => canvas.Object.FindAllInChildren<Widget>()).Where(static widget => widget is GameActionButton or Button && IsSeen(widget)).ToArray();
        // Without a lower bound, a filter that finds no buttons would let the test pass with
        // nothing checked.
        Assert.InRange(buttons.Length, 4, 40);
        foreach (var button in buttons)
        {
            var hit = screens.HitTest(button.Rect.ToWorld(button.Rect.Local.Center));
            if (!AncestryOf(hit).Contains(button))
                yield return $"{button.Object} lies below {hit?.Object}";
        }
    }

    /// <summary>
    /// One ancestor with an alpha of zero, or one that lets the pointer through, is enough to leave
    /// a button out.
    /// </summary>
    private static bool IsSeen(Widget button) => button.IsOn && AncestryOf(button).All(static widget => widget is { Alpha: > 0, BlocksPointer: true });

    /// <summary>
    /// Begins with the widget itself and yields nothing for null, so a button whose middle hits
    /// nothing is reported as covered too.
    /// </summary>
    private static IEnumerable<Widget> AncestryOf(Widget? widget)
    {
        for (; widget is not null; widget = widget.ParentWidget)
            yield return widget;
    }
}
