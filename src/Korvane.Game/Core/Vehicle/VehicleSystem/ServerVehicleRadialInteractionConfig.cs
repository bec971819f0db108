/*
 * Pairs each outcome of a request about a vehicle with the notification that answers it. Refusals
 * and failures default to a warning, changes that were carried out to a log. The setters are
 * init-only, so another answer is chosen while the object is built or in a copy made by a with
 * expression, and whatever is left out keeps its default.
 */
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>What a server answers to whoever wants something of a vehicle.</summary>
public sealed record ServerVehicleRadialInteractionConfig
{
    public NotificationConfig YouAreTooFarAway { get; init; } = NotificationConfig.Warning("_tooFarAway");
    public NotificationConfig AccessDenied { get; init; } = NotificationConfig.Warning("_vehicleNotYours");
    /// <summary>
    /// Reports a change that was carried out, as Unlocked does, hence a log; a refusal for want of
    /// rights is AccessDenied.
    /// </summary>
    public NotificationConfig Locked { get; init; } = NotificationConfig.Log("_vehicleLocked");
    public NotificationConfig Unlocked { get; init; } = NotificationConfig.Log("_vehicleUnlocked");
    public NotificationConfig TrunkOpened { get; init; } = NotificationConfig.Log("_vehicleTrunkOpened");
    public NotificationConfig TrunkClosed { get; init; } = NotificationConfig.Log("_vehicleTrunkClosed");
    public NotificationConfig HoodOpened { get; init; } = NotificationConfig.Log("_vehicleHoodOpened");
    public NotificationConfig HoodClosed { get; init; } = NotificationConfig.Log("_vehicleHoodClosed");

    /// <summary>Before something can be done below it.</summary>
    public NotificationConfig HoodIsClosed { get; init; } = NotificationConfig.Warning("_vehicleHoodIsClosed");

    public NotificationConfig FuelSourceNotFound { get; init; } = NotificationConfig.Warning("_fuelNoCan");
    public NotificationConfig SeatIsOccupied { get; init; } = NotificationConfig.Warning("_vehicleSeatTaken");

    /// <summary>Nobody is put behind a wheel against their will.</summary>
    public NotificationConfig IsDriverSeat { get; init; } = NotificationConfig.Warning("_vehicleOnlyDriverSeat");

    /// <summary>
    /// The default key is narrower than the property's name: it shows the text for a vehicle that
    /// is gone.
    /// </summary>
    public NotificationConfig SomethingHasGoneWrong { get; init; } = NotificationConfig.Warning("_vehicleGone");
    public NotificationConfig DriftModeEnabled { get; init; } = NotificationConfig.Log("_vehicleDriftOn");
    public NotificationConfig DriftModeDisabled { get; init; } = NotificationConfig.Log("_vehicleDriftOff");
}
