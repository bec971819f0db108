/*
 * Turns the places, districts and roads of the city plan into texts, so that a name added there
 * needs no row here.
 */
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Texts;

/// <summary>Places of the city and what happens to those who are sent somewhere.</summary>
public static class WorldTexts
{
    /// <summary>
    /// Areas are keyed by English name, so renaming one changes its key. Where names coincide,
    /// DistinctBy keeps the first: a district's Russian name wins over a place's, and that over a
    /// road's. Nameless ones are dropped.
    /// </summary>
    public static IReadOnlyList<GameText> All { get; } =
    [
        .. Places.All.Select(place => new GameText($"_place_{place.Id}", place.Name, place.RussianName)),
        .. Districts.All.Select(static district => (district.Name, district.RussianName))
            .Concat(Places.All.Select(static place => (place.Name, place.RussianName)))
            .Concat(DistrictMap.Roads.Select(static road => (road.Name, road.RussianName)))
            .DistinctBy(static area => area.Name).Where(static area => area.Name.Length > 0)
            .Select(static area => new GameText($"_area_{area.Name}", area.Name, area.RussianName)),
        new("_demorganTitle", "Time to think", "Время подумать"),
    ];
}
