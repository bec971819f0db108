/*
 * Fills and charges vehicles at stations and checks who pays, who earns and what is refused. Most
 * tests let DriveUp place a player at a station in a car with an empty tank, then let Fill start
 * the server's filling task and run the city until it is done. The pumps are called directly, not
 * through a client's request; clients matter here for the notices they hear. What a filling did is
 * read from the vehicle, the purses and the state of the business.
 */
using System.Numerics;
using Korvane.Content.Enterprise;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Enterprise;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;
using Korvane.LocalWorld.Vehicles.Ownership;

namespace Korvane.LocalWorld.Tests.Enterprise;

public sealed class PumpTests : IDisposable
{
    private readonly TestCity _city = new();

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Petrol_is_paid_to_whoever_owns_the_station_until_its_supplies_are_gone_and_then_to_the_city()
    {
        _city.Enter(1);
        _city.Say("money 500");
        var player = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var station = BusinessTable.All.First(static business => business.Place.Kind == "gas_station");
        var (holder, businesses, purses) = (Holder.Business(station.Id), _city.Resolve<Businesses>(), _city.Resolve<Purses>());
        using (_city.World.Host.Enter())
        {
            // Handing over the title and beginning the lease go into one deal, so the station has
            // its new owner and a lease together. The owner, character 2, never enters the city
            // here.
            _city.World.Host.Tasks.Detach(_city.Resolve<Deals>().CloseAsync(new(Holder.City, default),
                [.. _city.Resolve<Titles>().HandOver(holder, Holder.City, Holder.Character(2)), _city.Resolve<Leases>().Begin(station, 0)]));
        }

        var car = DriveUp(player, station, 2);
        var (cash, supplies) = (purses.Get(player.Holder), businesses.StateOf(holder).SupplyCurrent);
        Assert.True(Fill());
        // Ten units cost 200 and use up 20 supplies: 20 in money and two supplies for each unit.
        Assert.Equal((cash - 200, 200ul, supplies - 20), (purses.Get(player.Holder), purses.Get(holder), businesses.StateOf(holder).SupplyCurrent));

        // One supply short of what ten units need.
        businesses.StateOf(holder).SupplyCurrent = 19;
        Assert.True(Fill());
        // The driver still gets ten units and pays 200, but the 19 supplies earn the owner 190 of
        // it, at 10 apiece, which makes 390 with the first filling. The supplies stop at 0 and do
        // not wrap around.
        Assert.Equal((20, cash - 400, 390ul, 0u), (car.Fuel, purses.Get(player.Holder), purses.Get(holder), businesses.StateOf(holder).SupplyCurrent));

        bool Fill() => this.Fill(player, station, EVehicleFuelType.Gas, 10);
    }

    /// <summary>
    /// A unit of charge costs 14 in both cases: 210 pays for 15, and 1,400 for 100. The second
    /// player has no cash at all, and although Fill names cash, the bank pays.
    /// </summary>
    [Theory]
    [InlineData("money 210", 15, Label = "as much as the pocket pays for")]
    [InlineData("money 1400 bank", 100, Label = "by card where there is more")]
    public void An_electric_car_is_charged_as_far_as_the_money_goes(string money, float charged)
    {
        const uint Fennel = 5;
        _city.Enter(1);
        _city.Say(money);
        var player = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var station = BusinessTable.All.First(static business => business.Place.Kind == "gas_station" && business.Place.HasPlugs);
        var car = DriveUp(player, station, Fennel);

        // Asks for far more than fits or can be paid, so the result shows where the pump itself
        // stops.
        Assert.True(Fill(player, station, EVehicleFuelType.Electric, int.MaxValue));
        Assert.Equal((charged, 0ul), (car.Fuel, _city.Resolve<Purses>().Get(player.Holder) + _city.Resolve<Purses>().Get(player.Holder, EBalanceType.Bank)));
    }

    [Theory]
    [InlineData(100, 0, "_notificationsFull")]
    [InlineData(50, 40, "_tooFarAway", Label = "it has rolled on meanwhile")]
    public void Who_gets_nothing_reads_why(float fuel, float metres, string why)
    {
        const uint Fennel = 5;
        var notices = _city.Enter(1).HearNotices();
        _city.Say("money 500");
        var player = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var station = BusinessTable.All.First(static business => business.Place.Kind == "gas_station" && business.Place.HasPlugs);
        using (_city.World.Host.Enter())
        {
            // The fuel is set after DriveUp, which empties the tank. The car is moved with the
            // player in it, so he is at the wheel but away from the station.
            var car = DriveUp(player, station, Fennel);
            (car.Fuel, car.Networked.Object.Transform.Position) = (fuel, car.Position + Vector3.UnitX * metres);
        }

        Assert.False(Fill(player, station, EVehicleFuelType.Electric, int.MaxValue));
        _city.Run(0.3);
        Assert.Equal([why], notices);
    }

