using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Notices;
using Korvane.LocalWorld.Players;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Doors, boot and bonnet, for those who may drive the vehicle and stand beside it or sit inside.</summary>
public sealed class VehicleLocks
{
    public void Toggle(WorldPlayer player, WorldVehicle vehicle, EVehicleOutsideRadialMenuButtonType what)
    {
        if (!vehicle.IsInReach(player))
            return;

        if (!vehicle.MayBeDrivenBy(player))
        {
            player.Notify(ENotificationType.Warning, "_vehicleNotYours");
            return;
        }

        var state = vehicle.State;
        switch (what)
        {
            case EVehicleOutsideRadialMenuButtonType.Lock:
                state.Server.IsLocked = !state.IsLocked;
                player.Notify(ENotificationType.Log, state.IsLocked ? "_vehicleLocked" : "_vehicleUnlocked");
                break;
            case EVehicleOutsideRadialMenuButtonType.InventoryLock:
                state.Server.IsInventoryLocked = !state.IsInventoryLocked;
                break;
            case EVehicleOutsideRadialMenuButtonType.Hood:
                state.Server.IsHoodLocked = !state.IsHoodLocked;
                break;
        }
    }
}
