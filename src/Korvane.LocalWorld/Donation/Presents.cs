using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Vehicles.Ownership;

namespace Korvane.LocalWorld.Donation;

/// <summary>Puts money, things and vehicles into the hands of whoever owns them already.</summary>
public sealed class Presents(Deals deals, Purses purses, Stores stores, Gifts gifts, Garages garages, IInventoryItemsConfigService items)
{
    private const float Fuel = 20;

    public static ItemData ThingOf(InventoryItemConfig item, uint count, uint materialIndex) => new(
        item.Id, count, item is ClothesInventoryItemConfig ? InventoryCellMetadata.Create(new ClothesCellMetadata(materialIndex)) : default, OwnerId: null);

    public Gift ThingOf(uint itemId, uint count = 1, uint materialIndex = 0) => new(ThingOf(items.GetInventoryItemConfig(itemId)!, count, materialIndex));

    /// <summary>For deals. A vehicle needs a parking place, a thing room in the bag.</summary>
    public IEnumerable<Step> HandOver(Holder who, Gift gift)
    {
        if (gift.Money > 0)
            yield return purses.Pay(Holder.City, who, gift.Money);
        if (gift.Item.Count > 0)
            yield return stores.Move(Holder.City, who, gift.Item);
        if (gift.Vehicle == 0)
            yield break;

        foreach (var step in garages.Give(who, gift.Vehicle, Fuel, withPlace: false))
            yield return step;
    }

    /// <summary>What finds no room waits among the gifts.</summary>
    /// <param name="steps">What else belongs to the deal.</param>
    public async Task<Refusal?> GiveAsync(Fact fact, Gift gift, params Step[] steps) =>
        await deals.CloseAsync(fact, [.. steps, .. HandOver(fact.Who, gift)]) is null ? null : await deals.CloseAsync(fact, [.. steps, gifts.Send(fact.Who, gift)]);
}
