using Korvane.Content.City;

namespace Korvane.Content.Texts;

/// <summary>Places of the city and what happens to those who are sent somewhere.</summary>
public static class WorldTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        .. Places.All.Select(place => new GameText($"_place_{place.Id}", place.Name, place.RussianName)),
        .. Districts.All.Select(static district => (district.Name, district.RussianName))
            .Concat(Places.All.Select(static place => (place.Name, place.RussianName)))
            .DistinctBy(static area => area.Name).Where(static area => area.Name.Length > 0)
            .Select(static area => new GameText($"_area_{area.Name}", area.Name, area.RussianName)),
        new("_ringGestures", "Gestures", "Жесты"),
        new("_ringAllGestures", "All gestures", "Все жесты"),
        new("_ringFriend", "Introduce yourself", "Познакомиться"),
        new("_ringStuck", "I'm stuck", "Не могу выбраться"),
        new("_ringRevive", "Help up", "Помочь встать"),
        new("_ringLock", "Lock", "Замок"),
        new("_ringBoot", "Boot", "Багажник"),
        new("_ringHood", "Bonnet", "Капот"),
        new("_ringPapers", "Papers", "Документы"),
        new("_ringLights", "Lights", "Фары"),
        new("_ringHazard", "Hazard lights", "Аварийка"),
        new("_demorganTitle", "Time to think", "Время подумать"),
    ];
}
