using Korvane.Content.Enterprise;
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Business;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>Who earns at which place, and what there is to sell.</summary>
public sealed class Businesses(Titles titles, Purses purses, GiftLimits limits, WorldTime time, WorldState state)
{
    private const double Hour = 3600;

    private readonly Dictionary<string, Holder> _places = BusinessTable.All.ToDictionary(static business => business.Place.Id, static business => Holder.Business(business.Id));

    /// <summary>Its goods or its lease; its money is told by <see cref="Purses"/>.</summary>
    public event Action<Holder>? Changed;

    /// <summary>The purse of the shop, petrol station or barber there: the city's while nobody owns it.</summary>
    private Holder At(string place) =>
        _places.TryGetValue(place, out var business) && titles.OwnerOf(business) != Holder.City ? business : Holder.City;

    /// <summary>
    /// What somebody pays over the counter there. It belongs into the deal that hands out the goods. Where the owner has too few, the
    /// city sells the rest: nobody goes hungry because somebody forgets their shop.
    /// </summary>
    /// <param name="balance">As a client names it. Only cash and cards pay at a counter.</param>
    public IEnumerable<Step> Sell(Holder buyer, string place, ulong price, EBalanceType balance)
    {
        if (balance is not (EBalanceType.Cash or EBalanceType.Bank))
        {
            yield return new(buyer, buyer, static () => static () => { }, static () => new("_notAllowed", EResult.Failure), static () => null);
            yield break;
        }

        var business = At(place);
        var share = ShareOf(business, buyer, price);
        if (share < price)
            yield return purses.Pay(buyer, Holder.City, price - share, balance);
        if (share == 0)
            yield break;

        yield return purses.Pay(buyer, business, share, balance);
        yield return UseSupplies(business, (uint)((share + BusinessTable.UnitPrice - 1) / BusinessTable.UnitPrice));
        yield return Change(business, kept =>
        {
            (kept.PaidByPlayers, kept.HourEndsAt) = (PaidInHour(kept) + share, kept.HourEndsAt > time.Now ? kept.HourEndsAt : time.Now + Hour);
            return null;
        });
    }

    public BusinessState StateOf(Holder business) => state.Of(business).Get<BusinessState>();

    public Step UseSupplies(Holder business, uint units) => Change(business, kept =>
    {
        if (kept.SupplyCurrent < units)
            return new("_soldOut");

        kept.SupplyCurrent -= units;
        return null;
    });

    /// <summary>
    /// Whoever runs a shop has its goods at half the price. So what they buy there themselves costs them all of it, and a friend who
    /// buys for them makes nobody rich: the city gets the rest, and presents are spent at its expense.
    /// </summary>
    private ulong ShareOf(Holder business, Holder buyer, ulong price)
    {
        if (business == Holder.City || limits.AreOne(business, buyer))
            return 0;

        var kept = StateOf(business);
        var share = Math.Min(Math.Min(price, (ulong)kept.SupplyCurrent * BusinessTable.UnitPrice),
            BusinessProfit.MostFromPlayers - Math.Min(PaidInHour(kept), BusinessProfit.MostFromPlayers));
        return limits.Check(buyer, business, share) is null ? share : 0;
    }

    private ulong PaidInHour(BusinessState kept) => kept.HourEndsAt > time.Now ? kept.PaidByPlayers : 0;

    /// <summary>For deals.</summary>
    public Step Change(Holder business, Func<BusinessState, Refusal?> change) => new(business, business, () =>
    {
        var before = StateOf(business) with { };
        return () =>
        {
            StateOf(business).Restore(before);
            Changed?.Invoke(business);
        };
    }, static () => null, () =>
    {
        var refusal = change(StateOf(business));
        Changed?.Invoke(business);
        return refusal;
    });
}

/// <summary>Moments are those of the world's time.</summary>
public sealed record BusinessState
{
    public uint SupplyCurrent { get; set; }

    /// <summary>0 when nothing is on the way.</summary>
    public uint SupplyOrdered { get; set; }

    public double DeliveryAt { get; set; }
    public double LeaseEndsAt { get; set; }
    public ulong PaidPrice { get; set; }
    public double OwnerSeenAt { get; set; }
    public double LastSuppliesAt { get; set; }

    /// <summary>For how long the owner was in the city since the last customers.</summary>
    public double OwnerSeconds { get; set; }

    /// <summary>Of the day that began then, those that have counted as busy.</summary>
    public double BusySeconds { get; set; }

    public double DayBeganAt { get; set; }

    /// <summary>In the hour that ends then.</summary>
    public ulong PaidByPlayers { get; set; }

    public double HourEndsAt { get; set; }

    internal void Restore(BusinessState before)
    {
        (SupplyCurrent, SupplyOrdered, DeliveryAt) = (before.SupplyCurrent, before.SupplyOrdered, before.DeliveryAt);
        (LeaseEndsAt, PaidPrice, OwnerSeenAt, LastSuppliesAt) = (before.LeaseEndsAt, before.PaidPrice, before.OwnerSeenAt, before.LastSuppliesAt);
        (OwnerSeconds, BusySeconds, DayBeganAt) = (before.OwnerSeconds, before.BusySeconds, before.DayBeganAt);
        (PaidByPlayers, HourEndsAt) = (before.PaidByPlayers, before.HourEndsAt);
    }
}
