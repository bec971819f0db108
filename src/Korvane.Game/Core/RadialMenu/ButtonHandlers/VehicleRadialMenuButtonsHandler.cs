using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>A ring about a vehicle. While it is open the server tells whether the player may drive it.</summary>
public abstract class VehicleRadialMenuButtonsHandler(ILocalPlayerProvider players) : BaseRadialMenuButtonsHandler
{
    /// <summary>Set before the ring opens.</summary>
    public IVehicle? SelectedVehicle { get; set; }

    protected bool IsDriver { get; private set; }

    protected IPlayer? Player => players.Player;

    protected INetworkVehicleRadialMenuProvider? Provider => Player?.NetworkProviders.Get<INetworkVehicleInteractionProvider>();

    protected uint VehicleNetId => SelectedVehicle!.NetworkVehicle.NetId;

    public override void HandleOpen()
    {
        IsDriver = true; // nothing flickers for its owner
        Provider?.IsDriverResponseReceived += OnIsDriverResponse;
        Provider?.RequestIsDriver(VehicleNetId);
    }

    public override void HandleClose() => Provider?.IsDriverResponseReceived -= OnIsDriverResponse;

    private void OnIsDriverResponse(bool isDriver, uint vehicleNetId)
    {
        if (vehicleNetId != VehicleNetId || isDriver == IsDriver)
            return;

        IsDriver = isDriver;
        Refresh();
    }
}

public sealed class VehicleOutsideRadialMenuButtonsHandler(ILocalPlayerProvider players) : VehicleRadialMenuButtonsHandler(players)
{
    public override IEnumerable<ButtonViewData> GetButtons() =>
    [
        Ask(MaterialIconKind.CarKey, "_ringLock", EVehicleOutsideRadialMenuButtonType.Lock),
        Ask(MaterialIconKind.CarBack, "_ringBoot", EVehicleOutsideRadialMenuButtonType.InventoryLock),
        Ask(MaterialIconKind.CarInfo, "_ringPapers", EVehicleOutsideRadialMenuButtonType.DataSheet) with { KeepsOpen = false, IsInteractable = true },
        Ask(MaterialIconKind.Engine, "_ringHood", EVehicleOutsideRadialMenuButtonType.Hood),
    ];

    private ButtonViewData Ask(MaterialIconKind icon, string key, EVehicleOutsideRadialMenuButtonType what) => new(icon, key)
    {
        IsInteractable = IsDriver, KeepsOpen = true, Action = () => Provider?.RequestOutsideAction(VehicleNetId, what),
    };
}

public sealed class VehicleInsideRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles,
    CarControlsManager controls) : VehicleRadialMenuButtonsHandler(players)
{
    public override IEnumerable<ButtonViewData> GetButtons()
    {
        var isAtWheel = vehicles.Seat is { IsDriver: true };
        yield return new(MaterialIconKind.CarKey, "_ringLock")
        {
            IsInteractable = IsDriver, KeepsOpen = true,
            Action = () => Provider?.RequestInsideAction(VehicleNetId, EVehicleInsideRadialMenuButtonType.Lock),
        };
        yield return new(MaterialIconKind.CarInfo, "_ringPapers")
        {
            Action = () => Provider?.RequestInsideAction(VehicleNetId, EVehicleInsideRadialMenuButtonType.DataSheet),
        };
        yield return new(MaterialIconKind.CarLightHigh, "_ringLights") { IsInteractable = isAtWheel, KeepsOpen = true, Action = SelectedVehicle!.TurnLight };
        if (SelectedVehicle is not Car car)
            yield break;

        yield return new(MaterialIconKind.HazardLights, "_ringHazard") { IsInteractable = isAtWheel, KeepsOpen = true, Action = car.TurnHazard };
        if (isAtWheel && Player!.Possibility.HasPossibility(EPossibility.Spectate)) // only administrators may
            yield return new(MaterialIconKind.Tune, "_tuneTitle") { Action = () => controls.Open(car) };
    }
}
