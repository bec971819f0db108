/*
 * Checks that a business in the thief's hands cannot turn presents, a friend's money or the
 * police's fuel into wealth for its owner. A test first calls Lease, which takes a business from
 * the city, gives it to the thief and stocks it; then it drives sales, the clock, the pumps or the
 * client's own provider and compares money and stock before and after. Close settles the steps it
 * is given as one deal and insists that nothing was refused. LetPass moves the world's clock
 * alone, so hours go by without running the rest of the city.
 */
using System.Numerics;
using Korvane.Content.Enterprise;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Business;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.API.Accounts;
using Korvane.LocalWorld.Enterprise;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests;

/// <summary>What somebody gets out of a business of their own.</summary>
public sealed partial class HostileClientTests
{
    /// <summary>Goods cost the owner half of what others pay, so whoever buys them for the owner could sell them on.</summary>
    [Theory]
    [InlineData("the owner", 4, 0)]
    [InlineData("another character of the owner", 4, 0)]
    [InlineData("a friend", 4, 30_000)]
    [InlineData("a customer", 1, 12_000, Label = "what honest customers pay is the owner's")]
    public void A_till_takes_so_much_from_players_in_an_hour(string buyer, int purchases, int most)
    {
        const ulong Price = 12_000;
        var (businesses, purses, shop) = (_city.Resolve<Businesses>(), _city.Resolve<Purses>(), Lease(EBusinessType.Shop, 20_000));
        // Character 9 carries the thief's number as its UserId, which makes it a second character
        // of the same account; the shop has to treat it like the owner.
        _city.Resolve<AccountBook>().Add(new PlayerResponseBase { Id = 9, UserId = _thiefHere.CharacterId, FirstName = "Twin" });
        var who = buyer switch { "the owner" => _thiefHere.Holder, "another character of the owner" => Holder.Character(9), _ => _victimHere.Holder };
        // Ten prices are 120,000, enough for the dearest row: four purchases in each of two hours
        // cost 96,000.
        Close(purses.Earn(who, Price * 10));
        var till = Holder.Business(shop.Id);

        for (var hour = 1; hour <= 2; hour++)
        {
            // Taken anew for each hour, so the second round shows that the limit starts again
            // rather than adding up.
            var (cash, before, stock) = (purses.Get(who), purses.Get(till), businesses.StateOf(till).SupplyCurrent);
            for (var i = 0; i < purchases; i++)
                Close(businesses.Sell(who, shop.Place.Id, Price, EBalanceType.Cash));
            // The buyer pays in full even where the till gets less. A friend's four purchases take
            // 48,000 from the purse, but the till gains only 30,000 and the stock falls by 30,000
            // / UnitPrice. For the owner, till and stock both stay as they were.
            Assert.Equal((Price * (ulong)purchases, (ulong)most, (uint)most / BusinessTable.UnitPrice),
                (cash - purses.Get(who), purses.Get(till) - before, stock - businesses.StateOf(till).SupplyCurrent));
            LetPass(3601);
        }
    }

    /// <summary>Bought with presents, so that others could pass on presents of theirs.</summary>
    [Fact]
    public void A_business_lets_its_owner_pass_on_only_its_profit()
    {
        var (account, barber) = (_city.Resolve<WorldState>().Of(Holder.Account(_thiefHere.CharacterId)).Get<StoredAccount>(), Lease(EBusinessType.Barbershop, 5_000));
        var before = account.Earned!.Value;
        LetPass(3600);
        // LetPass has only moved the clock; this short run lets the city act on the hour that has
        // gone by.
        _city.Run(0.5);
        var profit = BusinessProfit.For(barber.StartPrice, 1, 0);
        // The till holds twice the profit, yet Earned on the thief's account grows by the profit
        // alone. With takings of 1,000, Earned may rise by 480 to 500.
        Assert.Equal(profit * 2, _city.Resolve<Purses>().Get(Holder.Business(barber.Id)), tolerance: 20);
        Assert.InRange((double)(account.Earned.Value - before), profit - 20, profit);
    }

