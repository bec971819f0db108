/*
 * Plays taxi rides in a simulated city from both sides: guests of a taxi that the city sends, and
 * players who drive one themselves. The constructor enters the test's own player first, so they
 * are All[0] and whoever enters next is All[1]. Tests act through the clients' job providers,
 * console commands and the world's services, and let time pass with Run and RunUntil. For rides
 * with a player at the wheel, BeginShift takes the job and a car through TakeWheel, and FetchGuest
 * goes on from there until a second player sits in the car and is asked for a goal.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Traffic;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Jobs;
using Korvane.LocalWorld.Jobs.Taxi;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Jobs;

public sealed class TaxiTests : IDisposable
{
    private readonly TestCity _city = new() { ThrowsOnFault = false }; // this client shows no questions
    private readonly Citizen _citizen;
    private readonly WorldPlayer _player;

    public TaxiTests()
    {
        // Has to come before All[0] is read, as the list holds this player only once they have
        // entered.
        _citizen = _city.Enter(1);
        _player = _city.Resolve<WorldPlayers>().All[0];
    }

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// The fare is 200. With 300 in both pockets the bank pays, with 100 and 300 the cash does.
    /// With 150 and 150 the sum would do, but neither pocket holds the fare alone, so the result is
    /// null and the notice comes.
    /// </summary>
    [Theory]
    [InlineData(300, 300, EBalanceType.Bank)]
    [InlineData(100, 300, EBalanceType.Cash)]
    [InlineData(150, 150, null, Label = "no pocket holds it, so nobody asks")]
    public void Guests_pay_from_one_pocket_or_are_refused_before_the_question(int bank, int cash, EBalanceType? expected)
    {
        var heard = _citizen.HearNotices();
        _city.Say($"money {bank} bank");
        _city.Say($"money {cash}");
        Task<EBalanceType?> pocket;
        // Only the start of the talk runs under Enter. The task is kept without waiting, since it
        // can't end before the answer that is given further down.
        using (_city.World.Host.Enter())
            pocket = _city.Resolve<TaxiGuests>().AgreeAsync(_player, 200);
        _city.Run(0.5);
        Assert.Equal(expected is null, heard.Contains("_taxiTooDear"));
        // Answers straight at the server for the player's connection, as no client does it here.
        // In the refused case the answer is sent too and must not change the null result.
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, _player.Connection);
        _city.RunUntil(() => pocket.IsCompleted);
        Assert.Equal(expected, pocket.Result);
    }

    /// <summary>
    /// For a fair price of 400 the limit lies at 520, which is 130 percent and still accepted; 521
    /// is one too many. Zero is fine, but a negative price is refused.
    /// </summary>
    [Theory]
    [InlineData(0, true, Label = "who takes nothing isn't too dear")]
    [InlineData(520, true)]
    [InlineData(521, false)]
    [InlineData(-1, false)]
    public void Guests_know_what_a_ride_is_worth(long price, bool isAccepted) => Assert.Equal(isAccepted, TaxiFares.IsAccepted(price, fair: 400));

    [Fact]
    public void Whoever_no_player_fetches_gets_a_taxi_of_the_city()
    {
        var heard = _city.Enter(2).HearNotices();
        // The test's own player has the taxi job but never takes the call. So the city has to hold
        // its own taxi back for the first 30 seconds and then bring it within the next 40.
        _city.Say("agl 2");
        _city.Say("job taxi");
        _city.Say($"as {_city.Resolve<WorldPlayers>().All[1].OrderedId} taxi");
        _city.Run(30);
        Assert.DoesNotContain("_taxiThere", heard);
        _city.RunUntil(() => heard.Contains("_taxiThere"), seconds: 40);
    }

    [Fact]
    public void A_taxi_called_at_the_pumps_stops_where_its_guest_can_walk_to_and_not_behind_a_row_of_houses()
    {
        const int ShortWalk = 80; // metres
        var (heard, plan) = (_citizen.HearNotices(), _city.Resolve<CitySurvey>().Plan);
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_player, plan.ArrivalAt(Places.Named("gas_station_1").Position - Vector2.UnitY * 6));
        _city.Run(1);
        _city.Say("taxi");
        _city.RunUntil(() => heard.Contains("_taxiThere"), seconds: 40);
        var taxi = _city.Resolve<WorldVehicles>().All.Last(static car => car.Config.Ref.Id == Fleet.Taxi.Id).Position;
        // The plan is flat, so the world's X and Z become its two coordinates. The number of
        // points on the way is read as metres: more than 80 means a detour round the houses, and
        // fewer than 2 means that no real way was found.
        Assert.InRange(new YardWays(plan).Find(_player.Place, new(taxi.X, taxi.Z)).Count, 2, ShortWalk);
    }

    [Fact]
    public void A_taxi_called_from_a_farm_waits_for_its_guest()
    {
        var heard = _citizen.HearNotices();
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_player, _city.Resolve<CitySurvey>().Plan.ArrivalAt(Places.Named("farm_1").Position));
        _city.Run(1);
        _city.Say("taxi");
        _city.RunUntil(() => heard.Contains("_taxiThere"), seconds: 40);
        // A minute after its arrival the taxi must not have given up yet. The test below waits 125
        // seconds when it wants the taxi to have left.
        _city.Run(60);
        Assert.DoesNotContain("_taxiGoneWithout", heard);
    }

    [Theory]
    [InlineData("on foot", true)]
    [InlineData("in another car", false, Label = "they need it no longer")]
    [InlineData("in the taxi", true, Label = "they close the map")]
    public void Whoever_lets_the_taxi_go_without_them_reads_so(string place, bool isTold)
    {
        var (heard, vehicles) = (_citizen.HearNotices(), _city.Resolve<WorldVehicles>());
        _city.Say("taxi");
        _city.RunUntil(() => heard.Contains("_taxiThere"), seconds: 40);
        // The client has to see some vehicle honk within two seconds of the notice. Objects that
        // aren't vehicles give null here and are passed over.
        _city.RunUntil(() => _citizen.Client.Objects.Values.Any(static seen => seen.Object.Find<NetworkVehicle>()?.IsHonking == true), seconds: 2);
        using (_city.World.Host.Enter())
        {
            // The guest sits either in the taxi that came for them or in a second one beside them.
            // On foot the second one is there as well, but nobody gets in.
            var car = place == "in the taxi" ? vehicles.All.First(static car => car.Config.Ref.Id == Fleet.Taxi.Id)
                : vehicles.Spawn(Fleet.Taxi.Id, _player.Position + Vector3.UnitX * 4, Quaternion.Identity);
            if (place != "on foot")
                Seat(_player, car, _city.Resolve<Seating>().FindPassengerSeat(car, _player)!.Value);
        }

        _city.Run(1);
        // False stands for a map closed without a goal. It is sent in all three cases, but only
        // matters to whoever sits in the taxi that was called; the others are left to the long
        // wait that follows.
        _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>().SendDestination(false, default);
        _city.Run(125);
        Assert.Equal(isTold, heard.Contains("_taxiGoneWithout"));
    }

    [Theory]
    [InlineData(false, true, true, Label = "they close the map")]
    [InlineData(true, false, false, Label = "another player drives")]
    public void A_taxi_that_drives_past_asks_where_to_and_lets_out_whoever_does_not_say(bool isPlayers, bool isAsked, bool isPutOut)
    {
        var driver = isPlayers ? _city.Enter(2) : null;
        var (seating, isHeard) = (_city.Resolve<Seating>(), false);
        _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>().DestinationRequested += () => isHeard = true;
        WorldVehicle taxi;
        using (_city.World.Host.Enter())
        {
            taxi = _city.Resolve<WorldVehicles>().Spawn(Fleet.Taxi.Id, _player.Position + Vector3.UnitX * 4, Quaternion.Identity);
            // The driver sits down before the guest does, so that the car already has one when the
            // guest gets in. A townsperson has to ask for a goal, while another player at the
            // wheel means no question at all.
            if (driver is null)
                HireDriver(taxi);
            else
                Seat(_city.Resolve<WorldPlayers>().All[1], taxi, taxi.Config.Layout.DriverSeat);
            Seat(_player, taxi, seating.FindPassengerSeat(taxi, _player)!.Value);
        }

        _city.Run(1);
        Assert.Equal((isAsked, true), (isHeard, seating.IsSeated(_player)));
        _citizen.Client.LocalPlayer.Object.Get<NetworkTaxiJobProvider>().SendDestination(false, default);
        _city.Run(1);
        // Closing the map ends the ride only where a townsperson drives. With a player at the
        // wheel the same message must leave the guest in their seat.
        Assert.Equal(isPutOut, !seating.IsSeated(_player));
    }

    [Theory]
    [InlineData("leave", true)]
    [InlineData("tp home", true, Label = "somebody takes them elsewhere")]
    [InlineData("kill", true, Label = "the world ends on the way")]
    [InlineData("arrive", false)]
    [InlineData("arrive, leave", false, Label = "they close the game at the goal, before it says that it has loaded")]
    public void Whoever_leaves_the_city_before_the_taxi_has_brought_them_anywhere_keeps_the_fare(string end, bool isKept)
    {
        _city.Say("money 500");
        var (rides, body) = (_citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _citizen.Client.LocalPlayer.Object);
        var (before, isAsked, goal) = (Money(), false, default(Vector3));
        rides.DestinationRequested += () => isAsked = true;
        using (_city.World.Host.Enter())
        {
            var taxi = _city.Resolve<WorldVehicles>().Spawn(Fleet.Taxi.Id, _player.Position + Vector3.UnitX * 4, Quaternion.Identity);
            HireDriver(taxi);
            Seat(_player, taxi, _city.Resolve<Seating>().FindPassengerSeat(taxi, _player)!.Value);
        }

        _city.RunUntil(() => isAsked);
        var isOnWay = false;
        // Attached only after the question, so that no earlier journey counts. From the moment
        // this event comes the guest is between two places, and each case below ends that state in
        // another way.
        _city.Resolve<Travels>().Sent += (_, place) => (isOnWay, goal) = (true, place);
        rides.SendDestination(true, _player.Position + Vector3.UnitX * 900);
        // Gives the price time to reach the client as a question, because Agree can only answer
        // one that is there.
        _city.Run(0.5);
        _citizen.Agree();
        _city.RunUntil(() => isOnWay);
        _city.Run(0.5);
        // After the restart the fare must be back or never taken. Money resolves the purses anew
        // at each call, so it reads those of the new world.
        if (end == "kill")
            _city.Restart(isKilled: true);
        if (end == "tp home")
            _city.Say(end);
        // This is the client's word that it has loaded the goal, which makes the journey count as
        // done.
        if (end == "arrive")
            body.Get<NetworkCommonProvider>().TeleportEnded();
        if (end == "arrive, leave")
        {
            // Here the client never reports that it has loaded. It only stands at the goal, and
            // the test waits until the server sees it within 1 of there before the client leaves.
            // That alone has to be enough for the fare to be due.
            body.Transform.Position = goal;
            _city.RunUntil(() => Vector3.Distance(_player.Position, goal) < 1);
        }

        // Matches both "leave" and "arrive, leave"; the two differ only in where the guest was
        // when the connection ended.
        if (end.EndsWith("leave", StringComparison.Ordinal))
            _citizen.Client.Disconnect();
        _city.Run(1);
        Assert.Equal(isKept, Money() == before);

        // Asks by character and not by player, so it still works when the player has left the
        // city.
        ulong Money() => _city.Resolve<Purses>().Get(Holder.Character(1));
    }

    [Theory]
    [InlineData(false, Label = "while they choose a goal")]
    [InlineData(true, Label = "while they think about the price")]
    public void Whoever_is_put_in_handcuffs_in_a_taxi_is_not_driven_away_from_the_officer(bool isPriceNamed)
    {
        _city.Say("money 500");
        var (purses, rides, isAsked, isOnWay) = (_city.Resolve<Purses>(), _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), false, false);
        var before = purses.Get(_player.Holder);
        rides.DestinationRequested += () => isAsked = true;
        _city.Resolve<Travels>().Sent += (_, _) => isOnWay = true;
        using (_city.World.Host.Enter())
        {
            var taxi = _city.Resolve<WorldVehicles>().Spawn(Fleet.Taxi.Id, _player.Position + Vector3.UnitX * 4, Quaternion.Identity);
            HireDriver(taxi);
            Seat(_player, taxi, _city.Resolve<Seating>().FindPassengerSeat(taxi, _player)!.Value);
        }

        _city.RunUntil(() => isAsked);
        if (isPriceNamed)
            rides.SendDestination(true, _player.Position + Vector3.UnitX * 900);
        _city.Run(0.5);
        // The cuffs come while either the map or the price is still open. In the second case the
        // guest agrees afterwards, and this late yes must neither send them off nor cost anything.
        // Either way they have to be out of the car at the end.
        _city.Say("cuffs on");
        if (isPriceNamed)
            _citizen.Agree();
        _city.Run(1);
        Assert.Equal((false, before, false), (isOnWay, purses.Get(_player.Holder), _city.Resolve<Seating>().IsSeated(_player)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false, Label = "or reads that nobody goes anywhere")]
    public void A_friend_who_gets_into_the_called_taxi_comes_along(bool isPaid)
    {
        var told = _city.Enter(2).HearNotices();
        _city.Say("money 500");
        var (heard, friend, rides, arrived) = (_citizen.HearNotices(), _city.Resolve<WorldPlayers>().All[1], _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(),
            new Dictionary<WorldPlayer, Vector3>());
        _city.Say("taxi");
        _city.RunUntil(() => heard.Contains("_taxiThere"), seconds: 40);
        using (_city.World.Host.Enter())
        {
            var (taxi, seating) = (_city.Resolve<WorldVehicles>().All.Last(static car => car.Config.Ref.Id == Fleet.Taxi.Id), _city.Resolve<Seating>());
            // The friend gets in first, then the player who called and who is going to choose and
            // pay. Each gets a seat of their own, because the free one is looked up again for each
            // guest.
            foreach (var guest in (ReadOnlySpan<WorldPlayer>)[friend, _player])
                Seat(guest, taxi, seating.FindPassengerSeat(taxi, guest)!.Value);
        }

        _city.Run(1);
        // The dictionary's Add serves as the handler itself, with the player as key and the goal
        // as value. A second journey of the same player would make it throw.
        _city.Resolve<Travels>().Sent += arrived.Add;
        rides.SendDestination(isPaid, _player.Position + Vector3.UnitX * 900);
        _city.Run(0.5);
        if (isPaid)
        {
            _citizen.Agree();
            _city.RunUntil(() => arrived.Count == 2);
            Assert.Equal(arrived[_player], arrived[friend]);
            _city.Run(1);
        }

        // When the map is closed without a goal, the friend has to read that the taxi goes without
        // them. After a paid ride they must not, and the second that ran before gives a wrong
        // notice time to show up.
        Assert.Equal(!isPaid, told.Contains("_taxiGoneWithout"));
    }

    [Theory]
    [InlineData("job off")]
    [InlineData("knock")]
    [InlineData("drop Bye")]
    public void A_guest_who_still_chooses_is_asked_no_longer_when_the_driver_stops_falls_or_leaves(string order)
    {
        // FetchGuest returns when the map is open and no goal is named, which is the moment that
        // the order has to interrupt. An order without "as" is for the test's own player, here the
        // driver.
        var ((guest, _), isOver) = (FetchGuest(), false);
        guest.RideFinished += () => isOver = true;
        _city.Say(order);
        _city.RunUntil(() => isOver);
    }

    [Fact]
    public void A_guest_reads_that_the_driver_will_not_go_there_before_the_map_opens_again()
    {
        var ben = _city.Enter(2);
        var heard = ben.HearNotices();
        var ((guest, _), rides, isAskedAgain) = (FetchGuest(ben), _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), false);
        rides.PriceRequested += _ => rides.SendPrice(false, 0);
        // The first question was already asked within FetchGuest, so this handler sees only the
        // second one.
        guest.DestinationRequested += () => isAskedAgain = true;
        guest.SendDestination(true, _player.Position + Vector3.UnitX * 900);
        _city.RunUntil(() => heard.Contains("_taxiNotThere"));
        // The map has to stay shut for at least two seconds after the notice, so that it can be
        // read, and must open again after that.
        _city.Run(2);
        Assert.False(isAskedAgain);
        _city.RunUntil(() => isAskedAgain);
    }

    [Theory]
    [InlineData(false, false, Label = "out of the car")]
    [InlineData(true, false, Label = "out of the city")]
    [InlineData(false, true, Label = "out of the car, while the driver thinks about a lower price")]
    public void A_driver_is_told_when_the_guest_goes_instead_of_waiting_for_a_price(bool leavesCity, bool isTooDear)
    {
        var (guest, call) = FetchGuest();
        var (rides, isAsked, hasGone) = (_citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), false, false);
        rides.PriceRequested += _ => isAsked = true;
        // Only the call of this guest counts, and once it is true it stays so, whatever other
        // calls are removed later.
        rides.CallRemoved += id => hasGone |= id == call;
        guest.SendDestination(true, _player.Position + Vector3.UnitX * 900);
        _city.RunUntil(() => isAsked);
        // A million is far too much for 900 metres, so the talk goes back to the driver. The call
        // must survive that, as the check after the short wait shows, and end only when the guest
        // goes.
        if (isTooDear)
            rides.SendPrice(true, 1_000_000);
        _city.Run(0.5);
        Assert.False(hasGone);

        var player = _city.Resolve<WorldPlayers>().All[1];
        using (_city.World.Host.Enter())
        {
            if (leavesCity)
                _city.Say($"as {player.OrderedId} drop Bye");
            else
                _city.Resolve<Seating>().PutOut(player);
        }

        _city.RunUntil(() => hasGone);
    }

    [Fact]
    public void A_driver_on_the_way_is_told_that_the_guest_has_gone_with_somebody_else()
    {
        _city.Enter(2);
        var (rides, guest, call, hasGone) = (_citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _city.Resolve<WorldPlayers>().All[1], default(TaxiCallData), false);
        BeginShift();
        _city.Run(0.5);
        rides.CallAdded += added => call = added;
        _city.Say($"as {guest.OrderedId} taxi");
        // The call starts as a default value with the id 0, so an id above 0 means that the real
        // one has come.
        _city.RunUntil(() => call.Id > 0);
        rides.RequestApplyCall(call.Id, static (_, _) => { });
        _city.Run(0.5);
        rides.CallRemoved += id => hasGone |= id == call.Id;
        using (_city.World.Host.Enter())
        {
            // Sitting in another taxi at the same spot isn't being gone yet: the call has to stay
            // open. Only when the guest gets out 500 away from there does the driver lose it.
            var other = _city.Resolve<WorldVehicles>().Spawn(Fleet.Taxi.Id, guest.Position + Vector3.UnitX * 4, Quaternion.Identity);
            Seat(guest, other, other.Config.Layout.Seats.First(static seat => !seat.IsDriver));
        }

        _city.Run(0.5);
        Assert.False(hasGone);

        using (_city.World.Host.Enter())
        {
            _city.Resolve<Seating>().PutOut(guest);
            _city.Resolve<Travels>().Put(guest, guest.Position + Vector3.UnitX * 500);
        }

        _city.RunUntil(() => hasGone);
    }

    [Fact]
    public void A_driver_who_drives_off_before_the_guest_has_got_in_is_led_back_and_takes_the_arrow_along()
    {
        const float On = 40; // metres
        var (rides, orders) = (_citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _citizen.Client.LocalPlayer.Object.Get<NetworkCommonProvider>());
        var (way, call, arrow) = (default(Vector3?), default(TaxiCallData), default(Vector3?));
        _city.Enter(2).Client.LocalPlayer!.Object.Get<NetworkCommonProvider>().PointerChanged += place => arrow = place;
        var taxi = BeginShift();
        _city.Run(0.5);
        rides.CallAdded += added => call = added;
        _city.Say($"as {_city.Resolve<WorldPlayers>().All[1].OrderedId} taxi");
        _city.RunUntil(() => call.Id > 0);
        rides.RequestApplyCall(call.Id, static (_, _) => { });
        _city.Run(0.5);
        Wait(call.Destination);

        // Attached only when the taxi has been at the meeting place, so the way checked below is
        // one that was shown after driving past it.
        orders.NavigationPathChanged += place => way = place;
        Wait(call.Destination + Vector3.UnitX * On);
        Assert.Equal(call.Destination, way);
        // The taxi goes from 40 beyond the meeting place to 440 beyond it. The guest's arrow has
        // to stay at 40, so it follows a taxi nearby but not one that has gone far away.
        taxi.Networked.Object.Transform.Position += Vector3.UnitX * 10 * On; // at some red light
        _city.Run(0.5);
        Assert.Equal(call.Destination.X + On, arrow!.Value.X);

        // Moves the taxi and waits until the guest's arrow shows the same X and Z. The height is
        // left out, as the arrow needn't match it.
        void Wait(Vector3 place)
        {
            taxi.Networked.Object.Transform.Position = place;
            _city.RunUntil(() => arrow is { } shown && (shown - place) is { X: 0, Z: 0 });
        }
    }

    [Fact]
    public void A_guest_who_agrees_and_is_gone_in_the_same_moment_leaves_the_driver_free_for_the_next()
    {
        var ben = _city.Enter(2);
        var (guest, call) = FetchGuest(ben);
        var (rides, player, hasGone, isUnderWay) = (_citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _city.Resolve<WorldPlayers>().All[1], false, false);
        _city.Say($"as {player.OrderedId} money 100");
        rides.PriceRequested += _ => rides.SendPrice(true, 50);
        rides.RideStarted += _ => isUnderWay = true;
        rides.CallRemoved += id => hasGone |= id == call;
        guest.SendDestination(true, _player.Position + Vector3.UnitX * 900);
        _city.Run(1);
        // No time passes between the yes and the end of the connection, so the server finds both
        // at once. The ride must not start, and the call has to be removed all the same.
        ben.Agree();
        ben.Client.Disconnect();
        _city.RunUntil(() => hasGone);
        Assert.False(isUnderWay);
    }

    [Fact]
    public void A_newcomer_who_may_not_pay_the_usual_fare_rides_for_what_they_may()
    {
        // Puts the driver on a road first, as the taxi appears beside them and the goal is this
        // same place. So the ride can end without anybody moving the car.
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_player, _city.Resolve<Kerbs>().NearestOfAll(_player.Place).Road);
        var (guest, _) = FetchGuest();
        var (purses, player) = (_city.Resolve<Purses>(), _city.Resolve<WorldPlayers>().All[1]);
        // The guest gets 500 and gives 100 away, which leaves 400. The driver asks for 260, but
        // the guest must end with 200, so only 200 is paid.
        foreach (var step in (ReadOnlySpan<Step>)[purses.Pay(Holder.City, player.Holder, 500), purses.Pay(player.Holder, _player.Holder, 100)])
        {
            using (_city.World.Host.Enter())
                _ = _city.Resolve<Deals>().CloseAsync(new(player.Holder, default), step);
        }

        var rides = _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>();
        rides.PriceRequested += _ => rides.SendPrice(true, 260);
        guest.SendDestination(true, _player.Position);
        // Both have to say yes, the driver first and the guest a second later, and each second
        // lets the question come up before it is answered.
        foreach (var asked in (ReadOnlySpan<WorldPlayer>)[_player, player])
        {
            _city.Run(1);
            using (_city.World.Host.Enter())
                ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, asked.Connection);
        }

        _city.RunUntil(() => purses.Get(player.Holder) == 200);
    }

    [Fact]
    public void A_newcomer_who_tips_on_the_way_still_pays_what_they_may()
    {
        var (guest, _) = FetchGuest();
        var (purses, rides, player, goal) = (_city.Resolve<Purses>(), _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _city.Resolve<WorldPlayers>().All[1], default(Vector3?));
        Pay(Holder.City, player.Holder, 500);
        rides.PriceRequested += _ => rides.SendPrice(true, 250);
        rides.RideStarted += place => goal = place;
        guest.SendDestination(true, _player.Position + Vector3.UnitX * 1_000);
        _city.Run(1);
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, player.Connection);
        _city.RunUntil(() => goal is not null);
        // The tip falls between the agreed price and the arrival. Of the 500, 100 go now and the
        // guest must end with 200, so the fare shrinks from 250 to 200 although it was agreed
        // before.
        Pay(player.Holder, _player.Holder, 100);
        using (_city.World.Host.Enter())
            _city.Resolve<Seating>().DrivenBy(_player)!.Networked.Object.Transform.Position = goal!.Value;
        _city.RunUntil(() => purses.Get(player.Holder) == 200);

        // Books each payment in the guest's name, also the one that comes from the city.
        void Pay(Holder from, Holder to, ulong amount)
        {
            using (_city.World.Host.Enter())
                _ = _city.Resolve<Deals>().CloseAsync(new(player.Holder, default), purses.Pay(from, to, amount));
        }
    }

    [Fact]
    public void A_fare_that_the_full_disk_refuses_is_paid_when_there_is_room_again()
    {
        var (guest, _) = FetchGuest();
        var (purses, rides, player, goal) = (_city.Resolve<Purses>(), _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _city.Resolve<WorldPlayers>().All[1], default(Vector3?));
        _city.Say($"as {player.OrderedId} money 300");
        rides.PriceRequested += _ => rides.SendPrice(true, 250);
        rides.RideStarted += place => goal = place;
        guest.SendDestination(true, _player.Position + Vector3.UnitX * 1_000);
        _city.Run(1);
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, player.Connection);
        _city.RunUntil(() => goal is not null);
        // A folder that bears the name of the file to be written makes the writing fail.
        var obstacle = Directory.CreateDirectory(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there after the first save
        _city.Run(60);
        using (_city.World.Host.Enter())
            _city.Resolve<Seating>().DrivenBy(_player)!.Networked.Object.Transform.Position = goal!.Value;
        _city.Run(15);
        // The guest has arrived, but a payment that can't be written down must not be taken
        // either, so all 300 are still there.
        Assert.Equal(300ul, purses.Get(player.Holder));
        // Works only while the folder is empty. After that the payment has to follow by itself
        // within 15 seconds: 300 less 250 leaves 50, and the driver holds 250.
        obstacle.Delete();
        _city.RunUntil(() => purses.Get(player.Holder) == 50, seconds: 15);
        Assert.Equal(250ul, purses.Get(_player.Holder));
    }

    /// <summary>Levels bring KV and premium, and a friend gives the dollar back.</summary>
    [Theory]
    [InlineData(0, 0, Label = "to the kerb where they stand")]
    [InlineData(0, 0, "port_1", Label = "the same, and the guest has called from far away")]
    [InlineData(1_000, 1)]
    public void Only_a_ride_that_leads_somewhere_teaches_its_driver_anything(float metres, uint experience, string? driver = null)
    {
        using (_city.World.Host.Enter())
        {
            // Moves the driver before the guest calls. FetchGuest brings the guest to the taxi
            // only after the call, so the call itself is made far from the port, and that distance
            // must not count as a ride.
            if (driver is not null)
                _city.Resolve<Travels>().Put(_player, _city.Resolve<Kerbs>().Near(Places.Named(driver).Position).Road);
        }

        var (guest, _) = FetchGuest();
        var (purses, rides, player, goal) = (_city.Resolve<Purses>(), _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _city.Resolve<WorldPlayers>().All[1], default(Vector3?));
        _city.Say($"as {player.OrderedId} money 10");
        rides.PriceRequested += _ => rides.SendPrice(true, 1);
        rides.RideStarted += place => goal = place;
        guest.SendDestination(true, _player.Position + Vector3.UnitX * metres);
        _city.Run(1);
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmed(null!, true, player.Connection);
        _city.RunUntil(() => goal is not null);
        using (_city.World.Host.Enter())
            _city.Resolve<Seating>().DrivenBy(_player)!.Networked.Object.Transform.Position = goal!.Value;
        // The fare of 1 is paid from the 10 in each case, even where the ride led nowhere; only
        // the experience differs.
        _city.RunUntil(() => purses.Get(player.Holder) == 9);
        _city.Run(0.5);
        Assert.Equal(experience, _player.Get<NetworkExperienceProvider>().Experience.Experience);
    }

    [Fact]
    public void A_bill_takes_what_it_says_even_from_the_poor()
    {
        _city.Say("money 30 bank");
        _city.Say("money 50");
        var (purses, deals) = (_city.Resolve<Purses>(), _city.Resolve<Deals>());
        using (_city.World.Host.Enter())
        {
            // PartOf gives what a purse can bear of a sum, over both pockets: 60 of 60, but only
            // 80 of 200, since 30 and 50 are there.
            Assert.Equal((60ul, 80ul), (purses.PartOf(60, _player.Holder), purses.PartOf(200, _player.Holder)));
            _ = deals.CloseAsync(new(_player.Holder, default), purses.Bill(_player.Holder, Holder.City, 60, EBalanceType.Cash));
        }

        // The bill names cash, takes all 50 of it and fetches the missing 10 from the bank, where
        // 20 of 30 stay. No time runs in between, so the booking must be done when CloseAsync
        // returns.
        Assert.Equal((20ul, 0ul), (purses.Get(_player.Holder, EBalanceType.Bank), purses.Get(_player.Holder)));
    }

    [Theory]
    [InlineData("arrives", true, 1)]
    [InlineData("ends the shift half-way", true, 0, Label = "who has to get out on the way was brought nowhere")]
    [InlineData("arrives in another car", false, 0, Label = "in which the guest doesn't sit")]
    public void Only_guests_who_arrive_teach_their_driver_anything(string driver, bool isPaid, uint experience)
    {
        var (rides, calls, goal) = (_citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), Array.Empty<TaxiCallData>(), default(Vector3?));
        // The handlers have to be there before BeginShift, which asks for the open calls at its
        // end. The guest here is one of the town's callers and not a second player.
        rides.CallsReceived += open => calls = open;
        rides.PriceRequested += _ => rides.SendPrice(true, 100);
        rides.RideStarted += place => goal = place;
        var taxi = BeginShift();
        _city.RunUntil(() => calls.Length > 0);
        rides.RequestApplyCall(calls[0].Id, static (_, _) => { });
        var begin = _city.Resolve<TaxiCalls>().Find(calls[0].Id)!.Kerb.Road;
        Drive(begin);
        _city.RunUntil(() => goal is not null, seconds: 30);
        // A new taxi replaces the old one under the driver, and the guest stays behind in the
        // first. Reaching the goal in the new one must bring neither money nor experience.
        if (driver == "arrives in another car")
            taxi = TakeWheel();
        // Half-way is the middle between the kerb and the goal. When the shift ends there the
        // guest still pays something, but the driver learns nothing.
        Drive(driver == "ends the shift half-way" ? (begin + goal!.Value) / 2 : goal!.Value);
        if (driver == "ends the shift half-way")
            _city.Say("job off");
        _city.Run(1);
        Assert.Equal((isPaid, experience), (_city.Resolve<Purses>().Get(_player.Holder) > 0, _player.Get<NetworkExperienceProvider>().Experience.Experience));

        void Drive(Vector3 place)
        {
            using (_city.World.Host.Enter())
                taxi.Networked.Object.Transform.Position = place;
            _city.Run(0.5);
        }
    }

    [Fact]
    public void Each_call_near_the_port_names_a_place_of_its_own()
    {
        var (calls, districts) = (_city.Resolve<TaxiCalls>(), DistrictMap.Create());
        var port = Places.Named("port_1").Position;
        using (_city.World.Host.Enter())
        {
            _city.Resolve<Travels>().Put(_player, new Vector3(port.X, 5, port.Y));
            // These three steps have to open five calls with the ids 1 to 5, which are looked up
            // below.
            calls.FillFor(_player);
            calls.GoOn([_player]);
            calls.GoOn([_player]);
        }

        var open = Enumerable.Range(1, 5).Select(id => calls.Find((uint)id)!).ToList();
        using (_city.World.Host.Enter())
        {
            // The first call is closed but remembered, and it stays in the list that is compared.
            // So the sixth call, which fills its place, must not reuse the name of a place that a
            // driver is still heading for.
            calls.Remember(new(open[0])); // its driver is on the way
            calls.Close(open[0]);
            calls.GoOn([_player]);
        }

        open.Add(calls.Find(6)!);
        var names = open.Select(call => NameOf(call.Kerb.Road)).ToArray();
        Assert.DoesNotContain("Port", names);
        Assert.Distinct(names);

        // Takes the name of the location within the district if the place has one, and the
        // district's own name if the index is negative.
        string NameOf(Vector3 place)
        {
            var cell = districts.GetCellIndex(place);
            var district = districts.GetDistrictIndex(cell, place);
            var location = districts.GetLocationIndex(cell, place, district);
            return location >= 0 ? districts.GetLocationId(location) : districts.GetDistrictId(district);
        }
    }

    /// <summary>The test's own player drives; somebody else sits in the car and is asked where to.</summary>
    private (NetworkTaxiJobProvider Guest, uint Call) FetchGuest(Citizen? friend = null)
    {
        // Without a friend a second player enters now. Either way they have to be All[1], so
        // nobody else may have entered before them.
        var (guest, rides) = ((friend ?? _city.Enter(2)).Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>(), _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>());
        var (player, call, isAsked) = (_city.Resolve<WorldPlayers>().All[1], default(TaxiCallData), false);
        guest.DestinationRequested += () => isAsked = true;
        rides.CallAdded += added => call = added;
        var taxi = BeginShift();
        _city.Run(0.5);
        _city.Say($"as {player.OrderedId} taxi");
        _city.RunUntil(() => call.Id > 0);
        var (seating, seat) = (_city.Resolve<Seating>(), taxi.Config.Layout.Seats.First(static seat => !seat.IsDriver));
        using (_city.World.Host.Enter())
        {
            taxi.GiveTo(OwnerData.CreatePrivateData(_player.CharacterId));
            taxi.State.Server.IsLocked = true; // as whoever buys a car gets it
            _city.Resolve<Travels>().Put(player, taxi.Position + Vector3.UnitX * 2);
            _city.Resolve<WorldVehicles>().Spawn(Fleet.Taxi.Id, taxi.Position + Vector3.UnitX * 4, Quaternion.Identity, prepare: own => own.GiveTo(OwnerData.CreatePrivateData(player.CharacterId)));
            // Before the driver takes the call, the guest finds the car locked. Taking the call
            // has to open it for them, which the wait after RequestApplyCall shows.
            Assert.Equal("_vehicleIsLocked", seating.Check(player, taxi, seat));
        }

        rides.RequestApplyCall(call.Id, static (_, _) => { });
        _city.RunUntil(() => seating.Check(player, taxi, seat) is null);
        // The request names the driver's seat, where the test's own player sits. The guest still
        // has to end up in this car, since the question for a goal comes only then, and not in
        // their own taxi that stands next to it.
        using (_city.World.Host.Enter())
        {
            ((INetworkVehicleInteractionProviderCommands)_city.Resolve<VehicleKeeper>()).CmdRequestGetInTarget(
                player.Get<NetworkVehicleInteractionProvider>(), taxi.NetId, taxi.Config.Layout.DriverSeat.Index, player.Connection); // not into their own, beside them
            seating.Follow(player, EVehicleSeatState.GotIn);
        }

        _city.RunUntil(() => isAsked);
        return (guest, call.Id);
    }

    /// <summary>The test's own player sits in a taxi and looks who needs one.</summary>
    private WorldVehicle BeginShift()
    {
        _city.Say("agl 2");
        _city.Say("job taxi");
        var taxi = TakeWheel();
        _city.Run(0.5);
        _citizen.Client.LocalPlayer!.Object.Get<NetworkTaxiJobProvider>().RequestCalls();
        return taxi;
    }

    /// <summary>
    /// Spawns a new taxi at each call and seats the test's own player in it, so a second call moves
    /// them out of the first car.
    /// </summary>
    private WorldVehicle TakeWheel()
    {
        using (_city.World.Host.Enter())
        {
            var taxi = _city.Resolve<WorldVehicles>().Spawn(Fleet.Taxi.Id, _player.Position + Vector3.UnitX * 4, Quaternion.Identity);
            Seat(_player, taxi, taxi.Config.Layout.DriverSeat);
            return taxi;
        }
    }

    /// <summary>
    /// The new object isn't kept, as making it is enough to put an invited townsperson in charge of
    /// the car. Result waits until the shared plan is there. Callers have entered the host already.
    /// </summary>
    private void HireDriver(WorldVehicle taxi) =>
        _ = new DrivenCar(taxi, Fleet.Taxi.Model.Car!, _city.Resolve<Townsfolk>().Invite(), SharedCity.GetPlanAsync().Result.Terrain);

    /// <summary>
    /// Getting in takes two steps: TryPutIn gives the seat, and Follow reports that the player has
    /// finished getting in, which no client does here. The result of TryPutIn is dropped, so the
    /// seat has to be free. Callers hold the host while they call this.
    /// </summary>
    private void Seat(WorldPlayer player, WorldVehicle taxi, SeatLayout seat)
    {
        _city.Resolve<Seating>().TryPutIn(player, taxi, seat);
        _city.Resolve<Seating>().Follow(player, EVehicleSeatState.GotIn);
    }
}
