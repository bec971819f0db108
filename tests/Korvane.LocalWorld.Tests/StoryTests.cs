/*
 * Checks the rules beneath the game's deals: the steps given to CloseAsync happen together or not
 * at all, and what was answered is on disk. The helpers named Close start a deal with the host
 * entered, run the city until it is done, and return null for success or the refusal. Money,
 * goods, titles, gifts and waiting times all take part as steps, so one refusal undoes the whole
 * list. Situations, which decide what a player may do at a time, are tested separately from deals.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inventories;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests;

public sealed class StoryTests
{
    internal const uint Torch = 306; // 40 of them fill a bag

    private static readonly Holder Ada = Holder.Character(7), Ben = Holder.Character(8), Shop = new(HolderKind.Business, 1);

    /// <summary>
    /// The result may be read without blocking, because the city has run until the task was
    /// completed. The host is entered for the start alone and left before the frames run.
    /// </summary>
    private static Refusal? Close(TestCity city, Fact fact, params Step[] steps)
    {
        Task<Refusal?> deal;
        using (city.World.Host.Enter())
            deal = city.Resolve<Deals>().CloseAsync(fact, steps);
        city.RunUntil(() => deal.IsCompleted);
        return deal.Result;
    }

    [Fact]
    public void The_last_soup_goes_to_one_and_a_full_bag_costs_nothing()
    {
        using var city = new TestCity();
        city.Enter(7);
        city.Enter(8);
        var (purses, stores) = (city.Resolve<Purses>(), city.Resolve<Stores>());
        var told = new List<Fact>();
        city.Resolve<Chronicle>().Told += told.Add;
        Assert.Null(Close(city, new(Ada, Verb.Earned), purses.Pay(Holder.City, Ada, 100), purses.Pay(Holder.City, Ben, 100)));
        // The shop gets a single soup, so whoever buys second finds none.
        Assert.Null(Close(city, new(Shop, Verb.Bought), stores.Move(Holder.City, Shop, 4)));
        Assert.Null(Close(city, new(Ada, Verb.Given), stores.Move(Holder.City, Ada, Torch, 40)));

        // Payment comes before the goods on purpose of the check: when the bag is full, the 60
        // already listed must not be taken.
        Step[] Soup(Holder who) => [purses.Pay(who, Shop, 60), stores.Move(Shop, who, 4)];
        Assert.Equal("_notificationsBagFull", Close(city, new(Ada, Verb.Bought, "item 4", Money: 60), Soup(Ada))?.Key);
        Assert.Null(Close(city, new(Ben, Verb.Bought, "item 4", Money: 60), Soup(Ben)));
        // Makes room for one thing, so that the next refusal is about the empty shop and no longer
        // about the bag.
        Assert.Null(Close(city, new(Ada, Verb.Given), stores.Move(Ada, Holder.City, Torch)));
        Assert.Equal("_soldOut", Close(city, new(Ada, Verb.Bought, "item 4", Money: 60), Soup(Ada))?.Key);
        Assert.Equal((100ul, 40ul), (purses.Get(Ada), purses.Get(Ben)));
        // Ada's two refused attempts must not be told, and the shop's own purchase carries no
        // "item 4", so Ben's is the one that fits.
        Assert.Single(told, fact => fact is { Verb: Verb.Bought, Of: "item 4" } && fact.Who == Ben);

        // Two full bags swap.
        Assert.Null(Close(city, new(Ben, Verb.Given), stores.Move(Holder.City, Ben, Torch, 39)));
        Assert.Null(Close(city, new(Ada, Verb.Given), stores.Move(Holder.City, Ada, Torch)));
        // After the first step alone Ben would hold 41 things. It works because room is judged by
        // the whole deal, in which each gives one and gets one.
        Assert.Null(Close(city, new(Ada, Verb.Traded, With: Ben), stores.Move(Ada, Ben, Torch), stores.Move(Ben, Ada, 4)));
        Assert.Equal((1u, 40u), (stores.Of(Ada).GetCount(4), stores.Of(Ben).GetCount(Torch)));
    }

    [Fact]
    public void What_was_answered_is_there_after_a_kill()
    {
        using var city = new TestCity();
        var stores = city.Resolve<Stores>();
        Assert.Null(Close(city, new(Ada, Verb.Won), stores.Move(Holder.City, Ada, 5, 3)));
        var folder = city.World.Host.Options.DataFolder;
        Assert.False(File.Exists(Path.Combine(folder, "world.json")), "no save yet, only the change");
        using var copy = new TempFolder();
        // The files are copied while the world still runs and has not saved, which is what a kill
        // would leave behind.
        foreach (var file in Directory.EnumerateFiles(folder, "world.json*"))
            File.Copy(file, Path.Combine(copy.Path, Path.GetFileName(file)));
        // Adds half a record, as if the kill had come in the middle of writing. Reading has to
        // pass over it and keep the 3 pieces before it.
        File.AppendAllText(Directory.GetFiles(copy.Path)[0], "{\"Character 7\":{\"Sto");

        using var host = new Quillon.Host(new Quillon.HostOptions { DataFolder = copy.Path });
        using var again = new WorldState(host, new LocalWorldOptions());
        Assert.Equal(3u, new Stores(again, new WorldItems()).Of(Ada).GetCount(5));
    }

    [Fact]
    public void A_full_disk_takes_everything_back()
    {
        using var city = new TestCity();
        var (stores, won) = (city.Resolve<Stores>(), 0L); // as a quest would count
        // Listeners of Told have to undo their count on TakenBack. A deal that could not be saved
        // thus ends at 0, whether or not it was told first.
        city.Resolve<Chronicle>().Told += fact => won += fact.Verb == Verb.Won ? fact.Count : 0;
        city.Resolve<Chronicle>().TakenBack += fact => won -= fact.Verb == Verb.Won ? fact.Count : 0;
        var file = Path.Combine(city.World.Host.Options.DataFolder, "world.json.1");
        File.Delete(file); // somebody may have kept something already
        // A directory under the name of the file makes writing fail on any system, without filling
        // a disk.
        Directory.CreateDirectory(file); // nothing can be written there
        Assert.Equal("_noticeNotSaved", Close(city, new(Ada, Verb.Won), stores.Move(Holder.City, Ada, 5))?.Key);
        Assert.Equal((0u, 0), (stores.Of(Ada).GetCount(5), won));
        Directory.Delete(file);
        Assert.Null(Close(city, new(Ada, Verb.Won), stores.Move(Holder.City, Ada, 5)));
        Assert.Equal(1, won);
        using (city.World.Host.Enter())
            _ = city.Resolve<WorldState>().Save(); // with what was in the deleted file
    }

    [Fact]
    public void Handcuffs_end_a_trade_that_has_never_heard_of_them()
    {
        using var city = new TestCity();
        city.Enter(7);
        var (player, situations) = (city.Resolve<WorldPlayers>().FindCharacter(7)!, city.Resolve<Situations>());
        var ended = 0;
        // Names what it needs and knows nothing of handcuffs. The cuffs forbid that same
        // possibility, which is enough to end it, and to refuse it with the key of the cuffs while
        // they last.
        var trade = situations.Add(new("test trade", "_busyTrading") { Needs = [EPossibility.UseInventory], Group = "business", Ended = _ => ended++ });
        var cuffs = situations.Add(new("test cuffs", "_inHandcuffs") { Forbids = [EPossibility.UseInventory, EPossibility.Jump], IsKept = true });
        Assert.Null(situations.Begin(player, trade));
        // Two situations of one group exclude each other, and the refusal carries the key of the
        // one already there.
        Assert.Equal("_busyTrading", situations.Begin(player, situations.Add(new("test shop", "_busyShopping") { Group = "business" }))?.Key);
        Assert.Null(situations.Begin(player, cuffs, 2));
        Assert.Equal(1, ended);
        Assert.Equal("_inHandcuffs", situations.Begin(player, trade)?.Key);
        // The cuffs were put on for 2 seconds, so 2.1 is just past their end.
        city.Run(2.1);
        Assert.Null(situations.Begin(player, trade));

        var duty = situations.Add(new("test duty", "_onDuty") { Group = "work" });
        // Shares its group with the duty but is forced, so it pushes the duty out instead of being
        // refused. The other way round the duty is refused.
        var jail = situations.Add(new("test jail", "_inJail") { Group = "work", IsForced = true, IsKept = true, Forbids = [EPossibility.Shop] });
        Assert.Null(situations.Begin(player, duty));
        Assert.Null(situations.Begin(player, jail, 60));
        Assert.False(situations.Has(player, duty));
        Assert.Equal("_inJail", situations.Begin(player, duty)?.Key);
        Assert.Equal("_inJail", situations.Check(player, EPossibility.Shop)?.Key);
    }
}

public sealed class MoreStoryTests
{
    private static readonly Holder Ada = Holder.Character(7), Ben = Holder.Character(8), House = new(HolderKind.House, 3);

    [Fact]
    public void A_house_is_sold_once_and_what_lay_in_it_waits_for_the_seller()
    {
        using var city = new TestCity();
        var (deals, titles, purses, gifts) = (city.Resolve<Deals>(), city.Resolve<Titles>(), city.Resolve<Purses>(), city.Resolve<Gifts>());
        titles.Allow(HolderKind.House, owner => titles.Of(owner, HolderKind.House).Any() ? new Refusal("_oneHouseOnly") : null, static _ => 90_000);
        var (stores, time) = (city.Resolve<Stores>(), city.Resolve<LocalWorld.Infrastructure.City.WorldTime>());
        // Sets the scene in one deal: Ada owns the house, Ben has exactly the 90,000 he will pay,
        // and two pieces of item 4 lie inside.
        Assert.Null(Close(new(Ada, Verb.Bought, "house 3"), [.. titles.HandOver(House, Holder.City, Ada), purses.Pay(Holder.City, Ben, 90_000), stores.Move(Holder.City, House, 4, 2)]));
        Assert.Null(Close(new(Ben, Verb.Bought, "house 3", Money: 90_000), [purses.Pay(Ben, Ada, 90_000), .. titles.HandOver(House, Ada, Ben)]));
        // The title has already passed to Ben, so a second sale by Ada fails on the owner.
        Assert.Equal("_notYours", Close(new(Ada, Verb.Sold, "house 3"), [.. titles.HandOver(House, Ada, Holder.City)])?.Key);
        Assert.Equal((Ben, 0u), (titles.OwnerOf(House), stores.Of(House).GetCount(4)));
        // The house is handed over empty. What lay in it, two pieces of one item, waits for Ada as
        // a single gift.
        var gift = Assert.Single(gifts.Of(Ada));

        // A gift is taken once there is room, and a theft that failed costs no waiting.
        Assert.Null(Close(new(Ada, Verb.Given), stores.Move(Holder.City, Ada, StoryTests.Torch, 40)));
        // Makes new steps for each attempt. The waiting time comes first, so a third attempt is
        // refused with "_notYet" and not for the gift that is gone. When the bag is full, neither
        // the wait of 300 nor the taking of the gift remains.
        Step[] Take() => [time.Once(Ada, "take", 300), gifts.Take(Ada, gift.Id), stores.Move(Holder.City, Ada, gift.Item)];
        Assert.Equal("_notificationsBagFull", Close(new(Ada, Verb.Won), Take())?.Key);
        Assert.Single(gifts.Of(Ada));
        Assert.Null(Close(new(Ada, Verb.Given), stores.Move(Ada, Holder.City, StoryTests.Torch)));
        Assert.Null(Close(new(Ada, Verb.Won), Take()));
        Assert.Equal("_notYet", Close(new(Ada, Verb.Won), Take())?.Key);
        Assert.Empty(gifts.Of(Ada));

        Refusal? Close(Fact fact, params Step[] steps)
        {
            Task<Refusal?> deal;
            using (city.World.Host.Enter())
                deal = deals.CloseAsync(fact, steps);
            city.RunUntil(() => deal.IsCompleted);
            return deal.Result;
        }
    }
}
