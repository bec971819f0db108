/*
 * Shows a driver the list of taxi calls, and asks a guest for a destination on the map.
 * TaxiPresenter listens to TaxiService for as long as its scope lasts; Attach adds the handlers
 * that fill the view, and Detach takes them off again. Refresh draws the list from the service's
 * state: the ride alone, the taken call with the others locked, or the open calls. TaxiPlaces
 * turns a position into the street and distance of a row.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.UI;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Taxi;
using Korvane.Game.UI.ViewService;
using Quillon.Input;

namespace Korvane.Game.Core.Jobs.Taxi;

/// <summary>What a place is called and how far away it is.</summary>
public sealed class TaxiPlaces(TaxiService taxi, ILocalizationController texts, WorldDistrictsService districts)
{
    public (string Street, string Distance) PrepareDestination(Vector3 destination)
    {
        // The district's name is part of the text key: Harbour is looked up as _area_Harbour, and
        // shown as it is when there is no such text.
        var place = districts.GetDisplayName(destination);
        // Measured in a straight line from where the player is now; a row keeps its number until
        // the next Refresh.
        var (key, number) = DistanceTexts.Of(Vector3.Distance(taxi.PlayerPosition, destination));
        return (texts.GetLocalizedStringOrDefault($"_area_{place}", place), texts.GetFormattedLocalizedString(key, number));
    }
}

/// <summary>The list of calls, and guests who are asked where to.</summary>
public sealed class TaxiPresenter(
    TaxiService taxi, TaxiPlaces places, SetMapPointService setMapPoint, IVehicleInteractionService vehicles, IViewService views, InputSystem input)
    : Presenter<TaxiCallsView>(views.GetViewProvider<TaxiCallsProvider>())
{
    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Bound to the scope and not to the view, as these have to work while the list is closed.
        taxi.ShowCallsViewRequested += ShowCallsView;
        taxi.DestinationRequested += AskForDestination;
        taxi.RideFinished += StopAsking;
        vehicles.Exited += OnGotOut;
    }

    public override void Dispose()
    {
        taxi.ShowCallsViewRequested -= ShowCallsView;
        taxi.DestinationRequested -= AskForDestination;
        taxi.RideFinished -= StopAsking;
        vehicles.Exited -= OnGotOut;
        base.Dispose();
    }

    protected override void Attach(TaxiCallsView view)
    {
        view.ItemClicked += OnItemClicked;
        view.ExitClicked += Screen.Hide;
        taxi.CallsReceived += Refresh;
        taxi.CallAdded += OnCallAdded;
        taxi.CallRemoved += OnCallRemoved;
        taxi.CallApplied += OnCallApplied;
        taxi.PriceRequested += MakeRoom;
        taxi.ShiftEnded += Screen.Hide;
        // What is already known is drawn at once; the server's list comes through CallsReceived,
        // so that handler must be in place before the request.
        Refresh(taxi.GetCallsData());
        taxi.RequestCalls();
    }

    protected override void Detach(TaxiCallsView view)
    {
        view.ItemClicked -= OnItemClicked;
        view.ExitClicked -= Screen.Hide;
        taxi.CallsReceived -= Refresh;
        taxi.CallAdded -= OnCallAdded;
        taxi.CallRemoved -= OnCallRemoved;
        taxi.CallApplied -= OnCallApplied;
        taxi.PriceRequested -= MakeRoom;
        taxi.ShiftEnded -= Screen.Hide;
        taxi.StopListenCalls();
    }

    private void ShowCallsView()
    {
        if (!Screen.IsReady)
            Screen.Show();
    }

    private void AskForDestination() => setMapPoint.RequestSetPoint(taxi.SendDestination);

    private void StopAsking() => setMapPoint.Withdraw(taxi.SendDestination);

    /// <summary>Such as by falling, before they have said where to.</summary>
    private void OnGotOut()
    {
        if (!setMapPoint.IsAsking)
            return;

        // Withdrawn before the no is sent, so that the map doesn't answer as well.
        StopAsking();
        taxi.SendDestination(false, default);
    }

    private void Refresh(IReadOnlyList<TaxiCallData> calls)
    {
        View?.Clear();
        if (taxi.HasActiveRide)
        {
            // Only the destination of a ride is at hand, so its row gets id 0, by which the next
            // step locks it.
            AddTaken(new(0, taxi.RideDestination));
            View?.DisableButton(0);
            return;
        }

        if (taxi.HasAppliedCall)
            AddTaken(taxi.AppliedCallData);
        // Nearest first: calls at 900 and 300 metres come as 300, 900. A taken one has its row
        // above them, whatever its distance.
        foreach (var call in calls.OrderBy(call => Vector3.Distance(taxi.PlayerPosition, call.Destination)))
        {
            AddItem(call);
            if (taxi.HasAppliedCall)
                View?.DisableButton((int)call.Id); // one at a time
        }
    }

    private void AddTaken(TaxiCallData call)
    {
        AddItem(call);
        View?.ToggleItemButton((int)call.Id, false);
        View?.ActivateItem((int)call.Id);
    }

    private void AddItem(TaxiCallData call)
    {
        var (street, distance) = places.PrepareDestination(call.Destination);
        View?.AddItem((int)call.Id, street, distance);
    }

    /// <summary>
    /// Drawn anew as a whole, since a new call has to take its place by distance.
    /// </summary>
    private void OnCallAdded(TaxiCallData call) => Refresh(taxi.GetCallsData());

    private void OnCallRemoved(uint id)
    {
        // While a call is taken or a ride is on, the other rows keep their state, so one can go by
        // itself.
        if (taxi.HasAppliedCall || taxi.HasActiveRide)
            View?.RemoveItem((int)id);
        else
            Refresh(taxi.GetCallsData()); // any of them can be taken again
    }

    /// <summary>While the list is open, a gamepad's buttons choose in it: who drives off and brakes by hand would give the call back.</summary>
    private void OnCallApplied(TaxiCallData call)
    {
        Refresh(taxi.GetCallsData());
        if (input.State.Device == InputDevice.Gamepad)
            Screen.Hide();
    }

    /// <summary>The question for the price stands in the same place.</summary>
    private void MakeRoom(Vector3 destination) => Screen.Hide();

    /// <summary>
    /// With call 7 taken, a click on 7 gives it back and a click on 9 does nothing; with none
    /// taken, a click asks for that call.
    /// </summary>
    private void OnItemClicked(int id)
    {
        if (taxi.HasActiveRide)
            return;

        if (!taxi.HasAppliedCall)
            taxi.RequestApplyCall((uint)id);
        else if (taxi.AppliedCallData.Id == id)
            taxi.CancelAppliedCall((uint)id);
    }
}
