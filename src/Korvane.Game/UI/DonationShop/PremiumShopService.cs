/*
 * Keeps the latest premium catalogue, shows it on the premium page and sends claims for rewards.
 * The catalogue arrives through the provider's event, even while the shop is closed, and is shown
 * when a view attaches. A claim sets the busy flag and takes a number; its answer or its timeout,
 * whichever comes first, clears the flag, and the number keeps late ones from touching a newer
 * claim. After an answer the catalogue is asked for again.
 */
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Premium;
using Korvane.Game.UI.DonationShop.Tabs;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Tasks;

namespace Korvane.Game.UI.DonationShop;

/// <summary>Shows the premium time and fetches the presents of a long row. One at a time.</summary>
public sealed class PremiumShopService(
    IViewService views, Own<INetworkPremiumProvider> premium, INotificationService notices, FrameTasks tasks, Clock time, Host host)
    : Presenter<DonationView>(views.GetViewProvider<DonationViewProvider>())
{
    private const float AnswerTimeoutSeconds = 30;

    private static readonly Dictionary<EPremiumRewardResult, string> FailureKeys = new()
    {
        [EPremiumRewardResult.Failure] = "_premiumRewardFailed",
        [EPremiumRewardResult.UnknownReward] = "_donationUnknownItem",
        [EPremiumRewardResult.NotEnoughDays] = "_premiumRewardNotEnoughDays",
        [EPremiumRewardResult.AlreadyClaimed] = "_premiumRewardAlreadyClaimed",
        [EPremiumRewardResult.PremiumRequired] = "_premiumRewardPremiumRequired",
        [EPremiumRewardResult.ConfigNotReady] = "_donationCatalogNotReady",
    };

    private readonly CancellationTokenSource _ending = new();
    /// <summary>
    /// Holds its default value until the first catalogue has come, and is shown even then.
    /// </summary>
    private PremiumCatalogData _catalog;
    private int _claims; // the last one's number; an answer to an earlier one comes too late
    private uint _taken; // the reward that the page still offers until the next catalogue comes; 0 for none
    private bool _isBusy;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // The handler is followed before the request below goes out, so the answer can't slip by.
        // The request passes no callback, as Take gets the catalogue from the event.
        premium.Follow(line => line.CatalogChanged += Take, line => line.CatalogChanged -= Take);
        premium.Follow(line => line.RequestCatalog(null));
    }

    public override void Dispose()
    {
        base.Dispose();
        _ending.Cancel();
    }

    protected override void Attach(DonationView view)
    {
        view.GetPage<PremiumTabPageView>().RewardClaimRequested += Claim;
        ShowCatalog();
        premium.Value?.RequestRefresh();
    }

    protected override void Detach(DonationView view) => view.GetPage<PremiumTabPageView>().RewardClaimRequested -= Claim;

    /// <summary>
    /// A new catalogue already says what was claimed, so the memory of the last taken reward is
    /// cleared.
    /// </summary>
    private void Take(PremiumCatalogData catalog)
    {
        (_catalog, _taken) = (catalog, 0);
        ShowCatalog();
    }

    private void ShowCatalog()
    {
        if (View?.GetPage<PremiumTabPageView>() is not { } page)
            return;

        page.ShowCatalog(_catalog, time.UtcNow);
        page.SetInteractable(!_isBusy);
    }

    private void Claim(uint rewardId)
    {
        if (rewardId == _taken)
            return; // it was a double click

        if (premium.Value is null)
        {
            Notify(ENotificationType.Error, "_premiumRewardFailed");
            return;
        }

        // Unlike a double click on a reward just taken, a claim during another one is answered
        // with a warning.
        if (_isBusy)
        {
            Notify(ENotificationType.Warning, "_donationPurchaseProcessing");
            return;
        }

        var claim = ++_claims;
        SetBusy(true);
        // The lambda captures the number, so an answer knows which claim it belongs to.
        premium.Value.RequestClaimReward(rewardId, result => Answer(claim, rewardId, result.Result));
        tasks.Detach(GiveUpLaterAsync(claim));
    }

    private async Task GiveUpLaterAsync(int claim)
    {
        // Both checks are needed: the flag may be down because the answer came, or up because of a
        // later claim.
        if (await tasks.Delay(AnswerTimeoutSeconds, _ending.Token).Quietly() && _isBusy && claim == _claims)
        {
            SetBusy(false);
            Notify(ENotificationType.Error, "_premiumRewardFailed");
        }
    }

    private void Answer(int claim, uint rewardId, EPremiumRewardResult result)
    {
        // If claim 1 times out and claim 2 is running, the answer to 1 fails here and 2 stays
        // busy.
        if (!_isBusy || claim != _claims)
            return;

        SetBusy(false);
        if (result == EPremiumRewardResult.Success)
        {
            // Set before the new catalogue is requested: until it arrives the page still offers
            // this reward, and Claim must ignore it.
            _taken = rewardId;
            host.Audio?.PlayInstanceOnce("event:/Jingle/Reward");
            Notify(ENotificationType.Success, "_premiumRewardClaimed");
        }
        else
        {
            Notify(ENotificationType.Error, FailureKeys.GetValueOrDefault(result, "_premiumRewardFailed"));
        }

        // Asked for after a failure too, since the page may have offered something outdated.
        premium.Value?.RequestCatalog(null);
    }

    private void SetBusy(bool isBusy)
    {
        _isBusy = isBusy;
        View?.GetPage<PremiumTabPageView>().SetInteractable(!isBusy);
    }

    private void Notify(ENotificationType type, string key) => notices.AddNotification(new NotificationData(type, key, isLocalized: true));
}
