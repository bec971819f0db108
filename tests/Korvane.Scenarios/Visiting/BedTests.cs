/*
 * Puts a hurt player into a hospital bed and checks lying down, healing, and getting up by key or
 * by taking out the phone. The player's action state, read by Doing, paces the test: each key is
 * pressed only after the state before it has been reached.
 */
using System.Numerics;
using Korvane.Content.Triggers;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;

namespace Korvane.Scenarios.Visiting;

public sealed class BedTests
{
    [Fact]
    public void A_bed_in_the_sea_wind_heals_until_one_gets_up()
    {
        using var visit = new Visit();
        visit.Enter();
        var player = visit.Client.LocalPlayer!.Object.Get<IPlayer>();
        var health = player.NetworkSystems.Get<INetworkHealth>()!;
        // The bed's own point is the measure for all heights and distances below.
        var bed = HospitalBeds.Config.FurnitureList.HospitalBedsTable.ZonesData[1].Point.Position;
        visit.RunUntil(() => Doing() == typeof(IdleState));
        visit.Say("hit 40 environment");
        visit.Say($"tp {bed.X - 3} {bed.Z}");
        visit.RunUntil(() => Vector3.Distance(player.Position, bed) < 100 && Doing() == typeof(IdleState));

        visit.Hands.Input.State.Key("w", true, default);
        visit.RunUntil(() => Doing() != typeof(IdleState));
        visit.Hands.Input.State.Key("w", false, default);
        player.Transform.Position = bed + new Vector3(0, 0.05f, 1.1f);
        visit.RunUntil(() => Doing() == typeof(IdleState));
        visit.Run(0.5);
        visit.Hands.Key("e");
        visit.RunUntil(() => Doing() == typeof(ScriptedAnimationState));
        visit.Hands.Key("e"); // impatient, but no wish to get up
        // The hit took 40 of 100, so anything above 65 shows that the bed heals, and that the
        // early key press didn't end it.
        visit.RunUntil(() => health.CurrentHealth > 65);
        Assert.Equal(bed.Y + 0.62f, player.Position.Y, 0.05f);
        // The controller is off while lying, and must be on and grounded again after getting up.
        Assert.False(player.Controller.Enabled);

        visit.Hands.Key("e");
        visit.RunUntil(() => Doing() == typeof(IdleState));
        // Half a second more shows that the key that ended the rest doesn't start it again.
        visit.Run(0.5);
        Assert.Equal(typeof(IdleState), Doing());
        Assert.Equal(bed.Y, player.Position.Y, 0.05f);
        Assert.True(player.Controller is { Enabled: true, IsGrounded: true });

        visit.Hands.Key("e");
        visit.RunUntil(() => Doing() == typeof(ScriptedAnimationState));
        visit.Run(4);
        var mattress = player.Position;
        visit.Hands.Key("p");
        visit.RunUntil(() => Doing() == typeof(IdleState));
        visit.Run(1);
        Assert.Equal(typeof(IdleState), Doing());
        Assert.True(Vector3.Distance(player.Position, mattress) < 1.5f, "whoever takes out the phone in bed stands beside it");

        // Gives void when there is no state, so that comparisons simply fail and waits go on.
        Type Doing() => player.ActionStateMachine!.TryGetCurrentState(out var state) ? state.GetType() : typeof(void);
    }
}
