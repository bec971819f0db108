/*
 * Checks where the world sets people down when it moves them: out of the sea, to a sight, or after
 * the console word "unstuck". Two tests ask Travels.FindStreet for a place directly. The other two
 * enter a player, say the word and read the goal from the client's TeleportStarted event, so they
 * depend on the city's frames running in between.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Game.Core.Teleport;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.Teleport;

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
    public void Whoever_is_sent_to_a_sight_stands_before_it()
    {
        var marks = Places.All.Where(static place => place.Kind == "mark").ToArray();
        // With no marks at all the next assertion would pass without having checked anything.
        Assert.NotEmpty(marks);
        Assert.Empty(marks.Where(mark => !HasRoom(_city.Resolve<Travels>().FindStreet(mark.Position))).Select(static mark => mark.Name));
    }

    [Fact]
    public void Nobody_who_is_freed_is_set_down_in_a_lane()
    {
        var ada = _city.Enter(1);
        Vector3? goal = null;
        ada.Client.LocalPlayer!.Transform.Position = new(-2872, 0, -2387); // in the water beside the mole
        // Listening starts before the word is said, and goal stays null until the teleport begins,
        // which is what RunUntil waits for.
        ada.Client.LocalPlayer.Object.Get<NetworkCommonProvider>().TeleportStarted += (data, _) => goal = data.Position;
        _city.Run(0.5);
        _city.Say("unstuck");
        _city.RunUntil(() => goal is not null);

        var place = new Vector2(goal!.Value.X, goal.Value.Z);
        var lane = _city.Resolve<CitySurvey>().Lanes.Near(place);
        // ToKerb is measured from the middle of the lane, so a greater distance lies beyond the
        // kerb.
        Assert.True(lane.DistanceTo(place) > lane.ToKerb, $"{place} is {lane.DistanceTo(place):0.0} m from the middle of a lane");
        Assert.True(_city.Resolve<CitySurvey>().Plan.Terrain.LandAt(place) > Waters.LevelAt(place) + 1, $"{goal} isn't on the mole");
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
            ada.Client.LocalPlayer.Transform.Position = goals[i] - Vector3.UnitY * 40; // it doesn't hold
            _city.Run(0.5);
        }

        // At least 15 m apart shows that it is another place, and the upper bound that help still
        // stays in the neighbourhood.
        Assert.InRange(Vector3.Distance(goals[0], goals[1]), 15, 60);
        Assert.InRange(Vector3.Distance(goals[1], goals[2]), 15, 90);
    }

    /// <summary>Ground below the feet, and nothing where the body is.</summary>
    private bool HasRoom(Vector3 feet)
    {
        using var test = new TestHost();
        var world = test.Host.Add(new PhysicsWorld(test.Host));
        var body = new GameObject("Body") { Transform = { LocalPosition = feet } };
        var solids = body.Add(new CitySolids(_city.Resolve<CitySurvey>().Plan) { Reach = 30 });
        test.Scene.Add(body);
        test.RunUntil(() => solids.IsComplete);
        test.Frames();
        // The ray starts 0.2 m above the feet and reaches 2 m, so ground may lie up to 1.8 m below
        // them. The box keeps clear of the ground under the feet, or that would count as an
        // obstacle; one slot for hits is enough, since only zero matters.
        return world.Ray(feet + Vector3.UnitY * 0.2f, -Vector3.UnitY, out _, 2, LayerMask.All)
            && world.OverlapBox(feet + Vector3.UnitY * 1.2f, new(0.5f, 1, 0.5f), Quaternion.Identity, new Collider[1]) == 0;
    }
}
