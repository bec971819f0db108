/*
 * Keeps the inventory's words in one table that InventoryContent passes on as its Texts. An entry
 * has its key first, then the English and the Russian wording. Other code names a text by its key
 * alone, as the gallery does when it titles the boot with "_storeCar", so the compiler won't
 * notice when a key is renamed on one side only.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Inventory;

/// <summary>
/// The blank lines part messages about storing, the boot, the use of items, the bag and its stores,
/// and the words for using an item. They are there for the reader; the list itself is flat.
/// </summary>
internal static class InventoryTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_storeFull", "No room in there.", "Там нет места."),
        new("_personalItem", "It belongs to somebody else.", "Это чужая личная вещь."),
        new("_cannotStoreHere", "It can't be kept there.", "Сюда это не положить."),
        new("_bagTooMuchAbout", "Enough of your things are lying about. Pick some up first.", "Ваших вещей вокруг уже хватает. Сначала что-нибудь подберите."),
        new("_thingGone", "It's no longer there.", "Этого там уже нет."),

        new("_bootLocked", "The boot is locked.", "Багажник заперт."),
        new("_bootOfNobody", "This car belongs to the street. Nothing stays in its boot.", "Это общая машина. В её багажнике ничего не хранят."),

        new("_foodUnavailable", "Not hungry right now.", "Сейчас не до еды."),
        new("_healed", "Better already.", "Уже лучше."),
        new("_healUnavailable", "That won't help right now.", "Сейчас это не поможет."),
        new("_cashTaken", "{0} taken out.", "Взято {0}."),
        new("_fuelNoVehicle", "Stand beside a vehicle first.", "Сначала подойдите к машине."),
        new("_fuelNoCan", "Bring a petrol can, or drive up to a station.", "Нужна канистра. Или доезжайте до заправки."),
        new("_fuelNoBrick", "Bring a charging brick, or drive up to a station that charges.", "Нужен зарядный кирпич. Или доезжайте до заправки с зарядкой."),
        new("_fuelWrongCan", "This vehicle runs on something else.", "Этой машине нужно другое топливо."),
        new("_fuelFull", "Nothing more fits in.", "Больше не войдёт."),
        new("_fuelFilled", "{0}\u00A0L poured in.", "Залито {0}\u00A0л."),
        new("_fuelCharged", "{0}\u00A0kWh charged.", "Заряжено {0}\u00A0кВт·ч."),
        new("_noAmmo", "No rounds for it in the bag.", "В сумке нет таких патронов."),
        new("_offerPickUp", "Pick up", "Поднять"),

        new("_bagTitle", "Bag", "Сумка"),
        new("_bagAll", "All", "Всё"),
        new("_bagFood", "Food", "Еда"),
        new("_bagClothes", "Clothes", "Одежда"),
        new("_bagOther", "Other", "Прочее"),
        new("_bagWear", "Put on", "Надеть"),
        new("_bagDrop", "Drop", "Выложить"),
        new("_bagCarry", "Take along, put down", "Взять, положить"),
        new("_bagWeapons", "Weapons", "Оружие"),
        new("_bagCancel", "Cancel", "Отмена"),
        new("_bagSplit", "Split", "Разделить"),
        new("_bagAtHand", "Keep at hand", "Держать под рукой"),
        new("_bagPutAway", "Put into the bag", "Убрать в сумку"),
        new("_bagNotAvailable", "You can't reach your bag right now.", "Сейчас до сумки не дотянуться."),
        new("_inventorySortFormat", "Sort {0}", "Разложить {0}"),
        new("_inventorySortByWeight", "by weight", "по весу"),
        new("_inventorySortByCount", "by amount", "по количеству"),
        new("_inventorySortByCategory", "by kind", "по видам"),
        new("_weaponTypeTaken", "You have one of that type at hand already.", "Под рукой уже есть такое оружие."),
        new("_onlyWeapons", "Only weapons go there.", "Сюда — только оружие."),
        new("_wrongGender", "It doesn't fit you.", "Это вам не подойдёт."),
        new("_vestOfPolice", "Only the police wear this vest.", "Этот жилет носит только полиция."),
        new("_vestOfArmy", "Only the garrison wears this vest.", "Этот жилет носит только гарнизон."),
        new("_storeTake", "Take", "Взять"),
        new("_storePut", "Put in", "Положить"),
        new("_storeTitle", "Storage", "Хранение"),
        new("_storeCar", "Boot", "Багажник"),
        new("_storeFaction", "Faction store", "Склад фракции"),
        new("_storeHouse", "Home store", "Домашняя кладовая"),

        new("_itemDrink", "Drink", "Выпить"),
        new("_itemEat", "Eat", "Съесть"),
        new("_itemHeal", "Use", "Применить"),
        new("_itemRefuel", "Refuel", "Заправить"),
        new("_itemTakeCash", "Take the money", "Забрать деньги"),
        new("_itemLoad", "Load", "Зарядить"),
        new("_itemUnload", "Unload", "Разрядить"),
    ];
}
