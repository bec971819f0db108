/*
 * Makes warnings about missing money by mapping a balance type to a localization key, or, with
 * CreateAny, from a key that names no balance.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.UI.Notification;

/// <summary>Says where the money is missing.</summary>
public static class NotEnoughMoneyNotifications
{
    public static NotificationData Create(EBalanceType balanceType) => Create(KeyOf(balanceType));

    public static NotificationData CreateAny() => Create("_notificationsNotEnoughMoney");

    /// <summary>
    /// Types other than Bank and Phone read as cash, so a new one needs its own line here.
    /// </summary>
    public static string KeyOf(EBalanceType balance) => balance switch
    {
        EBalanceType.Bank => "_notificationsNotEnoughBankMoney",
        EBalanceType.Phone => "_notificationsNotEnoughPhoneMoney",
        _ => "_notificationsNotEnoughCash",
    };

    private static NotificationData Create(string key) => new(ENotificationType.Warning, key, isLocalized: true);
}
