/*
 * Turns a vehicle's list of seats into a ring where a button id is an index into that list.
 * OnHandleOpen turns off the seats that can't be chosen, and Handle reads the seats again at the
 * press before it passes the player to Choose. Derived classes set what a choice does, and may
 * narrow which seats count through IsInteractable. One leads to the trade ring, the other takes
 * somebody in handcuffs out.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>A list of seats. An id is a place in the vehicle's own list of them.</summary>
public abstract class VehicleSeatsRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleRadialMenuButtonsHandler(players, vehicles)
{
    public override void Handle(int id)
    {
        // The list may have changed since the ring opened, so everything is tested anew. With four
        // seats the ids 0 to 3 are in range; 4, an empty seat or a missing vehicle all end in the
        // report below.
        if (SelectedVehicle is { } vehicle && vehicle.NetworkSeats.GetSeatsData() is var seats && id >= 0 && id < seats.Length
            && IsInteractable(vehicle, seats[id]) && vehicle.NetworkSeats.TryGetPlayer(seats[id].PlayerNetId, out var player))
        {
            Choose(vehicle, player);
            return;
        }

        Rings.ReportSeatLeft();
        Menus.UnloadMenu();
    }

    /// <summary>
    /// Stays empty because Handle takes ids as seats and doesn't look for registered actions.
    /// </summary>
    protected override void AddActions()
    {
    }

    protected override void OnHandleOpen()
    {
        if (SelectedVehicle is not { } vehicle)
            return;

        var seats = vehicle.NetworkSeats.GetSeatsData();
        // A seat that can't be chosen goes off in its place; skipping it in the count would shift
        // the ids that Handle uses as indexes.
        for (var id = 0; id < seats.Length; id++)
        {
            if (!IsInteractable(vehicle, seats[id]))
                Presenter.DeactivateViewButton(id);
        }
    }

    /// <summary>
    /// Leaves out seats without a state and the player's own. With no local player the id is
    /// compared with null, so no seat counts as their own.
    /// </summary>
    protected virtual bool IsInteractable(IVehicle vehicle, VehicleSeatData seat) =>
        seat.State != EVehicleSeatState.None && seat.PlayerNetId != Player?.NetworkIdentity.NetId;

    protected abstract void Choose(IVehicle vehicle, IPlayer player);
}

/// <summary>Who rides along.</summary>
public sealed class VehiclePassengersRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleSeatsRadialMenuButtonsHandler(players, vehicles)
{
    protected override void Choose(IVehicle vehicle, IPlayer player) => Rings.ShowPassengerTradeRadialMenu(vehicle, player);
}

/// <summary>Whom an officer takes out again.</summary>
public sealed class VehiclePoliceHandcuffedPassengersRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleSeatsRadialMenuButtonsHandler(players, vehicles)
{
    /// <summary>
    /// Somebody who hasn't finished getting in doesn't count. The state is tested first, so the
    /// player is looked up just for seats that pass.
    /// </summary>
    protected override bool IsInteractable(IVehicle vehicle, VehicleSeatData seat) =>
        seat.State == EVehicleSeatState.GotIn && base.IsInteractable(vehicle, seat)
        && vehicle.NetworkSeats.TryGetPlayer(seat.PlayerNetId, out var player) && player.SyncDataFromServer.IsHandcuffed;

    protected override void Choose(IVehicle vehicle, IPlayer player)
    {
        // The network id of the player goes out rather than the seat index, so the request names
        // the person and not the place.
        Vehicles.RequestPutOutHandcuffed(vehicle.NetworkVehicle.NetId, player.NetworkIdentity.NetId);
        Menus.UnloadMenu();
    }
}
