/*
 * Plays police work between two clients, the officer Ada and the citizen Ben: stars and guilt,
 * handcuffs, searches, leading, arrest and jail. The constructor builds a new city for each test
 * case, with Ada on shift and Ben beside her. Requests leave through the providers on a client's
 * body, _city.Run gives them time to reach the server and come back, and StateOf reads what has
 * arrived at the client. Where a test calls the server's services directly, it takes the server's
 * players from Two and usually holds a Host.Enter scope. Bodies do not follow a teleport by
 * themselves here, so tests move them by hand.
 */
using System.Numerics;
using Korvane.Content.Fraction.Police;
using Korvane.Content.RealEstate;
using Korvane.Content.Scenes;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Phone;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Triggers;
using Korvane.Game.Core.Triggers.TriggerPoint;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.Disconnect;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Korvane.Game.Meta.Fraction.Mechanics.SearchIllegal;
using Korvane.Game.Meta.Fraction.Police.GovermentTablet;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Extras;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Fraction;

public sealed class LawTests : IDisposable
{
    /// <summary>
    /// A search lists this item as illegal, and it also serves to fill a bag to the brim.
    /// </summary>
    private const uint Coffee = 334;

    private readonly TestCity _city = new();
    private readonly Citizen _ada, _ben;
    private readonly IPlayer _seen; // Ben, as Ada sees him
    private readonly NetworkPoliceFractionProvider _police;

