/*
 * Runs the ring of somebody who sits in a vehicle. Some buttons send their own enum value to the
 * network provider through Request, others call the vehicle directly through AtWheel. On opening,
 * the base class asks the server about the driver, and buttons that depend on the seat go off at
 * once; Lock waits for the answer in OnIsDriverKnown.
 */
using Korvane.Game.Core.Jobs.Taxi;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using static Korvane.Game.Core.RadialMenu.ButtonHandlers.EVehicleInsideRadialMenuButtonType;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>For those who sit in the vehicle.</summary>
public sealed class VehicleInsideRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleDriverRadialMenuButtonsHandler(players, vehicles)
{
    protected override void AddActions()
    {
        Request(EVehicleInsideRadialMenuButtonType.Lock);
        Request(DataSheet);
        Add(Light, () => AtWheel(static vehicle => vehicle.TurnLight()));
        Add(Passengers, OpenPassengers);
        Add(Hazard, () => AtWheel(static vehicle => vehicle.TurnHazard()));
        Request(Emergency);
        Add<TaxiService>(Taxi, static taxi => taxi.ShowCallsView());
        Request(Drift, closes: true);
        // Tune comes from another enum, and its value 100 keeps it clear of the ids 1 to 8 of this
        // ring.
        Add<CarControlsManager>(EStaffRadialButton.Tune, controls => AtWheel(vehicle => controls.Open((Car)vehicle)));
    }

    protected override void OnHandleOpen()
    {
        // Has to stay, since the base class sends the driver request here; without it
        // OnIsDriverKnown wouldn't be called and Lock would stay on for everybody.
        base.OnHandleOpen();
        if (SelectedVehicle is { NetworkVehicle.HasFraction: true })
            Deactivate(DataSheet);
        if (IsAtWheel)
            return;

        // A passenger loses the ids 3, 5, 6 and 8 here, while Passengers and Taxi stay.
        foreach (var ofDriver in (ReadOnlySpan<EVehicleInsideRadialMenuButtonType>)[Light, Hazard, Emergency, Drift])
            Deactivate(ofDriver);
    }

    protected override void OnIsDriverKnown(bool isDriver)
    {
        if (!isDriver)
            Deactivate(EVehicleInsideRadialMenuButtonType.Lock);
    }

    private void Request(EVehicleInsideRadialMenuButtonType what, bool closes = false) => Add(what, () =>
    {
        // Checked at the press, because the player may have got out, or the vehicle may have gone,
        // while the ring was open.
        if (!Vehicles.InVehicle || SelectedVehicle is not { } vehicle)
            return;

        Provider?.RequestInsideAction(vehicle.NetworkVehicle.NetId, what);
        if (closes)
            Menus.UnloadMenu();
    });

    /// <summary>
    /// Tests the seat again at the press, since OnHandleOpen looked at it just once.
    /// </summary>
    private void AtWheel(Action<IVehicle> action)
    {
        if (IsAtWheel && SelectedVehicle is { } vehicle)
            action(vehicle);
    }

    private void OpenPassengers()
    {
        // With no vehicle the ring closes, and OpenSubMenu then does nothing, as it makes the same
        // check itself.
        if (SelectedVehicle is null)
            Menus.UnloadMenu();
        OpenSubMenu<VehiclePassengersRadialMenuButtonsHandler>();
    }
}
