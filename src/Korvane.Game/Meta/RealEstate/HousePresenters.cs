/*
 * Runs two screens, one for whoever stands at the door and one for the owner. Each opens when
 * RealEstateService raises its event, and Attach then reads the data that the service stored just
 * before. Buttons go back to the service as calls. Detach takes off the same handlers that Attach
 * put on, so a new button needs a line in both.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.RealEstate;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.RealEstate;

/// <summary>What stands at the door of a house.</summary>
public sealed class HouseOutsidePresenter(RealEstateService service, IViewService views)
    : Presenter<HouseOutsideInfoView>(views.GetViewProvider<HouseOutsideInfoViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.OutsideInfoOpened += Screen.Show;
    }

    public override void Dispose()
    {
        // Taken off before the base is disposed, so that no late event asks a disposed presenter
        // for its screen.
        service.OutsideInfoOpened -= Screen.Show;
        base.Dispose();
    }

    protected override void Attach(HouseOutsideInfoView view)
    {
        view.CloseRequested += Screen.Hide;
        view.BuyRequested += Buy;
        view.LookRequested += Look;
        view.EnterRequested += Enter;
        view.Initialize(service.OutsideInfo);
    }

    protected override void Detach(HouseOutsideInfoView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.BuyRequested -= Buy;
        view.LookRequested -= Look;
        view.EnterRequested -= Enter;
    }

    private void Buy() => HideAnd(service.Buy);
    private void Look() => HideAnd(service.Look);
    private void Enter() => HideAnd(service.Enter);

    /// <summary>
    /// The screen goes before the service acts: Buy puts up the loader, which would otherwise
    /// appear while this screen is still open.
    /// </summary>
    private void HideAnd(Action act)
    {
        Screen.Hide();
        act();
    }
}

/// <summary>What the owner decides about the house.</summary>
public sealed class HouseInsidePresenter(RealEstateService service, IViewService views)
    : Presenter<HouseInsideInfoView>(views.GetViewProvider<HouseInsideInfoViewProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.OwnerInfoOpened += Screen.Show;
    }

    public override void Dispose()
    {
        service.OwnerInfoOpened -= Screen.Show;
        base.Dispose();
    }

    protected override void Attach(HouseInsideInfoView view)
    {
        view.CloseRequested += Screen.Hide;
        view.SellRequested += Sell;
        // Door and store changes go straight to the service and leave the screen open, unlike a
        // sale.
        view.DoorStateChangeRequested += service.ChangeDoor;
        view.InventoryStateChangeRequested += service.ChangeStore;
        view.Initialize(service.OwnerInfo);
    }

    protected override void Detach(HouseInsideInfoView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.SellRequested -= Sell;
        view.DoorStateChangeRequested -= service.ChangeDoor;
        view.InventoryStateChangeRequested -= service.ChangeStore;
    }

    /// <summary>
    /// Hidden first, because the service shows its loader at once and clears OwnerInfo when the
    /// sale is answered.
    /// </summary>
    private void Sell()
    {
        Screen.Hide();
        service.Sell();
    }
}
