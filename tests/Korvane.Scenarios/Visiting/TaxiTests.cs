/*
 * Plays taxi rides through the real screens, keys and pad of a Visit, with the local world
 * answering beside it. TakeCall builds on BeginShift: it puts the player at the wheel with the
 * list of calls open, takes one and closes the list. From there the console line "jobstop" brings
 * a test to the question for the price, and later to the goal and the payment. Requests are
 * answered only as frames pass, so nearly every step is followed by a wait for the state it should
 * lead to.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Jobs;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Phone;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Quillon.Interface;
using Quillon.Scopes;

namespace Korvane.Scenarios.Visiting;

public sealed class TaxiTests
{
    [Fact]
    public void Whoever_takes_a_call_by_gamepad_has_the_handbrake_again()
    {
        using var visit = new Visit();
        visit.Enter();
        var taxi = visit.Get<TaxiService>();
        BeginShift(visit);
        visit.See("_taxiApply");
        visit.Hands.Pad("dpadDown");
        visit.Hands.Pad("south");
        visit.RunUntil(() => taxi.HasAppliedCall);
        visit.Run(1);
        // The button that took the call is pressed once more. If the list still listened to it,
        // this press could act on the call again, so the call has to be there afterwards.
        visit.Hands.Pad("south");
        visit.Run(1);
        Assert.True(taxi.HasAppliedCall);

        // The price is written with it too, also by whoever was steering when the guest asked.
        visit.Hands.Input.State.Write("gamepad/leftStick", new Vector2(0.1f, -0.9f));
        visit.Say("jobstop");
        visit.See("_taxiOffer");
        visit.Run(1);
        // The stick was held down while the question opened, as it is by somebody still steering.
        // It has to be let go before the buttons, or it would go on counting as input while they
        // are pressed.
        visit.Hands.Input.State.Write("gamepad/leftStick", default(Vector2));
        foreach (var button in (string[])["south", "dpadRight", "south", "dpadLeft", "dpadLeft", "south", "south", "start"])
            visit.Hands.Pad(button);
        // No price is checked, only that these presses alone wrote one the guest accepts and sent
        // it off.
        visit.RunUntil(() => taxi.HasActiveRide);
    }

    [Fact]
    public void A_driver_fetches_a_guest_agrees_on_a_price_and_is_paid_at_the_goal()
    {
        using var visit = new Visit();
        visit.Enter();
        var (money, taxi) = (visit.Player!.NetworkProviders.Get<INetworkMoneyProvider>()!, visit.Get<TaxiService>());
        // Read before the ride, since the payment is recognised by the difference: with 50 in
        // cash, the wait further down ends at 650 or more.
        var cash = money.GetMoney(EBalanceType.Cash);
        visit.Say("quest wages"); // to the nearest cash machine, which is another one after each street
        TakeCall(visit);
        visit.Read();
        visit.Say("jobstop");
        Offer("9999");
        // The guest turns down 9999 and the question comes back. Without waiting for it to vanish
        // first, the next Offer would find the old question still open and type into that.
        visit.RunUntil(() => visit.Hands.Find("_taxiOffer") is null);
        Offer("600");
        visit.RunUntil(() => taxi.HasActiveRide);
        // Two seats are taken once the ride is active, the driver's and the guest's.
        Assert.Equal(2, visit.Get<IVehicleInteractionService>().Vehicle!.Transform.Object.Get<NetworkSeatsController>().SeatsSyncData.Count);

        visit.Run(2);
        // The quest started above wants to lead somewhere as well, but during a ride the path
        // belongs to the guest's goal.
        Assert.Equal(taxi.RideDestination, visit.Get<MapPathService>().GetPath<NavigationPath>()!.TargetPosition);
        visit.Say("jobstop");
        visit.RunUntil(() => money.GetMoney(EBalanceType.Cash) >= cash + 600);
        visit.RunUntil(() => taxi is { HasActiveRide: false, HasAppliedCall: false });
        visit.RunUntil(() => visit.Get<MapPathService>().GetPath<NavigationPath>() is not null); // the quest leads on

        void Offer(string price)
        {
            visit.See("_taxiOffer");
            visit.Read();
            visit.Hands.Type(price);
            visit.Hands.Key("enter");
        }
    }

    [Fact]
    public void A_driver_who_looks_for_a_pump_on_the_way_is_led_to_the_goal_of_the_ride_again()
    {
        using var visit = new Visit();
        visit.Enter();
        var taxi = TakeCall(visit);
        visit.Read();
        visit.Say("jobstop");
        visit.See("_taxiOffer");
        visit.Read();
        // Nothing is typed here, so the question is sent just as it opened, and that has to be
        // enough to begin the ride.
        visit.Hands.Key("enter");
        visit.RunUntil(() => taxi.HasActiveRide);
        visit.RunUntil(() => Way() == taxi.RideDestination);

        ChooseInPhone("Ferry");
        ChooseInPhone("Licences"); // and another one
        // Arriving at the chosen place ends the detour. Nobody asks for the old path, yet it has
        // to come back.
        visit.Say("tp licence_1");
        visit.RunUntil(() => Way() == taxi.RideDestination);

        ChooseInPhone("Ferry");
        visit.Hands.Key("m");
        visit.Click("_mapRouteEnd");
        visit.RunUntil(() => Way() == taxi.RideDestination);
        Assert.Null(visit.Hands.Find("_mapRouteEnd")); // that one isn't the driver's to clear

        // Null while there is no path. Null equals no destination, so the waits that compare it
        // simply go on.
        Vector3? Way() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition;

        void ChooseInPhone(string place)
        {
            visit.Read();
            visit.Hands.Key("p");
            visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is { Alpha: 1 });
            visit.Read();
            visit.Hands.Click(visit.Host.Scenes.Find<PhoneView>()!.Object.FindAllInChildren<Button>().First(static button => button.Object.Name == "NavigationState"));
            visit.RunUntil(() => visit.Reads(place));
            visit.Read();
            visit.ClickText(place);
            visit.Run(0.5);
            // Proves that the detour has replaced the goal of the ride. Otherwise the waits for
            // that goal after each detour would be over at once and show nothing.
            Assert.NotEqual(taxi.RideDestination, Way());
            visit.Hands.Key("p");
            // The same key opens and closes the phone, so it must be gone before the next call of
            // this method presses it again.
            visit.RunUntil(() => visit.Host.Scenes.Find<PhoneView>() is null);
        }
    }

    [Fact]
    public void A_driver_who_waits_too_far_from_the_guest_and_then_drives_past_is_led_back()
    {
        const float Short = 12, Past = 40, Speed = 10; // metres and metres a second
        using var visit = new Visit();
        visit.Enter();
        var taxi = TakeCall(visit);

        var guest = taxi.AppliedCallData.Destination;
        // The direction of the nearest lane stands for the direction of the street, so that the
        // car passes the guest along the road and not across it.
        var along = SharedCity.GetLanesAsync().Result.All.MinBy(lane => lane.DistanceTo(Wheel.Flat(guest)))!.Direction;
        // Short of the guest as seen in driving direction: with the guest at (100, 50) and a lane
        // along (1, 0), the car is put at (88, 50).
        var place = Wheel.Flat(guest) - along * Short;
        visit.Say($"tp {place.X:0.#} {place.Y:0.#} car");
        visit.Run(2);
        Assert.NotNull(Way());

        var car = ((Car)visit.Get<IVehicleInteractionService>().Vehicle!).Controller.Body;
        // RunUntil asks its condition before each frame, so the speed is set anew every time and
        // nothing can slow the car for longer than a frame. The dot product is the distance beyond
        // the guest along the lane: it starts near -12 and ends above 40, some 52 metres or a good
        // five seconds at this speed.
        visit.RunUntil(() =>
        {
            car.Velocity = new Vector3(along.X, 0, along.Y) * Speed;
            return Vector2.Dot(Wheel.Flat(car.Position - guest), along) > Past;
        });
        visit.RunUntil(() => Way() == guest);

        Vector3? Way() => visit.Get<MapPathService>().GetPath<NavigationPath>()?.TargetPosition;
    }

    [Fact]
    public void A_driver_who_is_in_the_settings_is_asked_for_the_price_and_names_it_while_the_phone_rings()
    {
        using var visit = new Visit();
        visit.Enter();
        var taxi = TakeCall(visit);
        visit.Read();
        visit.Hands.Key("escape");
        visit.Click("_settingsTitle");
        visit.Read();

        // The driver arrives while the settings are still open, and the question has to show
        // itself nevertheless.
        visit.Say("jobstop");
        visit.See("_taxiOffer");
        visit.Read();
        visit.Hands.Type("600");
        visit.Say("house 1"); // a window covers the question, and the price is still there afterwards
        visit.See("_homeLook");
        visit.Read();
        visit.Hands.Key("escape");
        visit.RunUntil(() => visit.Hands.Find("_homeLook") is null);
        visit.Say("ring 555101");
        visit.See("_phoneCallsYou");
        visit.Read();
        Assert.Null(visit.Hands.Find("_settingsTitle"));
        // Sends the 600 typed before the window and the phone call came. Enter has to reach the
        // question and not the ringing phone.
        visit.Hands.Key("enter");
        visit.RunUntil(() => taxi.HasActiveRide);

        visit.Hands.Key("escape");
        visit.Click("_settingsTitle");
        visit.Read();
        Assert.NotNull(visit.Hands.Find("_phoneCallsYou"));
    }

    [Fact]
    public void The_list_of_calls_goes_with_the_job()
    {
        using var visit = new Visit();
        visit.Enter();
        BeginShift(visit);
        visit.See("_taxiApply");
        // Nobody closes the list by hand; giving up the job has to take it away.
        visit.Say("job off");
        visit.RunUntil(() => visit.Hands.Find("_taxiCalls") is null);
    }

    [Fact]
    public void Nobody_is_left_with_a_question_whose_answer_does_not_matter_any_more()
    {
        using var driver = new Visit();
        driver.Enter();
        // Joins the driver's world, so a wait by either of them moves both games on. Declared
        // second, the guest is disposed first, before the visit that owns the world.
        using var guest = new Visit(driver);
        guest.Enter();
        BeginShift(driver);
        Fetch();
        driver.Say("job off");
        guest.RunUntil(() => guest.Hands.Find("_mapChooseHint") is null && guest.Reads("The ride is over"));
        // A question that has closed must not keep the keyboard to itself.
        Assert.Null(guest.Hands.Interface.KeyOwner);

        driver.Say("job taxi");
        driver.RunUntil(() => driver.Player!.NetworkSystems.Get<INetworkJobsSystem>() is { CurrentJobType: EJobType.Taxi });
        ShowCalls(driver);
        // The guest gets out before the second round, because Fetch seats them anew. The wait
        // covers the transition too, since somebody halfway out is not yet free to be seated.
        guest.Hands.Key("f");
        guest.RunUntil(() => guest.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
        Fetch();
        Assert.Null(guest.Hands.Find("_mapChoose")); // they are there already
        guest.ClickText("Café");
        guest.Click("_mapChoose");
        driver.See("_taxiOffer");
        guest.Read();
        // Second case: the guest leaves while the driver is still being asked for the price.
        guest.Hands.Key("f");
        driver.RunUntil(() => driver.Hands.Find("_taxiOffer") is null && driver.Reads("The guest has gone"));

        guest.RunUntil(() => guest.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
        ShowCalls(driver);
        Fetch();
        guest.ClickText("Café");
        guest.Click("_mapChoose");
        driver.See("_taxiOffer");
        driver.Read();
        driver.Hands.Type("50");
        driver.Hands.Key("enter");
        guest.See("_popUpYes");
        // Third case: the price is named and the guest is being asked, when the driver throws them
        // out. Each game has its own object for the guest, so the driver's is looked up by the
        // network id both share.
        using (driver.Host.Enter())
            driver.Get<IVehicleInteractionService>().RequestBanish(driver.Client.Objects[guest.Client.LocalPlayer!.NetId].Object.Get<IPlayer>());
        guest.RunUntil(() => guest.Get<IVehicleInteractionService>() is { InVehicle: false, IsInTransition: false });
        guest.Run(0.5);
        Assert.Equal((null, false), (guest.Hands.Find("_popUpYes"), driver.Get<TaxiService>().HasAppliedCall));

        // Brings the guest into the driver's car without the drive. The call is taken through the
        // service, and the world then seats the guest directly. It expects the driver's list of
        // calls to be open, and the driver to have entered the world before the guest, as
        // people[0] and people[1] rely on that order.
        void Fetch()
        {
            var taxi = driver.Get<TaxiService>();
            driver.See("_taxiApply");
            guest.Say("taxi");
            driver.RunUntil(() => FindCall() is not null);
            using (driver.Host.Enter())
                taxi.RequestApplyCall(FindCall()!.Value.Id);
            driver.RunUntil(() => taxi.HasAppliedCall);
            using (driver.World.Enter())
            {
                var (seating, people) = (driver.World.Scopes.Newest.Resolve<Seating>(), driver.World.Scopes.Newest.Resolve<WorldPlayers>().All);
                var car = seating.DrivenBy(people[0])!;
                Assert.True(seating.TryPutIn(people[1], car, seating.FindPassengerSeat(car, people[1])!.Value));
            }

            guest.See("_mapChooseHint");

            // The list may hold other calls, so the guest's is known by lying within 100 metres of
            // them. The cast to a nullable makes FirstOrDefault return null when there is none,
            // where the plain struct would give an empty call that looks like a real one.
            TaxiCallData? FindCall() => taxi.GetCallsData().Cast<TaxiCallData?>().FirstOrDefault(call => Vector3.Distance(call!.Value.Destination, guest.Player!.Position) < 100);
        }
    }

    /// <summary>On the way to a guest.</summary>
    private static TaxiService TakeCall(Visit visit)
    {
        var taxi = visit.Get<TaxiService>();
        BeginShift(visit);
        visit.Click("_taxiApply");
        visit.RunUntil(() => taxi.HasAppliedCall);
        visit.Hands.Key("escape");
        return taxi;
    }

    /// <summary>At the wheel, with the list of calls open.</summary>
    private static void BeginShift(Visit visit)
    {
        visit.Say("agl 2");
        visit.Say("job taxi");
        visit.Say("drive walnut");
        // The list is opened only once the player sits in the car, which takes some frames after
        // the console has answered.
        visit.RunUntil(() => visit.Get<IVehicleInteractionService>().InVehicle);
        ShowCalls(visit);
    }

    /// <summary>
    /// Calls the service directly and not through a key, so it has to enter the host itself.
    /// </summary>
    private static void ShowCalls(Visit visit)
    {
        using (visit.Host.Enter())
            visit.Get<TaxiService>().ShowCallsView();
    }
}
