/*
 * Gives the vehicle rings their shared state and helpers, and adds a driver check for the rings
 * that need one. SetContext stores the vehicle before a ring opens, and derived handlers read it
 * through SelectedVehicle. The driver class sends a request on opening, listens for the answer and
 * passes it to OnIsDriverKnown; closing the ring ends the wait.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.RadialMenu;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.LocalPlayerProvider;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>A ring about a vehicle.</summary>
public abstract class VehicleRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles) : BaseRadialMenuButtonsHandler
{
    private IVehicle? _selectedVehicle; // kept after the ring has closed

    protected IVehicleInteractionService Vehicles => vehicles;
    protected VehicleRadialMenuService Rings => Get<VehicleRadialMenuService>();
    protected IPlayer? Player => players.Player;
    /// <summary>
    /// Looked up at each use, and null without a local player, so callers use it with a null check.
    /// </summary>
    protected INetworkVehicleRadialMenuProvider? Provider => Player?.NetworkProviders.Get<INetworkVehicleInteractionProvider>();
    /// <summary>
    /// Tells where the local player sits; the server's answer about the driver is a separate test.
    /// </summary>
    protected bool IsAtWheel => vehicles is { InVehicle: true, Seat.IsDriver: true };

    /// <summary>Null once the vehicle has gone.</summary>
    protected IVehicle? SelectedVehicle => _selectedVehicle is { Transform.Object.IsDestroyed: false } vehicle ? vehicle : null;

    public void SetContext(IVehicle vehicle) => _selectedVehicle = vehicle;

    protected void OpenSubMenu<T>() where T : VehicleRadialMenuButtonsHandler
    {
        if (SelectedVehicle is { } vehicle)
            Rings.OpenSubMenu<T>(vehicle);
    }

    /// <summary>
    /// The button enums have different underlying types, byte or int, so the value is converted to
    /// the int that the presenter takes.
    /// </summary>
    protected void Deactivate(Enum button) => Presenter.DeactivateViewButton(Convert.ToInt32(button, provider: null));
}

/// <summary>A ring with things that only a driver may do. While it is open the server tells whether the player is one.</summary>
public abstract class VehicleDriverRadialMenuButtonsHandler(ILocalPlayerProvider players, IVehicleInteractionService vehicles)
    : VehicleRadialMenuButtonsHandler(players, vehicles)
{
    /// <summary>
    /// Keeps the very provider that was subscribed to, because Provider may give another one by the
    /// time the ring closes.
    /// </summary>
    private INetworkVehicleRadialMenuProvider? _asked; // null while nobody waits for the answer
    private uint _requestedVehicleNetId;

    protected override void OnHandleOpen()
    {
        // Drops a subscription left from an earlier opening, so one answer can't be handled twice.
        OnHandleClose();
        if (SelectedVehicle is not { } vehicle || Provider is not { } provider)
            return;

        _requestedVehicleNetId = vehicle.NetworkVehicle.NetId;
        _asked = provider;
        // The id, the field and the subscription are all set before the request goes out, so even
        // an answer that comes at once is handled.
        provider.IsDriverResponseReceived += OnIsDriverResponse;
        provider.RequestIsDriver(_requestedVehicleNetId);
    }

    protected override void OnHandleClose()
    {
        _asked?.IsDriverResponseReceived -= OnIsDriverResponse;
        _asked = null;
    }

    /// <summary>
    /// Called at most once for each opening, and not at all if the ring closes before the answer.
    /// </summary>
    protected abstract void OnIsDriverKnown(bool isDriver);

    private void OnIsDriverResponse(bool isDriver, uint vehicleNetId)
    {
        // An answer about another vehicle is passed over and the wait goes on: after asking about
        // 7, one about 5 changes nothing.
        if (vehicleNetId != _requestedVehicleNetId)
            return;

        OnHandleClose();
        OnIsDriverKnown(isDriver);
    }
}
