using Korvane.Content.Texts;

namespace Korvane.Content.Inventory;

internal static class InventoryTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_storeFull", "No room in there.", "Там нет места."),
        new("_personalItem", "It belongs to somebody else.", "Это чужая личная вещь."),
        new("_cannotStoreHere", "It can't be kept there.", "Сюда это не положить."),
        new("_thingGone", "It's no longer there.", "Этого там уже нет."),

        new("_itemEat", "Eat", "Съесть"),
        new("_itemHeal", "Use", "Применить"),
        new("_itemRefuel", "Refuel", "Заправить"),
        new("_itemTakeCash", "Take the money", "Забрать деньги"),
        new("_itemLoad", "Load", "Зарядить"),
        new("_itemUnload", "Unload", "Разрядить"),
    ];
}
