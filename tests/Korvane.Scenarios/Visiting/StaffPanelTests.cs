namespace Korvane.Scenarios.Visiting;

public sealed class StaffPanelTests
{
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
        visit.Hands.Key("tab");
        visit.Hands.Type("water");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads("Choose an item"));
        visit.Hands.Key("escape");
        visit.RunUntil(() => !visit.Reads("Choose an item"));
        Assert.True(visit.Reads("City staff"));

        Assert.True(visit.Reads("A command, such as")); // the line is empty
        visit.Hands.Key("up");
        visit.RunUntil(() => !visit.Reads("A command, such as"));
        visit.Hands.Key("backquote");
        visit.RunUntil(() => !visit.Reads("City staff"));
    }
}
