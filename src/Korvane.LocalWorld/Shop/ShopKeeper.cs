/*
 * Runs trade at the city's counters on the server side. Walking up to a till or a buyer, or a
 * console word, leads to Open or OpenBuyer, which remember the counter and the player's position
 * in AtCounter and then show it to the client. Later purchases and sales are judged against that
 * memory, and SellAsync and BuyAsync hand the resulting moves of goods and money to
 * deals.CloseAsync before they answer the player. Clothes and faces take their own way: those
 * commands are passed straight on to tailors and faces.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Shop;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Sale;
using Korvane.Game.Meta.Shop;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PublicRooms;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Shop;

/// <summary>Sells over the counters of the city, and buys fish and crates.</summary>
public sealed class ShopKeeper(
    DoorKeeper doors, Situations situations, Deals deals, Purses purses, Stores stores, Businesses businesses, Tailors tailors, FaceShop faces,
    ConsoleWords words, FrameTasks tasks)
    : INetworkShopProviderCommands, IScopeStart
{
    private const float BesideBuyer = 1.2f, Reach = 5; // metres

    public void OnScopeStart()
    {
        doors.Offer("till_", "till", DoorKeeper.BeforeTill, static place => ShopTable.FindShop(place) is not null, Open);
        // A place that only buys answers at its till; where a shop already has the till, the next
        // line offers the buyer as crates instead, so both can be reached.
        doors.Offer("buyer_", "till", DoorKeeper.BeforeTill, static place => ShopTable.FindBuyer(place) is not null && ShopTable.FindShop(place) is null, OpenBuyer);
        doors.Offer("buyer_", "crates", BesideBuyer, static place => ShopTable.FindBuyer(place) is not null && ShopTable.FindShop(place) is not null, OpenBuyer);
        // These words skip the walk to the door but not the checks, since Open and OpenBuyer test
        // the place and the situation themselves.
        words.Add("shop", "shop cafe_1: as if you stood at the counter there", call => Open(call.Player, Named(call)));
        words.Add("buyer", "buyer fishmarket_1: as if you stood before the buyer there", call => OpenBuyer(call.Player, Named(call)));
    }

    public void CmdRequestShopBuy(NetworkShopProvider provider, ShopItemData itemData, EBalanceType balanceType, ClientConnection sender) =>
        tasks.Detach(SellAsync(provider, itemData, balanceType, sender.Player()));

    public void CmdPlayerShopExit(NetworkShopProvider provider, ClientConnection sender) => sender.Player().Visit<AtCounter>().Shop = null;

    public void CmdSale(NetworkShopProvider provider, string shopId, uint itemId, uint amount, ClientConnection sender) =>
        tasks.Detach(BuyAsync(provider, shopId, itemId, amount, sender.Player()));

    public void CmdRequestAppearanceBuy(NetworkShopProvider provider, uint headId, ClientConnection sender) => tasks.Detach(faces.SellAsync(sender.Player(), headId));

    public void CmdPlayerAppearanceExit(NetworkShopProvider provider, ClientConnection sender) => faces.Leave(sender.Player());

    public void CmdRequestClothShopBuy(
        NetworkShopProvider provider, ClothesShopPurchaseData[] purchases, EShopPayment payment, ClientConnection sender) =>
        tasks.Detach(tailors.SellAsync(sender.Player(), purchases, payment));

    public void CmdPlayerClothShopExit(NetworkShopProvider provider, ClientConnection sender) => tailors.Leave(sender.Player());

    private static Refusal Closed => new("_shopClosed", EResult.Failure);

    private static Place Named(ConsoleCall call) =>
        Places.All.FirstOrDefault(place => place.Id == call.Text(0)) ?? throw new ConsoleException($"There is no place {call.Text(0)}");

    private void Open(WorldPlayer player, Place place)
    {
        // Answer gives Success for a null refusal, so the counter opens only when the place has a
        // shop and nothing stands against shopping.
        if (ShopTable.FindShop(place) is not { } shop || player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
            return;

        (player.Visit<AtCounter>().Shop, player.Visit<AtCounter>().Place) = (shop, player.Position);
        player.Get<NetworkShopProvider>().Server.TargetPlayerShopEnter(shop);
    }

    private void OpenBuyer(WorldPlayer player, Place place)
    {
        if (ShopTable.FindBuyer(place) is not { } buyer || player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
            return;

        (player.Visit<AtCounter>().Buyer, player.Visit<AtCounter>().Place) = (buyer, player.Position);
        // The client gets a trimmed copy while AtCounter keeps the buyer's own list: if 10 are
        // wanted and the player has 3, it shows 3, and items at 0 go last.
        player.Get<NetworkShopProvider>().Server.TargetOpenBuyerShop(WantedFrom(player, buyer));
    }

    private async Task SellAsync(NetworkShopProvider provider, ShopItemData offer, EBalanceType balance, WorldPlayer player)
    {
        // Read once, so that leaving during the await doesn't change the deal. Without a shop or a
        // list, Contains yields null, which isn't true either and so ends in Closed. After that
        // the first refusal wins: counter, licence, then the deal itself.
        var shop = player.Visit<AtCounter>().Shop;
        // What is paid is the shop's own price: an offer that it hasn't made isn't in its list.
        var refusal = shop?.Items?.Contains(offer) != true
            ? Closed
            : CheckCounter(player) ?? CheckLicence(player, shop.Value, offer) ?? await deals.CloseAsync(
                new(player.Holder, Verb.Bought, $"item {offer.ItemId}", offer.Count, offer.Price, shop.Value.Name!),
                [.. businesses.Sell(player.Holder, shop.Value.Name!, offer.Price, balance), stores.Move(Holder.City, player.Holder, offer.ItemId, offer.Count)]);
        provider.Server.TargetBuyResult(player.Answer(refusal));
        if (refusal is null)
        {
            // The count is read after the deal has closed, so it is the new total and not the
            // number bought.
            player.Notify(Notice.Of(ENotificationType.Success, "_shopBought",
                [new(true, ItemCatalogue.Get((int)offer.ItemId).NameKey), new(false, $"{stores.Of(player.Holder).GetCount(offer.ItemId)}")]));
        }
    }

    private async Task BuyAsync(NetworkShopProvider provider, string shopId, uint itemId, uint amount, WorldPlayer player)
    {
        // The client names the shop, but only the buyer whose list was opened counts; another id
        // is refused.
        if (player.Visit<AtCounter>().Buyer is not { } buyer || buyer.Id != shopId)
        {
            player.Answer(Closed);
            return;
        }

        var wanted = Array.Find(buyer.Items!, item => item.Id == itemId);
        var sum = wanted.Price * amount;
        // The limit here is the buyer's own count, not what the player carries: with 10 wanted, 0
        // and 11 are refused, while 10 goes on to the counter check and the deal.
        var refusal = amount == 0 || amount > wanted.Count
            ? new("_thingGone")
            : CheckCounter(player) ?? await deals.CloseAsync(new(player.Holder, Verb.Sold, $"item {itemId}", amount, (long)sum, shopId),
                stores.Move(player.Holder, Holder.City, itemId, amount), purses.Earn(player.Holder, sum));
        if (player.Answer(refusal) == EResult.Success)
            player.Notify(ENotificationType.Success, "_saleDone", MoneyFormatter.Format(sum));
        // Sent after a refused deal as well, so that the counts shown follow what the player holds
        // now.
        provider.Server.TargetUpdateBuyerShop(WantedFrom(player, buyer));
    }

    /// <summary>
    /// Checked again at each trade because the player may have walked off or got into another
    /// situation since the counter opened.
    /// </summary>
    private Refusal? CheckCounter(WorldPlayer player) =>
        situations.Check(player, EPossibility.Shop) ?? player.CheckReach(player.Visit<AtCounter>().Place, Reach);

    private static Refusal? CheckLicence(WorldPlayer player, ShopData shop, ShopItemData offer) =>
        ShopTable.LicenceFor(shop, offer) is { } licence && !player.Get<IPlayer>().Info.Licenses.Contains(licence)
            ? new("_notificationsNoLicence", EResult.NoLicense)
            : null;

    /// <summary>What the player has comes first, with as many as can be sold at once.</summary>
    private BuyerData WantedFrom(WorldPlayer player, BuyerData buyer) => buyer with
    {
        Items = [.. buyer.Items!.Select(item => item with { Count = Math.Min(item.Count, CountOf(player, item.Id)) }).OrderBy(static item => item.Count == 0)],
    };

    /// <summary>All cells together, without what belongs to its owner for good.</summary>
    private uint CountOf(WorldPlayer player, uint itemId) => (uint)stores.Of(player.Holder).Data.Cells!
        .Where(cell => cell.MatchesId(itemId) && cell.OwnerId is null).Sum(static cell => cell.Count);

    /// <summary>
    /// Kept per visiting player. Shop and Buyer are separate, but they share Place, so opening
    /// either one moves the spot from which Reach is measured.
    /// </summary>
    private sealed class AtCounter
    {
        public ShopData? Shop { get; set; }
        public BuyerData? Buyer { get; set; }
        public Vector3 Place { get; set; }
    }
}