    /// <summary>Each transfer stands in the staff's record, which would soon hold nothing else.</summary>
    [Fact]
    public void Nobody_washes_the_record_with_a_till()
    {
        Lease(EBusinessType.MaskShop, 0);
        Close(_city.Resolve<Purses>().Earn(_thiefHere.Holder, 10, EBalanceType.Bank));
        var (till, heard, transfers) = (_thief.Client.LocalPlayer!.Object.Get<NetworkBusinessProvider>(), _thief.HearNotices(), 0);
        _city.Resolve<Deals>().Closed += (fact, _) => transfers += fact.Verb == Verb.Paid ? 1 : 0;
        // Plus and minus one take turns, so the sums cancel out and the ten in the bank suffice.
        // The city does not run in between, which makes the 200 requests one burst.
        for (var i = 0; i < 200; i++)
            till.TransferBalanceRequest(i % 2 == 0 ? 1 : -1);
        _city.RunUntil(() => heard.Contains("_paymentsTooFast"));
        _city.Run(0.5);
        // At least one has to go through, or a till that refuses everything would pass as well.
        Assert.InRange(transfers, 1, 9);
    }

    /// <summary>
    /// The victim plays the officer and the station is the thief's. Five fillings on the faction's
    /// bill leave till and stock as they were; one filling paid in cash brings 200 and takes 200 /
    /// UnitPrice from the stock.
    /// </summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 200, Label = "whoever pays themselves is a customer")]
    public void An_officer_makes_no_friend_rich_at_the_pumps(bool isOnFaction, int most)
    {
        var (pumps, station) = (_city.Resolve<Pumps>(), Lease(EBusinessType.GasStation, 5_000));
        _city.Say($"as {_victimHere.OrderedId} join police 2");
        // A business has a flat place, so its Y becomes the world's Z and the height is 0.
        using (_city.World.Host.Enter())
            _city.Resolve<Travels>().Put(_victimHere, new(station.Place.Position.X, 0, station.Place.Position.Y));
        _city.Run(0.5);
        Close(_city.Resolve<Purses>().Earn(_victimHere.Holder, 1_000));
        using (_city.World.Host.Enter())
        {
            _car.Networked.Object.Transform.Position = _victimHere.Position;
            _car.GiveTo(OwnerData.CreateFractionData((uint)EFraction.Police, 0));
            Assert.Null(_city.Resolve<Seating>().TryKeep(_victimHere, _car, _car.Config.Layout.DriverSeat));
        }

        for (var i = 0; i < (isOnFaction ? 5 : 1); i++)
        {
            Task<bool> filling;
            using (_city.World.Host.Enter())
            {
                // Emptied before each filling, or there might be no room for the next 10.
                _car.Fuel = 0;
                filling = pumps.FillAsync(_victimHere, station.Place.Id, EVehicleFuelType.Gas, 10, isOnFaction ? null : EBalanceType.Cash);
            }

            _city.RunUntil(() => filling.IsCompleted);
            Assert.True(filling.Result);
        }

        var till = Holder.Business(station.Id);
        Assert.Equal(((ulong)most, 5_000 - (uint)most / BusinessTable.UnitPrice), (_city.Resolve<Purses>().Get(till), _city.Resolve<Businesses>().StateOf(till).SupplyCurrent));
    }

    /// <summary>To the thief.</summary>
    private Business Lease(EBusinessType type, uint stock)
    {
        // Takes the first business of the type, and HandOver names the city as its owner so far; a
        // second lease of the same type in one test would therefore start from a wrong owner.
        var business = BusinessTable.All.First(business => business.Type == type);
        Close([.. _city.Resolve<Titles>().HandOver(Holder.Business(business.Id), Holder.City, _thiefHere.Holder), _city.Resolve<Leases>().Begin(business, 0),
            _city.Resolve<Businesses>().Change(Holder.Business(business.Id), kept =>
            {
                kept.SupplyCurrent = stock;
                return null;
            })]);
        return business;
    }

    /// <summary>
    /// The deal is started inside the host's scope, but the city has to run outside it until the
    /// deal is done. Null means that nothing was refused, so use this only for deals that must
    /// succeed.
    /// </summary>
    private void Close(params IEnumerable<Step> steps)
    {
        Task<Refusal?> deal;
        using (_city.World.Host.Enter())
            deal = _city.Resolve<Deals>().CloseAsync(new(Holder.City, Verb.Given), steps);
        _city.RunUntil(() => deal.IsCompleted);
        Assert.Null(deal.Result);
    }

    /// <summary>
    /// Goes in steps of 5 seconds and rounds up: 3601 takes 721 steps and ends at 3605. Zero or
    /// less does nothing.
    /// </summary>
    private void LetPass(double seconds)
    {
        using var entered = _city.World.Host.Enter();
        for (; seconds > 0; seconds -= 5)
            _city.Resolve<WorldTime>().Update(5);
    }
}
