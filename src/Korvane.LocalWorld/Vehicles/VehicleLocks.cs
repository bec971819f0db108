/*
 * Turns the lock, the inventory lock or the hood lock of a vehicle the other way, for a player in
 * reach who may drive it, and tells them how it stands. Toggle checks reach first, then the right,
 * then the button, and ignores other buttons. IsMeant keeps two people who press at nearly the
 * same time from undoing each other.
 */
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Doors, boot and bonnet, for those who may drive the vehicle and stand beside it or sit inside.</summary>
public sealed class VehicleLocks(ServerVehicleRadialInteractionConfig answers, Clock time)
{
    public void Toggle(WorldPlayer player, WorldVehicle vehicle, EVehicleOutsideRadialMenuButtonType what)
    {
        var state = vehicle.State;
        if (!vehicle.IsInReach(player))
        {
            player.Notify(answers.YouAreTooFarAway.CreateData());
        }
        else if (!vehicle.MayBeDrivenBy(player))
        {
            player.Notify(answers.AccessDenied.CreateData());
        }
        else if (what == EVehicleOutsideRadialMenuButtonType.Lock)
        {
            // LockedBy is set on unlocking as well, so it names whoever last turned the lock.
            if (IsMeant(player, vehicle, what))
                (state.Server.IsLocked, vehicle.LockedBy) = (!state.IsLocked, player.CharacterId);
            player.Notify((state.IsLocked ? answers.Locked : answers.Unlocked).CreateData());
        }
        else if (what == EVehicleOutsideRadialMenuButtonType.InventoryLock)
        {
            if (IsMeant(player, vehicle, what))
                state.Server.IsInventoryLocked = !state.IsInventoryLocked;
            player.Notify((state.IsInventoryLocked ? answers.TrunkClosed : answers.TrunkOpened).CreateData());
        }
        else if (what == EVehicleOutsideRadialMenuButtonType.Hood)
        {
            if (IsMeant(player, vehicle, what))
                state.Server.IsHoodLocked = !state.IsHoodLocked;
            player.Notify((state.IsHoodLocked ? answers.HoodClosed : answers.HoodOpened).CreateData());
        }
    }

    /// <summary>Else somebody else was faster, and it is as they want it already.</summary>
    private bool IsMeant(WorldPlayer player, WorldVehicle vehicle, EVehicleOutsideRadialMenuButtonType what)
    {
        // If one locks the car and another presses before having seen that, the second press
        // changes nothing and is answered with "locked". A second press by the same character
        // always counts.
        if (vehicle.Toggled.TryGetValue(what, out var last) && last.Character != player.CharacterId && !player.HasSeen(last.At))
            return false;

        // Only presses that count are noted, so the time stays that of the last real change.
        vehicle.Toggled[what] = (player.CharacterId, time.WallTime);
        return true;
    }
}
