/*
 * Walks, drives, climbs and talks in a running city, and checks that the player ends up where the
 * world sent them. Most scenarios begin in StandInTheStreet, which enters and waits for the
 * surroundings to stream in, and then give chat commands through Say. The recurring danger is an
 * old state, such as a climb, a fall, a car or a dialog, that outlives a teleport and pulls the
 * player back. Therefore many checks wait some seconds after arrival before they measure again.
 */
using System.Numerics;
using Korvane.Content.Interiors;
using Korvane.Content.Traffic;
using Korvane.Game.Core.AnimationPlaying;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers.TriggerZones;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Interiors;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.NPC;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.NPC;
using Korvane.Game.UI.Shop;
using Korvane.Plan;
using Korvane.Scenarios.Bodies;
using Quillon.Maths;
using Quillon.Physics;
using EAnimationState = Korvane.Game.Core.Player.States.EAnimationState;

namespace Korvane.Scenarios.Visiting;

public sealed class StreetTests
{
    [Fact]
    public void Somebody_travels_goes_into_a_shop_comes_out_and_waves()
    {
        using var visit = new Visit();
        visit.Enter();
        var player = visit.Client.LocalPlayer!.Object.Get<IPlayer>();
        var common = player.NetworkProviders.Get<INetworkCommonProvider>()!;
        // The door's place comes from the city plan and not from the scene, so it is known before
        // that district has been streamed in.
        var door = SharedCity.GetPlanAsync().Result.StepOf(Places.Named("shop_4"));

        visit.RunUntil(() => visit.Host.Scopes.Newest.Resolve<StreamingAssetManagerService>().IsWorldStreamingActive);
        visit.Run(1);

        visit.Say("tp shop_4"); // on the other side of the city
        // Arrival is judged loosely, within 60 units; the height is checked afterwards, once a
        // fall would have had a second to show.
        visit.RunUntil(() => Vector3.Distance(player.Position, door) < 60);
        visit.Run(1);
        Assert.InRange(player.Position.Y, door.Y - 3, door.Y + 3); // nobody falls through the ground

        player.Transform.Position = door;
        visit.See("_place_shop_4");
        visit.Run(1);
        visit.Hands.Key("e");
        visit.RunUntil(() =>
        {
            // This runs at each poll, so a single moment of falling during the way in fails the
            // test at once.
            Assert.NotEqual(EAnimationState.Fall, player.SyncClientData.AnimationState); // friends see them stand at the door
            return player.Position.Y < door.Y - 250;
        });
        visit.Run(2);
        // The room lies 300 below the street: with the door at height 10, the player must stand
        // between -291 and -289.
        Assert.InRange(player.Position.Y, door.Y - 301, door.Y - 299);

        // The way out starts at the room's own door, whose position is asked of the loaded
        // interior.
        player.Transform.Position = visit.Host.Scenes.Find<Interior>()!.PoseOf(Interior.Door).Position;
        visit.Run(1);
        visit.Hands.Key("e");
        // The scene name must be cleared and the player back at the street door; either alone
        // would be half a return.
        visit.RunUntil(() => string.IsNullOrEmpty(common.CurrentInterior.SceneName) && Vector3.Distance(player.Position, door) < 3);

        visit.Hands.Key("tab");
        visit.Click("_ringGestures");
        visit.Click("_emote_wave");
        Assert.True(visit.Host.Scopes.Newest.Resolve<AnimationPlayingService>().IsPlaying);
    }

    [Fact]
    public void Somebody_who_is_sent_away_while_climbing_lets_go_of_the_wall()
    {
        using var visit = new Visit();
        var player = StandInTheStreet(visit);
        var start = player.Position;
        // The box is 2.2 high with its centre 1.1 above the feet, so it stands on the ground. It
        // is 3 deep and its centre lies 2.1 ahead, which leaves about 0.6 between a player facing
        // it squarely and the wall.
        Gym.AddBox(visit.Host.Scenes.Active!, start + player.Transform.Forward * 2.1f + Vector3.UnitY * 1.1f, new(3, 2.2f, 3));
        visit.Run(0.1);
        visit.Hands.Key("space");
        // The teleport has to catch the climb in progress, so the command waits until the state
        // has really been entered.
        visit.RunUntil(() => player.ActionStateMachine!.CurrentStateIs(typeof(ParkourState)));

        visit.Say("tp shop_1");
        visit.Run(5);

        Assert.True(Vector3.Distance(player.Position, start) > 200, "the climb drew them back");
    }

    [Fact]
    public void Somebody_who_is_knocked_over_behind_the_curtain_still_arrives()
    {
        using var visit = new Visit();
        var player = StandInTheStreet(visit);
        var start = player.Position;

        visit.Say("tp far");
        // Movement is switched off once the journey has begun, which marks the moment to knock the
        // player over.
        visit.RunUntil(() => !player.Movement.Enabled);
        player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(new(false, false, EActiveRagdollAnimation.None, Vector3.Zero, false));
        visit.Run(8);

        Assert.True(Vector3.Distance(player.Position, start) > 1000, "the lying body drew them back");
    }

