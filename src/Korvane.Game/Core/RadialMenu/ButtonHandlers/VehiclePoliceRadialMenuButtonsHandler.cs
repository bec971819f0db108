/*
 * Sends requests to put a handcuffed person into the selected vehicle or to take one out.
 * OnHandleOpen turns off what can't be done at that moment, and the actions check the vehicle
 * again at the press. TakeOut acts directly for one person and opens a list of seats for more.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using static Korvane.Game.Core.RadialMenu.ButtonHandlers.EVehiclePoliceRadialMenuButtonType;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>Puts people in handcuffs into a police car, and takes them out.</summary>
public sealed class VehiclePoliceRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleRadialMenuButtonsHandler(players, vehicles)
{
    protected override void AddActions()
    {
        Add(PutIn, () =>
        {
            if (SelectedVehicle is { } vehicle)
                Provider?.RequestPoliceAction(vehicle.NetworkVehicle.NetId, PutIn);
            // Stands outside the check, so the ring closes even when the vehicle has gone and
            // nothing was sent.
            Menus.UnloadMenu();
        });
        Add(PutOut, TakeOut);
    }

    protected override void OnHandleOpen()
    {
        if (SelectedVehicle is not { } vehicle || !Vehicles.ContainsHandcuffed(vehicle, out _))
            Deactivate(PutOut);
        // The pattern also fails for a null player, so PutIn goes off then too.
        if (Player is not { SyncDataFromServer.IsConvoyer: true })
            Deactivate(PutIn);
    }

    private void TakeOut()
    {
        if (SelectedVehicle is not { } vehicle || !Vehicles.ContainsHandcuffed(vehicle, out var handcuffed))
            return;

        // With two in handcuffs the list opens and the choice is made there; with one, the entry
        // at 0 is the person to take out.
        if (handcuffed.Count > 1)
        {
            OpenSubMenu<VehiclePoliceHandcuffedPassengersRadialMenuButtonsHandler>();
            return;
        }

        Provider?.RequestPutOutHandcuffed(vehicle.NetworkVehicle.NetId, handcuffed[0].NetworkIdentity.NetId);
        Menus.UnloadMenu();
    }
}
