using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Vehicle.RadialMenu;

public sealed record VehicleRadialMenuServiceConfig
{
    /// <summary>Said when somebody has left the seat that was chosen.</summary>
    public NotificationConfig SomethingHasGoneWrong { get; init; } = NotificationConfig.Warning("_ringSeatLeft");

    public NotificationConfig Repaired { get; init; } = NotificationConfig.Log("_vehicleRepaired");
}
