/*
 * Holds the localization keys of the inventory's warnings and container names, with defaults that
 * an initializer can replace one by one. ExplainNoSpace picks among three of them: it asks the
 * inventory by how much the item would exceed the weight, and only when that isn't above 0 does it
 * blame the lack of room. An excess of 3 gives the heavy warning with "3" as its parameter; an
 * excess of 0 gives the full bag or the full store, depending on whether the inventory is an
 * IPlayerInventory.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.Game.UI.Notification;

namespace Korvane.Game.Core.Inventory;

/// <summary>What players read when something can't be done with a thing, and how containers are called.</summary>
public sealed record InventoryServiceConfig
{
    public NotificationConfig WrongWeaponTypeNotification { get; init; } = NotificationConfig.Warning("_weaponTypeTaken");
    public NotificationConfig NoSpaceNotification { get; init; } = NotificationConfig.Warning("_notificationsBagFull");
    public NotificationConfig StoreFullNotification { get; init; } = NotificationConfig.Warning("_storeFull");
    /// <summary>
    /// Its text takes one parameter, the excess in kilograms that ExplainNoSpace fills in.
    /// </summary>
    public NotificationConfig TooHeavyNotification { get; init; } = NotificationConfig.Warning("_notificationsTooHeavy");
    public NotificationConfig CannotStoreInPlayerInventoryNotification { get; init; } = NotificationConfig.Warning("_cannotStoreHere");
    public NotificationConfig CannotStoreInExternalInventoryNotification { get; init; } = NotificationConfig.Warning("_cannotStoreHere");
    public NotificationConfig PersonalItemNotification { get; init; } = NotificationConfig.Warning("_personalItem");
    public NotificationConfig OnlyWeaponsNotification { get; init; } = NotificationConfig.Warning("_onlyWeapons");
    public NotificationConfig InventoryNotAvailable { get; init; } = NotificationConfig.Warning("_bagNotAvailable");
    public NotificationConfig WrongGenderClothesNotification { get; init; } = NotificationConfig.Warning("_wrongGender");

    /// <summary>
    /// Has a name for each value of the enum, so a new kind of container needs its entry here too.
    /// Setting the property replaces the whole dictionary; these entries aren't merged into the new
    /// one.
    /// </summary>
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
            [EFractionFeature.Police] = NotificationConfig.Warning("_vestOfPolice"),
            [EFractionFeature.Army] = NotificationConfig.Warning("_vestOfArmy"),
        };

    /// <summary>Why something doesn't go into a bag or a store, and what helps.</summary>
    public NotificationData ExplainNoSpace(IInventory inventory, ItemData item) => inventory.CalculateExcess(item) is > 0 and var kilograms
        ? TooHeavyNotification.CreateDataWithOverloadParameters([$"{kilograms}"])
        : (inventory is IPlayerInventory ? NoSpaceNotification : StoreFullNotification).CreateData();
}
