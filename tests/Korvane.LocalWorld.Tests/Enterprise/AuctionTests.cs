/*
 * Plays auctions and the running of a won business from the clients' side, with two rich
 * characters in one test city. The constructor enters both, pays them, opens the auction for the
 * first and waits for three lots, so a test can start bidding at once. Requests go through the
 * network providers; answers come back as events that overwrite the fields for lots and owned
 * business, while money and leases are read from the server's services. Those fields hold the
 * first player's view alone, whoever has made the request.
 */
using Korvane.Content.Enterprise;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Business;
using Korvane.LocalWorld.Enterprise;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Tests.Enterprise;

public sealed class AuctionTests : IDisposable
{
    private const ulong Wealth = 5_000_000;

    private readonly TestCity _city = new();
    private readonly NetworkBusinessProvider _ada, _ben;
    private readonly Citizen _bensClient;
    /// <summary>
    /// Replaced as a whole by each event. A lot that a test has taken out of it is therefore an old
    /// copy: good for its id and start price, but not for later bids.
    /// </summary>
    private AuctionLotPrepareData[] _lots = [];
    private BusinessOwnerPreparedData _owned;

    public AuctionTests()
    {
        _ada = _city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkBusinessProvider>();
        _ada.AuctionEntered += lots => _lots = lots!;
        _ada.AuctionDataChanged += lots => _lots = lots!;
        _ada.OwnerEntered += data => _owned = data;
        _ada.OwnerDataChanged += data => _owned = data;
        _bensClient = _city.Enter(2);
        _ben = _bensClient.Client.LocalPlayer!.Object.Get<NetworkBusinessProvider>();
        using (_city.World.Host.Enter())
        {
            // Both get the same sum in the bank, so what a test finds missing there later is what
            // the auction has kept.
            foreach (var who in (uint[])[1, 2])
                _ = _city.Resolve<Deals>().CloseAsync(new(Holder.Character(who), default), _city.Resolve<Purses>().Pay(Holder.City, Holder.Character(who), Wealth, EBalanceType.Bank));
        }

        _ada.OpenAuctionRequest();
        _city.RunUntil(() => _lots.Length == 3);
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void The_best_bid_wins_and_all_others_come_back()
    {
        var lot = _lots.Single(static lot => lot.IsTradingActive);
        Assert.Equal(lot.StartPrice, lot.MinPrice);
        // One below the start price is refused, which shows as an own bid of 0.
        Bid(_ada, lot, lot.StartPrice - 1, expected: 0);
        Bid(_ada, lot, lot.StartPrice * 2, expected: lot.StartPrice * 2);
        // A tenth of the start price comes on top of the bid. With a start price of 1,000, a bid
        // of 2,000 takes 2,100 from the bank. It is taken once: after the raise to 4,000 below,
        // 4,100 is gone in total.
        var commission = lot.StartPrice / 10;
        Assert.Equal(Wealth - lot.StartPrice * 2 - commission, Bank(1));
        // She holds the best bid and may not withdraw it. The next lines would find another own
        // amount if this request had any effect.
        _ada.AuctionRemoveBetRequest(lot.BusinessId);
        Bid(_ben, lot, lot.StartPrice * 2, expected: lot.StartPrice * 2); // the best one stays
        // The expected amount is still the first player's: being outbid leaves her own bid in her
        // view at twice the start price until she raises it.
        Bid(_ben, lot, lot.StartPrice * 3, expected: lot.StartPrice * 2);
        Bid(_ada, lot, lot.StartPrice * 4, expected: lot.StartPrice * 4);

        _bensClient.Client.Disconnect(); // his money finds him anyway
        _city.Run(60);
        _city.Say("auction end");
        _city.RunUntil(() => _ada.OwnedBusiness.Id == lot.BusinessId);
        _city.Run(0.3);
        // The winner has paid her last bid and one commission, not the sum of her bids. The loser
        // has his full starting sum again, although he was not connected when the auction ended.
        Assert.Equal((Wealth - lot.StartPrice * 4 - commission, Wealth), (Bank(1), Bank(2)));
        Assert.Equal(0ul, _city.Resolve<Purses>().Get(Holder.Business(lot.BusinessId)));
        _city.RunUntilWritten($"Returned bid {lot.BusinessId}");

        Run(lot);
    }

    [Fact]
    public void Whoever_has_won_while_the_disk_was_full_gets_the_business_and_not_the_money()
    {
        var lot = _lots.Single(static lot => lot.IsTradingActive);
        Bid(_ada, lot, lot.StartPrice * 2, expected: lot.StartPrice * 2);
        // A directory under the name of the save file makes writing fail. It has to stay empty,
        // since the Delete below does not remove a directory with content.
        var obstacle = Directory.CreateDirectory(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there after the first save
        _city.Run(60);
        _city.Say("auction end");
        // Long enough for the command to be handled while the obstacle is still there; the win
        // must then survive until writing works again.
        _city.Run(0.01);
        obstacle.Delete();
        _city.RunUntil(() => _ada.OwnedBusiness.Id == lot.BusinessId);
    }

    [Theory]
    [InlineData("jail 60", true)]
    [InlineData("cuffs on", false)]
    public void Whoever_can_hold_a_phone_can_bid(string state, bool canBid)
    {
        var lot = _lots.Single(static lot => lot.IsTradingActive);
        _city.Say(state);
        Bid(_ada, lot, lot.StartPrice, expected: canBid ? lot.StartPrice : 0);
    }

    [Fact]
    public void Whoever_waits_for_a_lot_can_bid_as_soon_as_it_begins()
    {
        _city.Say("auction end");
        // The lot that was traded is gone, which leaves two of the three that the constructor
        // waited for.
        _city.RunUntil(() => _lots.Length == 2);
        using (_city.World.Host.Enter())
        {
            // Goes in steps of five seconds until the start is reached or just passed: 12 seconds
            // left make three steps, 15 seconds in total.
            for (var left = (int)_lots[0].SecondsToStart; left > 0; left -= 5)
                _city.Resolve<WorldTime>().Update(5);
        }

        _city.Run(0.3);
        Assert.All(_lots, static lot => Assert.True(lot.IsTradingActive));
    }

    /// <summary>Two percent of the first bid an hour for eight hours, a quarter of one for the rest, and as much again for the goods.</summary>
    [Fact]
    public void A_business_pays_best_while_its_owner_is_in_the_city()
    {
        var lot = _lots.Single(static lot => lot.IsTradingActive);
        Bid(_ada, lot, lot.StartPrice, expected: lot.StartPrice);
        _city.Say("auction end");
        _city.RunUntil(() => _ada.OwnedBusiness.Id == lot.BusinessId);
        _city.Say($"businessstock {lot.BusinessId}");

        using (_city.World.Host.Enter())
        {
            // Twelve hours in 8,640 steps. The world's time alone is moved, so the owner stays
            // connected throughout.
            for (var second = 0; second < 12 * 3600; second += 5)
                _city.Resolve<WorldTime>().Update(5);
        }

        // Eight hours at 0.02 and four at 0.0025 make 0.17 of the first bid, doubled for the goods
        // 0.34. A bid of 100,000 brings 34,000, give or take the 100 that the tolerance allows.
        Assert.Equal(lot.StartPrice * (8 * 0.02 + 4 * 0.0025) * 2, _city.Resolve<Purses>().Get(Holder.Business(lot.BusinessId)), lot.StartPrice * 0.001);
    }

    [Fact]
    public void An_hour_that_ends_while_the_disk_is_full_is_paid_when_there_is_room_again()
    {
        var lot = _lots.Single(static lot => lot.IsTradingActive);
        Bid(_ada, lot, lot.StartPrice, expected: lot.StartPrice);
        _city.Say("auction end");
        _city.RunUntil(() => _ada.OwnedBusiness.Id == lot.BusinessId);
        var obstacle = Directory.CreateDirectory(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there after the first save
        _city.Run(60);
        using (_city.World.Host.Enter())
            _city.Resolve<WorldTime>().Update(3600);
        _city.Run(15);
        // Nothing may show in the till while the hour cannot be written, even after several more
        // seconds.
        Assert.Equal(0ul, Till());
        obstacle.Delete();
        _city.RunUntil(() => Till() > 0, seconds: 15);
        _city.Run(0.3); // the gangs' hour comes, too

        ulong Till() => _city.Resolve<Purses>().Get(Holder.Business(lot.BusinessId));
    }

    [Theory]
    [InlineData(7, true, Label = "whoever stays away for a week")]
    [InlineData(3, false, Label = "whoever has had nothing to sell for three days")]
    public void Neglect_ends_a_lease(int afterDays, bool hasGoods)
    {
        var lot = _lots.Single(static lot => lot.IsTradingActive);
        // Ben bids, but the own amount is read from Ada's view, where it stays 0.
        Bid(_ben, lot, lot.StartPrice, expected: 0);
        _city.Say("auction end");
        _city.RunUntil(() => _ben.OwnedBusiness.Id == lot.BusinessId);
        _bensClient.Client.Disconnect();
        // Absence counts from a player who has left the world, and that may come some time after
        // the disconnect.
        _city.RunUntil(() => _city.Resolve<WorldPlayers>().FindCharacter(2) is null, 60);
        // Starts both cases with empty shelves. Where goods are wanted, the loop below fills them
        // before each hour passes.
        using (_city.World.Host.Enter())
            _city.Resolve<Businesses>().StateOf(Holder.Business(lot.BusinessId)).SupplyCurrent = 0;
        // The two calls add up: six days and one more, or two and one more. The lease must last to
        // the day before and be over on the day itself.
        Assert.Equal(Holder.Character(2), OwnerAfter(afterDays - 1));
        Assert.Equal(Holder.City, OwnerAfter(days: 1));

        Holder OwnerAfter(int days)
        {
            for (var hour = 0; hour < days * 24; hour++)
            {
                if (hasGoods)
                    _city.Say($"businessstock {lot.BusinessId}");
                using (_city.World.Host.Enter())
                    _city.Resolve<WorldTime>().Update(3600);
            }

            return _city.Resolve<Leases>().OwnerOf(BusinessTable.Find(lot.BusinessId)!);
        }
    }

    /// <summary>
    /// Takes the new owner through the business: pay in, order supplies, receive them, sell. It
    /// needs a business that already belongs to Ada.
    /// </summary>
    private void Run(AuctionLotPrepareData lot)
    {
        _city.Say($"business {lot.BusinessId}");
        _city.RunUntil(() => _owned.SupplyCapacity > 0);
        var stock = _owned.SupplyCurrent;
        _ada.TransferBalanceRequest(2_300);
        _city.RunUntil(() => _owned.Balance == 2_300);
        // One more than the balance, and a number whose negation does not fit into a long. Both
        // must be refused, or the balance would not be exactly used up by the order below.
        _ada.TransferBalanceRequest(-2_301);
        _ada.TransferBalanceRequest(long.MinValue);
        _ada.SupplyOrderRequest();
        _city.RunUntil(() => _owned.SupplyOrdered == 400);
        Assert.Equal(0ul, _owned.Balance);
        _city.RunUntil(() => _owned.SupplyCurrent == stock + 400, seconds: 60);

        _ada.SellRequest();
        _city.RunUntil(() => _ada.OwnedBusiness.Id == 0);
    }

    /// <summary>
    /// Runs for a fixed time instead of waiting for a change, because a refused bid has none to
    /// wait for. The lot is looked up again by its id, as the one passed in is an old copy.
    /// </summary>
    private void Bid(NetworkBusinessProvider who, AuctionLotPrepareData lot, ulong amount, ulong expected)
    {
        who.AuctionBuyRequest(lot.BusinessId, amount);
        _city.Run(0.4);
        Assert.Equal(expected, _lots.Single(now => now.BusinessId == lot.BusinessId).OwnBetAmount);
    }

    private ulong Bank(uint who) => _city.Resolve<Purses>().Get(Holder.Character(who), EBalanceType.Bank);
}
