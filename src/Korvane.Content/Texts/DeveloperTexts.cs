/*
 * Holds the English and Russian texts of two panels, one that starts the game straight in a city
 * and one that measures graphics speed. GameTexts adds them to the same table as all player texts,
 * so their keys share one namespace with those.
 */
namespace Korvane.Content.Texts;

/// <summary>Panels for those who build the game.</summary>
public static class DeveloperTexts
{
    /// <summary>
    /// The numbers are part of the sentences: change the ten seconds per preset elsewhere, and both
    /// languages need the edit by hand. _starterFault names all three demands at once, so it fits a
    /// missing host, a missing colon and a port like 70000 alike.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_starterTitle", "Straight into a city", "Сразу в город"),
        new("_starterHint", "You are a guest with a character of your own. Choose a game server, or the world of this program.", "Вы гость с собственным персонажем. Выберите игровой сервер или мир этой программы."),
        new("_starterAddress", "Host and port, like localhost:7777", "Хост и порт, например localhost:7777"),
        new("_starterFault", "This needs a host, a colon and a port up to 65535.", "Нужны хост, двоеточие и порт не больше 65535."),
        new("_starterClient", "Connect", "Подключиться"),
        new("_starterHost", "Own world", "Свой мир"),

        new("_benchmarkTitle", "How fast is this computer?", "Насколько быстр этот компьютер?"),
        new("_benchmarkHint", "Ten seconds for each graphics preset. The highest smooth one stays.", "По десять секунд на каждый уровень графики. Останется лучший из плавных."),
        new("_benchmarkStart", "Start", "Начать"),
        new("_benchmarkResult", "Chosen for this computer:", "Подобрано для этого компьютера:"),
        new("_graphicsLow", "Low", "Низкая"),
        new("_graphicsMedium", "Medium", "Средняя"),
        new("_graphicsHigh", "High", "Высокая"),
        new("_graphicsUltra", "Ultra", "Ультра"),
        new("_graphicsCustom", "Custom", "Своя"),
    ];
}
