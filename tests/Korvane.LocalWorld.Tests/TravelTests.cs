/*
 * Checks where the city puts people who can't stay where they are: on the quay if they were in the
 * sea, and somewhere new each time if the last place was no help.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Travel;

namespace Korvane.LocalWorld.Tests;

public sealed class TravelTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Theory]
    [InlineData(-2821, -1791, Label = "between the ferry and its quay")]
    [InlineData(-2600, -1830, Label = "off the quay")]
    public void Whoever_is_taken_out_of_the_sea_stands_a_step_behind_the_railing(float x, float z)
    {
        var street = _city.Resolve<Travels>().FindStreet(new(x, z));

        Assert.InRange(Waters.DistanceToSea(new(street.X, street.Z)), 1.2f, 12);
    }

    [Fact]
    public void Whoever_needs_help_again_where_it_led_is_taken_elsewhere()
    {
        var ada = _city.Enter(1);
        var goals = new List<Vector3>();
        ada.Client.LocalPlayer!.Object.Get<NetworkCommonProvider>().TeleportStarted += (goal, _) => goals.Add(goal.Position);
        for (var i = 0; i < 3; i++)
        {
            _city.Say("unstuck");
            _city.RunUntil(() => goals.Count > i);
            // She drops 40 metres below the place she was just taken to, so the next call for help
            // comes from there and the same goal would be wrong.
            ada.Client.LocalPlayer.Transform.Position = goals[i] - Vector3.UnitY * 40; // it doesn't hold
            _city.Run(0.5);
        }

        // At least 15 metres apart counts as elsewhere; the upper bounds keep her in the
        // neighbourhood.
        Assert.InRange(Vector3.Distance(goals[0], goals[1]), 15, 60);
        Assert.InRange(Vector3.Distance(goals[1], goals[2]), 15, 90);
    }
}
