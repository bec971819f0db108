/*
 * Checks the booths of the fair, the order in which escape closes what is open, and two teleports
 * in quick succession. In the first test Try brings the player to a booth and takes up its offer,
 * after which IsAt, Reads and the waits follow what the booth does; the actions run one after
 * another on the same player, so each Try begins wherever the last one ended. In the second, Press
 * calls Read on either side of a key, and the checks follow the open views from the top layer
 * down.
 */
using System.Numerics;
using Korvane.Content.Texts;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Player.Props;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.PopUp;
using Korvane.Plan;
using Quillon.Interface;

namespace Korvane.Scenarios.Visiting;

public sealed class FairTests
{
    [Fact]
    public void Every_booth_does_what_its_sign_says_and_leaves_the_visitor_in_the_lane()
    {
        using var visit = new Visit();
        visit.Enter();
        var player = visit.Player!;
        var common = player.NetworkProviders.Get<INetworkCommonProvider>()!;

        Assert.Multiple( // so that a broken booth hides no other
            () =>
            {
                Try(BoothKind.Pond);
                visit.See("_fairWayBack");
                visit.See("_alertLighthouse");
                visit.RunTo(visit.Host.Scenes.FindAll<NetworkTriggerPoint>().Single(point => point.Id == "fair_back").Transform.Position);
                visit.Hands.Key("e");
                visit.RunUntil(() => IsAt(BoothKind.Pond));
            },
            () =>
            {
                Try(BoothKind.PaddlingPool);
                // Read at the booth, before the wait for the middle of the pool; the last wait
                // needs it to tell water from rim.
                var pavement = player.Position.Y;
                visit.RunUntil(() => Reads("_fairPoolDone") && Vector2.Distance(FairLane.PoolMiddle, new(player.Position.X, player.Position.Z)) < 1);
                visit.RunUntil(() => player.Position.Y < pavement + FairLane.PoolWater / 2); // in the water, not on the rim
            },
            () =>
            {
                Try(BoothKind.VegetableBed);
                visit.RunUntil(() => common.HandItem == EPlayerProp.WateringCan);
                visit.Hands.Key("e");
                visit.RunUntil(() => common.HandItem == EPlayerProp.None);
            },
            () =>
            {
                Try(BoothKind.Plates);
                visit.RunUntil(() => Reads("_fairFirstPlate"));
            },
            () =>
            {
                Try(BoothKind.PhotoCell);
                // The absence has to be seen first, or the second wait would pass at once with the
                // player still in front of the booth.
                visit.RunUntil(() => visit.Reads("00:10") && !IsAt(BoothKind.PhotoCell));
                visit.RunUntil(() => IsAt(BoothKind.PhotoCell));
            },
            () =>
            {
                Try(BoothKind.Pies);
                visit.RunUntil(() => Reads("_fairPie"));
            },
            () =>
            {
                Try(BoothKind.Hats);
                visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>() is { Points.Count: > 1 });
            },
            () =>
            {
                Try(BoothKind.Crates);
                for (var stop = 0; stop < 4; stop++)
                {
                    // The marker just served may still be found, so the next counts only when it
                    // is more than 5 away from the player, who stands at the old one.
                    visit.RunUntil(() => visit.Host.Scenes.Find<LocalTriggerMarker>() is { } next && Vector3.Distance(next.Position, player.Position) > 5);
                    visit.RunTo(visit.Host.Scenes.Find<LocalTriggerMarker>()!.Position);
                    visit.Hands.Key("e");
                }

                visit.RunUntil(() => Reads("_fairRunDone") && visit.Host.Scenes.Find<LocalTriggerMarker>() is null);
            },
            () =>
            {
                Try(BoothKind.Crates);
                visit.RunUntil(() => visit.Host.Scenes.Find<LocalTriggerMarker>() is not null);
                visit.Say("tp cafe_1"); // nobody is led back to a run that they have left
                visit.RunUntil(() => visit.Host.Scenes.Find<LocalTriggerMarker>() is null);
            },
            () =>
            {
                Try(BoothKind.FirstAid);
                visit.Click("_popUpYes");
                visit.See("_deathCallAmbulance");
                visit.RunUntil(() => visit.Hands.Find("_deathCallAmbulance") is null);
                Assert.True(IsAt(BoothKind.FirstAid));
            },
            () =>
            {
                Try(BoothKind.Wheels);
                visit.RunUntil(() => Reads("_fairCar"));
                var car = visit.Host.Scenes.FindAll<IVehicle>().MinBy(vehicle => Vector3.Distance(vehicle.Transform.Position, player.Position))!;
                visit.RunTo(car.Transform.Position - car.Transform.Right * 1.8f);
                visit.Hands.Key("f");
                visit.See("_keyGas");
                var parked = car.Transform.Position;
                // The key is put down and not let go, so the car drives on during the wait until
                // it is 15 away from where it stood.
                visit.Hands.Input.State.Key("w", true, default);
                visit.RunUntil(() => Vector3.Distance(car.Transform.Position, parked) > 15);
            });

