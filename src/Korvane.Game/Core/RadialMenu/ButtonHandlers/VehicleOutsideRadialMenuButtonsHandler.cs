/*
 * Runs the ring of somebody who stands beside a vehicle. Each button goes through InReach, which
 * checks at the press that the player is on foot, the vehicle still exists and the distance is
 * short enough. Most then send their enum value to the network provider; others open a sub-ring,
 * ask a service or just close the ring. Buttons go off in two steps: by the kind of vehicle on
 * opening, and by faction and driver when the server has answered.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Service;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using static Korvane.Game.Core.RadialMenu.ButtonHandlers.EVehicleOutsideRadialMenuButtonType;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>For who stands beside the vehicle.</summary>
public sealed class VehicleOutsideRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleDriverRadialMenuButtonsHandler(players, vehicles)
{
    /// <summary>Metres from the middle of the vehicle.</summary>
    public const float Reach = 10;

    protected override void AddActions()
    {
        Request(EVehicleOutsideRadialMenuButtonType.Lock);
        Request(DataSheet, closes: true);
        Add(Repair, () => InReach(vehicle =>
        {
            if (vehicle is not Car car)
                return;

            // The repair is started here first and then reported through the provider with the
            // same id, so both calls are needed.
            Rings.Repair(car);
            Provider?.RequestOutsideAction(car.NetworkVehicle.NetId, Repair); // for everybody else
        }));
        Request(Refuel);
        Request(EVehicleOutsideRadialMenuButtonType.Inventory, closes: true);
        Request(InventoryLock);
        Add(Sell, () => InReach(vehicle => Ask<VehicleOwnershipService>(service => service.ShowSellView(vehicle))));
        Request(StartFractionWork, closes: true);
        // The vehicle is ignored because OpenSubMenu reads SelectedVehicle itself; InReach serves
        // just as the check.
        Add(FractionPolice, () => InReach(_ => OpenSubMenu<VehiclePoliceRadialMenuButtonsHandler>()));
        Add(FractionArmi, () => InReach(_ => Menus.UnloadMenu()));
        Add(FractionMedic, () => InReach(_ => Menus.UnloadMenu()));
        Request(Hood);
        Request(PutUpright, closes: true);
    }

    protected override void OnHandleOpen()
    {
        base.OnHandleOpen();
        // Null isn't a Car either, so both buttons also go off when the vehicle has gone.
        if (SelectedVehicle is Car)
            return;

        Deactivate(Hood);
        Deactivate(Repair);
    }

    protected override void OnIsDriverKnown(bool isDriver)
    {
        // Applies to drivers too, so it stands before the early return. With a faction vehicle a
        // driver loses InventoryLock and DataSheet, and anybody else loses Lock and Hood as well.
        if (SelectedVehicle is { NetworkVehicle.HasFraction: true })
        {
            Deactivate(InventoryLock);
            Deactivate(DataSheet);
        }

        if (isDriver)
            return;

        Deactivate(EVehicleOutsideRadialMenuButtonType.Lock);
        Deactivate(InventoryLock);
        Deactivate(Hood);
    }

    private void Request(EVehicleOutsideRadialMenuButtonType what, bool closes = false) => Add(what, () => InReach(vehicle =>
    {
        // Closing the ring first doesn't lose the vehicle, which InReach has already handed over
        // as an argument.
        if (closes)
            Menus.UnloadMenu();
        Provider?.RequestOutsideAction(vehicle.NetworkVehicle.NetId, what);
    }));

    /// <summary>
    /// The limit itself is out of reach: at 9.9 metres the action runs, at exactly 10 it doesn't. A
    /// press that fails a check does nothing and leaves the ring open.
    /// </summary>
    private void InReach(Action<IVehicle> action)
    {
        if (!Vehicles.InVehicle && SelectedVehicle is { } vehicle && Player is { } player
            && Vector3.Distance(player.Position, vehicle.Transform.Position) < Reach)
            action(vehicle);
    }
}
