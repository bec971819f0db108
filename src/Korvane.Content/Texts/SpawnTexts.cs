/*
 * Words the choice of a starting place, as key, English and Russian.
 */
namespace Korvane.Content.Texts;

/// <summary>Where to begin.</summary>
public static class SpawnTexts
{
    /// <summary>
    /// No row has a placeholder, so the texts can be shown as they are, without any values.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        new("_spawnTitle", "Where do you want to start?", "Откуда начнёте?"),
        new("_spawnOnly", "The ferry has docked", "Паром причалил"),
        new("_spawnBack", "Welcome back", "С возвращением"),
        new("_spawnHere", "Start here", "Начать здесь"),
        new("_spawnLastExit", "Where you left off", "С прошлого места"),
        new("_spawnStarted", "Ferry Square", "Паромная площадь"),
        new("_spawnHouse", "Home", "Дом"),
    ];
}
