using Korvane.Game.Meta.Shared;
using Korvane.Game.UI.Notification;
using Quillon.Assets;

namespace Korvane.Game.Meta.Fraction.Army;

public sealed record ArmyGuardServiceConfig
{
    public string GroupName { get; init; } = "Army sentinel";
    public AssetReference TriggerPrefab { get; init; }
    public TriggerData[] GuardPoints { get; init; } = [];
    public NotificationConfig GuardConfirmedNotification { get; init; } = new();

    /// <summary>What is said at the end, for each reason that is worth a word.</summary>
    public IReadOnlyDictionary<EGuardStopReason, NotificationConfig> GuardStopNotifications { get; init; } =
        new Dictionary<EGuardStopReason, NotificationConfig>();
}
