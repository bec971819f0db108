/*
 * Keeps the shop's case page up to date while it is attached. A change of the catalog goes through
 * Fill, which sets cases and prices at once and leaves the contents to FillAsync; a change of the
 * balance or of the opening state only needs ShowPrices. A request to open is passed on to
 * CaseOpeningService, which checks the balance itself.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Donation;
using Korvane.Game.UI.DonationShop.Tabs;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Tasks;

namespace Korvane.Game.UI.DonationShop.Case;

/// <summary>Fills the shop's page of cases, and opens the one that is chosen there.</summary>
public sealed class CaseTabPresenter(
    IViewService views, CaseCatalogService catalog, CaseOpeningService opening, HardCurrencyService hardCurrency, INotificationService notices, FrameTasks tasks)
    : Presenter<DonationView>(views.GetViewProvider<DonationViewProvider>())
{
    private CancellationTokenSource? _filling; // of the newest content

    protected override void Attach(DonationView view)
    {
        view.GetPage<CaseTabPageView>().OpenRequested += Open;
        view.GetPage<CaseTabPageView>().CaseSelected += catalog.SelectCase;
        catalog.CatalogChanged += Fill;
        opening.OpeningChanged += ShowPrices;
        hardCurrency.Changed += OnHardCurrencyChanged;
        // Shows what the catalog holds already. Refresh comes after the subscriptions, so a change
        // it brings reaches Fill.
        Fill();
        catalog.Refresh();
    }

    protected override void Detach(DonationView view)
    {
        view.GetPage<CaseTabPageView>().OpenRequested -= Open;
        view.GetPage<CaseTabPageView>().CaseSelected -= catalog.SelectCase;
        catalog.CatalogChanged -= Fill;
        opening.OpeningChanged -= ShowPrices;
        hardCurrency.Changed -= OnHardCurrencyChanged;
        // Contents still being built must not be written to a page that has been left.
        _filling = _filling.CancelToNull();
    }

    private void Fill()
    {
        if (View?.GetPage<CaseTabPageView>() is not { } page)
            return;

        if (!catalog.TryGetCase(catalog.SelectedCaseId, out var data))
        {
            // The message is only for a catalog that isn't ready; if it is ready but lacks the
            // selected case, the page stays as it was.
            if (!catalog.IsReady)
                notices.AddNotification(new NotificationData(ENotificationType.Error, "_donationCatalogNotReady", isLocalized: true));
            return;
        }

        page.SetCases(catalog.Cases, data);
        ShowPrices();
        // Cancels the filling before, so slowly built contents of one case can't replace those of
        // a case selected later.
        _filling = _filling.CancelToNew();
        tasks.Detach(FillAsync(page, data, _filling.Token));
    }

    private async Task FillAsync(CaseTabPageView page, CaseData data, CancellationToken token)
    {
        var lots = await catalog.BuildLotViewsAsync(data);
        if (!token.IsCancellationRequested)
            page.SetContent(lots);
    }

    private void ShowPrices()
    {
        if (View?.GetPage<CaseTabPageView>() is not { } page || !catalog.TryGetCase(catalog.SelectedCaseId, out var data))
            return;

        page.SetOpenInteractable(!opening.IsOpening);
        // Owned openings are taken off first: at a price of 100 with 3 in stock, a count of 5
        // costs 100 * (5 - 3) = 200 and a count of 1 costs 0.
        page.SetPrices(CaseOpeningService.GetOpenPrice(data, 1), CaseOpeningService.GetOpenPrice(data, CaseTabPageView.MultipleSpinsCount));
    }

    private void OnHardCurrencyChanged(long amount) => ShowPrices();

    private void Open(int count, bool isFast)
    {
        // Looked up again at the press, so price and stock are those the catalog holds now.
        if (catalog.TryGetCase(catalog.SelectedCaseId, out var data))
            opening.Open(data, count, isFast);
    }
}
