/*
 * Handles the interaction at a pump while the player sits in a vehicle. Use checks the fuel that
 * the station sells, then reports the wrong type, asks at once for an electric charge or shows the
 * window. Attach fills the window with limits from the service and hooks its events; Choose keeps
 * amount, price and payment buttons in step, and Pay sends the request for the station remembered
 * by Use.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.UI;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Vehicle.GasStation;

/// <summary>A press at the pumps: petrol is chosen and paid in a window, electric cars are charged at once.</summary>
public sealed class GasStationPresenter(
    TriggerInteractionService interactions, IVehicleInteractionService vehicles, INotificationService notices, GasStationService service, IViewService views)
    : Presenter<GasStationView>(views.GetViewProvider<GasStationViewProvider>())
{
    private string _currentStationId = "";
    private int _byCash, _byCard; // as much as either pays for

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        interactions.AddInteractionHandler<GasStationTriggerMarker>(EInteractionController.Vehicle, Use);
    }

    public override void Dispose()
    {
        interactions.RemoveInteractionHandler<GasStationTriggerMarker>(EInteractionController.Vehicle, Use);
        base.Dispose();
    }

    protected override void Attach(GasStationView view)
    {
        view.ToggleGovernmentButton(service.InGovernmentVehicle);
        (_byCash, _byCard) = (service.AmountFor(EBalanceType.Cash), service.AmountFor(EBalanceType.Bank));
        // At 20 a unit, with room for 40, 500 in cash and 300 on the card, the limits are 25 and
        // 15 and the slider ends at 25. A faction that pays isn't bound by the player's money.
        view.SetMaxAmount(service.InGovernmentVehicle ? service.MaxAmount : Math.Max(_byCash, _byCard), service.MaxAmount);
        // Needs the limits set above, as it enables the payment buttons by them.
        Choose(service.UsualAmount);
        view.CloseClicked += Screen.Hide;
        view.FullClicked += ChooseAll;
        view.AmountSliderChanged += Choose;
        view.CashClicked += PayCash;
        view.CardClicked += PayByCard;
        view.GovClicked += LetFactionPay;
    }

    protected override void Detach(GasStationView view)
    {
        view.CloseClicked -= Screen.Hide;
        view.FullClicked -= ChooseAll;
        view.AmountSliderChanged -= Choose;
        view.CashClicked -= PayCash;
        view.CardClicked -= PayByCard;
        view.GovClicked -= LetFactionPay;
    }

    private void Use(ITriggerMarker marker)
    {
        if (!vehicles.InVehicle)
            return;

        // Kept for the payment, which comes only after the window has been used.
        _currentStationId = ((GasStationTriggerMarker)marker).Id;
        if (!service.Sells(_currentStationId, service.VehicleFuelType))
            notices.AddNotification(service.WrongFuelTypeConfig);
        else if (service.VehicleFuelType == EVehicleFuelType.Electric)
            service.RefuelElectric(_currentStationId);
        else
            Screen.Show();
    }

    private void ChooseAll() => Choose(service.MaxAmount);

    private void Choose(float amount)
    {
        if (View is not { } view)
            return;

        view.SetAmount((int)amount);
        // Read back, so that price and buttons go by what the slider holds and not by what was
        // asked for.
        var chosen = view.GetAmount();
        view.SetPrice(chosen * service.Price);
        view.TogglePayments(chosen > 0 && chosen <= _byCash, chosen > 0 && chosen <= _byCard);
    }

    private void PayCash() => Pay(amount => service.Refuel(_currentStationId, amount, EBalanceType.Cash));
    private void PayByCard() => Pay(amount => service.Refuel(_currentStationId, amount, EBalanceType.Bank));
    private void LetFactionPay() => Pay(amount => service.RefuelGovernment(_currentStationId, amount));

    private void Pay(Action<int> refuel)
    {
        // With no view or an amount of 0 nothing is asked for, but the window is hidden all the
        // same.
        if (View?.GetAmount() is { } amount and > 0)
            refuel(amount);
        Screen.Hide();
    }
}
