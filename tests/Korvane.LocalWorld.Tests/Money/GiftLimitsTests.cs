/*
 * Checks how much newcomers may give each other: what they have earned, what they were lent, and
 * $300 on top. Each test puts money and goods into the hands of Ada and Ben and then tries gifts
 * through Close, which returns null for a deal that went through and otherwise the refusal. The
 * balances carry on from step to step, so the order and the amounts within a test belong together.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Network;

namespace Korvane.LocalWorld.Tests.Money;

public sealed class GiftLimitsTests : IDisposable
{
    private const uint Soup = 4, Watch = 2204; // $60, $18,000

    private static readonly Holder Ada = Holder.Character(1), Ben = Holder.Character(2);

    private readonly TestCity _city = new();
    private readonly Purses _purses;
    private readonly Stores _stores;

    public GiftLimitsTests() => (_purses, _stores) = (_city.Resolve<Purses>(), _city.Resolve<Stores>());

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Two_newcomers_help_each_other()
    {
        _city.Enter(1);
        _city.Enter(2);
        foreach (var who in (Holder[])[Ada, Ben])
            Assert.Null(Close(_purses.Pay(Holder.City, who, 2_000), _stores.Move(Holder.City, who, Soup, 10), _stores.Move(Holder.City, who, Watch)));

        // Ten soups are worth $600 and yet use up none of the $300, which the next two payments
        // spend as $200 and $100.
        Assert.Null(Close(_stores.Move(Ada, Ben, Soup, 10)));
        Assert.Null(Close(_purses.Pay(Ada, Ben, 200)));
        Assert.Null(Close(_purses.Pay(Ada, Ben, 100)));
        // Ada still has $1,700 here, so it's the limit that refuses the dollar and not an empty
        // purse.
        var refusal = Close(_purses.Pay(Ada, Ben, 1));
        Assert.Equal(("_onlyEarned", "$0"), (refusal?.Key, refusal?.Parameters[0]));
        Assert.Equal("_onlyEarned", Close(_stores.Move(Ada, Ben, Watch))?.Key);

        Assert.Null(Close(_purses.Pay(Ben, Ada, 600))); // what was lent, and his own
        // Ben's $600 may go back to him, and the $1,000 just earned comes on top: exactly $1,600.
        Assert.Null(Close(_purses.Earn(Ada, 1_000), _purses.Pay(Ada, Ben, 1_600)));
        // Ada has nothing left to give freely, so this passes only because both moves are weighed
        // in one deal.
        Assert.Null(Close(_stores.Move(Ada, Ben, Watch), _stores.Move(Ben, Ada, Watch))); // a swap is no present
        // Ada: 2,000 - 300 + 600 + 1,000 - 1,600 = 1,700. Ben: 2,000 + 300 - 600 + 1,600 = 3,300.
        Assert.Equal((1_700ul, 3_300ul), (_purses.Get(Ada), _purses.Get(Ben)));
    }

    /// <summary>Whoever has spent what a friend lent them pays it back out of what the first day brings.</summary>
    [Fact]
    public void What_a_story_brings_pays_debts_and_makes_nobody_else_rich()
    {
        _city.Enter(1);
        _city.Enter(2);
        Assert.Null(Close(_purses.Earn(Ben, 1_000)));
        Assert.Null(Close(_purses.Pay(Ben, Ada, 1_000)));
        // Spends the loan, so that what Ada pays back later has to come from the quest.
        Assert.Null(Close(_purses.Pay(Ada, Holder.City, 1_000)));
        _city.Say("quest soup");
        _city.Say("quest done");
        _city.RunUntil(() => _purses.Get(Ada) >= 4_000);
        // $1,000 settles the debt and $300 is the free part. The quest has brought at least
        // $4,000, so the next dollar is refused although she has it: its reward doesn't count as
        // earned.
        Assert.Null(Close(_purses.Pay(Ada, Ben, 1_300)));
        Assert.Equal("_onlyEarned", Close(_purses.Pay(Ada, Ben, 1))?.Key);
    }

    /// <summary>The giver reads how much is free to give, the finder that it's the owner who may not.</summary>
    [Fact]
    public void Who_finds_a_newcomers_watch_reads_why_it_stays_there()
    {
        var (ada, ben) = (_city.Enter(1, isOwner: false), _city.Enter(2, isOwner: false));
        Assert.Null(Close(_stores.Move(Holder.City, Ada, Watch)));
        var heard = ben.HearNotices();
        ada.Client.LocalPlayer!.Object.Get<NetworkPlayerInventoryProvider>().RequestDrop(Array.FindIndex(_stores.Of(Ada).Data.Cells!, static cell => cell.MatchesId(Watch)), 1);
        NetworkObject? drop = null;
        // The dropped watch reaches Ben's client as an object of its own, and he needs its NetId
        // to ask for it.
        _city.RunUntil(() => (drop = ben.Client.Objects.Values.FirstOrDefault(static seen => seen.Object.Find<NetworkInventoryDropItem>() is not null)) is not null);
        ben.Client.LocalPlayer!.Object.Get<NetworkPlayerInventoryProvider>().RequestCollectDrop(drop!.NetId);
        _city.RunUntil(() => heard.Count > 0);
        // Ben's notice has another key than the giver's "_onlyEarned", and he may hear no other.
        Assert.Equal(["_onlyEarnedOwner"], heard);
    }

    [Fact]
    public void Who_played_before_anybody_counted_has_earned_what_they_own()
    {
        // Registers Ada without entering, so that she owns the money and the watch before the
        // restart and her first visit.
        TestCity.Register(_city.World.Host, 1);
        Assert.Null(Close(_purses.Pay(Holder.City, Ada, 40_000, EBalanceType.Bank), _stores.Move(Holder.City, Ada, Watch)));
        _city.Restart();
        _city.Enter(1);
        _city.Enter(2);
        // Resolved anew, because the fields hold what was there before the restart.
        var (purses, stores) = (_city.Resolve<Purses>(), _city.Resolve<Stores>());
        Assert.Null(Close(purses.Pay(Holder.City, Ada, 1_000))); // a present since then
        Assert.Null(Close(purses.Pay(Ada, Ben, 40_000, EBalanceType.Bank), stores.Move(Ada, Ben, Watch)));
        // The $1,000 present adds nothing to what she may give, so $301 is one dollar more than
        // the free $300.
        Assert.Equal("_onlyEarned", Close(purses.Pay(Ada, Ben, 301))?.Key);
    }

    /// <summary>
    /// Closes all steps as a single deal in the city's name. The deal is started while the host is
    /// entered, then the city runs until it has finished, so reading Result doesn't block.
    /// </summary>
    private LocalWorld.Infrastructure.Notices.Refusal? Close(params Step[] steps)
    {
        Task<LocalWorld.Infrastructure.Notices.Refusal?> closing;
        using (_city.World.Host.Enter())
            closing = _city.Resolve<Deals>().CloseAsync(new(Holder.City, Verb.Given), steps);
        _city.RunUntil(() => closing.IsCompleted);
        return closing.Result;
    }
}
