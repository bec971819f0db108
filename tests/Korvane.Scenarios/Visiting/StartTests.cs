using Korvane.LocalWorld;

namespace Korvane.Scenarios.Visiting;

/// <summary>What may go wrong before the menu, and how a player gets past it.</summary>
public sealed class StartTests
{
    [Fact]
    public void An_old_version_is_told_so()
    {
        using var visit = new Visit(new WorldFaults { MinimumVersion = "99.0.0" });
        visit.RunUntil(() => visit.Reads("There is a new version"));
    }

    [Fact]
    public void When_nobody_answers_the_player_can_ask_again()
    {
        var faults = new WorldFaults { IsSilent = true };
        using var visit = new Visit(faults);
        visit.RunUntil(() => visit.Reads("Nobody answers"));
        faults.IsSilent = false;
        visit.ClickText("Try again");
        visit.RunUntil(() => visit.IsInMenu);
    }

    [Fact]
    public void Broken_downloads_go_on_by_themselves()
    {
        using var visit = new Visit(new WorldFaults { BrokenDownloads = 2 });
        visit.RunUntil(() => visit.Reads("that didn't work"));
        visit.RunUntil(() => visit.IsInMenu);
    }
}
