using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Meta.Phone;

public sealed record PhoneStateMachineConfig
{
    public BankStateConfig BankStateConfig { get; init; } = new();

    /// <summary>For a phone in flight mode.</summary>
    public NotificationConfig AirModeEnabled { get; init; } = NotificationConfig.Warning("_phoneOwnFlightMode");
}

public sealed record BankStateConfig
{
    /// <summary>What was typed is no whole amount above 0.</summary>
    public NotificationConfig IncorrectAmount { get; init; } = NotificationConfig.Warning("_phoneBankIncorrectAmount");

    /// <summary>Why the player can't pay for such a thing.</summary>
    public IReadOnlyDictionary<ETransactionType, NotificationConfig> TransactionTypeNotifications { get; init; } =
        new Dictionary<ETransactionType, NotificationConfig>
        {
            [ETransactionType.House] = NotificationConfig.Warning("_phoneBankNoHouse"),
            [ETransactionType.Business] = NotificationConfig.Warning("_phoneBankNoBusiness"),
            [ETransactionType.Apartment] = NotificationConfig.Warning("_phoneBankNoApartment"),
        };
}