    /// <summary>
    /// Ada joins and starts her shift while she is alone, and commands without "as" go on speaking
    /// for her later. Saying "shift" once more in a test therefore ends the shift that begins here.
    /// </summary>
    public LawTests()
    {
        _ada = _city.Enter(1);
        _city.Say("join police 2");
        _city.Say("shift");
        _ben = _city.Enter(2, isOwner: false);
        using (_city.World.Host.Enter())
        {
            var station = _city.Resolve<Travels>().FindStreet(Places.Named("police_1").Position);
            // The offset by OrderedId keeps the two from standing inside each other, yet near
            // enough for cuffs and searches.
            foreach (var player in _city.Resolve<WorldPlayers>().All)
                _city.Resolve<Travels>().Put(player, station + Vector3.UnitX * player.OrderedId);
        }

        _city.Run(1);
        // Ada's client knows Ben only after his object has reached it, so this lookup needs the
        // second that has just passed.
        _seen = _ada.Client.Objects[_ben.Client.LocalPlayer!.NetId].Object.Get<IPlayer>();
        _police = Body(_ada).Get<NetworkPoliceFractionProvider>();
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Somebody_wanted_is_cuffed_searched_led_to_jail_and_comes_out_again()
    {
        var (wanted, found) = (Body(_ada).Get<NetworkWantedProvider>(), new List<IllegalData>());
        _police.ShowFoundIllegal += found.Add;
        _city.Say($"give {Coffee} 2");
        // The command puts the goods into Ada's bag, so they have to be handed on to Ben. Give
        // moves exactly 2, the amount given above.
        Give(Holder.Character(1), Holder.Character(2));

        uint[]? listed = null;
        wanted.WantedListReceived += people => listed = people;
        wanted.WantedListRequest();
        _city.Run(0.3);
        // Ben is listed before this test has given him a star, and Ada, who asks, is not on the
        // list.
        Assert.Equal([_seen.OrderedPlayerId], listed!);
        _police.SearchForIllegalRequest(_seen);
        // Sent together with the search, this request shows that the time was long enough: the
        // stars arrive while the search still yields nothing.
        wanted.WantedGivePlayerRequest(LawBook.Find(7)!, _seen.OrderedPlayerId);
        _city.Run(0.3);
        Assert.Empty(found); // nobody is searched in passing
        Assert.Equal(2u, Body(_ben).Get<NetworkWantedProvider>().WantedLevel);

        // The cuffs need a run of their own, as the search that follows is answered only for
        // somebody already in them.
        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        _police.SearchForIllegalRequest(_seen);
        _city.Run(0.3);
        Assert.Equal((Coffee, 2u), (found[0].Items![0].Id, found[0].Items![0].Count));
        _police.SendSearchForIllegalResponse(new(ESearchResponse.ConfiscateIllegal, _ada.Client.LocalPlayer!.NetId));
        _police.ConvoyRequest(_seen);
        _city.Run(0.3);
        Assert.Equal(0u, _city.Resolve<Stores>().Of(Holder.Character(2)).GetCount(Coffee));
        Assert.Equal((EConvoyState.Convoyed, EConvoyState.Convoyer), (StateOf(_ben), StateOf(_ada)));

        var seconds = 0u;
        _police.ShowArrest += (_, time) => seconds = time;
        // An arrest takes two steps: AddArrest only brings back the time to serve, and
        // SetArrestInfo with the reason carries it out.
        _police.AddArrest(_seen);
        _city.Run(0.3);
        Assert.Equal(240u, seconds);
        _police.SetArrestInfo(_seen.NetworkIdentity.NetId, new("Theft", null));
        _city.Run(0.5);
        Assert.Equal((EConvoyState.Arrested, EConvoyState.Idle), (StateOf(_ben), StateOf(_ada)));
        Assert.True(Body(_ben).Get<NetworkCommonProvider>().Demorgan.IsActive);
        // The exact sum makes this sensitive to any other money that reaches Ada's bank account
        // earlier in the test.
        Assert.Equal(500ul, _city.Resolve<Purses>().Get(Holder.Character(1), EBalanceType.Bank));

        // Half a second of the sentence has already passed, so 240 more seconds reach just beyond
        // its end.
        _city.Run(240);
        Assert.Equal((EConvoyState.Idle, 0u, false), (StateOf(_ben), Body(_ben).Get<NetworkWantedProvider>().WantedLevel, Body(_ben).Get<NetworkCommonProvider>().Demorgan.IsActive));
    }

    /// <summary>Or no work would be paid better than to search whoever comes along.</summary>
    [Fact]
    public void Few_of_those_who_live_here_carry_something_forbidden_and_always_the_same_ones()
    {
        var (townsfolk, searches) = (_city.Resolve<Townsfolk>(), _city.Resolve<Searches>());
        using var entered = _city.World.Host.Enter();
        var people = Enumerable.Range(0, 200).Select(_ => townsfolk.Find(townsfolk.Invite().NetId)!).ToArray();
        var smugglers = Search();
        // Between 5 and 50 of 200 means 2.5 to 25 percent. The bounds leave room for chance,
        // whereas the second search must name exactly the same people in the same order.
        Assert.InRange(smugglers.Length, 5, 50);
        Assert.Equal(smugglers, Search());

        Person[] Search() => Array.FindAll(people, who => searches.Find(who).Items is { Length: > 0 });
    }

    [Fact]
    public void Whoever_is_arrested_in_the_street_is_led_away_for_good_and_their_call_is_closed()
    {
        TabletInfo? shown = null;
        _police.ShowGovermentTablet += tablet => shown = tablet;
        _police.OpenGovermentTablet();
        _city.Say("suspect");
        // Each tablet that arrives replaces the one before, so the lambda sees the latest list of
        // calls. A tablet without a list counts as not there yet.
        _city.RunUntil(() => shown?.Calls?.Length == 1);
        Resident? taken = null;
        _city.RunUntil(() => (taken = _city.Resolve<Townsfolk>().All.FirstOrDefault(static person => Wanted.LevelOf(person) > 0)) is not null);
        using (_city.World.Host.Enter())
        {
            Assert.Null(_city.Resolve<Custody>().Cuff(taken!, Two.Item1));
            // The task is dropped on purpose: the arrest goes on only while the city runs, and it
            // is this test that runs it below.
            _ = _city.Resolve<Arrests>().ArrestAsync(Two.Item1, taken!, "Theft");
        }

        _city.RunUntil(() => shown?.Calls?.Length == 0);
        _city.RunUntil(() => taken!.Object is null, 90);
    }

    /// <summary>Their pockets would prove them guilty each time.</summary>
    [Fact]
    public void Whoever_takes_a_suspect_back_from_the_colleague_cannot_arrest_them_once_more()
    {
        var (arrests, custody, officer) = (_city.Resolve<Arrests>(), _city.Resolve<Custody>(), Two.Item1);
        _city.Say("suspect");
        Resident? suspect = null;
        _city.RunUntil(() => (suspect = _city.Resolve<Townsfolk>().All.FirstOrDefault(static person => Wanted.LevelOf(person) > 0)) is not null);
        using (_city.World.Host.Enter())
        {
            // Check runs only if Cuff had no objection, and it has to come second because it
            // judges a suspect who is already in handcuffs. Null means that both agreed.
            Assert.Null(custody.Cuff(suspect!, officer) ?? arrests.Check(officer, suspect!));
            _ = arrests.ArrestAsync(officer, suspect!, "Theft");
        }

        // Somebody must be leading the suspect before the officer can take them back.
        _city.RunUntil(() => custody.IsLed(suspect!), 60);
        using (_city.World.Host.Enter())
        {
            Assert.Null(custody.Lead(officer, suspect!));
            // With a fresh star the refusal cannot come from a suspect who is no longer wanted,
            // only from the arrest that was already made.
            _city.Resolve<Wanted>().Set(suspect!, 1);
            Assert.Equal("_policeArrested", arrests.Check(officer, suspect!)?.Key);
        }
    }

    [Fact]
    public void The_city_charges_whoever_shoots_but_officers_only_after_their_shift()
    {
        using var entered = _city.World.Host.Enter();
        var (officer, citizen) = Two;
        Shoot();
        // The same shot gives the citizen stars and leaves the officer on shift with none.
        Assert.Equal((0u, true), (Wanted.LevelOf(officer), Wanted.LevelOf(citizen) > 0));
        _city.Say("shift");
        Shoot();
        Assert.Equal(Wanted.LevelOf(citizen), Wanted.LevelOf(officer)); // two shots within two minutes are one charge

        void Shoot()
        {
            foreach (var who in (WorldPlayer[])[officer, citizen])
                _city.Resolve<Wanted>().Catch(who, LawBook.Shooting);
        }
    }

    [Fact]
    public void A_mask_that_is_pulled_off_over_a_full_bag_is_not_lost()
    {
        const uint Mask = 1902;
        var (ben, stores) = (Holder.Character(2), _city.Resolve<Stores>());
        using (_city.World.Host.Enter())
        {
            // The mask is put on before the bag is filled, so that no room is left for it when it
            // comes off.
            stores.Change(Two.Item2, static bag =>
            {
                bag.EquipClothesItem(EGeometry.Mask, Mask, default, null);
                // Adds one piece at a time until the bag refuses. That last refusal is expected,
                // which is why the change as a whole still answers Success.
                while (bag.TryAddItem(new ItemData(Coffee, 1, default, null)) == EInventoryChangeResult.Success)
                {
                }

                return EInventoryChangeResult.Success;
            });
        }

        _city.Run(0.5);
        _police.TearOffMask(_seen);
        // A slot that is missing and one that is empty both give Id 0 here, so either counts as a
        // face without a mask.
        _city.RunUntil(() => Body(_ben).Get<CustomizationBehaviour>().Worn.GetValueOrDefault(EGeometry.Mask).Id == 0);
        Assert.Contains(_city.Resolve<Gifts>().Of(ben), static gift => gift.Item.Id == Mask);
    }

    [Fact]
    public void A_new_star_stays_for_its_whole_time()
    {
        using var entered = _city.World.Host.Enter();
        var (time, ben) = (_city.Resolve<WorldTime>(), Two.Item2);
        _city.Run(5);
        // The count towards the next fading already runs without any star and has lost a few
        // seconds by now. A star that merely joined it would fade early, so the charge below has
        // to start it again at the full 600.
        Assert.InRange(time.SecondsTo("stars", ben), 0, 597);
        _city.Resolve<Wanted>().Charge(ben, 7, byRank: 0);
        Assert.Equal(600, time.SecondsTo("stars", ben));
    }

    /// <summary>
    /// An empty ending makes Ada disconnect, anything else is said as her command.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("shift", Label = "the shift is over")]
    [InlineData("join none")]
    public void Nobody_stays_in_handcuffs_whose_officer_has_gone(string ending)
    {
        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        // Ben is led as well as cuffed, so the officer's going has to undo both.
        _police.ConvoyRequest(_seen);
        _city.Run(0.3);
        Assert.True(Body(_ben).Get<SyncDataFromServer>().IsHandcuffed);
        if (ending.Length > 0)
            _city.Say(ending);
        else
            _ada.Client.Disconnect();
        _city.Run(1);
        Assert.Equal((false, EConvoyState.Idle), (Body(_ben).Get<SyncDataFromServer>().IsHandcuffed, StateOf(_ben)));
        // Handcuffs also take away what a player may do, so being free includes getting the
        // inventory back.
        Assert.True(Body(_ben).Get<PossibilitySyncData>().HasPossibility(EPossibility.UseInventory));
    }

    [Fact]
    public void Whoever_left_in_the_hands_of_the_city_is_fetched_when_they_are_back()
    {
        // This test needs a city with inhabitants, who have to do the fetching. The city of the
        // constructor plays no part in it.
        using var city = new TestCity(isInhabited: true);
        city.Enter(8);
        using (city.World.Host.Enter())
        {
            var prisoner = city.Resolve<WorldPlayers>().FindCharacter(8)!;
            // The errand ends with this scope, so the officer who put on the cuffs is not the one
            // to rely on later.
            using var officer = city.Resolve<Errands>().Call(prisoner.Position);
            city.Resolve<Wanted>().Set(prisoner, 3);
            Assert.Null(city.Resolve<Custody>().Cuff(prisoner, officer.Person));
            city.World.Host.Get<NetworkServer>().Dismiss(prisoner.Connection, EDisconnectReason.ServerRestarting);
        }

        // The server must have let go of the old player first, or the wait for the arrest could
        // look at them instead of the one who returns.
        city.RunUntil(() => city.Resolve<WorldPlayers>().FindCharacter(8) is null, 60);
        city.Enter(8);
        city.RunUntil(() => city.Resolve<WorldPlayers>().FindCharacter(8)!.Get<SyncDataFromServer>().IsArrested, 55);
    }

    [Fact]
    public void Nobody_opens_or_drives_a_car_in_handcuffs()
    {
        using var entered = _city.World.Host.Enter();
        var (seating, custody, (officer, prisoner)) = (_city.Resolve<Seating>(), _city.Resolve<Custody>(), Two);
        var car = _city.Resolve<WorldVehicles>().Spawn(2, prisoner.Position + Vector3.UnitX * 3, Quaternion.Identity);
        Assert.Null(seating.TryKeep(prisoner, car, seating.FindPassengerSeat(car, prisoner)));
        Assert.True(seating.MayGetOut(prisoner, car.NetId));
        // Cuffing and freeing follow each other in the same seat, so nothing but the cuffs can
        // explain the changing answer.
        custody.Cuff(prisoner, officer);
        Assert.False(seating.MayGetOut(prisoner, car.NetId));
        custody.Free(prisoner);
        Assert.True(seating.MayGetOut(prisoner, car.NetId));

        // The prisoner still holds the passenger seat and has to leave it before taking the wheel.
        // Cuffs put on there must end the driving at once.
        seating.PutOut(prisoner);
        Assert.Null(seating.TryKeep(prisoner, car, car.Config.Layout.DriverSeat));
        custody.Cuff(prisoner, officer);
        Assert.Null(seating.DrivenBy(prisoner));
    }

    [Fact]
    public void In_the_street_it_does_not_matter_who_came_out_of_which_room()
    {
        using var entered = _city.World.Host.Enter();
        var (officer, citizen) = Two;
        var place = citizen.Get<NetworkCommonProvider>().Server;
        // Only the citizen's room is changed in this test, the officer's stays as it was. Null
        // from CheckReach means that the citizen can be reached.
        place.CurrentInterior = new(1, "cell", EDimensionType.Demorgan, default, false, false);
        Assert.Null(officer.CheckReach(citizen, 6)); // still on the way in
        place.CurrentInterior = new(2, null, EDimensionType.Demorgan, default, false, false);
        Assert.Null(officer.CheckReach(citizen, 6));

        // Both go down by the same 300, so their distance stays the same and only the differing
        // rooms can be the reason for the refusal.
        foreach (var who in (WorldPlayer[])[officer, citizen])
            who.Object!.Object.Transform.Position -= Vector3.UnitY * 300; // where rooms lie
        place.CurrentInterior = new(3, "cell", EDimensionType.Demorgan, default, false, false);
        Assert.NotNull(officer.CheckReach(citizen, 6));
    }

    [Fact]
    public void Whoever_is_led_comes_along_through_doors_and_nowhere_alone()
    {
        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        _police.ConvoyRequest(_seen);
        _city.Run(0.3);
        Assert.False(Body(_ben).Get<PossibilitySyncData>().HasPossibility(EPossibility.EnterToInterior));
        TriggerNetworkData? wayOut = null;
        // Keeps the trigger of the way out and ignores the others. It has to listen before they go
        // in, as the trigger is added on entering.
        Body(_ada).Get<NetworkTriggerPointDetector>().TriggerAdded += trigger => wayOut = trigger.Id == Doorways.WayOut ? trigger : wayOut;
        _city.Say("enter police_1");
        _city.Run(0.5);
        Assert.Equal(Body(_ada).Get<NetworkCommonProvider>().CurrentInterior.SceneName, Body(_ben).Get<NetworkCommonProvider>().CurrentInterior.SceneName);
        // Passing a door interrupts the leading but not the cuffs. It resumes once both bodies
        // stand in the room.
        Assert.Equal(EConvoyState.Handcuffed, StateOf(_ben));

        foreach (var who in (ReadOnlySpan<Citizen>)[_ada, _ben])
            Body(who).Transform.Position -= Vector3.UnitY * 300; // where rooms lie
        _city.RunUntil(() => StateOf(_ben) == EConvoyState.Convoyed);

        Body(_ada).Transform.Position = wayOut!.Value.Position;
        // The server needs time to learn that Ada stands at the door before she reports having
        // entered its trigger.
        _city.Run(1);
        Body(_ada).Get<NetworkTriggerPointDetector>().TriggerEntered(wayOut.Value.Id);
        // Waits for any other state than being led, so that a prisoner who was set free by mistake
        // fails the next line instead of the wait.
        _city.RunUntil(() => StateOf(_ben) != EConvoyState.Convoyed);
        Assert.Equal(EConvoyState.Handcuffed, StateOf(_ben));

        // An officer who is cuffed loses the prisoner: Ada ends in handcuffs and Ben goes free.
        _city.Say($"as {Two.Item1.OrderedId} cuffs on");
        _city.RunUntil(() => (StateOf(_ada), StateOf(_ben)) == (EConvoyState.Handcuffed, EConvoyState.Idle));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true, Label = "as in a taxi that has taken both")]
    public void Whoever_is_led_comes_along_wherever_the_officer_goes(bool isRiding)
    {
        var ((officer, prisoner), travels, seating) = (Two, _city.Resolve<Travels>(), _city.Resolve<Seating>());
        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => StateOf(_ben) == EConvoyState.Convoyed);
        if (isRiding)
        {
            using var entered = _city.World.Host.Enter();
            var car = _city.Resolve<WorldVehicles>().Spawn(2, prisoner.Position + Vector3.UnitX * 3, Quaternion.Identity);
            // Both ride as passengers, so neither of them drives the car that they leave by
            // teleport.
            foreach (var who in (ReadOnlySpan<WorldPlayer>)[officer, prisoner])
            {
                seating.TryPutIn(who, car, seating.FindPassengerSeat(car, who)!.Value);
                seating.Follow(who, EVehicleSeatState.GotIn);
            }
        }

