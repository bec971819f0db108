using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Player.Hunger;

/// <summary>How fast people get hungry. Only servers count.</summary>
public sealed record HungerConfig
{
    /// <summary>Newcomers have other worries.</summary>
    public int PlayerLevelToUseHunger { get; init; } = 3;

    public int MaxSatiety { get; init; } = 100;
    public float DecreaseDelaySeconds { get; init; } = 60;
    public int DecreaseAmount { get; init; } = 1;

    /// <summary>Health that an empty stomach costs each time.</summary>
    public int HpDamageOnEmpty { get; init; } = 1;

    public float NotificationIntervalSeconds { get; init; } = 2400;

    public NotificationConfig PlayerIsHungryNotification { get; init; } = NotificationConfig.Warning("_notificationsHungry");
}
