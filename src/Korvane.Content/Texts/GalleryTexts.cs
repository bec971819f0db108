namespace Korvane.Content.Texts;

/// <summary>For the screens of the gallery. What a real screen shows moves to the texts of its feature.</summary>
public static class GalleryTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_hudQuestStep", "Drive to the petrol station", "Доедьте до заправки"),

        new("_bagTools", "Tools", "Инструменты"),
        new("_bagWeight", "Weight", "Вес"),
        new("_bagGive", "Give", "Передать"),

        new("_shopFind", "Find goods", "Найти товар"),
        new("_shopNew", "New", "Новинка"),

        new("_settingsGraphics", "Graphics", "Графика"),
        new("_settingsSound", "Sound", "Звук"),
        new("_settingsShadows", "Shadows", "Тени"),
        new("_qualityHigh", "High", "Высокое"),
        new("_qualityMiddle", "Balanced", "Среднее"),
        new("_qualityLow", "Fast", "Быстрое"),

        new("_noticeCall", "Incoming call", "Входящий звонок"),
    ];
}
