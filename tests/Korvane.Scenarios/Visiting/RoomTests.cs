/*
 * Checks that scene keys can't be mistaken for one another, and that InteriorService settles on
 * the last request however loads, unloads and teleports overlap. Load starts without waiting, so
 * requests can cut into each other; Expect then gives them two seconds and compares the standing
 * interior, the loaded flag and the sun.
 */
using System.Numerics;
using Korvane.Content.Scenes;
using Korvane.Game;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Meta.PublicRooms;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Scenarios.Visiting;

public sealed class RoomTests
{
    private static readonly string Cafe = InteriorScenes.KeyOf(InteriorKind.Cafe), Barn = InteriorScenes.KeyOf(InteriorKind.Barn);

    [Fact]
    public void No_key_of_a_scene_occurs_in_another()
    {
        // Reads the constants by reflection; the cast demands that each public field of that class
        // is a string.
        string[] keys = [.. typeof(Constants.Scene).GetFields().Select(static key => (string)key.GetValue(null)!), .. Enum.GetValues<InteriorKind>().Select(InteriorScenes.KeyOf)];

        // A key contains itself, so exactly one match means that no other key contains it. "Room"
        // beside "Room2" would fail with two.
        Assert.All(keys, key => Assert.Single(keys, other => other.Contains(key, StringComparison.Ordinal)));
    }

    [Fact]
    public void However_rooms_follow_each_other_the_last_one_stands_and_the_sun_fits()
    {
        using var visit = new Visit();
        visit.Enter();
        var (rooms, sky) = (visit.Get<InteriorService>(), visit.Host.Get<RenderWorld>().Sky);

        visit.Say("enter cafe_1");
        visit.Run(0.3);
        visit.Say("tp far"); // taken elsewhere before the room stands
        visit.Run(3);
        // A height above zero tells the city from a room, whose floor lies between -300 and -280
        // further down.
        Assert.Equal((typeof(IdleState), true), (visit.Player!.ActionStateMachine!.TryGetCurrentState(out var doing) ? doing.GetType() : null, visit.Player.Position.Y > 0));
        Expect(null);

        visit.Say("enter cafe_1");
        visit.RunUntil(() => rooms.IsInteriorLoaded && !visit.Host.App.IsBusy);
        var floor = visit.Player.Position.Y;
        visit.Run(3);
        Assert.InRange(floor, -300, -280);
        Assert.Equal(floor, visit.Player.Position.Y, 0.3f); // neither falls, nor swims, nor is fetched back
        Expect(Cafe);

        Load(Barn);
        Expect(Barn);

        Load(Cafe); // and once more before it stands
        Load(Cafe);
        Expect(Cafe);

        // The callback unloads while its own load is still under way, so that load must not bring
        // the room up afterwards.
        Load(Barn, _ =>
        {
            rooms.UnloadInterior(); // left before it was ready
            return Task.CompletedTask;
        });
        Expect(null);

        void Load(string key, Func<PublicRoom, Task>? prepare = null) => rooms.LoadInteriorAsync(key, Vector3.Zero, prepare).Forget();

        void Expect(string? key)
        {
            visit.Run(2);
            // SingleOrDefault throws when two interiors stand at once, so a room left behind fails
            // here as well.
            Assert.Equal(key, visit.Host.Scenes.All.SingleOrDefault(static scene => scene.Name.StartsWith("Interior", StringComparison.Ordinal))?.Name);
            Assert.Equal((key is not null, key is null), (rooms.IsInteriorLoaded, sky.IsMainLightOn));
        }
    }
}
