/*
 * Opens the rings about a vehicle, either from its trigger marker or when other code asks for one
 * by its handler type. Each way in fetches the handler, gives it the vehicle as context and only
 * then shows the menu. A change of the player's vehicle state unloads the menu.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.UI.Notification;
using Quillon.Scopes;

namespace Korvane.Game.Core.Vehicle.RadialMenu;

/// <summary>The rings about a vehicle: one for who stands beside it, one for who sits inside, and those that they lead to.</summary>
public sealed class VehicleRadialMenuService(RadialMenuService menus, RadialMenuHandlerContainer handlers,
    IVehicleInteractionService vehicles, INotificationService notices, GameConfig<VehicleRadialMenuServiceConfig> config)
    : IScopeStart, IDisposable
{
    public void OnScopeStart()
    {
        menus.AddSpecialInteractionHandler<VehicleTriggerMarker>(Open);
        vehicles.StateChanged += OnStateChanged;
    }

    public void Dispose() => vehicles.StateChanged -= OnStateChanged;

    /// <summary>
    /// Does nothing when no handler of this type is registered.
    /// </summary>
    public void OpenRadialMenu<T>(IVehicle vehicle) where T : VehicleRadialMenuButtonsHandler
    {
        if (TryPrepare<T>(vehicle))
            menus.ShowMenu(typeof(T), vehicle);
    }

    public void OpenSubMenu<T>(IVehicle vehicle) where T : VehicleRadialMenuButtonsHandler
    {
        if (TryPrepare<T>(vehicle))
            menus.ShowSubMenu<T, IVehicle>(vehicle);
    }

    public void ShowPassengerTradeRadialMenu(IVehicle vehicle, IPlayer passenger)
    {
        if (!handlers.TryGetHandler<VehiclePassengerTradeRadialMenuButtonsHandler>(out var handler))
            return;

        // This ring needs the passenger as well as the vehicle, so it can't go through TryPrepare,
        // which hands over the vehicle alone.
        handler.SetContext(vehicle, passenger);
        menus.ShowSubMenu<VehiclePassengerTradeRadialMenuButtonsHandler, IVehicle>(vehicle, about: passenger);
    }

    public void ReportSeatLeft() => notices.AddNotification(config.Value.SomethingHasGoneWrong);

    public void Repair(Car car)
    {
        car.Controller.Repair();
        notices.AddNotification(config.Value.Repaired);
    }

    private bool TryPrepare<T>(IVehicle vehicle) where T : VehicleRadialMenuButtonsHandler
    {
        if (!handlers.TryGetHandler<T>(out var handler))
            return false;

        handler.SetContext(vehicle);
        return true;
    }

    private void Open(VehicleTriggerMarker marker)
    {
        if (marker.Vehicle is not { } vehicle)
            return;

        // Somebody who sits in one vehicle and triggers the marker of another gets no ring at all.
        if (!vehicles.InVehicle)
            OpenRadialMenu<VehicleOutsideRadialMenuButtonsHandler>(vehicle);
        else if (vehicles.Vehicle == vehicle)
            OpenRadialMenu<VehicleInsideRadialMenuButtonsHandler>(vehicle);
    }

    /// <summary>
    /// Which ring fits depends on whether the player is inside, so one opened before the change
    /// could be the wrong one.
    /// </summary>
    private void OnStateChanged(IState state) => menus.UnloadMenu();
}
