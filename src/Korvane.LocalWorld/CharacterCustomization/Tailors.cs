/*
 * Sells clothes and haircuts at mirrors, several pieces in one deal. A door point or the console
 * command calls Open, which notes the shop and the player's position in AtMirror and shows the
 * offers. SellAsync relies on that note: it has Choose check the whole basket against the shop's
 * own list, then closes one deal for the payment and all the pieces. Choose and MetadataOf answer
 * null for anything unacceptable, and one such piece refuses the entire purchase. Leave clears the
 * shop, after which nothing can be bought until Open runs again.
 */
using System.Numerics;
using Korvane.Content.CharacterCustomization;
using Korvane.Content.Interiors;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.ColorPicker;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PublicRooms;
using Korvane.Plan;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.CharacterCustomization;

/// <summary>Sells clothes and haircuts. What somebody buys they have on at once.</summary>
public sealed class Tailors(
    DoorKeeper doors, Situations situations, Deals deals, Purses purses, Stores stores, Businesses businesses, IInventoryItemsConfigService items,
    ConsoleWords words) : IScopeStart
{
    private const float Reach = 5; // metres

    public void OnScopeStart()
    {
        // Open uses the result of FindShop without a check, so places without a shop are kept out
        // here, and in the command below.
        doors.Offer("fitting_", Interior.FittingPoint, before: 0, static place => place.Kind != "barber" && ClothesTable.FindShop(place) is not null, Open);
        doors.Offer("haircut_", Interior.FittingPoint, before: 0, static place => place.Kind == "barber", Open);
        words.Add("fitting", "fitting clothes_1: as if you stood before the mirror there", call =>
            Open(call.Player, Places.All.FirstOrDefault(place => place.Id == call.Text(0) && ClothesTable.FindShop(place) is not null)
                ?? throw new ConsoleException("There is no such mirror")));
    }

    public void Leave(WorldPlayer player) => player.Visit<AtMirror>().Place = null;

    /// <summary>All of it or nothing.</summary>
    public async Task SellAsync(WorldPlayer player, ClothesShopPurchaseData[]? purchases, EShopPayment payment)
    {
        var mirror = player.Visit<AtMirror>();
        // An undefined payment has to be refused here, as it would otherwise count as paying by
        // bank. Two pieces at 100 and 250 make one payment of 350 and two PutOn steps, while the
        // record names the first item with a count of 2. Hard currency goes to the city, other
        // money through the business.
        var refusal = mirror.Place is not { } place || Choose(player, place, purchases ?? []) is not { } chosen || !Enum.IsDefined(payment)
            ? new Refusal("_shopClosed", EResult.Failure)
            : situations.Check(player, EPossibility.Shop) ?? player.CheckReach(mirror.Position, Reach) ?? await deals.CloseAsync(
                new(player.Holder, Verb.Bought, $"item {chosen[0].Offer.ItemId}", (uint)chosen.Length, chosen.Sum(static piece => piece.Offer.Price), place.Id),
                [
                    .. payment == EShopPayment.HardCurrency
                        ? [purses.PayKv(player.Holder, Holder.City, chosen.Sum(static piece => piece.Offer.HardCurrencyPrice))]
                        : businesses.Sell(player.Holder, place.Id, (ulong)chosen.Sum(static piece => piece.Offer.Price),
                            payment == EShopPayment.Cash ? EBalanceType.Cash : EBalanceType.Bank),
                    .. chosen.Select(piece => stores.PutOn(player.Holder, piece.Item)),
                ]);
        // Somebody who left during the deal gets no answer.
        if (player.Object is null)
            return;

        // Read after the deal, so the screen gets the balance that is left.
        player.Get<NetworkShopProvider>().Server.TargetClothBuyResult(player.Answer(refusal), purses.KvOf(player.Holder));
        if (refusal is null)
            player.Notify(ENotificationType.Success, mirror.Place?.Kind == "barber" ? "_looksCut" : Outfits.IsInUniform(player) ? "_looksLater" : "_looksBought");
    }

    private void Open(WorldPlayer player, Place place)
    {
        // The player's own position is stored below, so SellAsync measures reach from where they
        // stood when the screen opened.
        if (player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
            return;

        (player.Visit<AtMirror>().Place, player.Visit<AtMirror>().Position) = (place, player.Position);
        player.Get<NetworkShopProvider>().Server.TargetPlayerClothShopEnter(ClothesTable.FindShop(place)!.Value, $"fitting_{place.Id}");
    }

    /// <summary>Null when something isn't sold there, doesn't fit the buyer, or two things would be worn at one place.</summary>
    private (ClothesShopItemData Offer, ItemData Item)[]? Choose(WorldPlayer player, Place place, ClothesShopPurchaseData[] purchases)
    {
        var (offers, gender) = (ClothesTable.FindShop(place)!.Value.Items!, player.Get<SyncDataFromServer>().Gender);
        // Add returns false for a part that is already taken, so two hats in one basket refuse the
        // purchase.
        var places = new HashSet<EGeometry>();
        var chosen = new List<(ClothesShopItemData, ItemData)>();
        foreach (var purchase in purchases)
        {
            // Without a match this is an empty struct, whose ItemId of 0 means not sold here. The
            // price comes from this offer; the purchase only names the item, material and colour.
            var offer = Array.Find(offers, offer => offer.ItemId == purchase.ItemId);
            if (offer.ItemId == 0 || items.GetInventoryItemConfig(offer.ItemId) is not ClothesInventoryItemConfig item || item.IsWrongGenderClothes(gender)
                || !places.Add(item.ClothesType) || MetadataOf(item, purchase) is not { } metadata)
                return null;

            chosen.Add((offer, new ItemData(item.Id, 1, metadata, OwnerId: null)));
        }

        // An empty basket is refused as well, since SellAsync reads the first piece for its
        // record.
        return chosen.Count > 0 ? [.. chosen] : null;
    }

    private static InventoryCellMetadata? MetadataOf(ClothesInventoryItemConfig item, ClothesShopPurchaseData purchase)
    {
        // With three materials, 0 to 2 pass and 3 is refused.
        if (item.ClothesType != EGeometry.Hair)
            return purchase.MaterialIndex < item.MaterialIconsReference.Count ? InventoryCellMetadata.Create(new ClothesCellMetadata(purchase.MaterialIndex)) : null;

        // Hair takes a free colour instead of a material. One that can't be parsed refuses the
        // purchase, and one outside the limits is clamped.
        return Color.TryFromHex(purchase.ColorHex ?? "", out var color)
            ? InventoryCellMetadata.Create(new ColorCellMetadata("#" + ColorLimits.Default.Clamp(color).ToHex()))
            : null;
    }

    /// <summary>
    /// Position means something only while Place is set; Leave clears Place alone.
    /// </summary>
    private sealed class AtMirror
    {
        public Place? Place { get; set; }
        public Vector3 Position { get; set; }
    }
}
