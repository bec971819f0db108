/*
 * Runs one case opening at a time, from the request to the last prize. Open asks the catalog, and
 * OnOpened starts two tasks under one token: ShowStageAsync for scene and screen, PrepareAsync for
 * the lots. Both end in TrySpin, where the later one starts the reel. The player's choices go
 * through Act, which waits for the answer and then spins the next queued prize or closes. Once a
 * show has begun, End clears the shared state, and calling it again does nothing.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Tasks;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>
/// The small show around an opening: the case falls, the reel runs, and the player says what becomes of each prize. All has
/// been paid and drawn before, so whatever goes wrong here leaves the prizes among the gifts.
/// </summary>
public sealed class CaseOpeningService(
    IViewService views, ISceneLoader scenes, GameConfig<CaseOpeningConfig> config, INotificationService notices, ILoaderViewService loader,
    CaseCatalogService catalog, HardCurrencyService hardCurrency, ILocalizationController texts, DonationService shop, FrameTasks tasks, Host host)
    : Presenter<CaseOpeningView>(views.GetViewProvider<CaseOpeningViewProvider>())
{
    public const string StageAddress = "Lootbox";

    private readonly DonationViewProvider _shopScreen = views.GetViewProvider<DonationViewProvider>();
    private readonly Queue<CaseLotView> _pendingLots = [];
    private CancellationTokenSource? _show; // null while there is none
    private Scene? _stage;
    private CaseLotView[]? _reelLots; // null until their pictures are there
    private CaseLotView? _currentLot; // null until the reel runs
    private string _caseName = "";
    /// <summary>
    /// Id of the newest request. OnOpened compares it, so that a late success of an older request
    /// starts no show.
    /// </summary>
    private uint _openRequestId;
    private int _prizesLeft; // won, and nobody has said what becomes of them
    /// <summary>
    /// Open resets the first two for each opening. _hasLostOpening outlives an opening, because it
    /// tells the next Open to skip the local check of the balance.
    /// </summary>
    private bool _isAnimated, _isLanded, _hasLostOpening;

    /// <summary>An opening has begun or ended.</summary>
    public event Action? OpeningChanged;

    public bool IsOpening { get; private set; }

    /// <summary>Openings that the player owns cost nothing.</summary>
    public static int GetOpenPrice(CaseData data, int count) => data.Price * (count - (int)Math.Min(data.StockCount, (uint)count));

    public override void Dispose()
    {
        base.Dispose();
        loader.Hide();
        UnloadStage();
        views.ReleaseViews();
    }

    public void Open(CaseData data, int count, bool isFast)
    {
        if (IsOpening)
            return;

        // After a lost answer only the server knows how much there is.
        if (!_hasLostOpening && !hardCurrency.HasEnough(GetOpenPrice(data, count)))
        {
            Fail("_caseNotEnoughHardCurrency");
            return;
        }

        (_isAnimated, _isLanded, _reelLots, _currentLot) = (!isFast, false, null, null);
        _pendingLots.Clear();
        SetOpening(true);
        loader.Show();
        _openRequestId = catalog.RequestOpen(data.Id, data.StockCount > 0, (uint)count, OnOpened);
    }

    protected override void Attach(CaseOpeningView view)
    {
        // Without an opening nothing is subscribed and no other view is suppressed.
        if (!IsOpening)
            return;

        view.TakeRequested += Take;
        view.SellRequested += Sell;
        view.GiftRequested += Keep;
        view.CloseRequested += Close;
        loader.Hide();
        views.SuppressViews(typeof(CaseOpeningViewProvider), typeof(NotificationViewProvider));
    }

    protected override void Detach(CaseOpeningView view)
    {
        // Removing a handler that was never added does nothing, so this also fits an Attach that
        // returned early.
        view.TakeRequested -= Take;
        view.SellRequested -= Sell;
        view.GiftRequested -= Keep;
        view.CloseRequested -= Close;
        End(); // the player has fallen before the case, or was taken away
    }

    private void OnOpened(CaseOpenResultData result)
    {
        if (result.Result != ECaseOpenResult.Success)
        {
            // Failure leaves open what the server has done. The other refusals are clear answers,
            // so they reset the mark and the next Open checks the balance again.
            _hasLostOpening = result.Result == ECaseOpenResult.Failure;
            Cancel(result.Result switch
            {
                ECaseOpenResult.NotEnoughHardCurrency => "_caseNotEnoughHardCurrency",
                ECaseOpenResult.StockUnavailable => "_donationCatalogNotReady",
                _ => "_caseOpenFailed",
            });
            return;
        }

        if (result.RequestId != _openRequestId)
            return;

        _hasLostOpening = false;
        if (!catalog.TryGetCase(result.CaseId, out var data))
        {
            // The opening has succeeded even if the catalog can't find its case, so it is handed
            // back to the catalog before the message.
            catalog.AbandonOpenings();
            Cancel("_caseOpenFailed");
            return;
        }

        var lots = result.Lots ?? [];
        (_caseName, _prizesLeft) = (texts.GetFormattedLocalizedString(data.NameKey ?? ""), lots.Length);
        catalog.ApplyOpenResult(data.Id, result.StockLeft);
        _show = _show.CancelToNew();
        // Both tasks get the same token, so cancelling _show stops the stage and the prizes
        // together.
        tasks.Detach(ShowStageAsync(_show.Token));
        tasks.Detach(PrepareAsync(data, lots, _show.Token));
    }

    private async Task ShowStageAsync(CancellationToken token)
    {
        try
        {
            // Loading takes no token, so a cancelled show is noticed only after the scene has
            // arrived.
            var scene = await scenes.LoadAddressableAdditiveAsync(StageAddress);
            if (token.IsCancellationRequested)
            {
                // This scene never got into _stage, so UnloadStage can't reach it. With _show null
                // nobody else needs it, and it has to be unloaded here.
                if (scene is not null && _show is null) // a newer opening shares the scene
                    scenes.UnloadAddressable(StageAddress, scene);
                return;
            }

            // Stored before the check below, because End unloads only what _stage holds.
            _stage = scene;
            if (!_shopScreen.IsReady) // the player has fallen meanwhile, or was taken away
            {
                End();
                return;
            }

            var stage = scene!.GetRootComponent<CaseStage>();
            Screen.Show();
            await tasks.Until(() => Screen.IsReady, token: token);
            if (_isAnimated)
            {
                host.Audio?.PlayInstanceOnce(config.Value.OpenEvent);
                stage.Drop(config.Value.ImpactDelaySeconds);
                await tasks.Delay(config.Value.ImpactDelaySeconds, token);
                stage.Shake.TriggerShake();
                // The delay after the blow is split around the lid. With the default values the
                // case falls for 0.33 s and lies for 1 s, then the lid opens, and 1 s later the
                // reel may start: 2.33 s in all.
                await tasks.Delay(config.Value.LandedDelaySeconds / 2, token);
            }

            stage.Open(_isAnimated);
            if (_isAnimated)
                await tasks.Delay(config.Value.LandedDelaySeconds / 2, token);
            _isLanded = true;
            TrySpin();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            // The filter lets cancellation pass, because whoever cancels a show also cleans up
            // after it. Real errors end in GiveUp.
            Log.Error("The stage for cases failed", e);
            GiveUp();
        }
    }

    private async Task PrepareAsync(CaseData data, CaseLotResultData[] won, CancellationToken token)
    {
        try
        {
            var lots = await catalog.BuildLotViewsAsync(data);
            // WhenAll keeps the order of its tasks, so the prizes are queued in the order of the
            // server's answer.
            var winners = await Task.WhenAll(won.Select(prize => catalog.BuildWinnerAsync(data, prize)));
            if (token.IsCancellationRequested)
                return;

            // Shared fields are written only after the token check; otherwise a cancelled show
            // could add its prizes to the queue of a newer one.
            _reelLots = lots;
            foreach (var winner in winners)
                _pendingLots.Enqueue(winner);
            TrySpin();
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Error($"The prizes of case {data.Id} can't be shown", e);
            GiveUp();
        }
    }

    /// <summary>Whatever is ready last, stage or prizes, starts the reel.</summary>
    private void TrySpin()
    {
        // The first of the two tasks to get here finds something missing and returns. Once
        // _currentLot is set the reel has started, and a further call must not start it over.
        if (_currentLot is not null || !_isLanded || View is not { } view || _reelLots is null || _pendingLots.Count == 0)
            return;

        view.Prepare(_caseName, _reelLots);
        SpinNext(view);
    }

    private void SpinNext(CaseOpeningView view)
    {
        // Taken out first, so that the count passed on is of those still waiting: with three
        // prizes the first spin gets 2.
        _currentLot = _pendingLots.Dequeue();
        view.Spin(_currentLot, _isAnimated, _pendingLots.Count);
    }

    private void Take() => Act(ELotAction.Take);
    private void Sell() => Act(ELotAction.Sell);
    private void Keep() => Act(ELotAction.Gift);

    private void Act(ELotAction action)
    {
        if (_currentLot is not { } lot)
            return;

        View?.SetActionsInteractable(false);
        loader.Show();
        catalog.RequestLotAction(lot.OpeningId, action, result =>
        {
            loader.Hide();
            // End sets _currentLot to null, so an answer after leaving changes nothing. Records
            // compare by value, and OpeningId is one of the values.
            if (lot != _currentLot)
                return; // the stage has been left meanwhile

            if (result.Result != ELotActionResult.Success)
            {
                // The lot stays current and still counts as left, so the player can choose another
                // action or close.
                View?.SetActionsInteractable(true);
                View?.OfferClose();
                Fail(result.Result switch
                {
                    ELotActionResult.NoInventoryRoom => "_caseTakeNoInventoryRoom",
                    ELotActionResult.NoParkingSlot => "_caseTakeNoParkingSlot",
                    _ => "_caseActionFailed",
                });
                return;
            }

            // Lowered only after a success, because End reads it to see whether prizes remain
            // undecided.
            _prizesLeft--;
            if (_pendingLots.Count > 0 && View is { } view)
                SpinNext(view);
            else
                Close();
        });
    }

    private void GiveUp()
    {
        Fail("_caseStageFailed");
        Close();
    }

    private void Close()
    {
        End();
        shop.ShowDonationView(EDonationTab.Case);
    }

    private void End()
    {
        if (!IsOpening)
            return;

        // With three prizes won, one taken and the screen then closed, _prizesLeft is 2 and the
        // catalog is told. This must come before the counter is reset.
        if (_prizesLeft > 0)
            catalog.AbandonOpenings();
        (_prizesLeft, _currentLot) = (0, null);
        _pendingLots.Clear();
        loader.Hide();
        // IsOpening turns false before the screen is hidden, so if hiding leads to Detach, the End
        // called there returns at once.
        SetOpening(false);
        Screen.Hide();
        UnloadStage();
        views.ReleaseViews();
    }

    private void UnloadStage()
    {
        // Cancelled first and set to null: a scene still loading then finds _show null and is
        // unloaded by ShowStageAsync, while one that has arrived is unloaded below.
        _show = _show.CancelToNull();
        if (_stage is { } stage)
            scenes.UnloadAddressable(StageAddress, stage);
        _stage = null;
    }

    /// <summary>Before anything has been shown.</summary>
    private void Cancel(string key)
    {
        loader.Hide();
        SetOpening(false);
        Fail(key);
    }

    private void SetOpening(bool isOpening)
    {
        // Set before the event, because handlers such as the shop page read IsOpening to lock or
        // unlock their button.
        IsOpening = isOpening;
        OpeningChanged?.Invoke();
    }

    private void Fail(string key) => notices.AddNotification(new NotificationData(ENotificationType.Error, key, isLocalized: true));
}
