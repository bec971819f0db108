using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Phone;

public sealed record PhoneStateMachineConfig
{
    public BankStateConfig BankStateConfig { get; init; } = new();

    /// <summary>For a phone in flight mode.</summary>
    public NotificationConfig AirModeEnabled { get; init; } = new() { NotificationType = ENotificationType.Warning, LocalizationKey = "_phoneOwnFlightMode" };
}

public sealed record BankStateConfig
{
    /// <summary>What was typed is no whole amount above 0.</summary>
    public NotificationConfig IncorrectAmount { get; init; } = Warn("_phoneBankIncorrectAmount");

    /// <summary>Why the player can't pay for such a thing.</summary>
    public IReadOnlyDictionary<ETransactionType, NotificationConfig> TransactionTypeNotifications { get; init; } =
        new Dictionary<ETransactionType, NotificationConfig>
        {
            [ETransactionType.House] = Warn("_phoneBankNoHouse"),
            [ETransactionType.Business] = Warn("_phoneBankNoBusiness"),
            [ETransactionType.Apartment] = Warn("_phoneBankNoApartment"),
        };

    private static NotificationConfig Warn(string key) => new() { NotificationType = ENotificationType.Warning, LocalizationKey = key };
}
