/*
 * Checks that handcuffs and prison take away what a player is busy with. The first test starts one
 * activity after another in a single visit, and its local Arrest puts the cuffs on, checks that
 * the player stands idle with no animation left, and takes them off again for the next. For the
 * cell it checks that open windows close. The second test covers a passenger, who stays in the car
 * but gets no phone.
 */
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.Fishing.System;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.UI.Fraction.Police;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Phone;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Animation;

namespace Korvane.Scenarios.Visiting;

public sealed class HandcuffTests
{
    [Fact]
    public void Whoever_is_put_in_handcuffs_leaves_rod_dance_wheel_and_phone_and_in_a_cell_the_map_too()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Say("spot 1");
        visit.See("_offerFish");
        visit.Read();
        visit.Hands.Key("e");
        // The rod must really be out before the arrest, or there would be nothing to interrupt.
        visit.RunUntil(() => visit.Player!.NetworkSystems.Get<INetworkFishingSystem>()!.CurrentState == EInteractionState.Idle);
        Arrest();

        using (visit.Host.Enter())
            visit.Get<AnimationPlayingService>().PlayAnimation("dance_groove");
        visit.RunUntil(() => Doing() == typeof(ScriptedAnimationState));
        Arrest();
        // The service must know as well that the dance is over, not only the player's state.
        Assert.False(visit.Get<AnimationPlayingService>().IsPlaying);

        visit.Say("weapon 201");
        visit.RunUntil(() => visit.Player!.NetworkSystems.Get<INetworkWeaponSystem>()!.HasWeapon);
        visit.Run(1);
        Arrest();

        visit.Say("drive walnut");
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Run(1);
        // The first press gets the driver out and the second starts getting in again; the cuffs
        // come 1.2 seconds into that.
        visit.Hands.Key("f");
        visit.RunUntil(() => !visit.Get<IVehicleInteractionService>().InVehicle);
        visit.Run(1);
        visit.Hands.Key("f"); // and nearly away
        visit.Run(1.2);
        Arrest();

        visit.Hands.Key("p");
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 });
        Arrest();
        // Arrest itself doesn't look at the phone, so its closing is awaited here.
        visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);

        visit.Hands.Key("m");
        visit.RunUntil(() => visit.Host.Scenes.Find<MapView>() is { Alpha: 1 });
        // The map is fully open at this point, so its disappearance is due to the cell.
        visit.Say("jail 5");
        visit.RunUntil(() => visit.Host.Scenes.Find<MapView>() is null);

        // The first sentence has to run out before the ticket window is opened, so that the second
        // one meets a free player.
        visit.RunUntil(() => !visit.Player!.SyncDataFromServer.IsArrested);
        using (visit.Host.Enter())
            visit.Get<IViewService>().GetViewProvider<TicketPaymentViewProvider>().Show();
        visit.RunUntil(() => visit.Host.Scenes.Find<TicketPaymentView>() is { Alpha: 1 });
        visit.Say("jail 5");
        visit.RunUntil(() => visit.Host.Scenes.Find<TicketPaymentView>() is null);

        // Waits for the cuffs and the idle state together, because the state may lag behind the
        // server's word. It ends with free hands, which the next activity needs.
        void Arrest()
        {
            visit.Say("cuffs on");
            visit.RunUntil(() => visit.Player!.SyncDataFromServer.IsHandcuffed && Doing() == typeof(IdleState));
            visit.Run(1);
            Assert.Equal(1, visit.Player!.Transform.Object.Get<SkeletonAnimator>().RigWeight); // the hands are behind the back
            // An id that is null counts as an empty one. One left here would mean that an
            // animation is still reported to others.
            Assert.Equal(("", ""), (visit.Player!.SyncClientData.ScriptedAnimationId ?? "", visit.Player.SyncClientData.AdditiveAnimationId ?? ""));
            visit.Say("cuffs off");
            visit.RunUntil(() => !visit.Player.SyncDataFromServer.IsHandcuffed);
            visit.Run(1);
        }

        // Gives void when there is no current state, which equals none of the awaited types.
        Type Doing() => visit.Player!.ActionStateMachine!.TryGetCurrentState(out var state) ? state.GetType() : typeof(void);
    }

    [Fact]
    public void A_prisoner_in_a_car_reaches_for_no_phone()
    {
        using var visit = new Visit();
        visit.Enter();
        var car = visit.Get<IVehicleInteractionService>();
        visit.Say("drive walnut");
        visit.RunUntil(() => car is { InVehicle: true, IsInTransition: false });
        visit.Say("cuffs on"); // which puts the driver out
        visit.RunUntil(() => !car.InVehicle);
        visit.Say("cuffs off");
        visit.Run(1);
        // The car still stands there, and this key takes the player in as a passenger, where cuffs
        // don't put him out.
        visit.Hands.Key("g");
        visit.RunUntil(() => car is { InVehicle: true, IsInTransition: false });
        visit.Say("cuffs on");
        visit.RunUntil(() => visit.Player!.SyncDataFromServer.IsHandcuffed);
        visit.Run(1);

        visit.Hands.Key("p");
        // The refusal is awaited first, so the missing phone below isn't just one that hasn't
        // opened yet.
        visit.RunUntil(() => visit.Reads(visit.Host.Texts.Get("_notAllowed")));
        visit.Run(1);
        Assert.True(car.InVehicle);
        Assert.Null(visit.Host.Scenes.Find<PhoneView>());
    }
}
