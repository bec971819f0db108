/*
 * Checks who gets the keys when screens open over one another. The street is reached when
 * Interface.KeyOwner is null, and the tests bring up the ring, chat, bag and other views in
 * various orders to see that escape, typing and the clean picture mode still work. Each test lets
 * the arrival settle before its first key.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class ScreenKeyTests
{
    [Fact]
    public void One_escape_leads_back_to_the_street_whatever_keys_came_before()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(3);
        visit.Read();

        // The empty entry is no key sequence: it puts the player into a car, so the three after it
        // are tried while driving.
        foreach (var keys in (string[])["tab i", "tab t", "t tab", "", "r i", "r tab", "tab r"]) // the ring and the radio make way, and the chat has more than its line
        {
            if (keys.Length == 0)
            {
                visit.Say("drive walnut");
                visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
                visit.Run(3);
                continue;
            }

            foreach (var key in keys.Split(' '))
            {
                visit.Hands.Key(key);
                visit.Run(1);
            }

            // Some screen must hold the keys first, otherwise finding none after escape would
            // prove nothing.
            Assert.NotNull(visit.Hands.Interface.KeyOwner);
            visit.Hands.Key("escape");
            visit.Run(1);
            Assert.True(visit.Hands.Interface.KeyOwner is null, $"after {keys} one screen is left");
        }
    }

    [Fact]
    public void Whoever_is_interrupted_in_the_middle_of_a_line_writes_on()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(3);
        visit.Read();
        visit.Hands.Key("t");
        visit.Run(0.5);
        // The letters S, o, u and p are typed with an interruption between each pair. Only if the
        // chat keeps its line and gets the keys back each time does "Soup" come out at the end.
        visit.Hands.Type("S");

        visit.Get<IViewService>().GetViewProvider<TicketPaymentViewProvider>().Show();
        visit.Click("_ticketRefuse");
        visit.Run(0.5);
        visit.Hands.Type("o");

        visit.Say("house 1"); // covers the chat
        visit.See("_homeLook");
        visit.Read();
        visit.Hands.Key("escape");
        visit.Run(0.5);
        visit.Hands.Type("u");

        visit.Say("ring 555101"); // and this lies beside it
        visit.See("_phoneCallsYou");
        visit.Read();
        // The call is ended with the last button in the view, so the order of its buttons matters
        // here.
        visit.Hands.Click(visit.Host.Scenes.Find<CallView>()!.Object.FindAllInChildren<Button>()[^1]);
        visit.Hands.Type("p");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("Soup"));
    }

    [Fact]
    public void Whoever_has_hidden_all_for_a_picture_sees_the_screen_that_opens_next()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Run(3);
        visit.Read();
        var screens = visit.Hands.Interface;
        foreach (var key in (string[])["escape", "i", "t", "tab", ""])
        {
            Hide();
            Assert.DoesNotContain(screens.LaidOut, static canvas => canvas is BaseView);

            if (key.Length > 0)
                visit.Hands.Key(key);
            else
                visit.Say("hit 200 firearm"); // nobody asked for this one
            visit.Run(3);
            Assert.True(screens.KeyOwner is not null, key);
            Hide(); // nobody stands frozen before a clean picture
            // Hiding while a screen has the keys must leave that screen laid out, else the player
            // would be stuck before something unseen.
            Assert.Contains(screens.KeyOwner, screens.LaidOut);
            visit.Hands.Key("escape");
            visit.Run(1);
        }

        // Alt is written to the state directly so that it stays down while v is pressed. It has to
        // be released again, or the keys that follow would be pressed along with it.
        void Hide()
        {
            visit.Hands.Input.State.Write("keyboard/leftAlt", 1);
            visit.Hands.Key("v");
            visit.Hands.Input.State.Write("keyboard/leftAlt", 0);
            visit.Run(0.5);
        }
    }
}
