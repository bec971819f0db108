/*
 * Runs timed lots for businesses that the city owns, from planning through bidding to settlement.
 * A look every five seconds settles lots whose time is over, lets Clara bid on running ones and
 * plans the next round once no lot is left. Lots, with their bids, live in the world state under
 * each business. A player's bid and its commission sit in the purse of the business, and deals
 * change purse and lot together; Clara's bids are entries without money. Changed tells listeners
 * that the lots should be read again.
 */
using Korvane.Content.Enterprise;
using Korvane.Content.Phone;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Business;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Enterprise;

/// <summary>
/// Three businesses every two hours, half an hour each. What somebody bids lies in the purse of the business until the hammer
/// falls, so that a bid is always good.
/// </summary>
public sealed class Auctions(
    Leases leases, Titles titles, Deals deals, Purses purses, ICharacterBook characters, Tidings tidings, WorldState state, WorldTime time,
    RandomSource random, FrameTasks tasks) : IScopeStart
{
    private const double RoundSeconds = 7200, LotSeconds = 1800, LookSeconds = 5;
    private const int LotsInRound = 3;
    /// <summary>
    /// Her bids stand in the same list as the players', but no money lies behind them, so closing a
    /// lot must filter this number out before paying anything back.
    /// </summary>
    private const uint ClaraId = 0; // nobody's number
    private const ulong ClaraStopsAtPercent = 130, RaisePercent = 5;
    private const float ClaraBidsAtChance = 0.1f; // each time she looks

    private static readonly string ClaraName = PhoneBook.Find(555330)!.NameKey;

    private int _running; // lots, at the last look

    public event Action? Changed;

    public IEnumerable<Business> Lots => BusinessTable.All.Where(business => LotOf(business).Number > 0).OrderBy(business => LotOf(business).Number);

    public void OnScopeStart()
    {
        time.Every("auctions", LookSeconds, LookAfter);
        if (!Lots.Any())
            Plan(time.Now);
    }

    public AuctionLotPrepareData Describe(Business business, Holder viewer)
    {
        var lot = LotOf(business);
        return new(business.LotKey, "", business.Id, lot.Number, business.StartPrice, SecondsTo(lot.EndsAt), SecondsTo(lot.StartsAt), time.ToCity(lot.StartsAt),
            IsRunning(lot), lot.Bids.Find(bid => bid.Who == viewer.Id)?.Amount ?? 0, LeastBid(business), BusinessTable.CommissionPercent,
            BusinessTable.LeaseDays, BusinessTable.EmptySupplyDaysToSeize, BusinessTable.OfflineDaysToSeize,
            [.. lot.Bids.OrderByDescending(static bid => bid.Amount).Select(bid => new AuctionBetPrepareData(NameOf(bid.Who), time.ToUtc(bid.At), bid.Amount))]);
    }

    /// <summary>Whoever has bid before pays the difference.</summary>
    public async Task<Refusal?> BidAsync(Business? business, Holder who, ulong amount)
    {
        if (business is null || !IsRunning(LotOf(business)))
            return new("_auctionClosed");
        // The upper bound keeps the cast to long in the deal's fact from overflowing.
        if (amount < LeastBid(business) || amount > long.MaxValue)
            return new("_auctionTooLow", Parameters: [MoneyFormatter.Format(LeastBid(business))]);
        if (leases.FindOwned(who) is not null)
            return new("_businessOnlyOne");
        // Other lots only: a bid on this one may be raised, but two bids could win two businesses.
        if (BusinessTable.All.Any(other => other != business && LotOf(other).Bids.Exists(bid => bid.Who == who.Id)))
            return new("_auctionOneBid");

        var lot = LotOf(business);
        // Held is 0 for a first bid. LeastBid is never below a bid already made, so amount minus
        // held can't wrap below zero. With a commission of 50, a first bid of 1000 costs 1050, and
        // raising it to 1200 costs only 200 more.
        var (best, held) = (BestOf(lot), lot.Bids.Find(bid => bid.Who == who.Id) is { } own ? own.Amount : 0);
        var refusal = await deals.CloseAsync(new(who, Verb.Paid, $"bid {business.Id}", Money: (long)(amount - held)),
            purses.Pay(who, Holder.Business(business.Id), amount - held + (held == 0 ? CommissionOf(business) : 0), EBalanceType.Bank),
            Change(business, changed =>
            {
                // One bid for each person: finding held, refunding and withdrawing all rest on
                // that.
                changed.Bids.RemoveAll(bid => bid.Who == who.Id);
                changed.Bids.Add(new(who.Id, amount, time.Now));
            }));
        if (refusal is null && best is not null && best.Who != who.Id)
            tidings.Tell(Holder.Character(best.Who), ENotificationType.Warning, "_auctionOutbid", MoneyFormatter.Format(amount));
        Changed?.Invoke();
        return refusal;
    }

    public async Task<Refusal?> WithdrawAsync(Business? business, Holder who)
    {
        if (business is null || !IsRunning(LotOf(business)) || LotOf(business).Bids.Find(bid => bid.Who == who.Id) is not { } own)
            return new("_auctionClosed");
        if (own == BestOf(LotOf(business)))
            return new("_auctionBestStays"); // or one bid too high, taken back in the last second, would win it for a friend

        var refusal = await deals.CloseAsync(new(who, Verb.Earned, $"bid {business.Id}", Money: (long)own.Amount),
            GiveBack(business, own), Change(business, lot => lot.Bids.RemoveAll(bid => bid.Who == who.Id)));
        Changed?.Invoke();
        return refusal;
    }

    /// <summary>The hammer falls, whatever the clock says.</summary>
    public void EndAll()
    {
        // Moving the end to now makes LookAfter settle these lots at once; lots that have yet to
        // begin keep their times.
        foreach (var business in Lots.Where(business => IsRunning(LotOf(business))).ToArray())
            LotOf(business).EndsAt = time.Now;
        LookAfter();
    }

    /// <summary>The city sells it from now on, without waiting for the next round.</summary>
    /// <returns>False when somebody owns it.</returns>
    public bool TryOffer(Business business)
    {
        if (leases.OwnerOf(business) != Holder.City)
            return false;
        if (IsRunning(LotOf(business)))
            return true;

        Begin(business, time.Now);
        Changed?.Invoke();
        return true;
    }

    /// <summary>Whoever has bid gets their money back.</summary>
    public async Task<Refusal?> CallOffAsync(Business business)
    {
        var lot = LotOf(business);
        var bids = lot.Bids.Where(static bid => bid.Who != ClaraId).ToArray();
        if (lot.Number == 0)
            return new("_auctionClosed");
        if (await CloseAsync(business, bids, null) is { } refusal)
            return refusal;

        foreach (var bid in bids)
            tidings.Tell(Holder.Character(bid.Who), ENotificationType.Log, "_auctionLost");
        Changed?.Invoke();
        return null;
    }

    private void LookAfter()
    {
        foreach (var business in Lots.ToArray())
        {
            var lot = LotOf(business);
            if (time.Now >= lot.EndsAt)
                tasks.Detach(SettleAsync(business));
            else if (IsRunning(lot))
                ConsiderAsClara(business, lot);
        }

        // Rounds start at multiples of 7200 seconds: at 7300 the next one is planned for 14400.
        // Once planned, its lots fill the list and keep this from running again.
        if (!Lots.Any())
            Plan(Math.Ceiling(time.Now / RoundSeconds) * RoundSeconds);

        var running = Lots.Count(business => IsRunning(LotOf(business)));
        if (running > _running)
            Changed?.Invoke(); // whoever waits before the list can bid now
        _running = running;
    }

    private void Plan(double start)
    {
        var free = BusinessTable.All.Where(business => leases.OwnerOf(business) == Holder.City).ToArray();
        random.Shuffle(free.AsSpan());
        // For a start of 14400 the first lot runs until 16200, the other two from 16200 until
        // 18000. Fewer free businesses make a shorter round.
        foreach (var (i, business) in free.Take(LotsInRound).Index())
            Begin(business, start + (i == 0 ? 0 : LotSeconds)); // the first alone, then two at once
        Changed?.Invoke();
    }

    private void Begin(Business business, double start)
    {
        // Counting up before use makes the first number 1, which keeps 0 free for businesses that
        // aren't on offer.
        var lot = LotOf(business);
        (lot.Number, lot.StartsAt, lot.EndsAt) = (++state.World.Get<AuctionNumbers>().LastLot, start, start + LotSeconds);
        state.Keep(Holder.Business(business.Id));
    }

    private void ConsiderAsClara(Business business, AuctionLot lot)
    {
        var next = LeastBid(business);
        // She never outbids herself. With a start price of 1000 her limit is 1300: over a bid of
        // 1200 she may go to 1260, but over 1250 the next step is 1313 and she stops. The chance
        // comes last, so no random number is drawn when she can't bid.
        if (BestOf(lot)?.Who == ClaraId || next > business.StartPrice * ClaraStopsAtPercent / 100 || !random.Chance(ClaraBidsAtChance))
            return;

        var best = BestOf(lot);
        lot.Bids.RemoveAll(static bid => bid.Who == ClaraId);
        lot.Bids.Add(new(ClaraId, next, time.Now));
        state.Keep(Holder.Business(business.Id));
        if (best is not null)
            tidings.Tell(Holder.Character(best.Who), ENotificationType.Warning, "_auctionOutbid", MoneyFormatter.Format(next));
        Changed?.Invoke();
    }

    /// <summary>One deal for all who have bid: the winner gets the business, everybody else their money.</summary>
    private async Task SettleAsync(Business business)
    {
        var lot = LotOf(business);
        // Copied out now, because closing the lot empties its list and the messages below still
        // need the bids.
        var (bids, best) = (lot.Bids.Where(static bid => bid.Who != ClaraId).ToArray(), BestOf(lot));
        // Clara can be best but never wins: the business stays with the city and the players are
        // refunded.
        var winner = best is null || best.Who == ClaraId ? null : best;
        var refusal = await CloseAsync(business, bids, winner);
        // A deal that was not saved is left for later; any other refusal means that the sale
        // itself failed. Winner becomes null as well, so the messages below call nobody the
        // winner.
        if (winner is not null && refusal is { Key: not Deals.NotSaved })
            refusal = await CloseAsync(business, bids, winner = null); // who may not own it after all gets their money back
        if (refusal is not null)
            return; // the next look tries again

        foreach (var bid in bids)
        {
            tidings.Tell(Holder.Character(bid.Who), bid == winner ? ENotificationType.Success : ENotificationType.Log,
                bid == winner ? "_auctionWon" : best?.Who == ClaraId ? "_auctionClara" : "_auctionLost");
        }

        Changed?.Invoke();
    }

    /// <summary>
    /// Without a winner everybody is refunded and the city keeps the business. Example with a
    /// commission of 50: bids of 1000 and 1050 put 2150 into the purse; the loser gets 1050 back
    /// and the city 1100, which leaves nothing of the bids.
    /// </summary>
    private Task<Refusal?> CloseAsync(Business business, Bid[] bids, Bid? winner)
    {
        var holder = Holder.Business(business.Id);
        List<Step> steps = [Change(business, static lot => (lot.Number, lot.Bids) = (0, []))];
        steps.AddRange(bids.Where(bid => bid != winner).Select(bid => GiveBack(business, bid)));
        if (winner is null)
            return deals.CloseAsync(new(Holder.City, Verb.Paid, $"bids {business.Id}"), steps);

        var who = Holder.Character(winner.Who);
        steps.AddRange([purses.Pay(holder, Holder.City, winner.Amount + CommissionOf(business)), .. titles.HandOver(holder, Holder.City, who), leases.Begin(business, winner.Amount)]);
        return deals.CloseAsync(new(who, Verb.Bought, $"business {business.Id}", Money: (long)winner.Amount), steps);
    }

    private Step GiveBack(Business business, Bid bid) =>
        purses.Pay(Holder.Business(business.Id), Holder.Character(bid.Who), bid.Amount + CommissionOf(business), into: EBalanceType.Bank) with { Name = $"Returned bid {business.Id}" };

    /// <summary>
    /// The first function copies number and bids and returns the way back to them; the last does
    /// the change. ToList is needed because changes edit the list in place. Start and end aren't
    /// restored, so a change passed in here must leave them alone.
    /// </summary>
    private Step Change(Business business, Action<AuctionLot> change) => new(Holder.Business(business.Id), Holder.Business(business.Id), () =>
    {
        var (lot, number, bids) = (LotOf(business), LotOf(business).Number, LotOf(business).Bids.ToList());
        return () => (lot.Number, lot.Bids) = (number, bids);
    }, static () => null, () =>
    {
        change(LotOf(business));
        return null;
    });

    private AuctionLot LotOf(Business business) => state.Of(Holder.Business(business.Id)).Get<AuctionLot>();

    /// <summary>
    /// The end is excluded, so from EndsAt on no bid is taken, even if the look that settles comes
    /// seconds later.
    /// </summary>
    private bool IsRunning(AuctionLot lot) => lot.Number > 0 && time.Now >= lot.StartsAt && time.Now < lot.EndsAt;

    private uint SecondsTo(double moment) => (uint)Math.Max(0, Math.Ceiling(moment - time.Now));

    /// <summary>
    /// The 99 rounds the raise up: on 1010, 5 percent is 50.5 and the least bid 1061. Without bids
    /// the start price itself is enough.
    /// </summary>
    private ulong LeastBid(Business business) => BestOf(LotOf(business)) is { } best ? best.Amount + (best.Amount * RaisePercent + 99) / 100 : business.StartPrice;

    /// <summary>
    /// Depends on the start price and not on the bid, so a refund comes to the same sum that was
    /// paid, however often the bid was raised.
    /// </summary>
    private static ulong CommissionOf(Business business) => business.StartPrice * BusinessTable.CommissionPercent / 100;

    private static Bid? BestOf(AuctionLot lot) => lot.Bids.MaxBy(static bid => bid.Amount);

    /// <summary>Clara's is a key, so that everybody reads it in their own language.</summary>
    private string NameOf(uint who) => who == ClaraId ? ClaraName : characters.Find(who) is { } character ? $"{character.FirstName} {character.LastName}".Trim() : "";

    private sealed class AuctionNumbers
    {
        public uint LastLot { get; set; }
    }

    /// <summary>Its number is 0 while the business isn't on offer.</summary>
    private sealed class AuctionLot
    {
        public uint Number { get; set; }
        public double StartsAt { get; set; }
        public double EndsAt { get; set; }
        public List<Bid> Bids { get; set; } = [];
    }

    private sealed record Bid(uint Who, ulong Amount, double At);
}
