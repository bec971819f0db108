using Korvane.Content.City;

namespace Korvane.Content.Texts;

/// <summary>Places of the city and what happens to those who are sent somewhere.</summary>
public static class WorldTexts
{
    public static IReadOnlyList<GameText> All { get; } =
    [
        .. Places.All.Select(place => new GameText($"_place_{place.Id}", place.Name, place.RussianName)),
        .. FairLane.Booths.Select(booth => new GameText($"_fair{booth.Kind}", booth.Name, booth.RussianName)),
        new("_fairPie", "Still warm. The third gull has seen it.", "Ещё тёплый. Третья чайка его заметила."),
        new("_fairSmile", "You smile too innocently.", "Слишком невинная улыбка."),
        new("_demorganTitle", "Time to think", "Время подумать"),
    ];
}