        _city.Run(0.5);
        var goal = travels.FindStreet(Places.Named("cafe_1").Position);
        // Only the officer is sent off, yet Ben is expected at the goal too, because Go takes
        // along whoever is led.
        using (_city.World.Host.Enter())
            travels.Go(officer, who => travels.Send(who, goal));
        _city.Run(0.5);
        // Ben arrives long before the officer. Being without her for 25 seconds must neither free
        // him nor count as running away.
        Arrive(_ben, goal);
        _city.Run(25); // the officer's machine loads longer
        Assert.Equal((EConvoyState.Handcuffed, false), (StateOf(_ben), _city.Resolve<Wanted>().IsGuilty(prisoner)));

        Arrive(_ada, goal + Vector3.UnitX);
        _city.Run(0.5);
        // The lambda also assigns goal, so the arrivals below use the new place rather than the
        // cafe.
        using (_city.World.Host.Enter())
            travels.Go(officer, who => travels.Send(who, goal = travels.FindStreet(Places.Named("shop_1").Position))); // before the curtain is up
        _city.Run(3);
        Assert.Equal(EConvoyState.Handcuffed, StateOf(_ben));
        Arrive(_ben, goal);
        Arrive(_ada, goal + Vector3.UnitX);
        // Leading resumes only now that both have arrived.
        _city.RunUntil(() => StateOf(_ben) == EConvoyState.Convoyed);

