/*
 * Turns a fixed table of adverts in two languages into pairs of GameText, a name and a message,
 * and offers the same texts as one flat list. Written feeds All once, when the class initialises,
 * and Texts flattens All when it is read.
 */
using Korvane.Content.Texts;

namespace Korvane.Content.Fraction;

/// <summary>What those who live here want to sell, find or get rid of. Editors and readers get it in their own language.</summary>
public static class CitizenAdverts
{
    /// <summary>
    /// A row's position becomes part of its keys, so inserting or reordering rows changes the keys
    /// of those after it. This field must stay above All, since static initialisers run from top to
    /// bottom.
    /// </summary>
    private static readonly (string Name, string RussianName, string English, string Russian)[] Written =
    [
        ("Tom Reed", "Том Рид", "Selling a Walnut, one owner, many opinions. 555214", "Продам «Орех», один хозяин, много мнений. 555214"),
        ("Clara Bell", "Клара Белл", "Flat in Tower 12. Lift works, I asked it myself. 555330", "Квартира в Башне 12. Лифт работает, сама спрашивала. 555330"),
        ("Bruno Miller", "Бруно Миллер", "Looking for a bass player who can also cook. 555418", "Ищем басиста. Желательно, чтобы готовил. 555418"),
        ("Gil Shaw", "Гил Шоу", "Driving lessons for calm people. I'm not calm. 555507", "Учу водить спокойных людей. Сам я неспокойный. 555507"),
        ("Ada Lark", "Ада Ларк", "Buying boots, left only. Don't ask, Simon. 555623", "Куплю левые сапоги. Саймон, не звоните. 555623"),
        ("Night Cup", "Ночная чашка", "Best coffee, no tax, no questions, knock twice", "Лучший кофе, без акциза, стучать дважды"),
    ];

    /// <summary>
    /// Row 0 gives the keys _citizenAdvert0Name and _citizenAdvert0.
    /// </summary>
    public static IReadOnlyList<(GameText Name, GameText Text)> All { get; } =
    [
        .. Written.Select(static (advert, index) =>
            (new GameText($"_citizenAdvert{index}Name", advert.Name, advert.RussianName), new GameText($"_citizenAdvert{index}", advert.English, advert.Russian))),
    ];

    internal static IEnumerable<GameText> Texts => All.SelectMany(static advert => (GameText[])[advert.Name, advert.Text]);
}
