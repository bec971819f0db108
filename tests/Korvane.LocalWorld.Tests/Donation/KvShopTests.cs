/*
 * The shop for kv is tried from the client's side: packs, services, cases with their prizes,
 * gifts, premium rewards and achievements. Ask sends a request and runs the city until the answer
 * comes, and the tests then compare that answer with the purse, the bag and the gift list, so a
 * wrong booking shows even when the answer looks right. Several tests repeat a request or restart
 * the city in the middle to prove that nothing is paid or handed out twice. After a restart _shop
 * belongs to a client that is gone, so it has to be set again through Enter.
 */
using Korvane.Content.Donation;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Gifts;
using Korvane.Game.Meta.Premium;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Premium;
using Korvane.LocalWorld.Vehicles.Ownership;

namespace Korvane.LocalWorld.Tests.Donation;

public sealed class KvShopTests : IDisposable
{
    /// <summary>
    /// Names the owner by character number alone, so unlike _shop it stays good after a restart.
    /// </summary>
    private static readonly Holder Ada = Holder.Character(1);

    private readonly TestCity _city = new();
    private NetworkDonationProvider _shop;

    public KvShopTests()
    {
        _shop = Enter();
        // Leaves no free openings of case 1, so that each one is paid for unless a test grants
        // some.
        _city.Say("cases 1 0");
    }

    public void Dispose() => _city.Dispose();

    /// <summary>
    /// These three resolve at each use, so after a restart they read from the new city.
    /// </summary>
    private Purses Purses => _city.Resolve<Purses>();
    private IInventory Bag => _city.Resolve<Stores>().Of(Ada);
    private IReadOnlyList<Gift> Gifts => _city.Resolve<Gifts>().Of(Ada);

    /// <summary>
    /// 50 is exactly enough and 49 is one short. The third case has the money but asks for a pack
    /// that does not exist.
    /// </summary>
    [Theory]
    [InlineData(1, 50, EDonationPurchaseResult.Success, 0, 5_000)]
    [InlineData(1, 49, EDonationPurchaseResult.NotEnoughHardCurrency, 49, 0)]
    [InlineData(9, 50, EDonationPurchaseResult.UnknownItem, 50, 0)]
    public void Packs(uint pack, int kv, EDonationPurchaseResult expected, int left, int money)
    {
        _city.Say($"kv {kv}");
        var answer = Ask<DonationPurchaseResultData>(done => _shop.RequestBuyCurrencyPack(pack, done));
        // What is left is compared twice, once in the answer and once in the purse, because the
        // two could differ.
        Assert.Equal((expected, (long)left, (long)left, (ulong)money), (answer.Result, answer.HardCurrency, Purses.KvOf(Ada), Purses.Get(Ada, EBalanceType.Bank)));
    }

    [Theory]
    [InlineData(1, "Vera Marshall", EDonationPurchaseResult.Success, 200, Label = "a new name")]
    [InlineData(1, "V Marshall", EDonationPurchaseResult.InvalidName, 0, Label = "a name that is too short")]
    [InlineData(2, "", EDonationPurchaseResult.Success, 20, Label = "a licence")]
    [InlineData(4, "", EDonationPurchaseResult.NotApplicable, 0, Label = "no warning to take back")]
    [InlineData(5, "", EDonationPurchaseResult.Success, 50, Label = "a new face")]
    public void Services_cost_nothing_when_they_change_nothing(uint service, string payload, EDonationPurchaseResult expected, int price)
    {
        _city.ThrowsOnFault = false;
        _city.Say("kv 1000");
        Assert.Equal(expected, Ask<DonationPurchaseResultData>(done => _shop.RequestBuyService(service, payload, done)).Result);
        Assert.Equal(1_000 - price, Purses.KvOf(Ada));

        // The name comes in small letters this time: "vera marshall" still counts as the name she
        // already has.
        var again = Ask<DonationPurchaseResultData>(done => _shop.RequestBuyService(service, payload.ToLowerInvariant(), done)).Result; // in a hurry
        // A face may be asked for again while the first one waits, but it costs nothing more:
        // 1,000 less 50 stays 950. Cases that were refused the first time are not looked at again.
        if (expected == EDonationPurchaseResult.Success) // neither a name, a licence nor a face that waits is paid for twice
            Assert.Equal((service == 5 ? EDonationPurchaseResult.Success : EDonationPurchaseResult.NotApplicable, 1_000L - price), (again, Purses.KvOf(Ada)));
    }

