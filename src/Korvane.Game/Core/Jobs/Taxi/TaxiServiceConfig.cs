using Korvane.Game.UI.Notification;
using Quillon.Assets;

namespace Korvane.Game.Core.Jobs.Taxi;

public sealed record TaxiServiceConfig
{
    /// <summary>Of any car that can be a taxi.</summary>
    public const int LeastSeats = 4;

    public NotificationConfig ActiveCallCancelled { get; init; } = new();
    public NotificationConfig RideStarted { get; init; } = new();
    public NotificationConfig RideFinished { get; init; } = new();

    /// <summary>Stands where the driver has to stop.</summary>
    public AssetReference TriggerVisualPrefab { get; init; }
}