    [Fact]
    public void A_driver_travels_with_the_car_or_gets_out_of_it()
    {
        using var visit = new Visit();
        visit.Enter();
        var player = visit.Client.LocalPlayer!.Object.Get<IPlayer>();
        var vehicles = visit.Host.Scopes.Newest.Resolve<IVehicleInteractionService>();
        var start = player.Position;
        visit.Run(1);
        visit.Say("drive saffron");
        visit.RunUntil(() => vehicles.InVehicle);

        visit.Say("tp far car");
        // Reaching the place is not enough: the distance is measured again five seconds later, in
        // case the car is put back where it came from.
        visit.RunUntil(() => Vector3.Distance(player.Position, start) > 1000);
        visit.Run(5);
        Assert.True(vehicles.InVehicle);
        Assert.True(Vector3.Distance(player.Position, start) > 1000, "the world took the car back");

        visit.Say("tp home");
        // Without the word "car" the same kind of command must take the driver out of the seat and
        // bring only them home.
        visit.RunUntil(() => !vehicles.InVehicle && Vector3.Distance(player.Position, start) < 300);
    }

    [Fact]
    public void A_car_that_vanishes_as_somebody_sits_down_leaves_them_in_the_street()
    {
        using var visit = new Visit();
        visit.Enter();
        var (player, cars) = (visit.Player!, visit.Get<IVehicleInteractionService>());
        visit.Say("drive saffron");
        visit.RunUntil(() => cars.InVehicle);
        cars.Vehicle!.Transform.Object.Destroy(); // before the world has told who sits there
        visit.Run(1);
        // The same player object has to remain, and out of the car; a respawned player would fail
        // the comparison.
        Assert.Equal((player, false), (visit.Player, cars.InVehicle));
        Assert.True(visit.Get<StreamingAssetManagerService>().IsWorldStreamingActive);

        visit.Say("drive saffron");
        // A second drive shows that nothing of the vanished car still blocks sitting down.
        visit.RunUntil(() => cars.InVehicle);
    }

    [Fact]
    public void Jail_and_rooms_take_in_whoever_drives_or_lies_knocked_out()
    {
        using var visit = new Visit();
        var player = StandInTheStreet(visit);
        var vehicles = visit.Get<IVehicleInteractionService>();

        visit.Say("drive saffron");
        visit.RunUntil(() => vehicles.InVehicle);
        visit.Say("enter cafe_1");
        visit.RunUntil(() => InteriorService.IsIndoors(player.Position));
        Assert.False(vehicles.InVehicle);

        visit.Say("knock");
        visit.RunUntil(() => player.ActionStateMachine!.CurrentStateIs(typeof(RagdollState)));
        visit.Say("jail 15");
        visit.Run(5);
        // Taken while the player lies knocked out, to be compared with the height once they stand.
        var cell = player.Position;
        visit.Say("revive");
        visit.Run(4);
        Assert.True(InteriorService.IsIndoors(cell));
        Assert.Equal(cell.Y, player.Position.Y, 0.5f); // lay on the floor, and stands on it

        // No command frees the prisoner here: the short sentence has to run out by itself.
        visit.RunUntil(() => !InteriorService.IsIndoors(player.Position));
        visit.Say("knock");
        visit.RunUntil(() => player.ActionStateMachine!.CurrentStateIs(typeof(RagdollState)));
        visit.Say("tp far");
        visit.RunUntil(() => player.Position.Z > 500);
        visit.Run(5);
        visit.Say("revive");
        visit.Run(4);
        // The plan gives the height of the land at the player's X and Z, and standing within 1 of
        // it means the body neither sank nor hangs in the air.
        Assert.Equal(SharedCity.GetPlanAsync().Result.Terrain.LandAt(new(player.Position.X, player.Position.Z)), player.Position.Y, 1f);
    }

