using System.Globalization;

namespace Korvane.Content.Factions;

/// <summary>What those who live here want to sell, find or get rid of. They write in the language of the machine that the world runs on.</summary>
public static class CitizenAdverts
{
    private static readonly (string Name, string English, string Russian)[] Written =
    [
        ("Tom Reed", "Selling a Walnut, one owner, many opinions. 555214", "Продам «Орех», один хозяин, много мнений. 555214"),
        ("Clara Bell", "Flat in Tower 12. Lift works, I asked it myself. 555330", "Квартира в Башне 12. Лифт работает, сама спрашивала. 555330"),
        ("Bruno Miller", "Looking for a bass player who can also cook. 555418", "Ищем басиста. Желательно, чтобы готовил. 555418"),
        ("Gil Shaw", "Driving lessons for calm people. I'm not calm. 555507", "Учу водить спокойных людей. Сам я неспокойный. 555507"),
        ("Ada Lark", "Buying boots, left only. Don't ask, Simon. 555623", "Куплю левые сапоги. Саймон, не звоните. 555623"),
        ("Night Cup", "Best coffee, no tax, no questions, knock twice", "Лучший кофе, без акциза, стучать дважды"),
    ];

    public static IReadOnlyList<(string Name, string Text)> All { get; } =
        [.. Written.Select(static advert => (advert.Name, CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "ru" ? advert.Russian : advert.English))];
}
