using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Meta.Business;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>The home screen. Two of its signs put the phone away and open a window.</summary>
/// <param name="vehicles">Null in a city without owned vehicles, like the next one without businesses: the sign isn't there then.</param>
public sealed class MenuState(VehiclesManagementService? vehicles, BusinessService? businesses, BasePhoneStateContainer container)
    : BasePhoneState<MenuScreenView>(container)
{
    public override void Enter()
    {
        base.Enter();
        ShowCloseButton(true);
        ScreenView.ShowShortcuts(vehicles is not null, businesses is not null);
        ScreenView.NavigationPerformed += Navigate;
        ScreenView.VehiclesClicked += OnVehiclesClicked;
        ScreenView.AuctionClicked += OnAuctionClicked;
    }

    public override void Exit()
    {
        base.Exit();
        ScreenView.NavigationPerformed -= Navigate;
        ScreenView.VehiclesClicked -= OnVehiclesClicked;
        ScreenView.AuctionClicked -= OnAuctionClicked;
    }

    private void OnVehiclesClicked()
    {
        Container.Presenter.CloseView();
        vehicles?.Show();
    }

    private void OnAuctionClicked()
    {
        Container.Presenter.CloseView();
        businesses?.RequestAuction();
    }
}
