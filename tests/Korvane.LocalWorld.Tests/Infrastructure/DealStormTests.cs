/*
 * Closes 100,000 seeded random deals between 20 characters and 5 houses and checks that no money,
 * Kv or torch appears or vanishes. Settle hands out the starting goods. In each frame Deal then
 * closes a batch through Deals, while FullDisk at times blocks the newest world file and saves run
 * in steps. Count adds up a state, either the live one or the one that CountAfterKill loads from
 * copied files. Settle, Person and Count share one numbering, in which index i stands for
 * character and account i + 1.
 */
using Korvane.Game.API.Response;
using Korvane.Game.Core.Money;
using Korvane.LocalWorld.API.Accounts;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inventories;
using Quillon;
using Quillon.Storage;
using Quillon.Testing;

namespace Korvane.LocalWorld.Tests.Infrastructure;

/// <summary>Twenty people deal as wildly as they can, while the disk fills up and the world is killed.</summary>
public sealed class DealStormTests : IDisposable
{
    /// <summary>
    /// 400 frames of 250 deals make the 100,000. The starting amounts below give totals of 20,000
    /// money, 10,000 Kv and 400 torches.
    /// </summary>
    private const int People = 20, Houses = 5, Frames = 400, DealsInFrame = 250;
    private const uint Torch = StoryTests.Torch;
    private const long StartingKv = 500;
    private const ulong StartingMoney = 1_000;
    private const uint StartingTorches = 20;

    private readonly TestCity _city = new();
    /// <summary>
    /// The fixed seed repeats the same sequence of draws, since Deal draws seven numbers each time
    /// whatever state the city is in.
    /// </summary>
    private readonly Random _random = new(5);
    /// <summary>
    /// A task that ends in null is a deal that went through; otherwise it holds the refusal.
    /// </summary>
    private readonly List<Task<Refusal?>> _deals = [];
    private readonly Deals _closing;
    private readonly Purses _purses;
    private readonly Stores _stores;
    private readonly Gifts _gifts;
    private readonly Titles _titles;

    public DealStormTests()
    {
        (_closing, _purses, _stores) = (_city.Resolve<Deals>(), _city.Resolve<Purses>(), _city.Resolve<Stores>());
        (_gifts, _titles) = (_city.Resolve<Gifts>(), _city.Resolve<Titles>());
    }

    public void Dispose() => _city.Dispose();

    [Fact]
    public void A_hundred_thousand_deals_neither_make_nor_lose_anything()
    {
        using (_city.World.Host.Enter())
            Settle();
        _city.Run(0.1);
        Assert.All(_deals, static deal => Assert.Null(deal.Result));
        // The 25 deals of Settle (20 people, 5 houses) must not count among the answers at the
        // end.
        _deals.Clear();
        var all = Count(_city.Resolve<WorldState>(), _stores);
        Assert.Equal((People * StartingMoney, People * StartingKv, People * (long)StartingTorches), all);

        FullDisk? fullDisk = null;
        var isSaving = false;
        _city.Resolve<WorldState>().Saved += _ => isSaving = false;
        for (var frame = 0; frame < Frames; frame++)
        {
            // The disk is full during frames 7 to 10 of every 20. The last blocking ends at frame
            // 391, so the final counts see the file back in its place.
            if (frame % 20 == 7)
                fullDisk = FillDisk();
            else if (frame % 20 == 11)
                fullDisk?.Dispose();
            using (_city.World.Host.Enter())
            {
                for (var i = 0; i < DealsInFrame; i++)
                    _deals.Add(Deal());
                if (frame % 30 == 29)
                {
                    isSaving = true;
                    _city.Resolve<WorldState>().SaveInSteps();
                }
            }

            _city.Run(0.02);
            // Every 25th frame is counted as if the world were killed then. Frame 49 falls into a
            // blocked stretch (47 to 50), frame 24 does not, so both cases occur.
            if (frame % 25 != 24)
                continue;

            _city.RunUntil(() => !isSaving); // copies are not made in one moment, as a kill is
            Assert.Equal(all, CountAfterKill());
        }

        // Deals of the last frames may still be open, and their goods and answers are settled only
        // when their tasks have ended.
        _city.RunUntil(() => _deals.TrueForAll(static deal => deal.IsCompleted));
        Assert.Equal(all, Count(_city.Resolve<WorldState>(), _stores));
        Assert.Equal(all, CountAfterKill());
        // A deal without a refusal is counted under the empty key, the others under the key of
        // their refusal.
        var answers = _deals.CountBy(static deal => deal.Result?.Key ?? "").ToDictionary();
        Assert.True(answers[""] > 20_000, "many have worked");
        // Without these refusals the storm would have left the matching ways of failing untried.
        Assert.All((string[])["_notificationsNotEnoughCash", "_soldOut", "_notYours", "_noticeNotSaved", "_notificationsBagFull"], reason => Assert.Contains(reason, answers.Keys));
    }

    private static Holder Person(int number) => Holder.Character((uint)number + 1);

    /// <summary>
    /// Gives everybody the same start and the first five people one house each, all taken from the
    /// city. It only begins the deals; the caller has to run the city before their results can be
    /// checked. Account and character get the same id because Count looks up both by the same
    /// index.
    /// </summary>
    private void Settle()
    {
        for (var i = 0; i < People; i++)
        {
            var book = _city.Resolve<AccountBook>();
            book.Add(new StoredAccount { Id = (uint)i + 1 });
            book.Add(new PlayerResponseBase { Id = (uint)i + 1, UserId = (uint)i + 1, ServerId = 1 });
            _deals.Add(_closing.CloseAsync(new(Person(i), Verb.Given), _purses.Pay(Holder.City, Person(i), StartingMoney),
                _purses.PayKv(Holder.City, Person(i), StartingKv), _stores.Move(Holder.City, Person(i), Torch, StartingTorches)));
        }

        for (var i = 0; i < Houses; i++)
            _deals.Add(_closing.CloseAsync(new(Person(i), Verb.Given), _titles.HandOver(Holder.House((uint)i), Holder.City, Person(i))));
    }