        // Height is tested too: a player within 5 on the map but at or below zero does not count
        // as being at the booth.
        bool IsAt(BoothKind kind) => FairLane.Booths.First(booth => booth.Kind == kind).Visitor is var place
            && Vector2.Distance(place, new(player.Position.X, player.Position.Z)) < 5 && player.Position.Y > 0;

        // A text with a placeholder is shown with the value filled in, so only the part before it
        // is sought: "Car {0}" becomes "Car ". The English texts are used, so the visit has to run
        // in English.
        bool Reads(string key) => visit.Reads(GameTexts.All.First(text => text.Key == key).English.Split('{')[0]);

        void Try(BoothKind kind)
        {
            visit.Read();
            visit.Say($"booth {kind}");
            // Arrival alone is not enough: the offer for, say, "fair_Pond" has to be on the screen
            // and usable, else the key would be pressed for nothing.
            visit.RunUntil(() => IsAt(kind) && PointOffer.CaptionAt($"fair_{kind}") is { } offer && visit.Hands.Find(offer) is { IsInteractable: true });
            visit.Read();
            visit.Hands.Key("e");
        }
    }

    [Fact]
    public void Escape_closes_what_is_open_before_it_opens_the_menu_and_the_keys_rest_behind_that()
    {
        using var visit = new Visit();
        visit.Enter();

        Press("tab");
        // The dialogue lies over the open ring. Tab must not reach the ring through it, and escape
        // takes away the dialogue alone, so the ring is still open after both.
        visit.Get<PopUpService>().ShowConfirm(new NetworkPopUpData("_pauseReturn", "_pauseText"), _ => { });
        Press("tab");
        Press("escape");
        Assert.Null(visit.Hands.Find("_popUpYes"));
        Assert.True(visit.Get<RadialMenuService>().IsOpen);

        Press("escape");
        Assert.False(visit.Get<RadialMenuService>().IsOpen);
        Assert.Null(visit.Hands.Find("_pauseContinue"));

        Press("escape");
        Assert.False(visit.Hands.Input["Player"].Enabled);
        visit.Click("_settingsTitle");
        visit.See("_optionFrameCounter");
        visit.Read();
        visit.Hands.Click(visit.Hands.Find("_optionFrameCounter")!.ParentWidget!.ParentWidget!.Object.FindInChildren<Switch>()!);
        Press("escape");
        Assert.NotNull(visit.Host.Scenes.Find<FPSView>());
        // By the time escape has left the page the switch is in the preferences, and the pause
        // menu is back.
        Assert.Contains("CheckFPS", visit.Host.Preferences.GetText("Settings"), StringComparison.Ordinal);
        Assert.NotNull(visit.Hands.Find("_pauseContinue"));

        Press("escape");
        Assert.Null(visit.Hands.Find("_pauseContinue"));
        Assert.True(visit.Hands.Input["Player"].Enabled);

        visit.Say("knock"); // who lies on the ground may leave too
        visit.See("_deathCallAmbulance");
        Press("escape");
        visit.Click("_pauseContinue");
        visit.Click("_deathCallAmbulance");
        // Closing the menu does not give the keys back to someone knocked down, unlike the same
        // step above.
        Assert.False(visit.Hands.Input["Player"].Enabled);

        void Press(string key)
        {
            visit.Read();
            visit.Hands.Key(key);
            visit.Read();
        }
    }

    [Fact]
    public void Of_two_journeys_in_a_row_the_second_counts_and_ends_on_the_ground()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();

        visit.Say("tp far");
        // Short, so that the second journey is asked for right on the heels of the first.
        visit.Run(0.1);
        visit.Say("tp shop_4");
        var goal = Places.Named("shop_4").Position;
        visit.RunUntil(() => Vector2.Distance(new(visit.Player!.Position.X, visit.Player.Position.Z), goal) < 60);
        visit.Read();
        // Two seconds more let a late first journey or a fall show itself before the height is
        // checked.
        visit.Run(2);

        Assert.InRange(visit.Player!.Position.Y - SharedCity.GetPlanAsync().Result.Terrain.LandAt(goal), -3, 3);
    }
}
