/*
 * Drives the interface through a visit as a player would, with clicks, keys and chat commands, and
 * checks what then stands on the screen. One test removes a button in the layout editor and takes
 * that back from another page. The other goes through notices, alerts, questions, the pointer and
 * gestures in a single visit, so its steps depend on the earlier ones having left the screen.
 */
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.Effects;
using Korvane.Game.UI.ItemViewManagement;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Scenarios.Visiting;

public sealed class HudTests
{
    [Fact]
    public void A_button_that_was_removed_by_mistake_comes_back_on_its_own_page()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Get<IViewService>().GetViewProvider<ItemManagementViewProvider>().Show();
        visit.See("_hudEditorApply");
        visit.Run(0.5);
        visit.Hands.Click("_hudEditorDrive");
        // The button has to be lit at the start, or its being lit at the end would prove nothing
        // about the undo.
        var button = visit.Host.Scenes.FindAll<Item>().First(static item => item is { IsOn: true, Creator.Map: EViewMap.Vehicle });
        visit.Hands.Click(button);
        visit.Click("_hudEditorRemove");
        // Leaving the vehicle page first gives the second half of the assertion its meaning: the
        // undo must bring back both the button and the page it belongs to.
        visit.Hands.Click("_hudEditorWalk");
        visit.Hands.Click("_hudEditorUndo");
        Assert.Equal((true, EViewMap.Vehicle), (button.IsOn, visit.Host.Scenes.Find<ItemManagementView>()!.Map));
    }

    [Fact]
    public void The_world_tells_announces_asks_and_points_the_way_and_the_player_waves()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.RunUntil(() => visit.Reads("Ferry Square") && visit.Reads("ID: 1") && visit.Reads("$"));

        visit.See("_alertWelcome");

        visit.Say("notice 2 The soup is ready");
        visit.RunUntil(() => visit.Reads("The soup is ready"));
        visit.Say("alert Storm");
        visit.See("_alertStorm");

        visit.Say("hit 20 melee");
        visit.RunUntil(() => visit.Host.Scenes.Find<DamageIndicator>() is not null);

        Answer("popup confirm", "_popUpYes", "The table heard: True");
        Answer("popup confirm", "_popUpNo", "The table heard: False");
        Answer("popup payment", "_popUpCard", "The table heard: Bank");
        // Two notices are sent ahead of the question so that there is something to wait behind.
        // The answer "42" has to be on the screen while "A letter" is not yet.
        visit.Say("notice 1 Payday");
        visit.Say("notice 1 A letter");
        visit.Say("popup number");
        visit.See("_popUpDone");
        visit.Run(0.5);
        visit.Hands.Type("42");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("The table heard: 42"));
        Assert.False(visit.Reads("A letter")); // an answer to what was typed doesn't wait for it

        visit.Say("popup confirm"); // nobody answers: that is a no, and the question goes
        visit.See("_popUpYes");
        visit.RunUntil(() => visit.Hands.Find("_popUpYes") is null);

        visit.Say("pointer far");
        visit.RunUntil(() => visit.Host.Scenes.Find<DestinationPointer>() is not null);

        visit.Host.Scopes.Newest.Resolve<AnimationPlayingService>().OpenAnimationWindow();
        visit.Click("_emote_greetings");
        visit.Click("_emote_wave");
        visit.See("_emoteStop");
        visit.Run(0.5);
        // Escape has to end the gesture, which shows in the stop button going away.
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Hands.Find("_emoteStop") is null);

        // Puts a question by command, presses one of its buttons and waits until the world repeats
        // the answer it got, such as "The table heard: Bank" for the card.
        void Answer(string question, string button, string expected)
        {
            visit.Say(question);
            visit.Click(button);
            visit.RunUntil(() => visit.Reads(expected));
            visit.RunUntil(() => !visit.Reads(expected)); // a notice that says the same again would be dropped
        }
    }
}
