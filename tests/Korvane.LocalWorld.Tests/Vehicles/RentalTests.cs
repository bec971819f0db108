/*
 * Drives renting a scooter from start to finish in a simulated city: chat commands set the scene,
 * keepers receive the same commands a client would send, and simulated time is run on until the
 * outcome shows. Most tests go through Rent, which puts the question with Ask, answers it with
 * Agree and waits for the money to leave; tests about a refused or contested answer call Ask and
 * Agree themselves. Vehicles and players are moved and seated inside World.Host.Enter(), and the
 * city must then run before the effects can be checked. The test framework makes a new instance
 * for each test, so no two tests share a city.
 */
using System.Numerics;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.WorldStreaming;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class RentalTests : IDisposable
{
    /// <summary>
    /// Compared with the vehicle's Config.Ref.Id in Scooters().
    /// </summary>
    private const uint Whisk = 15;

    private readonly TestCity _city = new() { ThrowsOnFault = false }; // this client shows no questions

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_scooter_that_was_knocked_over_is_back_at_its_place_later_also_while_another_one_is_rented()
    {
        _city.Enter(1);
        _city.Say("money 5000");
        var player = _city.Resolve<WorldPlayers>().All[0];
        // A snapshot, because Scooters() reads the world anew on each call; the old objects are
        // needed later to tell a replacement from the scooter that was knocked away.
        var scooters = Scooters().ToArray();
        Assert.Equal(2, scooters.Length);
        var place = scooters[1].Position;
        Rent(player, scooters[0]);

        using (_city.World.Host.Enter())
            Array.ForEach(scooters, scooter => scooter.LetSimulate(player.Object!));
        _city.Run(1.5);
        using (_city.World.Host.Enter())
        {
            // A shift of 8 is far beyond the tolerance of 1 below, so the moved scooter can't pass
            // for one at its place, yet small against the 150 within which Scooters() looks.
            scooters[1].Networked.Object.Transform.Position += new Vector3(8, 0, 0);
            Array.ForEach(scooters, static scooter => scooter.LetRest());
        }

        _city.RunUntil(() => Scooters().Any(scooter => scooter != scooters[1] && Vector3.Distance(scooter.Position, place) < 1), seconds: 400);
        Assert.Contains(scooters[0], Scooters());
        Assert.DoesNotContain(scooters[1], Scooters());
    }

    [Fact]
    public void A_scooter_makes_room_for_an_owners_car_and_stands_beside_it_from_then_on()
    {
        _city.Enter(1);
        _city.Say("own kettle");
        _city.Run(0.5);
        var (player, scooters, garages) = (_city.Resolve<WorldPlayers>().All[0], Scooters().ToArray(), _city.Resolve<Garages>());
        var (kettle, place) = (garages.Of(player.Holder).Single(), scooters[0].Position);
        // The car is to stand exactly where a free scooter is now, so the two can't both have the
        // spot.
        garages.StateOf(kettle).Place = new(place, Quaternion.Identity);
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(player, place + new Vector3(3, 1, 0));
        _city.RunUntil(() => garages.FindStanding(kettle) is not null); // for which the scooter makes room
        // Without this wait the last check could pass merely because the scooter was gone; both
        // must be standing again before their distance from the old place means anything.
        _city.RunUntil(() => Scooters().Count() == 2);

        Assert.InRange(garages.PositionOf(kettle).X, place.X - 0.1f, place.X + 0.1f);
        Assert.DoesNotContain(Scooters(), scooter => Vector3.Distance(scooter.Position, place) < 4);
    }

    [Fact]
    public void A_rented_scooter_stays_where_it_is_when_an_owners_car_comes_back_beside_it()
    {
        _city.Enter(1);
        _city.Say("money 5000");
        _city.Say("own kettle");
        _city.Run(0.5);
        var (player, scooter, garages) = (_city.Resolve<WorldPlayers>().All[0], Scooters().First(), _city.Resolve<Garages>());
        Rent(player, scooter);
        // With nobody on it, only the rental can be what holds the scooter in place.
        using (_city.World.Host.Enter())
            _city.Resolve<Seating>().PutOut(player);
        var kettle = garages.Of(player.Holder).Single();
        // 3 is nearer than the 4 that the test above demands between a free scooter and the car's
        // place.
        garages.StateOf(kettle).Place = new(scooter.Position + Vector3.UnitX * 3, Quaternion.Identity);
        _city.RunUntil(() => garages.FindStanding(kettle) is not null);
        Assert.Contains(scooter, Scooters());
    }

    [Fact]
    public void Whoever_has_lost_a_rented_scooter_in_the_sea_may_rent_another_one()
    {
        _city.Enter(1);
        _city.Say("money 5000");
        var (player, scooters) = (_city.Resolve<WorldPlayers>().All[0], Scooters().ToArray());
        Rent(player, scooters[0]);
        using (_city.World.Host.Enter())
        {
            _city.Resolve<Seating>().PutOut(player);
            // The flag alone stands for the sea; the scooter isn't moved into water.
            scooters[0].State.Server.IsSunken = true;
        }

        _city.RunUntil(() => !Scooters().Contains(scooters[0]));
        // The check lies within Rent, which waits for the cash to fall a second time.
        Rent(player, scooters[1]);
    }

    [Fact]
    public void A_rented_scooter_waits_where_it_was_left_also_when_the_world_has_ended_meanwhile()
    {
        _city.Enter(1);
        _city.Say("money 5000");
        var (player, scooter) = (_city.Resolve<WorldPlayers>().All[0], Scooters().First());
        Rent(player, scooter);
        // Has to lie within 150 of the rental place, or Scooters() would not find the scooter
        // again after the restart.
        var left = new Vector3(-2640, scooter.Position.Y, -1640);
        using (_city.World.Host.Enter())
        {
            _city.Resolve<Seating>().PutOut(player);
            scooter.Networked.Object.Transform.Position = left;
            // An amount to recognise the same scooter by after the restart, beside its position.
            scooter.Fuel = 3;
        }

        _city.Run(1.2);
        _city.Restart();
        var ada = _city.Enter(1);
        // Player and scooter are looked up again, since the objects from before the restart belong
        // to the world that ended.
        player = _city.Resolve<WorldPlayers>().All[0];
        _city.RunUntil(() => Scooters().Count() == 2);
        scooter = Scooters().Single(other => Vector3.Distance(other.Position, left) < 1);
        Assert.True(scooter.MayBeDrivenBy(player));
        Assert.Equal(3, scooter.Fuel);
        Assert.False(Scooters().Single(other => other != scooter).MayBeDrivenBy(player));

        ada.Client.Disconnect();
        _city.RunUntil(() => Scooters().All(other => Vector3.Distance(other.Position, left) > 1), seconds: 3700);
        // The player enters without reporting as loaded, so that the listener is in place before
        // the message that lets the notice come.
        ada = _city.Enter(1, hasLoaded: false);
        var notices = ada.HearNotices();
        ada.Client.Send(new PlayerWorldLoadedMessage());
        _city.RunUntil(() => notices.Contains("_notificationsRentEnded"));
    }

    [Fact]
    public void Nobody_pays_for_a_scooter_that_they_may_not_drive()
    {
        var notices = _city.Enter(1).HearNotices();
        _city.Say("money 5000");
        var player = _city.Resolve<WorldPlayers>().All[0];
        Ask(player, Scooters().First(), hasLicence: false);
        Agree(player);
        // Waiting for the refusal shows that the answer was dealt with; only then does unchanged
        // cash prove anything.
        _city.RunUntil(() => notices.Contains("_rentNoLicence"));
        Assert.Equal(5000ul, CashOf(player));
    }

    [Fact]
    public void Whoever_is_in_handcuffs_by_the_time_they_say_yes_neither_pays_nor_drives_away()
    {
        var notices = _city.Enter(1).HearNotices();
        _city.Say("money 5000");
        var player = _city.Resolve<WorldPlayers>().All[0];
        Ask(player, Scooters().First());
        // The cuffs come between question and answer, so a check made only when asking would miss
        // them.
        _city.Say("cuffs on");
        Agree(player);
        _city.RunUntil(() => notices.Contains("_inHandcuffs"));
        Assert.Equal(5000ul, CashOf(player));
    }

    [Fact]
    public void Of_two_who_say_yes_to_the_same_scooter_one_pays()
    {
        _city.Enter(1);
        _city.Enter(2);
        var (players, scooter) = (_city.Resolve<WorldPlayers>().All.ToArray(), Scooters().First());
        foreach (var player in players)
        {
            _city.Say($"as {player.OrderedId} money 5000");
            // Both get the question before either answers, so the scooter is still free when each
            // is asked.
            Ask(player, scooter);
        }

        // ToArray reads the cash now; a lazy query would read it after the payment and find no
        // difference.
        var before = players.Select(CashOf).ToArray();
        foreach (var player in players) // in one frame, while the disk is still busy with the first
            Agree(player);
        // A fixed time rather than a wait for the first payment, so that a wrong second one would
        // show up too.
        _city.Run(1);
        Assert.Single(players.Where((player, i) => CashOf(player) < before[i]));
    }

    [Fact]
    public void Friends_ride_along_on_a_rented_scooter_and_cant_take_it()
    {
        _city.Enter(1);
        _city.Enter(2);
        var heard = _city.Enter(3).HearNotices();
        _city.Say("as 1 money 5000");
        var (players, seating, scooter) = (_city.Resolve<WorldPlayers>(), _city.Resolve<Seating>(), Scooters().First());
        var (renter, friend, third) = (players.FindCharacter(1)!, players.FindCharacter(2)!, players.FindCharacter(3)!);
        Rent(renter, scooter);
        // Rent returns once the money is gone, which may be before the renter sits on the scooter.
        _city.RunUntil(() => seating.TryGetRide(renter, out _, out _));
        using (_city.World.Host.Enter())
        {
            seating.PutOut(renter);
            _city.Resolve<Travels>().Put(friend, scooter.Position + new Vector3(1, 1, 0));
        }

        _city.Run(0.2);
        var (keeper, provider) = ((INetworkVehicleInteractionProviderCommands)_city.Resolve<VehicleKeeper>(), friend.Get<NetworkVehicleInteractionProvider>());
        using (_city.World.Host.Enter())
        {
            // Asking for the driver's seat by its index must fail, though the renter has just left
            // it empty.
            keeper.CmdRequestGetInTarget(provider, scooter.NetId, scooter.Config.Layout.DriverSeat.Index, friend.Connection);
            Assert.False(seating.TryGetRide(friend, out _, out _));
            keeper.CmdRequestGetInNearest(provider, scooter.NetId, friend.Connection);
            Assert.True(seating.TryGetRide(friend, out _, out _));
            // The friend now has a seat and the driver's is kept for the renter, so the third is
            // told that it is taken.
            keeper.CmdRequestGetInNearest(third.Get<NetworkVehicleInteractionProvider>(), scooter.NetId, third.Connection);
        }

        _city.RunUntil(() => heard.Contains("_vehicleSeatTaken"));
    }

    /// <summary>
    /// Evaluated afresh at each use, so waits see vehicles come and go. Distance is measured on X
    /// and Z only, height left out; a scooter taken 150 or farther from the place drops out.
    /// </summary>
    private IEnumerable<WorldVehicle> Scooters() => _city.Resolve<WorldVehicles>().All.Where(static vehicle => vehicle.Config.Ref.Id == Whisk
        && Vector2.Distance(new(vehicle.Position.X, vehicle.Position.Z), Places.Named("rent_1").Position) < 150);

    /// <summary>
    /// Needs a player with enough cash, as falling cash is the sign that the rental went through.
    /// </summary>
    private void Rent(WorldPlayer player, WorldVehicle scooter)
    {
        var cash = CashOf(player);
        Ask(player, scooter);
        Agree(player);
        _city.RunUntil(() => CashOf(player) < cash);
    }

    /// <summary>
    /// Puts the player beside the scooter, lets the world catch up with the move, then calls the
    /// scooter's Offer, which must be set. The half second afterwards lets the question be raised
    /// before anyone answers.
    /// </summary>
    private void Ask(WorldPlayer player, WorldVehicle scooter, bool hasLicence = true)
    {
        using (_city.World.Host.Enter())
        {
            if (hasLicence)
                _city.Resolve<Licences>().Give(player, ELicense.DriverA);
            _city.Resolve<Travels>().Put(player, scooter.Position + new Vector3(1, 1, 0));
        }

        _city.Run(0.2);
        using (_city.World.Host.Enter())
            scooter.Offer!(player);
        _city.Run(0.5);
    }

    /// <summary>
    /// Answers yes, paying in cash, straight at the keeper as if the client had sent it. It doesn't
    /// run the city, so two answers can fall into one frame and callers must wait for the result.
    /// </summary>
    private void Agree(WorldPlayer player)
    {
        using (_city.World.Host.Enter())
            ((INetworkPopUpProviderCommands)_city.Resolve<PopUpKeeper>()).CmdResponseConfirmedPayment(null!, true, EBalanceType.Cash, player.Connection);
    }

    private ulong CashOf(WorldPlayer player) => _city.Resolve<Purses>().Get(player.Holder);
}