    [Fact]
    public void A_face_that_is_paid_for_in_handcuffs_waits_until_they_are_off()
    {
        uint? barber = null;
        _shop.Object.Get<NetworkShopProvider>().AppearanceEntered += npc => barber = npc;
        // Exactly the price of one face, so the second request can only succeed if it is free.
        _city.Say("kv 50");
        _city.Say("cuffs on");
        Assert.Equal(EDonationPurchaseResult.Success, Ask<DonationPurchaseResultData>(done => _shop.RequestBuyService(5, "", done)).Result);
        _city.Run(0.5);
        Assert.Null(barber);

        _city.Say("cuffs off");
        Assert.Equal(EDonationPurchaseResult.Success, Ask<DonationPurchaseResultData>(done => _shop.RequestBuyService(5, "", done)).Result);
        // A nullable number is needed, because 0 is the expected value and must differ from "not
        // yet".
        _city.RunUntil(() => barber == 0);
    }

    [Fact]
    public void Every_prize_can_be_settled_once_and_all_adds_up()
    {
        _city.Say("kv 100000");
        _city.Say("cases 1 2");
        // Kept by hand through all rounds and compared after each step, so the first wrong booking
        // is caught where it happens.
        var expected = 100_000L;
        for (var round = 0; round < 12; round++)
        {
            var opened = Open(1, 5);
            // Two of the first five are free, so 3 × 40 = 120 is paid and 99,880 is left. Each
            // later round costs 200.
            expected -= round == 0 ? 3 * 40 : 5 * 40;
            Assert.Equal((ECaseOpenResult.Success, expected, 5), (opened.Result, opened.HardCurrency, opened.Lots!.Length));
            foreach (var (i, prize) in opened.Lots.Index())
            {
                var lot = KvTable.Cases[0].Lots!.First(lot => lot.Id == prize.LotId);
                // Money and kv can only be taken here. Other prizes are sold at even places and
                // made gifts at odd ones, so both ways get tried.
                var action = lot.Type is ELotType.Money or ELotType.HardCurrency ? ELotAction.Take : i % 2 == 0 ? ELotAction.Sell : ELotAction.Gift;
                var (money, gifts) = (Purses.Get(Ada), Gifts.Count);
                // A sale brings the lot's price in kv and a kv prize its value. Money and gifts
                // leave this sum alone.
                expected += action == ELotAction.Sell ? lot.SellPrice : lot.Type == ELotType.HardCurrency ? lot.Value : 0;
                Assert.Equal(new(ELotActionResult.Success, prize.OpeningId, action, expected), Act(prize.OpeningId, action));
                Assert.Equal((money + (lot.Type == ELotType.Money ? (ulong)lot.Value : 0), gifts + (action == ELotAction.Gift ? 1 : 0)), (Purses.Get(Ada), Gifts.Count));
                Assert.Equal(new(ELotActionResult.Success, prize.OpeningId, action, expected), Act(prize.OpeningId, action)); // the answer got lost, so it is asked for again
                // Picks an action that surely differs from the first one. A settled prize repeats
                // its answer for the same action but is unknown for another.
                Assert.Equal(ELotActionResult.UnknownOpening, Act(prize.OpeningId, action == ELotAction.Take ? ELotAction.Sell : ELotAction.Take).Result);
                Assert.Equal(expected, Purses.KvOf(Ada));
            }
        }
    }

    [Theory]
    [InlineData("line", Label = "the answer never came, and the player opens another one")]
    [InlineData("window", Label = "the window was closed")]
    [InlineData("crash", Label = "the game ended in the middle")]
    public void What_was_left_in_the_middle_waits_among_the_gifts_and_is_paid_once(string fault)
    {
        _city.Say("kv 1000");
        _city.Say("money 0");
        // Taken before the case is opened, with the price of five openings already subtracted.
        var (money, kv) = (Purses.Get(Ada), Purses.KvOf(Ada) - 5 * 40);
        // The prizes are turned into lots before the fault, since they are needed to work out what
        // should arrive.
        var won = Open(1, 5).Lots!.Select(static prize => KvTable.Cases[0].Lots!.First(lot => lot.Id == prize.LotId)).ToArray();
        switch (fault)
        {
            case "line":
                // The case does not exist and opens nothing, but the request still settles what
                // was left from the one before.
                Assert.Equal(ECaseOpenResult.UnknownCase, Open(7, 1).Result);
                break;
            case "window":
                _shop.RequestAbandonOpenings();
                // Said twice on purpose: the second time must not pay again.
                _shop.RequestAbandonOpenings();
                break;
            default:
                _city.Restart();
                _shop = Enter();
                break;
        }

        _city.Run(0.5);
        // Things wait as gifts, while money and kv are booked directly and are checked by the two
        // sums below.
        var things = won.Where(static lot => lot.Type is ELotType.InventoryItem or ELotType.Vehicle).ToArray();
        // A gift holds either a vehicle or an item and the other number is 0, so the sum is the
        // number of whichever it is. Both sides are sorted because the order does not matter.
        Assert.Equal(things.Select(static lot => (uint)lot.Value).Order(), Gifts.Select(static gift => gift.Vehicle + gift.Item.Id).Order());
        Assert.Equal(money + (ulong)won.Where(static lot => lot.Type == ELotType.Money).Sum(static lot => lot.Value), Purses.Get(Ada));
        Assert.Equal(kv + won.Where(static lot => lot.Type == ELotType.HardCurrency).Sum(static lot => lot.Value), Purses.KvOf(Ada));
    }

