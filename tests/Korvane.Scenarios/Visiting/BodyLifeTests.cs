/*
 * Follows a player through hunger, injury, being knocked out, revival and hospital, and checks
 * what the screen still allows meanwhile. Commands cause the harm, and the tests then wait for the
 * player's state or for texts on the screen. One test leaves and comes back in between, the other
 * stays in a single session.
 */
using System.Numerics;
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.Map.MapViews;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class BodyLifeTests
{
    [Fact]
    public void Whoever_was_knocked_out_in_a_room_and_left_lies_there_again()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("house 1");
        visit.Run(1);
        visit.Get<RealEstateService>().Look();
        visit.RunUntil(() => visit.Get<InteriorService>().IsInteriorLoaded && !visit.Host.App.IsBusy);
        visit.Hands.Input.State.Key("w", true, default);
        // Walks away from the entrance, so that lying at the old place can be told from simply
        // arriving in the room.
        visit.Run(1);
        visit.Hands.Input.State.Key("w", false, default);
        visit.Say("knock");
        visit.RunUntil(() => visit.Hands.Find("_deathHeaderEnvironment") is not null);
        // The body needs time to settle before its place is noted, as it is compared to within a
        // metre later.
        visit.Run(3);
        var fallen = visit.Player!.Position;
        visit.Client.Disconnect();
        visit.RunUntil(() => visit.IsInMenu);
        visit.Return();

        visit.RunUntil(() => visit.Get<InteriorService>().IsInteriorLoaded && !visit.Host.App.IsBusy);
        visit.Run(3);
        Assert.InRange(Vector3.Distance(visit.Player.Position, fallen), 0, 1);
        Assert.True(visit.Player.ActionStateMachine!.CurrentStateIs(typeof(RagdollState)));
    }

    [Fact]
    public void Hungry_hurt_knocked_down_helped_up_and_at_last_back_from_hospital()
    {
        using var visit = new Visit();
        visit.Enter();
        var player = visit.Client.LocalPlayer!.Object.Get<IPlayer>();
        var (health, ring) = (player.NetworkSystems.Get<INetworkHealth>()!, visit.Get<RadialMenuService>());
        visit.RunUntil(() => Doing() == typeof(IdleState));

        visit.Say("hunger 40");
        visit.Say("hit 30 melee");
        // Both start at 100: a hit of 30 leaves 70 health, a hunger of 40 leaves 60 satiety.
        visit.RunUntil(() => (health.CurrentHealth, health.CurrentSatiety) == (70, 60));

        // The ring is open when the blow falls, and must be closed by the time the player stands
        // again.
        visit.Hands.Key("tab");
        visit.RunUntil(() => ring.IsOpen);
        visit.Say("knock");
        visit.RunUntil(() => visit.Hands.Find("_deathHeaderEnvironment") is not null);
        Assert.Equal(typeof(RagdollState), Doing());
        Assert.True(Sees<MiniMapView>());

        // Somebody lying there can still write, to call for help.
        visit.Hands.Key("t");
        visit.RunUntil(() => visit.Host.Scenes.Find<ChatView>() is { IsWriting: true });
        visit.Hands.Type("help");
        visit.Hands.Key("enter");
        visit.RunUntil(() => visit.Reads(": help"));
        visit.Hands.Key("t");
        visit.RunUntil(() => visit.Host.Scenes.Find<ChatView>() is { IsWriting: true });
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Host.Scenes.Find<ChatView>() is { IsWriting: false });
        // Gives the menu time to appear, in case escape reached it as well as the chat.
        visit.Run(1);
        Assert.False(Sees<MenuView>()); // the same key opens it

        visit.Say("revive");
        // Standing up is a state of its own and must be seen before idling; waiting only for the
        // end would miss a skipped step.
        visit.RunUntil(() => Doing() == typeof(StandUpState));
        visit.RunUntil(() => Doing() == typeof(IdleState));
        Assert.Null(visit.Hands.Find("_deathHeaderEnvironment"));
        Assert.False(ring.IsOpen);

        var fallen = player.Position;
        // This time the pause menu is open when the blow falls; it must give way to the map.
        visit.Hands.Key("escape");
        visit.See("_pauseContinue");
        visit.Say("knock");
        visit.RunUntil(() => visit.Hands.Find("_deathHeaderEnvironment") is not null);
        visit.RunUntil(() => !Sees<MenuView>() && Sees<MiniMapView>());
        visit.Say("tp far"); // wherever they are taken, the screen with all that can be done comes along
        visit.RunUntil(() => Vector3.Distance(player.Position, fallen) > 100);
        visit.Run(2);
        // Measured anew, or the distance of the teleport would count towards the 500 metres to the
        // hospital.
        fallen = player.Position;
        // Passing out is clicked only once this text shows that it can be done.
        visit.RunUntil(() => visit.Hands.Find("_deathPassOutNow") is not null);
        visit.Hands.Click("_deathPassOut");
        visit.RunUntil(() => Vector3.Distance(player.Position, fallen) > 500 && Doing() == typeof(IdleState));
        // The hospital returns the player with half health and names its price in a message.
        Assert.Equal(50, health.CurrentHealth);
        visit.RunUntil(() => visit.Reads("City Hospital: $250"));

        // Only a canvas that is on and fully opaque counts as seen, so one still fading counts as
        // not seen.
        bool Sees<T>() where T : Canvas => visit.Host.Scenes.Find<T>() is { IsOn: true, Alpha: 1 };

        Type Doing() => player.ActionStateMachine!.TryGetCurrentState(out var state) ? state.GetType() : typeof(void);
    }
}
