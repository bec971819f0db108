namespace Korvane.Content.Texts;

/// <summary>What those are called who walk the streets: a first name, and that of a family.</summary>
public static class StreetNames
{
    public static IReadOnlyList<(string English, string Russian)> Women { get; } =
        [("Ada", "Ада"), ("Clara", "Клара"), ("Elsa", "Эльза"), ("Hana", "Хана"), ("Lena", "Лена"), ("Nina", "Нина"), ("Petra", "Петра")];

    public static IReadOnlyList<(string English, string Russian)> Men { get; } =
        [("Bruno", "Бруно"), ("Dario", "Дарио"), ("Gil", "Гил"), ("Ivo", "Иво"), ("Marco", "Марко"), ("Omar", "Омар"), ("Tom", "Том")];

    /// <summary>Without those of the neighbours on Ferry Square, so that nobody is taken for one of them.</summary>
    public static IReadOnlyList<(string English, string Russian)> Families { get; } =
        [("Dune", "Дюн"), ("Fisher", "Фишер"), ("Gray", "Грей"), ("Miller", "Миллер"), ("West", "Уэст")];

    internal static IEnumerable<GameText> Texts =>
        from first in Women.Concat(Men)
        from family in Families
        select new GameText(KeyOf($"{first.English} {family.English}"), $"{first.English} {family.English}", $"{first.Russian} {family.Russian}");

    /// <summary>For signs that people of all languages read.</summary>
    /// <param name="name">The English one.</param>
    public static string KeyOf(string name) => $"_street{name.Replace(" ", "", StringComparison.Ordinal)}";
}
