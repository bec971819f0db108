using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Meta.Shop;

/// <summary>What somebody has chosen to buy for one place of the body. Things that the shop doesn't offer cost nothing here.</summary>
public readonly record struct ClothesShopCartEntry(ClothesInventoryItemConfig Item, uint MaterialIndex, long Price, long HardCurrencyPrice);

/// <summary>A visit's choices: one thing for each place of the body, and what is being tried on above them.</summary>
public sealed class ClothesCart
{
    private readonly OrderedDictionary<EGeometry, ClothesShopCartEntry> _entries = [];
    private Dictionary<uint, ClothesShopItemData> _offers = [];
    private VariantShopMessage? _tryOn; // null while only the cart is shown

    /// <summary>In the order in which they were put in.</summary>
    public IReadOnlyDictionary<EGeometry, ClothesShopCartEntry> Entries => _entries;

    public void Start(ClothesShopData shop)
    {
        _offers = (shop.Items ?? []).GroupBy(static offer => offer.ItemId).ToDictionary(static offers => offers.Key, static offers => offers.Last());
        _entries.Clear();
        _tryOn = null;
    }

    public void TryOn(VariantShopMessage? piece) => _tryOn = piece;

    public void Add(EGeometry place, ClothesInventoryItemConfig item, uint materialIndex)
    {
        var offer = _offers.GetValueOrDefault(item.Id);
        _entries[place] = new(item, materialIndex, offer.Price, offer.HardCurrencyPrice);
        _tryOn = null;
    }

    public void Remove(EGeometry place)
    {
        _entries.Remove(place);
        if (_tryOn?.Geometry == place)
            _tryOn = null;
    }

    /// <summary>Puts all of it over what is worn.</summary>
    public void PutOver(Dictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> worn)
    {
        foreach (var (place, entry) in _entries)
            worn[place] = (entry.Item, entry.MaterialIndex);
        if (_tryOn is { ItemConfig: { } item } tried)
            worn[tried.Geometry] = (item, tried.Index);
        else if (_tryOn is { } bare)
            worn.Remove(bare.Geometry);
    }

    /// <param name="hairColor">Goes with whatever hair is bought.</param>
    public ClothesShopPurchaseData[] CreatePurchases(Color hairColor) => [.. _entries.Values.Select(entry => new ClothesShopPurchaseData(
        entry.Item.Id, entry.MaterialIndex, entry.Item.ClothesType == EGeometry.Hair ? "#" + hairColor.ToHex() : ""))];
}
