/*
 * Links a player's client with the server for ordinary shops, clothes shops, the change of
 * appearance and buyers to whom the player sells. The server opens a shop through a [ServerOnly]
 * method, which the client hears as an event; leaving and purchasing start on the client and go
 * out as a [Command]. A purchase first stores its callback in one of three pending slots, then
 * sends, and the matching result message completes that slot. The events store nothing, so whoever
 * shows a shop must be subscribed before the server opens it.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Sale;
using Korvane.Game.Meta.Shop;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Buying and selling in shops. The server decides when somebody stands in one.</summary>
public interface INetworkShopProvider : INetworkProvider
{
    event Action<BuyerData>? BuyerShopOpening;
    event Action<BuyerData>? BuyerShopUpdating;
    event Action<ShopData>? ShopEntered;

    /// <summary>With the id of the trigger through which the player came.</summary>
    event Action<ClothesShopData, string>? ClothesShopEntered;

    /// <summary>With the number of the person who changes faces.</summary>
    event Action<uint>? AppearanceEntered;

    /// <summary>
    /// Called on the server, while its counterpart PlayerAppearanceExit is called on the client and
    /// tells the server. The ordinary shop and the clothes shop are split in the same way.
    /// </summary>
    void PlayerAppearanceEnter(uint npcId);
    void PlayerAppearanceExit();

    /// <summary>Like both other purchases, it fails the one before that is still open.</summary>
    void RequestAppearanceBuy(uint headId, Action<EResult>? callback);

    void SendAppearanceBuyResult(EResult result);
    void OpenBuyerShop(BuyerData buyerData);
    void UpdateBuyerShop(BuyerData buyerData);
    void PlayerShopEnter(ShopData shopData);
    void PlayerClothesShopEnter(ClothesShopData clothesShopData, string triggerId);
    void PlayerClothesShopExit();
    void RequestShopBuy(ShopItemData itemData, EBalanceType balanceType, Action<EResult>? callback);

    /// <summary>The answer carries the KV that are left, or <see cref="NetworkShopProvider.UnknownHardCurrency"/>.</summary>
    void RequestClothesShopBuy(ClothesShopPurchaseData[] purchases, EShopPayment payment, Action<EResult, long>? callback);

    void PlayerShopExit();
    void SendBuyResult(EResult result);
    void SendClothBuyResult(EResult result, long hardCurrency);

    /// <summary>To a buyer; their news are the answer.</summary>
    void Sale(string shopId, uint itemId, uint amount);
}

public sealed partial class NetworkShopProvider : NetworkComponent, INetworkShopProvider
{
    /// <summary>
    /// Negative, so that it can't be confused with a real remainder, not even with 0. A receiver
    /// has to test for it before it shows or stores the number as a balance.
    /// </summary>
    public const long UnknownHardCurrency = -1;

    /// <summary>
    /// Each kind of purchase has its own slot, so buying clothes doesn't fail an ordinary purchase
    /// that is still open. Results carry no request number; within a slot the answer goes to
    /// whichever callback is waiting there.
    /// </summary>
    private readonly PendingCallback<EResult> _buy = new();
    /// <summary>
    /// A pending callback takes a single value, so the result and the currency travel as a pair.
    /// </summary>
    private readonly PendingCallback<(EResult Result, long HardCurrency)> _clothesBuy = new();
    private readonly PendingCallback<EResult> _appearanceBuy = new();

    public event Action<BuyerData>? BuyerShopOpening;
    public event Action<BuyerData>? BuyerShopUpdating;
    public event Action<ShopData>? ShopEntered;
    public event Action<ClothesShopData, string>? ClothesShopEntered;
    public event Action<uint>? AppearanceEntered;

    public void PlayerAppearanceExit()
    {
        if (ClientActive())
            CmdPlayerAppearanceExit();
    }

    public void RequestAppearanceBuy(uint headId, Action<EResult>? callback)
    {
        if (!ClientActive())
            return;

        // Has to come before the command, or a quick answer could miss the callback. The one it
        // replaces hears Failure, which says only that nobody waits for that answer any more: its
        // command has already gone out, and the server may still carry it out.
        _appearanceBuy.FailAndReplace(callback, EResult.Failure);
        CmdRequestAppearanceBuy(headId);
    }

    public void PlayerClothesShopExit()
    {
        if (ClientActive())
            CmdPlayerClothShopExit();
    }

    /// <summary>
    /// Without an active client the callback is dropped unheard, not called with Failure. A caller
    /// that blocks its window until the answer comes has to allow for that.
    /// </summary>
    public void RequestShopBuy(ShopItemData itemData, EBalanceType balanceType, Action<EResult>? callback)
    {
        if (!ClientActive())
            return;

        _buy.FailAndReplace(callback, EResult.Failure);
        CmdRequestShopBuy(itemData, balanceType);
    }

    public void RequestClothesShopBuy(ClothesShopPurchaseData[] purchases, EShopPayment payment, Action<EResult, long>? callback)
    {
        if (!ClientActive())
            return;

        // The lambda takes the pair apart for a callback with two parameters. If a second purchase
        // starts while the first is open, the first callback gets (Failure, -1) and the second
        // waits for the server. With a null callback the earlier purchase is still failed, but
        // nobody hears the new answer.
        _clothesBuy.FailAndReplace(
            callback is null ? null : answer => callback(answer.Result, answer.HardCurrency), (EResult.Failure, UnknownHardCurrency));
        CmdRequestClothShopBuy(purchases, payment);
    }

    public void PlayerShopExit()
    {
        if (ClientActive())
            CmdPlayerShopExit();
    }

    /// <summary>
    /// Uses none of the three slots, so a sale neither fails nor answers an open purchase.
    /// </summary>
    public void Sale(string shopId, uint itemId, uint amount) => CmdSale(shopId, itemId, amount);

    [ServerOnly] public partial void PlayerAppearanceEnter(uint npcId);
    [ServerOnly] public partial void SendAppearanceBuyResult(EResult result);
    [ServerOnly] public partial void OpenBuyerShop(BuyerData buyerData);
    [ServerOnly] public partial void UpdateBuyerShop(BuyerData buyerData);
    [ServerOnly] public partial void PlayerShopEnter(ShopData shopData);
    [ServerOnly] public partial void PlayerClothesShopEnter(ClothesShopData clothesShopData, string triggerId);
    [ServerOnly] public partial void SendBuyResult(EResult result);
    [ServerOnly] public partial void SendClothBuyResult(EResult result, long hardCurrency);

    [Command] private partial void CmdRequestAppearanceBuy(uint headId);
    [Command] private partial void CmdPlayerAppearanceExit();
    [Command] private partial void CmdRequestClothShopBuy(ClothesShopPurchaseData[] purchases, EShopPayment payment);
    [Command] private partial void CmdPlayerShopExit();
    [Command] private partial void CmdPlayerClothShopExit();
    [Command] private partial void CmdRequestShopBuy(ShopItemData itemData, EBalanceType balanceType);
    [Command] private partial void CmdSale(string shopId, uint itemId, uint amount);

    [TargetRpc] private void TargetPlayerClothShopEnter(ClothesShopData clothesShopData, string triggerId) => ClothesShopEntered?.Invoke(clothesShopData, triggerId);
    [TargetRpc] private void TargetPlayerAppearanceEnter(uint npcId) => AppearanceEntered?.Invoke(npcId);
    [TargetRpc] private void TargetAppearanceBuyResult(EResult result) => _appearanceBuy.Complete(result);
    [TargetRpc] private void TargetOpenBuyerShop(BuyerData buyerData) => BuyerShopOpening?.Invoke(buyerData);
    [TargetRpc] private void TargetUpdateBuyerShop(BuyerData buyerData) => BuyerShopUpdating?.Invoke(buyerData);
    [TargetRpc] private void TargetPlayerShopEnter(ShopData shopData) => ShopEntered?.Invoke(shopData);
    [TargetRpc] private void TargetBuyResult(EResult result) => _buy.Complete(result);
    /// <summary>
    /// Joins both values into the pair that the lambda in RequestClothesShopBuy takes apart again.
    /// The number is passed on as it came, so it may be UnknownHardCurrency.
    /// </summary>
    [TargetRpc] private void TargetClothBuyResult(EResult result, long hardCurrency) => _clothesBuy.Complete((result, hardCurrency));
}
