/*
 * Keeps leased businesses going on two world timers: an hourly one that turns the owner's presence
 * into sales, and one every few seconds that notes presence, brings in deliveries and ends leases.
 * The owner is read from the titles, the lease and supplies from the state in Businesses, and the
 * till from the purses under the business's own holder. Starting, ordering and ending are written
 * as steps of a deal, so that money, title and state change together. Changes to these come back
 * through Tell, which renews what players see and then raises Changed.
 */
using Korvane.Content.Enterprise;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Business;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Enterprise;

/// <summary>Runs the businesses that somebody has leased: customers, deliveries, and the end of the lease.</summary>
public sealed class Leases(
    Businesses businesses, Titles titles, Deals deals, Purses purses, WorldPlayers players, Tidings tidings, WorldTime time, WorldState state, FrameTasks tasks) : IScopeStart
{
    private const double HourSeconds = 3600, DaySeconds = 24 * HourSeconds, LookSeconds = 5, DeliverySeconds = 30;
    /// <summary>
    /// A divisor: a capacity of 100 begins with 100 / 3 = 33 units.
    /// </summary>
    private const uint FirstSupplyPart = 3; // of the capacity
    /// <summary>
    /// Applied by RefundOf to the unused share of the price: 100,000 paid and half the lease left
    /// give 100,000 * 0.5 * 70 / 100 = 35,000.
    /// </summary>
    private const ulong RefundPercent = 70;

    public event Action<Business>? Changed;

    public void OnScopeStart()
    {
        // Whoever FindOwned already finds a business for is refused another. FindOwned depends on
        // this rule, as it returns only the first match.
        titles.Allow(HolderKind.Business, who => FindOwned(who) is null ? null : new("_businessOnlyOne"), business => businesses.StateOf(business).PaidPrice);
        titles.HandedOver += (thing, _) => Tell(thing);
        purses.Changed += Tell;
        businesses.Changed += Tell;
        players.Spawning += Show;
        time.Every("business customers", HourSeconds, () => ForEachOwned(Serve));
        time.Every("business deliveries", LookSeconds, () => ForEachOwned(LookAfter));
    }

    public Business? FindOwned(Holder who) => BusinessTable.All.FirstOrDefault(business => OwnerOf(business) == who);

    public Holder OwnerOf(Business business) => titles.OwnerOf(Holder.Business(business.Id));

    /// <summary>
    /// Zero once the lease has run out, so RefundOf can't turn a negative amount into an unsigned
    /// one.
    /// </summary>
    public long SecondsLeft(Business business) => (long)Math.Max(0, businesses.StateOf(Holder.Business(business.Id)).LeaseEndsAt - time.Now);

    /// <summary>For the rest of the lease.</summary>
    public ulong RefundOf(Business business) =>
        (ulong)(businesses.StateOf(Holder.Business(business.Id)).PaidPrice * (SecondsLeft(business) / (BusinessTable.LeaseDays * DaySeconds)) * RefundPercent / 100);

    /// <summary>For the deal that hands it over.</summary>
    public Step Begin(Business business, ulong price) => businesses.Change(Holder.Business(business.Id), kept =>
    {
        // OwnerSeenAt and LastSuppliesAt have to begin at the present time: LookAfter measures
        // absence and empty shelves from them, and from zero a new owner could lose the business
        // at the first look.
        kept.Restore(new BusinessState
        {
            SupplyCurrent = business.SupplyCapacity / FirstSupplyPart, LeaseEndsAt = time.Now + BusinessTable.LeaseDays * DaySeconds, PaidPrice = price,
            OwnerSeenAt = time.Now, LastSuppliesAt = time.Now,
        });
        return null;
    });

    /// <summary>Back to the city; what is in the till goes to the owner.</summary>
    public Task<Refusal?> EndAsync(Business business, Holder owner, ulong refund)
    {
        // The business is a holder of its own, with a till apart from the owner's money. The
        // caller settles the refund, which is zero for a seizure; the till is paid out either way.
        var holder = Holder.Business(business.Id);
        return deals.CloseAsync(new(owner, Verb.Sold, $"business {business.Id}", Money: (long)refund),
            [purses.Pay(Holder.City, owner, refund, EBalanceType.Bank), purses.Pay(holder, owner, purses.Get(holder), into: EBalanceType.Bank),
                .. titles.HandOver(holder, owner, Holder.City), businesses.Change(holder, static kept =>
                {
                    // A blank state drops supplies, open orders and the price paid, so nothing of
                    // this lease passes to the next owner.
                    kept.Restore(new BusinessState());
                    return null;
                })]);
    }

    /// <summary>As much as the till pays for and the business holds.</summary>
    public async Task<Refusal?> OrderAsync(Business business, Holder owner)
    {
        var holder = Holder.Business(business.Id);
        var (kept, till) = (businesses.StateOf(holder), purses.Get(holder));
        // The delivery price comes off before units are counted, and the comparison keeps the
        // difference from falling below zero. With a till of 1,000, a delivery price of 200 and a
        // unit cost of 10, 80 units are affordable; if there is room for 50, 50 are ordered.
        var affordable = till > BusinessTable.DeliveryPrice ? (till - BusinessTable.DeliveryPrice) / BusinessTable.UnitCost : 0;
        var units = (uint)Math.Min(affordable, business.SupplyCapacity > kept.SupplyCurrent ? business.SupplyCapacity - kept.SupplyCurrent : 0);
        var cost = (ulong)units * BusinessTable.UnitCost;
        // Only one order can be under way, as the state has room for one amount and one time. The
        // least order is measured by the goods alone, without the delivery price.
        if (kept.SupplyOrdered > 0 || cost < BusinessTable.LeastOrder)
            return new("_businessNoOrder");

        // The fact names the cost of the goods, while the till pays the delivery price on top.
        return await deals.CloseAsync(new(owner, Verb.Paid, $"supplies {business.Id}", units, (long)cost),
            purses.Pay(holder, Holder.City, cost + BusinessTable.DeliveryPrice), businesses.Change(holder, ordered =>
            {
                (ordered.SupplyOrdered, ordered.DeliveryAt) = (units, time.Now + DeliverySeconds);
                return null;
            }));
    }

    private void ForEachOwned(Action<Business, Holder> act)
    {
        foreach (var business in BusinessTable.All)
        {
            // A business that belongs to the city, or to any holder but a character, is passed
            // over.
            if (OwnerOf(business) is { Kind: HolderKind.Character } owner)
                act(business, owner);
        }
    }

    /// <summary>The people of the city buy there too, and more so while they may meet the owner.</summary>
    private void Serve(Business business, Holder owner)
    {
        var holder = Holder.Business(business.Id);
        var kept = businesses.StateOf(holder);
        // The day begins with the first serving at least 24 hours after the last beginning, not at
        // midnight.
        if (time.Now - kept.DayBeganAt >= DaySeconds)
            (kept.DayBeganAt, kept.BusySeconds) = (time.Now, 0);
        // Presence counts for one hour at most, and only up to what is left of the day's busy
        // hours. 5,400 seconds count as 3,600, or as 1,200 if the day has only 1,200 left.
        var busy = Math.Min(Math.Min(kept.OwnerSeconds, HourSeconds), BusinessProfit.MostBusyHours * HourSeconds - kept.BusySeconds);
        (kept.OwnerSeconds, kept.BusySeconds) = (0, kept.BusySeconds + busy);
        // The busy and quiet parts add up to one hour: 1,200 busy seconds are a third busy and two
        // thirds quiet. Sales stop at the supplies in stock.
        var units = Math.Min(business.UnitsIn(busy / HourSeconds, 1 - busy / HourSeconds), kept.SupplyCurrent);
        if (units == 0)
            return;

        // Only the profit is earned: the rest pays for goods, or a business bought with presents would make others rich.
        tasks.Detach(deals.InsistAsync(new(owner, Verb.Earned, $"business {business.Id}", Money: units * BusinessTable.UnitPrice), () =>
        [
            purses.Pay(Holder.City, holder, units * BusinessTable.UnitCost), purses.Earn(holder, units * (BusinessTable.UnitPrice - BusinessTable.UnitCost)),
            businesses.UseSupplies(holder, units),
        ]));
    }

    private void LookAfter(Business business, Holder owner)
    {
        var (holder, kept) = (Holder.Business(business.Id), businesses.StateOf(Holder.Business(business.Id)));
        // Each look that finds the owner in the city adds five seconds, which Serve uses up and
        // sets back to zero every hour.
        if (players.FindCharacter(owner.Id) is not null)
            (kept.OwnerSeenAt, kept.OwnerSeconds) = (time.Now, kept.OwnerSeconds + LookSeconds);
        // Moves on while there is stock, so the time without supplies counts from the last look
        // that found some.
        if (kept.SupplyCurrent > 0)
            kept.LastSuppliesAt = time.Now;
        // Looks come every five seconds, so goods may arrive a little after DeliveryAt. Clearing
        // the order lets OrderAsync accept the next one.
        if (kept.SupplyOrdered > 0 && time.Now >= kept.DeliveryAt)
        {
            (kept.SupplyCurrent, kept.SupplyOrdered) = (kept.SupplyCurrent + kept.SupplyOrdered, 0);
            // The state was changed directly instead of in a deal, so keeping it and telling
            // players is done by hand here.
            state.Keep(holder);
            players.FindCharacter(owner.Id)?.Notify(ENotificationType.Success, "_businessDelivered");
            Tell(holder);
        }

        // The lease must still run, the owner must have been seen recently enough, and the shelves
        // must not have been empty too long. If one of these fails, the business is seized.
        if (time.Now < kept.LeaseEndsAt && time.Now - kept.OwnerSeenAt < BusinessTable.OfflineDaysToSeize * DaySeconds
            && time.Now - kept.LastSuppliesAt < BusinessTable.EmptySupplyDaysToSeize * DaySeconds)
            return;

        tasks.Detach(SeizeAsync(business, owner));
    }

    /// <summary>While the disk is full, the next look tries again.</summary>
    private async Task SeizeAsync(Business business, Holder owner)
    {
        if (await EndAsync(business, owner, refund: 0) is null)
            tidings.Tell(owner, ENotificationType.Warning, "_businessSeized");
    }

    private void Tell(Holder changed)
    {
        // Purses and titles report other holders too, such as characters; only known businesses go
        // on from here.
        if (changed.Kind != HolderKind.Business || BusinessTable.Find(changed.Id) is not { } business)
            return;

        foreach (var player in players.All)
            Show(player);
        Changed?.Invoke(business);
    }

    private void Show(WorldPlayer player)
    {
        if (player.Object is null)
            return;

        // Whoever owns nothing gets the default, which clears a business shown before. The map's Y
        // becomes the world's Z, with the height left at zero.
        player.Get<NetworkBusinessProvider>().Server.OwnedBusiness = FindOwned(player.Holder) is { } business
            ? new(business.Id, new(business.Place.Position.X, 0, business.Place.Position.Y), business.NameKey, purses.Get(Holder.Business(business.Id)))
            : default;
    }
}
