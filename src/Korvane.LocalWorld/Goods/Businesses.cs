using Korvane.Game.Core.Money;
using Korvane.LocalWorld.Money;
using Korvane.LocalWorld.Storage;

namespace Korvane.LocalWorld.Goods;

/// <summary>Who earns at which place.</summary>
public sealed class Businesses(Titles titles, Purses purses)
{
    private readonly Dictionary<string, Holder> _places = [];

    /// <summary>By the feature that sells businesses.</summary>
    public void Add(string place, uint id) => _places[place] = Holder.Business(id);

    /// <summary>The purse of the shop, petrol station or barber there: the city's while nobody owns it.</summary>
    public Holder At(string place) =>
        _places.TryGetValue(place, out var business) && titles.OwnerOf(business) != Holder.City ? business : Holder.City;

    /// <summary>What somebody pays over the counter there. It belongs into the deal that hands out the goods.</summary>
    public IEnumerable<Step> Sell(Holder buyer, string place, ulong price, EBalanceType balance) =>
        [purses.Pay(buyer, At(place), price, balance)];
}
