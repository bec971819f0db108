using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.RadialMenu;

/// <summary>The rings about a vehicle: one for who stands beside it, one for who sits inside.</summary>
public sealed class VehicleRadialMenuService(
    RadialMenuService menus, IVehicleInteractionService vehicles, VehicleOutsideRadialMenuButtonsHandler outside,
    VehicleInsideRadialMenuButtonsHandler inside) : IScopeStart
{
    public void OnScopeStart()
    {
        menus.AddSpecialInteractionHandler<VehicleTriggerMarker>(Open);
        vehicles.StateChanged += _ => menus.UnloadMenu();
    }

    private void Open(VehicleTriggerMarker marker)
    {
        if (marker.Vehicle is not { } vehicle || (vehicles.InVehicle && vehicles.Vehicle != vehicle))
            return;

        VehicleRadialMenuButtonsHandler buttons = vehicles.InVehicle ? inside : outside;
        buttons.SelectedVehicle = vehicle;
        menus.ShowMenu(buttons);
    }
}
