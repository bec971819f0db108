/*
 * Opens the price screen when TaxiService raises PriceRequested and returns the driver's answer
 * through SendPrice. Ask refills a screen that is ready, or shows it and leaves the filling to
 * Attach. The subscription to PriceRequested lasts for the scope; the others last only while a
 * view is attached.
 */
using Korvane.Game.UI;
using Korvane.Game.UI.Taxi;
using Korvane.Game.UI.ViewService;

namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>Asks the driver for a price. What is no amount counts as a no.</summary>
public sealed class TaxiPricePresenter(TaxiService taxi, TaxiPlaces places, IViewService views)
    : Presenter<TaxiPriceView>(views.GetViewProvider<TaxiPriceProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        taxi.PriceRequested += Ask;
    }

    public override void Dispose()
    {
        taxi.PriceRequested -= Ask;
        base.Dispose();
    }

    protected override void Attach(TaxiPriceView view)
    {
        // Ask doesn't hand its destination to a new view; TaxiService stores RideDestination
        // before raising PriceRequested, so it can be read here.
        Fill(view, taxi.RideDestination);
        view.SendClicked += Send;
        view.RefuseClicked += Refuse;
        taxi.CallRemoved += OnCallRemoved;
        taxi.ShiftEnded += Screen.Hide;
    }

    protected override void Detach(TaxiPriceView view)
    {
        view.SendClicked -= Send;
        view.RefuseClicked -= Refuse;
        taxi.CallRemoved -= OnCallRemoved;
        taxi.ShiftEnded -= Screen.Hide;
    }

    private void Ask(Vector3 destination)
    {
        if (Screen.IsReady && View is { } view) // a view that still fades away isn't it
            Fill(view, destination);
        else
            Screen.Show();
    }

    private void Fill(TaxiPriceView view, Vector3 destination)
    {
        var (street, distance) = places.PrepareDestination(destination);
        view.SetText(street, distance, TaxiFare.For(taxi.PlayerPosition, destination));
    }

    /// <summary>The guest has gone, or the driver has given the call back.</summary>
    private void OnCallRemoved(uint id)
    {
        // CallRemoved comes for open calls too. HasAppliedCall is already false when the taken one
        // goes, so losing some other call meanwhile leaves the screen up.
        if (!taxi.HasAppliedCall)
            Screen.Hide();
    }

    private void Send()
    {
        var isPrice = View!.TryGetPrice(out var price);
        taxi.SendPrice(isPrice, price);
        Screen.Hide();
    }

    private void Refuse()
    {
        taxi.SendPrice(false, 0);
        Screen.Hide();
    }
}