    /// <summary>
    /// Draws one deal and begins it without waiting. Both people are drawn independently, so now
    /// and then somebody deals with themselves. Money is 0 to 399 and a count is 1 to 5, so with
    /// 1,000 money and 20 torches at the start people run short after a few deals.
    /// </summary>
    private Task<Refusal?> Deal()
    {
        var (from, to, house) = (Person(_random.Next(People)), Person(_random.Next(People)), Holder.House((uint)_random.Next(Houses)));
        var (money, count) = ((ulong)_random.Next(400), (uint)_random.Next(1, 6));
        // In one draw of three the giver poses as the owner, whether the house is theirs or not,
        // which provokes refusals.
        var owner = _random.Next(3) == 0 ? from : _titles.OwnerOf(house);
        // A draw of 7 takes the first gift waiting for the giver; if there is none, it falls
        // through to the last arm and takes torches out of the house.
        return _closing.CloseAsync(new(from, Verb.Traded, With: to), _random.Next(8) switch
        {
            0 => [_purses.Pay(from, to, money)],
            1 => [_purses.Pay(from, from, money, EBalanceType.Cash, EBalanceType.Bank), _purses.Bill(from, to, money * 2)],
            2 => [_purses.PayKv(from, to, (long)money), _stores.Move(to, from, Torch, count)],
            3 => [_stores.Move(from, to, Torch, count), _purses.Pay(to, from, money)],
            4 => [_stores.Move(from, to, Torch, count), _stores.Move(to, from, Torch, count)],
            5 => [_stores.Move(owner, house, Torch, count)],
            6 => [.. _titles.HandOver(house, owner, to), _purses.Pay(to, owner, money)],
            _ when _gifts.Of(from) is [var gift, ..] => [_gifts.Take(from, gift.Id), _stores.Move(Holder.City, from, gift.Item)],
            _ => [_stores.Move(house, from, Torch, count)],
        });
    }

    /// <summary>
    /// Picks the file with the highest number: world.json.12 counts as 12, while world.json and
    /// world.json.next have no number at the end and count as -1.
    /// </summary>
    private FullDisk FillDisk() => new(Directory.EnumerateFiles(_city.World.Host.Options.DataFolder, "world.json*")
        .MaxBy(static file => int.TryParse(Path.GetExtension(file)[1..], out var number) ? number : -1)!);

    /// <summary>
    /// Loads a copy of the data folder in a second host, while the city itself goes on untouched.
    /// Disposal runs backwards, so state and host are closed before their folder.
    /// </summary>
    private (ulong Money, long Kv, long Torches) CountAfterKill()
    {
        using var copy = new TempFolder();
        // Unfinished .next files are left out. A folder that blocks a name is not listed as a
        // file, and the file set aside for it does not match the pattern, so it is missing from
        // the copy too.
        foreach (var file in Directory.EnumerateFiles(_city.World.Host.Options.DataFolder, "world.json*").Where(static file => !file.EndsWith(".next", StringComparison.Ordinal)))
            File.Copy(file, Path.Combine(copy.Path, Path.GetFileName(file)));

        using var host = new Host(new HostOptions { DataFolder = copy.Path });
        using var entered = host.Enter();
        using var state = new WorldState(host, new LocalWorldOptions());
        return Count(state, new Stores(state, new WorldItems()));
    }

    /// <summary>
    /// Reads everything from the given state, so it serves the live world and a loaded copy alike.
    /// Torches are sought in bags, waiting gifts and houses, since a deal can leave them in any of
    /// the three.
    /// </summary>
    private static (ulong Money, long Kv, long Torches) Count(WorldState state, Stores stores)
    {
        var (money, kv, torches) = (0ul, 0L, 0L);
        var gifts = new Gifts(state);
        for (var i = 0; i < People; i++)
        {
            var balances = state.Of(Person(i)).Get<PlayerResponseBase>().Balances!;
            money += (balances.Cash ?? 0) + (balances.Bank ?? 0);
            kv += state.Of(Holder.Account((uint)i + 1)).Get<StoredAccount>().HardCurrency;
            torches += stores.Of(Person(i)).GetCount(Torch) + gifts.Of(Person(i)).Sum(static gift => gift.Item.Count);
        }

        for (var i = 0u; i < Houses; i++)
            torches += stores.Of(Holder.House(i)).GetCount(Torch);
        return (money, kv, torches);
    }

    /// <summary>Whoever wants to write into that file is refused at once, since a folder has its name until this is disposed of.</summary>
    private sealed class FullDisk : IDisposable
    {
        private readonly string _path, _aside;

        /// <summary>
        /// The file is moved away first, because a folder cannot be made under a name that is
        /// taken.
        /// </summary>
        public FullDisk(string path)
        {
            (_path, _aside) = (path, Path.Combine(Path.GetDirectoryName(path)!, "aside"));
            PatientFile.Replace(path, _aside);
            Directory.CreateDirectory(path);
        }

        /// <summary>
        /// The folder has to go before the file can have its name back.
        /// </summary>
        public void Dispose()
        {
            PatientFile.DeleteFolder(_path);
            PatientFile.Replace(_aside, _path);
        }
    }
}