    [Fact]
    public void A_prisoner_has_company_and_a_bed_and_no_talk_goes_on_after_the_release()
    {
        using var visit = new Visit();
        var player = StandInTheStreet(visit);
        // The fitting room is opened first so that jail has something to interrupt; its view must
        // be gone in the cell.
        visit.Say("fitting clothes_1");
        visit.RunUntil(() => visit.Host.Scenes.Find<ClothesShopView>() is not null);
        visit.Say("jail 600");
        visit.RunUntil(() => visit.Host.Scenes.FindAll<NetworkNpc>().Any(static npc => npc.Id == 21) && InteriorService.IsIndoors(player.Position));
        visit.Run(2);
        Assert.Null(visit.Host.Scenes.Find<ClothesShopView>());
        // Single throws on none as well as on several, so the cell must have exactly one piece of
        // usable furniture within 5 units.
        var bunk = visit.Host.Scenes.FindAll<FurnitureTriggerZone>().Single(zone => Vector3.Distance(zone.Transform.Position, player.Position) < 5);
        LookAt(bunk.Transform, from: bunk.StayPoint.Position);
        visit.Accept("_offerLie");
        visit.RunUntil(() => player.ActionStateMachine!.CurrentStateIs(typeof(ScriptedAnimationState)));
        visit.Run(4);
        visit.Hands.Key("e");
        visit.RunUntil(() => player.ActionStateMachine!.CurrentStateIs(typeof(IdleState)));

        var mate = visit.Host.Scenes.FindAll<NetworkNpc>().Single(static npc => npc.Id == 21).Transform;
        // One unit in front of the cellmate and raised by a half, so that the player doesn't start
        // inside the floor or the other body.
        LookAt(mate, from: mate.Position + mate.Forward + Vector3.UnitY * 0.5f);
        visit.Accept("_offerTalk");
        visit.RunUntil(() => visit.Host.Scenes.Find<DialogView>() is not null);
        // The release comes in the middle of the talk, so the dialog has to close without the
        // player's doing.
        visit.Say("free");
        visit.RunUntil(() => !InteriorService.IsIndoors(player.Position));
        visit.RunUntil(() => visit.Host.Scenes.Find<DialogView>() is null);
        Assert.DoesNotContain(visit.Host.Scenes.FindAll<NetworkNpc>(), static npc => npc.Id == 21);

        void LookAt(Quillon.Transform thing, Vector3 from)
        {
            // X0Z drops the difference in height, so the body turns only sideways and does not
            // tilt; the camera is then brought into line with it.
            player.Transform.SetPose(from, Rotations.Look((thing.Position - from).X0Z()));
            visit.Get<ICameraService>().LookAhead();
        }
    }

    [Fact]
    public void Whoever_walks_into_a_host_is_stopped_can_talk_and_gets_past_the_wall_behind()
    {
        using var visit = new Visit();
        var player = StandInTheStreet(visit);
        visit.Say("meet 1");
        visit.Read();
        var vera = visit.Host.Scenes.FindAll<NetworkNpc>().Single(static npc => npc.Id == 1).Transform;
        // Until the collider is there, nothing would stop the walk below.
        visit.RunUntil(() => vera.Object.FindInChildren<CapsuleCollider>() is not null);

        // Walk lowers this at each step and does not reset it, so it is read after the first walk
        // and before the second.
        var nearest = float.PositiveInfinity;
        Walk(vera.Position, 2);
        // Below 0.4 the player would have walked into her, and above 1 they would have stopped too
        // early.
        Assert.InRange(nearest, 0.4f, 1);
        visit.Hands.Key("e");
        visit.Hands.Key("escape"); // before she speaks
        visit.Run(1);
        Assert.Null(visit.Host.Scenes.Find<DialogView>());
        // The escape has to be spent on calling off the talk; it may not open the menu as well.
        Assert.Null(visit.Host.Scenes.Find<MenuView>());
        visit.Hands.Key("e");
        visit.RunUntil(() => visit.Host.Scenes.Find<DialogView>() is not null);
        var body = player.NetworkSystems.Get<ICustomizationBehaviour>()!;
        Assert.True(body.IsHidden); // or one would see the back of one's own head
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Host.Scenes.Find<DialogView>() is null && !body.IsHidden);

        player.Transform.Position = vera.Position - vera.Forward * 0.6f; // between her and the wall
        visit.Run(0.5);
        Walk(vera.Position - vera.Forward * 0.6f + vera.Right * 3, 2);
        // The player starts 0.6 from her and aims for a point about 3.06 away, so more than 1.5
        // means they got out of the gap.
        Assert.True(Vector3.Distance(player.Position, vera.Position) > 1.5f);

        void Walk(Vector3 goal, double seconds)
        {
            player.Transform.Rotation = Rotations.Look((goal - player.Position).X0Z());
            visit.Get<ICameraService>().LookAhead();
            // The key is held through the input state for the whole walk, and has to be let go at
            // the end or the player would walk on.
            visit.Hands.Input.State.Key("w", true, default);
            // Steps of 0.04 seconds give about fifty samples in two seconds, so the closest
            // approach isn't missed between them.
            for (var end = visit.Host.Time.RealTime + seconds; visit.Host.Time.RealTime < end; visit.Run(0.04))
                nearest = Math.Min(nearest, (player.Position - vera.Position).X0Z().Length());
            visit.Hands.Input.State.Key("w", false, default);
        }
    }

    /// <summary>
    /// Returns the player only once the world around them is streaming and a second has passed, so
    /// that a start position read afterwards is a settled one.
    /// </summary>
    private static IPlayer StandInTheStreet(Visit visit)
    {
        visit.Enter();
        visit.RunUntil(() => visit.Get<StreamingAssetManagerService>().IsWorldStreamingActive);
        visit.Run(1);
        return visit.Player!;
    }
}