    [Fact]
    public void With_a_full_bag_a_prize_outlives_a_kill_and_is_taken_once()
    {
        _city.Say("kv 10000");
        // Fills the bag one torch at a time until it refuses. Weight is ignored, so it is the
        // places that run out.
        while (_city.Resolve<Stores>().Change(Ada, static bag => bag.TryAddItem(new ItemData(StoryTests.Torch, 1, default, null), isIgnoreWeight: true)) == EInventoryChangeResult.Success)
        {
        }

        CaseLotResultData prize;
        // Goes on until the prize is a thing of which the bag holds none, since it might otherwise
        // fit onto a pile that is already there.
        do
            prize = Open(1, 1).Lots![0];
        while (LotOf(prize).Type != ELotType.InventoryItem || Bag.GetCount((uint)LotOf(prize).Value) > 0);
        var kv = Purses.KvOf(Ada);
        Assert.Equal(ELotTakeBlock.NoInventoryRoom, prize.TakeBlock);
        // The refusal uses nothing up: the prize is still there after the restart.
        Assert.Equal(ELotActionResult.NoInventoryRoom, Act(prize.OpeningId, ELotAction.Take).Result);

        _city.Restart();
        _shop = Enter();
        _city.Run(0.5);
        var item = (uint)LotOf(prize).Value;
        // There may be more than one, because prizes passed over in the loop above were left
        // unsettled and wait here too.
        var waiting = Gifts.Count(gift => gift.Item.Id == item);
        Assert.Equal((kv, true), (Purses.KvOf(Ada), waiting > 0));

        var gifts = _shop.Object.Get<NetworkGiftsProvider>();
        var id = Gifts.First(gift => gift.Item.Id == item).Id;
        // The bag is still full, so neither the gift nor the bag may change.
        gifts.UseGift(id);
        _city.Run(0.3);
        Assert.Equal((waiting, 0u), (Gifts.Count(gift => gift.Item.Id == item), Bag.GetCount(item)));
        for (var i = 0; i < 20; i++)
            _city.Resolve<Stores>().Change(Ada, static bag => bag.TryRemoveItem(StoryTests.Torch, 1));
        // The same gift is used twice, but only one leaves the list and the bag gets the lot's
        // count once.
        gifts.UseGift(id);
        gifts.UseGift(id);
        _city.Run(0.3);
        Assert.Equal((waiting - 1, LotOf(prize).Count), (Gifts.Count(gift => gift.Item.Id == item), Bag.GetCount(item)));
    }

    [Fact]
    public void Whoever_takes_a_prize_while_the_disk_is_full_reads_of_no_full_bag()
    {
        _city.Say("kv 10000");
        CaseLotResultData prize;
        do
            prize = Open(1, 1).Lots![0];
        while (LotOf(prize).Type != ELotType.InventoryItem);
        // A folder with the name of the file stands in the way, so writing it fails.
        var obstacle = Directory.CreateDirectory(Path.Combine(_city.World.Host.Options.DataFolder, "world.json.2")); // nothing can be written there after the first save
        _city.Run(60);
        // The reason has to be a plain failure, not a full bag, and the prize must stay open so
        // that it can be taken after the folder is gone.
        Assert.Equal(ELotActionResult.Failure, Act(prize.OpeningId, ELotAction.Take).Result);
        obstacle.Delete();
        Assert.Equal(ELotActionResult.Success, Act(prize.OpeningId, ELotAction.Take).Result);
    }