    [Fact]
    public void What_somebody_has_paid_for_is_in_the_tank_of_their_car_also_when_the_world_is_killed()
    {
        _city.Enter(1);
        // Exactly the price of ten units, so a purse of 0 at the end means that the payment was
        // kept.
        _city.Say("money 200");
        _city.Say("own kettle");
        var (player, garages) = (_city.Resolve<WorldPlayers>().FindCharacter(1)!, _city.Resolve<Garages>());
        _city.RunUntil(() => garages.Of(player.Holder).Any());
        var car = garages.Of(player.Holder).Single();
        var station = BusinessTable.All.First(static business => business.Place.Kind == "gas_station");
        var fuel = garages.StateOf(car).Fuel;
        // The stored place is moved to the station and the player after it; the car has to stand
        // in the world before he can sit in it.
        garages.StateOf(car).Place = new(new(station.Place.Position.X, 0, station.Place.Position.Y), Quaternion.Identity);
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(player, garages.StateOf(car).Place.Position);
        _city.RunUntil(() => garages.FindStanding(car) is not null);
        using (_city.World.Host.Enter())
        {
            var standing = garages.FindStanding(car)!;
            Assert.Null(_city.Resolve<Seating>().TryKeep(player, standing, standing.Config.Layout.Seats.First(static seat => seat.IsDriver)));
        }

        Assert.True(Fill(player, station, EVehicleFuelType.Gas, 10));
        _city.Restart(isKilled: true);
        // Fuel and money must both have lasted through the kill: one without the other would be
        // petrol for nothing or money for nothing. The services are resolved anew after the
        // restart instead of using the variable from before.
        Assert.Equal((fuel + 10, 0ul), (_city.Resolve<Garages>().StateOf(car).Fuel, _city.Resolve<Purses>().Get(Holder.Character(1))));
    }

    /// <summary>
    /// The second value is no balance the pump can charge, and a cast does not stop it. Both must
    /// be turned down with a notice, the tank still empty and the phone's 500 untouched.
    /// </summary>
    [Theory]
    [InlineData(EBalanceType.Phone)]
    [InlineData((EBalanceType)7, Label = "a client sends any number")]
    public void Nobody_pays_at_a_counter_with_the_credit_of_their_phone(EBalanceType balance)
    {
        var notices = _city.Enter(1).HearNotices();
        _city.Say("money 500 phone");
        var player = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var station = BusinessTable.All.First(static business => business.Place.Kind == "gas_station");
        var car = DriveUp(player, station, 2);

        Assert.False(Fill(player, station, EVehicleFuelType.Gas, 10, balance));
        _city.Run(0.3);
        Assert.Equal((0, 500ul), (car.Fuel, _city.Resolve<Purses>().Get(player.Holder, EBalanceType.Phone)));
        Assert.Equal(["_notAllowed"], notices);
    }

    /// <summary>
    /// Membership alone is not enough. The vehicle must belong to the player's own fraction, and
    /// that fraction must be one whose fuel is paid for here.
    /// </summary>
    [Theory]
    [InlineData("join police 2", EFraction.Police, true)]
    [InlineData("join police 2", EFraction.Medic, false, Label = "somebody else's")]
    [InlineData("join gang1 2", EFraction.Gang1, false, Label = "a gang has no account there")]
    public void The_state_fills_its_own_vehicles_only(string word, EFraction owner, bool isFilled)
    {
        _city.Enter(1);
        _city.Say(word);
        var player = _city.Resolve<WorldPlayers>().FindCharacter(1)!;
        var station = BusinessTable.All.First(static business => business.Place.Kind == "gas_station");
        using (_city.World.Host.Enter())
            DriveUp(player, station, 2).GiveTo(OwnerData.CreateFractionData((uint)owner, 0));

        // A null balance means that no purse of the player is named. He has been given no money,
        // so a filled tank cannot have come out of his pocket.
        Assert.Equal(isFilled, Fill(player, station, EVehicleFuelType.Gas, 10, paidBy: null));
    }

    /// <summary>With an empty tank.</summary>
    private WorldVehicle DriveUp(WorldPlayer player, Business station, uint model)
    {
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(player, new(station.Place.Position.X, 0, station.Place.Position.Y));
        _city.Run(0.5);
        using (_city.World.Host.Enter())
        {
            var car = _city.Resolve<WorldVehicles>().Spawn(model, player.Position, Quaternion.Identity);
            // FillAsync is given a player but no vehicle, so the car can be found through him
            // alone. That is why he is seated before the filling.
            Assert.Null(_city.Resolve<Seating>().TryKeep(player, car, car.Config.Layout.Seats.First(static seat => seat.IsDriver)));
            car.Fuel = 0;
            return car;
        }
    }

    /// <summary>
    /// The task is started inside the host but awaited outside by running the city, which is what
    /// moves it on. It counts as completed when it has failed, too; reading its result then throws.
    /// </summary>
    private bool Fill(WorldPlayer player, Business station, EVehicleFuelType type, int amount, EBalanceType? paidBy = EBalanceType.Cash)
    {
        Task<bool> filling;
        using (_city.World.Host.Enter())
            filling = _city.Resolve<Pumps>().FillAsync(player, station.Place.Id, type, amount, paidBy);
        _city.RunUntil(() => filling.IsCompleted);
        return filling.Result;
    }
}
