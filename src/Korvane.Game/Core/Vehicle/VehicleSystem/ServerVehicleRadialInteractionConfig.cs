using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>What a server answers to whoever wants something of a vehicle.</summary>
public sealed record ServerVehicleRadialInteractionConfig
{
    public NotificationConfig YouAreTooFarAway { get; init; } = Warn("_tooFarAway");
    public NotificationConfig AccessDenied { get; init; } = Warn("_vehicleNotYours");
    public NotificationConfig Locked { get; init; } = Tell("_vehicleLocked");
    public NotificationConfig Unlocked { get; init; } = Tell("_vehicleUnlocked");
    public NotificationConfig TrunkOpened { get; init; } = Tell("_vehicleTrunkOpened");
    public NotificationConfig TrunkClosed { get; init; } = Tell("_vehicleTrunkClosed");
    public NotificationConfig HoodOpened { get; init; } = Tell("_vehicleHoodOpened");
    public NotificationConfig HoodClosed { get; init; } = Tell("_vehicleHoodClosed");

    /// <summary>Before something can be done below it.</summary>
    public NotificationConfig HoodIsClosed { get; init; } = Warn("_vehicleHoodIsClosed");

    public NotificationConfig FuelSourceNotFound { get; init; } = Warn("_fuelNoCan");
    public NotificationConfig SeatIsOccupied { get; init; } = Warn("_vehicleSeatTaken");

    /// <summary>Nobody is put behind a wheel against their will.</summary>
    public NotificationConfig IsDriverSeat { get; init; } = Warn("_vehicleOnlyDriverSeat");

    public NotificationConfig SomethingHasGoneWrong { get; init; } = Warn("_vehicleGone");
    public NotificationConfig DriftModeEnabled { get; init; } = Tell("_vehicleDriftOn");
    public NotificationConfig DriftModeDisabled { get; init; } = Tell("_vehicleDriftOff");

    private static NotificationConfig Tell(string key) => new() { NotificationType = ENotificationType.Log, LocalizationKey = key };
    private static NotificationConfig Warn(string key) => new() { NotificationType = ENotificationType.Warning, LocalizationKey = key };
}
