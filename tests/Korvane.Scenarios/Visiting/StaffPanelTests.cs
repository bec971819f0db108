/*
 * Plays the staff panel, the sky clock and the console as a player meets them, through keys,
 * clicks and the text on screen. The first Visit makes the world, and visits built from it join
 * that same world, so what one player does has to travel before another can read it. That is why
 * steps on one side are followed by RunUntil on the other, which lets time pass until the
 * condition holds. The tests share no state, since each builds its own visits.
 */
using Korvane.Game.Core.SkySystem;
using Korvane.Game.Core.Teleport;
using Korvane.Game.UI.Notification;
using Quillon.Rendering;

namespace Korvane.Scenarios.Visiting;

public sealed class StaffPanelTests
{
    /// <summary>All three by mouse and keyboard.</summary>
    [Fact]
    public void A_report_brings_an_offender_into_a_cell_and_its_author_an_answer()
    {
        using var staff = new Visit();
        staff.Enter();
        // Using declarations are disposed in reverse order, so the two guests leave before the
        // staff visit whose world they joined.
        using var offender = new Visit(staff);
        offender.Enter();
        using var author = new Visit(staff);
        author.Enter();

        author.Read();
        author.Hands.Key("escape");
        author.Click("_pauseReport");
        author.See("_reportTitle");
        author.Hands.Type("Somebody drives through my kitchen");
        author.Click("_reportSend");
        author.RunUntil(() => author.Reads("Report sent"));

        staff.Read();
        staff.Hands.Key("backquote");
        staff.Click("_adminPanelTabReport");
        staff.RunUntil(() => staff.Reads("Somebody drives"));
        // The notice repeats the report's words, so left open it could take the ClickText below in
        // place of the row in the list.
        staff.Get<INotificationService>().Dismiss(); // which says the same
        staff.Read();
        staff.ClickText("Somebody drives");
        staff.Click("_adminReportTake");
        staff.See("_adminReportRelease");
        staff.Click("_adminReportAnswer");
        staff.Hands.Type("I will talk to him");
        staff.Hands.Key("enter");
        // No click comes between the two answers: the field has to keep the focus after enter, or
        // this second line would go nowhere.
        staff.Hands.Type("And your wall will be mended");
        staff.Hands.Key("enter");
        author.RunUntil(() => author.Reads("I will talk to him"));
        author.RunUntil(() => author.Reads("And your wall will be mended")); // in the chat, though the notice says only the first

        staff.Click("_adminPanelTabPlayer");
        staff.Hands.Type($"{offender.Player!.OrderedPlayerId}");
        staff.Hands.Key("enter");
        staff.See("_adminPenaltyHistory");
        staff.ClickText("Prison");
        staff.See("_adminPenaltyTitle");
        staff.Hands.Type("30");
        staff.Hands.Key("enter");
        staff.Hands.Type("A kitchen is no road");
        staff.Hands.Key("enter");
        offender.See("_demorganTitle");
        offender.RunUntil(() => offender.Reads("A kitchen is no road"));

        // The typed reason has to leave the staff screen before Release is looked for and clicked.
        staff.RunUntil(() => !staff.Reads("A kitchen is no road"));
        staff.ClickText("Release");
        var common = offender.Player.NetworkProviders.Get<INetworkCommonProvider>()!;
        // Both halves count: a sentence that ended with the offender still in the cell would leave
        // a scene name behind.
        offender.RunUntil(() => !common.Demorgan.IsActive && string.IsNullOrEmpty(common.CurrentInterior.SceneName));
    }

    [Fact]
    public void A_light_of_ones_own_stays_until_somebody_sets_the_clock()
    {
        using var visit = new Visit();
        visit.Enter();
        var (service, sky) = (visit.Get<SkySystemService>(), visit.Host.Get<RenderWorld>().Sky);
        for (var tries = 0; tries < 8; tries++) // at any moment between two times that the world tells
        {
            // The wait grows from 2 to 2.91 seconds over the eight rounds, so the hold begins at a
            // different point between two broadcasts each time.
            visit.Run(2 + tries * 0.13);
            service.SkySystem!.CmdSetAutomaticTime(false);
            service.Hold(0.44f);
            visit.Run(2);
            Assert.Equal(0.44f, sky.Time);
            // Gives the clock back to the world, so that the next round again starts from a
            // running sky.
            service.SkySystem.CmdSetAutomaticTime(true);
        }

        service.SkySystem!.CmdSetAutomaticTime(false);
        service.Hold(0.44f);
        visit.Run(2);
        visit.Say("time 0.8");
        // The sky stands at 0.44 before the command, so only the new time can pass 0.79; the small
        // margin spares an exact comparison.
        visit.RunUntil(() => sky.Time > 0.79f);
    }

    /// <summary>By keys alone.</summary>
    [Fact]
    public void The_console_completes_a_word_offers_items_by_name_and_remembers_lines()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Hands.Key("backquote");
        visit.RunUntil(() => visit.Reads("City staff"));
        visit.Hands.Type("givei");
        visit.RunUntil(() => visit.Reads("giveitem soup"));
        // Tab has to turn "givei" into the whole command, because "water" is typed straight after
        // it as the item's name.
        visit.Hands.Key("tab");
        visit.Hands.Type("water");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("Choose an item"));
        visit.Hands.Key("escape");
        visit.RunUntil(() => !visit.Reads("Choose an item"));
        // The first escape may close only the choice of items, with the console still open beneath
        // it.
        Assert.True(visit.Reads("City staff"));

        Assert.True(visit.Reads("A command, such as")); // the line is empty
        visit.Hands.Key("up");
        // The hint shows only while the line is empty, so its going proves that the up key brought
        // an earlier line back.
        visit.RunUntil(() => !visit.Reads("A command, such as"));
        visit.Hands.Key("backquote");
        visit.RunUntil(() => !visit.Reads("City staff"));
    }
}
