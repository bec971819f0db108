/*
 * Carries purchases of currency packs and services from the shop's pages to the player's donation
 * provider and brings the answers back. A purchase begins with Begin, which files it under its
 * item type and starts a timeout; it ends by an answer in OnAnswered, by the timeout in
 * GiveUpLaterAsync, or by the view's detaching. The filed purchases are the shared state:
 * ShowWaiting derives from them whether the pages can be used and the loader is seen, so it must
 * run after each change to them.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Donation.Configs;
using Korvane.Game.UI.DonationShop.Tabs;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Tasks;

namespace Korvane.Game.UI.DonationShop;

/// <summary>Buys packs and services: one of each at a time, and nobody waits for ever.</summary>
public sealed class GameDonationService(
    IViewService views, GameConfig<DonationCatalogConfig> config, ILocalPlayerProvider players, AccountService account, HardCurrencyService hardCurrency,
    ILocalizationController texts, INotificationService notices, ILoaderViewService loader, FrameTasks tasks)
    : Presenter<DonationView>(views.GetViewProvider<DonationViewProvider>())
{
    /// <summary>
    /// The timeout is shorter than the loader's own limit, so a purchase is given up before the
    /// loader would vanish by itself.
    /// </summary>
    private const float PurchaseTimeoutSeconds = 15, LoaderAutoHideSeconds = 20;

    /// <summary>
    /// Success has no entry, so its lookup gives null and no error is shown. NotApplicable is
    /// handled in FindFailure.
    /// </summary>
    private static readonly Dictionary<EDonationPurchaseResult, string> FailureKeys = new()
    {
        [EDonationPurchaseResult.Failure] = "_donationPurchaseFailed",
        [EDonationPurchaseResult.NotEnoughHardCurrency] = "_donationNotEnoughHardCurrency",
        [EDonationPurchaseResult.UnknownItem] = "_donationUnknownItem",
        [EDonationPurchaseResult.AlreadyPurchased] = "_donationAlreadyPurchased",
        [EDonationPurchaseResult.CatalogNotReady] = "_donationCatalogNotReady",
        [EDonationPurchaseResult.InvalidName] = "_donationInvalidName",
        [EDonationPurchaseResult.NameTaken] = "_donationNameTaken",
        [EDonationPurchaseResult.Busy] = "_donationPurchaseProcessing",
        [EDonationPurchaseResult.ForbiddenWords] = "_donationForbiddenWords",
    };

    /// <summary>
    /// An entry means that an answer is still awaited. The key allows one pack and one service at
    /// the same time, but not two of a kind.
    /// </summary>
    private readonly Dictionary<EDonationItemType, PendingPurchase> _purchases = [];
    /// <summary>
    /// Parent of each purchase's token: cancelling it on disposal ends all timeouts and a running
    /// account load.
    /// </summary>
    private readonly CancellationTokenSource _ending = new();
    private bool _isLoaderShown;

    /// <summary>
    /// Looked up anew at each use, and null while there is no local player.
    /// </summary>
    private INetworkDonationProvider? Provider => players.Player?.NetworkProviders.Get<INetworkDonationProvider>();

    public override void Dispose()
    {
        base.Dispose();
        _ending.Cancel();
    }

    protected override void Attach(DonationView view)
    {
        view.GetPage<CurrencyPacksTabPageView>().PurchaseRequested += BuyPack;
        view.GetPage<ServicesTabPageView>().PurchaseRequested += BuyService;
        view.GetPage<ServicesTabPageView>().InvalidNameEntered += RefuseName;
        RequestCatalog();
    }

    /// <summary>
    /// Closing the shop stops the waiting but can't recall a request already sent; its answer still
    /// reaches OnAnswered. The keys are copied because Stop removes entries during the loop.
    /// </summary>
    protected override void Detach(DonationView view)
    {
        view.GetPage<CurrencyPacksTabPageView>().PurchaseRequested -= BuyPack;
        view.GetPage<ServicesTabPageView>().PurchaseRequested -= BuyService;
        view.GetPage<ServicesTabPageView>().InvalidNameEntered -= RefuseName;
        foreach (var type in _purchases.Keys.ToArray())
            Stop(type);
        ShowWaiting();
    }

    private void RequestCatalog()
    {
        if (View is not null)
            Provider?.RequestCatalog(ShowCatalog);
    }

    private void ShowCatalog(DonationCatalogData catalog)
    {
        if (View is not { } view)
            return;

        // The lists are shown even then, with a missing one taken as empty, so the pages don't
        // keep an outdated offer.
        if (!catalog.IsReady)
            Notify(ENotificationType.Error, "_donationCatalogNotReady");
        view.GetPage<CurrencyPacksTabPageView>().ShowPacks(catalog.CurrencyPacks ?? []);
        view.GetPage<ServicesTabPageView>().ShowServices(catalog.Services ?? [], config.Value, texts);
        ShowWaiting();
    }

    /// <summary>
    /// Without a provider nothing is begun, so no loader appears for a request that can't be sent.
    /// </summary>
    private void BuyPack(uint packId)
    {
        if (Provider is not { } provider)
            return;

        Begin(EDonationItemType.CurrencyPack, packId);
        provider.RequestBuyCurrencyPack(packId, OnAnswered);
    }

    private void BuyService(uint serviceId, string payload)
    {
        if (Provider is not { } provider)
            return;

        Begin(EDonationItemType.Service, serviceId);
        provider.RequestBuyService(serviceId, payload, OnAnswered);
    }

    /// <summary>
    /// Must run before the request is sent, so that even an immediate answer finds its entry. An
    /// earlier purchase of the same type is dropped first, along with its timeout.
    /// </summary>
    private void Begin(EDonationItemType type, uint itemId)
    {
        Stop(type);
        var purchase = _purchases[type] = new(itemId, CancellationTokenSource.CreateLinkedTokenSource(_ending.Token));
        ShowWaiting();
        tasks.Detach(GiveUpLaterAsync(type, purchase));
    }

    private async Task GiveUpLaterAsync(EDonationItemType type, PendingPurchase purchase)
    {
        // A cancelled delay ends here without a word: the purchase was answered, replaced or
        // abandoned. Past this line the entry under the type is still this purchase, as Stop
        // cancels what it removes.
        if (!await tasks.Delay(PurchaseTimeoutSeconds, purchase.Waiting.Token).Quietly())
            return;

        Stop(type);
        Notify(ENotificationType.Error, "_donationPurchaseTimeout");
        Finish(type, isSuccess: false);
        ShowWaiting();
    }

    /// <summary>A late answer still tells what has become of the money.</summary>
    private void OnAnswered(DonationPurchaseResultData result)
    {
        var isSuccess = result.Result == EDonationPurchaseResult.Success;
        // Both type and item must match. If pack 7 is awaited and an answer for pack 5 comes late,
        // pack 7 goes on waiting, while the balance and the notice for pack 5 are still handled.
        var isAwaited = _purchases.TryGetValue(result.ItemType, out var purchase) && purchase.ItemId == result.ItemId;
        if (isAwaited)
            Stop(result.ItemType);
        // A negative amount means that the answer brings no balance. After a success the account
        // is then loaded again to get it.
        if (result.HardCurrency >= 0)
            hardCurrency.SetAmount(result.HardCurrency);
        else if (isSuccess)
            tasks.Detach(account.LoadAsync(_ending.Token));

        if (FindFailure(result) is { } key)
            Notify(ENotificationType.Error, key);
        if (isAwaited)
            Finish(result.ItemType, isSuccess);
        ShowWaiting();
        RequestCatalog();
        if (isSuccess && result.ItemType == EDonationItemType.Service)
            Notify(ENotificationType.Success, "_donationServiceBought");
        else if (isSuccess)
            Notify(ENotificationType.Success, "_donationCurrencyPackBought", MoneyFormatter.Format(result.Amount));
    }

    /// <summary>
    /// A service that can't be used now may name its own reason in the config; without one a
    /// general text is used.
    /// </summary>
    private string? FindFailure(DonationPurchaseResultData result) => result.Result == EDonationPurchaseResult.NotApplicable
        ? config.Value.GetService(result.ItemId) is { UnavailableKey.Length: > 0 } service ? service.UnavailableKey : "_donationServiceUnavailable"
        : FailureKeys.GetValueOrDefault(result.Result);

    /// <summary>
    /// Only the services page is told of the end of a purchase; packs need just the unlocking in
    /// ShowWaiting.
    /// </summary>
    private void Finish(EDonationItemType type, bool isSuccess)
    {
        if (type == EDonationItemType.Service)
            View?.GetPage<ServicesTabPageView>().FinishPurchase(isSuccess);
    }

    /// <summary>
    /// Does nothing when no purchase of the type is waiting, so callers needn't check.
    /// </summary>
    private void Stop(EDonationItemType type)
    {
        if (_purchases.Remove(type, out var purchase))
            purchase.Waiting.CancelToNull();
    }

    private void ShowWaiting()
    {
        // With a pack and a service both waiting, the answer to one leaves a count of 1, and the
        // pages stay locked until the other ends.
        var isWaiting = _purchases.Count > 0;
        View?.GetPage<CurrencyPacksTabPageView>().SetPacksInteractable(!isWaiting);
        View?.GetPage<ServicesTabPageView>().SetServicesInteractable(!isWaiting);
        // The pages are set each time, as they may have new content, but the loader only on a
        // change, so that Show and Hide stay paired.
        if (isWaiting == _isLoaderShown)
            return;

        _isLoaderShown = isWaiting;
        if (isWaiting)
            loader.Show(LoaderAutoHideSeconds);
        else
            loader.Hide();
    }

    private void RefuseName() => Notify(ENotificationType.Error, "_donationInvalidName");

    private void Notify(ENotificationType type, string key, params string[] parameters) =>
        notices.AddNotification(new NotificationData(type, 0, key, true, parameters, false, NotificationData.AllParametersMask));

    private sealed record PendingPurchase(uint ItemId, CancellationTokenSource Waiting);
}
