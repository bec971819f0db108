using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Inventory;

/// <summary>What players read when something can't be done with a thing, and how containers are called.</summary>
public sealed record InventoryServiceConfig
{
    public NotificationConfig WrongWeaponTypeNotification { get; init; } = Warning("_weaponTypeTaken");
    public NotificationConfig NoSpaceNotification { get; init; } = Warning("_bagFull");
    public NotificationConfig CannotStoreInPlayerInventoryNotification { get; init; } = Warning("_cannotStoreHere");
    public NotificationConfig CannotStoreInExternalInventoryNotification { get; init; } = Warning("_cannotStoreHere");
    public NotificationConfig PersonalItemNotification { get; init; } = Warning("_personalItem");
    public NotificationConfig OnlyWeaponsNotification { get; init; } = Warning("_onlyWeapons");
    public NotificationConfig InventoryNotAvailable { get; init; } = Warning("_bagNotAvailable");
    public NotificationConfig WrongGenderClothesNotification { get; init; } = Warning("_wrongGender");

    public IReadOnlyDictionary<EExternalInventoryType, string> ExternalInventoryTypeNames { get; init; } = new Dictionary<EExternalInventoryType, string>
    {
        [EExternalInventoryType.Car] = "_storeCar",
        [EExternalInventoryType.Fraction] = "_storeFaction",
        [EExternalInventoryType.RealEstate] = "_storeHouse",
    };

    /// <summary>For vests of a service, by the first feature that would do.</summary>
    public IReadOnlyDictionary<EFractionFeature, NotificationConfig> ArmorRestrictionNotifications { get; init; } =
        new Dictionary<EFractionFeature, NotificationConfig>
        {
            [EFractionFeature.Police] = Warning("_vestOfPolice"),
            [EFractionFeature.Army] = Warning("_vestOfArmy"),
        };

    private static NotificationConfig Warning(string key) => new() { NotificationType = ENotificationType.Warning, LocalizationKey = key };
}