    [Fact]
    public void Gifts_stay_until_there_is_room()
    {
        GiftData[] shown = [];
        var gifts = _shop.Object.Get<NetworkGiftsProvider>();
        // Each list replaces the one before, and none at all counts as empty.
        gifts.GiftsReceived += list => shown = list ?? [];
        _city.Say("gifts");
        _city.Run(0.3);
        gifts.RequestGifts();
        _city.RunUntil(() => shown.Length == 4 && gifts.GiftsCount == 4);
        Assert.Equal("""{"count":3,"material_index":0}""", shown[2].Metadata);

        // The loop keeps the array it began with, even if a new list arrives meanwhile.
        foreach (var gift in shown)
            gifts.UseGift(gift.Id);
        gifts.UseGift(shown[0].Id); // once is enough
        _city.RunUntil(() => gifts.GiftsCount == 1);
        _city.Run(0.3);
        // Three of the four gifts went through. The vehicle stays because there is no place to
        // park it.
        Assert.Equal((EGiftType.Vehicle, 1_500ul, 3u), (Assert.Single(shown).Type, Purses.Get(Ada), _city.Resolve<Stores>().Of(Ada).GetCount(2)));

        _city.Say("own kettle"); // and with it a parking place
        _city.Run(0.3);
        _city.Say("gifts");
        // The one that is left and four new ones make five. Nobody asks for the list this time.
        _city.RunUntil(() => shown.Length == 5); // whoever still looks at the list sees them come
        Assert.False(_city.Resolve<Garages>().HasPlace(Ada));
        _city.Say("premium 1"); // has room for one more
        Assert.True(_city.Resolve<Garages>().HasPlace(Ada));
    }

    [Fact]
    public void A_long_row_of_premium_days_is_rewarded_once()
    {
        var premium = _shop.Object.Get<NetworkPremiumProvider>();
        // Asks for one reward and keeps only the result, so that the claims can be compared side
        // by side.
        EPremiumRewardResult Claim(uint reward) => Ask<PremiumRewardResultData>(done => premium.RequestClaimReward(reward, done)).Result;

        Assert.Equal(EPremiumRewardResult.PremiumRequired, Claim(PremiumTable.MoneyReward));
        _city.Say("premium 14");
        // The claims run from left to right, so the first takes the money and the second finds it
        // taken. The bank is then checked to have been paid once.
        Assert.Equal((EPremiumRewardResult.Success, EPremiumRewardResult.AlreadyClaimed, EPremiumRewardResult.NotEnoughDays, EPremiumRewardResult.UnknownReward),
            (Claim(PremiumTable.MoneyReward), Claim(PremiumTable.MoneyReward), Claim(PremiumTable.JailReward), Claim(99)));
        Assert.Equal(PremiumTable.Money, Purses.Get(Ada, EBalanceType.Bank));

        // Read before the reward, because the bag is checked by how much it grows.
        var capacity = _city.Resolve<Stores>().Of(Ada).Data.WeightLimit;
        _city.Say("premium 30");
        Assert.Equal((EPremiumRewardResult.Success, EPremiumRewardResult.Success), (Claim(PremiumTable.BagReward), Claim(PremiumTable.JailReward)));
        Assert.Equal((capacity + PremiumTable.BagKilograms, PremiumTable.JailShare),
            (_city.Resolve<Stores>().Of(Ada).Data.WeightLimit, _city.Resolve<Perks>().Of(Ada).JailTime));
    }

    [Fact]
    public void Achievements_come_from_what_people_do_and_outlive_a_restart()
    {
        using (_city.World.Host.Enter())
        {
            for (var i = 0; i < 4; i++)
                _city.Resolve<Chronicle>().Tell(new(Ada, Verb.Befriended));
        }

        // Gives the city time to take in the four deeds before it is restarted.
        _city.Run(0.3);
        _city.Restart();
        var achieved = Enter().Object.Get<NetworkAchievementProvider>().GetAchievements();
        // Four deeds show as 3 of 3, since progress stops at the goal, and as 4 of 9 and 4 of 30,
        // which are not reached yet.
        Assert.Equal([new("achievement1", 3, 3, true), new("achievement2", 9, 4, false), new("achievement3", 30, 4, false)], achieved.Take(3));
    }

    /// <summary>
    /// Looks in the first case of the table only, so it fits prizes from case 1 and throws for an
    /// id that is not there.
    /// </summary>
    private static CaseLotData LotOf(CaseLotResultData prize) => KvTable.Cases[0].Lots!.First(lot => lot.Id == prize.LotId);

    /// <summary>
    /// Lets character 1 in and gives the shop of that client. Needed again after each restart.
    /// </summary>
    private NetworkDonationProvider Enter() => _city.Enter(1).Client.LocalPlayer!.Object.Get<NetworkDonationProvider>();

    private CaseOpenResultData Open(uint id, uint count) => Ask<CaseOpenResultData>(done => _shop.RequestOpenCase(id, true, count, done));

    private CaseLotActionResultData Act(uint opening, ELotAction action) => Ask<CaseLotActionResultData>(done => _shop.RequestLotAction(opening, action, done));

    /// <summary>
    /// Runs the city until the answer has come. T is a struct, so null can stand for "no answer
    /// yet" and never for an answer.
    /// </summary>
    private T Ask<T>(Action<Action<T>> request) where T : struct
    {
        T? answer = null;
        request(given => answer = given);
        _city.RunUntil(() => answer is not null);
        return answer!.Value;
    }
}
