/*
 * Opens the fair by setting a trigger point before each booth and one at the mole for the way
 * back. OpenAsync waits for the city's data first, then builds the points from FairLane's booths.
 * Entering a point leads to FairShows.Begin, while the console word only takes a player before a
 * booth.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Triggers.TriggerPoint.Table;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Triggers;
using Korvane.Plan;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Fair;

/// <summary>Sets up a point before each booth of Fair Lane.</summary>
public sealed class FairKeeper(
    TriggerPointsManager points, FairShows shows, Travels travels, ConsoleWords words, CitySurvey city, FrameTasks tasks)
    : IScopeStart
{
    /// <summary>Where the pond comes up.</summary>
    private const string WayBack = "fair_back";

    public void OnScopeStart()
    {
        tasks.Detach(OpenAsync());
        // TryParse also accepts bare numbers such as 42, so IsDefined is needed to turn away those
        // without a booth.
        words.Add("booth", $"booth pond: takes you before it; there are {string.Join(", ", Enum.GetNames<BoothKind>()).ToLowerInvariant()}", call =>
            shows.SendTo(call.Player, Enum.TryParse<BoothKind>(call.Text(0), ignoreCase: true, out var kind) && Enum.IsDefined(kind)
                ? kind
                : throw new ConsoleException($"No booth is called {call.Text(0)}")));
    }

    private async Task OpenAsync()
    {
        // The booths' places are worked out from the plan's terrain, so the points can't be
        // described before these are done.
        await city.GetWaysAsync();
        await city.GetPlanAsync();
        // Links each point's id to its booth, such as fair_Pond to Pond; the callback below looks
        // the booth up by the same id.
        var booths = FairLane.Booths.ToDictionary(static booth => $"fair_{booth.Kind}", static booth => booth.Kind);
        var table = new TriggerTable([.. booths.Select(booth => TriggerPointsManager.Describe(booth.Key, $"_fair{booth.Value}", shows.PlaceOf(booth.Value)))], []);
        points.Spawn(table, (id, player) =>
        {
            if (player.Answer(travels.Check(player)) == EResult.Success) // the photo cell would be a way out of handcuffs, and of jail
                shows.Begin(booths[id], player);
        });
        // Arrival is set aside from the pond's own point, three metres out into the lane.
        points.Add(WayBack, "_fairWayBack", shows.WayBack, player => travels.Go(player, who => shows.SendTo(who, BoothKind.Pond, aside: true)));
    }
}
