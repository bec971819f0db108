/*
 * Plays a guest in another visitor's inhabited world and proves that the world refuses none of its
 * honest movement. The host's world log is watched from before either player enters, while the
 * guest runs about at outdoor places, inside two interiors and down from a roof. The entries
 * gathered on the way are judged once at the end, so a refusal at any stop fails the test.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Logging;

namespace Korvane.Scenarios.Visiting;

/// <summary>The world judges where people are, and whoever plays honestly never feels it.</summary>
public sealed class HonestWalkTests
{
    [Fact]
    public void A_guest_runs_swims_falls_and_enters_all_over_the_inhabited_city_and_is_never_put_right()
    {
        using var host = new Visit(isInhabited: true);
        using var guest = new Visit(host);
        var refused = new List<string>();
        // Only entries of Warning or above that hold "refused" in lower case are kept, so this
        // filter has to follow the wording of the world's log.
        host.World.Log.Written += entry =>
        {
            if (entry.Level >= LogLevel.Warning && entry.Text.Contains("refused", StringComparison.Ordinal))
                refused.Add(entry.Text);
        };
        using (host.Host.Enter())
            host.Enter();
        using (guest.Host.Enter())
        {
            guest.Enter();
            foreach (var place in (string[])["-2690 -2790", "-4480 -2240", "-2100 -420", "-4700 -100", "-50 2600", "-5600 -2600", "-150 -2250", "1750 5350"])
            {
                guest.Say($"tp {place}");
                guest.Read();
                RunAbout();
            }

            foreach (var door in (string[])["cafe_1", "police_1"])
            {
                guest.Say($"enter {door}");
                guest.RunUntil(() => InteriorService.IsIndoors(guest.Player!.Position));
                guest.Read();
                RunAbout();
                Assert.True(InteriorService.IsIndoors(guest.Player!.Position));
                guest.Say("tp home");
                guest.RunUntil(() => !InteriorService.IsIndoors(guest.Player!.Position));
                guest.Read();
                RunAbout();
            }

            var player = host.World.Scopes.Newest.Resolve<WorldPlayers>().FindObject(guest.Client.LocalPlayer!.NetId)!;
            var house = SharedCity.GetPlanAsync().Result.Houses[SharedCity.GetPlanAsync().Result.BlockAt(new(-2620, -600))!.Number].MaxBy(static house => house.Top)!;
            guest.Say("tp -2620 -600");
            guest.Read();
            // The world moves the player here, not the guest's client. The plan's Y serves as the
            // world's Z, and Top + 3 lets the fall begin just above the tallest house of the
            // block.
            using (host.World.Enter())
                host.World.Scopes.Newest.Resolve<Travels>().Put(player, new(house.Centre.X, house.Top + 3, house.Centre.Y));
            guest.Run(8); // longer than anybody could stay in the air
            for (var i = 0; i < 4; i++)
                RunAbout(); // and down
            // After the falls the world's position for the player and the guest's own may differ
            // by 1.5 units at most.
            Assert.InRange(Vector3.Distance(player.Position, guest.Player!.Position), 0, 1.5f);
        }

        Assert.Empty(refused);

        void RunAbout()
        {
            // W and Shift stay down through the jump, which makes it a running one. Both are
            // released before the last half second, or the next teleport would begin with keys
            // still held.
            guest.Hands.Input.State.Key("w", true, default);
            guest.Hands.Input.State.Key("leftShift", true, default);
            guest.Run(4);
            guest.Hands.Key("space");
            guest.Run(2);
            guest.Hands.Input.State.Key("leftShift", false, default);
            guest.Hands.Input.State.Key("w", false, default);
            guest.Run(0.5);
        }
    }
}
