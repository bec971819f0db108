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
public sealed class VehicleRadialMenuService : IScopeStart, IDisposable
{
    private readonly RadialMenuService _menus;
    private readonly RadialMenuHandlerContainer _handlers;
    private readonly IVehicleInteractionService _vehicles;
    private readonly INotificationService _notices;
    private VehicleRadialMenuServiceConfig _config = new();

    public VehicleRadialMenuService(RadialMenuService menus, RadialMenuHandlerContainer handlers, IVehicleInteractionService vehicles,
        INotificationService notices, IConfigService configs)
    {
        (_menus, _handlers, _vehicles, _notices) = (menus, handlers, vehicles, notices);
        configs.GetOnGameScopeLoaded<VehicleRadialMenuServiceConfig>(config => _config = config);
    }

    public void OnScopeStart()
    {
        _menus.AddSpecialInteractionHandler<VehicleTriggerMarker>(Open);
        _vehicles.StateChanged += OnStateChanged;
    }

    public void Dispose() => _vehicles.StateChanged -= OnStateChanged;

    public void OpenRadialMenu<T>(IVehicle vehicle) where T : VehicleRadialMenuButtonsHandler
    {
        if (TryPrepare<T>(vehicle))
            _menus.ShowMenu(typeof(T), vehicle);
    }

    public void OpenSubMenu<T>(IVehicle vehicle) where T : VehicleRadialMenuButtonsHandler
    {
        if (TryPrepare<T>(vehicle))
            _menus.ShowSubMenu<T, IVehicle>(vehicle);
    }

    public void ShowPassengerTradeRadialMenu(IVehicle vehicle, IPlayer passenger)
    {
        if (!_handlers.TryGetHandler<VehiclePassengerTradeRadialMenuButtonsHandler>(out var handler))
            return;

        handler.SetContext(vehicle, passenger);
        _menus.ShowSubMenu<VehiclePassengerTradeRadialMenuButtonsHandler, IVehicle>(vehicle);
    }

    public void ReportSeatLeft() => _notices.AddNotification(_config.SomethingHasGoneWrong);

    private bool TryPrepare<T>(IVehicle vehicle) where T : VehicleRadialMenuButtonsHandler
    {
        if (!_handlers.TryGetHandler<T>(out var handler))
            return false;

        handler.SetContext(vehicle);
        return true;
    }

    private void Open(VehicleTriggerMarker marker)
    {
        if (marker.Vehicle is not { } vehicle)
            return;

        if (!_vehicles.InVehicle)
            OpenRadialMenu<VehicleOutsideRadialMenuButtonsHandler>(vehicle);
        else if (_vehicles.Vehicle == vehicle)
            OpenRadialMenu<VehicleInsideRadialMenuButtonsHandler>(vehicle);
    }

    private void OnStateChanged(IState state) => _menus.UnloadMenu();
}
