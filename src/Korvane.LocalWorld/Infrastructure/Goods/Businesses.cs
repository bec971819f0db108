using Korvane.Content.Enterprise;
using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>Who earns at which place, and what there is to sell.</summary>
public sealed class Businesses(Titles titles, Purses purses, GiftLimits limits, WorldState state)
{
    private readonly Dictionary<string, Holder> _places = BusinessTable.All.ToDictionary(static business => business.Place.Id, static business => Holder.Business(business.Id));

    /// <summary>Its goods or its lease; its money is told by <see cref="Purses"/>.</summary>
    public event Action<Holder>? Changed;

    /// <summary>The purse of the shop, petrol station or barber there: the city's while nobody owns it.</summary>
    public Holder At(string place) =>
        _places.TryGetValue(place, out var business) && titles.OwnerOf(business) != Holder.City ? business : Holder.City;

    /// <summary>What somebody pays over the counter there. It belongs into the deal that hands out the goods.</summary>
    public IEnumerable<Step> Sell(Holder buyer, string place, ulong price, EBalanceType balance)
    {
        var seller = limits.Check(buyer, At(place), price) is null ? At(place) : Holder.City; // presents are spent at the city's expense
        yield return purses.Pay(buyer, seller, price, balance);
        if (seller != Holder.City)
            yield return UseSupplies(seller, (uint)((price + BusinessTable.UnitPrice - 1) / BusinessTable.UnitPrice));
    }

    public BusinessState StateOf(Holder business) => state.Of(business).Get<BusinessState>();

    public Step UseSupplies(Holder business, uint units) => Change(business, kept =>
    {
        if (kept.SupplyCurrent < units)
            return new("_soldOut");

        kept.SupplyCurrent -= units;
        return null;
    });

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

    internal void Restore(BusinessState before)
    {
        (SupplyCurrent, SupplyOrdered, DeliveryAt) = (before.SupplyCurrent, before.SupplyOrdered, before.DeliveryAt);
        (LeaseEndsAt, PaidPrice, OwnerSeenAt, LastSuppliesAt) = (before.LeaseEndsAt, before.PaidPrice, before.OwnerSeenAt, before.LastSuppliesAt);
        (OwnerSeconds, BusySeconds, DayBeganAt) = (before.OwnerSeconds, before.BusySeconds, before.DayBeganAt);
    }
}
