/*
 * Connects the info, owner and auction screens to BusinessService. An "entered" event shows a
 * screen, Attach then wires the view's buttons to the service and fills it from the service's
 * stored data, and "changed" events refresh a view that is open. Detach undoes the wiring; for the
 * owner and auction screens it also tells the server that the player has left.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.Business;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Business;

public sealed class BusinessInfoPresenter(BusinessService service, IViewService views)
    : Presenter<BusinessInfoView>(views.GetViewProvider<BusinessInfoViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.InfoEntered += Screen.Show;
    }

    public override void Dispose()
    {
        // Unsubscribed before the base is disposed, so no late event shows a screen that is being
        // taken down.
        service.InfoEntered -= Screen.Show;
        base.Dispose();
    }

    protected override void Attach(BusinessInfoView view)
    {
        view.CloseRequested += Screen.Hide;
        // Reads the stored data and not an event argument, since the view may attach later than
        // the event came.
        view.Initialize(service.Info);
    }

    protected override void Detach(BusinessInfoView view) => view.CloseRequested -= Screen.Hide;
}

public sealed class BusinessOwnerPresenter(BusinessService service, IViewService views)
    : Presenter<BusinessOwnerView>(views.GetViewProvider<BusinessOwnerViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.OwnerEntered += Screen.Show;
        service.OwnerDataChanged += Refresh;
    }

    public override void Dispose()
    {
        service.OwnerEntered -= Screen.Show;
        service.OwnerDataChanged -= Refresh;
        base.Dispose();
    }

    protected override void Attach(BusinessOwnerView view)
    {
        view.CloseRequested += Screen.Hide;
        view.TransferBalanceRequested += service.Transfer;
        view.SupplyOrderRequested += service.OrderSupplies;
        view.SellRequested += Sell;
        view.Initialize(service.OwnerData);
    }

    protected override void Detach(BusinessOwnerView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.TransferBalanceRequested -= service.Transfer;
        view.SupplyOrderRequested -= service.OrderSupplies;
        view.SellRequested -= Sell;
        // Sent from Detach and not from the close button, so that hiding the screen after a sale
        // reports it as well.
        service.CloseOwnerInfo();
    }

    /// <summary>
    /// View is null while the screen is closed; the service keeps the new data, and the next Attach
    /// shows it.
    /// </summary>
    private void Refresh() => View?.RefreshData(service.OwnerData);

    private void Sell()
    {
        // The sale is requested before hiding, because hiding leads to Detach, which closes the
        // owner info on the server.
        service.Sell();
        Screen.Hide();
    }
}

public sealed class BusinessAuctionPresenter(BusinessService service, IViewService views)
    : Presenter<BusinessAuctionView>(views.GetViewProvider<BusinessAuctionViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.AuctionEntered += Screen.Show;
        service.AuctionDataChanged += Refresh;
    }

    public override void Dispose()
    {
        service.AuctionEntered -= Screen.Show;
        service.AuctionDataChanged -= Refresh;
        base.Dispose();
    }

    protected override void Attach(BusinessAuctionView view)
    {
        view.CloseRequested += Screen.Hide;
        view.BuyRequested += service.Bid;
        view.RemoveBetRequested += service.RemoveBid;
        // Lots is never null, so an auction without lots opens as an empty list.
        view.Initialize(service.Lots);
    }

    protected override void Detach(BusinessAuctionView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.BuyRequested -= service.Bid;
        view.RemoveBetRequested -= service.RemoveBid;
        // Ends the visit on the server's side too, the counterpart of CloseOwnerInfo above.
        service.CloseAuction();
    }

    private void Refresh() => View?.RefreshData(service.Lots);
}