        // Stands in for the client's loading screen: the body is put in place first, then the end
        // of the teleport is reported, so that the report finds it there.
        static void Arrive(Citizen who, Vector3 place)
        {
            Body(who).Transform.Position = place;
            Body(who).Get<NetworkCommonProvider>().TeleportEnded();
        }
    }

    [Fact]
    public void Whoever_waits_in_handcuffs_before_the_door_of_the_officer_has_not_run_and_is_not_free()
    {
        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        // Ben is cuffed but not led, so he stays in the street while Ada goes in.
        _city.Say("enter police_1");
        _city.Run(0.5);
        Body(_ada).Transform.Position -= Vector3.UnitY * 300; // where rooms lie
        _city.Run(1);
        // Asking to be freed from a tight spot must not get him out of the cuffs either, although
        // his officer is in a room far below.
        Body(_ben).Get<NetworkCommonProvider>().RequestUnstuck();
        _city.Run(25);
        Assert.Equal((EConvoyState.Handcuffed, false), (StateOf(_ben), _city.Resolve<Wanted>().IsGuilty(Two.Item2)));
    }

    [Fact]
    public void Whoever_is_arrested_at_home_leaves_it_with_the_officer_or_not_at_all()
    {
        var (home, isOut) = (HomeTable.Find(1)!.Place, false);
        using (_city.World.Host.Enter())
        {
            // Both enter the same home with the same doorstep, so they share a room and a way out.
            foreach (var player in _city.Resolve<WorldPlayers>().All)
                _city.Resolve<Travels>().EnterRoom(player, InteriorScenes.KeyOf(home.Room!.Value), EDimensionType.RealEstate, _city.Resolve<CitySurvey>().Plan.StepOf(home));
        }

        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => StateOf(_ben) == EConvoyState.Convoyed);
        // Listening starts only after they have gone in, or the teleport into the home would
        // already count as leaving.
        Body(_ben).Get<NetworkCommonProvider>().TeleportStarted += (_, _) => isOut = true;
        Body(_ben).Get<NetworkRealEstateProvider>().ExitInteriorRequest();
        _city.Run(0.5);
        Assert.False(isOut);

        Body(_ada).Get<NetworkRealEstateProvider>().ExitInteriorRequest();
        _city.RunUntil(() => isOut);
        Assert.Equal(EConvoyState.Handcuffed, StateOf(_ben));
    }

    [Fact]
    public void Whoever_falls_is_not_dragged_along_and_nobody_gets_out_of_handcuffs_by_being_stuck()
    {
        _police.HandcuffsRequest(_seen);
        _city.Run(0.3);
        _police.ConvoyRequest(_seen);
        _city.RunUntil(() => StateOf(_ben) == EConvoyState.Convoyed);
        _city.Say($"as {_seen.OrderedPlayerId} knock");
        // The knock ends the leading on both sides but leaves the cuffs on, and the request that
        // follows is refused while Ben is down.
        _city.RunUntil(() => (StateOf(_ben), StateOf(_ada)) == (EConvoyState.Handcuffed, EConvoyState.Idle));
        _police.ConvoyRequest(_seen);
        _city.Run(0.3);
        Assert.Equal(EConvoyState.Handcuffed, StateOf(_ben));

        Vector3? goal = null;
        Body(_ben).Get<NetworkCommonProvider>().TeleportStarted += (point, _) => goal = point.Position;
        for (var i = 0; i < 4; i++)
        {
            // Cleared in each round, so that the wait sees a new teleport and not the goal of the
            // one before.
            goal = null;
            Body(_ben).Get<NetworkCommonProvider>().RequestUnstuck();
            _city.RunUntil(() => goal is not null);
            // Each time Ben is set down near the officer, within 12 of her, so asking repeatedly
            // gains him no distance.
            Assert.InRange(Vector3.Distance(goal!.Value, Body(_ada).Transform.Position), 0, 12);
            Body(_ben).Transform.Position = goal.Value;
            _city.Run(5.1);
        }
    }

    [Theory]
    [InlineData(0, false, true, Label = "the city has seen it")]
    [InlineData(2, false, false, Label = "an officer's word is no proof")]
    [InlineData(2, true, true, Label = "an officer's word for what a search has found")]
    public void Guilt_stays_with_the_stars_until_the_last_has_faded(uint byRank, bool isFound, bool isGuilty)
    {
        using (_city.World.Host.Enter())
        {
            // The proof comes before the charge, as when an officer searches first and gives the
            // stars afterwards.
            if (isFound)
                _city.Resolve<Wanted>().Prove(Two.Item2);
            _city.Resolve<Wanted>().Charge(Two.Item2, 7, byRank);
        }

        // Stars and guilt must outlast a restart. Players and services from before are of no use
        // after it, so all of them are fetched again.
        _city.Restart();
        _city.Enter(2, isOwner: false);
        var (wanted, ben) = (_city.Resolve<Wanted>(), _city.Resolve<WorldPlayers>().FindCharacter(2)!);
        // The condition counts down before the body runs, so the body sees 1 and then 0. One star
        // fades per 600 seconds: after 601 one is left and guilt still stands, after 601 more both
        // are gone.
        for (var stars = 2u; stars-- > 0;)
        {
            _city.Run(601);
            Assert.Equal((stars, isGuilty && stars > 0), (Wanted.LevelOf(ben), wanted.IsGuilty(ben)));
        }
    }

    [Fact]
    public void What_the_city_sees_counts_also_when_an_officer_has_given_all_stars()
    {
        using var entered = _city.World.Host.Enter();
        var wanted = _city.Resolve<Wanted>();
        wanted.Charge(Two.Item2, 12, byRank: 2);
        Assert.Equal((LawBook.MostStars, false), (Wanted.LevelOf(Two.Item2), wanted.IsGuilty(Two.Item2)));
        // The stars are already at their maximum and cannot rise, so guilt has to be recorded even
        // when the level does not change.
        wanted.Catch(Two.Item2, LawBook.Shooting);
        Assert.True(wanted.IsGuilty(Two.Item2));
    }

    [Theory]
    [InlineData("police", false, true, true)]
    [InlineData("police", true, true, false)]
    [InlineData("police", true, false, true, Label = "who has done nothing keeps them")]
    [InlineData("army", true, true, true, Label = "soldiers only hold people")]
    public void Licences_are_taken_by_the_police_and_only_from_the_guilty_in_handcuffs(string faction, bool isCuffed, bool isGuilty, bool isLeft)
    {
        // The constructor has made Ada a police officer on shift, so only another faction has to
        // be joined and its shift begun.
        if (faction != "police")
        {
            _city.Say($"join {faction}");
            _city.Say("shift");
        }

        _city.Say($"as {_seen.OrderedPlayerId} agl 2");
        if (isGuilty)
            _city.Resolve<Wanted>().Prove(Two.Item2);
        _city.Run(0.3);
        if (isCuffed)
            _police.HandcuffsRequest(_seen);
        _police.RemoveLicense(_seen.NetworkIdentity.NetId, ELicense.DriverB);
        _city.Run(0.3);
        // Checking the cuffs too shows that a soldier's request did hold Ben, so the licence was
        // not kept merely because nothing arrived.
        Assert.Equal((isCuffed, isLeft), (Body(_ben).Get<SyncDataFromServer>().IsHandcuffed, _city.Resolve<Licences>().Has(Two.Item2, ELicense.DriverB)));
    }

    [Fact]
    public void Whoever_calls_the_police_stands_on_their_tablets()
    {
        TabletInfo? shown = null;
        _police.ShowGovermentTablet += tablet => shown = tablet;
        // The tablet is opened before the call and not asked for again, so the new entry has to be
        // sent to it unasked.
        _police.OpenGovermentTablet();
        Body(_ben).Get<NetworkPhoneProvider>().RequestPhoneCall(2020);
        // Until a tablet with a list has come, the expression is null, and comparing with true
        // makes that count as not yet.
        _city.RunUntil(() => shown?.Calls?.Any(static call => call.TypeKey == "_tabletCitizen") == true);
    }

    /// <summary>
    /// Officer first, then citizen. They are looked up at each use, so the pair stays right after
    /// somebody has entered anew, but both must be in the city.
    /// </summary>
    private (WorldPlayer, WorldPlayer) Two => (_city.Resolve<WorldPlayers>().FindCharacter(1)!, _city.Resolve<WorldPlayers>().FindCharacter(2)!);

    /// <summary>
    /// The transfer is only started inside the host scope. It finishes during the run after it, so
    /// callers find the goods already moved.
    /// </summary>
    private void Give(Holder from, Holder to)
    {
        using (_city.World.Host.Enter())
        {
            _city.World.Host.Tasks.Detach(_city.Resolve<Deals>().CloseAsync(new(from, LocalWorld.Infrastructure.Chronicles.Verb.Given),
                _city.Resolve<Stores>().Move(from, to, Coffee, 2)));
        }

        _city.Run(0.3);
    }

    /// <summary>
    /// This is the body on the citizen's own client. A position set on it reaches the server only
    /// as the city runs.
    /// </summary>
    private static Quillon.GameObject Body(Citizen who) => who.Client.LocalPlayer!.Object;
    /// <summary>
    /// Reads the state as that client has received it, so a change on the server shows up here only
    /// after a run.
    /// </summary>
    private static EConvoyState StateOf(Citizen who) => Body(who).Get<SyncDataFromServer>().ConvoyData.State;
}
